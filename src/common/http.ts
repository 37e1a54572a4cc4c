import { watchClock } from './clock'
import { $config } from './config'
import { takeEarly } from './early'
import type { AskedBy, DataOf, EndpointName, Way } from './endpoints'
import { listsOf, requestOf } from './endpoints'
import type { Verb } from './endpoints/endpoint'
import { hideLoad, showToast } from './feedback'
import { noteAnswer, pageInFront } from './guest'
import { route } from './route'
import { toRows } from './rows'
import { signedHeaders } from './sign'
import { endSession, store } from './store'
import { tidy } from './tidy'
import { isLogin } from './user'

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
   * Toast failures. Off, answers other than 200 come back to the caller instead; 'network': likewise, but the toast for a
   * lost network stays.
   */
  warning?: boolean | 'network'
  /**
   * Off: the asker sees by the answer that the session is gone, or that a login is wanted. Otherwise the client opens a new
   * one, and the login.
   */
  gohome?: boolean
  /**
   * A question: asked again while it is on its way, the server answers anew. What is got is one, what is posted isn't,
   * unless the endpoint's own line or the call says otherwise.
   */
  read?: boolean
}

type Params = Record<string, unknown>
type Answer = Envelope | undefined

/** What was refused for want of a user. */
export interface Refused {
  /** The session that it was asked in. */
  sid: string | undefined
  /** A page may ask by itself; a write is what the user wants. */
  isQuestion: boolean
  /** The page that it was asked on. */
  page?: number
}

interface SessionKeeper {
  /** Waits for a session, for as long as that is worth it. */
  open: () => Promise<unknown>
  /** Answers whether the user has logged in. */
  toLogin: (refused: Refused) => Promise<boolean>
}

let keeper: SessionKeeper | undefined

/** `session.ts` looks after sessions and logins; it stands above this file, and hands over here what is needed of it. */
export const keepSession = (by: SessionKeeper) => void (keeper = by)

interface Failure {
  errCode?: string
  errMsg?: string
}

const wants: Record<string, 'session' | 'user' | undefined> = { CR100011: 'session', CR500002: 'session', CR100013: 'user' }

/**
 * What the server has refused it for: it doesn't know the session any more, or only a user gets it. It has done nothing of
 * what was asked, which can be sent again.
 */
export function wantedFor({ code, data }: Envelope) {
  if (code === 401) return 'user'
  return code === 500 ? wants[(data as Failure | null)?.errCode ?? ''] : undefined
}

/** The server refuses a user for good, whose session ends with that: the app goes on as a guest's. */
function leaveBlocked(reason: string) {
  endSession()
  setTimeout(() => uni.reLaunch({ url: route('/pages/webview/illegal', { name: reason }) }), 1000)
}

/**
 * An answer in the client's own form. Nothing where it has no `code`: it isn't the server's own, but that of a proxy which has given up
 * waiting. The server may have done what was asked, or be at it still: the answer is lost, not a refusal.
 */
function readBody(body: unknown, name?: EndpointName): Answer {
  if (typeof body !== 'object' || body === null) return undefined
  try {
    // A bare list has none either.
    if (!('code' in body)) return toRows(body).length ? tidy(body) as Envelope : undefined
    const code = Number(body.code)
    // What a refusal says is no answer yet.
    return tidy({ ...body, code }, name && code === 200 ? listsOf(name) : {}) as Envelope
  }
  catch {
    return undefined
  }
}

/** What comes for a file is a text. */
function readText(body: string) {
  try {
    return readBody(JSON.parse(body))
  }
  catch {
    return undefined
  }
}

/** Tells the user why something was refused, unless the caller does so himself. Gives what the caller is to get of the answer. */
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

/** A request, or a file, on its way to its answer. */
interface Exchange {
  /** Sends it in the present session. Gives nothing where no answer of the server's own came. */
  send: () => Promise<Answer>
  /** The page that asks. */
  page: number | undefined
  isQuestion: boolean
  warning?: RequestOptions['warning']
  /** Off: the asker sees by the answer that the session is gone, or that a login is wanted. */
  gohome?: boolean
  /** Off: no login opens for it. */
  opensLogin?: boolean
  /** Off: the asker takes the loading mask away himself. */
  hidesMask?: boolean
  /** Off: it is the question for a session. */
  needsSession?: boolean
  /** The same has been asked once more since: that answer counts. */
  isReplaced?: () => boolean
}

/**
 * Brings it to its end. Without a session it waits for one; where the server doesn't know that any more, it is sent again in a new one.
 * Where only a user gets an answer the login opens, and a question is asked again afterwards. What a user does is never sent again by
 * itself: he may have changed his mind by then, or be another one.
 */
