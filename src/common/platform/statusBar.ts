// #ifdef APP-PLUS
import { pageInFront } from '../guest'

/** The pages over which clock and battery are white. */
const light = new Set<number | undefined>()
// #endif

/** The phone writes its clock and the battery over the page: in white where that is dark. It remembers that for each page. */
export function setStatusBar(page: number | undefined, isLight: boolean) {
  // #ifdef APP-PLUS
  if (pageInFront() !== page || light.has(page) === isLight) return
  if (isLight) light.add(page)
  else light.delete(page)
  uni.setNavigationBarColor({ frontColor: isLight ? '#ffffff' : '#000000', backgroundColor: isLight ? '#000000' : '#ffffff' })
  // #endif
}
