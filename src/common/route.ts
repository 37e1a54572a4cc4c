import { tidy } from './tidy'

/**
 * Routes with a query. Every value is encoded once on the way out and decoded once on arrival, so that a "&" or a "#"
 * in a name can't change the query.
 */

export type QueryValue = string | number | boolean | null | undefined | object

/** "/pages/goods/goodsDetail" and { goodsId: 1 } → "/pages/goods/goodsDetail?goodsId=1". Records travel as JSON text. */
export function route(path: string, query: Record<string, QueryValue> = {}) {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${key}=${encodeURIComponent(typeof value === 'object' ? JSON.stringify(value) : String(value))}`)
  if (!pairs.length) return path
  return `${path}${path.includes('?') ? '&' : '?'}${pairs.join('&')}`
}

/** What a page is opened with. */
export type Query = Record<string, string | undefined>

function decode(text: string) {
  try {
    return decodeURIComponent(text)
  }
  catch {
    return text
  }
}

/** The values of a page's query as they were handed to `route`. */
export function readQuery(query: Query = {}): Query {
  // #ifdef APP-PLUS
  // The phone's runtime leaves them encoded.
  return Object.fromEntries(Object.entries(query).map(([key, value]) => [key, value && decode(value)]))
  // #endif
  // #ifdef H5
  return query
  // #endif
}

/**
 * A record that travelled as JSON text, encoded by us or raw from the page designer; its codes are numbers. Nonsense gives
 * an empty record.
 */
export function readRecord<Fields extends object = Record<string, unknown>>(text: string | undefined): Partial<Fields> {
  for (const form of [text ?? '', decode(text ?? ''), decode(decode(text ?? ''))]) {
    try {
      const value: unknown = /^\s*[[{]/.test(form) && JSON.parse(form)
      if (value && typeof value === 'object') return tidy(value) as Partial<Fields>
    }
    catch { /* the next form may be it */ }
  }
  return {}
}
