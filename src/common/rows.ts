/** Rows as they come: a list, now and then with gaps, or an object with numbers for keys. */
export function toRows<Row>(value: readonly Row[] | null | undefined): NonNullable<Row>[]
export function toRows(value: unknown): unknown[]
export function toRows(value: unknown): unknown[] {
  if (typeof value !== 'object' || value === null) return []
  const isList = Object.keys(value).every(key => /^\d+$/.test(key))
  return isList ? Object.values(value).filter(row => row !== null && row !== undefined) : []
}
