import './china'
import type { Fault } from './faults'
import { setFault } from './faults'
import { goodsFilm, showGoodsFilm } from './goodsFilm'
import { iconFont, showIconFont } from './iconFont'
import { createOperator, Handlers } from './operator'
import { drawPicture } from './pictures'
import type { State } from './state'
import { memory, openState } from './state'
import { showUpload } from './uploads'
import { settleBill } from './wallet'
import { showWebPage } from './webPages'

/** The tables of a file. One that is being written and doesn't load yet holds nobody else up. */
async function tablesOf([file, load]: [string, () => Promise<object>]) {
  try {
    return Object.values(await load()).filter(table => table instanceof Handlers)
  }
  catch (problem) {
    console.error(`[demo] ${file} doesn't load`, problem)
    return []
  }
}

const files = import.meta.glob<object>('./handlers/*.ts')
const operator = createOperator((await Promise.all(Object.entries(files).map(tablesOf))).flat())
export const { clashes } = operator

/** Whether a request is for the demo: one of the app's own, one that names an endpoint, or one for the demo's switches and pictures. */
export function isForDemo(path: string, isSigned: boolean) {
  return path.startsWith('/demo/') || isSigned || operator.knows(path)
}

type Order = Record<string, unknown>

const isOff = (value: unknown) => !value || value === '0' || value === 'false'

/** What a test or a person tells the demo, for the own browser or for the session `sid`. */
const orders: Record<string, (state: State, order: Order) => unknown> = {
  mode: (state, { only, times, ms, code, seed, ...rest }) => setFault(state, {
    ...rest as Pick<Fault, 'mode'>,
    only: typeof only === 'string' ? only.split(',') : only as string[] | undefined,
    times: times === undefined ? undefined : Number(times),
    ms: ms === undefined ? undefined : Number(ms),
    code: code === undefined ? undefined : Number(code),
    seed: Number(seed ?? 0),
  }),
  set: (state, switches) => Object.entries(switches).forEach(([name, value]) => state.switches[name] = isOff(value) ? undefined : String(value)),
  reset: state => Object.assign(state, { switches: {}, faults: [], slices: {}, others: {} }),
  pay: (state, payload) => {
    const paid = settleBill(state, payload)
    const { payService } = state.switches
    return { paid: payService === 'silent' ? undefined : paid && payService !== 'denies' }
  },
}

async function obey(request: Request, url: URL, browser: State) {
  const order = orders[url.pathname.slice('/demo/'.length)]
  if (!order) return new Response(null, { status: 404 })
  const text = await request.text()
  const { sid, ...rest } = { ...Object.fromEntries(url.searchParams), ...text ? JSON.parse(text) as Order : {} } as Order
  const result = order(memory.sessions.get(String(sid))?.state ?? browser, rest)
  // Opened in the address bar: on to the app.
  if (request.method === 'GET') return new Response(null, { status: 302, headers: { location: '/' } })
  return Response.json(result ?? { done: true })
}

/** Answers a request; a response of type "error" stands for a dropped connection. */
export async function answer(request: Request) {
  const url = new URL(request.url)
  if (url.pathname.startsWith('/demo/img')) return drawPicture(url)
  if (url.pathname === iconFont) return showIconFont()
  if (url.pathname === goodsFilm) return showGoodsFilm()
  if (url.pathname.startsWith('/demo/web/')) return showWebPage(url.pathname + url.search)
  if (url.pathname.startsWith('/demo/upload/')) return showUpload(url.pathname.slice('/demo/upload/'.length))

  // A cookie keeps a browser's data over logins and logouts, and tells its tests and its tabs from others.
  const cookie = /(?:^|; )demo=([\w-]+)/.exec(request.headers.get('cookie') ?? '')?.[1]
  const browser = openState(cookie ?? memory.sessions.get(request.headers.get('u-sid') ?? '')?.state.id)
  const response = url.pathname.startsWith('/demo/') ? await obey(request, url, browser) : await operator.answer(request, browser)
  if (response.type === 'error') return response
  // The server itself would write the machine's time, which isn't the operator's in a test.
  response.headers.set('date', new Date().toUTCString())
  if (!cookie) response.headers.set('set-cookie', `demo=${browser.id}; Path=/; SameSite=Lax; HttpOnly`)
  return response
}
