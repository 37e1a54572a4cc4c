import { watchClock } from './clock'
import { $config } from './config'
import { takeEarly } from './early'
import type { AskedBy, DataOf, EndpointName, Way } from './endpoints'
import { listsOf, requestOf } from './endpoints'
import type { Verb } from './endpoints/endpoint'
import { hideLoad, showLoad, showToast } from './feedback'
import { noteAnswer, pageInFront } from './guest'
import { isAtLogin } from './navigate'
import { route } from './route'
import { toRows } from './rows'
import { signedHeaders } from './sign'
import { endSession, store } from './store'
import { tidy } from './tidy'
import { userNo } from './user'

/** What the server answers. 200 is success; everything else says why not in `msg`. */
export interface Envelope<Data = unknown> {
  code: number
  msg: string
  data: Data
}

const noRight = 403

/** Why the server has refused something, in its own words where it has any. */
export const reasonOf = ({ code, msg, data }: Envelope, otherwise = code === noRight ? '无权限访问或者操作' : '接口出现异常') =>
  msg || (data as { errMsg?: string } | null)?.errMsg || otherwise

export interface RequestOptions {
  /**
   * Who tells the user of a failure. By default the client does, by a toast, and the caller gets nothing. `false`: the caller, who gets
   * the refusal. 'network': likewise, but the client tells it when no answer came.
   */
  warning?: boolean | 'network'
  /**
   * `false`: the caller deals with a session that is gone, or a login that is wanted. By default the client gets a new session,
   * or opens the login.
   */
  gohome?: boolean
  /**
   * Whether it only asks, and changes nothing on the server: then it can be sent again. By default a GET request does, and a POST
   * request where the endpoint's own line says so ('ASK /…').
   */
  read?: boolean
}

type Params = Record<string, unknown>
type Answer = Envelope | undefined

/** A request that was refused because only a user who has logged in gets an answer. */
export interface Refused {
  /** The session that it was sent in. */
  sid: string | undefined
  /** It only asks; see `read`. */
  isQuestion: boolean
  /** The page that has sent it. */
  page?: number
}

interface SessionKeeper {
  /** Waits for a session, some seconds at most. */
  open: () => Promise<unknown>
  /** Opens the login, unless the guest has just left it. Answers whether the request can be sent again. */
  toLogin: (refused: Refused) => Promise<boolean>
}

let keeper: SessionKeeper | undefined

/** `session.ts` looks after sessions and logins. It imports this file, so it hands over what is needed of it here. */
export const keepSession = (by: SessionKeeper) => void (keeper = by)

interface Failure {
  errCode?: string
  errMsg?: string
}

const wants: Record<string, 'session' | 'user' | undefined> = { CR100011: 'session', CR500002: 'session', CR100013: 'user' }

/**
 * What the server misses: a session that it knows, or a user who has logged in. It has done nothing yet of what was asked.
 * `undefined`: neither.
 */
export function wantedFor({ code, data }: Envelope) {
  if (code === 401) return 'user'
  return code === 500 ? wants[(data as Failure | null)?.errCode ?? ''] : undefined
}

/** The operator has blocked this user: a page tells why, and the app goes on with a guest's session. */
function leaveBlocked(reason: string) {
  endSession()
  setTimeout(() => uni.reLaunch({ url: route('/pages/webview/illegal', { name: reason }) }), 1000)
}

/**
 * An answer in the client's own form. One without a `code` comes from a proxy that has given up waiting for the server, which may
 * still do what was asked: it is a lost answer, not a refusal, and gives nothing.
 */
function readBody(body: unknown, name?: EndpointName): Answer {
  if (typeof body !== 'object' || body === null) return undefined
  try {
    // The regions come as a bare list.
    if (!('code' in body)) return toRows(body).length ? tidy(body) as Envelope : undefined
    const code = Number(body.code)
    // Only a success has the `data` that the endpoint's type tells.
    return tidy({ ...body, code }, name && code === 200 ? listsOf(name) : {}) as Envelope
  }
  catch {
    return undefined
  }
}

/** The answer to an upload, which comes as text. */
function readText(body: string) {
  try {
    return readBody(JSON.parse(body))
  }
  catch {
    return undefined
  }
}

/**
 * Tells the user why something was refused, unless the caller does so himself. Gives what the caller gets: nothing where the user
 * was told; but always a refusal with code 500 and `data`, which may say more than its words.
 */
function tellRefusal(answer: Envelope, warning: RequestOptions['warning'], isCurrent: boolean): Answer {
  const { code, data } = answer
  if (code === 500 && data) {
    const { errCode, errMsg } = data as Failure
    const reason = errMsg || reasonOf(answer)
    const isBlocked = errCode === 'CR100014' && isCurrent
    if (warning === true || isBlocked || wantedFor(answer) === 'user') showToast(reason, 2000, true)
    if (isBlocked) leaveBlocked(reason)
    return answer
  }
  if (warning !== true) return answer
  showToast(reasonOf(answer))
  return undefined
}

