import { readFileSync } from 'node:fs'

/** The video of the headphones, drawn from the same emoji as their pictures. */
export const goodsFilm = '/demo/headphones.webm'

export const showGoodsFilm = () => new Response(readFileSync('demo/headphones.webm'), { headers: { 'content-type': 'video/webm', 'cache-control': 'max-age=3600' } })
