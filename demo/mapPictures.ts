/*
 * Draws the map's icons and backgrounds as SVG text and registers them by file name. Small helpers
 * wrap shapes into pictures: outlines on a 24 grid, emoji from an icon set on a 32 grid, and
 * backgrounds that stretch. They return functions, so the table holds drawings that are ready to
 * be called. The loop at the end runs when the module is loaded and hands them over to
 * `servicePictures`, which other modules fill too.
 */
import { createRequire } from 'node:module'
import { mapImages } from '@/map/images'
import { servicePictures } from './pictures'

// What the operator would have uploaded for the map of red envelopes.

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as { icons: Record<string, { body: string }> }

/**
 * Gives back a function, as that is what `servicePictures` holds. The view box equals the size, so
 * shapes are placed in the same units as width and height. `inside` is put together before the
 * call, and only the frame around it is written each time.
 */
const svg = (width: number, height: number, inside: string) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${inside}</svg>`

/** Takes the shape of its place, as a photo does. */
const stretched = (width: number, height: number, inside: string) => () => svg(width, height, inside)().replace('<svg', '<svg preserveAspectRatio="none"')

/**
 * The body is read while the table is built: a name that the set doesn't have throws at load,
 * before the loop below has registered a picture.
 */
const emoji = (name: string) => svg(32, 32, icons[name].body)

/**
 * The group sets the stroke and takes away the fill, so the paths need only their geometry. The
 * default is dark, for light grounds; white is passed for dark ones.
 */
const line = (paths: string, colour = '#303133') =>
  svg(24, 24, `<g fill="none" stroke="${colour}" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round">${paths}</g>`)

/**
 * One outline serves two pictures, `dh_1` in the default dark and `dh_2` in white, so a change
 * here reaches both.
 */
const phone = '<path d="M20.0011 19.254C19.6399 19.6343 19.1917 19.9122 18.6763 19.9631C17.0468 20.1239 13.0621 19.9462 8.81536 15.4752C4.81072 11.259 4.09304 7.64546 4.00289 5.96594C3.96765 5.30945 4.25823 4.71766 4.69185 4.26114L6.26145 2.60864C7.13596 1.68795 8.61028 1.8305 9.37326 2.90961L10.6342 4.6931C11.2507 5.56497 11.1841 6.75924 10.4775 7.50311L10.1907 7.80507C10.1907 7.80507 9.10812 8.94484 12.0631 12.0559C15.0181 15.167 16.1007 14.0272 16.1007 14.0272L16.5562 13.5477C17.1858 12.8848 18.1672 12.7486 18.9728 13.2123L20.8833 14.312C22.1102 15.0182 22.3806 16.7489 21.4217 17.7584L20.0011 19.254Z"/>'

/**
 * With the middle as anchor, `x` is the centre of a text: 90 in a picture 180 wide. `y` is the
 * baseline and so lies below the centre, as 70 does in a circle around 60.
 */
const font = 'font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif" font-weight="600" text-anchor="middle"'
/**
 * Runs from top to bottom. `url(#red)` looks for it within the same picture, so each one that
 * fills with it has to carry it in its own `defs`.
 */
const red = '<linearGradient id="red" x2="0" y2="1"><stop stop-color="#FF4D7D"/><stop offset="1" stop-color="#FC004C"/></linearGradient>'