/** A request or an upload. What can be `false` is `true` by default. */
interface Exchange extends Pick<RequestOptions, 'warning' | 'gohome'> {
  /** Sends it in the present session. Gives nothing where the server hasn't answered. */
  send: () => Promise<Answer>
  /** The page that sends it. */
  page: number | undefined
  /** It only asks; see `read`. */
  isQuestion: boolean
  /** `false`: no login opens for it. */
  opensLogin?: boolean
  /** `false`: the loading mask stays when the answer has come. */
  hidesMask?: boolean
  /** `false`: it is sent without a session. */
  needsSession?: boolean
  /** The same request was made again meanwhile, and that one's answer counts. */
  isReplaced?: () => boolean
}

/**
 * Sends it, as soon as there is a session. What the server refuses for want of a session or a user it hasn't done:
 * - Where the session has ended by then, it is sent once more in the next one. But a write isn't done in another's name: who has made
 *   it as a user may be a guest by now.
 * - Else the login opens. Afterwards a question is asked again; a write is left to the user, who may have changed his mind.
 */
async function complete({
  send, page, isQuestion, warning = true, gohome = true, opensLogin = true, hidesMask = true, needsSession = true, isReplaced = () => false,
}: Exchange): Promise<Answer> {
  const canSend = () => !keeper || !needsSession || store.get('uSid') !== undefined
  let isRepeated = false
  for (;;) {
    if (!canSend()) await keeper?.open()
    if (isReplaced()) return undefined
    const sid = store.get('uSid')
    const user = userNo()
    const answer = canSend() ? await send() : undefined
    if (isReplaced()) return undefined

    const wanted = answer && gohome ? wantedFor(answer) : undefined
    if (wanted === 'session' && sid === store.get('uSid')) endSession()
    // A guest may also have logged in meanwhile, in the same session.
    const isCurrent = sid === store.get('uSid') && user === userNo()
    const isAnothers = !isQuestion && user !== undefined && user !== userNo()
    if (wanted && !isCurrent && !isAnothers && !isRepeated) {
      isRepeated = true
      continue
    }
    if (hidesMask) hideLoad()
    if (!answer) {
      if (warning !== false) showToast('网络状态不好~')
      return undefined
    }
    if (answer.code === 200 || (!gohome && wantedFor(answer))) return answer
    const wantsLogin = opensLogin && (wanted === 'user' || (wanted && isAnothers))
    if (!wantsLogin) return tellRefusal(answer, warning, isCurrent)
    // A 401 only says that a login is wanted, which then opens anyway.
    if (answer.code !== 401) tellRefusal(answer, warning, isCurrent)
    hideLoad()
    const login = keeper?.toLogin({ sid, isQuestion, page })
    if (!isQuestion || !await login) return undefined
    // The caller has shown a mask, and takes it away himself.
    if (!hidesMask) showLoad()
  }
}

/** A request on its way. */
interface Flight {
  method: Verb
  /** The envelope for the caller; `undefined` when the client has dealt with it. */
  answer: Promise<Answer>
  finish: (answer: Answer) => void
  task?: UniApp.RequestTask
  /** The identical later request that took this one's place. */
  replacement?: Flight
  /** The app asks this for itself, as it does for a session: it hides no loading mask, and goes on when the user changes. */
  isBackground: boolean
}

/** All requests on their way, by endpoint and parameters. */
const flights = new Map<string, Flight>()

/**
 * For when another user has logged in: callers never hear of what was asked before. Whatever they did next, an order or a transfer,
 * would be done in the new user's name.
 */
export function forgetRequests() {
  for (const [key, flight] of flights) {
    if (flight.isBackground) continue
    flight.finish = () => {}
    flights.delete(key)
  }
}

const asks = (method: Verb, name: EndpointName, { read }: RequestOptions) => read ?? (method === 'GET' || requestOf(name).isQuestion)

/** How many writes have succeeded. */
export let written = 0

/** Sends a request once. */
async function sendRequest(flight: Flight, name: EndpointName, data: Params): Promise<Answer> {
  const { path } = requestOf(name)
  // `opening.ts` may have asked this before the app's script was there. That answer counts, unless it was lost or the session refused.
  const early = takeEarly(path, data)
  if (early) {
    const answer = readBody(await early.catch(() => undefined), name)
    if (flight.replacement || (answer && !wantedFor(answer))) return answer
  }
  return new Promise((resolve) => {
    const readClock = watchClock()
    flight.task = uni.request({
      url: $config.host + path,
      method: flight.method,
      data,
      header: {
        ...signedHeaders(),
        'Content-type': flight.method === 'POST' ? 'application/json' : 'application/x-www-form-urlencoded',
      },
      success: ({ data, header }) => {
        readClock(header as Record<string, string>)
        resolve(readBody(data, name))
      },
      fail: () => resolve(undefined),
    })
  })
}