async function complete({
  send, page, isQuestion, warning = true, gohome = true, opensLogin = true, hidesMask = true, needsSession = true, isReplaced = () => false,
}: Exchange): Promise<Answer> {
  for (let isRenewed = false; ;) {
    const isReady = () => !keeper || !needsSession || store.get('uSid') !== undefined
    if (!isReady()) await keeper?.open()
    if (isReplaced()) return undefined
    const sid = store.get('uSid')
    const isUsers = isLogin() && !isQuestion
    const answer = isReady() ? await send() : undefined
    if (isReplaced()) return undefined

    const wanted = answer && gohome ? wantedFor(answer) : undefined
    const isCurrent = sid === store.get('uSid')
    if (wanted === 'session' && !isUsers && !isRenewed) {
      isRenewed = true
      if (isCurrent) endSession()
      continue
    }
    if (hidesMask) hideLoad()
    if (!answer) {
      if (warning !== false) showToast('网络状态不好~')
      return undefined
    }
    if (answer.code === 200 || (!gohome && wantedFor(answer))) return answer
    const wantsLogin = opensLogin && (wanted === 'user' || (wanted === 'session' && isUsers))
    if (!wantsLogin) return tellRefusal(answer, warning, isCurrent)
    // Of a 401 the login says enough.
    if (answer.code !== 401) tellRefusal(answer, warning, isCurrent)
    hideLoad()
    const login = keeper?.toLogin({ sid, isQuestion, page })
    if (!isQuestion || !await login) return undefined
  }
}

interface Flight {
  method: Verb
  /** The envelope for the caller; `undefined` when the client has dealt with it. */
  answer: Promise<Answer>
  finish: (answer: Answer) => void
  task?: UniApp.RequestTask
  /** The identical later request that took this one's place. */
  replacement?: Flight
  /** `session.ts` asks it, for whatever user there is. */
  isKeepers: boolean
}

/** The requests on their way, by what they ask. */
const flights = new Map<string, Flight>()

/**
 * Another user has logged in. Nobody answers what the one before has asked: what would follow, an order or a transfer, would
 * be the new one's.
 */
export function forgetRequests() {
  for (const [key, flight] of flights) {
    if (flight.isKeepers) continue
    flight.finish = () => {}
    flights.delete(key)
  }
}

const asks = (method: Verb, name: EndpointName, { read }: RequestOptions) => read ?? (method === 'GET' || requestOf(name).isQuestion)

/** How many writes the server has said yes to. */
export let written = 0

/** Sends a request once. */
async function sendRequest(flight: Flight, name: EndpointName, data: Params): Promise<Answer> {
  const { path } = requestOf(name)
  // A browser may have asked it before the app's script was there (`opening.ts`), maybe in a session that is gone.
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
  const { isQuestion: isPostedQuestion, opensLogin } = requestOf(name)
  const isQuestion = asks(method, name, options)
  // GET requests don't count: they are settings and the like, not the page's content.
  const fillsPage = options.read ?? (isPostedQuestion && opensLogin)
  const page = pageInFront()
  const data = Object.fromEntries(Object.entries(params).filter(([, value]) => value !== undefined))
  let finish: Flight['finish'] = () => {}
  const answer = new Promise<Answer>(resolve => finish = resolve)
  const flight: Flight = { method, answer, finish, isKeepers: options.gohome === false }
  flights.set(key, flight)
  void complete({
    ...options,
    send: () => sendRequest(flight, name, data),
    page,
    isQuestion,
    opensLogin,
    hidesMask: !flight.isKeepers,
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
  // The server may have carried out a write already: it is sent once, and both callers get its answer.
  if (earlier && earlier.method === 'POST' && method === 'POST' && !asks(method, name, options)) return answerOf(earlier)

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
  /** It doesn't follow from the verb: some questions are posted, and some writes are got. */
  read: boolean
}

export interface UploadOptions {
  /** Further fields of the form. */
  form?: Params
  /** The path of a write that takes a file, in place of the platform's endpoint for files. */
  path?: string
  op?: 'upload' | 'upload-compress'
}

/**
 * Sends a file. Answers with what the server says (the address stands in `data.url`), also when it refuses; nothing where no answer
 * came. The caller takes the loading mask away: he may be sending several.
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
  // A file by itself changes nothing, and is sent again after a login.
  return complete({ send, page: pageInFront(), isQuestion: !path, warning: false, hidesMask: false }) as Promise<Envelope<Data> | undefined>
}

/**
 * Every request of the app. Its promise always resolves and never rejects: with the envelope, or with `undefined` when
 * the client has dealt with the failure (a toast, the way to the login page).
 */
export const $http = {
  get: ((name: EndpointName, params?: Params, options?: RequestOptions) => ask('GET', name, params, options)) as Ask<AskedBy<'GET'>>,
  post: ((name: EndpointName, params?: Params, options?: RequestOptions) => ask('POST', name, params, options)) as Ask<AskedBy<'POST'>>,
  /** By the verb that the endpoint's own line says. */
  request: <Name extends EndpointName>(name: Name, params: Params, options: OwnOptions<Name>) =>
    ask(options.method ?? requestOf(name).verbs[0], name, params, options) as Promise<Envelope<DataOf<Name>> | undefined>,
  upload,
}
