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

/**
 * In a window wider than a phone the app stands in the middle (`--side` in styles/app.scss). What is fixed knows only the
 * window: here its `left`, `right` and `inset` are made to count from the app's edges, in our styles and the platform's.
 */
export const phoneWidth: Plugin = {
  name: 'phone-width',
  config: () => process.env.UNI_PLATFORM === 'h5' ? { css: { postcss: { plugins: [placing] } } } : {},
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
