import type { EndpointName } from '@/common/endpoints'
import type { OwnWords } from './outcome'
import { sendSeen } from './outcome'

export interface NewRowOptions<Row, Found> {
  /** The newest entries of the list in which it would stand; nothing where the server doesn't say. */
  rows: () => Promise<readonly Row[] | undefined>
  /** What an entry is known by. */
  id: (row: Row) => unknown
  /** Whether this write can have made it: the same goods, terms and address. */
  fits: (row: Row) => boolean
  /** What is wanted of it. */
  take: (row: Row) => Found
}

/** For a write that adds an entry: `note` asks what stands in the list before, `look` for one that was made since. */
export const newRow = <Row, Found>({ rows, id, fits, take }: NewRowOptions<Row, Found>) => ({
  note: async () => (await rows())?.map(row => String(id(row))),
  /** Nothing: there is none, or nobody can say. */
  look: async (before: string[] | undefined) => {
    const made = before && (await rows())?.find(row => !before.includes(String(id(row))) && fits(row))
    return made && take(made)
  },
})

/** Notes what stands in the list now, and gives what looks for an entry that was made since. */
export async function watchForNew<Row, Found>(options: NewRowOptions<Row, Found>) {
  const { note, look } = newRow(options)
  const before = await note()
  return () => look(before)
}

/** `sendSeen` for a write that adds an entry. Answers whether the entry is there now: who has lost the answer doesn't add it twice. */
export function sendNew<Row>(
  name: EndpointName,
  params: Record<string, unknown>,
  row: Omit<NewRowOptions<Row, boolean>, 'take'>,
  words?: OwnWords,
) {
  const { note, look } = newRow({ ...row, take: () => true })
  return sendSeen(name, params, look, note, words)
}
