import type { AdoptionQuote } from '@/common/endpoints/levelGoods'
import { showToast } from '@/common/feedback'
import type { GoodsLine } from '@/components/order/OrderGoods.vue'
import type { Checkout } from '@/payment/useCheckout'

/** The goods of a quote as a confirm page draws it, once there is one. */
export const goodsOf = (quote?: AdoptionQuote): GoodsLine | undefined =>
  quote && { picture: quote.goods_image, title: quote.goods_name, price: quote.price, points: quote.points, number: quote.goods_num }

/** For `ready` of a checkout: its orders go by the price of the moment, not by the one that their buyer has seen. */
export async function isStillSo({ quote, quoting, ask }: Pick<Checkout<AdoptionQuote | undefined, unknown>, 'quote' | 'quoting' | 'ask'>) {
  const seen = quote.value
  const answer = ask()
  // Nothing is asked where an order for it has got no answer: that is sent once more.
  if (!quoting.value) return true
  await answer
  const now = quote.value
  // The answer is lost, or it isn't sold any more: the buyer has been told.
  if (!seen || !now || seen === now) return false
  const isSame = Number(seen.price) === Number(now.price) && Number(seen.point ?? 0) === Number(now.point ?? 0)
  if (!isSame) showToast('价格有变化，请确认后再提交')
  return isSame
}
