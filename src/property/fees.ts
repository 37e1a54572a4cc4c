import { $commission, $points } from '@/common/credits'
import type { FeeDeductions } from '@/common/endpoints/property'
import { $http } from '@/common/http'

/** An order of the user's parking fees as the server has it now: it answers for none alone. */
export async function findCarOrder(order_no: string) {
  const answer = await $http.get('getPro_carOrderList', { page: 1, page_size: 20 }, { read: true, warning: false })
  return answer?.code === 200 ? answer.data.lists.find(order => order.order_no === order_no) : undefined
}

/** What sets the fees of houses and of parking spaces apart. `settled`: whether an order is paid, after an answer that was lost. */
export const feeKinds = {
  house: {
    name: '物业费', title: '缴费结算', quote: 'postPro_confirm', place: 'postPro_create', pay: 'postPro_pay', model: 'property',
    settled: async (order_no: string) => {
      const answer = await $http.get('getPro_orderDetail', { order_no }, { read: true, warning: false })
      return answer?.code === 200 ? answer.data.order_status === 2 : undefined
    },
  },
  car: {
    name: '车位费', title: '车位费结算', quote: 'postPro_confirmOrder', place: 'postPro_createCarFee', pay: 'postPro_payCarFee', model: 'property_car',
    settled: async (order_no: string) => {
      const order = await findCarOrder(order_no)
      return order && order.status === 1
    },
  },
} as const

export type FeeKind = keyof typeof feeKinds

/** How an order of either kind is paid; a fee that the deductions cover is confirmed by the password alone. */
export function feePayment(kind: FeeKind, order_no: string, amount: number | string) {
  const { pay, model, settled } = feeKinds[kind]
  return { endpoint: pay, params: { order_no }, orderNo: order_no, amount, model, payType: Number(amount) === 0 ? 5 as const : undefined, settled: () => settled(order_no) }
}

export const monthsText = (months: readonly (number | string)[]) => months.map(month => `${month}月,`).join('')

export const pointsText = ({ point_count, point_discount }: FeeDeductions) => `${point_count}${$points.name}抵扣${point_discount}元`
export const commissionText = ({ commission_count, commission_discount }: FeeDeductions) => `${commission_count}${$commission.name}抵扣${commission_discount}元`

/** What is paid beside the money: "+3260积分+88.2佣金". */
export function besidesText(points: number | string, commission: number | string) {
  return [Number(points) > 0 && `+${points}${$points.name}`, Number(commission) > 0 && `+${commission}${$commission.name}`].filter(Boolean).join('')
}

export const carOrderText = (status: number | string) => ['待付款', '已完成', '已取消'][Number(status)] ?? ''
