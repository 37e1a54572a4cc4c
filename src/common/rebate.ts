import { $commission, $points } from './credits'
import type { Figure } from './records'

type Amount = Figure | undefined

export const isPositive = (amount: Amount) => Number(amount) > 0

/** What is written between the two credits of a rebate: "+" where the user gets both (0), "/" where he chooses one (1). */
export const rebateSign = (custom_credit: Amount) => ['+', '/'][Number(custom_credit)] ?? ''

/** "2佣金+30积分"; empty without a rebate. */
export function rebateText(money: Amount, points: Amount, sign = '+') {
  return [
    isPositive(money) && `${money}${$commission.name}`,
    isPositive(points) && `${points}${$points.name}`,
  ].filter(Boolean).join(sign)
}
