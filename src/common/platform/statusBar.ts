// #ifdef APP-PLUS
import { pageInFront } from '../guest'

/** The pages over which clock and battery are white. */
const light = new Set<number | undefined>()
// #endif

/** Clock and battery stand over the page. `isLight`: they are white, for a dark page. The phone remembers that for each page. */
export function setStatusBar(page: number | undefined, isLight: boolean) {
  // #ifdef APP-PLUS
  if (pageInFront() !== page || light.has(page) === isLight) return
  if (isLight) light.add(page)
  else light.delete(page)
  uni.setNavigationBarColor({ frontColor: isLight ? '#ffffff' : '#000000', backgroundColor: isLight ? '#000000' : '#ffffff' })
  // #endif
}
