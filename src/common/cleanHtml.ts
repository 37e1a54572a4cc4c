import { escapeAttrValue, FilterXSS, friendlyAttrValue, getDefaultWhiteList, safeAttrValue } from 'xss'

/**
 * Takes out of HTML from a server whatever can run, cover the page or hang it, and keeps what texts are made of: tables,
 * pictures, players, colours, sizes.
 */

const whiteList = getDefaultWhiteList()
whiteList.iframe = ['src', 'width', 'height', 'allowfullscreen', 'frameborder']
whiteList.source = ['src', 'type']
whiteList.table = ['border', 'cellpadding', 'cellspacing', 'bgcolor', 'width', 'height']
Object.values(whiteList).forEach(attributes => attributes?.push('style', 'align'))

/** Styles that lift a text out of its place, or run code in old web views. Escapes and comments could hide them. */
const unwantedStyle = /^\s*(position|z-index|behavior|-moz-binding)\s*:|javascript:|expression\s*\(|\\|\/\*/i

const cleanStyle = (style: string) => style.split(';').filter(rule => rule.trim() && !unwantedStyle.test(rule)).join(';')

/** Attributes that the component which draws the text writes into a style as they are: one word, colour or font each. */
const styleWords = ['align', 'color', 'face', 'dir']

const filter = new FilterXSS({
  whiteList,
  stripIgnoreTag: true,
  stripIgnoreTagBody: ['script', 'style', 'noscript', 'template', 'textarea', 'title'],
  // The filter hangs at a tag with thousands of attributes.
  onTag: (tag, html) => html.replace(/"[^"]*"|'[^']*'/g, '').split(/\s+/).length < 500 ? undefined : '',
  onTagAttr(tag, name, value, isAllowed) {
    if (styleWords.includes(name) && !/^[^;:&\\/]*$/.test(value)) return ''
    if (!isAllowed || !['href', 'src', 'style'].includes(name)) return undefined
    const plain = friendlyAttrValue(value).replace(/&amp;/gi, '&')
    // Without quotes, which could end the attribute: the component that draws the text decodes these values and, on a phone, writes
    // those of a video into HTML again.
    const clean = name === 'style'
      ? cleanStyle(plain).replace(/"/g, '\'')
      : safeAttrValue(tag, name, plain, undefined as never) && plain.replace(/"/g, '%22')
    return clean && `${name}="${escapeAttrValue(clean.replace(/&/g, '&amp;'))}"`
  },
})

/** Frames whose address was taken out. */
const emptyFrame = /<iframe(?![^>]* src="https?:)[^>]*>(<\/iframe>)?/g

/** Elements without an end tag. */
const single = ['br', 'hr', 'img', 'col', 'source']
/** Elements that end where the next one of their kind begins. */
const endedByNext = ['p', 'li', 'dt', 'dd', 'tr', 'td', 'th']
/** So many elements may lie within each other: thousands would hang the component that draws them. */
const deepest = 60

const endOf = (name: string) => `</${name}>`

/** Ends what was left open, and takes out what lies too deep; the texts stay. */
function balance(html: string) {
  const open: string[] = []
  const balanced = html.replace(/<(\/?)(\w+)[^>]*>/g, (tag, slash: string, name: string) => {
    if (single.includes(name)) return tag
    if (slash) {
      const start = open.lastIndexOf(name)
      return start < 0 ? '' : open.splice(start).reverse().map(endOf).join('')
    }
    if (endedByNext.includes(name) && open.at(-1) === name) return endOf(name) + tag
    return open.length < deepest && open.push(name) ? tag : ''
  })
  return balanced + open.reverse().map(endOf).join('')
}

export const cleanHtml = (html: string) => balance(filter.process(html).replace(emptyFrame, ''))
