import type { Figure } from './records'

const letters = '0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ'

/** The time and some random characters, for file names that meet no other. */
export function randomString(least = 2, most = least) {
  const length = least + Math.round(Math.random() * (most - least))
  const tail = Array.from({ length }, () => letters[Math.floor(Math.random() * letters.length)])
  return Date.now() + tail.join('')
}

/** Takes percent escapes out, also the old "%u4F60"; a text that isn't encoded stays as it is. */
export function decodeText(text: string) {
  const plain = text.replace(/%u([\da-f]{4})/gi, (_, code: string) => String.fromCharCode(parseInt(code, 16)))
  try {
    return decodeURIComponent(plain)
  }
  catch {
    return text
  }
}

/** A value of an address's query, whatever the letter case of its key. */
export function getQueryStringUrl(address: string, key: string) {
  const start = `${key.toLowerCase()}=`
  const pair = address.split('?')[1]?.split('&').find(pair => pair.toLowerCase().startsWith(start))
  return pair === undefined ? null : decodeText(pair.slice(start.length))
}

/** A phone number where it is only shown: 138****0000. */
export const hideNumber = (mobile?: Figure | null) => String(mobile ?? '').replace(/^(\d{3})\d{4}(\d{4})$/, '$1****$2')

/** An emoji counts as one, though it is two for `slice`. */
const charactersOf = (text?: Figure | null) => [...String(text ?? '')]

/** "林小满" → "林", in place of a picture. */
export const initialOf = (name?: Figure | null) => charactersOf(name)[0] ?? ''

/** "林小满" → "*小满" */
export const maskName = (name?: Figure | null) => `*${charactersOf(name).slice(1).join('')}`

/** "13812345678" → "138****5678", "lin@mail.cn" → "l*****@mail.cn" */
export function maskAccount(account?: Figure | null) {
  const text = String(account ?? '')
  const at = text.indexOf('@')
  return at < 0 ? `${text.slice(0, 3)}****${text.slice(7)}` : `${text[0]}*****${text.slice(at)}`
}

/** A text of the map service, which writes an empty one as an empty list. */
export const mapText = (value: unknown) => typeof value === 'string' || typeof value === 'number' ? String(value) : ''

/** Short labels for counts: 999, "1.5K", "1.2W". */
export function formatNumber(value: Figure | null | undefined): Figure {
  if (!value) return 0
  const number = Number(value)
  if (!(number >= 1000)) return value
  const thousands = (number / 1000).toFixed(1)
  return Number(thousands) < 10 ? `${thousands}K` : `${(number / 10000).toFixed(1)}W`
}

/** What a server tells with commas between: pictures, tags. */
export const partsOf = (text: unknown) => String(text ?? '').split(',').filter(Boolean)

/** Servers write ￥32.9 beside ￥32.90. */
export const withCents = (sum: string) => sum.replace(/^(-?\d+\.\d)$/, '$10')

/** A text around figures, or nothing where one of them is missing: known`${order.settlement_price}佣金`. */
export function known(texts: TemplateStringsArray, ...figures: unknown[]) {
  const isKnown = figures.every(figure => figure !== undefined && figure !== null && figure !== '' && !Number.isNaN(figure))
  const shown = (at: number) => /[¥￥]$/.test(texts[at]) ? withCents(String(figures[at])) : String(figures[at])
  return isKnown ? texts.reduce((text, part, at) => `${text}${shown(at - 1)}${part}`) : undefined
}
