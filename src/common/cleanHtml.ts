import sanitizeHtml from 'sanitize-html'

/**
 * Takes out of HTML from a server whatever can run or cover the page, and keeps what texts are made of: tables,
 * pictures, players, colours, sizes. It is heavy: import it when there is something to clean.
 */

const size = ['width', 'height']
const players = ['controls', 'loop', 'muted', 'poster', 'src']

const allowedAttributes = {
  '*': ['style', 'align'],
  'a': ['href'],
  'img': ['src', 'alt', ...size],
  'video': [...players, ...size],
  'audio': players,
  'source': ['src', 'type'],
  'iframe': ['src', 'allowfullscreen', 'frameborder', ...size],
  'font': ['color', 'face', 'size'],
  'table': ['border', 'cellpadding', 'cellspacing', 'bgcolor', ...size],
  'col': ['span', 'width'],
  'td': ['colspan', 'rowspan', 'valign', 'bgcolor', ...size],
  'th': ['colspan', 'rowspan', 'valign', 'bgcolor', ...size],
  'ol': ['start', 'type'],
}

/** What lifts a text out of its place, or loads code in old web views. */
const unwantedStyle = /^\s*(position|z-index|behavior|-moz-binding)\s*:|javascript:|expression\s*\(|\\/i

function cleanStyle(tagName: string, { style, ...attribs }: Record<string, string>) {
  const kept = style?.split(';').filter(rule => rule.trim() && !unwantedStyle.test(rule)).join(';')
  return { tagName, attribs: kept ? { ...attribs, style: kept } : attribs }
}

export function cleanHtml(html: string) {
  return sanitizeHtml(html, {
    allowedTags: [...sanitizeHtml.defaults.allowedTags, 'img', 'video', 'audio', 'source', 'iframe', 'font', 'center', 'del', 'ins', 'big'],
    allowedAttributes,
    allowedSchemes: ['http', 'https', 'tel'],
    allowedSchemesByTag: { img: ['http', 'https', 'data'] },
    transformTags: { '*': cleanStyle },
    parseStyleAttributes: false,
    // An empty frame is what a script's address leaves.
    exclusiveFilter: ({ tag, attribs }) => tag === 'iframe' && !attribs.src,
  })
}
