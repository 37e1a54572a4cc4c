/*
 * Takes payments at a local shop's counter, from showing the terms to crediting the buyer. Two
 * open requests tell what the shop offers, and `payAtCounter` then works out the amount and either
 * settles it through the wallet or returns an address to pay at. Recording the payment and the
 * reward both wait in one callback until the payment has gone through.
 */
import Big from 'big.js'
import { soon } from '../later'
import { cents } from '../numbers'
import type { Call, UserCall } from '../operator'
import { handlers, refuse, userHandlers } from '../operator'
import { findShop } from '../shops'
import { credits, earn, pay, spend } from '../wallet'
import { webPage } from '../webPages'
import { addCounterPayment } from './shopOrders'

// What is paid at a local shop's counter.

function shopOf({ number }: Call, name: string) {
  // The parameter's name is passed in because the requests differ: `id` on the first page, `smid`
  // afterwards.
  const shop = findShop(number(name))
  if (!shop) throw refuse('店铺不存在')
  return shop
}

/**
 * Maps a shop's id to a channel from 1 to 4; id 6 gives 3.
 */
const channelOf = (id: number) => id % 4 + 1
/** What a red envelope takes off, in percent, half of which counts. */
const envelopeRate = 10
/** What is taken off a price is cut to the cent, never rounded up. */
const partOf = (price: number, factor: number) => Big(price).times(factor).round(2, Big.roundDown).toNumber()
/** What the balance takes over where it doesn't reach. */
const balancePart = 0.5

export const counters = handlers({
  postOt_OfflineIndex: (call) => {
    const { id, logo, merchant_name, rate } = shopOf(call, 'id')
    return {
      logo,
      merchant_name,
      type: channelOf(id),
      custom_credit: rate && id % 2 ? 1 : 0,
      offline_show_rebate: rate ? 1 : 0,
      use_hb: 1,
      rate: envelopeRate,
      open_cross_pay: balancePart * 100,
      credit2_balance: 1,
      rebate_name: '佣金',
      point_name: '积分',
    }
  },
  postOt_OfflineAfter: (call) => {
    // The rate is in percent. At 5 this gives 0.05 commission and 0.5 points per yuan, the same
    // shares `payAtCounter` credits, so change them together.
    const { rate } = shopOf(call, 'smid')
    return { zg_commission_rate: rate / 100, zg_commission_point_rate: rate / 10 }
  },
})

function payAtCounter(call: UserCall) {
  const { state, number } = call
  const shop = shopOf(call, 'smid')
  const price = number('pay_price')
  // Written as a negation so that NaN is refused as well.
  if (!(price > 0)) throw refuse('请输入金额')
  // Dividing by 200 takes the percentage and halves it: 100 yuan gets 5 off.
  const envelope = number('use_hb') ? partOf(price, envelopeRate / 200) : 0
  const part = number('is_cross_pay') ? Math.min(partOf(price, balancePart), Number(credits(state).credit2)) : 0
  const amount = cents(price - envelope - part)
  // Rewards are reckoned on the full price, not on what is left after deductions.
  const paid = () => {
    addCounterPayment(state, shop, price, number('platform'))
    if (number('wanted_credit') === 1) earn(state, 'credit1', Math.floor(price * shop.rate / 10), '买单返积分')
    else if (shop.rate) earn(state, 'credit3', partOf(price, shop.rate / 100), '买单返佣')
  }
  if (number('platform') === 3) return pay(call, { amount, payType: 3, what: `${shop.merchant_name}买单`, paid }) === true
  // Taken before the outcome is known; if the payment fails, the callback below puts it back.
  if (part) spend(state, 'credit2', part, `${shop.merchant_name}买单`)
  // Paid in Alipay, which the app hears nothing of.
  soon(state, 8, agreed => agreed ? paid() : part && earn(state, 'credit2', part, '组合支付退回', 'refund'))
  const address = webPage(call, `https://cashier.velmora.example/${shop.id}?amount=${amount}`)
  return { qrcode: address, qrData: address, url: address }
}

export const counterPayments = userHandlers({ postOt_OfflineOrder: payAtCounter })
