/*
 * Takes a shop's delivery from quote to refund, and handles the shop's application for courier
 * service in its own name. A quote stores an offer under a pre-order code, ordering turns that
 * offer into a delivery, and paying it sends the courier. Order status 0 is unpaid, 1 paid, 2
 * cancelled, 4 refunded and 5 waiting for a surcharge; each action checks it before changing
 * anything. Offers, the application and the deliveries are kept in the state, so these steps work
 * across separate requests.
 */
import type { CourierQuote, DeliveryOrder } from '@/common/endpoints/shopDesk'
import { deliveries, feeOf, goodsTypes, makeDelivery, ownShop, platforms, sendCourier, sender, trackOf, weighDeliveries } from '../deliveries'
import { soon } from '../later'
import type { UserCall } from '../operator'
import { refuse, reply, slice, userHandlers } from '../operator'
import { goodsPicture } from '../pictures'
import { earn, pay } from '../wallet'
import { findOrder } from './shopDesk'
import { openedShop } from './shopOpening'
import { shopOrders } from './shopOrders'

/** What the platforms have offered, by their pre-order codes: each makes one order. */
const offers = slice('courierOffers', (): Record<string, { platform: string, freight: number, order_code?: string } | undefined> => ({}))

/**
 * Status 0 is not applied, 1 under review, 2 agreed and 3 refused, with the reason in msg.
 */
const application = slice('courierApplication', () => ({ status: 0, msg: '' }))

function quote({ state, number, text }: UserCall): CourierQuote[] {
  if (!goodsTypes[text('goods_type')]) throw refuse('请选择物品类型')
  // In the shop's own name it is cheaper.
  const off = application(state).status === 2 ? 1 : 0
  // A platform without a fee is still listed, with freight 0 and resultCode 105, but no offer is
  // stored for it, so its code can't be ordered. The platform's code within kdnPreOrderCode keeps
  // quotes made in the same millisecond apart. The declared value counts only when insured is set.
  return platforms.map(({ code, name, fee }) => {
    const kdnPreOrderCode = `KD${code}${Date.now()}`
    const freight = fee ? feeOf(fee - off, number('total_weight', 1), number('insured') && number('declared_value')) : 0
    if (fee) offers(state)[kdnPreOrderCode] = { platform: name, freight }
    return { channel_name: name, freight, resultCode: fee ? 100 : 105, kdnPreOrderCode, intraCode: code }
  })
}

/**
 * Twelve field names, from sender and sender_mobile to receiver_address. The bare side is the
 * person's name.
 */
const places = ['sender', 'receiver'].flatMap(side => ['', '_mobile', '_province', '_city', '_area', '_address'].map(part => side + part))

function create(call: UserCall) {
  const { state, text, number } = call
  const offer = offers(state)[text('kdn_pre_order_code')]
  if (!offer) throw refuse('报价已失效，请重新选择配送平台')
  // Sending the same offer again returns the delivery it already made instead of a second one.
  if (offer.order_code) return { order_code: offer.order_code }
  const order = findOrder(call)
  // The offer receives its order_code within this argument, which is what the check above looks
  // for next time. Platform and freight come from the stored offer, not from the request.
  const delivery = makeDelivery(order.order_no, {
    ...Object.fromEntries(places.map(name => [name, text(name)])),
    order_code: offer.order_code = `PS${Date.now()}`,
    goods_type_name: goodsTypes[text('goods_type')],
    appointment_type: number('appointment_type'), appointment_time: text('appointment_time'), total_weight: number('total_weight'), total_volume: number('total_volume'),
    insured: number('insured'), declared_value: number('declared_value'), remark: text('remark'), channel_name: offer.platform, freight: offer.freight,
    door: { lat: number('receiver_latitude'), lng: number('receiver_longitude') },
  })
  deliveries(state).unshift(delivery)
  // The guest sees it too.
  const own = shopOrders(state).find(({ order_no }) => order_no === order.order_no)
  // The order holds the same object as the deliveries list, not a copy.
  if (own) own.kdniao_order = delivery
  return { order_code: delivery.order_code }
}

/**
 * Reads through weighDeliveries like the list and getOt_checkOrder, so that paying and refunding
 * judge by the same statuses as those show.
 */
function find({ state, text }: UserCall) {
  const delivery = weighDeliveries(state).find(({ order_code }) => order_code === text('order_code'))
  if (!delivery) throw refuse('配送单不存在')
  return delivery
}

/**
 * Takes either the surcharge of a status 5 delivery or the first payment of a status 0 one.
 * Nothing on the delivery changes until pay calls `paid`.
 */
