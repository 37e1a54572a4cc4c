// Draws what a natively drawn page consists of, and tells what happens to it.
const { id: view, os } = JSON.parse(name)
// The class chooses the platform's rules in the style sheet; on anything but Android the body has
// none.
document.body.className = os === 'Android' ? 'android' : ''
const drawn = new Map()
const tell = (node, type, detail) => top.tellApp({ view, event: { node, type, detail } })

const kinds = { 'u-text': 'text', 'u-image': 'image', 'u-input': 'input', 'u-textarea': 'input', 'scroll-view': 'view scroll', 'view': 'view' }
const tags = { image: 'img', input: 'input' }
const fits = { aspectFit: 'contain', aspectFill: 'cover' }

/**
 * Builds the bare element once for a node and wires its events; what can change later is set by
 * `update`. A type that `kinds` doesn't know becomes a box that shows its type as text.
 */
function make({ id, type }) {
  const kind = kinds[type] ?? 'plugin'
  const element = document.createElement(tags[kind] ?? 'div')
  element.className = kind
  if (kind === 'plugin') element.textContent = type
  if (kind === 'input') {
    element.oninput = () => tell(id, 'input', { value: element.value })
    element.onkeydown = ({ key }) => key === 'Enter' && tell(id, 'confirm', { value: element.value })
  }
  // Tells on each scroll event within 50 pixels of the end: of 1000 pixels seen through 400, from
  // a `scrollTop` above 550.
  element.onscroll = () => element.scrollTop + element.clientHeight > element.scrollHeight - 50 && tell(id, 'scrolltolower')
  element.onclick = (event) => {
    // The app's side raises a click through the parents itself, so a parent's element mustn't tell
    // it again.
    event.stopPropagation()
    tell(id, 'click', { x: event.clientX, y: event.clientY })
  }
  return element
}

/** Puts a map's markers where they lie. */
function pin(map, node, { latitude, longitude, scale, markers = [] }) {
  // Web Mercator: latitude is stretched into the degrees that longitude has, so that one factor
  // serves both axes.
  const height = degrees => Math.log(Math.tan(Math.PI / 4 + degrees * Math.PI / 360)) * 180 / Math.PI
  // Pixels for one degree: the world is 256 pixels wide at scale 0 and doubles with each step, so
  // 1024 / 360, about 2.8, at scale 2.
  const px = 256 * 2 ** scale / 360
  map.replaceChildren('map', ...markers.map((marker) => {
    const { iconPath: src, width, height: tall } = marker
    const sign = Object.assign(new Image(), { className: 'marker', src, width, height: tall })
    sign.style.left = `${map.clientWidth / 2 + (marker.longitude - longitude) * px}px`
    // Subtracted, since the screen counts downwards and latitude upwards.
    sign.style.top = `${map.clientHeight / 2 - (height(marker.latitude) - height(latitude)) * px}px`
    sign.onclick = (event) => {
      event.stopPropagation()
      tell(node, 'markertap', { markerId: marker.id })
    }
    return sign
  }))
}

/** What grows gets the rest of its row, also where that is less than nothing: the next ones then lie over their neighbours. */
function squeeze(element) {
  // The margin of the last round would falsify the measuring.
  element.style.marginRight = ''
  const row = element.parentElement
  if (element.offsetWidth || !getComputedStyle(row).flexDirection.startsWith('row')) return
  const last = row.lastElementChild
  const end = last.getBoundingClientRect().right + parseFloat(getComputedStyle(last).marginRight)
  const over = end + parseFloat(getComputedStyle(row).paddingRight) - row.getBoundingClientRect().right
  // With a row ending at 300, a padding of 10 and a last child ending at 320, `over` is 30 and the
  // margin -30px.
  if (over > 0) element.style.marginRight = `${-over}px`
}

function update(element, { id, type, css, attr, listens }) {
  element.style.cssText = css
  element.classList.toggle('listens', listens)
  for (const [name, key] of [['role', 'role'], ['aria-label', 'ariaLabel'], ['placeholder', 'placeholder']]) if (attr[key]) element.setAttribute(name, attr[key])
  element.style.setProperty('--hint', attr.placeholderStyle?.color)
  if (type === 'u-text') element.textContent = attr.value ?? ''
  // Written only when it differs, as setting the value may move the cursor of somebody who types.
  if (type === 'u-input' && element.value !== (attr.value ?? '')) element.value = attr.value ?? ''
  // `pin` measures the map, which `draw` may attach only after this call.
  if (type === 'map') requestAnimationFrame(() => pin(element, id, attr))
  if (type !== 'u-image') return
  if (attr.src) element.src = attr.src
  element.style.objectFit = fits[attr.mode] ?? 'fill'
}

function draw(nodes, gone) {
  for (const id of gone) {
    drawn.get(id)?.remove()
    drawn.delete(id)
  }
  // All elements are made first, so that a parent finds its children in whatever order the nodes
  // come.
  for (const node of nodes) if (!drawn.has(node.id)) drawn.set(node.id, make(node))
  for (const node of nodes) {
    const element = drawn.get(node.id)
    update(element, node)
    // What is fixed lies over the whole page, the newest on top.
    if (node.isFixed && !element.isConnected) document.body.append(element)
    const children = node.children.map(id => drawn.get(id)).filter(Boolean)
    const isAsBefore = children.length === element.children.length && children.every((child, at) => element.children[at] === child)
    // Putting the same children in again would cost them their focus and scroll position.
    if (kinds[node.type]?.startsWith('view') && !isAsBefore) element.replaceChildren(...children)
  }
  // Last, because it measures elements that must be in their places.
  document.querySelectorAll('.view[style*="flex:"]').forEach(squeeze)
}

function show(id) {
  document.body.prepend(drawn.get(id))
}

// Indirect `eval` runs in the global scope, where the orders find `draw` and `show`.
window.hear = code => (0, eval)(code)
tell(0, 'ready')
