/** A text or a picture where it stands. */
interface Piece {
  what: string
  left: number
  top: number
  width: number
  height: number
  look: string
}

/** Runs in a page: what can be read and seen under the element. */
export function look(root: Element) {
  // What is in a map or a plugin's view isn't the app's.
  const foreign = 'uni-map, .leaflet-container, .plugin'
  const others = `style, script, uni-resize-sensor, ${foreign}`
  const pieces: Piece[] = []
  const add = (what: string, { left, top, width, height }: DOMRect, look = '') => {
    if (width && height) pieces.push({ what, left, top, width, height, look })
  }
  const walk = document.createTreeWalker(root, NodeFilter.SHOW_TEXT)
  const range = document.createRange()
  for (let node = walk.nextNode(); node; node = walk.nextNode()) {
    const element = node.parentElement
    if (!element || element.closest(others)) continue
    const { visibility, fontSize, fontWeight, color } = getComputedStyle(element)
    if (visibility === 'hidden') continue
    // One platform breaks lines by elements, the other by signs.
    for (const { 0: text, index } of (node.textContent ?? '').matchAll(/\S.*/g)) {
      range.setStart(node, index)
      range.setEnd(node, index + text.trimEnd().length)
      add(text.slice(0, 40).trimEnd(), range.getBoundingClientRect(), `${fontSize} ${Number(fontWeight) < 600 ? 'plain' : 'bold'} ${color}`)
    }
  }
  for (const picture of root.querySelectorAll('uni-image, img, svg')) {
    if (!picture.closest(others) && !picture.parentElement?.closest('uni-image, svg')) add('picture', picture.getBoundingClientRect(), picture.localName === 'svg' ? getComputedStyle(picture).color : '')
  }
  for (const view of root.querySelectorAll(foreign)) add('map or plugin', view.getBoundingClientRect())
  return pieces
}

/** What can't be seen for a map, a player or a web page, which a phone lays over everything. */
export function covered(pieces: Piece[], laid: DOMRect[]) {
  const isUnder = ({ left, top, width, height }: Piece) => laid.some((box) => {
    const [x, y] = [left + width / 2 - box.left, top + height / 2 - box.top]
    return x > 0 && x < box.width && y > 0 && y < box.height
  })
  return pieces.filter(piece => piece.what !== 'map or plugin' && isUnder(piece)).map(({ what }) => `"${what}" is covered`)
}

/** Clocks run on, and each visitor has numbers of his own. */
const keyOf = ({ what }: Piece) => what.replace(/\d/g, '0')

function group(pieces: Piece[]) {
  const groups = new Map<string, Piece[]>()
  for (const piece of pieces) groups.set(keyOf(piece), [...groups.get(keyOf(piece)) ?? [], piece])
  return groups
}

/** What a user would see: fractions of a pixel add up from line to line. */
const isFar = (one: number, other: number, most: number) => Math.abs(one - other) > most

function compare(here: Piece, there: Piece) {
  const faults = [
    isFar(here.left, there.left, 3) && `left ${Math.round(here.left)}, not ${Math.round(there.left)}`,
    isFar(here.top, there.top, 4) && `top ${Math.round(here.top)}, not ${Math.round(there.top)}`,
    isFar(here.width, there.width, 5) && `width ${Math.round(here.width)}, not ${Math.round(there.width)}`,
    isFar(here.height, there.height, 3) && `height ${Math.round(here.height)}, not ${Math.round(there.height)}`,
    // An icon may be a picture on one of them, which has no colour of its own.
    here.look && there.look && here.look !== there.look && `${here.look}, not ${there.look}`,
  ].filter(Boolean)
  return faults.length ? `"${here.what}": ${faults.join('; ')}` : ''
}

/** How the phone's page differs from the browser's, from the top: the first difference is often the cause of the others. */
export function differences(phone: Piece[], browser: Piece[]) {
  const [here, there] = [group(phone), group(browser)]
  const found: { top: number, fault: string }[] = []
  for (const key of new Set([...here.keys(), ...there.keys()])) {
    const [ours, theirs] = [here.get(key) ?? [], there.get(key) ?? []]
    const { what, top } = ours[0] ?? theirs[0]
    if (ours.length !== theirs.length) {
      found.push({ top, fault: `"${what}": ${ours.length} times, not ${theirs.length}` })
      continue
    }
    for (const [at, piece] of ours.entries()) {
      const fault = compare(piece, theirs[at])
      if (fault) found.push({ top: Math.min(piece.top, theirs[at].top), fault })
    }
  }
  return found.sort((one, other) => one.top - other.top).map(({ fault }) => fault)
}
