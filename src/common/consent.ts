import { $config } from './config'
import { events } from './events'
import { needsConsent } from './firstPage'
import { pageInFront } from './guest'
import { currentPath, isTabPage } from './navigate'

/**
 * Where the user is, what he has copied, advertisements and the device's number wait until he has agreed to the agreements. Android
 * asks him before the app starts. On an iPhone the home may be looked at without; what needs one of them asks once more.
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

/** What the app opens with: it asks by itself for what it can do without, at each start. */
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
 * Answers whether the user has agreed, and asks him where he hasn't. What a page wants by itself, without a tap, asks only once there,
 * and never on the home.
 */
export async function agree(tapped = false): Promise<boolean> {
  if (!needsConsent()) return true
  if (!tapped && (isAtHome() || refused.has(pageInFront()))) return false
  return asking ??= ask().finally(() => asking = undefined)
}
