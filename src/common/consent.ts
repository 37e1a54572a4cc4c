import { $config } from './config'
import { events } from './events'
import { needsConsent } from './firstPage'
import { pageInFront } from './guest'
import { currentPath, isTabPage } from './navigate'

/**
 * The app may read the user's place, his clipboard and the device's number, and show advertisements, only after he has agreed to the
 * agreements. Android asks him before the app starts. On an iPhone he may refuse and look around: whatever needs one of these asks again.
 */

/** Runs once the user has agreed: at once, or whenever he does. */
export function whenAgreed(act: () => void) {
  if (!needsConsent()) {
    act()
    return
  }
  const forget = events.on('consentLeft', () => {
    if (needsConsent()) return
    forget()
    act()
  })
}

/** Whether a tab page is in front, or none yet. At each start these ask by themselves for things that they can do without. */
export const isAtHome = () => isTabPage(currentPath() || $config.homeUrl)

/** The pages on which he has refused. */
const refused = new Set<number | undefined>()

function ask() {
  const page = pageInFront()
  return new Promise<boolean>((resolve) => {
    const forget = events.on('consentLeft', () => {
      forget()
      if (needsConsent()) refused.add(page)
      resolve(!needsConsent())
    })
    uni.navigateTo({
      url: '/pages/index/popup?type=consent',
      fail: () => {
        forget()
        resolve(false)
      },
    })
  })
}

let asking: Promise<boolean> | undefined

/**
 * Answers whether the user has agreed, and asks him where he hasn't. Unless he has `tapped` for it, a page asks him only once, and the
 * home never.
 */
export async function agree(tapped = false): Promise<boolean> {
  if (!needsConsent()) return true
  if (!tapped && (isAtHome() || refused.has(pageInFront()))) return false
  return asking ??= ask().finally(() => asking = undefined)
}
