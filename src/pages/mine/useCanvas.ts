import { getCurrentInstance, ref } from 'vue'

export interface Size {
  width: number
  height: number
}

const pause = (ms: number) => new Promise<undefined>(resolve => setTimeout(() => resolve(undefined), ms))

/** A picture as a canvas can draw it, with its size in pixels; nothing when it can't be had. */
export function loadPicture(address: string) {
  return new Promise<Size & { file: string } | undefined>((resolve) => {
    uni.getImageInfo({
      src: address,
      // What comes from the net now lies on the phone.
      success: ({ width, height, path }) => resolve({ width, height, file: /^https?:/.test(address) ? path : address }),
      fail: () => resolve(undefined),
    })
  })
}

/**
 * Draws pictures in their full size, out of the user's sight. The page has
 * `<canvas v-if="size" id="poster" canvas-id="poster" :style="{ width: `${size.width}px`, height: `${size.height}px` }" />`
 * for it, beside the screen.
 */
export function useCanvas(id: string) {
  const page = getCurrentInstance()?.proxy
  /** Of the picture that is being drawn. */
  const size = ref<Size>()

  const toFile = ({ width, height }: Size) => new Promise<string | undefined>((resolve) => {
    uni.canvasToTempFilePath({
      canvasId: id,
      x: 0,
      y: 0,
      width,
      height,
      destWidth: width,
      destHeight: height,
      fileType: 'jpg',
      success: ({ tempFilePath }) => resolve(tempFilePath),
      fail: () => resolve(undefined),
    }, page)
  })

  /** Answers the file with the picture; nothing when that failed. */
  async function draw(wanted: Size, paint: (context: UniApp.CanvasContext) => void) {
    size.value = wanted
    // The canvas takes its size.
    await pause(200)
    const context = uni.createCanvasContext(id, page)
    paint(context)
    // The platform keeps silent when it can't draw.
    const isDrawn = await Promise.race([new Promise<true>(resolve => context.draw(false, () => resolve(true))), pause(10_000)])
    // Phones report the drawing done a little before it is.
    await pause(800)
    const file = isDrawn && await toFile(wanted)
    size.value = undefined
    return file
  }

  return { size, draw }
}
