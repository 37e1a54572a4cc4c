import type { PosterPart, Size } from '@/common/poster'

/** Where the code stands on an invitation's poster. All backgrounds are drawn in their own size. */

/** In pixels of the poster, whatever its background. */
const codeSize = 250

/** In the middle; its top lies so many of its own heights above the poster's foot. */
const codePlace = ({ width, height }: Size) => ({ x: (width - codeSize) / 2, y: height - 1.35 * codeSize })

/** What lies on the poster. */
export const posterParts = (background: string, link: string, { width, height }: Size): PosterPart[] => [
  { picture: background, x: 0, y: 0, width, height },
  { code: link, ...codePlace({ width, height }), size: codeSize },
]

/** The room for a background on the page, in rpx. */
const room = { width: 440, height: 780 }

const inRpx = (box: Record<string, number>) => Object.fromEntries(Object.entries(box).map(([side, length]) => [side, `${length}rpx`]))

/** Background and code as they will stand on the poster, scaled down; without its size only the room for it. */
export function previewOf(size: Size | undefined) {
  if (!size) return { background: inRpx(room) }
  const scale = Math.min(room.width / size.width, room.height / size.height)
  const { x, y } = codePlace(size)
  return {
    background: inRpx({ width: size.width * scale, height: size.height * scale }),
    code: inRpx({ left: x * scale, top: y * scale, width: codeSize * scale, height: codeSize * scale }),
  }
}
