import { onShow, onUnload } from '@dcloudio/uni-app'

/** For who goes somewhere else to do something there: `nextShow()` answers whether he is back, or has left the page instead. */
export function useNextShow() {
  const waiting: ((isBack: boolean) => void)[] = []
  const tell = (isBack: boolean) => () => waiting.splice(0).forEach(go => go(isBack))
  onShow(tell(true))
  onUnload(tell(false))
  return () => new Promise<boolean>(resolve => waiting.push(resolve))
}
