import type { AdoptionQuote } from '@/common/endpoints/levelGoods'
import type { GoodsLine } from '@/components/order/OrderGoods.vue'

/** The goods of a quote as a confirm page draws it, once there is one. */
export const goodsOf = (quote?: AdoptionQuote): GoodsLine | undefined =>
  quote && { picture: quote.goods_image, title: quote.goods_name, price: quote.price, points: quote.points, number: quote.goods_num }
