import { $commission, earnedIn, typeFiltering } from '@/common/credits'
import type { DataOf, EndpointName } from '@/common/endpoints'
import type { OrderRebate, TeamSettlement } from '@/common/endpoints/partnerOrders'
import { jumpTo } from '@/common/navigate'
import { isPositive, rebateText } from '@/common/rebate'
import { route } from '@/common/route'
import { parseTimeFun } from '@/common/time'
import type { Fact } from '@/components/order/FactRows.vue'
import type { GoodsLine } from '@/components/order/OrderGoods.vue'
import type { ListTab, TabLists } from '@/composables/useTabLists'
import { useTabLists } from '@/composables/useTabLists'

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

/** What a card may do with its order: ask how it stands now, or open a page where that may change. Both need `id`. */
export interface OrderSteps {
  renew: () => Promise<void>
  visit: (url: string) => void
}

/** An order in its list. */
interface DrawableOrder {
  id: string
  draw: (steps: OrderSteps) => OrderCard
}

/** One of the lists: how it is asked for, and how each of its orders is drawn. */
export interface OrderSource {
  tabs: readonly ListTab<number | string>[]
  open: () => TabLists<number | string, unknown, DrawableOrder>
}

interface OrderSourceOptions<Data, Order> {
  rows: (data: Data) => Order[] | undefined
  /** 'post' unless told otherwise. */
  method?: 'get'
  tabs?: readonly ListTab<number | string>[]
  /** What a tab's value is called in the request. */
  key?: string
  sizeKey?: string
  /** The field that an order is known by, where it has a row of its own: an order of the team's may have one for each credit. */
  id?: keyof Order
  card: (order: Order, steps: OrderSteps) => OrderCard
}

/** The orders that an endpoint lists. */
export const ordersBy = <Name extends EndpointName, Order extends object>(
  name: Name,
  { rows, method, tabs = [{ name: '', value: 0, params: {} }], key, sizeKey, id, card }: OrderSourceOptions<DataOf<Name>, Order>,
): OrderSource => ({
  tabs,
  open: () => useTabLists<number | string, Name, DrawableOrder>(name, tabs, {
    method: method ?? 'post', key, sizeKey, delay: 600, id: order => order.id,
    rows: data => rows(data)?.map(order => ({ id: id ? String(order[id]) : JSON.stringify(order), draw: steps => card(order, steps) })),
  }),
})

export interface PartnerOrderLists {
  own: OrderSource
  team?: OrderSource
  /** Of a page without the team's orders. */
  title?: string
  /** Each side begins at its first tab again. */
  fresh?: boolean
}

/** [['全部', -1]] → the tabs with these values. */
export const tabsOf = (...tabs: [name: string, value: number | string][]) => tabs.map(([name, value]) => ({ name, value }))

/** What an order brings its buyer: "佣金:￥2.5佣金+30积分"; nothing without a rebate. */
function rebateLine({ rebate_price, rebate_point }: OrderRebate, name = '佣金:') {
  const text = rebateText(rebate_price, rebate_point)
  return text && `${name}${isPositive(rebate_price) ? '￥' : ''}${text}`
}

const rebateFact = (order: OrderRebate) => {
  const text = rebateLine(order, '')
  return text && { name: '佣金:', text }
}

/** How an order of the team was settled. */
export const settlement = ({ second_type_name, settlement_time }: TeamSettlement) => [
  { name: '结算类型:', text: second_type_name },
  { name: '结算时间:', text: settlement_time },
]

/** What such an order brings, in the credit that it is paid in. */
export function earning({ credittype, settlement_price }: TeamSettlement, name = '收益类型:') {
  const credit = typeFiltering(credittype)
  return [{ name, text: credit }, { name: '收益:', text: `${settlement_price ?? 0}${credit}` }]
}

const settled = { copy: true, status: '已结算', tone: 'over' } as const

/** Fen as yuan: 5 → "0.05". */
const yuan = (fen: number | string) => (Number(fen) / 100).toFixed(2)

const mealStates: Record<string, string | undefined> = { 0: '未使用', 1: '已使用', 2: '退款中', 3: '已退款', 5: '已消费退款' }
const mealSettlements: Record<string, string | undefined> = { 2: '|待结算', 3: '|已结算', 99: '|无效订单' }

