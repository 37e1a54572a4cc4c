import { existsSync } from 'node:fs'
import vm from 'node:vm'
import type { Page } from '@playwright/test'
import { built, builtFile, Disc } from './disc'
import { framework } from './framework'
import { drawNatively } from './nativePage'
import { Screen } from './screen'
import { service, servicesOf, takeOver } from './services'

/** What the script engines of phones in use have not. */
const olderEngine = `
  for (const name of ['at', 'findLast', 'findLastIndex', 'toSorted', 'toReversed', 'toSpliced', 'with']) delete Array.prototype[name]
  for (const name of ['at', 'replaceAll']) delete String.prototype[name]
  for (const name of ['hasOwn', 'groupBy']) delete Object[name]
  delete globalThis.Intl
  var global = globalThis`

type Listener = (event: object) => void

export interface View {
  id: string
  /** The page that it shows. */
  __uniapp_route?: string
  __path__?: string
  addEventListener: (event: string, listener: Listener) => void
}

interface Style {
  background?: string
  uniNView?: object
}

/** A page of the app, as `getCurrentPages()` gives it. */
interface AppPage {
  route: string
  $page: { id: number, fullPath: string }
  /** Of a natively drawn page, which mounts itself. */
  __setup?: (instance: object, page: AppPage) => void
}

export interface Engine extends vm.Context {
  uni: Record<string, unknown>
  plus: object
  getCurrentPages: () => AppPage[]
}

/** What the frames tell: the view layer its messages, natively drawn pages their events. */
interface Message {
  data?: object
  view?: string
  event?: NativeEvent
  problem?: string
  tab?: number
}

export interface NativeEvent {
  node: number
  type: string
  detail?: object
}

export interface Settings {
  page: Page
  /** The demo operator's address. */
  operator: string
  /** What the app has stored; it stays when the phone is switched off. */
  storage?: Map<string, string>
  /** The route of a link that opens the app. */
  link?: string
  os?: 'Android' | 'iOS'
  /** How high the bar with the time is. */
  statusBar?: number
}

const lightPage = 'pages/webview/illegal'

let disc: Promise<Disc> | undefined

/** Who hears the page. */
const inUse = new WeakMap<Page, Phone>()

/**
 * The built app as a phone runs it: its script in an engine without a browser's objects, its pages drawn by the framework's
 * own view layer, each in a frame of one page of Chromium. The messages between them travel as on a phone.
 */
export class Phone {
  readonly screen: Screen
  readonly storage: Map<string, string>
  readonly operator: string
  readonly os: string
  readonly statusBar: number
  readonly link: object
  /** All that the app, its framework and its pages have complained about. */
  readonly problems: string[] = []
  readonly requests: string[] = []
  /** Requests on their way. */
  waiting = 0
  /** What the clock and the battery are drawn in: dark, or light. */
  clock = 'dark'
  /** The permissions that the user was asked for. */
  readonly permissions: string[] = []
  backKey = () => {}
  tapTab: (index: number) => void = () => {}
  /** Where a natively drawn page is the first one, the phone opens it without the framework. Here the app does, from a light page. */
  private readonly nativeLink: string
  private isOn = true
  private readonly views = new Map<string, View>()
  private readonly nativePages = new Map<string, (event: NativeEvent) => void>()
  private readonly listeners: [event: string, listener: Listener][] = []
  private readonly engine: Engine

