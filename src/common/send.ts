import type { DataOf, EndpointName, Way } from './endpoints'
import { showLoad, showToast } from './feedback'
import type { Envelope, RequestOptions } from './http'
import { $http, reasonOf } from './http'

export interface SendOptions {
  /** The text of the loading mask. `false`: no mask, for small things like a star. */
  load?: string | false
  /**
   * What is toasted after a success: the server's own word or, where it has none, "操作成功". 'server': its word or nothing, for
   * small things. `false`: nothing, since the page itself tells it.
   */
  toast?: boolean | 'server'
}

/**
 * Toasts how a write has ended: the server's own word or, where it has none, `done`; or why it was refused. Answers whether it has
 * succeeded.
 */
export function tellResult(answer: Envelope, done = '操作成功') {
  const isDone = answer.code === 200
  showToast(isDone ? answer.msg || done : reasonOf(answer))
  return isDone
}

/**
 * A question: `data` of the answer, or `undefined` where it was refused or lost, which the user has been told. A success without
 * `data` gives `null`.
 * `const rows = await ask('getUT_list', { id })`, then `if (!rows) return`
 */
export async function ask<Name extends EndpointName>(
  name: Name,
  params: Record<string, unknown> = {},
  { method, warning }: Pick<RequestOptions, 'warning'> & Way<Name> = {},
): Promise<DataOf<Name> | undefined> {
  const answer = await $http.request(name, params, { method, read: true, warning })
  return answer?.code === 200 ? answer.data ?? null as DataOf<Name> : undefined
}

/**
 * A write behind a button: shows the loading mask, sends the request, and tells the user how it went. Gives the answer only where
 * it has succeeded: `if (!await send('postAd_del', { address_id })) return`
 */
export async function send<Name extends EndpointName>(
  name: Name,
  params: Record<string, unknown> = {},
  { method, load, toast = true }: SendOptions & Way<Name> = {},
): Promise<Envelope<DataOf<Name>> | undefined> {
  if (load !== false) showLoad(load)
  const answer = await $http.request(name, params, { method, read: false, warning: 'network' })
  if (!answer) return undefined
  const isDone = answer.code === 200
  if (!isDone || toast === true || (toast && answer.msg)) tellResult(answer)
  return isDone ? answer : undefined
}
