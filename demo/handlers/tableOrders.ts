import { randomUUID } from 'node:crypto'
import type { TableApplication, TableOrder, TableOrderGoods } from '@/common/endpoints/tableOrder'
import { soon } from '../later'
import { cents } from '../numbers'
import type { UserCall } from '../operator'
import { handlers, none, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { findShop } from '../shops'
import { findDish, menuOf } from '../tableMenu'
import { pay, timeText } from '../wallet'

export const tableMenu = handlers({
  getOtSc_cateList: ({ number }) => menuOf(number('smid')).categories,
  getOtSc_goodsList: ({ number, page }) => ({ lists: page(menuOf(number('smid')).dishes.filter(({ category_id }) => category_id === number('category_id'))) }),
  getOtSc_goodsReList: ({ number }) => menuOf(number('smid')).dishes.slice(0, 3),
  getOtSc_goodsDetails: ({ number }) => {
    const dish = findDish(number('goods_id'))
    if (!dish || !('sub_goods' in dish)) throw refuse('套餐已下架')
    return dish
  },
})

interface Wanted {
  goods_id: number
  sku_id: number
  num: number
  attrs: { attr_id: number }[]
  sub_goods?: Wanted[]
}

/** A dish as it is ordered, at the shop's own price. */
function orderLine({ goods_id, sku_id, num, attrs, sub_goods = [] }: Wanted): TableOrderGoods {
  const dish = findDish(Number(goods_id))
  const sku = dish?.sku_list.find(({ id }) => id === Number(sku_id))
  if (!dish || !sku) throw refuse('有菜品已售完，请重新选择')
  return {
    main_img: dish.main_img, title: dish.title, is_multi_spec: dish.is_multi_spec, price: sku.price, number: num, spec_value: sku.spec_value, refund_status: 100,
    attrs: dish.attrs.filter(({ id }) => attrs.some(({ attr_id }) => Number(attr_id) === id)),
    sub_goods: sub_goods.map(orderLine),
  }
}

const totalOf = (goods: TableOrderGoods[]) => cents(goods.reduce((sum, { price, number }) => sum + Number(price) * Number(number), 0)).toFixed(2)

const statusTexts = ['待支付', '备餐中', '已完成', '已取消']

type Told = [status: number, type: number, hoursAgo: number, desk: string, dishes: [id: number, num: number][], refunded?: number]
const told: Told[] = [
  [0, 1, 0.1, '12', [[10100, 1], [10601, 2]]],
  [2, 1, 52, '6', [[10100, 2], [10103, 1], [10500, 1]], 1],
  [2, 2, 120, '3', [[10300, 1]]],
  [3, 1, 300, '8', [[10200, 1]]],
]

const orders = slice('tableOrders', () => told.map(([status, type, hoursAgo, desk, dishes, refunded], at) => {
  const goods = dishes.map(([id, num]) => orderLine({ goods_id: id, sku_id: id * 10, num, attrs: [], sub_goods: [] }))
  if (refunded !== undefined) goods[refunded].refund_status = 1
  return order({ id: 300 + at, key: '', shop: 1, goods, status, type, desk, hoursAgo, tableware: type === 2 ? 2 : 0, remark: '' })
}))

interface Placed { id: number, key: string, shop: number, goods: TableOrderGoods[], status?: number, type: number, desk: string, hoursAgo?: number, tableware: number, remark: string }

const order = ({ id, key, shop, goods, status = 0, type, desk, hoursAgo = 0, tableware, remark }: Placed): TableOrder & { key: string } => ({
  id, key, goods, remark,
  order_no: `D${20260000 + id}`,
  order_type: type,
  order_status: status,
  status_text: statusTexts[status],
  merchant_name: findShop(shop)?.merchant_name ?? '',
  total_goods_price: totalOf(goods),
  total_order_price: totalOf(goods),
  desk_no: desk,
  pick_num: status === 2 ? `A${id % 100}` : '',
  tableware_num: tableware,
  created_at: timeText(hoursAgo),
  pay_end_time: timeText(hoursAgo - 0.25),
})

function move(order: TableOrder, status: number) {
  order.order_status = status
  order.status_text = statusTexts[status]
}

const quotes = slice('tableQuotes', (): Record<string, TableOrderGoods[]> => ({}))

function orderOf({ state, text }: UserCall, key: 'order_no' | 'id', name: string = key) {
  const order = orders(state).find(order => String(order[key]) === text(name))
  if (!order) throw refuse('订单不存在')
  return order
}

export const tableOrders = userHandlers({
  postOtSc_submitInfo: ({ state, params }) => {
    const goods = (params.goods as Wanted[]).map(orderLine)
    if (!goods.length) throw refuse('请先选择菜品')
    const submit_info_key = randomUUID().slice(0, 13)
    quotes(state)[submit_info_key] = goods
    return { submit_info_key, total_order_price: totalOf(goods), goods }
  },
  // One quote makes one order, however often it is sent.
  postOtSc_submitOrder: ({ state, text, number }) => {
    const key = text('submit_info_key')
    const placed = orders(state).find(order => order.key === key)
    if (placed) return placed
    if (!quotes(state)[key]) throw refuse('订单已失效，请重新下单')
    if (!text('desk_no')) throw refuse('请先扫桌码')
    const made = order({
      id: 300 + orders(state).length, key, shop: number('smid'), goods: quotes(state)[key], type: number('order_type', 1), desk: text('desk_no'), tableware: number('tableware_num'), remark: text('remark'),
    })
    orders(state).unshift(made)
    return made
  },
  postOt_payScanOrder: (call) => {
    const order = orderOf(call, 'order_no')
    if (order.order_status !== 0) throw refuse('订单已支付')
    return pay(call, {
      amount: order.total_order_price,
      what: '扫码点餐',
      paid: () => {
        move(order, 1)
        order.pick_num = `A${Number(order.id) % 100}`
        soon(call.state, 300, () => move(order, 2))
      },
    })
  },
  getOt_scanOrderList: ({ state, number, page }) => ({ orders: page(orders(state).filter(({ order_status }) => number('order_status') < 0 || order_status === number('order_status'))) }),
  getOt_scanOrderListDe: call => orderOf(call, 'id', 'order_id'),
  getOt_scanOrderTeamList: ({ page }) => ({
    list: page(people.slice(0, 6).map(({ nickname }, at) => ({
      nickname, trade_id: `D${20250100 + at}`, credittype: at % 2 ? 'credit1' : 'credit3', settlement_price: at % 2 ? 12 + at : (0.8 + at / 5).toFixed(2), second_type_name: '扫码点餐奖励', settlement_time: timeText(at * 30 + 5),
    }))),
  }),
})

/** By the shop's id. A bond is due once the platform has agreed. */
const applications = slice('tableApplications', (): Record<string, TableApplication | undefined> => ({}))

export const tableApplications = userHandlers({
  getOtSc_applyInfo: ({ state, text }) => applications(state)[text('smid')] ?? none,
  postOtSc_apply: ({ state, text }) => {
    const known = applications(state)[text('smid')]
    if (known && known.status !== 3) throw refuse('已提交过申请')
    const application: TableApplication = { status: 0, refuse_reason: '', scan_order_fee: '100.00', order_no: `DB${Date.now()}` }
    applications(state)[text('smid')] = application
    soon(state, 8, (agreed) => {
      application.status = agreed ? 1 : 3
      application.refuse_reason = agreed ? '' : '店铺菜单图片不清晰，请更换后再次提交'
    })
    return reply('提交成功')
  },
  postOtSc_payMoney: (call) => {
    const application = Object.values(applications(call.state)).find(one => one?.order_no === call.text('order_no'))
    if (!application) throw refuse('订单不存在')
    return pay(call, { amount: application.scan_order_fee, what: '点餐保证金', paid: () => { application.status = 2 } })
  },
})
