import { createRequire } from 'node:module'
import { mapImages } from '@/map/images'
import { servicePictures } from './pictures'

// What the operator would have uploaded for the map of red envelopes.

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as { icons: Record<string, { body: string }> }

const svg = (width: number, height: number, inside: string) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${inside}</svg>`

/** Takes the shape of its place, as a photo does. */
const stretched = (width: number, height: number, inside: string) => () => svg(width, height, inside)().replace('<svg', '<svg preserveAspectRatio="none"')

const emoji = (name: string) => svg(32, 32, icons[name].body)

const line = (paths: string, colour = '#303133') =>
  svg(24, 24, `<g fill="none" stroke="${colour}" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round">${paths}</g>`)

const font = 'font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif" font-weight="600" text-anchor="middle"'
const red = '<linearGradient id="red" x2="0" y2="1"><stop stop-color="#FF4D7D"/><stop offset="1" stop-color="#FC004C"/></linearGradient>'

const pictures: Partial<Record<keyof typeof mapImages, () => string>> = {
  hbjl: line('<circle cx="12" cy="12" r="10"/><path d="M12 8v4l2.500 2.500"/>'),
  sx: line('<path d="M20 12a8 8 0 0 1-14.300 4.900M4 12a8 8 0 0 1 14.300-4.900M18.600 3.400v4h-4M5.400 20.600v-4h4"/>'),
  qz: line('<path d="M4 21V7.600c0-1.400.5-2 1.800-2.400L11 3.400c1.300-.4 2 .1 2 1.400V21M13 9h4.500c1.800 0 2.500.7 2.500 2.500V21M2.500 21h19M7 9.500h3M7 13.500h3M16.500 13.500v.01M16.500 17v.01M7 17.500h3"/>'),
  grzx: line('<path d="M13.460 21.670c-.93.44-1.990.44-2.920 0C6.550 19.810 4 14.610 4 10.140 4 5.650 7.580 2 12 2s8 3.650 8 8.140c0 4.470-2.550 9.670-6.540 11.530Z"/><circle cx="12" cy="8.300" r="2.300"/><path d="M8 14.600c.5-1.700 2-2.400 4-2.400s3.500.7 4 2.400"/>'),
  gb: line('<circle cx="12" cy="12" r="10"/><path d="M9 9l6 6m0-6l-6 6"/>', '#fff'),
  dh: line('<path d="M20.500 3.500L3 10.500l7.500 3L13.500 21z"/>', '#FC004C'),
  fhb: svg(180, 180, `<defs>${red}</defs><circle cx="90" cy="90" r="90" fill="#fff"/><circle cx="90" cy="90" r="80" fill="url(#red)"/><g transform="translate(58 34) scale(2.670)" fill="none" stroke="#fff" stroke-width="1.700" stroke-linecap="round" stroke-linejoin="round"><rect x="4.500" y="2.500" width="15" height="19" rx="3"/><path d="M4.500 8C7 10.300 9.500 11 12 11s5-.7 7.500-3"/><circle cx="12" cy="12" r="2.600" fill="#FFDC8C" stroke="#FFDC8C"/></g><text x="90" y="130" font-size="30" fill="#fff" ${font}>发红包</text>`),
  chb_bg: svg(560, 760, `<defs>${red}</defs><rect width="560" height="760" rx="40" fill="url(#red)"/><path d="M0 470Q280 640 560 470V720a40 40 0 0 1-40 40H40a40 40 0 0 1-40-40Z" fill="#D90040"/><path d="M0 470Q280 640 560 470" fill="none" stroke="#FFDC8C" stroke-width="4"/><circle cx="280" cy="550" r="84" fill="#FFDC8C"/><text x="280" y="579" font-size="80" fill="#C9202F" ${font}>開</text>`),
  k_bj: stretched(620, 400, '<defs><linearGradient id="fade" x2="0" y2="1"><stop stop-color="#FFD9E2"/><stop offset=".7" stop-color="#fff"/></linearGradient></defs><rect width="620" height="400" rx="36" fill="url(#fade)"/>'),
  phb: emoji('trophy'),
  tx: emoji('crown'),
  hb: emoji('red-envelope'),
  hb_1: emoji('red-envelope'),
  hb3: emoji('red-envelope'),
  dh_1: emoji('telephone-receiver'),
  dh_2: emoji('telephone-receiver'),
  fdt: emoji('camera'),
  fx_1: emoji('megaphone'),
  sign_success: emoji('wrapped-gift'),
}

for (const [name, draw] of Object.entries(pictures)) {
  servicePictures[mapImages[name as keyof typeof mapImages].replace(/^.*\/|\.\w+$/g, '')] = draw
}
