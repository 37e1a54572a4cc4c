import Big from 'big.js'
import type { Figure } from './records'

/** Money and points have two decimals; what lies behind them is cut, never rounded up. */
const Money = Big()
Money.DP = 2
Money.RM = Big.roundDown

type Operand = Figure | null | undefined

const operations = {
  add: (a: Big, b: Big) => a.plus(b),
  subtr: (a: Big, b: Big) => a.minus(b),
  mul: (a: Big, b: Big) => a.times(b),
  div: (a: Big, b: Big) => b.eq(0) ? undefined : a.div(b),
}

function isNumeric(value: Operand): value is Figure {
  return typeof value === 'number' ? Number.isFinite(value) : /^-?(\d+(\.\d*)?|\.\d+)$/.test(value ?? '')
}

/** Exact decimal arithmetic, cut to two decimals: `computeNum('add', 0.1, 0.2)` is 0.3. Nothing when an operand is no number. */
export function computeNum(type: keyof typeof operations, a: Operand, b: Operand): number | undefined {
  if (!(type in operations)) {
    console.error('computeNum函数参数错误，“computeType”计算类型！')
    return undefined
  }
  if (!isNumeric(a) || !isNumeric(b)) {
    console.error('computeNum函数参数错误，参数非数字！')
    return undefined
  }
  return operations[type](new Money(a), new Money(b))?.round(2, Big.roundDown).toNumber()
}

/** A share in percent, as of money: `shareOf(98.5, 12.5)` is 12.31. 0 where one of them is missing. */
export const shareOf = (amount: Operand, percent: Operand) => computeNum('div', computeNum('mul', amount || 0, percent || 0), 100) ?? 0
