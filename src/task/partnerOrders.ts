import { $commission, $points, typeFiltering } from '@/common/credits'
import type { EndpointName } from '@/common/endpoints'
import type { PartnerOrder } from '@/common/endpoints/deals'
import { jumpTo } from '@/common/navigate'
import { isPositive, rebateText } from '@/common/rebate'
import { route } from '@/common/route'
import { parseTimeFun } from '@/common/time'
import type { Fact } from '@/components/order/FactRows.vue'
import type { GoodsLine } from '@/components/order/OrderGoods.vue'
import type { ListTab } from '@/composables/useTabLists'

// What the order lists of the partners have of their own.

/** An order as it is drawn; `label` to `actions` are those of `q-order-card`. */
export interface OrderCard {
  label?: string
  name: string
  copy?: boolean
  status?: string
  tone?: 'due' | 'way' | 'over'
  note?: string
  priceName?: string
  price?: number | string
  actions?: { name: string, main?: boolean, run: () => unknown }[]
  goods?: GoodsLine
  facts: (Fact | false | '' | 0 | null | undefined)[]
  open?: () => void
}

export interface OrderSource {
  endpoint: EndpointName
  /** 'post' unless told otherwise. */
  method?: 'get'
  tabs?: ListTab<number | string>[]
  /** What a tab's value is called in the request. */
  key?: string
  sizeKey?: string
  /** Where the answer has the rows: 'list' unless told otherwise, or `data` itself. */
  rows?: string
  /** The field that an order is known by, where it has a row of its own: an order of the team's may have one for each credit. */
  id?: string
  /** `renew` asks how the order stands now; `visit` opens a page where that may change. Both need `id`. */
  card: (order: PartnerOrder, renew: () => Promise<void>, visit: (url: string) => void) => OrderCard
}

export interface PartnerOrderLists {
  own: OrderSource
  team?: OrderSource
  /** Of a page without the team's orders. */
  title?: string
  /** Each side begins at its first tab again. */
  fresh?: boolean
}

export const textOf = (value: PartnerOrder[string]) => String(value ?? '')

/** [['全部', -1]] → the tabs with these values. */
export const tabsOf = (...tabs: [name: string, value: number | string][]) => tabs.map(([name, value]) => ({ name, value }))

/** What an order brings its buyer: "佣金:￥2.5佣金+30积分"; nothing without a rebate. */
function rebateLine({ rebate_price, rebate_point }: PartnerOrder, name = '佣金:') {
  const text = rebateText(rebate_price ?? 0, rebate_point ?? 0)
  return text && `${name}${isPositive(rebate_price ?? 0) ? '￥' : ''}${text}`
}

const rebateFact = (order: PartnerOrder) => {
  const text = rebateLine(order, '')
  return text && { name: '佣金:', text }
}

/** How an order of the team was settled. */
export const settlement = ({ second_type_name, settlement_time }: PartnerOrder) => [
  { name: '结算类型:', text: second_type_name },
  { name: '结算时间:', text: settlement_time },
]

/** What such an order brings, in the credit that it is paid in. */
export function earning({ credittype, settlement_price }: PartnerOrder, name = '收益类型:') {
  const credit = typeFiltering(textOf(credittype))
  return [{ name, text: credit }, { name: '收益:', text: `${settlement_price ?? 0}${credit}` }]
}

const settled = { copy: true, status: '已结算', tone: 'over' } as const

/** Fen as yuan: 5 → "0.05". */
const yuan = (fen: PartnerOrder[string]) => (Number(fen) / 100).toFixed(2)

const mealStates: Record<string, string | undefined> = { 0: '未使用', 1: '已使用', 2: '退款中', 3: '已退款', 5: '已消费退款' }
const mealSettlements: Record<string, string | undefined> = { 2: '|待结算', 3: '|已结算', 99: '|无效订单' }