/**
 * The type allows only names from `mapImages`; one that is left out gets no drawing here. Shapes
 * from a 24 grid are moved and scaled into bigger pictures: in `fhb`, 24 × 2.67 is about 64, which
 * from 58 reaches 122, centred on 90. In `chb_bg` the curve sinks to 0.25 × 470 + 0.5 × 640 + 0.25
 * × 470 = 555 in the middle, so the coin around 550 sits on the edge of the flap.
 */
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
  db: stretched(390, 74, '<defs><linearGradient id="flap" x2="0" y2="1"><stop stop-color="#F55545"/><stop offset="1" stop-color="#FC1F4A"/></linearGradient></defs><path d="M0 0H390V40C330 64 262 72 195 72S60 64 0 40Z" fill="url(#flap)"/><path d="M0 40C60 64 128 72 195 72S330 64 390 40" fill="none" stroke="#FFDC8C" stroke-width="2.500"/>'),
  gz: line('<circle cx="10" cy="7" r="4"/><path d="M3 19.500C3 16.500 6 14.500 10 14.500C11 14.500 12 14.600 12.800 14.900M18 14V21M14.500 17.500H21.500"/>', '#fff'),
  gz_1: svg(120, 120, `<defs>${red}</defs><circle cx="60" cy="60" r="60" fill="#fff"/><circle cx="60" cy="60" r="54" fill="url(#red)"/><text x="60" y="70" font-size="28" fill="#fff" ${font}>关注</text>`),
  fb: svg(120, 120, `<defs>${red}</defs><circle cx="60" cy="60" r="60" fill="#fff"/><circle cx="60" cy="60" r="54" fill="url(#red)"/><path d="M60 38v44M38 60h44" stroke="#fff" stroke-width="7" stroke-linecap="round"/>`),
  wxhy: svg(96, 96, '<circle cx="48" cy="48" r="48" fill="#07C160"/><path d="M26 44a18 15 0 0 1 36 0 18 15 0 0 1-25 12l-7 4 2-7a14 14 0 0 1-6-9zM52 61a15 12 0 1 0 13-19" fill="#fff"/>'),
  pyq: svg(96, 96, '<circle cx="48" cy="48" r="48" fill="#FFB347"/><g fill="none" stroke="#fff" stroke-width="6"><circle cx="48" cy="48" r="24"/><circle cx="48" cy="48" r="7"/><path d="M48 24l14 20M72 48l-20 14M48 72l-14-20M24 48l20-14"/></g>'),
  sq_bj: stretched(750, 480, '<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="#FC2F63"/><stop offset="1" stop-color="#FFB38A"/></linearGradient></defs><rect width="750" height="480" fill="url(#sky)"/><circle cx="600" cy="130" r="54" fill="#FFE3A8" opacity=".8"/><path d="M0 330Q140 230 300 320T620 300T750 310V480H0Z" fill="#FF7F7A" opacity=".55"/><path d="M96 360v-96h20v14h14v-14h20v14h14v-14h20v96ZM590 372V250l26-30 26 30v122ZM650 372v-84h44v84Z" fill="#E8475F" opacity=".7"/><path d="M0 390Q190 320 380 380T750 360V480H0Z" fill="#F2536B" opacity=".8"/>'),
  wgg: svg(690, 300, `<rect width="690" height="300" fill="#FFF6E9"/><path d="M220 66h250v120H220z" fill="#fff" stroke="#F2C58C" stroke-width="6"/><path d="M345 186v60M300 246h90" stroke="#F2C58C" stroke-width="8" stroke-linecap="round"/><text x="345" y="138" font-size="30" fill="#C58A45" ${font}>暂无公告</text>`),
  phb: emoji('trophy'),
  tx: emoji('crown'),
  hb: emoji('red-envelope'),
  hb_1: emoji('red-envelope'),
  hb3: svg(60, 60, '<circle cx="30" cy="30" r="30" fill="#FFF3E5"/><path transform="translate(15 15) scale(1.250)" d="M13.500 5L20.500 11.500L13.500 18V14C8.500 14 5.500 15.500 3.500 19C4 13 7 9.500 13.500 9Z" fill="#FF7A1A" stroke="#FF7A1A" stroke-width="1.400" stroke-linejoin="round"/>'),
  dh_1: line(phone),
  dh_2: line(phone, '#fff'),
  fdt: emoji('camera'),
  fx_1: emoji('megaphone'),
  sign_success: emoji('wrapped-gift'),
}

for (const [name, draw] of Object.entries(pictures)) {
  // The key is the address without its folders and extension: `map/hb.png` gives `hb`. Without `g`
  // only the folders would go. Two addresses with the same file name share one key, and the later
  // entry wins.
  servicePictures[mapImages[name as keyof typeof mapImages].replace(/^.*\/|\.\w+$/g, '')] = draw
}
