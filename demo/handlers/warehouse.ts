import dayjs from 'dayjs'
import type { AdoptionQuote, Listing, StorageDetail } from '@/common/endpoints/levelGoods'
import { findGoods } from '../catalogue'
import { detailOf } from '../goodsDetail'
import { soon } from '../later'
import { seller } from '../mallOrders'
import { openMall } from '../malls'
import { cents } from '../numbers'
import type { UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { skuOf, skusOf } from '../skus'
import type { State } from '../state'
import { checkTradingPassword, earn, pay, timeText } from '../wallet'
import { addressBook } from './addresses'

// Goods for points lie in the buyer's warehouse until they are sold on or mailed.

const farm = seller(43, '认养农场', 'seedling')

const goods = openMall({ order_type: 105, goods_type: 22, seller: farm, goods: [
  { id: 6951, title: '武夷山正岩大红袍 120g 罐装', picture: 'teapot', price: 0, points: 680, sales: 2140 },
  { id: 6952, title: '赣南脐橙 一棵树一季的果 20 斤', picture: 'tangerine', price: 39, points: 900, sales: 1268 },
  { id: 6953, title: '长白山林下参 礼盒装', picture: 'potted-plant', price: 199, points: 1200, sales: 326 },
  { id: 6954, title: '散养土鸡蛋 60 枚', picture: 'egg', price: 0, points: 420, sales: 5310 },
  { id: 6955, title: '秦岭百花蜜', picture: 'honey-pot', price: 0, points: 360, sales: 3875, levels: [{ name: '规格', values: [['500g', 0], ['1kg', 300]] }] },
  { id: 6956, title: '云南古树普洱茶 送品茗杯', picture: 'teacup-without-handle', price: 68, points: 1500, sales: 742 },
] })

/** Too fresh to change hands. */
const notForSale = [6954]

/** What a piece is worth, in yuan: a hundred points are one. */
const worthOf = ({ price = 0, points = 0 }: Pick<AdoptionQuote, 'price' | 'points'>) => cents(Number(price) + Number(points) / 100)

interface Stored extends StorageDetail {
  goods_id: number
  nickname: string
}

function store(id: number, goodsId: number, rest: Partial<Stored> = {}, [sku] = skusOf(goodsId)): Stored {
  const { title, main_img } = findGoods(goodsId) ?? goods[0]
  const { price, points, spec_values } = sku
  const worth = worthOf({ price, points })
  return {
    id, goods_id: goodsId, goods_name: [title, ...spec_values.map(({ spec_value }) => spec_value)].join(' '), goods_image: main_img, goods_num: 1, price, points, status: 0, nickname: '',
    can_sell: notForSale.includes(goodsId) ? 0 : 1, min_sell_price: worth.toFixed(2), max_sell_price: (worth * 1.5).toFixed(2), created_at: timeText(), ...rest,
  }
}

const parcel = { name: '林小满', mobile: '13800000000', province: '浙江省', city: '杭州市', area: '西湖区', address: '文三路 90 号', company_name: '顺丰速运', express_no: 'SF1369510000017' }

const storages = slice('storages', () => [
  store(5, 6955, { created_at: timeText(20) }),
  store(4, 6952, { created_at: timeText(70), status: 1, sell_price: '52.00', sell_time: timeText(30) }),
  store(3, 6951, { created_at: timeText(200), status: 2, sell_price: '8.80', sell_time: timeText(180), sold_time: timeText(150) }),
  store(2, 6954, { created_at: timeText(400), status: 3, mail_time: timeText(380), ...parcel }),
])

/** What others sell out of theirs. */
const offers = slice('storageOffers', () => Array.from({ length: 13 }, (_, at) => {
  const { id } = goods.filter(({ id }) => !notForSale.includes(id))[at % 5]
  const offer = store(101 + at, id, { status: 1, sell_time: timeText(at * 7 + 2), nickname: people[at % people.length].nickname })
  return { ...offer, sell_price: (Number(offer.min_sell_price) * (1 + at % 4 / 10)).toFixed(2) }
}))

function itemOf({ state, number }: UserCall, status?: number) {
  const item = storages(state).find(({ id }) => id === number('id'))
  if (!item) throw refuse('商品不存在')
  if (status !== undefined && item.status !== status) throw refuse('商品状态已变化，请刷新后再试')
  return item
}

const listingOf = ({ id, goods_image, goods_name, goods_num, sell_price = 0, nickname, sell_time }: Stored): Listing =>
  ({ id, goods_image, goods_name, goods_num, price: sell_price, nickname, created_at: sell_time })

function offerOf(state: State, id: number) {
  const item = offers(state).find(one => one.id === id)
  if (!item) throw refuse('该商品已被买走')
  return item
}

interface Order {
  order_no: string
  amount: number
  points: number
  paid: boolean
  /** Of goods: what is stored; of a listing: whose it was. */
  goods_id?: number
  sku_id?: number
  number: number
  storage_id?: number
}

const orders = slice('storageOrders', (): Order[] => [])

function place(state: State, letter: string, order: Omit<Order, 'order_no' | 'paid'>) {
  const order_no = `${letter}${dayjs().format('YYYYMMDDHHmmss')}${orders(state).length}`
  orders(state).push({ ...order, order_no, paid: false })
  return { order_no }
}

function openOrder({ state, text }: UserCall) {
  const order = orders(state).find(({ order_no }) => order_no === text('order_no'))
  if (!order || order.paid) throw refuse(order ? '订单已支付' : '订单不存在')
  return order
}

/** The pieces that are asked for, with their price. */
function priced({ number }: UserCall) {
  const article = findGoods(number('goods_id'))
  const sku = skuOf(number('sku_id')) ?? skusOf(number('goods_id')).at(0)
  const pieces = number('goods_num', 1)
  if (!article || !sku) throw refuse('商品已下架')
  if (pieces > Number(sku.stock)) throw refuse('库存不足')
  return { article, sku, pieces, amount: cents(Number(sku.price) * pieces), points: sku.points, total: sku.points * pieces }
}

export const trade = handlers({
  getSanIn_pointGoodsList: ({ page }) => ({
    list: page(goods.map(({ id, main_img, title, min_points = 0, min_price, virtual_sale_num, sale_num }) => ({
      id, main_img, title, min_points, min_price, virtual_sale_num, sale_num, can_sell: notForSale.includes(id) ? 0 : 1, stock_num: skusOf(id).reduce((sum, { stock }) => sum + Number(stock), 0),
    }))),
  }),
  getSanIn_tradeOnSell: ({ state, page }) => ({ list: page(offers(state).map(listingOf)) }),
  getSanIn_tradeOrderDetail: ({ state, number }) => {
    const item = offerOf(state, number('id'))
    const offered = findGoods(item.goods_id)
    return { ...listingOf(item), detail: offered && detailOf(offered).detail }
  },
})

export const warehouse = userHandlers({
  getSanIn_pointSubmitInfo: (call) => {
    const { article, pieces, amount, points, total } = priced(call)
    return { goods_image: article.main_img, goods_name: article.title, goods_num: pieces, price: amount.toFixed(2), points, point: total }
  },
  postSanIn_pointSubmitOrder: (call) => {
    const { article, sku, pieces, amount, total } = priced(call)
    return place(call.state, 'RP', { amount, points: total, goods_id: article.id, sku_id: sku.id, number: pieces })
  },
  postSanIn_pointPay: (call) => {
    const { state } = call
    const order = openOrder(call)
    return pay(call, {
      amount: order.amount, points: order.points, what: '兑换商品',
      paid: () => {
        order.paid = true
        for (let piece = 0; piece < order.number; piece++) storages(state).unshift(store(1000 + storages(state).length, Number(order.goods_id), {}, skusOf(Number(order.goods_id)).filter(({ id }) => id === order.sku_id)))
      },
    })
  },

  getSanIn_storageList: ({ state, number, page }) => ({ storages: page(storages(state).filter(({ status }) => status === number('status'))) }),
  getSanIn_youjiDetail: call => itemOf(call),
  postSanIn_sellOrder: (call) => {
    const item = itemOf(call, 0)
    const price = call.number('price')
    if (!Number(item.can_sell)) throw refuse('该商品不支持挂卖')
    if (!(price >= Number(item.min_sell_price) && price <= Number(item.max_sell_price))) throw refuse(`价格须在${item.min_sell_price}至${item.max_sell_price}元之间`)
    Object.assign(item, { status: 1, sell_price: price.toFixed(2), sell_time: timeText() })
    soon(call.state, 15, (sold) => {
      if (!sold || item.status !== 1) return
      Object.assign(item, { status: 2, sold_time: timeText() })
      earn(call.state, 'credit2', price, '仓库商品售出')
    })
    return reply('挂卖成功')
  },
  postSanIn_offOrder: (call) => {
    Object.assign(itemOf(call, 1), { status: 0, sell_price: undefined, sell_time: undefined })
    return reply('下架成功')
  },
  postSanIn_receiveGoodsInfo: (call) => {
    const { goods_image, goods_name, goods_num, price = 0, points } = itemOf(call, 0)
    return { goods_image, goods_name, goods_num, price, points }
  },
  postSanIn_receiveGoods: (call) => {
    const { state, params, number } = call
    const item = itemOf(call, 0)
    const address = addressBook(state).find(({ id }) => id === number('address_id'))
    if (!address) throw refuse('请选择收货地址')
    checkTradingPassword(state, params.password)
    Object.assign(item, {
      status: 3, mail_time: timeText(), name: address.name, mobile: address.mobile, province: address.province.name, city: address.city.name, area: address.area.name,
      address: `${address.street?.name ?? ''}${address.address}`,
    })
    soon(state, 15, () => Object.assign(item, { company_name: '顺丰速运', express_no: `SF1369${String(item.id).padStart(9, '0')}` }))
    return reply('邮寄申请已提交')
  },

  postSanIn_tradeSubmitInfo: ({ state, number }) => listingOf(offerOf(state, number('id'))),
  postSanIn_tradePlaceOrder: ({ state, number }) => {
    if (!addressBook(state).some(({ id }) => id === number('address_id'))) throw refuse('请选择收货地址')
    const { id, sell_price } = offerOf(state, number('storage_id'))
    return place(state, 'RT', { amount: Number(sell_price), points: 0, number: 1, storage_id: id })
  },
  postSanIn_tradePay: (call) => {
    const { state } = call
    const order = openOrder(call)
    const item = offerOf(state, Number(order.storage_id))
    return pay(call, {
      amount: order.amount, what: '购买挂卖商品',
      paid: () => {
        order.paid = true
        offers(state).splice(offers(state).indexOf(item), 1)
        storages(state).unshift({ ...item, status: 0, price: order.amount.toFixed(2), points: 0, created_at: timeText(), sell_price: undefined })
      },
    })
  },
})
