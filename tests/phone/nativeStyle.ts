// Which styles the engine of natively drawn pages knows, and what it makes of them.
// https://uniapp.dcloud.net.cn/tutorial/nvue-css

export type Style = Record<string, string | number | null | undefined>

const list = (names: string) => names.split(' ')
const sides = ['', 'Top', 'Right', 'Bottom', 'Left']
const corners = ['', 'TopLeft', 'TopRight', 'BottomLeft', 'BottomRight']
const ofBoxes = new Set([
  ...list('width height minWidth maxWidth minHeight maxHeight overflow position top right bottom left'),
  ...list('flex flexWrap flexDirection justifyContent alignItems opacity boxShadow backgroundColor backgroundImage'),
  ...list('transform transformOrigin transitionProperty transitionDuration transitionDelay transitionTimingFunction'),
  ...sides.flatMap(side => [`padding${side}`, `margin${side}`, ...['Width', 'Style', 'Color'].map(what => `border${side}${what}`)]),
  ...corners.map(corner => `border${corner}Radius`),
])
const ofTexts = new Set(list('color fontSize fontStyle fontFamily fontWeight textDecoration textAlign textOverflow lineHeight lines'))
const withoutUnit = new Set(list('flex opacity lines fontWeight'))
const withFreeValue = new Set(list('transform fontFamily backgroundImage'))

const hyphenate = (name: string) => name.replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`)

function faultOf(type: string, name: string, value: string) {
  if (!ofTexts.has(name) && !ofBoxes.has(name)) return `${name} isn't supported`
  if (ofTexts.has(name) && !/text|input/.test(type)) return `${name} on <${type}> reaches no text: nothing is inherited`
  if (!withFreeValue.has(name) && /%|calc|var\(|auto|em$|vw|vh/.test(value)) return `${name}: ${value} isn't supported`
  return undefined
}

function declare(name: string, value: string, os: string) {
  if (name === 'lines') return `display:-webkit-box;-webkit-box-orient:vertical;-webkit-line-clamp:${value}`
  if (name === 'flex') return `flex:${value} 0 0%`
  // Android cuts off whatever stands out of its parent, and knows two weights.
  if (os === 'Android' && name === 'overflow' && value !== 'hidden') return ''
  if (os === 'Android' && name === 'fontWeight') return `font-weight:${value === 'bold' || Number(value) >= 600 ? 700 : 400}`
  return `${hyphenate(name)}:${value}`
}

/** The style as a browser draws it; what the engine doesn't know is left out, and reported. */
export function cssOf(type: string, style: Style, { os, report }: { os: string, report: (fault: string) => void }) {
  const css: string[] = []
  for (const [name, given] of Object.entries(style)) {
    if (given === '' || given == null) continue
    const value = !withoutUnit.has(name) && /^-?[\d.]+$/.test(String(given)) ? `${given}px` : String(given).replace(/(-?[\d.]+)u?rpx/g, (_, size) => `${Number(size) * 390 / 750}px`)
    const fault = faultOf(type, name, value)
    if (fault) report(fault)
    else css.push(declare(name, value, os))
  }
  return css.filter(Boolean).join(';')
}
