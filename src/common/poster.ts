import { encode, renderSVG } from 'uqr'
import type { Figure } from './records'

/** What stands on a poster. Lengths are in pixels of the picture, colours as "#RRGGBB". */
export type PosterPart = { x: number, y: number } & (
  | { picture: string, width: number, height: number }
  /** An area in one colour. */
  | { fill: string, width: number, height: number, radius?: number }
  /** A text as a QR code, on white. */
  | { code: string, size: number }
  /** One line; `y` is where its letters stand. `centred`: `x` is its middle. */
  | { text: string, size: number, color?: string, bold?: boolean, centred?: boolean }
)

export interface Size {
  width: number
  height: number
}

/** Light modules around a code, without which scanners don't find it. */
const border = 2

/** A QR code to show: `<image :src="codePicture(text)" />`. */
export const codePicture = (text?: Figure | null) => `data:image/svg+xml,${encodeURIComponent(
  renderSVG(String(text ?? ''), { border, ecc: 'M' }),
)}`

/** A picture as a canvas can draw it, with its size in pixels; nothing when it can't be had. */
export function loadPicture(address: string) {
  // #ifdef H5
  // The platform looks for a path from the root beside the page once a second picture is drawn.
  if (address.startsWith('/')) address = location.origin + address
  // #endif
  return new Promise<Size & { file: string } | undefined>((resolve) => {
    uni.getImageInfo({
      src: address,
      // A picture from the net now lies on the phone, under `path`.
      success: ({ width, height, path }) =>
        resolve({ width: Math.round(width), height: Math.round(height), file: /^https?:/.test(address) ? path : address }),
      fail: () => resolve(undefined),
    })
  })
}

type Context = UniApp.CanvasContext

function fillBox(context: Context, colour: string, left: number, top: number, { width, height }: Size, radius = 0) {
  const right = left + width
  const bottom = top + height
  context.setFillStyle(colour)
  if (!radius) return context.fillRect(left, top, width, height)
  context.beginPath()
  context.moveTo(left + radius, top)
  context.arcTo(right, top, right, bottom, radius)
  context.arcTo(right, bottom, left, bottom, radius)
  context.arcTo(left, bottom, left, top, radius)
  context.arcTo(left, top, right, top, radius)
  context.fill()
}

function drawCode(context: Context, text: string, left: number, top: number, size: number) {
  const { data, size: modules } = encode(text, { border, ecc: 'M' })
  fillBox(context, '#FFFFFF', left, top, { width: size, height: size }, 4)
  // Whole pixels, so that no light shows between two dark modules.
  const edge = (start: number, module: number) => Math.round(start + module * size / modules)
  context.setFillStyle('#000000')
  data.forEach((row, down) => row.forEach((isDark, across) => {
    if (!isDark) return
    const x = edge(left, across)
    const y = edge(top, down)
    context.fillRect(x, y, edge(left, across + 1) - x, edge(top, down + 1) - y)
  }))
}

export function drawPart(context: Context, part: PosterPart) {
  const { x, y } = part
  if ('picture' in part) {
    context.drawImage(part.picture, x, y, part.width, part.height)
  }
  else if ('fill' in part) {
    fillBox(context, part.fill, x, y, part, part.radius)
  }
  else if ('code' in part) {
    drawCode(context, part.code, x, y, part.size)
  }
  else {
    context.font = `${part.bold ? 'bold' : 'normal'} ${part.size}px sans-serif`
    context.setFillStyle(part.color ?? '#303133')
    context.setTextAlign(part.centred ? 'center' : 'left')
    context.fillText(part.text, x, y)
  }
}
