import type { Query } from '@/common/route'
import { decodeText } from '@/common/text'

export const isWeb = (address: string) => /^https?:\/\//i.test(address)

/** The address in a page's query. One that came without encoding has lost the end of its own query to ours: it is put back. */
export function readAddress(query: Query) {
  const [[, first = ''] = [], ...rest] = Object.entries(query)
  const address = isWeb(first) ? first : decodeText(first)
  const end = rest.map(([key, value = '']) => `${key}=${encodeURIComponent(value)}`).join('&')
  return end ? `${address}${address.includes('?') ? '&' : '?'}${end}` : address
}
