import type { SupplyOrderDetail, SupplySku } from '@/common/endpoints/supply'
import { soon } from '../later'
import { cents } from '../numbers'
import type { UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import type { State } from '../state'
import { earn, pay, timeText } from '../wallet'
import { addressBook } from './addresses'
import { supplyGoods } from './supply'

/** What comes in several forms: the last specification changes the price. */
const specs: Record<number, { spec_name: string, spec_values: string[] }[] | undefined> = {
  3001: [{ spec_name: '香型', spec_values: ['栀子花', '海盐'] }, { spec_name: '规格', spec_values: ['60 颗', '120 颗'] }],
  3005: [{ spec_name: '口径', spec_values: ['32cm', '36cm'] }],
  3012: [{ spec_name: '口味', spec_values: ['鸡肉', '三文鱼'] }, { spec_name: '重量', spec_values: ['2.5kg', '5kg'] }],
}

/** The fewest pieces of what is sold by the pack. */
const packs: Record<number, number | undefined> = { 3004: 2, 3009: 5 }

/** What there is of them, by goods or SKU; of one goods nobody counts it. The first one's combinations are sold out crosswise. */
const stocks: Record<string, number | undefined> = { 'SU-3001/2': 0, 'SU-3001/3': 0, '3009': 12, '3010': 0 }

function goodsOf(id: number) {
  const goods = supplyGoods.find(goods => goods.id === id)
  if (!goods) throw refuse('商品不存在')
  return goods
}

function skusOf(id: number): SupplySku[] {
  const { goods_name, main_img, cost_price } = goodsOf(id)
  const levels = specs[id] ?? []
  const combined = levels.reduce<string[][]>((rows, { spec_values }) => rows.flatMap(row => spec_values.map(value => [...row, value])), [[]])
  return combined.map((spec_info, at) => ({
    spec_info,
    specifications: levels.map(({ spec_name: name }, level) => ({ name, value: spec_info[level] })),
    third_goods_code: `SU-${id}/${at + 1}`,
    goods_name,
    main_img,
    cost_price: cents(Number(cost_price) * (levels.length && spec_info.at(-1) === levels.at(-1)?.spec_values[1] ? 1.7 : 1)),
    stock_num: stocks[`SU-${id}/${at + 1}`] ?? stocks[id] ?? (at === 3 ? 3 : 260),
  }))
}

function skuOf(code: string) {
  const id = Number(/^SU-(\d+)/.exec(code)?.[1])
  const sku = skusOf(id).find(({ third_goods_code }) => third_goods_code === code)
  if (!sku) throw refuse('商品规格不存在')
  return { sku, goods: goodsOf(id) }
}

/** A hundred points stand for a yuan; a rebate is smaller where they are used. */
function quote(code: string, number: number) {
  const { sku, goods } = skuOf(code)
  if (number > Number(sku.stock_num) && stocks[goods.id] !== 0) throw refuse(`库存只有 ${sku.stock_num} 件`)
  const price = Number(sku.cost_price) * number
  const freight = price < 30 ? 6 : 0
  const saving = cents(Number(goods.point_price) * number)
  return {
    good: sku, goods_price: cents(price + freight), freight, point_price: saving * 100, coupon_price: saving, custom_credit: 1,
    zg_money: cents(price * 0.04), zg_point: Math.ceil(price * 4), zg_dk_money: cents(price * 0.02), zg_dk_point: Math.ceil(price * 2),
  }
}

interface Plan { code: string, number: number, usePoints?: boolean, inPoints?: boolean, addressId?: number, status?: number, hoursAgo?: number }

function makeOrder(state: State, id: number, { code, number, usePoints, inPoints, addressId, status = 1, hoursAgo = 0 }: Plan): SupplyOrderDetail {
  const { sku, goods } = skuOf(code)
  const { goods_price, freight, coupon_price, point_price, zg_money, zg_point, zg_dk_money, zg_dk_point } = quote(code, number)
  const book = addressBook(state)
  const { name, mobile, province, city, area, street, address } = book.find(({ id }) => id === addressId) ?? book[0]
  const created_at = timeText(hoursAgo)
  return {
    order_no: `GY${created_at.replace(/\D/g, '')}${id}`,
    order_status: status,
    goods_id: goods.id,
    main_img: goods.main_img,
    goods_name: goods.goods_name,
    spec_info: sku.specifications,
    goods_num: number,
    goods_price: sku.cost_price,
    freight,
    total_order_price: goods_price,
    point_price: usePoints ? coupon_price : 0,
    point_num: usePoints ? point_price : 0,
    pay_price: cents(goods_price - (usePoints ? coupon_price : 0)),
    rebate_price: inPoints ? 0 : usePoints ? zg_dk_money : zg_money,
    rebate_point: inPoints ? usePoints ? zg_dk_point : zg_point : 0,
    created_at,
    ...status > 1 && status < 6 && { pay_type: 3, pay_time: created_at },
    name, mobile, province: province.name, city: city.name, area: area.name, address: `${street?.name ?? ''}${address}`,
  }
}

type Told = [status: number, code: string, number: number, hoursAgo: number, usePoints?: boolean]
const told: Told[] = [[1, 'SU-3012/2', 1, 0.3, true], [2, 'SU-3001/1', 2, 5], [3, 'SU-3005/1', 1, 30], [4, 'SU-3008/1', 3, 120], [5, 'SU-3011/1', 1, 160], [6, 'SU-3013/1', 1, 200], [4, 'SU-3003/1', 1, 300, true]]

/** What the demo user has ordered from the supply chain, the newest first. Their numbers stay the same, so that they can be linked to. */
const supplyOrders = slice('supplyOrders', state => told.map(([status, code, number, hoursAgo, usePoints], at) => ({
  ...makeOrder(state, 90 - at, { status, code, number, hoursAgo, usePoints }), order_no: `GY20261201${1000 + at}`,
})))

function orderOf({ state, text }: UserCall, status?: number) {
  const order = supplyOrders(state).find(({ order_no }) => order_no === text('order_no'))
  if (!order) throw refuse('订单不存在')
  if (status && order.order_status !== status) throw refuse('订单状态已变化，请刷新后再试')
  return order
}

export const supplyDetails = handlers({
  postSu_goodsDetails: ({ number }) => {
    const { main_img, ...goods } = goodsOf(number('id'))
    const skus = skusOf(goods.id)
    return {
      ...goods, main_img, status: goods.id === 3014 ? 0 : 1, goods_exts: skus, spec_info: specs[goods.id] ?? [],
      goods_imgs: [main_img, ...[1, 2].map(variant => `${main_img}?variant=${variant}`)].join(),
      detail_imgs: `<p>${goods.goods_name}，工厂直发，48 小时内出库。</p><p><img src="${main_img}" style="width:100%"></p>`,
      stock_num: skus.reduce((all, { stock_num }) => all + Number(stock_num), 0), min_buy_num: packs[goods.id] ?? 0, step_num: packs[goods.id] ?? 1,
    }
  },
})

export const supplyBuying = userHandlers({
  postSu_submitInfo: ({ text, number }) => quote(text('goods_code'), number('goods_num')),

  postSu_submitOrder: ({ state, text, number }) => {
    if (!number('address_id')) throw refuse('请选择收货地址')
    const orders = supplyOrders(state)
    const order = makeOrder(state, 100 + orders.length, {
      code: text('goods_code'), number: number('goods_num'), usePoints: number('use_point') === 1, inPoints: number('credit') === 1, addressId: number('address_id'),
    })
    orders.unshift(order)
    return { order_no: order.order_no }
  },

  postSu_handlePay: (call) => {
    const order = orderOf(call, 1)
    if (Number(call.text('pay_price')) !== Number(order.pay_price)) throw refuse('订单金额有变化，请重新下单')
    return pay(call, {
      amount: order.pay_price, points: order.point_num, what: '工厂直供',
      paid: () => {
        Object.assign(order, { order_status: 2, pay_type: call.number('pay_type'), pay_time: timeText() })
        soon(call.state, 20, () => order.order_status = 3)
      },
    })
  },

  postSu_orderList: ({ state, number, page }) => ({ orders: page(supplyOrders(state).filter(({ order_status }) => !number('status') || order_status === number('status'))) }),
  postSu_orderDetail: call => orderOf(call),
  postSu_orderTeamList: ({ page }) => ({
    list: page(people.slice(0, 5).map(({ avatar, nickname, mobile }, at) => ({
      avatar, nickname, mobile: mobile.replace(/^(\d{3})\d{4}/, '$1****'), order_no: `GY2026080${at + 1}`, settlement_price: (1.2 + at * 0.7).toFixed(2), second_type_name: at % 2 ? '间推奖励' : '直推奖励', settlement_time: timeText(at * 30 + 10),
    }))),
  }),

  postSu_cencelOrder: (call) => {
    orderOf(call, 1).order_status = 6
    return reply('订单已取消')
  },
  postSu_confirmOrder: (call) => {
    const order = orderOf(call, 3)
    order.order_status = 4
    if (Number(order.rebate_price)) earn(call.state, 'credit3', Number(order.rebate_price), '自购返佣')
    if (Number(order.rebate_point)) earn(call.state, 'credit1', Number(order.rebate_point), '自购返佣')
    return reply('收货成功')
  },
  postSu_orderShip: (call) => {
    const { order_no, name, city } = orderOf(call)
    const steps = [`【${city}】快递员正在派件，收件人：${name}`, `【${city}】快件已到达派送网点`, '【义乌】工厂已发货，快件已揽收']
    return { company_name: '中通快递', express_no: `ZT${order_no.slice(-10)}`, trail: { data: steps.map((context, at) => ({ context, time: timeText(2 + at * 9) })) } }
  },
})
