/** Rows as they come: a list, now and then with gaps, or an object with numbers for keys. */
export function toRows(value: unknown): unknown[] {
  if (typeof value !== 'object' || value === null) return []
  const isList = Object.keys(value).every(key => /^\d+$/.test(key))
  return isList ? Object.values(value).filter(row => row !== null && row !== undefined) : []
}

/** A record with something in it, or nothing: servers write "there is none" as `null`, `''`, `[]` or `{}`. */
export const filled = <Record extends object>(value: Record | readonly never[] | '' | null | undefined): Record | undefined =>
  typeof value === 'object' && value !== null && Object.keys(value).length ? value as Record : undefined
