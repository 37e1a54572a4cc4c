import presaleBanner from '../banners/presale.svg?raw'
import { findGoods } from '../catalogue'
import { later } from '../dealTimes'
import { detailOf } from '../goodsDetail'
import { cents } from '../numbers'
import type { Call } from '../operator'
import { handlers, refuse, userHandlers } from '../operator'
import { banner, servicePictures } from '../pictures'
import { offer, place } from '../quotes'
import { reviewsOf } from '../reviews'
import type { Sku } from '../skus'
import { skuOf, skusOf, specParam } from '../skus'

// Goods of the mall that are sold before they can be sent. A presale has the id of its goods.

servicePictures['banner-presale'] = () => presaleBanner

interface Deal {
  id: number
  price: number
  paid: number
  delivery_type: number
  delivery_days: string
}

const deals: Deal[] = [
  { id: 804, price: 199, paid: 2410, delivery_type: 1, delivery_days: '7天' },
  { id: 102, price: 25.9, paid: 11_204, delivery_type: 2, delivery_days: '1月20日' },
  { id: 506, price: 99, paid: 386, delivery_type: 1, delivery_days: '15天' },
  { id: 206, price: 49, paid: 940, delivery_type: 1, delivery_days: '10' },
  { id: 302, price: 369, paid: 128, delivery_type: 2, delivery_days: '2月1日' },
  { id: 705, price: 159, paid: 415, delivery_type: 1, delivery_days: '7天' },
]

function dealOf({ number }: Call) {
  const deal = deals.find(({ id }) => id === number('advance_sale_goods_id'))
  const goods = deal && findGoods(deal.id)
  if (!goods) throw refuse('预售已结束')
  return { deal, goods }
}

const price = ({ id, price }: Deal, sku: Sku) => cents(sku.price - (findGoods(id)?.min_price ?? 0) + price)

export const presaleGoods = handlers({
  getPre_List: ({ page }) => ({
    list: page(deals).flatMap(({ id, price, paid }) => {
      const goods = findGoods(id)
      return goods ? [{ id, main_img: goods.main_img, title: goods.title, min_price: price, original_min_price: goods.min_line_price, sale_person_num: paid }] : []
    }),
    banner: [
      { img: '/demo/img-service/promotions/banner-presale.svg' },
      { img: banner({ title: '头茬鲜果 先订先发', sub: '付款后按顺序发货', icons: ['grapes', 'honey-pot'], ratio: 2.5 }) },
    ],
  }),
  getPre_detail: (call) => {
    const { deal, goods } = dealOf(call)
    const { delivery_type, delivery_days } = deal
    return { detail: { ...detailOf(goods), min_price: deal.price, end_time: later(4), delivery_type, delivery_days, evaluate: { evaluate_list: reviewsOf(call.state, goods.id) } } }
  },
  getPre_goodsSku: (call) => {
    const { deal } = dealOf(call)
    return skusOf(deal.id).map(sku => ({ advance_sale_sku_id: sku.id, adv_price: price(deal, sku), adv_stock: sku.stock, spec_img: sku.spec_img, spec_param: specParam(sku) }))
  },
})

export const presaleOrders = userHandlers({
  postPre_orderExpenses: (call) => {
    const { deal: { delivery_type, delivery_days }, deal } = dealOf(call)
    const skuId = call.number('advance_sale_sku_id')
    const delivery = { delivery_type, delivery_days }
    const quote = offer(call.state, [{ goods_sku_id: skuId, number: call.number('number', 1) }], {
      price: ({ goods_sku_id }) => price(deal, skuOf(goods_sku_id) ?? skusOf(deal.id)[0]), order_type: 9, more: delivery,
    })
    return { ...quote, delivery }
  },
  postPre_placeOrder: call => place(call),
})