function payDelivery(call: UserCall) {
  const delivery = find(call)
  const { order_status, supplement_price = 0, freight, pay_price, cloud_status } = delivery
  if (order_status === 5) {
    return pay(call, {
      amount: supplement_price, what: '配送超重补差',
      // The surcharge is added to what was paid: 12 and then 3 make 15, which is also what a later
      // refund gives back. With a cloud_status below 5 the delivery returns to status 1, otherwise
      // it goes to 3.
      paid: () => Object.assign(delivery, { order_status: Number(cloud_status) < 5 ? 1 : 3, supplement_price: 0, pay_price: Number(pay_price) + Number(supplement_price) }),
    })
  }
  if (order_status !== 0) throw refuse('订单状态已变化')
  return pay(call, {
    amount: freight, what: '商家配送',
    paid: () => {
      // Both numbers derive from the order code: PS1234567890123 gives the pickup code 0123 and
      // the way bill XL1234567890123.
      Object.assign(delivery, { order_status: 1, pay_status: 1, pay_price: freight, pickup_code: delivery.order_code.slice(-4), way_bill: `XL${delivery.order_code.slice(2)}` })
      sendCourier(call.state, delivery)
    },
  })
}

const positions: Record<string, { lat: number, lng: number } | undefined> = { 浙江省: { lat: 30.2137, lng: 120.2127 }, 上海市: { lat: 31.2335, lng: 121.5052 }, 北京市: { lat: 39.9832, lng: 116.3157 } }

export const couriers = userHandlers({
  getOt_checkOrder: ({ state }) => {
    // One unpaid surcharge blocks any new delivery order.
    if (weighDeliveries(state).some(({ order_status }) => order_status === 5)) throw refuse('您有超重的配送订单未补差价，请先补差后再下单')
    return null
  },
  getOt_addressInfos: (call) => {
    const { name = '', mobile = '', province = '', city = '', area = '', address = '' } = findOrder(call)
    return { mechant: sender, user: { name, mobile, province, city, area, address, lng: '', lat: '' } }
  },
  getOt_goodsType: () => ({ list: goodsTypes, service_agreement: '<p>1. 配送费以下单时所选平台的报价为准。</p><p>2. 骑手接单前可以申请退款；接单后取消可能产生逆向费用。</p><p>3. 实际重量超过预估的，需补足差价。</p>' }),
  // Matches by the province at the start of the address; other addresses get an empty object.
  getAd_RegionByRegion: ({ text }) => Object.entries(positions).find(([province]) => text('address').startsWith(province))?.[1] ?? {},
  postOt_preCreate: quote,
  postOt_orderCreate: create,
  postOt_orderPay: payDelivery,
  getOt_deliveryList: ({ state, text, page }) => {
    const rows = openedShop(state) ? [] : weighDeliveries(state)
    // Compared as text, so that '0' picks status 0 while an empty type picks everything.
    return { list: page(rows.filter(({ cloud_status }) => !text('type') || String(cloud_status) === text('type'))) }
  },
  getOt_deliveryDetail: find,
  getOt_OrderDeliveryDetail: find,
  getOt_track: call => trackOf(find(call)),
  postOt_cancel: (call) => {
    const delivery = find(call)
    // Only an unpaid delivery can be cancelled, so there is no money to return; a paid one goes
    // through the refund.
    if (delivery.order_status !== 0) throw refuse('订单状态已变化')
    delivery.order_status = 2
    return reply('取消成功')
  },
  postOt_refund: (call) => {
    const delivery: DeliveryOrder = find(call)
    if (delivery.order_status !== 1 || Number(delivery.cloud_status) > 1) throw refuse('骑手已接单，无法退款')
    // Leaving status 1 is what makes a second refund request fail the check above.
    Object.assign(delivery, { order_status: 4, cloud_status: 7, refund_amount: delivery.pay_price, refund_status: 1 })
    earn(call.state, 'credit2', delivery.pay_price, '配送费退回', 'refund')
    return reply('申请成功')
  },

  getOt_getKdApply: ({ state }) => ({
    ...application(state),
    goods_type: goodsTypes,
    info: {
      merchant_type: 2, merchant_name: ownShop.merchant_name, contact_name: '方建国', mobile: sender.mobile, door_picture: ownShop.logo, shop_address: '浙江省-杭州市-滨江区', shop_address_info: sender.address,
      open_time: ownShop.open_time, business_license: goodsPicture('page-facing-up'), business_license_code: '91330108MA2KXN1234', id_card_front: goodsPicture('identification-card'), id_card_back: goodsPicture('identification-card', 1),
      id_card_name: '方建国', id_card: '330108197805120017',
    },
  }),
  postOt_kdApply: ({ state, text }) => {
    if (application(state).status === 1) throw refuse('申请正在审核中')
    if (!text('hand_pic') || !text('goods_type')) throw refuse('资料不完整')
    // A refused or agreed application can be sent again. Until the new decision the status is 1,
    // so quote doesn't take its 1 off the fee.
    Object.assign(application(state), { status: 1, msg: '' })
    soon(state, 10, agreed => Object.assign(application(state), agreed ? { status: 2 } : { status: 3, msg: '手持身份证照片不清晰，请重新拍摄' }))
    return reply('提交成功')
  },
})
