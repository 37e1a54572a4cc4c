/** A status, type or switch. Servers write them as numbers, texts or booleans; in an answer that has been read they are numbers. */
export type Code = number

/** What such a field is called. */
const codeNames =
  /(^|_)(status|type|state|switch|show|flag|credit|control)$|(Status|Type)$|^(is|has|can)_|^(trading_password|standard|open|showNum|x|y)$/

const isRecord = (value: unknown) => typeof value === 'object' && value !== null

const isCode = (name: string, value: unknown) =>
  codeNames.test(name) && (typeof value === 'boolean' || (typeof value === 'string' && /^-?(0|[1-9]\d{0,3})$/.test(value)))

/** Fields whose numbers say something: which month it is, which kind of goods. */
const byNumber = /^(fee_data|op_types|goods_type|solution)$/

/** Goes back to the server as it came: an entry of an operator's form, with what the user has filled in; a carrier's offer. */
const asItCame = /^(back_data|front_data|yida_type)$/

/** Whether an object is what a server makes of a list from which it has left something out: `{ 0: …, 2: … }`. */
function isFiltered(parts: [string, unknown][], name: string) {
  if (byNumber.test(name) || !parts.every(([key]) => /^\d+$/.test(key))) return false
  const values = parts.map(([, part]) => part).filter(part => part !== null)
  if (values.every(isRecord)) return !values.some(Array.isArray)
  // By itself, or as a `list`, plain values by number are names for these numbers.
  return name !== '' && name !== 'list' && !values.some(isRecord)
}

/** Where goods have specifications, a SKU belongs to the value at its own place: those that are sold out leave a gap. */
function inPlaces(skus: object) {
  const known = new Map(Object.entries(skus).map(([key, sku]) => [Number(key), tidy(sku)]))
  const last = Math.max(-1, ...known.keys())
  // What is larger is an id.
  return last < 1000 ? Array.from({ length: last + 1 }, (_, at) => known.get(at) ?? {}) : [...known.values()]
}

/**
 * An answer with its lists as lists, and its codes as numbers. Servers that filter a list send it as an object with numbers
 * for keys, an empty one as an object without any, and a record that is gone leaves a hole. Gaps between plain values stay:
 * there the place may count.
 */
export function tidy(value: unknown, name = ''): unknown {
  if (!isRecord(value)) return value
  const entries = Object.entries(value as object)
  const isList = Array.isArray(value) || entries.every(([key], at) => key === String(at)) || isFiltered(entries, name)
  if (!isList) {
    const { specs } = value as { specs?: unknown }
    return Object.fromEntries(entries.map(([key, part]) => {
      if (asItCame.test(key)) return [key, part]
      if (isCode(key, part)) return [key, Number(part)]
      return [key, key === 'sku_list' && Array.isArray(specs) && isRecord(part) ? inPlaces(part as object) : tidy(part, key)]
    }))
  }
  const parts = entries.map(([, part]) => tidy(part))
  return parts.every(part => part === null || isRecord(part)) ? parts.filter(part => part !== null) : parts
}
