import { watchClock } from './clock'
import { $config } from './config'
import { takeEarly } from './early'
import type { AskedBy, DataOf, EndpointName, Way } from './endpoints'
import { listsOf, requestOf } from './endpoints'
import type { Verb } from './endpoints/endpoint'
import { hideLoad, showLoad, showToast } from './feedback'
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

/** What the server says of its refusal. */
export const reasonOf = ({ msg, data }: Envelope, otherwise = '接口出现异常') => msg || (data as { errMsg?: string } | null)?.errMsg || otherwise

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

interface Flight {
  method: Verb
  /** The envelope for the caller; `undefined` when the client has dealt with it. */
  answer: Promise<Answer>
  finish: (answer: Answer) => void
  task?: UniApp.RequestTask
  /** The identical later request that took this one's place. */
  replacement?: Flight
  /** The session's keeper asks it, for whatever user there is. */
  isKeepers: boolean
}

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

/** A question has just ended because its user hasn't logged in. What a tap goes on to from there, like an order, isn't sent. */
let isGivenUp = false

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
  /** Waits for a session, in place of one that is gone, for as long as that is worth it. */
  next: (gone?: string) => Promise<unknown>
  /** Answers whether the user has logged in. */
  toLogin: (refused: Refused) => Promise<boolean>
}

let keeper: SessionKeeper | undefined

/** Here the session's keeper says who he is. */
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

/** `isCurrent`: the session that it was asked in hasn't ended meanwhile. */
function read(body: Envelope, { warning = true, gohome }: RequestOptions, isCurrent: boolean): Answer {
  if (body.code === 200) return body
  const wanted = wantedFor(body)
  if (wanted && gohome === false) return body
  if (body.code === 401) return undefined
  if (body.code === 403) {
    showToast('无权限访问或者操作')
    return undefined
  }
  if (body.code === 500 && body.data) {
    const { errCode, errMsg } = body.data as Failure
    const message = errMsg || reasonOf(body)
    const isBlocked = errCode === 'CR100014' && isCurrent
    if (warning === true || isBlocked || wanted === 'user') showToast(message, 2000, true)
    if (isBlocked) leaveBlocked(message)
    return body
  }
  if (warning !== true) return body
  showToast(reasonOf(body))
  return undefined
}

/**
 * Nothing where the answer has no `code`: it isn't the server's own, but that of a proxy which has given up waiting. The server may
 * have done what was asked, or be at it still: the answer is lost, not a refusal.
 */
function readBody(body: unknown, name?: EndpointName): Envelope | undefined {
  if (typeof body !== 'object' || body === null) return undefined
  // A bare list has none either.
  if (!('code' in body)) return toRows(body).length ? tidy(body) as Envelope : undefined
  const code = Number(body.code)
  // What a refusal says is no answer yet.
  return tidy({ ...body, code }, name && code === 200 ? listsOf(name) : {}) as Envelope
}

const asks = (method: Verb, name: EndpointName, { read }: RequestOptions) => read ?? (method === 'GET' || requestOf(name).isQuestion)

/** How many writes the server has said yes to. */
export let written = 0

function start(method: Verb, name: EndpointName, params: Params, options: RequestOptions, key: string) {
  const { path, isOwn, isQuestion: isPostedQuestion } = requestOf(name)
  /** A page has something to show once one of its questions is answered. What is got beside them isn't the page's. */
  const isPages = options.read ?? (isPostedQuestion && !isOwn)
  let finish: Flight['finish'] = () => {}
  const answer = new Promise<Answer>(resolve => finish = resolve)
  const flight: Flight = { method, answer, finish, isKeepers: options.gohome === false }
  flights.set(key, flight)

  const end: Flight['finish'] = (answer) => {
    flight.finish(answer)
    if (flights.get(key) === flight) flights.delete(key)
  }

  const giveUp = () => {
    isGivenUp = true
    setTimeout(() => isGivenUp = false)
    end(undefined)
  }

  const lose = () => {
    if (flight.replacement) return
    hideLoad()
    if (options.warning !== false) showToast('网络状态不好~')
    end(undefined)
  }

  let isInNewSession = false

  function send() {
    const sid = store.get('uSid')
    const isUser = isLogin()
    const asker = pageInFront()
    const data = Object.fromEntries(Object.entries(params).filter(([, value]) => value !== undefined))

    const receive = (body: unknown) => {
      const envelope = readBody(body, name)
      if (!envelope) {
        lose()
        return
      }
      const isQuestion = asks(method, name, options)
      const wanted = options.gohome === false ? undefined : wantedFor(envelope)
      // What a user does isn't done for the guest that he is in a new session.
      const isUsers = isUser && !isQuestion
      if (wanted === 'session' && !isUsers && !isInNewSession) {
        isInNewSession = true
        sendInSession(sid)
        return
      }
      // What the session's keeper asks was nobody's wish, and takes no mask away.
      if (options.gohome !== false) hideLoad()
      const given = read(envelope, isOwn ? { ...options, gohome: false } : options, sid === store.get('uSid'))
      if (isPages && given?.code === 200) noteAnswer(asker)
      if (!isQuestion && given?.code === 200) written += 1
      const login = !isOwn && (wanted === 'user' || (wanted && isUsers)) && keeper?.toLogin({ sid, isQuestion, page: asker })
      // A write is the user's to repeat. A question waits, and is asked again once he has logged in.
      if (login && isQuestion) void login.then(isLoggedIn => isLoggedIn || flight.replacement ? sendInSession() : giveUp())
      else end(login ? undefined : given)
    }
    const request = () => {
      const readClock = watchClock()
      flight.task = uni.request({
        url: $config.host + path,
        method,
        data,
        header: {
          ...signedHeaders(),
          'Content-type': method === 'POST' ? 'application/json' : 'application/x-www-form-urlencoded',
        },
        success: ({ data, header }) => {
          readClock(header as Record<string, string>)
          receive(data)
        },
        fail: lose,
      })
    }

    const takeFirst = (body: unknown) => {
      const envelope = readBody(body)
      // It may have been asked in a session that is gone.
      if (!envelope || wantedFor(envelope)) request()
      else receive(body)
    }
    const early = takeEarly(path, data)
    if (early) void early.then(takeFirst, request)
    else request()
  }

  /** A page opened from a link asks before there is a session, and one may be gone when it is opened again. */
  function sendInSession(gone?: string) {
    if (flight.replacement) return
    if (!keeper || name === 'getCo_Sid' || (!gone && store.get('uSid'))) {
      send()
      return
    }
    void keeper.next(gone).then(() => {
      if (flight.replacement) return
      if (store.get('uSid')) send()
      else lose()
    })
  }

  sendInSession()
  return flight
}

