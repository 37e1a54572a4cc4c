type Status = { text: string, tone?: 'due' | 'way' | 'over' }

const billStatuses: Record<string, Status | undefined> = {
  '-2': { text: '提单失败', tone: 'over' },
  '-1': { text: '充值取消', tone: 'over' },
  '1': { text: '待付款', tone: 'due' },
  '2': { text: '待充值', tone: 'way' },
  '3': { text: '充值中', tone: 'way' },
  '4': { text: '充值成功', tone: 'over' },
  '5': { text: '充值失败', tone: 'over' },
  '6': { text: '异常订单-部分成功', tone: 'over' },
  '7': { text: '充值关闭/取消', tone: 'over' },
  '8': { text: '充值中', tone: 'way' },
  '9': { text: '退款成功', tone: 'over' },
  '11': { text: '退款失败', tone: 'over' },
  '12': { text: '充值中', tone: 'way' },
}

/** Coins tell theirs in words. */
const coinStatuses: Record<string, Status | undefined> = {
  wait_pay: { text: '待付款', tone: 'due' },
  wait_charge: { text: '待充值', tone: 'way' },
  charged: { text: '充值成功', tone: 'over' },
  cancel: { text: '充值关闭', tone: 'over' },
}

const none: Status = { text: '', tone: 'over' }

/** Only what is 'due' can be paid. */
export const billStatus = (status: number | string) => billStatuses[status] ?? none
export const coinStatus = (status: string) => coinStatuses[status] ?? none
