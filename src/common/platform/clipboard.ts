import { agree } from '../consent'
import { needsConsent } from '../firstPage'

/** What the user has copied last, in whatever app. Empty when there is nothing, or nothing that we may see. */
export async function readClipboard(): Promise<string> {
  if (needsConsent()) return ''
  // #ifdef APP-PLUS
  return new Promise(resolve => uni.getClipboardData({ success: ({ data }) => resolve(data), fail: () => resolve('') }))
  // #endif
  // #ifdef H5
  // A browser would ask the user each time; only an earlier permission counts here.
  try {
    const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName })
    return state === 'granted' ? await navigator.clipboard.readText() : ''
  }
  catch {
    return ''
  }
  // #endif
}

/** For a button that pastes, where a browser may ask the user. Nothing when it can't be read. */
export async function readPasted(): Promise<string | undefined> {
  if (!await agree(true)) return undefined
  // #ifdef APP-PLUS
  return new Promise(resolve => uni.getClipboardData({ success: ({ data }) => resolve(data), fail: () => resolve(undefined) }))
  // #endif
  // #ifdef H5
  try {
    return await navigator.clipboard.readText()
  }
  catch {
    return undefined
  }
  // #endif
}
