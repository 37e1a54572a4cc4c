/** A stand-in for the phone: it keeps what the app stores, notes what the app asks for, and answers when the test says so. */

type Uni = typeof uni
type Options<Name extends keyof Uni> = Uni[Name] extends (options: infer Given, ...rest: never[]) => unknown ? Required<NonNullable<Given>> : never
type Listener = (payload: unknown) => void

/** A request on its way. Nothing answers it but the test. */
export class SentRequest {
  aborted = false

  constructor(readonly options: UniApp.RequestOptions) {}

  /** The path behind the host. */
  get path() {
    return this.options.url.replace(/^https?:\/\/[^/]+/, '')
  }

  /** Answers with the body; a plain value is taken as the `data` of a success. */
  succeed(data: unknown) {
    this.answer({ code: 200, msg: 'success', data })
  }

  answer(body: string | object | ArrayBuffer, statusCode = 200) {
    this.options.success?.({ data: body, statusCode, header: {}, cookies: [], errMsg: 'request:ok' })
    this.options.complete?.({ errMsg: 'request:ok' })
  }

  fail(errMsg = 'request:fail') {
    this.options.fail?.({ errMsg })
    this.options.complete?.({ errMsg })
  }

  abort() {
    this.aborted = true
    this.fail('request:fail abort')
  }
}

/** What a browser keeps in its tab: its own keys are what is stored. */
class Tab {
  [key: string]: unknown

  getItem(key: string) {
    return this[key] ?? null
  }

  setItem(key: string, text: string) {
    this[key] = text
  }

  removeItem(key: string) {
    delete this[key]
  }
}

export class Phone {
  readonly storage = new Map<string, string>()
  readonly requests: SentRequest[] = []
  /** The open pages with their queries, the one in front last. */
  readonly pages: string[] = []
  /** Every call of a phone service, in order: "showToast", "plus.runtime.openURL". */
  readonly calls: { name: string, args: unknown[] }[] = []
  private readonly listeners: { event: string, listener: Listener, once: boolean }[] = []

  /** The texts of all toasts. */
  get toasts() {
    return this.calls.filter(({ name }) => name === 'showToast').map(({ args }) => (args[0] as UniApp.ShowToastOptions).title)
  }

  /** What a `uni` function was last called with; its callbacks are there for the test to call. */
  asked<Name extends keyof Uni>(name: Name) {
    return this.argsOf(name)[0] as Options<Name>
  }

  /** All arguments of the newest call of a service. */
  argsOf(name: string) {
    const call = this.calls.findLast(call => call.name === name)
    if (!call) throw new Error(`${name} was not called, but ${this.calls.map(({ name }) => name).join(', ') || 'nothing'}`)
    return call.args
  }

  private open(drop: number) {
    return ({ url, success }: UniApp.NavigateToOptions) => {
      this.pages.splice(Math.max(0, this.pages.length - drop), drop, url.replace(/^\//, ''))
      success?.({ errMsg: 'ok' } as Parameters<NonNullable<typeof success>>[0])
    }
  }

  private emit(event: string, payload: unknown) {
    for (const entry of this.listeners.filter(entry => entry.event === event)) {
      if (entry.once) this.listeners.splice(this.listeners.indexOf(entry), 1)
      entry.listener(payload)
    }
  }

  private off(event: string, listener?: Listener) {
    const kept = this.listeners.filter(entry => entry.event !== event || (listener && entry.listener !== listener))
    this.listeners.splice(0, Infinity, ...kept)
  }

  /** What the phone does itself; every other service is only noted. */
  readonly services: Record<string, unknown> = {
    getStorageSync: (key: string) => {
      const text = this.storage.get(key) ?? ''
      return text.startsWith('{"type":') ? (JSON.parse(text) as { data: unknown }).data : text
    },
    setStorageSync: (key: string, value: unknown) => this.storage.set(key, typeof value === 'string' ? value : JSON.stringify({ type: typeof value, data: value })),
    removeStorageSync: (key: string) => this.storage.delete(key),
    getStorageInfoSync: () => ({ keys: [...this.storage.keys()] }),
    getNetworkType: ({ success }: UniApp.GetNetworkTypeOptions) => success?.({ networkType: 'wifi' } as UniApp.GetNetworkTypeSuccess),
    request: (options: UniApp.RequestOptions) => {
      const request = new SentRequest(options)
      this.requests.push(request)
      return request
    },
    navigateTo: this.open(0),
    redirectTo: this.open(1),
    switchTab: this.open(Infinity),
    reLaunch: this.open(Infinity),
    navigateBack: ({ delta = 1 } = {}) => void this.pages.splice(Math.max(1, this.pages.length - delta)),
    $emit: (event: string, payload: unknown) => this.emit(event, payload),
    $on: (event: string, listener: Listener) => this.listeners.push({ event, listener, once: false }),
    $once: (event: string, listener: Listener) => this.listeners.push({ event, listener, once: true }),
    $off: (event: string, listener?: Listener) => this.off(event, listener),
    getAppAuthorizeSetting: () => ({}),
    getAppBaseInfo: () => ({ appVersion: '1.0.9' }),
    getSystemInfoSync: () => ({ osName: 'android', osVersion: '14', statusBarHeight: 24, windowWidth: 390, windowHeight: 844, screenHeight: 844 }),
    upx2px: (size: number) => size * 390 / 750,
  }

  /** An object whose every function notes its call: `plus.runtime.openURL(…)` is "plus.runtime.openURL". */
  private note(path: string): unknown {
    const { calls, services } = this
    // A function that can also be called with `new`.
    const service = function (...args: unknown[]) {
      calls.push({ name: path, args })
      const own = services[path]
      return typeof own === 'function' ? own(...args) : undefined
    }
    return new Proxy(service, {
      get: (_, key) => {
        const name = path ? `${path}.${String(key)}` : String(key)
        const own = this.services[name]
        return own === undefined || typeof own === 'function' ? this.note(name) : own
      },
    })
  }

  /** Puts the phone's objects where the app looks for them. */
  install() {
    Object.assign(globalThis, {
      uni: this.note(''),
      plus: this.note('plus'),
      getCurrentPages: () => this.pages.map(pageOf),
      location: { hash: '' },
      localStorage: { getItem: (key: string) => this.storage.get(key) ?? null },
      sessionStorage: new Tab(),
    })
  }
}

function pageOf(fullPath: string) {
  const [route, query] = fullPath.split('?')
  return { route, $page: { id: fullPath, route, fullPath, options: Object.fromEntries(new URLSearchParams(query)) } }
}

/** The phone of the running test. */
export let phone = new Phone()

export function newPhone() {
  phone = new Phone()
  phone.install()
}
