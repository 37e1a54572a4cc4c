import { $config } from './config'
import { takeEarly } from './early'
import type { AskedBy, DataOf, EndpointName, Way } from './endpoints'
import { requestOf } from './endpoints'
import type { Verb } from './endpoints/endpoint'
import { hideLoad, showLoad, showToast } from './feedback'
import { noteAnswer, pageInFront } from './guest'
import { route } from './route'
import { signedHeaders } from './sign'
import { store } from './store'
import { tidy } from './tidy'

/** What the server answers. 200 is success; everything else says why not in `msg`. */
export interface Envelope<Data = unknown> {
  code: number
  msg: string
  data: Data
}

/** What the server says of its refusal. */
export const reasonOf = ({ msg, data }: Envelope, otherwise = '接口出现异常') => msg || (data as { errMsg?: string } | null)?.errMsg || otherwise

export interface RequestOptions {
  /** Toast failures. Off, answers other than 200 come back to the caller instead; 'network': likewise, but the toast for a lost network stays. */
  warning?: boolean | 'network'
  /** Off: the asker sees by the answer that the session is gone, or that a login is wanted. Otherwise the client opens a new one, and the login. */
  gohome?: boolean
  /** A question: asked again while it is on its way, the server answers anew. What is got is one, what is posted isn't, unless told otherwise. */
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
}

const flights = new Map<string, Flight>()

/** Another user has logged in: he doesn't wait for the answers of the one before. */
export const forgetRequests = () => flights.clear()

/** A question has just ended because its user hasn't logged in. What a tap goes on to from there, like an order, isn't sent. */
let isGivenUp = false

/** What was refused for want of a session, or of a login. */
interface Refused {
  /** The session that it was asked in. */
  sid: string | undefined
  /** A page may ask by itself; a write is what the user wants. */
  isQuestion: boolean
  /** The page that it was asked on. */
  page?: number
}

/** Mode 1 leads to the home, 2 to the login. True: there is another session now, and what was refused can be asked again. */
let renewSession: (mode: 1 | 2, refused: Refused) => Promise<boolean> = () => Promise.resolve(false)

/** The session's keeper says here what a lost session leads to. */
export function onSessionLost(renew: typeof renewSession) {
  renewSession = renew
}

let nextSession: (() => Promise<unknown>) | undefined

/** The session's keeper says here how to wait for a session, for as long as that is worth it. */
export function waitForSession(wait: typeof nextSession) {
  nextSession = wait
}

interface Failure {
  errCode?: string
  errMsg?: string
}

/** Only a user gets it. */
const wantsLogin = ({ code, data }: Envelope) => code === 401 || (code === 500 && (data as Failure | null)?.errCode === 'CR100013')

/** `sid`: of the session that the request was sent with. */
function actOnError(body: Envelope, { warning = true, gohome = true }: RequestOptions, sid: string | undefined) {
  const { errCode, errMsg } = body.data as Failure
  const message = errMsg || body.msg
  const sessionGone = gohome && (errCode === 'CR100011' || errCode === 'CR500002')
  if (warning === true || errCode === 'CR100013' || errCode === 'CR100014') showToast(message, 2000, true)
  if (sessionGone) setTimeout(() => void renewSession(1, { sid, isQuestion: false }), 1500)
  else if (errCode === 'CR100014') setTimeout(() => uni.reLaunch({ url: route('/pages/webview/illegal', { name: message }) }), 1000)
}

function read(body: Envelope, options: RequestOptions, sid: string | undefined): Answer {
  if (String(body.code) === '200') return { ...body, code: 200 }
  if (body.code === 401) return options.gohome === false ? body : undefined
  if (body.code === 403) {
    showToast('无权限访问或者操作')
    return undefined
  }
  if (body.code === 500 && body.data) {
    actOnError(body, options, sid)
    return body
  }
  if (options.warning === false || options.warning === 'network') return body
  showToast(reasonOf(body))
  return undefined
}

function readBody(body: unknown): Envelope {
  if (typeof body !== 'object' || body === null) return { code: 0, msg: '', data: null }
  // A few answers come without an envelope.
  return 'data' in body ? { ...body, data: tidy(body.data) } as Envelope : body as Envelope
}

