import { createRequire } from 'node:module'

// Every picture of the demo is drawn from Fluent emoji when it is asked for. Names: see the README.

interface IconSet {
  icons: Record<string, { body: string } | undefined>
  aliases: Record<string, { parent: string } | undefined>
}

let set: IconSet | undefined

function body(name: string) {
  set ??= createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as IconSet
  const icon = set.icons[name] ?? set.icons[set.aliases[name]?.parent ?? '']
  if (!icon) console.warn(`[demo] no icon named ${name}`)
  return (icon ?? set.icons['shopping-bags'])?.body ?? ''
}

const address = (kind: string, name: string, query: Record<string, string | number> = {}) => {
  const text = new URLSearchParams(Object.entries(query).map(([key, value]) => [key, String(value)])).toString()
  return `/demo/img/${kind}/${name}.svg${text && `?${text}`}`
}

/** A square goods picture. `variant` 1, 2, 3 … give the further pictures of the same goods. */
export const goodsPicture = (name: string, variant = 0) => address('goods', name, variant ? { variant } : {})

/** A bare icon, for menus. */
export const icon = (name: string) => address('icon', name)

export const avatar = (name: string) => address('avatar', name)

/** A shop's front, square, with its goods in the window. */
export const shopFront = (name: string) => address('shop', name)

export interface Banner {
  title: string
  sub?: string
  /** The text on its button; no button without it. */
  button?: string
  icons?: string[]
  /** The ground, from left to right. */
  colours?: [from: string, to: string]
  /** The colour of texts and button. */
  ink?: string
  /** The width at which a phone shows it, in px: small print stays readable. */
  shown?: number
  /** Width : height; 2.86 as on the home. Below 1.5 the icons stand under the texts. */
  ratio?: number
  /** How much of a tall one stays free below the icons, for a button of the page; it is 1100 wide. */
  foot?: number
}

export const banner = ({ icons = [], colours = ['#ffe4b5', '#ffc4d0'], ...rest }: Banner) =>
  address('banner', 'banner', { ...rest, icons: icons.join(), colours: colours.join() })

const grounds = ['#fff0ef', '#ecf6ff', '#eff9ee', '#fff6e3', '#f5f0ff', '#eafaf7']

const hash = (text: string) => [...text].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973, 7)

