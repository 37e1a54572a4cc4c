import { $commission, earnedIn, typeFiltering } from '@/common/credits'
import type { DataOf, EndpointName } from '@/common/endpoints'
import type { MeituanOrder, OrderRebate } from '@/common/endpoints/partnerOrders'
import type { Figure, TeamSettlement } from '@/common/records'
import { jumpTo } from '@/common/navigate'
import { rebateText } from '@/common/rebate'
import { route } from '@/common/route'
import { known } from '@/common/text'
import { parseTimeFun } from '@/common/time'
import { callService } from '@/components/goods/tools'
import type { RecordContent } from '@/components/records/RecordCard.vue'
import type { ListTab, TabLists } from '@/composables/useTabLists'
import { useTabLists } from '@/composables/useTabLists'
import { isSum } from '@/payment/settings'

// What the order lists of the partners have of their own.

/** What a card may do with its order: ask how it stands now, or open a page where that may change. Both need `id`. */
export interface OrderSteps {
  renew: () => Promise<void>
  visit: (url: string) => void
}

/** An order in its list. */
interface DrawableOrder {
  id: string
  draw: (steps: OrderSteps) => RecordContent
}

/** One of the lists: how it is asked for, and how each of its orders is drawn. */
export interface OrderSource {
  tabs: readonly ListTab<Figure>[]
  open: () => TabLists<Figure, unknown, DrawableOrder>
}

interface OrderSourceOptions<Data, Order> {
  rows: (data: Data) => Order[] | undefined
  tabs?: readonly ListTab<Figure>[]
  /** What a tab's value is called in the request. */
  key?: string
  sizeKey?: string
  /** The field that an order is known by, where it has a row of its own: an order of the team's may have one for each credit. */
  id?: keyof Order
  card: (order: Order, steps: OrderSteps) => RecordContent
}

