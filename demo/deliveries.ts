import type { DeliveryOrder } from '@/common/endpoints/shopDesk'
import { soon } from './later'
import { cents } from './numbers'
import { people } from './people'
import { avatar } from './pictures'
import { shops } from './shops'
import type { State } from './state'
import { slice } from './state'
import { earn, timeText } from './wallet'

/** The shop that the demo user runs. */
export const ownShop = shops[0]

export const sender = {
  name: '老方', mobile: '13700000126', lng: ownShop.lng, lat: ownShop.lat, province: '浙江省', city: '杭州市', area: '滨江区', address: ownShop.shop_address_info.replace('滨江区', ''),
}

export const goodsTypes: Record<string, string> = { 1: '餐饮', 2: '蛋糕', 3: '鲜花', 4: '饮料', 5: '水果生鲜', 6: '日用百货', 7: '其他' }

/** Courier platforms by their fee for an easy parcel; one can't come. */
export const platforms = [
  { code: 'deer', name: '小鹿速运', fee: 8.6 },
  { code: 'swallow', name: '青燕同城', fee: 9.8 },
  { code: 'rabbit', name: '灰兔快跑', fee: 11.5 },
  { code: 'lark', name: '云雀即送', fee: 14.2 },
  { code: 'seal', name: '海狮跑腿', fee: 0 },
]

interface Delivery extends DeliveryOrder {
  door: { lat: number, lng: number }
  /** When the courier has left the shop, in milliseconds since 1970. */
  leftAt?: number
}

const rider = { delivery_name: '赵一航', delivery_phone: '13900000066' }
const front = { lat: 30.2137, lng: 120.2127 }

export function makeDelivery(order_no: string, rest: Partial<Delivery>): Delivery {
  const digits = order_no.replace(/\D/g, '').slice(-8)
  return {
    order_code: `PS${digits}`, order_no, created_at: timeText(), pickup_code: '', way_bill: '',
    sender: sender.name, sender_mobile: sender.mobile, sender_province: sender.province, sender_city: sender.city, sender_area: sender.area, sender_address: sender.address,
    receiver: '', receiver_mobile: '', receiver_province: '浙江省', receiver_city: '杭州市', receiver_area: '滨江区', receiver_address: '',
    goods_type_name: '餐饮', appointment_type: 0, total_weight: 1, total_volume: 10, total_distance: 1860, insured: 0, declared_value: 0, channel_name: platforms[0].name,
    cloud_status: 0, order_status: 0, pay_status: 0, freight: platforms[0].fee, pay_price: 0, refund_detail: [], door: front, ...rest,
  }
}

const paid = { pay_status: 1, order_status: 1, pay_price: platforms[0].fee, pickup_code: '6382', way_bill: 'XL20261201' }

/** Where a guest of the shop lives, by his place among the demo's people. */
export const homeOf = (guest: number) => ({ name: people[guest].nickname, mobile: people[guest].mobile, address: `春晓路 ${100 + guest * 13} 号 2 幢 801` })

function to(guest: number) {
  const { name, mobile, address } = homeOf(guest)
  return { receiver: name, receiver_mobile: mobile, receiver_address: address }
}

/** Couriers for orders of the shop's other guests, the newest first; the orders stand in `handlers/shopDesk.ts`. */
export const deliveries = slice('deliveries', (): Delivery[] => [
  makeDelivery('G20268003', { ...to(2), ...paid, ...rider, cloud_status: 4, created_at: timeText(0.4), leftAt: Date.now() - 50_000, remark: '汤面请端平' }),
  makeDelivery('G20268004', { ...to(11), created_at: timeText(2) }),
  makeDelivery('G20268006', { ...to(5), order_status: 2, created_at: timeText(3) }),
  makeDelivery('G20268009', { ...to(8), ...paid, ...rider, order_status: 3, cloud_status: 5, created_at: timeText(20) }),
])

/** The courier that was last sent with an order. */
export const deliveryOf = (state: State, order_no: string) => deliveries(state).find(delivery => delivery.order_no === order_no) ?? null

/** So many seconds pass from one step of a paid errand to the next. */
const steps = [{ cloud_status: 2, after: 4 }, { cloud_status: 3, after: 15 }, { cloud_status: 4, after: 15 }, { cloud_status: 5, after: 180 }]

export function sendCourier(state: State, delivery: Delivery, at = 0) {
  if (at >= steps.length) return
  const { cloud_status, after } = steps[at]
  soon(state, after, (agreed) => {
    // Given back meanwhile.
    if (![1, 5].includes(Number(delivery.order_status))) return
    if (!agreed && at === 0) {
      Object.assign(delivery, { cloud_status: 8, order_status: 2, refund_amount: delivery.pay_price, refund_status: 1 })
      earn(state, 'credit2', delivery.pay_price, '配送费退回', 'refund')
      return
    }
    Object.assign(delivery, rider, { cloud_status }, cloud_status === 4 && { leftAt: Date.now() }, cloud_status === 5 && delivery.order_status === 1 && { order_status: 3 })
    sendCourier(state, delivery, at + 1)
  })
}

/** The switch `overweight` says for how many parcels under way, the newest first, the shop is to pay more. */
export function weighDeliveries(state: State) {
  const wanted = Number(state.switches.overweight ?? 0)
  const isWeighed = ({ continuous_weight_amount }: Delivery) => Number(continuous_weight_amount) > 0
  const light = deliveries(state).filter(delivery => Number(delivery.cloud_status) >= 2 && [1, 3].includes(Number(delivery.order_status)) && !isWeighed(delivery))
  const missing = wanted - deliveries(state).filter(isWeighed).length
  for (const delivery of light.slice(0, Math.max(missing, 0))) Object.assign(delivery, { order_status: 5, continuous_weight_amount: 3.5, supplement_price: 3.5 })
  return deliveries(state)
}

/** Along three streets from the shop to the door. */
export function trackOf({ door, cloud_status, leftAt = Date.now() }: Delivery) {
  const { lat, lng } = ownShop
  const corner = lng + (door.lng - lng) * 0.55
  const points = [[lat, lng], [lat, corner], [door.lat, corner], [door.lat, door.lng]].map(([latitude, longitude]) => ({ latitude, longitude }))
  const lengths = points.slice(1).map((point, at) => Math.hypot(point.latitude - points[at].latitude, point.longitude - points[at].longitude))
  const whole = lengths.reduce((sum, length) => sum + length, 0)
  const share = Number(cloud_status) < 4 ? 0 : Number(cloud_status) > 4 ? 1 : Math.min(0.95, (Date.now() - leftAt) / 180_000)
  let left = share * whole
  let at = 0
  while (at < lengths.length - 1 && left > lengths[at]) left -= lengths[at++]
  const part = lengths[at] ? left / lengths[at] : 0
  const between = (name: 'latitude' | 'longitude') => points[at][name] + (points[at + 1][name] - points[at][name]) * part
  return {
    latitude: between('latitude'), longitude: between('longitude'), points,
    headIcon: avatar('person-biking'), courierName: rider.delivery_name, courierMobile: rider.delivery_phone,
    estimateDeliveryTime: share < 1 ? timeText(-(1 - share) * 0.4).slice(11, 16) : '',
  }
}

export const feeOf = (fee: number, weight: number, insured: number) => cents(fee + Math.max(weight - 1, 0) * 1.5 + insured * 0.01)