  constructor({ page, operator, storage = new Map<string, string>(), link = '', os = 'Android', statusBar = 24 }: Settings) {
    this.screen = new Screen(page)
    this.storage = storage
    this.operator = operator
    this.os = os
    this.statusBar = statusBar
    const [path, query = ''] = link.replace(/^\//, '').split('?')
    this.nativeLink = existsSync(`${built}/${path}.js`) ? link : ''
    this.link = this.nativeLink ? { path: lightPage } : path ? { path, query } : {}
    this.engine = vm.createContext({
      console: { ...console, log() {}, info() {}, warn: this.note, error: this.note },
      setTimeout: this.timer(setTimeout), setInterval: this.timer(setInterval), clearTimeout, clearInterval,
      exports: { platform: os },
    }) as Engine
  }

  readonly note = (...words: unknown[]) => {
    const problem = words.map(word => typeof word === 'object' && word && 'stack' in word ? word.stack : word).join(' ')
    // A text asks how high it is, or a list goes to its top, and has gone in the meantime: the framework stumbles, and nobody waits for it.
    if (!/reading '\$'|setting 'scrollTop'/.test(problem)) this.problems.push(problem)
  }

  /** Timers end with the phone. */
  private timer(set: typeof setTimeout | typeof setInterval) {
    return (act: (...given: unknown[]) => void, ms?: number, ...given: unknown[]) => {
      const timer = set(() => {
        if (!this.isOn) return clearInterval(timer)
        try {
          act(...given)
        }
        catch (problem) {
          this.note(problem)
        }
      }, ms)
      return timer
    }
  }

  async start() {
    const { engine, os, screen: { page } } = this
    // The script's clock shows the same time as the pages'.
    process.env.TZ = await page.evaluate(() => Intl.DateTimeFormat().resolvedOptions().timeZone)
    const files = await (disc ??= new Disc(this.operator).open())
    const before = inUse.get(page)
    before?.end()
    inUse.set(page, this)
    if (!before) {
      await page.exposeFunction('tellApp', (message: Message) => inUse.get(page)?.hear(message))
      page.on('pageerror', problem => inUse.get(page)?.note(problem))
      page.on('console', message => message.type() === 'error' && inUse.get(page)?.note(message.text(), message.location().url))
    }
    await page.goto(files.origin)

    const { plus, requireModule } = servicesOf(this)
    const weex = { config: { env: { scale: 2, deviceWidth: 780, platform: os } }, requireModule }
    Object.assign(engine, { plus, weex, Date })
    vm.runInContext(olderEngine, engine)
    // The names that the app's script sees; those of a browser are undefined among them.
    let names: object = {}
    const register = (_: string, { create }: { create: (id: number, given: object) => { instance: object } }) => names = create(0, { weex }).instance
    vm.runInContext(`(service => {${await builtFile('app-config-service.js')}})`, engine)({ register })
    const { __uniConfig, __uniRoutes } = names as Record<string, unknown>
    Object.assign(engine, { __uniConfig, __uniRoutes })
    this.openView('_www/__uniappview.html', '1')
    await this.screen.isDrawn()
    vm.runInContext(files.withFiles(await framework()), engine)
    const script = await builtFile('app-service.js')
    vm.runInContext(`((${Object.keys(names)}) => {${script}\n})`, engine, { filename: 'app-service.js' })(...Object.values(names))
    takeOver(engine.uni, this)
    if (this.nativeLink) {
      await page.locator('.front').waitFor()
      await this.open(this.nativeLink)
    }
    return this
  }

  end() {
    this.isOn = false
    this.screen.end()
  }

  readonly listenTo = (event: string, listener: Listener) => {
    this.listeners.push([event, listener])
    // The picture that a phone shows while it starts the app.
    if (event === 'splashclosed') setTimeout(listener)
  }

  fire(event: string, detail: object = {}) {
    for (const [name, listener] of this.listeners) if (name === event) listener(detail)
  }

  private hear({ data, view, event, problem, tab }: Message) {
    if (!this.isOn) return
    if (problem) this.note(`${this.views.get(view ?? '')?.__uniapp_route}:`, problem)
    else if (tab !== undefined) this.tapTab(tab)
    else if (view && event) this.nativePages.get(view)?.(event)
    else this.fire('plusMessage', { data })
  }

  readonly viewOf = (id: string) => this.views.get(id)
  readonly allViews = () => [...this.views.values()]

  readonly openView = (url: string, id: string, style: Style = {}, extras: object = {}) => {
    const { screen } = this
    const heard: [event: string, listener: Listener][] = []
    const view = service({
      loaded: false, __uniapp_route: undefined, __preload__: undefined, __page__: undefined, popupSubNVueWebviews: undefined, nvue: false,
      ...extras,
      id,
      getStyle: () => style,
      setStyle: (more: Style) => {
        Object.assign(style, more)
        if (more.background === 'transparent') screen.order('clear', id)
      },
      getSafeAreaInsets: () => ({ top: 0, right: 0, bottom: 0, left: 0, deviceBottom: 0 }),
      children: () => [],
      getURL: () => 'www/__uniappview.html',
      evalJS: (code: string) => screen.order('run', id, code),
      evalJSSync: measure,
      addEventListener: (event: string, listener: Listener) => heard.push([event, listener]),
      show: (_animation: string, _ms: number, done?: () => void) => {
        screen.order('show', id)
        setTimeout(() => done?.())
      },
      hide: () => screen.order('hide', id),
      close: () => {
        this.views.delete(id)
        this.nativePages.delete(id)
        screen.order('close', id)
        for (const [event, listener] of heard) if (event === 'close') listener({})
      },
    }) as View
    this.views.set(id, view)
    const given = { os: this.os, statusBar: this.statusBar, style }
    if (style.uniNView) {
      this.nativePages.set(id, drawNatively(this, this.engine, view))
      screen.order('open', id, '/native.html', given)
    }
    // Web pages of others can't be reached from here.
    else if (url.endsWith('__uniappview.html')) screen.order('open', id, '/_www/__uniappview.html', given)
    return view
  }

  get pages() {
    return this.engine.getCurrentPages().map(({ route }) => route)
  }

  /** The page in front. */
  get route() {
    return this.pages.slice(-1)[0]
  }

  /** Its route and query. */
  get address() {
    return this.engine.getCurrentPages().slice(-1)[0]?.$page.fullPath
  }

  /** Whether the page in front is also the one that is seen. */
  async isShown() {
    const page = this.engine.getCurrentPages().slice(-1)[0]
    return page && await this.screen.page.locator(`#view-${page.$page.id}.front`).count() > 0
  }

  private go(way: string, options: object) {
    const go = this.engine.uni[way] as (options: object) => void
    return new Promise((success, fail) => go({ ...options, success, fail }))
  }

  /** Opens a page in place of all others, or as a tap does with `navigateTo`. */
  open(url: string, way: 'reLaunch' | 'navigateTo' = 'reLaunch') {
    return this.go(way, { url })
  }

  /** Leaves all pages above the first. */
  async goBack(first: string) {
    if (this.pages[0] !== first) await this.open(`/${first}`)
    else if (this.pages.length > 1) await this.go('navigateBack', { delta: this.pages.length - 1 })
  }
}

/** What the page in front consists of. */
export const frontOf = (page: Page) => page.frameLocator('.front > iframe').locator('body')

/** A view tells how wide a text is while the script waits, which a browser's page can't: it is reckoned. */
function measure(code: string) {
  const [, text = '', font = ''] = /\)\("((?:[^"\\]|\\.)*)","([^"]*)"\)$/.exec(code) ?? []
  const size = Number(/([\d.]+)px/.exec(font)?.[1] ?? 10)
  return [...JSON.parse(`"${text}"`) as string].reduce((width, letter) => width + (letter > '\u2E80' ? size : size * 0.55), 0)
}

export const switchOn = (settings: Settings) => new Phone(settings).start()
