/*
 * Runs the built script of a natively drawn page in the app's engine and gives the framework's Vue
 * a tree of plain nodes to work on. Changes to the nodes are gathered and sent together to the
 * page's view, as a call of `draw` that is run there. Events come back through `hear`, which finds
 * the node by its number and lets a click rise through the tree. Nothing starts before the view
 * tells `ready`: then Vue is loaded, the page's script is run, and mounting draws and shows the
 * page.
 */
import vm from 'node:vm'
import { builtFile } from './disc'
import { nativeFramework } from './framework'
import type { Style } from './nativeStyle'
import { cssOf } from './nativeStyle'
import type { Engine, NativeEvent, Phone, View } from './phone'
import { service } from './services'

type Listener = (event: object) => void

interface Attributes {
  value?: string
  src?: string
  markers?: { iconPath: string }[]
}

/** What the framework's Vue for native pages works on in place of a browser's elements. */
class NativeNode {
  classList: string[] = []
  styleSheet = {}
  readonly attr: Attributes = {}
  readonly style: Style = {}
  readonly event: Record<string, Listener | undefined> = {}
  readonly children: NativeNode[] = []
  parentNode: NativeNode | null = null
  readonly id: number

  constructor(readonly type: string, private readonly page: NativePage) {
    // The number is the node's place in `page.nodes`, by which `hear` finds it again. Nodes are
    // never taken out of that list, so numbers aren't used twice.
    this.id = page.nodes.length
    page.nodes.push(this)
  }

  /**
   * Beyond either end, or without a parent, the index finds nothing and the answer is null.
   */
  private beside(step: number): NativeNode | null {
    const { children = [] } = this.parentNode ?? {}
    // Plugins' views are wrapped: only the number tells that it's the same one.
    return children[children.findIndex(({ id }) => id === this.id) + step] ?? null
  }

  get nextSibling() {
    return this.beside(1)
  }

  get previousSibling() {
    return this.beside(-1)
  }

  insertBefore(child: NativeNode, next?: NativeNode | null) {
    // Taken out first, since that shifts the places: moving a before c in [a, b, c] leaves [b, c],
    // then gives [b, a, c].
    child.parentNode?.take(child)
    child.parentNode = this
    this.children.splice(next ? this.children.findIndex(({ id }) => id === next.id) : this.children.length, 0, child)
    // The words of a text come as a child of it.
    if (child.type === '#text') this.setAttr('value', child.attr.value)
    this.page.redraw(this)
  }

  appendChild(child: NativeNode) {
    this.insertBefore(child)
  }

  private take(child: NativeNode) {
    this.children.splice(this.children.findIndex(({ id }) => id === child.id), 1)
    child.parentNode = null
    this.page.redraw(this)
  }

  /**
   * Unlike a move, which only takes the node out, this also has the view drop its element.
   */
  removeChild(child: NativeNode) {
    this.take(child)
    this.page.forget(child)
  }

  /**
   * Setters that go through here put the node into the next drawing; `setStyleSheet` doesn't.
   */
  private change(what: object, more: object) {
    Object.assign(what, more)
    this.page.redraw(this)
  }

  setAttr(name: string, value: unknown) {
    this.change(this.attr, { [name]: value })
  }

  setAttrs(more: object) {
    this.change(this.attr, more)
  }

  setStyles(more: object) {
    this.change(this.style, more)
  }

  setClassList(classList: string[]) {
    this.change(this, { classList })
  }

  setStyleSheet(styleSheet: object) {
    this.styleSheet = styleSheet
  }

  addEvent(name: string, listener: Listener) {
    this.change(this.event, { [name]: listener })
  }

  removeEvent(name: string) {
    // The name stays with no listener, which is why `describe` looks at the values and not the
    // keys for `listens`.
    this.change(this.event, { [name]: undefined })
  }
}

interface VueApp {
  mount: (root: NativeNode) => object
  unmount: () => void
}

interface Instance extends Record<string, unknown> {
  proxy: object
}

interface PageOptions {
  inheritAttrs?: boolean
  setup: (props: object, context: object) => unknown
}

