import { now, readTime } from './clock'
import { showToast } from './feedback'

/** A mainland mobile number. */
export const isMobile = (number: string) => /^1[3-9]\d{9}$/.test(number)

/** For the tap that orders: what to tell the user whose booked time has passed since he chose it. `false`: it hasn't. */
export const tooLate = (time: string, name = '预约时间') => readTime(time) <= now() && `${name}已过，请重新选择`

/** Toasts the first thing that is wrong with a form; answers whether nothing is. */
export function isFine(...problems: (string | false)[]) {
  const problem = problems.find(Boolean)
  if (problem) showToast(problem)
  return !problem
}
