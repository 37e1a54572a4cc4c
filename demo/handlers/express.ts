/*
 * Quotes, creates and follows parcels for the express pages, with a fixed set of carriers and
 * sample parcels. A quote is worked out from the form; create repeats that calculation, checks the
 * price that the app sends and stores an unpaid parcel. Paying gives it a waybill and a pickup
 * code, and a delayed step has it collected. order_status says where the order stands and
 * status_code where the parcel is, and both decide which calls are accepted. Lookups go through
 * weigh first, so that the overweight switch takes effect at the next request.
 */
import dayjs from 'dayjs'
import type { CarrierQuote, ExpressOrder } from '@/common/endpoints/express'
import { soon } from '../later'
import { cents } from '../numbers'
import type { UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { goodsPicture } from '../pictures'
import type { State } from '../state'
import { earn, pay, spend, timeText } from '../wallet'

const categories = { 1: '服饰', 2: '文件', 3: '食品', 4: '数码产品', 5: '图书', 6: '生活用品', 7: '其他' }

interface Carrier extends Pick<CarrierQuote, 'company_subhead' | 'company_label' | 'company_new_user_discount' | 'company_order_discount' | 'company_order_num'> {
  id: number
  name: string
  picture: string
  /** For the first kilogram and for each further one. */
  first: number
  more: number
  /**
   * Carriers without insurance drop out of the quotes as soon as a premium is due.
   */
  insures: boolean
}

const carriers: Carrier[] = [
  { id: 1, name: '小鹿速运', picture: 'deer', first: 8.5, more: 2, insures: true, company_subhead: '最快1小时上门，后天送达', company_label: '时效快', company_new_user_discount: 3 },
  { id: 2, name: '白鸽快递', picture: 'dove', first: 6.8, more: 1.5, insures: true, company_subhead: '2小时内上门，3天送达', company_label: '价格低', company_order_discount: 1, company_order_num: 3 },
  { id: 3, name: '海豚物流', picture: 'dolphin', first: 12, more: 1.2, insures: true, company_subhead: '大件更划算，送货上楼' },
  { id: 4, name: '松鼠邮政', picture: 'chipmunk', first: 5, more: 2.5, insures: false, company_subhead: '乡镇也能送到' },
]

const cityCarriers: Carrier[] = [
  { id: 11, name: '飞兔急送', picture: 'rabbit', first: 15, more: 2, insures: false },
  { id: 12, name: '小马跑腿', picture: 'horse', first: 18.8, more: 1, insures: false },
]

function quotes({ number, text }: UserCall, offered: Carrier[]): CarrierQuote[] {
  const weight = number('package_weight', 1)
  // Insurance costs half a percent of the declared value: 1000 gives a premium of 5.
  const premium = cents(number('insured') * 0.005)
  // told keeps only the company_ fields that a carrier really has. It is spread after the zeros
  // and empty texts, which fill in for the rest.
  return offered.filter(({ insures }) => insures || !premium).map(({ id, name, picture, first, more, insures, ...told }) => {
    // The first kilogram is in the base price, so one less is charged on top. 小鹿速运 with 3 kg and a
    // premium of 5 costs 8.5 + 2 * 2 + 5 = 17.5.
    const price = cents(first + more * (weight - 1) + premium)
    return {
      channel_id: id, channel_name: name, logo: goodsPicture(picture), way_bill: '', price, price_insured: premium, price_more: more,
      allow_insured: insures ? 1 : 0, purchase_price: cents(price * 0.8), official_price: cents(price * 1.5), market_price: cents(price * 1.5),
      company_subhead: '', company_label: '', company_new_user_discount: 0, company_order_discount: 0, company_order_num: 0, ...told,
      company_end_time: dayjs().endOf('month').format('YYYY-MM-DD HH:mm:ss'),
      point_price: 200, coupon_price: 2, cross_credit2: 4, yida_type: text('express_type'), yida_business: 'standard', source: 'demo',
    }
  })
}

/**
 * Spread first into every parcel, so that the fields set after it win.
 */
const nothing = {
  pickup_code: '', delivery_phone: '', insured: 0, point_price: 0, coupon_price: 0, cross_pay_credit2: 0, company_discount: 0, remark: '', rebate_price: 0, rebate_point: 0,
  refund_amount: 0, refund_status: 0, award_point: 0, record_supplement_price: 0, supplement_price: 0,
}

function sample(at: number, carrier: Carrier, [receiver, receiver_city]: [string, string], weight: number, hoursAgo: number, rest: Partial<ExpressOrder>): ExpressOrder {
  // Calculated like a quote, but without insurance: 12 kg with 海豚物流 give 12 + 1.2 * 11 = 25.2.
  const price = cents(carrier.first + carrier.more * (weight - 1))
  return {
    ...nothing, order_sn: `EX2026120110${8100 + at}`, way_bill: `XL20261201${8100 + at}`, logo: goodsPicture(carrier.picture), channel_name: carrier.name,
    sender: '林小满', sender_city: '杭州市', receiver, receiver_city, package_name: '服饰', package_weight: weight, freight: price, price, pay_price: price,
    created_at: timeText(hoursAgo), order_status: 1, pay_status: 1, status_code: 2, status_name: '运输中', delivery_phone: '13900000066', ...rest,
  }
}

/**
 * The newest comes first. create puts new parcels in front, and both its check for a repeated form
 * and weigh rely on this order.
 */
const parcels = slice('parcels', (): ExpressOrder[] => [
  sample(6, carriers[0], ['周舟', '上海市'], 1, 5, { order_status: 0, pay_status: 0, pay_price: 0, status_code: 0, status_name: '待支付', way_bill: '', delivery_phone: '' }),
  sample(5, carriers[0], ['周远', '成都市'], 3, 8, { status_code: 1, status_name: '待揽收', pickup_code: '638204', remark: '请带一个大号纸箱', rebate_price: 0.85, rebate_point: 12 }),
  sample(4, carriers[1], ['林妈妈', '北京市'], 2, 30, {}),
  sample(3, carriers[2], ['陈一诺', '广州市'], 12, 52, { package_name: '生活用品' }),
  sample(2, carriers[1], ['王小川', '南京市'], 1, 300, { order_status: 3, status_name: '已签收', package_name: '图书' }),
  sample(1, carriers[0], ['周舟', '上海市'], 1, 500, { order_status: 4, status_name: '已退款', refund_status: 2, refund_amount: 8.5, package_name: '文件' }),
])

/** So many parcels are there from the start. */
const samples = 6

const balanced = { order_status: 1, status_name: '运输中', record_supplement_price: 0, supplement_price: 0 }
/**
 * Status 99 waits for the extra payment. The 5 to pay equals overweight_freight 4 plus
 * freight_haocai 1.
 */
const heavier = {
  order_status: 99, status_code: 2, status_name: '待补差', overweight_weight: 2, overweight_freight: 4, freight_haocai: 1, change_bill_freight: 0, freight_insured: 0,
  record_supplement_price: 5, supplement_price: 5,
}

/** The switch `overweight` says for how many parcels under way, the newest first, the user is to pay more. */
function weigh(state: State) {
  const wanted = Number(state.switches.overweight ?? 0)
  // Also counts parcels whose extra payment is done, because paying clears supplement_price but
  // not record_supplement_price. Otherwise each payment would make the next parcel overweight.
  const weighed = parcels(state).filter(order => Number(order.record_supplement_price) > 0)
  const others = parcels(state).filter(order => order.order_status === 1 && !weighed.includes(order))
  // With 2 wanted and 1 already weighed, one more is marked. The maximum with 0 matters, because
  // slice with a negative end would take nearly all of them.
  for (const order of others.slice(0, Math.max(wanted - weighed.length, 0))) Object.assign(order, heavier)
  // Switching off releases only the parcels that still wait for payment. A lower number other than
  // 0 releases none.
  if (!wanted) weighed.filter(order => order.order_status === 99).forEach(order => Object.assign(order, balanced))
  return parcels(state)
}

function find({ state, text }: UserCall) {
  const order = weigh(state).find(({ order_sn }) => order_sn === text('order_sn'))
  if (!order) throw refuse('订单不存在')
  return order
}

/** The form that came last: a browser that has lost the connection may send it twice. */
const latest = slice('latestParcel', () => ({ form: '', time: 0 }))

function create(call: UserCall) {
  const { state, text, number } = call
  const form = JSON.stringify(call.params)
  // The same form within a second returns the newest parcel, which is the one the first request
  // has made, instead of adding another.
  if (latest(state).form === form && Date.now() - latest(state).time < 1000) return parcels(state)[0]
  const offered = number('express_type') === 1 ? cityCarriers : carriers
  const quote = quotes(call, offered).find(({ channel_id }) => channel_id === number('channel_id'))
  if (!quote) throw refuse('该快递暂不可用，请重新选择')
  // The price is worked out anew from the form, and the app's figure serves only for comparison. A
  // changed weight or insurance thus needs a new quote.
  if (Number(quote.price) !== number('freight')) throw refuse('运费已变化，请重新选择快递公司')
  const isLocal = offered === cityCarriers
  // 200 points are worth 2. Parcels within the city get neither points, balance nor discount.
  const points = number('use_coupon') === 1 && !isLocal ? 200 : 0
  const balance = number('is_cross_pay') === 1 && !isLocal ? 4 : 0
  const discount = isLocal ? 0 : Number(quote.company_new_user_discount || quote.company_order_discount)
  // Can fall below 0: 8.5 - 3 - 2 - 4 gives -0.5, and the price is then set to 0.01. Points and
  // balance are only noted here and not yet taken.
  const rest = cents(Number(quote.price) - discount - points / 100 - balance)
  const order: ExpressOrder = {
    ...nothing, order_sn: `EX${Date.now()}`, way_bill: '', logo: quote.logo, channel_name: quote.channel_name, created_at: timeText(),
    sender: text('sender'), sender_city: text('sender_city') || text('sender_province'), receiver: text('receiver'), receiver_city: text('receiver_city') || text('receiver_province'),
    package_name: text('package_name'), package_weight: number('package_weight'), remark: text('remark'), freight: quote.price, insured: quote.price_insured,
    point_price: points, coupon_price: points / 100, cross_pay_credit2: balance, company_discount: discount, price: rest < 0 ? 0.01 : rest, pay_price: 0,
    order_status: 0, pay_status: 0, status_code: 0, status_name: '待支付',
  }
  parcels(state).unshift(order)
  // Remembered only after the parcel is stored, so a form that was refused can be sent again at
  // once.
  Object.assign(latest(state), { form, time: Date.now() })
  return { order_sn: order.order_sn, price: order.price }
}

function payParcel(call: UserCall) {
  const { state } = call
  const order = find(call)
  if (order.order_status === 99) {
    return pay(call, {
      amount: order.supplement_price ?? 0, what: '快递超重补差',
      // record_supplement_price has to stay, since weigh recognises by it that this parcel has had
      // its turn.
      paid: () => Object.assign(order, { order_status: 1, status_name: '运输中', supplement_price: 0 }),
    })
  }
  if (order.order_status !== 0) throw refuse('订单状态已变化')
  return pay(call, {
    amount: order.price, points: order.point_price, what: '寄快递',
    paid: () => {
      // The balance is taken only once the payment has gone through, so an abandoned parcel costs
      // nothing.
      if (Number(order.cross_pay_credit2)) spend(state, 'credit2', order.cross_pay_credit2, '寄快递抵扣')
      earn(state, 'credit1', 5, '寄快递奖励')
      // The codes follow from the order number: EX1234567890123 gives the waybill XL1234567890123
      // and the pickup code 890123.
      Object.assign(order, {
        order_status: 1, pay_status: 1, status_code: 1, status_name: '待揽收', pay_price: order.price, award_point: 5,
        way_bill: `XL${order.order_sn.slice(2)}`, pickup_code: order.order_sn.slice(-6), delivery_phone: '13900000066',
      })
      soon(state, 120, (fetched) => {
        // A parcel cancelled in the meantime has status_code 4, and an overweight one has 2; both
        // are left as they are.
        if (fetched && order.status_code === 1) Object.assign(order, { status_code: 2, status_name: '运输中' })
      })
    },
  })
}

function refund(call: UserCall) {
  const order = find(call)
  // Only a paid parcel that still waits for collection has status_code 1. Unpaid ones have 0 and
  // go through postEx_cancel. The 4 set below keeps a second refund out.
  if (order.status_code !== 1) throw refuse('快递员已取件，不能取消')
  earn(call.state, 'credit2', order.pay_price, '快递订单退款', 'refund')
  Object.assign(order, { order_status: 4, status_code: 4, status_name: '已取消', refund_status: 2, refund_amount: order.pay_price })
  return reply('订单已取消')
}

function trackOf({ status_code, order_status, channel_name, created_at }: ExpressOrder) {
  const steps = [`${created_at} ${channel_name}已接单，快递员孙立将上门取件`, `${created_at} 快递员已取件，包裹正发往目的地`, '包裹已签收，感谢使用']
  // A delivered parcel shows three steps, one waiting for collection shows one, and any other
  // shows two. The newest step comes first.
  return steps.slice(0, order_status === 3 ? 3 : status_code === 1 ? 1 : 2).reverse()
}

/** Also for guests, who may look at the form. */
export const expressTexts = handlers({
  postEx_productCategory: () => categories,
  postEx_agreement: () => ({ agreement_title: '快递服务协议', agreement: '<p>请如实填写物品信息，并当面与快递员核对重量。</p><p>贵重物品请保价；易燃、易爆等违禁品不能寄送。</p>' }),
  postEx_messageRemark: () => ['请带一个大号纸箱', '请带防水袋', '上门前请打电话', '易碎，请轻放'],
})

export const express = userHandlers({
  postEx_checkChannel: call => quotes(call, carriers),
  postEx_queryDeliverPrice: call => quotes(call, cityCarriers),
  postEx_create: create,
  postEx_pay: payParcel,
  postEx_refundOrder: refund,
  postEx_cancel: (call) => {
    const order = find(call)
    // Before the payment nothing has been taken, so there is no money to return.
    if (order.order_status !== 0) throw refuse('订单状态已变化')
    Object.assign(order, { order_status: 2, status_name: '用户取消' })
    return reply('已取消')
  },
  // The status is compared as text, so '0' counts as a filter for unpaid parcels, while an empty
  // text lists everything.
  postEx_list: ({ state, text, page }) => ({
    data: page(weigh(state).filter(({ order_status }) => !text('order_status') || String(order_status) === text('order_status'))),
  }),
  postEx_teamlist: ({ page }) => ({
    list: page([
      { nickname: '小鱼', order_sn: 'EX20261201109001', pay_price: 9.8, status: 1, credittype: 'credit3', settlement_price: 0.49, second_type_name: '直推' },
      { nickname: '阿宽', order_sn: 'EX20261128109002', pay_price: 22, status: 2, credittype: 'credit1', settlement_price: 11, second_type_name: '间推', settlement_time: timeText(70) },
    ]),
  }),
  postEx_detail: find,
  postEx_queryTrance: call => trackOf(find(call)),
  // The welcome gift compares the number of parcels with samples, so that constant has to match
  // the length of the list in parcels.
  postEx_checkOrder: ({ state }) => ({
    count: weigh(state).filter(({ order_status }) => order_status === 99).length,
    supplement_index_pop: 1,
    notice: '',
    // Until the user has sent a parcel of his own.
    express: {
      status: parcels(state).length > samples ? 0 : 1, custom_back_img: '', custom_back_title: '新人寄件礼', new_user_discount: 3, order_num: 0, order_discount: 0,
      company_list: carriers.map(({ name }) => name), custom_back_button: '立即寄件',
    },
  }),
})