async function answerOf(flight: Flight): Promise<Answer> {
  const answer = await flight.answer
  return flight.replacement ? answerOf(flight.replacement) : answer
}

function ask(method: Verb, name: EndpointName, params: Params | undefined, options: RequestOptions = {}) {
  if (isGivenUp && !asks(method, name, options)) {
    // Who sends it has just put the mask there.
    hideLoad()
    return Promise.resolve(undefined)
  }
  const key = `${name}?${params ? JSON.stringify(params) : ''}`
  const earlier = flights.get(key)
  // The server may have carried out a write already: it is sent once, and both callers get its answer.
  if (earlier && earlier.method === 'POST' && method === 'POST' && !asks(method, name, options)) return answerOf(earlier)

  const flight = start(method, name, params ?? {}, options, key)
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
  /** A path of its own instead of the platform's file endpoint. */
  path?: string
  op?: 'upload' | 'upload-compress'
}

/**
 * Sends a file. Answers with what the server says (the address stands in `data.url`), also when it refuses; `undefined` as
 * for requests.
 */
function upload<Data = { url: string }>(
  filePath: string,
  name: string,
  type: 'image' | 'video',
  { form = {}, path, op = 'upload' }: UploadOptions = {},
) {
  return new Promise<Envelope<Data> | undefined>((resolve) => {
    function send(isInNewSession = false) {
      const sid = store.get('uSid')
      const isUser = isLogin()
      uni.uploadFile({
        url: $config.host + (path ?? `/user/site/file?op=${op}&type=${type}`),
        filePath,
        name,
        formData: form,
        header: signedHeaders(),
        success: ({ data }) => {
          try {
            receive(readBody(JSON.parse(data)))
          }
          catch {
            resolve(undefined)
          }
        },
        fail: () => resolve(undefined),
      })

      function receive(envelope?: Envelope) {
        if (!envelope) {
          resolve(undefined)
          return
        }
        const wanted = wantedFor(envelope)
        // A file by itself changes nothing. An order is the user's to repeat.
        const isUsers = isUser && Boolean(path)
        if (keeper && wanted === 'session' && !isUsers && !isInNewSession) {
          void keeper.next(sid).then(() => send(true))
          return
        }
        const login = (wanted === 'user' || (wanted && isUsers)) && keeper?.toLogin({ sid, isQuestion: false })
        if (!login || path) {
          resolve(login ? undefined : read(envelope, { warning: 'network' }, sid === store.get('uSid')) as Envelope<Data> | undefined)
          return
        }
        hideLoad()
        void login.then((isLoggedIn) => {
          if (!isLoggedIn) {
            resolve(undefined)
            return
          }
          // Who has asked for it takes the mask away.
          showLoad()
          send()
        })
      }
    }
    send()
  })
}

/**
 * Every request of the app. Its promise always resolves and never rejects: with the envelope, or with `undefined` when
 * the client has dealt with the failure (a toast, the way to the login page).
 */
export const $http = {
  get: ((name: EndpointName, params: Params = {}, options?: RequestOptions) => ask('GET', name, params, options)) as Ask<AskedBy<'GET'>>,
  post: ((name: EndpointName, params?: Params, options?: RequestOptions) => ask('POST', name, params, options)) as Ask<AskedBy<'POST'>>,
  /** By the verb that the endpoint's own line says. */
  request: <Name extends EndpointName>(name: Name, params: Params, options: OwnOptions<Name>) =>
    ask(options.method ?? requestOf(name).verbs[0], name, params, options) as Promise<Envelope<DataOf<Name>> | undefined>,
  upload,
}
