// The phone's screen. Web views lie over each other, each a frame; over them stands what the phone itself tells and asks.

/** A service of the phone: what isn't told can be called, and does nothing. */
function service(known = {}) {
  return new Proxy(function () {}, {
    construct: () => service(),
    apply: () => service(),
    get: (_, key) => key in known || typeof key === 'symbol' ? known[key] : key === 'then' || key === 'toJSON' ? undefined : service(),
    set: (_, key, value) => Reflect.set(known, key, value),
  })
}

const stage = document.getElementById('views')
const viewOf = id => document.getElementById(`view-${id}`)
let highest = 0

function markFront() {
  const shown = [...stage.children].filter(view => !view.classList.contains('hidden') && view.style.zIndex > 0)
  const front = shown.sort((one, other) => other.style.zIndex - one.style.zIndex)[0]
  for (const view of stage.children) view.classList.toggle('front', view === front)
}

/** What the app's script does to its views, and what it has the phone tell. */
const orders = {
  open(id, url, given) {
    const view = document.createElement('div')
    view.id = `view-${id}`
    view.className = 'view'
    view.style.zIndex = 0
    const frame = document.createElement('iframe')
    frame.name = JSON.stringify({ id, ...given })
    frame.src = url
    view.append(frame)
    stage.append(view)
  },
  run(id, code) {
    viewOf(id)?.firstChild.contentWindow.hear?.(code)
  },
  show(id) {
    const view = viewOf(id)
    if (!view) return
    view.style.zIndex = ++highest
    view.classList.remove('hidden')
    markFront()
  },
  hide(id) {
    viewOf(id)?.classList.add('hidden')
    markFront()
  },
  close(id) {
    viewOf(id)?.remove()
    markFront()
  },
  clear(id) {
    viewOf(id)?.classList.add('clear')
  },
  say(text) {
    document.querySelector('uni-toast')?.remove()
    if (text) document.body.append(Object.assign(document.createElement('uni-toast'), { textContent: text }))
  },
  bar(items) {
    document.body.classList.toggle('has-bar', items.length > 0)
    document.querySelector('.bar').replaceChildren(...items.map(({ text = '', icon }, tab) => {
      const item = Object.assign(document.createElement('span'), { className: 'uni-tabbar__item', onclick: () => window.tellApp({ tab }) })
      if (icon) item.append(Object.assign(new Image(), { src: icon }))
      item.append(text)
      return item
    }))
  },
}

function obey(list) {
  for (const [order, ...given] of list) orders[order](...given)
}

/** Lays something native over a view; its place comes as the framework's own style. */
function layOver(id, kind, style) {
  const box = Object.assign(document.createElement('div'), { className: 'laid', textContent: kind })
  const place = (style = {}) => {
    for (const side of ['top', 'bottom', 'left', 'width', 'height']) if (style[side] != null) box.style[side] = style[side]
  }
  place(style)
  return service({
    put: () => viewOf(id)?.append(box),
    close: () => box.remove(),
    hide: () => box.hidden = true,
    show: () => box.hidden = false,
    setStyle: place,
    setStyles: place,
  })
}

/** The phone asks its user; answers the value of the button, or what was typed. */
function ask({ kind = 'div', title = '', text = '', input, actions = [], cancel = '取消' }) {
  return new Promise((resolve) => {
    const mask = Object.assign(document.createElement(kind), { className: 'question' })
    const sheet = document.createElement('div')
    sheet.setAttribute('role', 'dialog')
    sheet.setAttribute('aria-label', title)
    const field = Object.assign(document.createElement('input'), { placeholder: input ?? '' })
    const end = (answer) => {
      mask.remove()
      resolve(answer)
    }
    const button = (name, answer) => Object.assign(document.createElement('button'), { textContent: name, onclick: () => end(answer()) })
    const line = words => Object.assign(document.createElement('div'), { textContent: words })
    if (title) sheet.append(line(title))
    if (text) sheet.append(line(text))
    if (input) sheet.append(field)
    sheet.append(...actions.map(({ name, value }) => button(name, () => value ?? field.value)))
    if (cancel) sheet.append(button(cancel, () => undefined))
    mask.append(sheet)
    document.body.append(mask)
  })
}

let files = 0

/** Puts something on the phone's disc, and answers under which name. */
async function keep(content, name = `_doc/${++files}-${Date.now()}.${content.type.replace(/^.*\/|\+.*/g, '') || 'bin'}`) {
  await fetch(`/${name}`, { method: 'PUT', body: content })
  return name
}

async function download(url) {
  const answer = await fetch(url)
  return { file: await keep(await answer.blob()), status: answer.status }
}

/** Has the user choose files, and answers their names on the disc. */
function choose(multiple) {
  return new Promise((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', multiple })
    input.onchange = async () => resolve(await Promise.all([...input.files].map(file => keep(file))))
    input.oncancel = () => resolve([])
    input.click()
  })
}

async function sizeOf(url) {
  const picture = Object.assign(new Image(), { src: url })
  await picture.decode()
  return { width: picture.naturalWidth, height: picture.naturalHeight }
}

async function request(url, { files = [], fields = {}, ...init }) {
  if (files.length) {
    init.body = new FormData()
    for (const [name, value] of Object.entries(fields)) init.body.append(name, value)
    for (const { key, path } of files) init.body.append(key, await (await fetch(path)).blob(), path.replace(/^.*\//, ''))
  }
  const answer = await fetch(url, { ...init, credentials: 'include' })
  return { ok: answer.ok, status: answer.status, data: await answer.text(), headers: Object.fromEntries(answer.headers) }
}

async function saveToAlbum(file) {
  const picture = await (await fetch(file)).blob()
  Object.assign(document.createElement('a'), { href: URL.createObjectURL(picture), download: 'picture' }).click()
}

/** An advertisement of three seconds; answers whether it was watched to its end. */
async function playAd() {
  let isEnded = false
  const left = ask({ title: '激励视频', text: '广告', cancel: '', actions: [{ name: '关闭视频', value: 'left' }] })
  const text = document.querySelector('.question:last-child [role=dialog] > :nth-child(2)')
  setTimeout(() => {
    isEnded = true
    text.textContent = '已看完'
  }, 3000)
  await left
  return isEnded
}

// The phone's clipboard, over restarts. The browser's own belongs to all phones that stand beside this one.
Object.defineProperty(navigator, 'clipboard', {
  value: {
    readText: async () => sessionStorage.getItem('clipboard') ?? '',
    writeText: async text => sessionStorage.setItem('clipboard', text),
  },
})

function pasted() {
  return navigator.clipboard.readText()
}

function copy(text) {
  return navigator.clipboard.writeText(text)
}
