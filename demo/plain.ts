import { throwDice } from './faults'

// How an ordinary backend answers: without a word where all went well, and with rows as they stand in its database.

const isId = /(^|_)(u|sp)?id$/i
const isSum = /^(?!.*point).*(price|money|amount|fee|balance|commission|cost|income)$/i

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null && !Array.isArray(value)

/** Texts here and numbers there, but one of them in a column. */
function writeId(value: string | number, column: string) {
  const isNumber = Number.isSafeInteger(Number(value)) && String(Number(value)) === String(value)
  return isNumber && throwDice(column) % 2 ? Number(value) : String(value)
}

function writeField(value: unknown, name: string, column: string): unknown {
  if (value === '') return null
  if (typeof value === 'object') return asRows(value, column)
  if (isId.test(name) && (typeof value === 'string' || typeof value === 'number')) return writeId(value, column)
  if (typeof value !== 'number') return value
  return isSum.test(name) ? value.toFixed(2) : Number.isInteger(value) ? value : String(value)
}

/** The same answer with sums as "12.50", `null` for what is empty, and the same columns in all rows of a list. */
export function asRows(data: unknown, place: string): unknown {
  if (isRecord(data)) return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, writeField(value, name, `${place}.${name}`)]))
  if (!Array.isArray(data)) return data
  const columns = Object.fromEntries(data.flatMap(row => isRecord(row) ? Object.keys(row).map(name => [name, null]) : []))
  return data.map(row => asRows(isRecord(row) ? { ...columns, ...row } : row, place))
}

/** A refusal that only has words has a code of the backend's own. All others mean something to the app. */
export const codeOf = (code: number, address: string) => code === 400 ? [1, 400, 403][throwDice(new URL(address).pathname) % 3] : code
