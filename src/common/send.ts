import type { DataOf, EndpointName, Way } from './endpoints'
import { showLoad, showToast } from './feedback'
import type { Envelope, RequestOptions } from './http'
import { $http, reasonOf } from './http'

export interface SendOptions {
  /** On the loading mask. `false`: there is none, for small things like a star. */
  load?: string | false
  /** Off: a success is told by the page itself. */
  toast?: boolean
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
 * A write that a button stands for: the loading mask, the request, the server's own word. Answers only when it has been
 * done: `if (!await send('postAd_del', { address_id })) return`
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
  if (!isDone) showToast(reasonOf(answer))
  else if (toast && answer.msg) showToast(answer.msg)
  return isDone ? answer : undefined
}
