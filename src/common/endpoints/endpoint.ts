declare const answer: unique symbol
declare const verb: unique symbol

export type Verb = 'GET' | 'POST'

export interface Answering<Data> { readonly [answer]: Data }

/** A server path that remembers the type of the `data` it answers with. */
export type Endpoint<Data = unknown> = string & Answering<Data>

/** One whose verb stands before its path. By itself it is no path: `requestOf` reads it. */
export interface VerbEndpoint<By extends Verb, Data> extends Answering<Data> { readonly [verb]: By }

/**
 * It is asked by the verb that its name begins with, unless its own line says another one: `endpoint('POST /api/user-info')`.
 * A few are asked both ways, 'GET|POST /…': by the first, where a call doesn't say `method`. 'ASK /…' is a question that is posted.
 * 'OWN /…' is what the app posts by itself: whatever becomes of it, no login opens for it.
 */
export function endpoint<Data = unknown>(path: `/${string}`): Endpoint<Data>
export function endpoint<Data = unknown>(path: `GET /${string}`): VerbEndpoint<'GET', Data>
export function endpoint<Data = unknown>(path: `${'POST' | 'ASK' | 'OWN'} /${string}`): VerbEndpoint<'POST', Data>
export function endpoint<Data = unknown>(path: `${'GET|POST' | 'POST|GET'} /${string}`): VerbEndpoint<Verb, Data>
export function endpoint(path: string) {
  return path as unknown
}

/**
 * What a pay endpoint answers. `true`: it is paid, from the balance or by points; some say no more than that all went well. `false`:
 * it isn't. Otherwise what a pay service wants: Alipay a text, WeChat a record.
 */
export type PayAnswer = boolean | string | object | null

/** `endpoint` for a path that no operator has told us: the app has chosen it, and his server answers there, or he writes his own. */
export const chosen = endpoint
