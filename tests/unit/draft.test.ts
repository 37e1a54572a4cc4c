/*
 * Types into a page, closes it and opens it again, to see when a draft comes back. It does after a
 * login that leads back to the same page, if the draft was a guest's; another user's draft, or one
 * from a page that was simply left, is gone.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { UserInfo } from '@/common/records'
import { store } from '@/common/store'
import { useDraft } from '@/composables/useDraft'
import { openPage } from './support/page'
import { phone } from './support/phone'

// The map outlives the closing of a page but is made anew for each test, so no draft passes from
// one case to the next.
beforeEach(() => {
  const kept = new Map<string, string>()
  vi.stubGlobal('sessionStorage', { getItem: (key: string) => kept.get(key) ?? null, setItem: (key: string, text: string) => kept.set(key, text), removeItem: (key: string) => kept.delete(key) })
  phone.pages.push('task/unionTask/index?type=1')
})

const open = () => openPage(() => {
  const name = ref('')
  useDraft({ name })
  return name
})

test.each([
  ['the login leads back', '/task/unionTask/index?type=1', undefined, 'u1', '林小满'],
  ['somebody else logs in', '/task/unionTask/index?type=1', 'u2', 'u1', ''],
  ['the user has left the page', undefined, 'u1', 'u1', ''],
])('what was typed when %s', async (_, loginRedirect, before, after, kept) => {
  if (before) store.set('userInfo', { no: before } as UserInfo)
  const first = open()
  first.result.value = '林小满'
  // The page is hidden first and the way back is set only afterwards, so whether to keep the draft
  // can't be settled before the page closes.
  await first.tell('onHide')
  if (loginRedirect) store.set('loginRedirect', loginRedirect)
  first.close()
  store.set('userInfo', { no: after } as UserInfo)
  expect(open().result.value).toBe(kept)
})