function start(method: Verb, name: EndpointName, params: Params, options: RequestOptions, key: string) {
  const { path } = requestOf(name)
  let finish: Flight['finish'] = () => {}
  const answer = new Promise<Answer>(resolve => finish = resolve)
  const flight: Flight = { method, answer, finish }
  flights.set(key, flight)

  const end: Flight['finish'] = (answer) => {
    finish(answer)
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

  function send() {
    const sid = store.get('uSid')
    const asker = pageInFront()
    const data = Object.fromEntries(Object.entries(params).filter(([, value]) => value !== undefined))

    const receive = (body: unknown) => {
      hideLoad()
      const envelope = readBody(body)
      const given = read(envelope, options, sid)
      const isQuestion = options.read ?? method === 'GET'
      // What the session's keeper asks isn't the page's.
      if (options.read && given?.code === 200) noteAnswer(asker)
      const login = options.gohome !== false && wantsLogin(envelope) && renewSession(2, { sid, isQuestion, page: asker })
      // A write is the user's to repeat. A question waits, and is asked again once he has logged in.
      if (login && isQuestion) void login.then(isLoggedIn => isLoggedIn && !flight.replacement ? send() : giveUp())
      else end(given)
    }
    const request = () => {
      flight.task = uni.request({
        url: $config.host + path,
        method,
        data,
        header: {
          ...signedHeaders(),
          'Content-type': method === 'POST' ? 'application/json' : 'application/x-www-form-urlencoded',
        },
        success: ({ data }) => receive(data),
        fail: lose,
      })
    }

    const early = takeEarly(path, data)
    if (early) void early.then(receive, request)
    else request()
  }

  if (nextSession && !store.get('uSid') && name !== 'getCo_Sid') {
    // A page opened from a link asks before there is a session.
    void nextSession().then(() => {
      if (flight.replacement) return
      if (store.get('uSid')) send()
      else lose()
    })
  }
  else {
    send()
  }
  return flight
}

async function answerOf(flight: Flight): Promise<Answer> {
  const answer = await flight.answer
  return flight.replacement ? answerOf(flight.replacement) : answer
}

function ask(method: Verb, name: EndpointName, params: Params | undefined, options: RequestOptions = {}) {
  if (isGivenUp && !(options.read ?? method === 'GET')) return Promise.resolve(undefined)
  const key = `${name}?${params ? JSON.stringify(params) : ''}`
  const earlier = flights.get(key)
  // The server may have carried out a write already: it is sent once, and both callers get its answer.
  if (earlier && earlier.method === 'POST' && method === 'POST' && !options.read) return answerOf(earlier)

  const flight = start(method, name, params ?? {}, options, key)
  if (earlier) {
    earlier.replacement = flight
    earlier.finish(undefined)
    earlier.task?.abort()
  }
  return answerOf(flight)
}

type Ask<Names extends EndpointName> = <Name extends Names>(name: Name, params?: Params, options?: RequestOptions) => Promise<Envelope<DataOf<Name>> | undefined>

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

/** Sends a file. Answers with what the server says (the address stands in `data.url`), also when it refuses; `undefined` as for requests. */
function upload<Data = { url: string }>(filePath: string, name: string, type: 'image' | 'video', { form = {}, path, op = 'upload' }: UploadOptions = {}) {
  return new Promise<Envelope<Data> | undefined>((resolve) => {
    const sid = store.get('uSid')
    uni.uploadFile({
      url: $config.host + (path ?? `/user/site/file?op=${op}&type=${type}`),
      filePath,
      name,
      formData: form,
      header: signedHeaders(),
      success: ({ data }) => {
        try {
          const envelope = readBody(JSON.parse(data))
          const login = wantsLogin(envelope) && renewSession(2, { sid, isQuestion: false })
          // A file by itself changes nothing: it follows after the login. An order is the user's to repeat.
          if (login && !path) {
            hideLoad()
            void login.then((isLoggedIn) => {
              // Who has asked for it takes the mask away.
              if (isLoggedIn) showLoad()
              resolve(isLoggedIn ? upload(filePath, name, type, { form, op }) : undefined)
            })
            return
          }
          resolve(read(envelope, { warning: 'network' }, sid) as Envelope<Data> | undefined)
        }
        catch {
          resolve(undefined)
        }
      },
      fail: () => resolve(undefined),
    })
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
  /** A new session, then 1 the home or 2 the login page. */
  toLogin: (mode: 1 | 2) => void renewSession(mode, { sid: store.get('uSid'), isQuestion: false }),
}
