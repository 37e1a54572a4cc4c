import { pageInFront } from './guest'

/** By a page's number: asks the user whether he wants to leave it, with what he has entered there; see `useWayOut`. */
export const partingQuestions = new Map<number | undefined, () => Promise<boolean | undefined>>()

/** Asks it for the page in front. Answers whether that can be left. */
export async function mayLeave() {
  const ask = partingQuestions.get(pageInFront())
  return !ask || await ask()
}
