/*
 * Draws three backgrounds as SVG text and registers a function for each under the file name of its
 * address in `commonImages`. Two are towns put together from houses and trees, the third is a
 * plain ground with a few shapes.
 */
import { commonImages } from '@/common/images'
import { servicePictures } from './pictures'

// The pictures at the foot of the login pages: a small town at dawn that fades into the page.

const roofs = ['#ff8fae', '#ffb58a', '#9ec9f5', '#c6b2f2']

function house(x: number, width: number, height: number, at: number) {
  // The ground is at y 380, so a height of 190 starts at 190. The wall goes 20 further down, where
  // the front hill covers its foot.
  const top = 380 - height
  // Windows come row by row, so the cut below keeps whole rows: a height of 130 leaves floor(110 /
  // 52) = 2 rows, 4 windows. Three rows are the most.
  const windows = [0, 1, 2].flatMap(row => [0, 1].map(column =>
    `<rect x="${x + width * (0.2 + column * 0.36)}" y="${top + 34 + row * 52}" width="${width * 0.22}" height="26" rx="6" fill="#ffe7b8"/>`))
  return `<rect x="${x}" y="${top}" width="${width}" height="${height + 20}" rx="18" fill="#fff"/>`
    + `<rect x="${x}" y="${top}" width="${width}" height="18" rx="9" fill="${roofs[at % roofs.length]}"/>`
    + windows.slice(0, Math.floor((height - 20) / 52) * 2).join('')
}

const tree = (x: number, y: number, size: number) =>
  `<circle cx="${x}" cy="${y}" r="${size}" fill="#a9dfc0"/><rect x="${x - 3}" y="${y}" width="6" height="${size * 1.8}" rx="3" fill="#79b897"/>`

/**
 * Later shapes cover earlier ones, so the front hill has to come last.
 */
function town(sizes: [x: number, width: number, height: number][]) {
  return '<svg xmlns="http://www.w3.org/2000/svg" width="750" height="430" viewBox="0 0 750 430">'
    + '<circle cx="560" cy="150" r="40" fill="#ffd9a8"/>'
    + '<path d="M0 300q190-110 380-30t370-40v200H0z" fill="#ffe3ea"/>'
    + sizes.map((size, at) => house(...size, at)).join('')
    + tree(60, 340, 26) + tree(352, 346, 22) + tree(690, 336, 30)
    + '<path d="M0 380q190-34 380-6t370-8v64H0z" fill="#ffc9d6"/></svg>'
}

/**
 * The `g` flag lets both ends go in one pass: `a/b/town.png` becomes `town`.
 */
const fileOf = (address: string) => address.replace(/^.*\/|\.\w+$/g, '')

servicePictures[fileOf(commonImages.login_bg1)] = () => town([[110, 96, 190], [216, 110, 130], [396, 92, 220], [500, 120, 150]])
servicePictures[fileOf(commonImages.login_bg2)] = () => town([[120, 110, 120], [410, 110, 160], [530, 96, 110]])
servicePictures[fileOf(commonImages.login_bg3)] = () =>
  '<svg xmlns="http://www.w3.org/2000/svg" width="590" height="720" viewBox="0 0 590 720"><rect width="590" height="720" fill="#fff"/>'
  + '<path d="M0 0h590v190q-295 90-590 0z" fill="#ffe3ea"/><circle cx="80" cy="70" r="26" fill="#ffc9d6"/><circle cx="510" cy="100" r="40" fill="#ffd9a8"/></svg>'
