/** A status, type or switch. Servers write them as numbers, texts or booleans; in an answer that has been read they are numbers. */
export type Code = number

/** What such a field is called. */
const codeNames = /(^|_)(status|type|state|switch|show|flag|credit|control)$|(Status|Type)$|^(is|has|can)_|^(trading_password|source|standard|open|showNum|x|y)$/

const isRecord = (value: unknown) => typeof value === 'object' && value !== null

const isCode = (name: string, value: unknown) => codeNames.test(name) && (typeof value === 'boolean' || (typeof value === 'string' && /^-?(0|[1-9]\d{0,3})$/.test(value)))

/**
 * An answer with its lists as lists, and its codes as numbers. Servers that filter a list send it as an object with numbers
 * for keys, an empty one as an object without any, and a record that is gone leaves a hole. Gaps between plain values stay:
 * there the place may count.
 */
export function tidy(value: unknown): unknown {
  if (!isRecord(value)) return value
  const entries = Object.entries(value as object)
  const isList = Array.isArray(value) || entries.every(([key], at) => key === String(at))
  if (!isList) return Object.fromEntries(entries.map(([key, part]) => [key, isCode(key, part) ? Number(part) : tidy(part)]))
  const parts = entries.map(([, part]) => tidy(part))
  return parts.every(part => part === null || isRecord(part)) ? parts.filter(part => part !== null) : parts
}
