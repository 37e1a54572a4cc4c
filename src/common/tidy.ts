/** A status, type or switch. Servers write them as numbers, texts or booleans; in an answer that has been read they are numbers. */
export type Code = number

/** The fields that hold a code, by their names. */
const codeNames =
  /(^|_)(status|type|state|switch|show|flag|credit|control)$|(Status|Type)$|^(is|has|can)_|^(trading_password|standard|open|showNum|x|y)$/

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null

const isNothing = (value: unknown) => value === undefined || value === null || value === ''

const isCode = (name: string, value: unknown) =>
  codeNames.test(name) && (typeof value === 'boolean' || (typeof value === 'string' && /^-?(0|[1-9]\d{0,3})$/.test(value)))

/** Marks a field that the app sends back to the server as it came: it isn't tidied. */
export type AsItCame<Data> = Data

/** The names of these fields. */
const asItCame = /^(back_data|front_data|yida_type)$/

/**
 * Where lists stand in an answer, and in their rows:
 * - `[]` is a list, `[{ pictures: [] }]` one whose rows have a list of pictures.
 * - `[null]` is a list in which places count: a row that is missing stays as `null`.
 * - `{ goods: [] }` is a record with a list. Where it is missing, an empty one is filled in.
 * - `{ 'goods?': [] }` is a record with a list that may be missing.
 * - `{ '*': [] }` is a map of lists.
 * - `{ '!': {}, goods: [] }` is a record of lists alone: a server that has none may write nothing at all for it.
 */
export type Shape = (Shape | null)[] | Fields
interface Fields { [field: string]: Shape }

/**
 * The rows of a list in any form that servers write: `[…]`, `{ 0: …, 2: … }` with `null` for what is missing between, and for an
 * empty one `{}`, `null`, `''` or nothing. `undefined`: this is no list.
 */
function readList(value: unknown): unknown[] | undefined {
  if (Array.isArray(value)) return value
  if (isNothing(value)) return []
  if (!isRecord(value)) return undefined
  const keys = Object.keys(value)
  if (!keys.every(key => /^\d+$/.test(key))) return undefined
  const length = Math.max(-1, ...keys.map(Number)) + 1
  // Large numbers are ids: the rows come in the server's own order.
  if (length > 1000) return keys.map(key => value[key])
  // Small ones are places. Those like "01" only tell the order, in which JavaScript would put "10" first.
  const arePlaces = keys.every(key => String(Number(key)) === key)
  return arePlaces
    ? Array.from({ length }, (_, at) => value[at] ?? null)
    : keys.sort((one, other) => Number(one) - Number(other)).map(key => value[key])
}

const withGaps = new WeakSet<object>()

/** Whether rows are missing in a list that the server has answered: a page of a longer list is shorter then, and not its last. */
export const hasGaps = (data: unknown) =>
  isRecord(data) && [data, ...Object.values(data)].some(part => isRecord(part) && withGaps.has(part))

function tidyList(value: unknown, shape: (Shape | null)[]) {
  const found = readList(value)
  if (!found) return tidy(value)
  const rowShape = shape[0] ?? {}
  const all = found.map(row => row === null ? row : tidy(row, rowShape))
  const rows = shape.includes(null) ? all : all.filter(row => row !== null)
  if (all.includes(null)) withGaps.add(rows)
  return rows
}

/** `{}` or `[]`: so servers write that there is no record. */
const isEmpty = (value: unknown) => isRecord(value) && !Object.keys(value).length

/** Where a server writes nothing, it is an empty one. */
const isAlwaysThere = (shape: Shape) => Array.isArray(shape) || '*' in shape || '!' in shape

function tidyField(name: string, value: unknown, fields: Fields) {
  if (asItCame.test(name)) return value
  if (isCode(name, value)) return Number(value)
  const optional = fields[`${name}?`]
  // Where there may be no record, an empty one stays empty: with lists filled in, it would pass for a record.
  if (optional && !isAlwaysThere(optional) && isEmpty(value)) return value
  return tidy(value, fields[name] ?? optional ?? fields['*'])
}

function tidyRecord(record: object, fields: Fields) {
  const tidied = Object.fromEntries(Object.entries(record).map(([name, value]) => [name, tidyField(name, value, fields)]))
  for (const [name, shape] of Object.entries(fields)) {
    const mayBeMissing = name === '*' || name.endsWith('?')
    if (isAlwaysThere(shape) && !mayBeMissing && !(name in tidied)) tidied[name] = tidy(undefined, shape)
  }
  return tidied
}

/** An answer as its type says: with its lists as lists, and its codes as numbers. */
export function tidy(value: unknown, shape: Shape = {}): unknown {
  if (Array.isArray(shape)) return tidyList(value, shape)
  if (isNothing(value) && isAlwaysThere(shape)) return tidyRecord({}, shape)
  if (!isRecord(value)) return value
  // A list that the type doesn't tell. An empty one may also stand for an empty record.
  const isOtherList = Array.isArray(value) && !('*' in shape) && (value.length > 0 || !Object.keys(shape).length)
  return isOtherList ? value.map(row => tidy(row)) : tidyRecord(value, shape)
}