export const meituan: PartnerOrderLists = {
  own: ordersBy('getTa_mtOrderList', {
    rows: data => data,
    sizeKey: 'pageSize',
    tabs: tabsOf(['全部', -1], ['未使用', 0], ['已使用', 1], ['退款中', 2], ['已退款', 3], ['已消费退款', 5]),
    id: 'order_id',
    card: order => ({
      name: order.order_id,
      copy: true,
      status: `${mealStates[order.item_status] ?? ''}${mealSettlements[order.item_biz_status] ?? ''}`,
      tone: order.item_status > 0 ? 'over' : 'due',
      goods: {
        picture: order.deal_pic,
        title: order.deal_title,
        facts: [rebateLine(order), `下单时间：${parseTimeFun(order.created_at)}`, order.refund_time ? `退款时间：${order.refund_time}` : ''],
      },
      facts: [],
      priceName: '实付款：',
      price: order.actual_order_amount,
    }),
  }),
  team: ordersBy('getTa_mtRebateList', {
    rows: ({ list }) => list,
    sizeKey: 'pageSize',
    card: (order) => {
      const isSettled = order.rebate_status === 2
      const credit = earnedIn(order.credittype)
      return {
        label: '订单编号:',
        name: order.trade_id || '--',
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
  }),
}

export const jutuike: PartnerOrderLists = {
  own: ordersBy('postTa_jtkOrderList', {
    rows: ({ orders }) => orders,
    key: 'status',
    tabs: tabsOf(['全部', -1], ['待支付', 0], ['已支付', 1], ['待结算', 2], ['已结算', 3], ['无效订单', 4]),
    id: 'order_no',
    card: order => ({
      name: order.order_no,
      copy: true,
      status: order.status_desc,
      goods: { title: order.order_title },
      facts: [
        { name: '活动名称：', text: order.act_name },
        { name: '订单金额：', text: order.order_price },
        rebateFact(order),
        order.invalid_reason && { name: '无效原因：', text: order.invalid_reason },
        { name: '创建时间：', text: order.create_time },
        order.pay_time && { name: '支付时间：', text: order.pay_time },
      ],
      priceName: '实付款：',
      price: order.pay_price,
    }),
  }),
  team: ordersBy('postTa_jtkTeamList', {
    rows: ({ list }) => list,
    card: order => ({
      ...settled,
      label: '订单编号:',
      name: order.order_no,
      facts: [
        { name: '用户昵称:', text: order.nickname },
        { name: '下单金额:', text: `￥${order.pay_price}` },
        ...earning(order, '结算账户:'),
        ...settlement(order),
      ],
    }),
  }),
}

const chargingStates: Record<string, string | undefined> = { 2: '停止充电', 3: '待支付', 4: '已支付' }

export const charging: PartnerOrderLists = {
  own: ordersBy('getKd_orderList', {
    rows: ({ list }) => list,
    sizeKey: 'pageSize',
    id: 'orderId',
    card: order => ({
      label: '订单编号:',
      name: order.orderId,
      copy: true,
      facts: [
        { name: '充电桩:', text: [order.chargeStationName, order.chargeStationCode].join('-') },
        { name: '支付金额:', text: `￥${order.payMoney}` },
        rebateFact(order),
        { name: '订单状态:', text: chargingStates[order.orderStatus], tone: order.orderStatus === 4 ? 'done' : 'pending' },
        { name: '开始时间：', text: order.startChargeTime },
        { name: '结束时间：', text: order.endChargeTime },
        { name: '支付时间：', text: order.payDate },
      ],
    }),
  }),
  team: ordersBy('getKd_orderTteamList', {
    rows: ({ list }) => list,
    sizeKey: 'pageSize',
    card: order => ({
      label: '订单编号:',
      name: order.trade_id,
      copy: true,
      facts: [
        { name: '昵称:', text: order.nickname },
        { name: '支付金额:', text: `￥${order.pay_price}` },
        { name: '结算状态:', text: order.order_status },
        { name: '结算收益:', text: order.rebate },
        ...(order.time ?? []).map(({ name, time }) => ({ name, text: time })),
      ],
    }),
  }),
}

const rechargeStates: Record<string, string | undefined> = { 0: '待支付', 1: '充值中', 2: '充值成功', 3: '已关闭' }

export const antplanet: PartnerOrderLists = {
  own: ordersBy('postTa_myxqOrderList', {
    rows: ({ list }) => list,
    key: 'status',
    tabs: tabsOf(['全部', -1], ...Object.entries(rechargeStates).map(([value, name = '']): [string, number] => [name, Number(value)])),
    id: 'orderid',
    card: order => ({
      name: order.orderid,
      copy: true,
      status: rechargeStates[order.status],
      tone: order.status > 1 ? 'over' : 'due',
      goods: { title: order.goods_name },
      facts: [
        { name: '充值号码：', text: order.rechargeno },
        rebateFact(order),
        { name: '下单时间：', text: order.createdtime },
        order.completetime && { name: '完成时间：', text: order.completetime },
        order.closetime && { name: '关闭时间：', text: order.closetime },
        order.closetxt && { name: '关闭原因：', text: order.closetxt },
      ],
      priceName: '实付款：',
      price: order.payprice,
    }),
  }),
  team: ordersBy('postTa_myxqTeamList', {
    rows: ({ list }) => list,
    card: order => ({
      ...settled,
      label: '订单编号:',
      name: order.trade_id,
      facts: [
        { name: '用户昵称:', text: order.nickname },
        { name: '下单金额:', text: `￥${order.payprice}` },
        { name: '预计收益:', text: `￥${order.settlement_price}` },
        ...settlement(order),
      ],
    }),
  }),
}

const reviews = [
  { name: '待审核', tone: 'way' },
  { name: '审核通过', tone: 'over' },
  { name: '审核驳回', tone: 'due' },
] as const

export const bounties: PartnerOrderLists = {
  own: ordersBy('getTa_sqTaskGetOrders', {
    rows: ({ orders }) => orders,
    key: 'status',
    tabs: reviews.map(({ name }, value) => ({ name, value })),
    id: 'id',
    card: (order) => {
      const review = reviews.at(order.order_status)
      return {
        name: order.order_no,
        copy: true,
        status: review?.name,
        tone: review?.tone,
        goods: {
          picture: order.image,
          title: order.title,
          price: order.reward,
          facts: [rebateLine(order, '额外佣金:'), order.order_status === 2 && order.reason ? `驳回原因:${order.reason}` : '', `提交时间:${order.created_at}`],
        },
        facts: [],
        open: () => jumpTo(route('/task/broker/orderDetail', { id: order.id })),
      }
    },
  }),
  team: ordersBy('getTa_sqTaskGetRebateList', {
    rows: ({ list }) => list,
    card: order => ({
      ...settled,
      name: order.order_no,
      facts: [{ name: '用户昵称:', text: order.nickname }, ...earning(order), ...settlement(order)],
    }),
  }),
}

export const fuel: PartnerOrderLists = {
  title: '加油订单',
  own: ordersBy('getTa_xjOrderList', {
    rows: ({ list }) => list,
    key: 'status',
    tabs: tabsOf(['全部', -1], ['未支付', 0], ['已支付', 1], ['已退款', 2]),
    id: 'orderId',
    card: (order) => {
      const isPaid = order.payStatus === 1
      const isRefunded = order.refundStatus === 1
      return {
        name: [order.cityName, order.storeName].join('-'),
        status: `${isPaid ? '已支付' : '未支付'} | ${isRefunded ? '已退款' : '未退款'}`,
        tone: isPaid ? 'over' : 'due',
        facts: [
          { name: '订单编号:', text: order.orderId, copy: true },
          { name: '枪号：', text: `${order.gunNo}号` },
          { name: '油号：', text: order.itemName },
          { name: '加油量：', text: `${order.quantity}升` },
          { name: '应付金额：', text: `${yuan(order.totalMoney)}元` },
          { name: '支付时间：', text: order.payTime },
          isRefunded && { name: '退款时间：', text: order.refundTime },
        ],
        priceName: '实付款:',
        price: yuan(order.realMoney),
      }
    },
  }),
}

const cardResults = ['已通过(无奖励)', '已通过(可结算正常奖励)', '降级通过(可结算降级奖励)', '额外通过(可结算额外奖励)']

export const creditCards: PartnerOrderLists = {
  title: '记录列表',
  own: ordersBy('postTa_CardOrderList', {
    rows: ({ list }) => list,
    id: 'order_sn',
    card: (order) => {
      const hasResult = order.state !== null && order.state !== undefined
      const hasReward = Number(order.state) > 0
      const isPaid = order.settleStatus === 1
      return {
        label: '订单编号：',
        name: order.order_sn,
        facts: [
          { name: '申请人：', text: order.name },
          { name: '联系电话：', text: order.phone },
          { name: '申请时间：', text: parseTimeFun(order.created_at) },
          hasResult ? { name: cardResults[order.state ?? 0] ?? '', text: ' ' } : { name: '备注:', text: '用户正在申请或运营商正在办理' },
          hasResult && isPaid && { name: '结算时间:', text: parseTimeFun(order.settleTime) },
          hasReward && { name: '结算状态:', text: order.settleStatus ? '已结算' : '待结算', tone: order.settleStatus ? 'done' : 'pending' },
          hasReward && isPaid && { name: '结算佣金:', text: `${order.settleMoney}${$commission.name}` },
        ],
      }
    },
  }),
}