function start(method: Verb, name: EndpointName, params: Params, options: RequestOptions, key: string) {
  const { isQuestion: isPostedQuestion, isOwn } = requestOf(name)
  const isQuestion = asks(method, name, options)
  // Whether its answer gives the page something to show (`guest.ts`). A plain `$http.get` doesn't: it asks for settings and the like.
  const fillsPage = options.read ?? (isPostedQuestion && !isOwn)
  const page = pageInFront()
  const data = Object.fromEntries(Object.entries(params).filter(([, value]) => value !== undefined))
  let finish: Flight['finish'] = () => {}
  const answer = new Promise<Answer>(resolve => finish = resolve)
  const flight: Flight = { method, answer, finish, isBackground: options.gohome === false }
  flights.set(key, flight)
  void complete({
    ...options,
    send: () => sendRequest(flight, name, data),
    page,
    isQuestion,
    // What is done at the login itself opens no other: there a 401 says that a password or a code is wrong.
    opensLogin: !isOwn && (isQuestion || !isAtLogin()),
    hidesMask: !flight.isBackground,
    needsSession: name !== 'getCo_Sid',
    isReplaced: () => flight.replacement !== undefined,
  }).then((answer) => {
    if (fillsPage && answer?.code === 200) noteAnswer(page)
    if (!isQuestion && answer?.code === 200) written += 1
    flight.finish(answer)
    if (flights.get(key) === flight) flights.delete(key)
  })
  return flight
}

async function answerOf(flight: Flight): Promise<Answer> {
  const answer = await flight.answer
  return flight.replacement ? answerOf(flight.replacement) : answer
}

function ask(method: Verb, name: EndpointName, params: Params = {}, options: RequestOptions = {}) {
  const key = `${name}?${JSON.stringify(params)}`
  const earlier = flights.get(key)
  // The same write again: the server may have done it already, so it is sent once, and both callers get its answer.
  if (earlier && earlier.method === 'POST' && method === 'POST' && !asks(method, name, options)) return answerOf(earlier)

  // The same question again: the new one is sent in place of the one on its way, and both callers get its answer.
  const flight = start(method, name, params, options, key)
  if (earlier) {
    earlier.replacement = flight
    earlier.finish(undefined)
    earlier.task?.abort()
  }
  return answerOf(flight)
}

type Ask<Names extends EndpointName> = <Name extends Names>(
  name: Name, params?: Params, options?: RequestOptions,
) => Promise<Envelope<DataOf<Name>> | undefined>

interface OwnOptions<Name extends EndpointName> extends RequestOptions, Way<Name> {
  read: boolean
}

export interface UploadOptions {
  /** Further fields of the form. */
  form?: Params
  /** Where the file goes in place of the platform's endpoint for files. There it is a write; the platform only keeps it. */
  path?: string
  op?: 'upload' | 'upload-compress'
}

/**
 * Sends a file. Gives the server's answer, also a refusal; the file's address stands in `data.url`. Nothing where no answer came.
 * The loading mask stays: the caller may be sending several files.
 */
function upload<Data = { url: string }>(
  filePath: string,
  name: string,
  type: 'image' | 'video',
  { form = {}, path, op = 'upload' }: UploadOptions = {},
) {
  const send = () => new Promise<Answer>((resolve) => {
    uni.uploadFile({
      url: $config.host + (path ?? `/user/site/file?op=${op}&type=${type}`),
      filePath,
      name,
      formData: form,
      header: signedHeaders(),
      success: ({ data }) => resolve(readText(data)),
      fail: () => resolve(undefined),
    })
  })
  return complete({ send, page: pageInFront(), isQuestion: !path, warning: false, hidesMask: false }) as Promise<Envelope<Data> | undefined>
}

/**
 * Every request of the app. Its promise always resolves and never rejects: with the envelope, or with `undefined` when
 * the client has dealt with the failure (a toast, the way to the login page).
 */
export const $http = {
  get: ((name: EndpointName, params?: Params, options?: RequestOptions) => ask('GET', name, params, options)) as Ask<AskedBy<'GET'>>,
  post: ((name: EndpointName, params?: Params, options?: RequestOptions) => ask('POST', name, params, options)) as Ask<AskedBy<'POST'>>,
  /** By the endpoint's own verb. */
  request: <Name extends EndpointName>(name: Name, params: Params, options: OwnOptions<Name>) =>
    ask(options.method ?? requestOf(name).verbs[0], name, params, options) as Promise<Envelope<DataOf<Name>> | undefined>,
  upload,
}
