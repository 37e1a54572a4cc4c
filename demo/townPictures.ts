/*
 * Draws the illustrated home as SVG: the ground with its streets, the houses, and the figures and
 * signs among them. Small helpers return pieces of markup, and `svg` wraps them into a function
 * that gives the finished picture. The pieces themselves are put together on import, so a wrong
 * icon name fails there and not when a picture is asked for. At the end each drawing goes into
 * `servicePictures` under the file name that `commonImages` has for it.
 */
import { createRequire } from 'node:module'
import type { CommonImage } from '@/common/images'
import { commonImages } from '@/common/images'
import { servicePictures } from './pictures'

// The neighbourhood of the illustrated home: the ground, a house for each service, and who is about in the streets.

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as { icons: Record<string, { body: string }> }

/**
 * Anchored in the middle, so the `x` of a text is its centre: 100 on a front 200 wide.
 */
const font = 'font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif" text-anchor="middle"'

/**
 * A nested `svg` scales the icon from its box of 32 to `size`. To centre it, `x` is half the
 * canvas less half the size: 63 + 74 / 2 = 100 for a shop. `more` takes further attributes.
 */
const put = (name: string, x: number, y: number, size: number, more = '') =>
  `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32" ${more}>${icons[name].body}</svg>`

/** `stretched`: like a photo it takes the shape of its place. */
const svg = (width: number, height: number, inside: string, stretched = false) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"${stretched ? ' preserveAspectRatio="none"' : ''}>${inside}</svg>`

/** Roof and sign, awning, wall. */
const paints = {
  red: ['#e8505b', '#ff8d94', '#fff4ea'],
  orange: ['#f08a24', '#ffbf69', '#fff7e6'],
  green: ['#2f9e6e', '#7bd3a8', '#f3fbf0'],
  blue: ['#3d7fd9', '#8fbcf7', '#f1f7ff'],
  purple: ['#7a62c9', '#b9a6f0', '#f7f3ff'],
  brown: ['#a86a3d', '#dba878', '#fdf3e7'],
} as const

/** Seven stripes with round ends. */
const awning = (colour: string, y: number) => Array.from({ length: 7 }, (_, at) =>
  `<path d="M${23 + at * 22} ${y}h22v16a11 11 0 0 1-22 0z" fill="${at % 2 ? '#fff' : colour}"/>`).join('')

type Paint = keyof typeof paints

/**
 * The lower part shared by shops and houses, on a canvas of 200 by 200. Later pieces cover earlier
 * ones: the sign reaches down to 108 and hides the top of the awning, which starts at 104. The
 * awning ends at 131, just above the window at 136.
 */
const front = (name: string, [strong, light, wall]: readonly [string, string, string], isTurned: boolean) => {
  // Left edges of window and door, which swap sides when turned. The window is 78 wide and the
  // door 36, so they take 38 to 116 and 126 to 162, or 84 to 162 and 38 to 74. Both ways leave 38
  // free at either side.
  const [pane, door] = isTurned ? [84, 38] : [38, 126]
  return [
    `<rect x="28" y="100" width="144" height="90" rx="4" fill="${wall}"/><path d="M28 100h144v22H28z" opacity=".07"/>`,
    `<rect x="${pane}" y="136" width="78" height="36" rx="5" fill="#bfe3f7"/><path d="M${pane + 12} 172l22-36h14l-22 36z" fill="#fff" opacity=".6"/><rect x="${pane - 4}" y="172" width="86" height="7" rx="3" fill="${light}"/>`,
    `<path d="M${door} 190v-46a6 6 0 0 1 6-6h24a6 6 0 0 1 6 6v46z" fill="${strong}"/><circle cx="${door + 28}" cy="166" r="3" fill="#fff"/>`,
    awning(light, 104),
    `<rect x="16" y="68" width="168" height="40" rx="9" fill="${strong}"/><rect x="16" y="68" width="168" height="7" rx="3.5" fill="#fff" opacity=".25"/>`,
    `<text x="100" y="98" font-size="27" font-weight="600" fill="#fff" ${font}>${name}</text>`,
  ].join('')
}

/**
 * Has to come first in a drawing, so that the building stands on it. Its centre at 190 is where
 * the walls end.
 */
const shade = '<ellipse cx="100" cy="190" rx="92" ry="9" fill="#2f5d3a" opacity=".18"/>'

