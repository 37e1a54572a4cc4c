import { pageInFront } from './guest'

/** What pages ask before their user leaves them by the arrow, by their numbers; see `useWayOut`. */
export const partingQuestions = new Map<number | undefined, () => Promise<boolean | undefined>>()

/** Whether he may leave the page in front. */
export async function mayLeave() {
  const ask = partingQuestions.get(pageInFront())
  return !ask || await ask()
}
