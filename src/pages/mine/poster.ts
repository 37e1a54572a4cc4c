import { encode, renderSVG } from 'uqr'
import type { Size } from './useCanvas'

/** The invitation poster: a background with the QR code of the invitation near its foot. Sizes in pixels. */

/** The code is drawn this large on every background. */
export const codeSize = 250

/** So many of its own heights the top of the code lies above the poster's foot. */
const codeRise = 1.35

/** Light modules around the code, without which scanners don't find it. */
const border = 2

const radius = 4

export const codePlace = ({ width, height }: Size) => ({ x: (width - codeSize) / 2, y: height - codeRise * codeSize })

/** The QR code as a picture to show. */
export const codePicture = (text: string) => `data:image/svg+xml,${encodeURIComponent(renderSVG(text, { border, ecc: 'M' }))}`

function fillRounded(context: UniApp.CanvasContext, left: number, top: number) {
  const right = left + codeSize
  const bottom = top + codeSize
  context.beginPath()
  context.moveTo(left + radius, top)
  context.arcTo(right, top, right, bottom, radius)
  context.arcTo(right, bottom, left, bottom, radius)
  context.arcTo(left, bottom, left, top, radius)
  context.arcTo(left, top, right, top, radius)
  context.fill()
}

export function drawPoster(context: UniApp.CanvasContext, background: string, size: Size, text: string) {
  const { data, size: modules } = encode(text, { border, ecc: 'M' })
  const { x: left, y: top } = codePlace(size)
  context.drawImage(background, 0, 0, size.width, size.height)
  context.setFillStyle('#FFFFFF')
  fillRounded(context, left, top)

  // Whole pixels, so that no light shows between two dark modules.
  const edge = (start: number, module: number) => Math.round(start + module * codeSize / modules)
  context.setFillStyle('#000000')
  data.forEach((row, down) => row.forEach((isDark, across) => {
    if (!isDark) return
    const x = edge(left, across)
    const y = edge(top, down)
    context.fillRect(x, y, edge(left, across + 1) - x, edge(top, down + 1) - y)
  }))
}