export const meituan: PartnerOrderLists = {
  own: {
    endpoint: 'getTa_mtOrderList',
    sizeKey: 'pageSize',
    tabs: tabsOf(['全部', -1], ['未使用', 0], ['已使用', 1], ['退款中', 2], ['已退款', 3], ['已消费退款', 5]),
    id: 'order_id',
    card: order => ({
      name: textOf(order.order_id),
      copy: true,
      status: `${mealStates[textOf(order.item_status)] ?? ''}${mealSettlements[textOf(order.item_biz_status)] ?? ''}`,
      tone: Number(order.item_status) > 0 ? 'over' : 'due',
      goods: {
        picture: textOf(order.deal_pic),
        title: textOf(order.deal_title),
        facts: [rebateLine(order), `下单时间：${parseTimeFun(order.created_at)}`, order.refund_time ? `退款时间：${order.refund_time}` : ''],
      },
      facts: [],
      priceName: '实付款：',
      price: order.actual_order_amount ?? undefined,
    }),
  },
  team: {
    endpoint: 'getTa_mtRebateList',
    sizeKey: 'pageSize',
    card: (order) => {
      const isSettled = Number(order.rebate_status) === 2
      const credit = order.credittype === 'credit3' ? $commission.name : $points.name
      return {
        label: '订单编号:',
        name: textOf(order.trade_id) || '--',
        copy: Boolean(order.trade_id),
        status: isSettled ? '已结算' : '未结算',
        tone: isSettled ? 'over' : 'way',
        facts: [
          { name: '下单人昵称:', text: order.nickname },
          { name: '下单金额:', text: `￥${order.actual_order_amount}` },
          { name: '收益类型:', text: credit },
          { name: '预计收益:', text: `${order.commission}${credit}` },
          { name: '结算类型:', text: order.second_type_name },
          { name: '结算时间:', text: order.rebate_settlement_date },
        ],
      }
    },
  },
}

export const jutuike: PartnerOrderLists = {
  own: {
    endpoint: 'postTa_jtkOrderList',
    key: 'status',
    tabs: tabsOf(['全部', -1], ['待支付', 0], ['已支付', 1], ['待结算', 2], ['已结算', 3], ['无效订单', 4]),
    rows: 'orders',
    id: 'order_no',
    card: order => ({
      name: textOf(order.order_no),
      copy: true,
      status: textOf(order.status_desc),
      goods: { title: textOf(order.order_title) },
      facts: [
        { name: '活动名称：', text: order.act_name },
        { name: '订单金额：', text: order.order_price },
        rebateFact(order),
        order.invalid_reason && { name: '无效原因：', text: order.invalid_reason },
        { name: '创建时间：', text: order.create_time },
        order.pay_time && { name: '支付时间：', text: order.pay_time },
      ],
      priceName: '实付款：',
      price: order.pay_price ?? undefined,
    }),
  },
  team: {
    endpoint: 'postTa_jtkTeamList',
    card: order => ({
      ...settled,
      label: '订单编号:',
      name: textOf(order.order_no),
      facts: [
        { name: '用户昵称:', text: order.nickname },
        { name: '下单金额:', text: `￥${order.pay_price}` },
        ...earning(order, '结算账户:'),
        ...settlement(order),
      ],
    }),
  },
}

const chargingStates: Record<string, string | undefined> = { 2: '停止充电', 3: '待支付', 4: '已支付' }

export const charging: PartnerOrderLists = {
  own: {
    endpoint: 'getKd_orderList',
    sizeKey: 'pageSize',
    id: 'orderId',
    card: order => ({
      label: '订单编号:',
      name: textOf(order.orderId),
      copy: true,
      facts: [
        { name: '充电桩:', text: `${textOf(order.chargeStationName)}-${textOf(order.chargeStationCode)}` },
        { name: '支付金额:', text: `￥${textOf(order.payMoney)}` },
        rebateFact(order),
        { name: '订单状态:', text: chargingStates[textOf(order.orderStatus)], tone: Number(order.orderStatus) === 4 ? 'done' : 'pending' },
        { name: '开始时间：', text: order.startChargeTime },
        { name: '结束时间：', text: order.endChargeTime },
        { name: '支付时间：', text: order.payDate },
      ],
    }),
  },
  team: {
    endpoint: 'getKd_orderTteamList',
    sizeKey: 'pageSize',
    card: order => ({
      label: '订单编号:',
      name: textOf(order.trade_id),
      copy: true,
      facts: [
        { name: '昵称:', text: order.nickname },
        { name: '支付金额:', text: `￥${textOf(order.pay_price)}` },
        { name: '结算状态:', text: order.order_status },
        { name: '结算收益:', text: order.rebate },
        ...(order.time as unknown as { name: string, time: string }[] | undefined ?? []).map(({ name, time }) => ({ name, text: time })),
      ],
    }),
  },
}

const rechargeStates: Record<string, string | undefined> = { 0: '待支付', 1: '充值中', 2: '充值成功', 3: '已关闭' }

