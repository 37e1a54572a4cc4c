import type { DataOf, EndpointName } from './endpoints'
import { showLoad, showToast } from './feedback'
import type { Envelope } from './http'
import { $http, reasonOf } from './http'

export interface SendOptions {
  /** On the loading mask. */
  load?: string
  /** Off: a success is told by the page itself. */
  toast?: boolean
}

/**
 * A write that a button stands for: the loading mask, the request, the server's own word. Answers only when it has been
 * done: `if (!await send('postAd_delete', { address_id })) return`
 */
export async function send<Name extends EndpointName>(
  name: Name,
  params: Record<string, unknown> = {},
  { load, toast = true }: SendOptions = {},
): Promise<Envelope<DataOf<Name>> | undefined> {
  showLoad(load)
  const answer = await $http.post(name, params, { warning: 'network' })
  if (!answer) return undefined
  const isDone = answer.code === 200
  if (!isDone) showToast(reasonOf(answer))
  else if (toast && answer.msg) showToast(answer.msg)
  return isDone ? answer : undefined
}
