import type { ChargingStation, PricePeriod } from '@/common/endpoints/charging'
import type { FuelStation } from '@/common/endpoints/deals'
import type { ChargingOrder, FuelOrder } from '@/common/endpoints/partnerOrders'
import { chargingScene } from '../vehiclePictures'
import { soon } from '../later'
import { cents } from '../numbers'
import type { Call } from '../operator'
import { handlers, refuse, slice, userHandlers } from '../operator'
import { people } from '../people'
import { shopFront } from '../pictures'
import { timeText } from '../wallet'
import { webPage } from '../webPages'

// Fuel and electricity for cars. What the user buys at the partner's stands in the orders a moment later.

const centre = { lat: 30.2084, lng: 120.212 }

const kilometres = (north: number, east: number, from = centre) =>
  cents(Math.hypot((centre.lat - from.lat) * 111 + north, (centre.lng - from.lng) * 96 + east))

type ToldFuel = [name: string, address: string, north: number, east: number, price: number, offers?: string]

const cityPrice = 7.89

const toldFuel: ToldFuel[] = [
  ['滨江江南大道加油站', '滨江区江南大道 1200 号', 0.8, 0.4, 7.12, '满 200 减 10，新客再减 5'], ['长河加油站', '滨江区长河路 520 号', -1.2, 0.9, 7.05, '会员日每升再降 0.2'], ['钱江三桥加油站', '滨江区滨盛路 2100 号', 1.9, -1.4, 7.25],
  ['时代大道加油站', '滨江区时代大道 88 号', -2.6, -1.8, 6.98, '洗车 1 元'], ['西兴加油站', '滨江区西兴路 1999 号', 2.8, 2.1, 7.89], ['浦沿加油站', '滨江区浦沿路 310 号', -3.5, 1.2, 7.18],
  ['风情大道加油站', '萧山区风情大道 1780 号', -4.2, 3.9, 6.89, '满 300 减 20'], ['机场高速加油站', '萧山区机场高速南侧', 5.4, 6.8, 7.32], ['湘湖加油站', '萧山区湘湖路 66 号', -7.5, 3.2, 6.95], ['之江加油站', '西湖区之江路 158 号', 3.1, -6.2, 7.2],
  ['转塘加油站', '西湖区转塘街 18 号', -6.1, -9.4, 7.02], ['临浦加油站', '萧山区临浦大道 77 号', -18.5, 4.3, 6.79, '夜间满 200 减 15'],
]

/** 95 costs more. */
const gradeOf = (oil: string) => oil === '95#' ? { itemName: '95#', more: 0.55 } : { itemName: '92#', more: 0 }

const fuelStation = ([storeName, address, north, east, price, huiLabels = '']: ToldFuel, at: number, oil: string, from?: typeof centre): FuelStation => {
  const { itemName, more } = gradeOf(oil)
  return {
    storeId: 601 + at, storeName, storeLogo: shopFront('fuel-pump'), storePrice: cents(price + more), cityPrice: cents(cityPrice + more), address, huiLabels, itemName,
    distance: kilometres(north, east, from), lat: centre.lat + north / 111, lon: centre.lng + east / 96,
  }
}

const fuelOrder = (at: number, more: Partial<FuelOrder> = {}): FuelOrder => ({
  cityName: '杭州市', storeName: toldFuel[at][0], payStatus: 1, refundStatus: 0, orderId: `XJ${Date.now()}${at}`, gunNo: at + 3, itemName: '92#', quantity: '28.09',
  totalMoney: 22163, realMoney: 20000, payTime: timeText(), refundTime: '', ...more,
})

const fuelOrders = slice('fuelOrders', () => [
  fuelOrder(0, { orderId: 'XJ202612280012', payTime: timeText(90) }), fuelOrder(3, { orderId: 'XJ202612200871', refundStatus: 1, payTime: timeText(280), refundTime: timeText(278) }),
  fuelOrder(1, { orderId: 'XJ202612110334', payStatus: 0, payTime: '' }),
])

const isUnder: Record<number, ((order: FuelOrder) => boolean) | undefined> = {
  0: ({ payStatus }) => !payStatus, 1: ({ payStatus, refundStatus }) => Boolean(payStatus) && !refundStatus, 2: ({ refundStatus }) => Boolean(refundStatus),
}

type ToldPeriod = [start: number, end: number, electricity: number, service: number]

const day: ToldPeriod[] = [[7, 10, 0.68, 0.4], [10, 10.5, 0.96, 0.4], [10.5, 11, 0.88, 0.4], [11, 14, 0.58, 0.4], [14, 18, 0.68, 0.4], [18, 23, 1.06, 0.4], [23, 7, 0.32, 0.4]]

const hour = (value: number) => `${String(Math.floor(value)).padStart(2, '0')}:${value % 1 ? '30' : '00'}:00`

const policies = (service: number) => day.map(([start, end, elecPrice, fee]): PricePeriod => ({ startTime: hour(start), endTime: hour(end), elecPrice, sevicePrice: cents(fee - service) }))

type ToldCharging = [name: string, address: string, north: number, east: number, fast: [free: number, all: number], slow: [free: number, all: number], parking: string, tags: string[]]

