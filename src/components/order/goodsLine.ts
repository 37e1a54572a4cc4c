import type { MallOrderGoods } from '@/common/endpoints/mallOrder'

type Line = Pick<MallOrderGoods, 'main_img' | 'title' | 'spec_param' | 'price' | 'pay_points'>

/** A goods line as `<OrderGoods>` and the order card draw it; in a card the specifications have their names. */
export function goodsLine({ main_img, title, spec_param, price, pay_points }: Line, place: 'page' | 'card' = 'page') {
  return {
    picture: main_img,
    title,
    spec: place === 'card'
      ? spec_param.map(({ spec_name, spec_value }) => [spec_name, spec_value].filter(Boolean).join(':')).join(';')
      : spec_param.map(({ spec_value }) => spec_value).join(' '),
    price,
    points: pay_points,
  }
}
