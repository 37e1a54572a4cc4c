import type { EndpointName } from '@/common/endpoints'
import { showLoad } from '@/common/feedback'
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

/**
 * For a write that must not happen twice. Called before it is sent, this notes what stands in the list by then. Should the
 * answer get lost, what it gives looks for an entry that the write has made; nothing: there is none, or nobody can say.
 */
export async function watchForNew<Row, Found>({ rows, id, fits, take }: NewRowOptions<Row, Found>) {
  const before = (await rows())?.map(row => String(id(row)))
  return async () => {
    const made = before && (await rows())?.find(row => !before.includes(String(id(row))) && fits(row))
    return made && take(made)
  }
}

/** `sendSeen` for a write that adds an entry. Answers whether the entry is there now: who has lost the answer doesn't add it twice. */
export async function sendNew<Row>(name: EndpointName, params: Record<string, unknown>, row: Omit<NewRowOptions<Row, boolean>, 'take'>) {
  showLoad()
  const find = await watchForNew({ ...row, take: () => true })
  return sendSeen(name, params, find)
}
