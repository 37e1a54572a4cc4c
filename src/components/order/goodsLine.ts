import type { MallOrderGoods } from '@/common/endpoints/mallOrder'

type Line = Pick<MallOrderGoods, 'main_img' | 'title' | 'spec_param' | 'price' | 'pay_points'>

/** A goods line as `<OrderGoods>` and the order card draw it; in a card the specifications have their names. */
export function goodsLine({ main_img, title, spec_param, price, pay_points }: Line, place: 'page' | 'card' = 'page') {
  const specs = spec_param ?? []
  return {
    picture: main_img,
    title,
    spec: place === 'card'
      ? specs.map(({ spec_name, spec_value }) => [spec_name, spec_value].filter(Boolean).join(':')).join(';')
      : specs.map(({ spec_value }) => spec_value).join(' '),
    price,
    points: pay_points,
  }
}
