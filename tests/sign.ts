import { createHash } from 'node:crypto'

/** The headers with the signature that the server wants; those that are signed come in the order of their names. */
export function sign(headers: Record<string, string>) {
  const text = Object.entries(headers).filter(([, value]) => value).flat().join('')
  return { ...headers, 'u-sign': createHash('md5').update(text).digest('hex') }
}
