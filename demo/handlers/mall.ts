import dayjs from 'dayjs'
import type { FootprintItem } from '@/common/endpoints/mall'
import type { Goods } from '../catalogue'
import { catalogue, elsewhere, findGoods, goodsOf } from '../catalogue'
import { counts, offers, receiveCoupon, timesReceived } from '../coupons'
import { detailOf } from '../goodsDetail'
import { findMallShop, followed, mallShops } from '../mallShops'
import type { Call } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { classOf, reviewsOf } from '../reviews'
import { skusOf } from '../skus'
import type { State } from '../state'
import { drop } from '../state'
import { keepSearch } from './search'
import { seckillOf } from './seckill'

interface Visit {
  goods_id: number
  /** When, in milliseconds. */
  time: number
}

const daysAgo = (days: number) => dayjs().subtract(days, 'day').valueOf()

/** Every seventh goods, one or two a day. */
export const footprints = slice('footprints', () => catalogue.filter((_, at) => at % 3 === 0).map(({ id }, at): Visit => ({ goods_id: id, time: daysAgo(at * 0.6) })))

interface Favourite extends Visit {
  is_top: number
}

export const favourites = slice('favourites', () => catalogue.filter((_, at) => at % 5 === 1).map(({ id }, at): Favourite => ({ goods_id: id, time: daysAgo(at * 9 + 1), is_top: at === 2 ? 1 : 0 })))

const isFavourite = (state: State, goodsId: number) => favourites(state).some(({ goods_id }) => goods_id === goodsId) ? 1 : 0

/** Only goods that the app opens from the footprints: the mall's, and those for points and of the travel mall. */
function remember(state: State, goods_id: number) {
  if (![1, 2, 5, 6].includes(Number(findGoods(goods_id)?.goods_type))) return
  drop(footprints(state), visit => visit.goods_id === goods_id)
  footprints(state).unshift({ goods_id, time: Date.now() })
}

/** The goods that the user has opened last. */
export const lastSeen = (state: State) => footprints(state).at(0)?.goods_id

function goodsAsked({ number }: Call) {
  const goods = findGoods(number('good_id'))
  if (!goods) throw refuse('商品不存在')
  return goods
}

const pinnedFirst = <Row extends { is_top: number }>(rows: Row[]) => [...rows].sort((one, other) => other.is_top - one.is_top)

const orders: Record<string, ((goods: Goods) => number) | undefined> = {
  price: ({ min_price }) => min_price,
  sale_num: ({ sale_num }) => sale_num,
  score: ({ id }) => id * 7 % 50,
}

function dayName(time: number) {
  const days = dayjs().startOf('day').diff(dayjs(time).startOf('day'), 'day')
  return ['今天', '昨天'][days] ?? dayjs(time).format('M月D日')
}

/** The mall's own goods; with a `goods_type` those of a scheme. */
const listed = ({ number }: Call) => number('goods_type') > 1
  ? elsewhere.filter(({ goods_type }) => goods_type === number('goods_type'))
  : goodsOf(number('categoryId'))

function shopDetail(call: Call) {
  const goods = goodsAsked(call)
  const { state, user } = call
  if (user) remember(state, goods.id)
  const detail = detailOf(goods)
  return {
    detail: {
      ...detail,
      coupons: detail.coupons?.coupons_list.length ? detail.coupons : null,
      evaluate: { evaluate_list: reviewsOf(state, goods.id) },
      is_collect: user ? isFavourite(state, goods.id) : 0,
      seckill: seckillOf(state, goods.id),
    },
  }
}

const skusAsked = (call: Call) => ({ list: skusOf(goodsAsked(call).id) })

export const mall = handlers({
  postSh_goodsList: (call) => {
    const { state, text, page } = call
    const order = orders[text('field')] ?? (({ id }: Goods) => -id)
    const direction = text('type') === 'asc' ? 1 : -1
    const words = text('keyWord').trim()
    keepSearch(state, words)
    const goods = listed(call).filter(({ title }) => title.includes(words))
    return { list: page(goods.sort((one, other) => direction * (order(one) - order(other)))).map(goods => ({ ...goods, ...goods.more })) }
  },

  postSh_shopDetail: shopDetail,
  getSh_goodsSku: skusAsked,
  // The points and the travel mall
  postIn_shopDetail: call => ({ ...shopDetail(call), control: { integral_enable_consumption: call.state.switches.noPointSales ? 0 : 1 } }),
  getIn_goodsSku: skusAsked,

  postSh_goodsEvaluate: ({ state, text, number, page }) => {
    const reviews = reviewsOf(state, text('good_id'))
    const count = (wanted: number) => reviews.filter(review => classOf(review) === wanted).length
    return {
      label: { favorable: count(1), medium: count(2), negative: count(3) },
      data: page(reviews.filter(review => !text('label') || classOf(review) === number('label'))),
    }
  },

  getSh_couponsRule: () => ({
    coupons_rule: '<p>1. 订单满足门槛金额后可用优惠券抵扣，每张限用一次。</p><p>2. 优惠券过期作废，不可兑换现金。</p>',
  }),

  getSh_canCoupons: ({ state, user, number }) => {
    const goods = findGoods(number('goods_id'))
    return offers.filter(offer => goods && counts(offer, goods)).map((offer) => {
      const receive = user ? timesReceived(state, offer.id) : 0
      return { ...offer, receive, is_receive: receive ? 1 : 0 }
    })
  },
})

