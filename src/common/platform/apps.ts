// #ifdef H5
import { $config } from '../config'
// #endif

/** Addresses that don't open an app: they run code or read the phone's files. A server could send them. */
const unsafe = /^\s*(javascript|vbscript|data|blob|file|content|intent|about)\s*:/i

/**
 * Opens an address in another app of the phone and answers whether that worked. With names of the target app it is
 * opened there or not at all; without, the system chooses.
 */
export async function openApp(address: string, target: { android?: string, ios?: string } = {}): Promise<boolean> {
  if (unsafe.test(address)) return false
  // #ifdef APP-PLUS
  return new Promise((resolve) => {
    plus.runtime.openURL(address, () => resolve(false), plus.os.name === 'iOS' ? target.ios : target.android)
    // The system reports only failures, and those at once.
    setTimeout(() => resolve(true), 1000)
  })
  // #endif
  // #ifdef H5
  if (/^https?:/.test(address)) {
    // Browsers block a window that comes long after the tap. With `noopener` they wouldn't say whether they did.
    const opened = window.open(address, '_blank')
    Object.assign(opened ?? {}, { opener: null })
    return Boolean(opened)
  }
  if (!$config.isDemo) return false
  const { askAway } = await import('./standIn')
  // The demo operator notes the visit, as a web page of his would.
  const goThere = async (choice?: string) => {
    if (choice === 'open') await fetch(`${$config.host}/demo/web/${encodeURIComponent(address)}`).catch(() => {})
  }
  return await askAway({ title: '打开其他应用', text: address, actions: [{ name: '打开', value: 'open' }] }, goThere) === 'open'
  // #endif
}