/** The orders that an endpoint lists. */
export const ordersBy = <Name extends EndpointName, Order extends object>(
  name: Name,
  { rows, tabs = [{ name: '', value: 0, params: {} }], key, sizeKey, id, card }: OrderSourceOptions<DataOf<Name>, Order>,
): OrderSource => ({
  tabs,
  open: () => useTabLists<Figure, Name, DrawableOrder>(name, tabs, {
    key, sizeKey, delay: 600, id: order => order.id,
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
export const tabsOf = (...tabs: [name: string, value: Figure][]) => tabs.map(([name, value]) => ({ name, value }))

/** What an order brings its buyer: "佣金:2.5佣金+30积分"; nothing without a rebate. */
function rebateFact({ rebate_price, rebate_point }: OrderRebate, name = '佣金:') {
  const text = rebateText(rebate_price, rebate_point)
  return text && { text: name + text }
}

export const orderNo = (text: string) => ({ name: '订单编号:', text, copy: true })

const paid = (price: Figure) => ({ name: '实付款：', price })
/** It is paid in the partner's app. */
const due = (price: Figure) => ({ name: '需付款：', price })
/** Of an order that is over, and may never have been paid. */
const worth = (price: Figure) => ({ name: '订单金额：', price })

/** Whose order waits for its payment, or for what was paid, has somebody to ask. */
const help = (waits: boolean) => waits ? [callService] : []

/** An order of the team: whose it is, and what it has brought in the credit that it is paid in. */
export const teamOrder = (order: TeamSettlement, number: string, amount?: Figure, typeName = '收益类型:'): RecordContent => {
  const credit = typeFiltering(order.credittype)
  return {
    title: { name: '用户昵称:', text: order.nickname },
    state: { text: '已结算', stage: 'done' },
    figure: { name: '收益:', text: known`${order.settlement_price}`?.concat(credit) },
    facts: [amount !== undefined && { text: known`下单金额:￥${amount}` }],
    foot: [{ name: typeName, text: credit }, ...settlement(order), orderNo(number)],
  }
}

/** How an order of the team was settled. */
export const settlement = ({ second_type_name, settlement_time }: Pick<TeamSettlement, 'second_type_name' | 'settlement_time'>) => [
  { name: '结算类型:', text: second_type_name },
  { name: '结算时间:', text: settlement_time },
]

/** Fen as yuan: 5 → "0.05元". */
const yuan = (fen?: Figure | null) => isSum(fen) ? `${(Number(fen) / 100).toFixed(2)}元` : undefined

const mealStates: Record<string, string | undefined> = { 0: '未使用', 1: '已使用', 2: '退款中', 3: '已退款', 5: '已消费退款' }
/** An invalid one is over, whatever became of the deal. */
const mealStage = ({ item_status, item_biz_status }: MeituanOrder) =>
  item_biz_status === 99 ? 'over' : ({ 0: 'todo', 1: 'done', 2: 'way' } as const)[item_status] ?? 'over'
const mealSettlements: Record<string, string | undefined> = { 2: '|待结算', 3: '|已结算', 99: '|无效订单' }

export const meituan: PartnerOrderLists = {
  own: ordersBy('getTa_mtOrderList', {
    rows: data => data,
    sizeKey: 'pageSize',
    tabs: tabsOf(['全部', -1], ['未使用', 0], ['已使用', 1], ['退款中', 2], ['已退款', 3], ['已消费退款', 5]),
    id: 'order_id',
    card: order => ({
      title: order.deal_title,
      picture: order.deal_pic,
      state: { text: `${mealStates[order.item_status] ?? ''}${mealSettlements[order.item_biz_status] ?? ''}`, stage: mealStage(order) },
      figure: paid(order.actual_order_amount),
      facts: [rebateFact(order)],
      foot: [
        { name: '下单时间：', text: parseTimeFun(order.created_at) },
        order.refund_time && { name: '退款时间：', text: order.refund_time },
        orderNo(order.order_id),
      ],
      actions: help(order.item_status === 2),
    }),
  }),
  team: ordersBy('getTa_mtRebateList', {
    rows: ({ list }) => list,
    sizeKey: 'pageSize',
    card: (order) => {
      const isSettled = order.rebate_status === 2
      const credit = earnedIn(order.credittype)
      return {
        title: { name: '下单人昵称:', text: order.nickname },
        state: { text: isSettled ? '已结算' : '未结算', stage: isSettled ? 'done' : 'way' },
        figure: { name: '预计收益:', text: known`${order.commission}${credit}` },
        facts: [{ text: known`下单金额:￥${order.actual_order_amount}` }],
        foot: [
          { name: '收益类型:', text: credit },
          ...settlement({ second_type_name: order.second_type_name, settlement_time: order.rebate_settlement_date }),
          orderNo(order.trade_id),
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
      title: order.order_title,
      state: { text: order.status_desc, stage: (['todo', 'way', 'way', 'done', 'over'] as const)[order.status] },
      figure: order.status === 0 ? due(order.order_price) : order.pay_time ? paid(order.pay_price) : worth(order.order_price),
      facts: [rebateFact(order), order.invalid_reason && { name: '无效原因：', text: order.invalid_reason }],
      foot: [
        order.pay_time && { name: '订单金额：', text: known`￥${order.order_price}` },
        { name: '活动名称：', text: order.act_name },
        { name: '创建时间：', text: order.create_time },
        order.pay_time && { name: '支付时间：', text: order.pay_time },
        orderNo(order.order_no),
      ],
      actions: help(order.status === 0),
    }),
  }),
  team: ordersBy(
    'postTa_jtkTeamList',
    { rows: ({ list }) => list, card: order => teamOrder(order, order.order_no, order.pay_price, '结算账户:') },
  ),
}

const chargingStates: Record<string, string | undefined> = { 2: '停止充电', 3: '待支付', 4: '已支付' }

export const charging: PartnerOrderLists = {
  own: ordersBy('getKd_orderList', {
    rows: ({ list }) => list,
    sizeKey: 'pageSize',
    id: 'orderId',
    card: order => ({
      title: { name: '充电桩:', text: [order.chargeStationName, order.chargeStationCode].filter(Boolean).join('-') },
      state: { name: '订单状态:', text: chargingStates[order.orderStatus], stage: order.orderStatus === 4 ? 'done' : 'todo' },
      figure: { name: '支付金额:', text: known`￥${order.payMoney}` },
      facts: [rebateFact(order)],
      foot: [
        { name: '开始时间：', text: order.startChargeTime },
        { name: '结束时间：', text: order.endChargeTime },
        order.payDate && { name: '支付时间：', text: order.payDate },
        orderNo(order.orderId),
      ],
      actions: help([2, 3].includes(order.orderStatus)),
    }),
  }),
  team: ordersBy('getKd_orderTteamList', {
    rows: ({ list }) => list,
    sizeKey: 'pageSize',
    card: order => ({
      title: { name: '昵称:', text: order.nickname },
      state: { name: '结算状态:', text: order.order_status, stage: order.order_status === '已结算' ? 'done' : 'way' },
      figure: { name: '结算收益:', text: order.rebate },
      facts: [{ text: known`支付金额:￥${order.pay_price}` }],
      foot: [...order.time.map(({ name, time }) => ({ name, text: time })), orderNo(order.trade_id)],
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
      title: order.goods_name,
      state: { text: rechargeStates[order.status], stage: (['todo', 'way', 'done', 'over'] as const)[order.status] },
      figure: [due, paid, paid, worth][order.status]?.(order.payprice) ?? worth(order.payprice),
      facts: [
        { text: known`充值号码：${order.rechargeno}` },
        order.closetxt && { name: '关闭原因：', text: order.closetxt },
      ],
      foot: [
        rebateFact(order),
        { name: '下单时间：', text: order.createdtime },
        order.completetime && { name: '完成时间：', text: order.completetime },
        order.closetime && { name: '关闭时间：', text: order.closetime },
        orderNo(order.orderid),
      ],
      actions: help(order.status < 2),
    }),
  }),
  team: ordersBy('postTa_myxqTeamList', {
    rows: ({ list }) => list,
    card: order => ({
      title: { name: '用户昵称:', text: order.nickname },
      state: { text: '已结算', stage: 'done' },
      figure: { name: '预计收益:', text: known`￥${order.settlement_price}` },
      facts: [{ text: known`下单金额:￥${order.payprice}` }],
      foot: [...settlement(order), orderNo(order.trade_id)],
    }),
  }),
}

const reviews = [
  { name: '待审核', stage: 'way' },
  { name: '审核通过', stage: 'done' },
  { name: '审核驳回', stage: 'failed' },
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
        title: order.title,
        picture: order.image,
        state: review && { text: review.name, stage: review.stage },
        figure: { price: order.reward },
        facts: [
          rebateFact(order, '额外佣金:'),
          order.order_status === 2 && order.reason && { name: '驳回原因:', text: order.reason },
        ],
        foot: [{ name: '提交时间:', text: order.created_at }, orderNo(order.order_no)],
        open: () => jumpTo(route('/task/broker/orderDetail', { id: order.id })),
      }
    },
  }),
  team: ordersBy('getTa_sqTaskGetRebateList', { rows: ({ list }) => list, card: order => teamOrder(order, order.order_no) }),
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
      const payment = isPaid ? '已支付' : '未支付'
      return {
        title: [order.cityName, order.storeName].filter(Boolean).join('-'),
        // What has become of it last; the other half stands at the foot.
        state: isRefunded ? { text: '已退款', stage: 'over' } : { text: payment, stage: isPaid ? 'done' : 'todo' },
        figure: { name: isPaid ? '实付款:' : '需付款:', text: yuan(order.realMoney) },
        facts: [{ text: known`油号：${order.itemName}` }, { text: known`加油量：${order.quantity}升` }],
        foot: [
          { text: isRefunded ? payment : '未退款' },
          { name: '应付金额：', text: yuan(order.totalMoney) },
          { name: '枪号：', text: known`${order.gunNo}号` },
          order.payTime && { name: '支付时间：', text: order.payTime },
          isRefunded && { name: '退款时间：', text: order.refundTime },
          orderNo(order.orderId),
        ],
        actions: help(!isPaid),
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
        title: hasResult ? cardResults[order.state ?? 0] : { name: '备注:', text: '用户正在申请或运营商正在办理' },
        state: hasReward
          ? { name: '结算状态:', text: order.settleStatus ? '已结算' : '待结算', stage: order.settleStatus ? 'done' : 'way' }
          : undefined,
        figure: hasReward && isPaid && { name: '结算佣金:', text: known`${order.settleMoney}${$commission.name}` },
        facts: [{ text: known`申请人：${order.name}` }],
        foot: [
          { name: '联系电话：', text: order.phone },
          hasResult && isPaid && { name: '结算时间:', text: parseTimeFun(order.settleTime) },
          { name: '申请时间：', text: parseTimeFun(order.created_at) },
          { name: '订单编号：', text: order.order_sn },
        ],
      }
    },
  }),
}