/** What a shop sells stands on its flat roof. */
const shop = (icon: string, name: string, paint: Paint, isTurned = false) =>
  svg(200, 200, shade + put(icon, 63, 0, 74) + front(name, paints[paint], isTurned))

/** A house with a pointed roof and its sign in the gable. */
const house = (icon: string, name: string, paint: Paint, isTurned = false) => {
  // The order is that of `paints`. Here they colour the chimney, the edge of the roof and the
  // gable.
  const [strong, light, wall] = paints[paint]
  // The chimney comes before the roof, which then covers its foot. Turned, it moves from 138 to
  // 44, the mirrored place: 200 - 138 - 18.
  return svg(200, 200, `${shade}<rect x="${isTurned ? 44 : 138}" y="14" width="18" height="44" fill="${strong}"/>`
    + `<path d="M28 78l72-66 72 66z" fill="${wall}"/><path d="M18 74l82-66 82 66" fill="none" stroke="${light}" stroke-width="14" stroke-linejoin="round" stroke-linecap="round"/>`
    + put(icon, 77, 23, 46) + front(name, paints[paint], isTurned))
}

/** Somebody or something in the street, looking to the left or turned to the right. */
const figure = (icon: string, isTurned = false) => svg(128, 128,
  `<ellipse cx="64" cy="119" rx="46" ry="6" fill="#2f5d3a" opacity=".18"/>${isTurned ? `<g transform="matrix(-1 0 0 1 128 0)">${put(icon, 8, 2, 112)}</g>` : put(icon, 8, 2, 112)}`)

/** The same on its way: `path` as pairs of x and y to pass. */
const moving = (icon: string, path: string, seconds: number) => svg(128, 128,
  `<g>${put(icon, 14, 12, 100)}<animateTransform attributeName="transform" type="translate" values="${path}" dur="${seconds}s" repeatCount="indefinite"/></g>`)

/**
 * Heights of the streets from top to bottom. Keep them ascending: each meadow reaches to the foot
 * of the picture, so a higher street drawn later would cover the lower ones. There are five shades
 * of green for them, and a sixth street would have none.
 */
const streets = [372, 562, 754, 948, 1146]

/** A street at the feet of a row of houses, with the meadow behind it. */
const street = (y: number, at: number) => {
  // Neighbouring streets bend in opposite ways.
  const bend = at % 2 ? -14 : 14
  // A wave from x -25 to 775, so its ends lie outside the 750 of the picture. The `t` mirrors the
  // first bow, so the street dips in one half and rises in the other.
  const line = (shift: number) => `-25 ${y + shift}q200 ${bend} 400 0t400 0`
  // The meadow begins 96 above its street, 276 for the first, and is closed along the bottom edge.
  // The darker stroke is wider and 2 lower than the light one on top, so about 1 of it shows above
  // and 5 below, like a kerb. The dashes come last to lie on the road.
  return `<path d="M${line(-96)}V1220H-25z" fill="${['#c9ecb6', '#bce6a8', '#b1e09d', '#a6da92', '#9bd487'][at]}"/>`
    + `<path d="M${line(8)}" fill="none" stroke="#8cc47a" stroke-width="52"/><path d="M${line(6)}" fill="none" stroke="#f4ead6" stroke-width="46"/>`
    + `<path d="M${line(14)}" fill="none" stroke="#fff" stroke-width="4" stroke-dasharray="26 22"/>`
}

/**
 * Drawn around its own zero point. The shift is applied outside the scaling, so `x` and `y` are
 * true places in the picture and `size` changes only the cloud.
 */
const cloud = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})" fill="#fff" opacity=".85"><circle r="26"/><circle cx="32" cy="-12" r="32"/><circle cx="66" r="24"/><rect x="-10" y="0" width="80" height="26" rx="13"/></g>`

/**
 * Painted from back to front: sky, sun, clouds, hills, streets. The sky stops at 420, but the
 * hills and the first meadow cover that edge. It is the one picture that is `stretched`, so it
 * fills its place even when the proportions differ.
 */