const escape = (text: string) => text.replace(/[&<>"']/g, letter => `&#${letter.charCodeAt(0)};`)

const colour = (text = '', otherwise: string) => /^#[\da-f]{3,8}$/i.test(text) ? text : otherwise

const svg = (width: number, height: number, inside: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${inside}</svg>`

const ground = (fill: string) => `<rect width="100%" height="100%" fill="${fill}"/>`

const put = (name: string, x: number, y: number, size: number) =>
  `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${body(name)}</svg>`

/** Where the icons of a goods picture stand, [x, y, size], variant by variant. */
const placements = [
  [[176, 176, 448]],
  [[70, 240, 380], [390, 150, 330]],
  [[90, 90, 280], [430, 90, 280], [90, 430, 280], [430, 430, 280]],
  [[60, 60, 680]],
]

function drawGoods(name: string, query: URLSearchParams) {
  const variant = Number(query.get('variant')) || 0
  const fill = grounds[(hash(name) + variant) % grounds.length]
  return svg(800, 800, ground(fill) + placements[variant % placements.length].map(([x, y, size]) => put(name, x, y, size)).join(''))
}

function drawShop(name: string) {
  const awning = ['#ff4d7d', '#ff8a3d', '#2bb673', '#3d8bff'][hash(name) % 4]
  const stripes = Array.from({ length: 8 }, (_, at) =>
    `<path d="M${40 + at * 90} 120h90v130a45 45 0 0 1-90 0z" fill="${at % 2 ? '#fff' : awning}"/>`).join('')
  return svg(800, 800, `${ground('#e8f3fb')}<path d="M70 200h660v600H70z" fill="#fffaf2"/>`
    + `<rect x="120" y="350" width="560" height="340" rx="24" fill="#dff1ff"/><path d="M70 740h660v60H70z" fill="${awning}"/>`
    + put(name, 270, 390, 260) + stripes)
}

export function drawBanner(query: URLSearchParams) {
  const ratio = Math.min(Math.max(Number(query.get('ratio')) || 2.86, 0.4), 8)
  const width = 1100
  const height = Math.round(width / ratio)
  const wide = ratio >= 1.5
  const unit = wide ? height / 384 : 1.5
  const [from, to] = (query.get('colours') ?? '').split(',')
  const ink = colour(query.get('ink') ?? '', '#8a1538')
  /** So many px on the phone. */
  const px = (size: number) => size * width / (Number(query.get('shown')) || 366)
  const room = height - (Number(query.get('foot')) || 0)
  const icons = (query.get('icons') ?? '').split(',').filter(Boolean).slice(0, 3)
  const size = wide ? height * 0.5 : Math.min(width / (icons.length + 0.6), room * 0.5)
  const line = (text: string | null, y: number, font: number, more = '') =>
    text ? `<text x="${54 * unit}" y="${y * unit}" font-size="${font}" fill="${ink}" ${more}>${escape(text)}</text>` : ''
  const button = query.get('button')
  const buttonWidth = ((button?.length ?? 0) * 36 + 72) * unit
  return svg(width, height, [
    `<defs><linearGradient id="ground"><stop stop-color="${colour(from, '#ffe4b5')}"/><stop offset="1" stop-color="${colour(to, '#ffc4d0')}"/></linearGradient></defs>`,
    ground('url(#ground)'),
    '<g font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif">',
    line(query.get('title'), button || !wide ? 134 : 180, Math.max(62 * unit, px(15)), 'font-weight="700"'),
    // Large letters on a small picture move it down.
    line(query.get('sub'), button || !wide ? Math.max(208, 134 + px(17) / unit) : 256, Math.max(38 * unit, px(12))),
    button
      ? `<rect x="${54 * unit}" y="${254 * unit}" width="${buttonWidth}" height="${76 * unit}" rx="${38 * unit}" fill="${ink}"/>`
        + `<text x="${54 * unit + buttonWidth / 2}" y="${305 * unit}" font-size="${36 * unit}" fill="#fff" text-anchor="middle">${escape(button)}</text>`
      : '',
    '</g>',
    ...icons.map((name, at) => put(name,
      wide ? width - (icons.length - at) * size * 1.1 - 30 : (width - icons.length * size) / 2 + at * size,
      wide ? height * (at % 2 ? 0.18 : 0.24) : room - size * 1.1,
      size)),
  ].join(''))
}

const drawers: Record<string, (name: string, query: URLSearchParams) => string> = {
  goods: drawGoods,
  icon: name => svg(128, 128, put(name, 0, 0, 128)),
  avatar: name => svg(240, 240, ground(grounds[hash(name) % grounds.length]) + put(name, 36, 36, 168)),
  shop: drawShop,
  banner: (_, query) => drawBanner(query),
}

const neutral = ['shopping-bags', 'wrapped-gift', 'sparkles', 'party-popper', 'coin', 'tear-off-calendar']

/** The operator's image service: a file that `servicePictures` doesn't name gets a friendly picture of no meaning. */
function drawService(file: string) {
  const name = neutral[hash(file) % neutral.length]
  return svg(800, 800, ground(grounds[hash(file) % grounds.length]) + put(name, 240, 240, 320))
}

/** Pictures of the image service by file name, as far as somebody has drawn them. */
export const servicePictures: Record<string, () => string> = {}

/** Draws what an address under `/demo/img/` or `/demo/img-service/` names. */
export function drawPicture({ pathname, searchParams }: URL) {
  const [folder, kind = '', file = ''] = pathname.split('/').slice(2)
  const name = file.replace(/\.\w+$/, '')
  const picture = folder === 'img' ? drawers[kind]?.(name, searchParams) : servicePictures[name]?.()
  return new Response(picture ?? drawService(name), { headers: { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=3600' } })
}
