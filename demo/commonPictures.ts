import { createRequire } from 'node:module'
import type { CommonImage } from '@/common/images'
import { commonImages } from '@/common/images'
import { servicePictures } from './pictures'

// What the operator would have uploaded under the shared names. The login pages and the illustrated home have files of their own.

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as { icons: Record<string, { body: string }> }

type Placed = [icon: string, x: number, y: number, size: number]

const put = (placed: Placed[]) => placed.map(([icon, x, y, size]) =>
  `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${icons[icon].body}</svg>`).join('')

const svg = (width: number, height: number, inside: string) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${inside}</svg>`

/** Icons on nothing, for boxes and scenes. */
const scene = (...placed: Placed[]) => svg(400, 320, put(placed))

/** A ground that fades into the white of what lies below it. */
const fade = (width: number, height: number, colour: string, inside = '', end = '#fff') => svg(width, height,
  `<defs><linearGradient id="fade" x2="0" y2="1"><stop stop-color="${colour}"/><stop offset="1" stop-color="${end}"/></linearGradient></defs><rect width="100%" height="100%" fill="url(#fade)"/>${inside}`)

const disc = (colour: string, mark: string) => svg(400, 320,
  `<circle cx="200" cy="160" r="140" fill="${colour}" opacity=".12"/><circle cx="200" cy="160" r="104" fill="${colour}"/><path d="${mark}" fill="none" stroke="#fff" stroke-width="24" stroke-linecap="round" stroke-linejoin="round"/>`)

const confetti = Array.from({ length: 18 }, (_, at) =>
  `<rect x="${(at * 137) % 590}" y="${(at * 61) % 250}" width="12" height="22" rx="4" transform="rotate(${at * 47} ${(at * 137) % 590} ${(at * 61) % 250})" fill="${['#ff8fae', '#ffc65c', '#8fc7ff'][at % 3]}"/>`).join('')

const pictures: Partial<Record<CommonImage, () => string>> = {
  timeNull: scene(['alarm-clock', 110, 60, 180], ['cloud', 20, 20, 110], ['sparkles', 290, 30, 70]),
  pay_ok: disc('#07c160', 'M150 162l36 36 66-72'),
  pay_fail: disc('#ff7a1a', 'M200 100v70m0 46v.1'),
  evaluate_icon: scene(['glowing-star', 115, 50, 170], ['star', 30, 130, 90], ['star', 285, 130, 90]),
  receipt_icon: scene(['package', 90, 70, 220], ['sparkles', 20, 30, 90], ['coin', 270, 180, 100]),
  sign_success: scene(['wrapped-gift', 100, 50, 200], ['coin', 30, 180, 110], ['coin', 270, 170, 120]),
  sign_success_bg: fade(590, 720, '#ffd9e2', confetti),
  receive_success: scene(['money-bag', 100, 50, 200], ['party-popper', 10, 160, 120], ['coin', 280, 180, 100]),
  error_success: scene(['tear-off-calendar', 100, 60, 200], ['hourglass-not-done', 260, 170, 110]),
  sign_bg: svg(750, 580, '<defs><linearGradient id="red"><stop stop-color="#FF5C7F"/><stop offset=".75" stop-color="#FC004C"/></linearGradient><linearGradient id="fade" x2="0" y2="1"><stop offset=".36" stop-color="#F5F6F8" stop-opacity="0"/><stop offset=".97" stop-color="#F5F6F8"/></linearGradient></defs>'
    + '<rect width="750" height="580" fill="url(#red)"/><g fill="#fff" opacity=".09"><circle cx="434" cy="162" r="120"/><circle cx="434" cy="162" r="192"/></g><rect width="750" height="580" fill="url(#fade)"/>'
    + `<g transform="rotate(-14 444 164)">${put([['coin', 380, 100, 128]])}</g><g transform="rotate(18 512 200)">${put([['coin', 474, 162, 76]])}</g><g transform="rotate(24 484 74)">${put([['coin', 458, 50, 50]])}</g>`),
  cd_jf: scene(['coin', 120, 70, 170], ['coin', 40, 170, 110], ['coin', 260, 160, 120]),
  card_tab_icon_two: svg(60, 16, '<path d="M4 4q26 14 52 0" fill="none" stroke="#fc004c" stroke-width="6" stroke-linecap="round"/>'),
  point_bz_bg: fade(640, 400, '#ffd3df', put([['coin', 470, 40, 130], ['coin', 400, 110, 80], ['wrapped-gift', 520, 130, 90]])),
  ep_bg: fade(600, 720, '#ffe0c2', put([['delivery-truck', 300, 30, 240], ['package', 200, 130, 120]])),
}

for (const [name, draw] of Object.entries(pictures)) {
  servicePictures[commonImages[name as CommonImage].replace(/^.*\/|\.\w+$/g, '')] = draw
}
