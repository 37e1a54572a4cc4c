import md5 from 'blueimp-md5'
import type { CopiedGoods } from './endpoints/affiliate'
import { $http, wantedFor } from './http'
import { currentPath, isAtLogin, jumpTo } from './navigate'
import { comesBack } from './platform/away'
import { readClipboard } from './platform/clipboard'
import { route } from './route'
import { filled } from './rows'
import { store } from './store'

/**
 * What a copied text is good for: it names a goods, can be searched for, or names a goods of Taobao, which has to know the user first.
 * `isOff`: it isn't offered over other pages than the home.
 */
export type Copied = { text: string, isOff?: boolean } & (
  | { kind: 'goods', goods: CopiedGoods }
  | { kind: 'search' | 'authorise' }
)

/** What was found last, for the page that shows it. */
let latest: Copied | undefined

/** Asks the server whether the user has copied some goods; nothing when there is nothing to offer. */
export async function recogniseCopied(): Promise<Copied | undefined> {
  const text = await readClipboard()
  if (!text.trim()) return undefined
  const answer = await $http.post('postTk_newClipboard', { keyword: text }, { warning: false })
  if (!answer || wantedFor(answer)) return undefined
  // Only after an answer: a text whose answer was lost is looked at again. As a digest, since the text may be a secret.
  store.set('clipboardSeen', md5(text))
  const { code, data } = answer
  const isOff = Number(data?.istanchuang ?? 1) === 0
  if (code === 50021) return { text, kind: 'authorise', isOff }
  const goods = filled(data?.goods_detail)
  if (code === 200 && goods) return { text, kind: 'goods', goods, isOff }
  if (code === 0 && Number(data?.istanchuang) === 1) return { text, kind: 'search' }
  return undefined
}

/** The same, but only for a text that hasn't been looked at yet: nothing is offered twice. */
export async function recogniseNew() {
  const text = await readClipboard()
  return text && md5(text) !== store.get('clipboardSeen') ? recogniseCopied() : undefined
}

/** Gives it only once. */
export function takeLatest() {
  const found = latest
  latest = undefined
  return found
}

const popup = '/pages/index/popup'

/** When the app comes to the front: offers what was copied in another app, over whatever page is open. */
export async function getTaoke() {
  const page = currentPath()
  // Not while the user is busy with something else: back from a payment, or about to enter the code that he was sent.
  if (comesBack() || page.startsWith(popup) || isAtLogin()) return
  const found = await recogniseNew()
  // The user may have gone on meanwhile.
  if (!found || found.isOff || currentPath() !== page) return
  latest = found
  jumpTo(route(popup, { type: found.kind === 'authorise' ? 0 : 1 }))
}

export const clearClipboard = () => void uni.setClipboardData({ data: '', showToast: false, fail: () => {} })
