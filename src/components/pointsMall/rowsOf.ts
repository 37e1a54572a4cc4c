/** The rows of a list that a careless server has filled with gaps, or numbered like a record. */
export const rowsOf = <Row extends object>(list: Row[] | null | undefined): Row[] =>
  Object.values(list ?? []).filter(row => typeof row === 'object' && row !== null)
