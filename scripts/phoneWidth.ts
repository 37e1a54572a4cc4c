import type { Declaration, Rule } from 'postcss'
import postcss from 'postcss'
import type { Plugin } from 'vite'

const side = 'var(--side, 0px)'
const inside = (value: string) => value === '50%' || /var\(--/.test(value) ? value : `calc(${Number(value) === 0 ? '0px' : value} + ${side})`

function placeInside(declaration: Declaration) {
  const { prop, value } = declaration
  if (prop === 'left' || prop === 'right') declaration.value = inside(value)
  if (prop === 'inset' && !value.includes('(')) {
    const [top, right = top, bottom = top, left = right] = value.split(/\s+/)
    declaration.value = [top, inside(right), bottom, inside(left)].join(' ')
  }
}

const placing = {
  postcssPlugin: 'phone-width',
  Declaration: {
    position: ({ value, parent }: Declaration) => void (value === 'fixed' && (parent as Rule).each(node => void (node.type === 'decl' && placeInside(node)))),
  },
}

/** Safari's toolbar lies over the foot of what is `100vh` high. `100dvh` ends above it, where a browser knows that. */
const aboveToolbar = {
  postcssPlugin: 'above-toolbar',
  Declaration(declaration: Declaration) {
    const { prop, value } = declaration
    const next = declaration.next()
    const isDone = next?.type === 'decl' && next.value.includes('100dvh')
    if (/height$/.test(prop) && value.includes('100vh') && !isDone) declaration.cloneAfter({ value: value.replaceAll('100vh', '100dvh') })
  },
}

/**
 * In a window wider than a phone the app stands in the middle (`--side` in styles/app.scss). What is fixed knows only the
 * window: here its `left`, `right` and `inset` are made to count from the app's edges, in our styles and the platform's.
 */
export const phoneWidth: Plugin = {
  name: 'phone-width',
  config: () => process.env.UNI_PLATFORM === 'h5' ? { css: { postcss: { plugins: [placing, aboveToolbar] } } } : {},
  // A build writes the platform's styles by itself.
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type === 'asset' && /(^|\/)uni\.\w+\.css$/.test(file.fileName)) file.source = postcss([placing]).process(String(file.source), { from: undefined }).css
      }
    },
  },
}
