import { $config } from './config'
import { takeEarly } from './early'
import type { DataOf, EndpointName } from './endpoints'
import { endpoints } from './endpoints'
import { hideLoad, showToast } from './feedback'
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
  /** Open a new session when the server says that this one is gone. */
  gohome?: boolean
  /** A question, though it is posted: asked again while it is on its way, the server answers anew. */
  read?: boolean
}

type Params = Record<string, unknown>
type Method = 'GET' | 'POST'
type Answer = Envelope | undefined

interface Flight {
  method: Method
  /** The envelope for the caller; `undefined` when the client has dealt with it. */
  answer: Promise<Answer>
  finish: (answer: Answer) => void
  task?: UniApp.RequestTask
  /** The identical later request that took this one's place. */
  replacement?: Flight
}

const flights = new Map<string, Flight>()

/** `asked`: when the request was made whose answer says that the session is gone. */
let renewSession: (mode: 1 | 2, asked: number) => void = () => {}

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

/** What a request was sent with, and when. */
interface Sent {
  sid: string | undefined
  time: number
}

/** An answer to a session that has ended meanwhile says nothing about the present one. */
function endSession({ sid, time }: Sent, mode: 1 | 2) {
  if (sid === store.get('uSid')) renewSession(mode, time)
}

function actOnError(body: Envelope, { warning = true, gohome = true }: RequestOptions, sent: Sent) {
  const { errCode, errMsg } = body.data as Failure
  const message = errMsg || body.msg
  const sessionGone = gohome && (errCode === 'CR100011' || errCode === 'CR500002')
  if (warning === true || errCode === 'CR100013' || errCode === 'CR100014') showToast(message, 2000, true)
  if (sessionGone) setTimeout(() => endSession(sent, 1), 1500)
  else if (errCode === 'CR100013') endSession(sent, 2)
  else if (errCode === 'CR100014') setTimeout(() => uni.reLaunch({ url: route('/pages/webview/illegal', { name: message }) }), 1000)
}

function read(body: Envelope, options: RequestOptions, sent: Sent): Answer {
  if (String(body.code) === '200') return { ...body, code: 200 }
  if (body.code === 401) {
    endSession(sent, 2)
    return undefined
  }
  if (body.code === 403) {
    showToast('无权限访问或者操作')
    return undefined
  }
  if (body.code === 500 && body.data) {
    actOnError(body, options, sent)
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

function start(method: Method, name: EndpointName, params: Params, options: RequestOptions, key: string) {
  let finish: Flight['finish'] = () => {}
  const answer = new Promise<Answer>(resolve => finish = resolve)
  const flight: Flight = { method, answer, finish }
  flights.set(key, flight)

  const land = () => {
    if (flights.get(key) === flight) flights.delete(key)
  }

  const lose = () => {
    if (flight.replacement) return
    hideLoad()
    if (options.warning !== false) showToast('网络状态不好~')
    finish(undefined)
  }

  function send() {
    const sent = { sid: store.get('uSid'), time: Date.now() }
    const data = Object.fromEntries(Object.entries(params).filter(([, value]) => value !== undefined))

    const receive = (body: unknown) => {
      hideLoad()
      finish(read(readBody(body), options, sent))
      land()
    }
    const request = () => {
      flight.task = uni.request({
        url: $config.host + endpoints[name],
        method,
        data,
        header: {
          ...signedHeaders(),
          'Content-type': method === 'POST' ? 'application/json' : 'application/x-www-form-urlencoded',
        },
        success: ({ data }) => receive(data),
        fail: lose,
        complete: land,
      })
    }

    const early = takeEarly(endpoints[name], data)
    if (early) void early.then(receive, request)
    else request()
  }

  if (nextSession && !store.get('uSid') && name !== 'getCo_Sid') {
    // A page opened from a link asks before there is a session.
    void nextSession().then(() => {
      if (flight.replacement) return
      if (store.get('uSid')) send()
      else {
        land()
        lose()
      }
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

function ask(method: Method, name: EndpointName, params: Params | undefined, options: RequestOptions = {}) {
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

type Ask = <Name extends EndpointName>(name: Name, params?: Params, options?: RequestOptions) => Promise<Envelope<DataOf<Name>> | undefined>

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
    const sent = { sid: store.get('uSid'), time: Date.now() }
    uni.uploadFile({
      url: $config.host + (path ?? `/user/site/file?op=${op}&type=${type}`),
      filePath,
      name,
      formData: form,
      header: signedHeaders(),
      success: ({ data }) => {
        try {
          resolve(read(readBody(JSON.parse(data)), { warning: 'network' }, sent) as Envelope<Data> | undefined)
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
  get: ((name: EndpointName, params: Params = {}, options?: RequestOptions) => ask('GET', name, params, options)) as Ask,
  post: ((name: EndpointName, params?: Params, options?: RequestOptions) => ask('POST', name, params, options)) as Ask,
  upload,
  /** A new session, then 1 the home or 2 the login page. */
  toLogin: (mode: 1 | 2) => renewSession(mode, Date.now()),
}
