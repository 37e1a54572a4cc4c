import { createHash } from 'node:crypto'
import type { DataOf, EndpointName } from '@/common/endpoints'
import { endpoints, requestOf } from '@/common/endpoints'
import type { UserInfo } from '@/common/records'
import type { Fault } from './faults'
import { errorPage, garble, hollow, isErrorPage, isPlain, scatter, stretch, takeFault } from './faults'
import { catchUp } from './later'
import { asNewcomer } from './newAccounts'
import { me } from './people'
import { asRows, codeOf } from './plain'
import type { Session, State } from './state'
import { keep, memory, openSession } from './state'
import { keepUpload } from './uploads'

export { daily, slice } from './state'

/** What a handler gets. */
export interface Call {
  state: State
  session: Session
  /** Where the demo is reached: "http://localhost:5173". */
  origin: string
  /** The logged-in user. */
  user?: UserInfo
  /** The query, the JSON body or the form, as it came. A sent file is the address under which it is kept. */
  params: Record<string, unknown>
  /** A parameter as a text; '' when absent. */
  text: (name: string) => string
  /** A parameter as a number; `otherwise` (0) when absent or none. */
  number: (name: string, otherwise?: number) => number
  /** The rows of the page that is asked for. */
  page: <Row>(rows: Row[]) => Row[]
}

export interface UserCall extends Call {
  user: UserInfo
}

/** As a server writes it: lists of an answer may be missing where there is nothing. */
type Written<Data> = Data extends readonly (infer Row)[] ? Written<Row>[] : Data extends object
  ? { [Field in keyof Data as Data[Field] extends readonly unknown[] ? never : Field]: Written<Data[Field]> }
  & { [Field in keyof Data as Data[Field] extends readonly unknown[] ? Field : never]?: Written<Data[Field]> }
  : Data

type Answer<Data> = Data | Reply<Data> | Promise<Data | Reply<Data>>
type Table<Given> = { [Name in EndpointName]?: (call: Given) => Answer<Written<DataOf<Name>>> }
/** For the few paths that the app uses without a name. */
type Paths<Given> = Record<string, (call: Given) => Answer<unknown>>

export class Handlers {
  constructor(readonly table: Record<string, (call: UserCall) => unknown>, readonly forUsers: boolean, readonly isOpen = false) {}
}

/** Answers for everyone. A file in `handlers/` exports one or more of these tables. */
export const handlers = (table: Table<Call>, paths: Paths<Call> = {}) => new Handlers({ ...table, ...paths }, false)

/** Answers for logged-in users; a guest is sent to the login page. */
export const userHandlers = (table: Table<UserCall>, paths: Paths<UserCall> = {}) => new Handlers({ ...table, ...paths }, true)

/** Answers whoever comes by a shared link: his requests carry neither a signature nor a session. */
export const openHandlers = (table: Table<Call>) => new Handlers({ ...table }, false, true)

/** An answer that is more than its `data`. */
class Reply<Data> {
  constructor(readonly data: Data, readonly msg: string, readonly bare = false) {}
}

/** A success with a message of its own: `return reply('保存成功')`. */
export function reply(msg: string): Reply<null>
export function reply<Data>(msg: string, data: Data): Reply<Data>
export function reply(msg: string, data: unknown = null) {
  return new Reply(data, msg)
}

/** A body without the envelope. */
export const bare = <Data>(data: Data) => new Reply(data, '', true)

/** A record that there isn't: some servers write an empty list, others `null`. */
export const none = [] as never
export const nothing = null as never

/** A list from which the server has left something out: the rows keep their numbers, and it is sent as an object. */
export const filtered = <Row>(rows: Row[], keep: (row: Row) => boolean) =>
  Object.fromEntries(Object.entries(rows).filter(([, row]) => keep(row))) as unknown as Row[]

class Refusal extends Error {
  constructor(readonly code: number, msg: string, readonly data: unknown = null) {
    super(msg)
  }
}

/**
 * `throw refuse('密码不正确')` refuses with the message alone.
 * `throw refuse('请先绑定邀请人', { errCode: 'CR100202' })` is a 500 that tells the app more: the message then stands beside the code, as
 * `errMsg`, and `msg` is empty. A text is all that it says.
 */
export function refuse(msg: string, data?: { errCode?: string, [field: string]: unknown } | string, code = data ? 500 : 400) {
  return typeof data === 'object' ? new Refusal(code, '', { errMsg: msg, ...data }) : new Refusal(code, msg, data)
}

const needLogin = () => new Refusal(401, '请先登录')

const signedHeaders = ['u-pmid', 'u-sid', 'u-t', 'u-ua', 'u-uid', 'u-ver']

function isSigned({ headers }: Request) {
  const text = signedHeaders.map(name => headers.get(name) ? name + headers.get(name) : '').join('')
  return headers.get('u-sign')?.toLowerCase() === createHash('md5').update(text).digest('hex')
}

function sessionOf({ headers }: Request, name: string, state: State) {
  if (name === 'getCo_Sid') return openSession(state)
  const sid = headers.get('u-sid') ?? ''
  const known = memory.sessions.get(sid)
  if (known) return keep(memory.sessions, sid, known)
  if (!sid || state.switches.strict) throw refuse('会话已失效', { errCode: 'CR100011' })
  // The server was started anew under an open browser: take the session as the browser remembers it.
  return openSession(state, sid, headers.get('u-uid') === me(state).no)
}

