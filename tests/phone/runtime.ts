import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import vm from 'node:vm'
import type { Rollup } from 'vite'
import { build } from 'vite'
import { answer } from '../../demo'

const root = fileURLToPath(new URL('../..', import.meta.url))
const builtFile = (name: string) => readFileSync(`${root}dist/build/app/${name}`, 'utf8')

async function bundleFramework() {
  const [{ output }] = await build({
    configFile: false,
    logLevel: 'warn',
    define: { 'process.env.NODE_ENV': '"production"' },
    resolve: { alias: { vue: '@dcloudio/uni-app-vue/dist/vue.runtime.esm.prod.js' } },
    build: { write: false, minify: false, lib: { entry: `${root}tests/phone/framework.mjs`, formats: ['iife'], name: 'framework' } },
  }) as Rollup.RollupOutput[]
  return output[0].code
}

/** What the script engines of phones in use have not. */
const olderEngine = `
  for (const name of ['at', 'findLast', 'findLastIndex', 'toSorted', 'toReversed', 'toSpliced', 'with']) delete Array.prototype[name]
  for (const name of ['at', 'replaceAll']) delete String.prototype[name]
  for (const name of ['hasOwn', 'groupBy']) delete Object[name]
  delete globalThis.Intl
  var global = globalThis`

type Listener = (event: object) => void
type Done = (answer?: object) => void

/** A service of the phone: what isn't told here can be called and does nothing. */
function service(known: object = {}): object {
  return new Proxy(function () {}, {
    construct: () => service(),
    get: (_, key) => key in known || typeof key === 'symbol' ? Reflect.get(known, key) as unknown : service(),
    set: (_, key, value) => Reflect.set(known, key, value),
  })
}

interface View {
  id: string
}

/** The built app on a phone that draws nothing. The demo operator answers it. */
export class Phone {
  /** All that the app or its framework has complained about. */
  readonly problems: string[] = []
  readonly requests: string[] = []
  private waiting = 0
  private readonly views = new Map<string, View>()
  private readonly messages: Listener[] = []
  private readonly context: vm.Context & { uni: typeof uni, getCurrentPages: typeof getCurrentPages }

  constructor(framework: string, readonly storage: Map<string, string>) {
    const note = (...words: unknown[]) => void this.problems.push(words.map(word => word instanceof Object && 'stack' in word ? word.stack : word).join(' '))
    const weex = { config: { env: { scale: 2, deviceWidth: 780, platform: 'Android' } }, requireModule: (name: string) => this.modules[name] ?? service() }
    this.context = vm.createContext({
      console: { ...console, log() {}, warn: note, error: note },
      setTimeout, clearTimeout, setInterval, clearInterval, weex, plus: this.plus, exports: { platform: 'Android' },
    }) as typeof this.context
    // The names that the app's script sees; those of a browser are undefined among them.
    let names: object = {}
    const register = (_: string, { create }: { create: (id: number, given: object) => { instance: object } }) => names = create(0, { weex }).instance
    vm.runInContext(olderEngine, this.context)
    vm.runInContext(`(service => {${builtFile('app-config-service.js')}})`, this.context)({ register })
    const { __uniConfig, __uniRoutes } = names as Record<string, unknown>
    Object.assign(this.context, { __uniConfig, __uniRoutes })
    this.openView('1')
    vm.runInContext(framework, this.context)
    vm.runInContext(`((${Object.keys(names)}) => {${builtFile('app-service.js')}\n})`, this.context, { filename: 'app-service.js' })(...Object.values(names))
  }

  private openView(id: string, extras = {}) {
    const view = service({
      ...extras, id, loaded: false, __uniapp_route: undefined, __preload__: undefined, __page__: undefined, popupSubNVueWebviews: undefined, nvue: false,
      getStyle: () => ({}), getSafeAreaInsets: () => ({ top: 0, bottom: 0, left: 0, right: 0, deviceBottom: 0 }), children: () => [],
      show: (_animation: string, _ms: number, done?: Done) => setTimeout(() => done?.()),
    }) as View
    this.views.set(id, view)
    const ready = { type: 'subscribeHandler', args: { type: 'onWebviewReady', data: {}, pageId: id } }
    setTimeout(() => this.messages.forEach(listener => listener({ data: ready })))
    return view
  }

  private readonly plus = service({
    os: { name: 'Android', version: '10', language: 'zh-CN' },
    webview: service({ create: (_url: string, id: string, _style: object, extras?: object) => this.openView(id, extras), getWebviewById: (id: string) => this.views.get(id), getLaunchWebview: () => this.views.get('1') }),
    storage: service({
      getItem: (key: string) => this.storage.get(key) ?? null,
      setItem: (key: string, value: string) => this.storage.set(key, value),
      removeItem: (key: string) => this.storage.delete(key),
    }),
    screen: service({ scale: 2, getCurrentSize: () => ({ resolutionWidth: 390, resolutionHeight: 844 }) }),
    navigator: service({ getStatusbarHeight: () => 24, getSafeAreaInsets: () => ({ top: 24, bottom: 0, left: 0, right: 0, deviceBottom: 0 }) }),
    runtime: service({ arguments: '' }),
    networkinfo: { getCurrentType: () => 3 },
    io: service({ convertLocalFileSystemURL: (path: string) => path, convertAbsoluteFileSystem: (path: string) => path }),
    globalEvent: service({ addEventListener: (event: string, listener: Listener) => event === 'plusMessage' && this.messages.push(listener) }),
  })

  private readonly modules: Record<string, object> = {
    plus: service({
      getLanguage: () => 'zh-Hans',
      getRedirectInfo: () => ({}),
      getSystemInfoSync: () => ({ osName: 'android', osVersion: '10', deviceBrand: 'demo', appVersion: '1.0.9' }),
    }),
    'uni-tabview': service({ append: (_: View, done: Done) => done({ code: 0 }) }),
    stream: service({ fetch: (request: { url: string } & RequestInit, done: Done) => void this.ask(request).then(done) }),
    clipboard: service({ getString: (done: Done) => done({ result: 'success', data: '' }) }),
  }

  private async ask({ url, method, headers, body }: { url: string } & RequestInit) {
    this.requests.push(url.split('?')[0])
    this.waiting++
    const response = await answer(new Request(new URL(url, 'http://phone.test'), { method, headers, body }))
    const data = await response.text()
    this.waiting--
    return { ok: response.ok, status: response.status, data, headers: {} }
  }

  /** The page in front. */
  get route() {
    return this.context.getCurrentPages().slice(-1)[0]?.route
  }

  /** Waits until no request is on its way, for long enough that a page could send the next. */
  async settle() {
    for (let calm = 0; calm < 3; calm = this.waiting ? 0 : calm + 1) await new Promise(resolve => setTimeout(resolve, 20))
  }

  /** Opens a page in place of all others. */
  async open(route: string) {
    await new Promise((success, fail) => void this.context.uni.reLaunch({ url: `/${route}`, success, fail }))
    await this.settle()
  }
}

let framework: Promise<string> | undefined

export async function switchOn(stored: Record<string, string | object> = {}) {
  const storage = new Map(Object.entries(stored).flatMap(([key, value]) => typeof value === 'string'
    ? [[key, value], [`${key}__TYPE`, 'string']]
    : [[key, JSON.stringify(value)], [`${key}__TYPE`, 'object']]) as [string, string][])
  return new Phone(await (framework ??= bundleFramework()), storage)
}
