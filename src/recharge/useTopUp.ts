import { shallowRef } from 'vue'
import type { BillOffer, BillOrder, CoinOrder, Deduction } from '@/common/endpoints/recharge'
import type { Figure } from '@/common/records'
import { ask } from '@/common/send'
import { useDeductions } from '@/components/order/useDeductions'
import type QPay from '@/components/quillon/q-pay.vue'
import { useCheckout } from '@/payment/useCheckout'

const noDeduction: Deduction = { coupon_name: '', coupon_switch: 0, coupon_type: -1 }
/** Coins always take points, and nobody is asked about it. */
const coinDeduction: Deduction = { coupon_name: '', coupon_switch: 1, coupon_type: 1 }

const families = {
  bill: { place: 'postRec_placeOrder', pay: 'postRec_handlePay', orders: 'postRec_orderList', model: 'voucherCenter' },
  coin: { place: 'postRecTr_PlaceOrder', pay: 'postRecTr_HandlePay', orders: 'postRecTr_orderList', model: 'kscoin' },
} as const

export interface TopUpOptions {
  family: keyof typeof families
  /** The part of the price that the balance may pay, in percent. */
  rate?: () => Figure | undefined
  /** What the page adds to the order. */
  fields: () => Record<string, unknown>
  /** Asks for the offers anew. */
  renew: () => Promise<BillOffer[] | undefined>
}

/** The offer that something is topped up with, and the way from there to a paid order. `BillPage` draws it. */
export function useTopUp({ family, rate, fields, renew }: TopUpOptions) {
  const { place, pay: endpoint, orders, model } = families[family]
  const isBill = family === 'bill'

  /** The page's `q-pay`. */
  const pay = shallowRef<InstanceType<typeof QPay>>()
  const chooseItem = shallowRef<BillOffer>()
  const deduction = shallowRef(noDeduction)

  const deductions = useDeductions({
    offer: () => chooseItem.value && { ...chooseItem.value, price: chooseItem.value.sale_price, saving: chooseItem.value.saving_money },
    takesPoints: () => deduction.value.coupon_switch === 1 && deduction.value.coupon_type === 1,
    rate,
  })
  const { points, balance, amount, spending } = deductions

  /** Something suggested now would change what the buyer has agreed to. */
  let isOrdered = false

  function drop() {
    isOrdered = false
    chooseItem.value = undefined
    deduction.value = noDeduction
    deductions.reset()
  }

  async function choose(offer: BillOffer) {
    drop()
    chooseItem.value = offer
    if (isBill) {
      const answer = await ask('postRec_checkCoupon', { source: offer.source })
      if (!answer || chooseItem.value !== offer) return
      deduction.value = answer
    }
    else {
      deduction.value = coinDeduction
    }
    if (!isOrdered) deductions.suggestPoints()
  }

  const { submit, submitting: busy } = useCheckout({
    place: {
      name: place,
      params: () => ({
        ...fields(),
        product_id: chooseItem.value?.id,
        pay_price: amount.value,
        use_coupon: points.value ? 1 : 0,
        point_price: chooseItem.value?.point_price,
        coupon_price: chooseItem.value?.coupon_price,
        ...isBill
          ? {
            coupon_type: points.value ? deduction.value.coupon_type : '',
            voucher_price: points.value ? chooseItem.value?.voucher_price : '',
            is_cross_pay: balance.value ? 1 : 0,
          }
          : { coupon_type: 1 },
      }),
      order: placed => ({ ...placed, ...spending() }),
      refused: () => void renewOffer(),
      unpaid: {
        rows: (): Promise<(BillOrder | CoinOrder)[] | undefined> =>
          ask(orders, { page: 1, page_size: 10, order_status: 1 }, { warning: false }),
        id: ({ order_no }) => order_no,
        fits: order => String(order.charge_no) === fields().charge_no && Number(order.sale_price) === Number(chooseItem.value?.sale_price),
        take: ({ order_no, pay_price }) => ({ order_no, pay_price, ...spending() }),
      },
    },
    model,
    pay: ({ order_no, pay_price, points, balance }) => pay.value?.start({
      endpoint,
      params: { order_no, pay_price },
      orderNo: order_no,
      amount: pay_price,
      model,
      points,
      extra: 0,
      balance,
      result: { open: 'push', model },
    }),
  })

  /** What has become dearer, or is sold no more, would be refused at each tap. */
  async function renewOffer() {
    const former = chooseItem.value
    const offers = await renew()
    if (!offers || !former || chooseItem.value !== former) return
    const offer = offers.find(({ id }) => id === former.id)
    if (!offer) drop()
    else if (JSON.stringify(offer) === JSON.stringify(former)) chooseItem.value = offer
    else await choose(offer)
  }

  function placeOrder() {
    isOrdered = true
    return submit()
  }

  return { pay, chooseItem, choose, drop, deductions, placeOrder, busy }
}
