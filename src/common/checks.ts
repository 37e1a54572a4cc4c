import { showToast } from './feedback'

/** A mainland mobile number. */
export const isMobile = (number: string) => /^1[3-9]\d{9}$/.test(number)

/** Toasts the first thing that is wrong with a form; answers whether nothing is. */
export function isFine(...problems: (string | false)[]) {
  const problem = problems.find(Boolean)
  if (problem) showToast(problem)
  return !problem
}
