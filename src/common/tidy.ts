const isRecord = (value: unknown) => typeof value === 'object' && value !== null

/**
 * An answer with its lists as lists. Servers that filter one send it as an object with numbers for keys, an empty one as
 * an object without any, and a record that is gone leaves a hole. Gaps between plain values stay: there the place may count.
 */
export function tidy(value: unknown): unknown {
  if (!isRecord(value)) return value
  const entries = Object.entries(value as object)
  const isList = Array.isArray(value) || entries.every(([key], at) => key === String(at))
  if (!isList) return Object.fromEntries(entries.map(([key, part]) => [key, tidy(part)]))
  const parts = entries.map(([, part]) => tidy(part))
  return parts.every(part => part === null || isRecord(part)) ? parts.filter(part => part !== null) : parts
}