export const antplanet: PartnerOrderLists = {
  own: {
    endpoint: 'postTa_myxqOrderList',
    key: 'status',
    tabs: tabsOf(['全部', -1], ...Object.entries(rechargeStates).map(([value, name = '']): [string, number] => [name, Number(value)])),
    id: 'orderid',
    card: order => ({
      name: textOf(order.orderid),
      copy: true,
      status: rechargeStates[textOf(order.status)],
      tone: Number(order.status) > 1 ? 'over' : 'due',
      goods: { title: textOf(order.goods_name) },
      facts: [
        { name: '充值号码：', text: order.rechargeno },
        rebateFact(order),
        { name: '下单时间：', text: order.createdtime },
        order.completetime && { name: '完成时间：', text: order.completetime },
        order.closetime && { name: '关闭时间：', text: order.closetime },
        order.closetxt && { name: '关闭原因：', text: order.closetxt },
      ],
      priceName: '实付款：',
      price: order.payprice ?? undefined,
    }),
  },
  team: {
    endpoint: 'postTa_myxqTeamList',
    card: order => ({
      ...settled,
      label: '订单编号:',
      name: textOf(order.trade_id),
      facts: [
        { name: '用户昵称:', text: order.nickname },
        { name: '下单金额:', text: `￥${order.payprice}` },
        { name: '预计收益:', text: `￥${order.settlement_price}` },
        ...settlement(order),
      ],
    }),
  },
}

const reviews = [
  { name: '待审核', tone: 'way' },
  { name: '审核通过', tone: 'over' },
  { name: '审核驳回', tone: 'due' },
] as const

export const bounties: PartnerOrderLists = {
  own: {
    endpoint: 'getTa_sqTaskGetOrders',
    key: 'status',
    tabs: reviews.map(({ name }, value) => ({ name, value })),
    rows: 'orders',
    id: 'id',
    card: (order) => {
      const review = reviews.at(Number(order.order_status))
      return {
        name: textOf(order.order_no),
        copy: true,
        status: review?.name,
        tone: review?.tone,
        goods: {
          picture: textOf(order.image),
          title: textOf(order.title),
          price: order.reward ?? 0,
          facts: [rebateLine(order, '额外佣金:'), Number(order.order_status) === 2 && order.reason ? `驳回原因:${order.reason}` : '', `提交时间:${textOf(order.created_at)}`],
        },
        facts: [],
        open: () => jumpTo(route('/task/broker/orderDetail', { id: order.id })),
      }
    },
  },
  team: {
    endpoint: 'getTa_sqTaskGetRebateList',
    card: order => ({
      ...settled,
      name: textOf(order.order_no),
      facts: [{ name: '用户昵称:', text: order.nickname }, ...earning(order), ...settlement(order)],
    }),
  },
}

export const fuel: PartnerOrderLists = {
  title: '加油订单',
  own: {
    endpoint: 'getTa_xjOrderList',
    key: 'status',
    tabs: tabsOf(['全部', -1], ['未支付', 0], ['已支付', 1], ['已退款', 2]),
    id: 'orderId',
    card: (order) => {
      const isPaid = Number(order.payStatus) === 1
      const isRefunded = Number(order.refundStatus) === 1
      return {
        name: `${textOf(order.cityName)}-${textOf(order.storeName)}`,
        status: `${isPaid ? '已支付' : '未支付'} | ${isRefunded ? '已退款' : '未退款'}`,
        tone: isPaid ? 'over' : 'due',
        facts: [
          { name: '订单编号:', text: order.orderId, copy: true },
          { name: '枪号：', text: `${textOf(order.gunNo)}号` },
          { name: '油号：', text: order.itemName },
          { name: '加油量：', text: `${textOf(order.quantity)}升` },
          { name: '应付金额：', text: `${yuan(order.totalMoney)}元` },
          { name: '支付时间：', text: order.payTime },
          isRefunded && { name: '退款时间：', text: order.refundTime },
        ],
        priceName: '实付款:',
        price: yuan(order.realMoney),
      }
    },
  },
}

const cardResults = ['已通过(无奖励)', '已通过(可结算正常奖励)', '降级通过(可结算降级奖励)', '额外通过(可结算额外奖励)']

export const creditCards: PartnerOrderLists = {
  title: '记录列表',
  own: {
    endpoint: 'postTa_CardOrderList',
    id: 'order_sn',
    card: (order) => {
      const hasResult = order.state !== null && order.state !== undefined
      const isPaid = Number(order.settleStatus) === 1
      return {
        label: '订单编号：',
        name: textOf(order.order_sn),
        facts: [
          { name: '申请人：', text: order.name },
          { name: '联系电话：', text: order.phone },
          { name: '申请时间：', text: parseTimeFun(order.created_at) },
          hasResult ? { name: cardResults[Number(order.state)] ?? '', text: ' ' } : { name: '备注:', text: '用户正在申请或运营商正在办理' },
          hasResult && isPaid && { name: '结算时间:', text: parseTimeFun(order.settleTime) },
          Number(order.state) > 0 && { name: '结算状态:', text: Number(order.settleStatus) ? '已结算' : '待结算', tone: Number(order.settleStatus) ? 'done' : 'pending' },
          Number(order.state) > 0 && isPaid && { name: '结算佣金:', text: `${order.settleMoney}${$commission.name}` },
        ],
      }
    },
  },
}
