/** A status, type or switch. Servers write them as numbers, texts or booleans; in an answer that has been read they are numbers. */
export type Code = number

/** What such a field is called. */
const codeNames =
  /(^|_)(status|type|state|switch|show|flag|credit|control)$|(Status|Type)$|^(is|has|can)_|^(trading_password|standard|open|showNum|x|y)$/

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null

const isNothing = (value: unknown) => value === undefined || value === null || value === ''

const isCode = (name: string, value: unknown) =>
  codeNames.test(name) && (typeof value === 'boolean' || (typeof value === 'string' && /^-?(0|[1-9]\d{0,3})$/.test(value)))

/** Goes back to the server as it came: an entry of an operator's form, with what the user has filled in; a carrier's offer. */
export type AsItCame<Data> = Data

const asItCame = /^(back_data|front_data|yida_type)$/

/**
 * Where lists stand: `[]` is one, `{ goods: [] }` a record with one, `'*'` every entry of a map. The brackets hold what a row
 * holds, and `null` where its place counts: a row that is gone leaves a gap there. `'goods?'` may be missing; what else an answer
 * lacks is filled in.
 */
export type Shape = (Shape | null)[] | { [field: string]: Shape }

/**
 * A list in any way that servers write one, with `null` for what they have left out: `{ 0: …, 2: … }`, and for an empty one
 * `{}`, `null`, `''` or no word at all. Nothing: it is something else.
 */
function readList(value: unknown): unknown[] | undefined {
  if (Array.isArray(value)) return value
  if (isNothing(value)) return []
  const keys = isRecord(value) ? Object.keys(value) : []
  if (!isRecord(value) || !keys.every(key => /^\d+$/.test(key))) return undefined
  const length = Number(keys[keys.length - 1] ?? -1) + 1
  // Large numbers, and those like "01", are ids; others are places.
  const arePlaces = length <= 1000 && keys.every(key => String(Number(key)) === key)
  return arePlaces ? Array.from({ length }, (_, at) => value[at] ?? null) : Object.values(value)
}

const withGaps = new WeakSet<object>()

/** Whether the server has left rows out of a list: the answer itself, or one that stands in it. */
export const hasGaps = (data: unknown) =>
  isRecord(data) && [data, ...Object.values(data)].some(part => isRecord(part) && withGaps.has(part))

function tidyList(value: unknown, shape: (Shape | null)[]) {
  const places = readList(value)
  if (!places) return tidy(value)
  const [row] = shape
  const all = places.map(part => part === null ? part : tidy(part, row ?? {}))
  const rows = shape.includes(null) ? all : all.filter(part => part !== null)
  if (all.includes(null)) withGaps.add(rows)
  return rows
}

/** A record without anything in it, as servers write "there is none". */
const isEmpty = (value: unknown) => isRecord(value) && !Object.keys(value).length

const isList = (shape: Shape) => Array.isArray(shape) || '*' in shape

/** An answer as its type says: with its lists as lists, and its codes as numbers. */
export function tidy(value: unknown, shape: Shape = {}): unknown {
  if (Array.isArray(shape)) return tidyList(value, shape)
  const { '*': entry, ...parts } = shape
  if (entry && isNothing(value)) return {}
  if (!isRecord(value)) return value
  const fields = Object.entries(parts)
  // An empty list may stand for a record without anything in it.
  const isPlainList = Array.isArray(value) && !entry && (value.length > 0 || !fields.length)
  if (isPlainList) return value.map(part => tidy(part))
  const told = Object.fromEntries(Object.entries(value).map(([key, part]) => {
    if (asItCame.test(key)) return [key, part]
    const mayLack = parts[`${key}?`]
    if (mayLack && !isList(mayLack) && isEmpty(part)) return [key, part]
    return [key, isCode(key, part) ? Number(part) : tidy(part, parts[key] ?? mayLack ?? entry)]
  }))
  for (const [key, part] of fields) if (isList(part) && !(key in told) && !key.endsWith('?')) told[key] = tidy(undefined, part)
  return told
}
