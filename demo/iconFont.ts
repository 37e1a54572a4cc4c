import css from 'uview-pro/iconfont.css?raw'

/** An icon font that the operator has uploaded. Its glyphs are those of the control kit, named by their codes. */
export const iconFont = '/demo/icons.woff2'

const file = Buffer.from(/base64,([^']+)/.exec(css)?.[1] ?? '', 'base64')

export const showIconFont = () => new Response(file, { headers: { 'content-type': 'font/woff2', 'cache-control': 'max-age=3600' } })
