/*
 * Draws the header, card faces and banners of the prepaid cards as SVG text and, merely by being
 * imported, puts them into the shared `servicePictures`; nothing is exported. Both faces and
 * banners lay their art over a gradient and go through `svg`, which hands back a function, so the
 * table holds functions that give the finished text when called. The loop at the end files each
 * one under the bare file name of the address that the app uses for it.
 */
import { createRequire } from 'node:module'
import { ecardImages } from '@/ecard/images'
import { servicePictures } from './pictures'

// What the operator would have uploaded for the prepaid cards.

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as { icons: Record<string, { body: string }> }

/**
 * A nested svg with its own 32 by 32 view box, so the emoji scales to `size` whatever its paths
 * say. A name that the icon set lacks throws while the module loads.
 */
const put = (name: string, x: number, y: number, size: number) => `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${icons[name].body}</svg>`

/**
 * The view box keeps the single size and the picture is twice as large: a face is drawn in 350 by
 * 140 units and comes out at 700 by 280.
 */
const svg = (width: number, height: number, inside: string) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width * 2}" height="${height * 2}" viewBox="0 0 ${width} ${height}">${inside}</svg>`

/**
 * The id has to stay the one that `face` and `banner` fill with, `url(#ground)`.
 */
const slope = (stops: string, id = 'ground') => `<linearGradient id="${id}" x1="0" y1="0" x2="1" y2=".5">${stops}</linearGradient>`
const font = 'font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif"'

const electronic = `<g fill="#fff"><circle cx="290" cy="92" r="42" opacity=".1"/><circle cx="290" cy="92" r="25" opacity=".26"/>
<path d="M150 140Q196 84 240 92T306 94T372 88V140Z" opacity=".16"/><path d="M176 140Q226 98 268 106T330 106T392 100V140Z" opacity=".24"/>
<path d="M258 92Q268 68 298 60" fill="none" stroke="#fff" stroke-width="1.500" stroke-dasharray="1 5" stroke-linecap="round" opacity=".7"/><g transform="translate(36 2)"><path d="M266 60L289 45L281 69L275 62.500Z"/><path d="M275 62.500L289 45L274 71Z" opacity=".6"/></g></g>`
const physical = '<circle cx="262" cy="66" r="15" fill="#fff" opacity=".8"/><path d="M176 140L232 74Q238 68 244 74L270 102L296 66Q302 59 308 66L362 134V140Z" fill="#fff" opacity=".38"/><path d="M150 140Q204 92 254 108T372 84V140Z" fill="#FF8A1F" opacity=".3"/>'

const face = (stops: string, art: string) => svg(350, 140, `<defs>${slope(stops)}</defs><rect width="350" height="140" fill="url(#ground)"/>${art}`)
const red = '<stop stop-color="#FF4D7D"/><stop offset=".62" stop-color="#FC004C"/><stop offset="1" stop-color="#D8003F"/>'
const gold = '<stop stop-color="#FFE3B0"/><stop offset=".7" stop-color="#FFC263"/><stop offset="1" stop-color="#FFB347"/>'

/**
 * Each further sign stands 62 to the left, 30 lower and 14 smaller: the first at 264, 28 with size
 * 72, the second at 202, 58 with size 58. A third would end at 132, below the edge of 130. Title
 * and sub go into the markup as they are, so they can't hold `&` or `<`.
 */
const banner = (stops: string, ink: string, title: string, sub: string, ...signs: string[]) => svg(351, 130,
  `<defs>${slope(stops)}</defs><rect width="351" height="130" fill="url(#ground)"/><text x="20" y="56" font-size="24" font-weight="700" fill="${ink}" ${font}>${title}</text><text x="20" y="84" font-size="13" fill="${ink}" opacity=".85" ${font}>${sub}</text>`
  + signs.map((name, at) => put(name, 264 - at * 62, 28 + at * 30, 72 - at * 14)).join(''))

const pictures: Partial<Record<keyof typeof ecardImages, () => string>> = {
  top_bg: svg(390, 150, '<defs><linearGradient id="fade" x2="0" y2="1"><stop stop-color="#FC004C"/><stop offset=".55" stop-color="#FF4D7D"/><stop offset="1" stop-color="#F5F6F8"/></linearGradient></defs><rect width="390" height="150" fill="url(#fade)"/><g fill="none" stroke="#fff" opacity=".22" stroke-width="1.500"><rect x="304" y="-14" width="86" height="54" rx="8" transform="rotate(-16 340 10)"/><rect x="322" y="-2" width="86" height="54" rx="8" transform="rotate(-4 360 20)"/></g>'),
  card_bg1: face(red, electronic),
  card_bg2: face(gold, physical),
  jh_img: banner(red, '#fff', '激活会员卡', '输入卡号和卡密，立即生效', 'key', 'credit-card'),
  banner_bg_one: banner(red, '#fff', '一张卡，全家用', '送积分 · 升会员 · 可赠亲友', 'wrapped-gift', 'credit-card'),
  banner_bg_two: banner(gold, '#6B3A00', '新春好礼卡', '实体礼盒，送到家门口', 'red-envelope', 'package'),
}

for (const [name, draw] of Object.entries(pictures)) {
  // Cuts off all up to the last slash and the extension: `/a/b/card.png` becomes `card`. Two
  // addresses with the same file name would share one entry, and the later would win.
  servicePictures[ecardImages[name as keyof typeof ecardImages].replace(/^.*\/|\.\w+$/g, '')] = draw
}
