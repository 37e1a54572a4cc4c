import type { TeamBuyOrderGoods } from '@/common/endpoints/teamBuy'
import { handOver } from '@/composables/useHandOver'

/** How an order stands, in the order of the server's numbers. `desk`: in the words of the pick-up point. */
export const orderStatuses = [
  { name: '待付款', value: 0, stage: 'todo', picture: '/static/order/daifukuan.png', desk: '待付款' },
  { name: '备货中', value: 1, stage: 'way', picture: '/static/order/daifukuan.png', desk: '备货中' },
  { name: '待收货', value: 2, stage: 'way', picture: '/static/order/daishouhuo.png', desk: '已发货' },
  { name: '待提货', value: 3, stage: 'todo', picture: '/static/order/daishouhuo.png', desk: '待提货' },
  { name: '已完成', value: 4, stage: 'done', picture: '/static/order/jiaoyichenggong.png', desk: '已完成' },
  { name: '已取消', value: 5, stage: 'over', picture: '/static/order/cacel.png', desk: '已取消' },
] as const

/** How far a line has got to the pick-up point. */
export const lineStatuses = ['待支付', '待供应商发货', '待平台收货', '平台待发货', '自提点待收货', '用户待提货', '已完成', '已取消']

/** Why an order is given up or given back. */
export const reasons = ['买贵了', '买错了买多了', '优惠未享受', '临时有事无法取货', '下错地址', '其他原因']

export const isRefunded = ({ protect_status }: TeamBuyOrderGoods) => Boolean(protect_status)

/** None was asked for, or the last one failed or was refused. */
export const mayAskForRefund = ({ protect_status }: TeamBuyOrderGoods) => [0, 4, 5].includes(protect_status ?? 0)

export const openRefund = (line: TeamBuyOrderGoods) =>
  handOver('/community/pickup/applyfor', 'sendPramsPickup', { ...line, title: line.title || line.spu_title || '' })