interface Vue {
  parseClassStyles: (node: NativeNode) => Style
  createApp: (page: PageOptions, props: object) => VueApp
  initApp: (app: VueApp) => void
  getCurrentInstance: () => Instance
  onMounted: (act: () => void) => void
  onBeforeUnmount: (act: () => void) => void
  nextTick: (act: () => void) => void
  createPageApp?: (page: PageOptions, props: { __pageId: number }) => VueApp
}

/** A page that a phone draws natively (`.nvue`): its built script with the framework's Vue for such pages, drawn by glass/native.js. */
class NativePage {
  readonly nodes: NativeNode[] = []
  /**
   * A set, so that a node changed several times is described once, in its latest state.
   */
  private readonly changed = new Set<NativeNode>()
  private readonly gone: number[] = []
  private vue?: Vue
  private app?: VueApp

  constructor(private readonly phone: Phone, private readonly engine: Engine, private readonly view: View) {}

  private readonly report = (fault: string) => this.phone.note(`${this.view.__path__} ${fault}`)

  /**
   * Writes the call as source text with its arguments as JSON: `send('show', 5)` has the view run
   * `show(5)`.
   */
  private send(order: string, ...given: unknown[]) {
    this.phone.screen.order('run', this.view.id, `${order}(${given.map(value => JSON.stringify(value)).join()})`)
  }

  redraw(node: NativeNode) {
    // Only the first change sets a timer, and those that follow before it fires share its drawing.
    // While there is no app the changes stay gathered, until `mount` draws them.
    if (!this.changed.size) setTimeout(() => this.app && this.draw())
    this.changed.add(node)
  }

  forget(node: NativeNode) {
    this.gone.push(node.id)
    // The view deletes what is gone before it makes elements, so a node left among the changed
    // would be made anew.
    this.changed.delete(node)
    node.children.forEach(child => this.forget(child))
  }

  private styleOf(node: NativeNode | null): Style {
    // A node's own styles win over those of its classes.
    return node ? { ...this.vue?.parseClassStyles(node), ...node.style } : {}
  }

  private isFixed(node: NativeNode) {
    return this.styleOf(node).position === 'fixed'
  }

  private describe(node: NativeNode) {
    const { id, type, attr, event, children, classList } = node
    const style = this.styleOf(node)
    const css = cssOf(type, style, { os: this.phone.os, report: fault => this.report(`.${classList.join('.')}: ${fault}`) })
    // In a row a text takes all the width that it wants.
    const isLong = type === 'u-text' && !style.flex && !style.maxWidth && !style.width && String(this.styleOf(node.parentNode).flexDirection).startsWith('row')
    // Both `static/a.png` and `/static/a.png` become `/_www/static/a.png`; other addresses stay as
    // they are.
    const file = (path: string) => /^\/?static\//.test(path) ? `/_www/${path.replace(/^\//, '')}` : path
    const src = attr.src && file(attr.src)
    if (src && /^\/_www.*\.svg$|^data:image\/svg/.test(src)) this.report(`SVG isn't drawn (${src.slice(0, 80)})`)
    // Fixed children are left out of their parent's list, because the view hangs them on the
    // page's body. Texts and comments have no element at all.
    return {
      id,
      type,
      css: isLong ? `${css};white-space:pre` : css,
      attr: { ...attr, src, markers: attr.markers?.map(marker => ({ ...marker, iconPath: file(marker.iconPath) })) },
      isFixed: this.isFixed(node),
      listens: Object.values(event).some(Boolean),
      children: children.filter(child => !child.type.startsWith('#') && !this.isFixed(child)).map(({ id }) => id),
    }
  }

  private draw() {
    const nodes = [...this.changed].filter(({ type }) => !type.startsWith('#')).map(node => this.describe(node))
    this.changed.clear()
    this.send('draw', nodes, this.gone.splice(0))
  }