const toldCharging: ToldCharging[] = [
  ['江南大道星光充电站', '滨江区江南大道 228 号星光天地东侧', 0.9, 0.8, [5, 12], [6, 10], '限时免费停车', ['地上', '24小时营业', '卫生间', '便利店']],
  ['滨江宝龙城充电站', '滨江区滨盛路 3867 号地下二层', -1.4, 1.1, [0, 16], [3, 8], '充电停车减免', ['地下', '24小时营业', '餐饮']],
  ['长河公园充电站', '滨江区长河路 600 号南门', 1.6, -2.2, [8, 8], [0, 0], '停车免费', ['地上', '卫生间']],
  ['奥体中心充电站', '滨江区飞虹路 3 号 P5 停车场', 3.2, 2.6, [22, 40], [11, 20], '限时免费停车', ['地上', '24小时营业', '雨棚']],
  ['湘湖游客中心充电站', '萧山区湘湖路 188 号', -6.3, 2.9, [0, 0], [4, 12], '停车收费', ['地上', '卫生间']],
]

function chargingStation([stationName, address, north, east, fast, slow, parking, tags]: ToldCharging, at: number, from?: typeof centre): ChargingStation {
  const now = new Date().getHours() + new Date().getMinutes() / 60
  const [start, end, electricity, service] = day.find(([start, end]) => start <= now && now < end) ?? day[day.length - 1]
  return {
    stationId: 801 + at, stationName, pictures: [0, 1, 2, 3].map(chargingScene), openTime: '00:00-24:00', address, distance: cents(kilometres(north, east, from)),
    stationLat: centre.lat + north / 111, stationLng: centre.lng + east / 96,
    chargeTagList: [{ tagName: parking, tagType: 1, tagDesc: '充电车辆免费停 2 小时，超出 5 元/小时' }, ...tags.map(tagName => ({ tagName, tagType: 2 }))],
    directFreeCount: fast[0], directCount: fast[1], directFeeRemark: cents(electricity + service).toFixed(2), directPolicies: policies(0),
    alternateFreeCount: slow[0], alternateCount: slow[1], alternateFeeRemark: cents(electricity + service - 0.15).toFixed(2), alternatePolicies: policies(0.15),
    currentTime: `${hour(start)}-${hour(end)}`,
  }
}

const chargingOrder = (at: number, more: Partial<ChargingOrder> = {}): ChargingOrder => ({
  orderId: `KD${Date.now()}`, chargeStationName: toldCharging[at][0], chargeStationCode: `A${String(at + 7).padStart(3, '0')}`, payMoney: '32.40', rebate_price: 0.65, rebate_point: 6, orderStatus: 4,
  startChargeTime: timeText(1), endChargeTime: timeText(), payDate: timeText(), ...more,
})

const chargingOrders = slice('chargingOrders', () => [
  chargingOrder(0, { orderId: 'KD202612290017', startChargeTime: timeText(61), endChargeTime: timeText(60), payDate: timeText(60) }),
  chargingOrder(3, { orderId: 'KD202612210233', orderStatus: 3, payMoney: '18.90', rebate_price: 0, rebate_point: 0, startChargeTime: timeText(250), endChargeTime: timeText(249), payDate: '' }),
])

export const vehicles = handlers({
  getTa_xjStation: ({ number, text, page }) => {
    const from = number('lat') ? { lat: number('lat'), lng: number('lon') } : undefined
    const found = toldFuel
      .map((told, at) => fuelStation(told, at, text('oil'), from))
      .filter(({ distance }) => !number('distance') || Number(distance) <= number('distance'))
    const field = text('order_by') === 'price' ? 'storePrice' : 'distance'
    return page(text('order_by') ? found.sort((one, other) => Number(one[field]) - Number(other[field])) : found)
  },
  postKd_list: ({ number, page }) => ({ list: page(toldCharging.map((told, at) => chargingStation(told, at, number('lat') ? { lat: number('lat'), lng: number('lng') } : undefined))) }),
  postKd_listDetail: ({ number }) => {
    const at = number('stationId') - 801
    if (!toldCharging[at]) throw refuse('电站不存在')
    return { info: chargingStation(toldCharging[at], at, number('lat') ? { lat: number('lat'), lng: number('lng') } : undefined), point_switch: 1 }
  },
})

const charge = (call: Call) => {
  const { state, text } = call
  soon(state, 5, () => chargingOrders(state).unshift(chargingOrder(0)))
  return { url: webPage(call, `https://charging.velmora.example/pile${text('qrCode') ? `?code=${encodeURIComponent(text('qrCode'))}` : ''}`), seq: Date.now() }
}

export const vehicleOrders = userHandlers({
  getTa_xjGetPoint: () => ({ point_switch: 1 }),
  getTa_xjGetUrl: (call) => {
    const { state, number, text } = call
    const at = number('storeId') - 601
    if (!toldFuel[at]) throw refuse('加油站已下线')
    soon(state, 5, () => fuelOrders(state).unshift(fuelOrder(at, { itemName: text('oil') })))
    return { link: webPage(call, `https://fuel.velmora.example/station/${number('storeId')}?oil=${encodeURIComponent(text('oil'))}`) }
  },
  getTa_xjOrderList: ({ state, page, number }) => ({ list: page(fuelOrders(state).filter(isUnder[number('status')] ?? (() => true))) }),

  postKd_scanUrl: charge,
  postKd_inputUrl: charge,
  getKd_orderList: ({ state, page }) => ({ list: page(chargingOrders(state)) }),
  getKd_orderTteamList: ({ page }) => ({
    list: page(people.map(({ nickname }, at) => ({
      trade_id: `KDT2026${1200 + at}`, nickname, pay_price: cents(18.6 + at * 4.2), order_status: at % 3 ? '已结算' : '待结算', rebate: at % 2 ? `${cents(0.3 + at * 0.1)}佣金` : '5积分',
      time: [{ name: '下单时间:', time: timeText(at * 30 + 8) }, ...at % 3 ? [{ name: '结算时间:', time: timeText(at * 30) }] : []],
    }))),
  }),
})
