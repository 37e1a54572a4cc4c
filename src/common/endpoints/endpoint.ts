import type { Code } from '../tidy'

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
 * A few are asked both ways, 'GET|POST /…': by the first, where a call doesn't say `method`. 'ASK /…' is a question that is posted,
 * 'OWN /…' what the app posts by itself: no login opens for it.
 */
export function endpoint<Data = unknown>(path: `/${string}`): Endpoint<Data>
export function endpoint<Data = unknown>(path: `GET /${string}`): VerbEndpoint<'GET', Data>
export function endpoint<Data = unknown>(path: `${'POST' | 'ASK' | 'OWN'} /${string}`): VerbEndpoint<'POST', Data>
export function endpoint<Data = unknown>(path: `${'GET|POST' | 'POST|GET'} /${string}`): VerbEndpoint<Verb, Data>
export function endpoint(path: string) {
  return path as unknown
}

/**
 * A way to pay: 1 and 8 Alipay, 2, 9 and 17 WeChat, 3 the balance, 4 points, 13 and 15 Alipay's own app, 7, 14, 16 and 18 the operator's
 * WeChat mini program.
 */
export type PayType = Code

/**
 * What a pay endpoint answers. `true`: it is paid, from the balance or by points. `false`: it isn't. `null` doesn't tell: the order is
 * looked for. Otherwise what a pay service wants: Alipay the signed order as a text, its own app the address of a payment code, WeChat a
 * record of `appid`, `partnerid`, `prepayid`, `package`, `noncestr`, `timestamp` and `sign`.
 *
 * A wrong trading password is refused with the `msg` "密码不正确", or with `"code": 500` and the `errCode` "CR200001".
 */
export type PayAnswer = boolean | string | object | null

/** `endpoint` for a path that no operator has told us: the app has chosen it, and his server answers there, or he writes his own. */
export const chosen = endpoint