const ground = svg(750, 1220, [
  '<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="#8fd0ff"/><stop offset="1" stop-color="#e6f6ff"/></linearGradient></defs>',
  '<rect width="750" height="420" fill="url(#sky)"/><ellipse cx="650" cy="186" rx="40" ry="32" fill="#ffe08a"/><ellipse cx="650" cy="186" rx="58" ry="46" fill="#ffe08a" opacity=".35"/>',
  cloud(90, 214, 0.9), cloud(410, 190, 0.7),
  '<path d="M0 300q120-90 260-30t230-30 260 40v200H0z" fill="#b9e3c8"/>',
  ...streets.map(street),
].join(''), true)

/**
 * The type checks the names but allows gaps, so an image without a drawing simply gets no entry
 * from here. A path in `moving` ends where it began, or the loop would jump. It must also stay on
 * the canvas: the icon takes 14 to 114 of 128, so 12 to either side still fits.
 */
const pictures: Partial<Record<CommonImage, () => string>> = {
  qbg: ground,
  qllzz: house('speech-balloon', '邻里圈', 'brown'),
  qylzz: house('red-heart', '养老中心', 'blue', true),
  qxxsh: shop('ferris-wheel', '休闲生活', 'purple'),
  qfwzz: house('bell', '服务中心', 'blue'),
  qsqcy: shop('steaming-bowl', '社区餐饮', 'red', true),
  qsqfw: shop('shopping-cart', '社区商城', 'orange'),
  qsxd: shop('leafy-green', '生鲜店', 'green', true),
  qcwfw: house('dog-face', '宠物服务', 'brown'),
  qjzfw: house('broom', '家政服务', 'purple', true),
  qkdyz: shop('package', '快递驿站', 'orange'),
  qczzz: shop('mobile-phone', '充值站', 'blue', true),
  qdh: shop('wrapped-gift', '积分兑换', 'red'),
  qzq: shop('money-bag', '赚钱中心', 'orange', true),
  qrz: house('handshake', '商家入驻', 'green'),

  qrw: moving('woman-tipping-hand', '0 0;0 -5;0 0', 2),
  qxx: svg(200, 160, '<path d="M30 8h140a22 22 0 0 1 22 22v84a22 22 0 0 1-22 22H62l-34 20 6-21a22 22 0 0 1-26-21V30A22 22 0 0 1 30 8z" fill="#fff"/>'),
  qwz: svg(300, 120, '<rect x="52" y="66" width="12" height="54" fill="#a86a3d"/><rect x="236" y="66" width="12" height="54" fill="#a86a3d"/><rect x="4" y="8" width="292" height="76" rx="16" fill="#fff"/><rect x="4" y="8" width="292" height="76" rx="16" fill="none" stroke="#2f9e6e" stroke-width="8"/>'),
  qxx2: svg(128, 128, '<path d="M64 18c28 0 50 18 50 42s-22 42-50 42c-6 0-12-1-17-2l-21 12 4-22C20 82 14 72 14 60c0-24 22-42 50-42z" fill="none" stroke="#303133" stroke-width="9" stroke-linejoin="round"/><circle cx="42" cy="60" r="6" fill="#303133"/><circle cx="64" cy="60" r="6" fill="#303133"/><circle cx="86" cy="60" r="6" fill="#303133"/>'),
  qss: svg(128, 128, '<circle cx="57" cy="57" r="37" fill="none" stroke="#303133" stroke-width="9"/><path d="m84 84 26 26" stroke="#303133" stroke-width="9" stroke-linecap="round"/>'),
  qlb: svg(128, 128, put('loudspeaker', 8, 8, 112)),

  kdyxr: moving('motor-scooter', '6 0;-10 0;6 0', 3),
  rw3: moving('person-running', '12 0;-12 0;12 0', 4),
  lgrw: moving('person-bouncing-ball', '0 0;0 -8;0 0', 1.2),
  qfwy: figure('postbox'),
  qpz: figure('bus-stop'),
  xqc: figure('automobile'),
  xqcqx: figure('minibus', true),
  tg: figure('deciduous-tree'),
  mzj: figure('tulip'),
  renwu2: figure('woman-walking'),
  rwskd: figure('person-biking'),
  qlgrw: figure('poodle'),
}

// Runs on import and stores the functions, not their result. An entry of the same name that was
// there before is replaced.
for (const [name, draw] of Object.entries(pictures)) {
  // Strips the folders and the ending, which takes the `g` flag because they are two matches:
  // `/a/b/house.png` becomes `house`.
  servicePictures[commonImages[name as CommonImage].replace(/^.*\/|\.\w+$/g, '')] = draw
}
