import type { MallOrderGoods } from '@/common/endpoints/mallOrder'
import { toRows } from '@/common/rows'

/** An order whose lines are a list without gaps, however they came. */
export const withLines = <Line, Order extends { goods: { goods_list: Line[] } }>(order: Order): Order =>
  ({ ...order, goods: { ...order.goods, goods_list: toRows(order.goods.goods_list) } })

type Line = Pick<MallOrderGoods, 'main_img' | 'title' | 'spec_param' | 'price' | 'pay_points'>

/** A goods line as `<OrderGoods>` and the order card draw it; in a card the specifications have their names. */
export function goodsLine({ main_img, title, spec_param, price, pay_points }: Line, place: 'page' | 'card' = 'page') {
  const specs = spec_param ?? []
  return {
    picture: main_img,
    title,
    spec: place === 'card'
      ? specs.map(({ spec_name, spec_value }) => `${spec_name}:${spec_value}`).join(';')
      : specs.map(({ spec_value }) => spec_value).join(' '),
    price,
    points: pay_points,
  }
}
