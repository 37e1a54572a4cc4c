import type { Figure } from '@/common/records'
import type { Stage } from '@/components/order/stage'

type Status = { text: string, stage?: Stage }

const billStatuses: Record<string, Status | undefined> = {
  '-2': { text: '提单失败', stage: 'failed' },
  '-1': { text: '充值取消', stage: 'over' },
  '1': { text: '待付款', stage: 'todo' },
  '2': { text: '待充值', stage: 'way' },
  '3': { text: '充值中', stage: 'way' },
  '4': { text: '充值成功', stage: 'done' },
  '5': { text: '充值失败', stage: 'failed' },
  '6': { text: '异常订单-部分成功', stage: 'done' },
  '7': { text: '充值关闭/取消', stage: 'over' },
  '8': { text: '充值中', stage: 'way' },
  '9': { text: '退款成功', stage: 'over' },
  '11': { text: '退款失败', stage: 'failed' },
  '12': { text: '充值中', stage: 'way' },
}

/** Coins tell theirs in words. */
const coinStatuses: Record<string, Status | undefined> = {
  wait_pay: { text: '待付款', stage: 'todo' },
  wait_charge: { text: '待充值', stage: 'way' },
  charged: { text: '充值成功', stage: 'done' },
  cancel: { text: '充值关闭', stage: 'over' },
}

const none: Status = { text: '', stage: 'over' }

/** Only what is 'due' can be paid. */
export const billStatus = (status: Figure) => billStatuses[status] ?? none
export const coinStatus = (status: string) => coinStatuses[status] ?? none
