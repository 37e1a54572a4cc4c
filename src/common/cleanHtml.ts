import { escapeAttrValue, FilterXSS, friendlyAttrValue, getDefaultWhiteList, safeAttrValue } from 'xss'

/**
 * Takes out of HTML from a server whatever can run or cover the page, and keeps what texts are made of: tables,
 * pictures, players, colours, sizes.
 */

const whiteList = getDefaultWhiteList()
whiteList.iframe = ['src', 'width', 'height', 'allowfullscreen', 'frameborder']
whiteList.source = ['src', 'type']
whiteList.table = ['border', 'cellpadding', 'cellspacing', 'bgcolor', 'width', 'height']
Object.values(whiteList).forEach(attributes => attributes?.push('style', 'align'))

/** What lifts a text out of its place, or loads code in old web views. Escapes and comments could hide it. */
const unwantedStyle = /^\s*(position|z-index|behavior|-moz-binding)\s*:|javascript:|expression\s*\(|\\|\/\*/i

const cleanStyle = (style: string) => style.split(';').filter(rule => rule.trim() && !unwantedStyle.test(rule)).join(';')

const filter = new FilterXSS({
  whiteList,
  stripIgnoreTag: true,
  stripIgnoreTagBody: ['script', 'style', 'noscript', 'template', 'textarea', 'title'],
  onTagAttr(tag, name, value, isAllowed) {
    if (!isAllowed || !['href', 'src', 'style'].includes(name)) return undefined
    const plain = friendlyAttrValue(value).replace(/&amp;/gi, '&')
    // No quotes: the component that draws the text decodes these values, and on a phone writes a video's into HTML anew.
    const clean = name === 'style'
      ? cleanStyle(plain).replace(/"/g, '\'')
      : safeAttrValue(tag, name, plain, undefined as never) && plain.replace(/"/g, '%22')
    return clean && `${name}="${escapeAttrValue(clean.replace(/&/g, '&amp;'))}"`
  },
})

/** What a script's address leaves. */
const emptyFrame = /<iframe(?![^>]* src="https?:)[^>]*>(<\/iframe>)?/g

export const cleanHtml = (html: string) => filter.process(html).replace(emptyFrame, '')