  /** A plugin's view has methods of its own. */
  private create(type: string) {
    const node = new NativeNode(type, this)
    if (/^(view|map|scroll-view|u-.*)$/.test(type)) return node
    const methods = service()
    // What the node lacks is answered by a service, so calls of a plugin's methods do nothing.
    // Names starting with `_` still go to the node, so that a missing internal mark reads as
    // undefined.
    return new Proxy(node, { get: (_, key) => Reflect.get(key in node || String(key).startsWith('_') ? node : methods, key) as unknown })
  }

  private run<Result>(names: string, code: string, given: object) {
    const path = `${this.view.__path__}.js`
    // The code becomes the body of a function, whose parameters stand in for globals. The line
    // break keeps a comment at the code's end from swallowing the bracket.
    return (vm.runInContext(`(({ ${names} }) => {${code}\n})`, this.engine, { filename: path }) as (given: object) => Result)(given)
  }

  async start() {
    const document = {
      createElement: (type: string) => this.create(type),
      createComment: () => new NativeNode('#comment', this),
      createText: (value: string) => Object.assign(new NativeNode('#text', this), { attr: { value } }),
    }
    // The framework is evaluated with our `document` in reach. Its exports are spread into a new
    // object, to which `createPageApp` is added before the page's script runs.
    const vue = this.run<Vue>('document', `${await nativeFramework()}; return { ...framework }`, { document })
    this.vue = vue
    vue.createPageApp = (page, props) => this.mount(vue, page, props)
    const script = await builtFile(`${this.view.__path__?.slice(1)}.js`)
    this.run('Vue, plus', script, { Vue: vue, plus: this.ownServices() })
    this.view.addEventListener('close', () => this.app?.unmount())
  }

  /** For a native page `currentWebview` is itself, not the app's script. */
  private ownServices() {
    const { plus } = this.engine
    // Replaces one property and passes the others through, so the engine's shared `plus` itself
    // stays unchanged.
    const instead = (object: object, name: string, value: unknown) => new Proxy(object, { get: (_, key) => key === name ? value : Reflect.get(object, key) as unknown })
    return instead(plus, 'webview', instead(Reflect.get(plus, 'webview') as object, 'currentWebview', () => this.view))
  }

  private mount(vue: Vue, page: PageOptions, props: { __pageId: number }) {
    const { setup } = page
    page.inheritAttrs = false
    // Wraps the page's own `setup`, as only there the instance is at hand: the waiting page is
    // given it first, and the hooks are registered.
    page.setup = (given, context) => {
      const instance = vue.getCurrentInstance()
      const waiting = this.engine.getCurrentPages().find(({ $page }) => $page.id === props.__pageId)
      waiting?.__setup?.(instance.proxy, waiting)
      // Hooks lie on the instance as lists under their names; a page without the hook has no list,
      // and nothing is called.
      const call = (hook: string) => (instance[hook] as (() => void)[] | undefined)?.forEach(act => act())
      vue.onMounted(() => vue.nextTick(() => call('onReady')))
      vue.onBeforeUnmount(() => call('onUnload'))
      return setup(given, context)
    }
    const app = vue.createApp(page, props)
    vue.initApp(app)
    const { mount } = app
    // The caller gives no root, so one is made here. Drawing can't wait for the timer: `show`
    // needs the element of the root's first child to exist in the view.
    app.mount = () => {
      const root = new NativeNode('view', this)
      const mounted = mount(root)
      this.draw()
      this.send('show', root.children[0].id)
      return mounted
    }
    return this.app = app
  }

  /** An event rises until somebody hears it who stops it. */
  readonly hear = ({ node, type, detail }: NativeEvent) => {
    if (type === 'ready') return void this.start()
    let isStopped = false
    const stopPropagation = () => void (isStopped = true)
    for (let target: NativeNode | null = this.nodes[node]; target && !isStopped; target = target.parentNode) {
      target.event[type]?.({ type, detail, target, currentTarget: target, stopPropagation, preventDefault() {} })
      // Only clicks rise; an `input` or `scrolltolower` is heard by its own node alone.
      if (type !== 'click') return
    }
  }
}

/** Answers what hears the page's events. */
export const drawNatively = (phone: Phone, engine: Engine, view: View) => new NativePage(phone, engine, view).hear