export const mallUser = userHandlers({
  getSh_getCoupons: ({ state, number }) => {
    receiveCoupon(state, number('coupon_id'))
    return reply('领取成功')
  },

  postSh_userCollect: (call) => {
    const { id } = goodsAsked(call)
    if (!isFavourite(call.state, id)) favourites(call.state).unshift({ goods_id: id, time: Date.now(), is_top: 0 })
    return reply('收藏成功')
  },

  postSh_cancelCollect: (call) => {
    const { id } = goodsAsked(call)
    drop(favourites(call.state), ({ goods_id }) => goods_id === id)
    return reply('已取消收藏')
  },

  postSh_topCollect: ({ state, number }) => {
    const favourite = favourites(state).find(({ goods_id }) => goods_id === number('good_id'))
    if (!favourite) throw refuse('商品不在收藏里')
    favourite.is_top = number('is_top')
    return reply(favourite.is_top ? '已置顶' : '已取消置顶')
  },

  postSh_statistic: () => ({ time: [{ id: 7, name: '近一周' }, { id: 30, name: '近一个月' }, { id: 90, name: '近三个月' }] }),

  postSh_collectList: ({ state, number, page }) => {
    const since = number('time_type') ? daysAgo(number('time_type')) : 0
    const rows = favourites(state).filter(({ time }) => time > since).flatMap(({ goods_id, is_top }) => {
      const goods = findGoods(goods_id)
      return goods ? [{ ...goods, goods_id, is_top, price: goods.min_price, collect: Math.ceil(goods.sale_num / 8) }] : []
    })
    // Those whose price has fallen by a third.
    const fallen = rows.filter(({ min_price, min_line_price }) => min_price < min_line_price * 0.62)
    return { list: page(pinnedFirst(number('price') ? fallen : rows)) }
  },

  postSh_topFoot: ({ state, text, page }) => {
    const [year, month] = text('end_time').split('-').map(Number)
    const visits = footprints(state).filter(({ time }) => !year || (dayjs(time).year() === year && dayjs(time).month() + 1 === month))
    const groups = new Map<string, FootprintItem[]>()
    for (const { goods_id, time } of page(visits)) {
      const goods = findGoods(goods_id)
      if (!goods) continue
      const day = dayName(time)
      groups.set(day, [...groups.get(day) ?? [], { ...goods, is_collect: isFavourite(state, goods_id) }])
    }
    return { list: [...groups].map(([time_interval, goods_list]) => ({ time_interval, goods_list })) }
  },

  postSh_delUserFoot: ({ state, params }) => {
    const ids = Array.isArray(params.goods_id) ? params.goods_id.map(Number) : []
    drop(footprints(state), ({ goods_id }) => ids.includes(goods_id))
    return null
  },

  postSh_followList: ({ state, number, page }) => {
    const rows = followed(state).flatMap(({ spid, is_top }) => {
      const shop = findMallShop(spid)
      return shop ? [{ ...shop, id: spid, is_top }] : []
    })
    const shown = number('lately_new') ? rows.filter(({ new_goods_count }) => new_goods_count) : number('lately_look') ? rows.slice(0, 2) : rows
    return { list: page(pinnedFirst(shown)) }
  },

  postSh_isTop: ({ state, number }) => {
    const shop = followed(state).find(({ spid }) => spid === number('spid'))
    if (!shop) throw refuse('还没有关注这家店铺')
    shop.is_top = number('status')
    return reply(shop.is_top ? '已置顶' : '已取消置顶')
  },

  getSh_followStore: ({ state, number }) => {
    const spid = number('spid')
    if (!mallShops.some(shop => shop.spid === spid)) throw refuse('店铺不存在')
    drop(followed(state), shop => shop.spid === spid)
    if (number('type') === 2) return reply('已取消关注')
    followed(state).unshift({ spid, is_top: 0 })
    return reply('关注成功')
  },
})