async function readParams(request: Request) {
  const params: Record<string, unknown> = Object.fromEntries(new URL(request.url).searchParams)
  const type = request.headers.get('content-type') ?? ''
  if (request.method === 'GET') return params
  if (type.startsWith('multipart/')) {
    for (const [name, value] of await request.formData()) {
      params[name] = typeof value === 'string' ? value : await keepUpload(value)
    }
    return params
  }
  const body = await request.text()
  if (type.startsWith('application/x-www-form-urlencoded')) return { ...params, ...Object.fromEntries(new URLSearchParams(body)) }
  return { ...params, ...body ? JSON.parse(body) as object : {} }
}

function makeCall(session: Session, params: Call['params'], origin: string): Call {
  const text = (name: string) => String(params[name] ?? '')
  const number = (name: string, otherwise = 0) => Number(text(name) || NaN) || otherwise
  return {
    state: session.state,
    session,
    origin,
    user: session.loggedIn ? me(session.state) : undefined,
    params,
    text,
    number,
    page: (rows) => {
      // However many are asked for.
      const size = Math.min(20, number('pageSize') || number('page_size') || number('limit') || 10)
      return rows.slice((number('page', 1) - 1) * size, number('page', 1) * size)
    },
  }
}

const pause = (ms: number) => new Promise(done => setTimeout(done, ms))

/** Answers the server API from the tables of handlers. */
export function createOperator(groups: Handlers[]) {
  const handlerOf = new Map<string, { run: (call: UserCall) => unknown, forUsers: boolean, isOpen: boolean }>()
  /** Of two answers to one request the later would win in silence. */
  const clashes: string[] = []
  for (const { table, forUsers, isOpen } of groups) {
    for (const [name, run] of Object.entries(table)) {
      if (handlerOf.has(name)) clashes.push(`${name} has two handlers`)
      handlerOf.set(name, { run, forUsers, isOpen })
    }
  }

  // Some names share a path: the one that has a handler answers for them all.
  const nameOf = new Map<string, string>()
  const verbsOf = new Map<string, string[]>()
  for (const name of Object.keys(endpoints) as EndpointName[]) {
    const { path, verbs } = requestOf(name)
    verbsOf.set(path, [...verbsOf.get(path) ?? [], ...verbs])
    const other = nameOf.get(path)
    if (other && handlerOf.has(other) && handlerOf.has(name)) clashes.push(`${other} and ${name} both answer ${path}: one handler must serve both`)
    if (!other || handlerOf.has(name)) nameOf.set(path, name)
  }
  for (const clash of clashes) console.warn(`[demo] ${clash}`)
  const missing = new Set<string>()

  async function handle(request: Request, state: State) {
    const { pathname: path, origin } = new URL(request.url)
    const name = nameOf.get(path) ?? path
    const handler = handlerOf.get(name)
    if (!handler?.isOpen && !isSigned(request)) throw new Refusal(403, '签名不正确')

    const session = handler?.isOpen ? { sid: '', state, loggedIn: false } : sessionOf(request, name, state)
    catchUp(session.state)
    const fault = takeFault(session.state, name, path)
    if (fault?.mode === 'drop') return Response.error()
    if (fault?.mode === 'late') await pause(fault.ms ?? 3000)
    if (fault?.mode !== 'cut') return act(request, session, { path, origin, name, fault })
    const late = pause(fault.ms ?? 4000).then(() => act(request, session, { path, origin, name, fault }))
    return Promise.race([late, pause(1000).then(() => errorPage(504, 'Gateway Time-out'))])
  }

  async function act(request: Request, session: Session, { path, origin, name, fault }: { path: string, origin: string, name: string, fault?: Fault }) {
    const handler = handlerOf.get(name)
    if (fault?.mode === 'refuse') {
      throw refuse(fault.msg ?? '演示服务拒绝了请求', fault.errCode ? { errCode: fault.errCode } : undefined, fault.code)
    }

    if (!handler) {
      if (!missing.has(name)) console.warn(`[demo] no handler for ${name}`)
      missing.add(name)
      throw new Refusal(404, `演示服务没有 ${name}`)
    }
    const call = makeCall(session, await readParams(request), origin)
    if (!call.user && (handler.forUsers || path.startsWith('/user/'))) throw needLogin()
    const verbs = verbsOf.get(path)
    if (verbs && !verbs.includes(request.method)) {
      console.warn(`[demo] ${name} was asked by ${request.method}`)
      throw new Refusal(405, `${name} 不接受 ${request.method} 请求`)
    }

    const answer = await handler.run(call as UserCall)
    if (fault?.mode === 'lose') return Response.error()
    const { data: told, msg, bare } = answer instanceof Reply ? answer : new Reply(answer, '')
    const own = session.state.switches.registered ? asNewcomer(name, told) : told
    const isOrdinary = isPlain(session.state) && !bare
    const data = isOrdinary ? asRows(own, name) : own
    const place = `${path} ${fault?.seed ?? 0}`
    if (fault?.mode === 'garble' && isErrorPage(place)) return errorPage()
    const spoilt = { empty: hollow, garble: (data: unknown) => garble(data, place), stretch }[fault?.mode as string]
    const body = (fault?.mode === 'scatter' ? scatter(data, name) : spoilt?.(data) ?? data) ?? null
    return Response.json(bare ? body : { code: 200, msg: isOrdinary ? '' : msg, data: body })
  }

  return {
    clashes,
    knows: (path: string) => nameOf.has(path) || handlerOf.has(path),
    answer: (request: Request, state: State) => handle(request, state).catch((problem: unknown) => {
      if (problem instanceof Refusal) {
        const { code, message: msg, data } = problem
        return Response.json({ code: isPlain(state) ? codeOf(code, request.url) : code, msg, data })
      }
      console.error(`[demo] ${request.url}`, problem)
      return Response.json({ code: 500, msg: `演示服务出错：${String(problem)}`, data: null })
    }),
  }
}
