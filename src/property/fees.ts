import { $commission, $points } from '@/common/credits'
import type { FeeDeductions } from '@/common/endpoints/property'
import type { Figure } from '@/common/records'
import { ask } from '@/common/send'
import { known, partsOf } from '@/common/text'
import type { Code } from '@/common/tidy'
import type { Standing } from '@/payment/settings'

/** So many orders are asked for at once. */
const page_size = 50

/** An order of the user's parking fees as the server has it now: it answers for none alone. */
export async function findCarOrder(order_no: string) {
  let before: string | undefined
  for (let page = 1; ; page += 1) {
    const orders = (await ask('getPro_carOrderList', { page, page_size }, { warning: false }))?.lists
    const found = orders?.find(order => String(order.order_no) === order_no)
    // A short page needn't be the last: some servers give fewer at a time than they are asked for. Others give all at each page.
    const first = orders?.[0] && String(orders[0].order_no)
    if (found || !first || first === before) return found
    before = first
  }
}

/** What an order of fees is told by in either list. */
export interface ListedOrder {
  order_no: string
  year: Figure
  months: readonly Figure[]
  price: Figure
}

/**
 * What sets the fees of houses and of parking spaces apart. `newest` gives the orders among which one stands that was placed
 * lately, and `stateOf` tells how it stands: 0 unpaid, 1 paid, 2 cancelled.
 */
export const feeKinds = {
  house: {
    name: '物业费', title: '缴费结算', quote: 'postPro_confirm', place: 'postPro_create', pay: 'postPro_pay', model: 'property',
    details: '/property/order/details',
    newest: async ({ owner_id }: Record<string, unknown>): Promise<ListedOrder[] | undefined> => {
      const answer = await ask('getPro_orderList', { owner_id, order_status: '', order_no: '', page: 1, page_size }, { warning: false })
      return answer?.list.map(({ order_no, year, month, price }) => ({ order_no: String(order_no), year, months: partsOf(month), price }))
    },
    stateOf: async (order_no: string) => {
      const order = await ask('getPro_orderDetail', { order_no }, { warning: false })
      return order && order.order_status - 1
    },
  },
  car: {
    name: '车位费', title: '车位费结算', quote: 'postPro_confirmOrder', place: 'postPro_createCarFee', pay: 'postPro_payCarFee',
    model: 'property_car', details: '/property/carOrder/details',
    newest: async (): Promise<ListedOrder[] | undefined> => {
      const answer = await ask('getPro_carOrderList', { page: 1, page_size }, { warning: false })
      return answer?.lists.map(({ order_no, year, time, money }) => ({ order_no: String(order_no), year, months: time, price: money }))
    },
    stateOf: async (order_no: string) => (await findCarOrder(order_no))?.status,
  },
} as const

export type FeeKind = keyof typeof feeKinds

const inOrder = (months: readonly Figure[]) => months.map(Number).sort((one, other) => one - other).join()

/** Whether an order pays for these months, at this price. */
export const isFor = (order: ListedOrder, { year, months, price }: Omit<ListedOrder, 'order_no'>) =>
  String(order.year) === String(year) && inOrder(order.months) === inOrder(months) && Number(order.price) === Number(price)

/** An order that waits for its payment and has one of these months in it, unless it is `known`. */
export async function findWaiting(
  kind: FeeKind,
  terms: Record<string, unknown>,
  { year, months }: Pick<ListedOrder, 'year' | 'months'>,
  known: string[],
) {
  const { newest, stateOf } = feeKinds[kind]
  const shares = (order: ListedOrder) => !known.includes(order.order_no)
    && String(order.year) === String(year) && order.months.some(month => months.map(Number).includes(Number(month)))
  for (const { order_no } of (await newest(terms))?.filter(shares) ?? []) if (await stateOf(order_no) === 0) return order_no
  return undefined
}

/** How an order of either kind is paid; a fee that the deductions cover is confirmed by the password alone. */
export function feePayment(kind: FeeKind, order_no: string, amount: Figure) {
  const { pay, model, stateOf } = feeKinds[kind]
  const settled = async (): Promise<Standing> => {
    const state = await stateOf(order_no)
    return state === 2 ? 'over' : state === undefined ? undefined : state === 1
  }
  return {
    endpoint: pay,
    params: { order_no },
    orderNo: order_no,
    amount,
    model,
    payType: Number(amount) === 0 ? 5 as const : undefined,
    settled,
  }
}

export const monthsText = (months: readonly Figure[]) => months.map(month => `${month}月,`).join('')

export const pointsText = ({ point_count, point_discount }: FeeDeductions) => known`${point_count}${$points.name}抵扣${point_discount}元`
export const commissionText = ({ commission_count, commission_discount }: FeeDeductions) =>
  known`${commission_count}${$commission.name}抵扣${commission_discount}元`

/** What is paid beside the money: "+3260积分+88.2佣金". */
export function besidesText(points: Figure, commission: Figure) {
  return [Number(points) > 0 && `+${points}${$points.name}`, Number(commission) > 0 && `+${commission}${$commission.name}`]
    .filter(Boolean)
    .join('')
}

export const carOrderText = (status: Code) => ['待付款', '已完成', '已取消'][status] ?? ''
