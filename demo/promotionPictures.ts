import { createRequire } from 'node:module'
import { promotionImages } from '@/activity/images'
import { servicePictures } from './pictures'

// What the operator would have uploaded for the promotions.

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as { icons: Record<string, { body: string }> }

const put = (name: string, x: number, y: number, size: number) => `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${icons[name].body}</svg>`

const font = 'font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif" fill="#fff"'

const scene = (height: number, title: string, sub: string, icon: string) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="${height}" viewBox="0 0 750 ${height}"><defs><linearGradient id="ground"><stop stop-color="#FF8A5C"/><stop offset="1" stop-color="#FC004C"/></linearGradient></defs>`
  + `<rect width="750" height="${height}" fill="url(#ground)"/><circle cx="620" cy="60" r="170" fill="#fff" opacity=".14"/><circle cx="60" cy="${height}" r="120" fill="#fff" opacity=".1"/>`
  + `<text x="48" y="${height * 0.42}" font-size="60" font-weight="700" ${font}>${title}</text><text x="48" y="${height * 0.42 + 56}" font-size="30" ${font}>${sub}</text>${put(icon, 500, height / 2 - 100, 200)}</svg>`

const seat = () => '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><circle cx="40" cy="40" r="37" fill="#fff" stroke="#FF8FAE" stroke-width="3" stroke-dasharray="8 6"/><path d="M40 27v26M27 40h26" stroke="#FC004C" stroke-width="5" stroke-linecap="round"/></svg>'

const pictures: Record<keyof typeof promotionImages, () => string> = {
  pt_tx: seat,
  la_banner: scene(520, '邀新有礼', '好友越多 奖励越高', 'party-popper'),
  la_banner_two: scene(360, '邀新榜', '看看谁的朋友最多', 'trophy'),
  la_banner_side: scene(260, '邀新有礼', '马上去邀请', 'love-letter'),
}

for (const [name, draw] of Object.entries(pictures)) {
  servicePictures[promotionImages[name as keyof typeof promotionImages].replace(/^.*\/|\.\w+$/g, '')] = draw
}
