/*
 * Presents one stock of outside goods in the many shapes that the app's lists expect. Most
 * handlers pick goods by platform, filter and sort them, cut out a page and rename the fields; a
 * platform's number also selects its name in `words`. Tips and posts are built once when the
 * module loads, while favourites, goods seen and links taken come from the user's state. Links the
 * user has taken show up as his newest orders.
 */
import dayjs from 'dayjs'
import type { FeedPost, KeptGoods, PartnerOrder, Rebate, TipOff } from '@/common/endpoints/affiliateLists'
import type { OutsideGoods } from '../affiliateGoods'
import { outsideCategories, outsideGoods, outsideGoodsOf } from '../affiliateGoods'
import { catalogue } from '../catalogue'
import { pastOf } from '../newAccounts'
import { cents } from '../numbers'
import type { Call } from '../operator'
import { handlers, userHandlers } from '../operator'
import { people } from '../people'
import { banner, goodsPicture } from '../pictures'
import { timeText } from '../wallet'
import { earningsOf, outsideFavourites, outsideLinks, outsideSeen } from './affiliateGoods'

// Goods of outside partners in lists: searches, rankings, what the user has kept, and what he can promote.

const words = ['', 'taobao', 'jd', 'pdd', 'wph', 'suning', '', 'kuaishou', 'tiktok']
/**
 * Returns a new array each time, so callers may sort it in place without disturbing the shared
 * stock.
 */
const goodsOf = (platform: number) => outsideGoods.filter(goods => goods.platform === platform)
const rebate = ({ estimated_earnings, estimated_earnings_point }: OutsideGoods): Rebate => ({ estimated_earnings, estimated_earnings_point })
/**
 * Best-selling first.
 */
const popular = (one: OutsideGoods, other: OutsideGoods) => other.volume - one.volume
/**
 * Highest earnings first. The amounts are converted so that they compare as numbers even when they
 * are texts.
 */
const dear = (one: OutsideGoods, other: OutsideGoods) => Number(other.estimated_earnings) - Number(one.estimated_earnings)

/** For lists that call the page and its size by names of their own. */
const part = <Row>(rows: Row[], page: number, size: number) => rows.slice((page - 1) * size, page * size)

/**
 * `id` is only the position in the rows being mapped, which are already one page, so it starts at
 * 1 on each page; `goods_id` is what identifies the goods.
 */
const kept = (goods: OutsideGoods, at: number): KeptGoods => ({
  ...rebate(goods), id: at + 1, type: words[goods.platform], goods_image: goods.img, merchant_name: goods.shop?.title, sale_num: goods.volume,
  goods_id: goods.goodsid, goods_title: goods.title, goods_price: goods.price,
})

/** The user's favourites at one partner. */
const favourites = ({ state, page }: Call, platform: number) => ({
  list: page(outsideFavourites(state).flatMap((key) => {
    // A key is the platform and the goods' id joined with "-".
    const [its, goodsid] = key.split('-')
    // False for other platforms, and empty when the goods aren't found; both drop out before the
    // page is cut, so pages stay full.
    const goods = Number(its) === platform && outsideGoodsOf(platform, goodsid)
    return goods ? [goods] : []
  }).map(kept)),
})

/**
 * The rankings leave out the first category; the channel list below keeps it.
 */
const categories = outsideCategories.slice(1).map(({ cid, title }) => ({ category_id: cid, category_name: title }))

function rank({ page, number }: Call, platform: number) {
  const isNow = number('rankType') === 1
  // The remainder by 997 stands in for sales of the last two hours and is also the figure shown,
  // so order and number agree. A volume of 12,000 gives 36, and 1000 as daily sales. A missing
  // `catId`, or 0, takes all categories.
  const rows = goodsOf(platform).filter(goods => !number('catId') || goods.cid === number('catId')).sort((one, other) => isNow ? other.volume % 997 - one.volume % 997 : popular(one, other))
  return {
    list: page(rows).map(goods => ({
      id: goods.goodsid, platform: words[platform], productId: goods.goodsid, mainImage: goods.img, title: goods.title, couponAmount: goods.coupon_price,
      commissionInfo: rebate(goods), actualPrice: goods.price, twoHoursSales: goods.volume % 997, dailySales: Math.round(goods.volume / 12),
    })),
  }
}

/**
 * These rows know no coupon: the price before and the price after are the same.
 */
const douyinRow = (goods: OutsideGoods) => ({
  product_id: goods.goodsid, itempic: goods.img, itemtitle: goods.title, itemprice: goods.price, itemendprice: goods.price, itemsale: goods.volume, sales: goods.volume,
  dymoney: goods.estimated_earnings, dyjf: goods.estimated_earnings_point,
})

/**
 * All figures come from the position, so they don't change between requests. The room at index 3
 * has 31万 in sales, a rate of 29 and 227,900 fans.
 */
const rooms = people.slice(0, 12).map(({ uid, nickname, avatar }, at) => ({
  buyin_id: `live${uid}`, author_name: `${nickname}的直播间`, author_pic: avatar, product_category: [outsideCategories[1 + at % 6].title, outsideCategories[1 + (at + 2) % 6].title],
  average_gmv: `${(at * 37 % 90) + 10}万`, average_commission_rate: 8 + at * 7 % 23, fans_num: 8600 + at * 73100 % 980000,
}))
/**
 * What rooms can be sorted by, in the order of `sort_by` from 1 to 4. `slice(4)` takes "live" off
 * the id, and `parseInt` stops at the 万.
 */
const figureOf = [(room: typeof rooms[number]) => Number(room.buyin_id.slice(4)), (room: typeof rooms[number]) => parseInt(room.average_gmv), (room: typeof rooms[number]) => room.average_commission_rate, (room: typeof rooms[number]) => room.fans_num]

export const partnerLists = handlers({
  getTK_rankSNCate: () => categories,
  getTK_rankTBCate: () => categories,
  getTK_rankJDCate: () => categories,
  getTK_rankPDDCate: () => categories,
  getTK_rankConfig: () => ({ sale_rank_channels: ['taobao', 'jd', 'pdd', 'suning'] }),
  // The numbers here and below must match the positions in `words`.
  getTK_rankTB: call => rank(call, 1),
  getTK_rankJD: call => rank(call, 2),
  getTK_rankPDD: call => rank(call, 3),
  getTK_rankSN: call => rank(call, 5),

  postTk_suningList: ({ page, number, text }) => {
    // A filter whose parameter is missing or 0 lets everything through, and so does an empty
    // keyword. `suningService` keeps the goods with an odd id.
    const found = goodsOf(5).filter(goods => (!number('cid') || goods.cid === number('cid')) && goods.title.includes(text('keyword')) && (!number('coupon') || goods.coupon_price > 0) && (!number('suningService') || Number(goods.goodsid) % 2))
    // Any other `sort` gives undefined, and the goods keep the order of the stock.
    const order = { 2: popular, 6: dear }[number('sort')]
    // Mind the names: `coupon_money` is the coupon's value and `coupon_price` the price of the
    // goods. For goods at 39 with a coupon of 10 they are 10 and 39.
    return {
      goodsList: page(order ? found.sort(order) : found).map(goods => ({
        ...rebate(goods), goodsid: goods.goodsid, thumb: goods.img, logo: '', title: goods.title, coupon_money: goods.coupon_price, coupon_price: goods.price, volume: goods.volume,
      })),
    }
  },

  getTk_getChanelss: () => outsideCategories.map(({ cid, title }) => ({ channelId: cid, channelName: title })),
  // Prices go out in hundredths here, 39.90 as 3990, and are rounded because the product may not
  // be whole.
  getTk_kwaiGoodsList: ({ number, text }) => ({
    itemList: part(goodsOf(7).filter(goods => (!number('channelId') || goods.cid === number('channelId')) && goods.title.includes(text('keyword'))), number('pageIndex', 1), 20).map(goods => ({
      ...rebate(goods), goodsId: goods.goodsid, goodsImageUrl: goods.img, goodsTitle: goods.title, mallFullName: goods.shop?.title ?? '', goodsPrice: Math.round(goods.price * 100), salesTip: goods.volume,
    })),
  }),

  // `min_id` is used as the number of the page, starting at 1.
  getTik_dxitemList: ({ number }) => part(goodsOf(8).sort(dear), number('min_id', 1), 10).map(douyinRow),
  getTik_rankitemList: ({ number }) => {
    const period = number('sort_id', 1)
    // Each period divides by another number and so gets a ranking of its own: a volume of 3000
    // counts as 9 for period 1 and as 1006 for period 2.
    const rows = goodsOf(8).filter(goods => !number('cate_id') || goods.cid === number('cate_id')).sort((one, other) => other.volume % (997 * period) - one.volume % (997 * period))
    return part(rows, number('min_id', 1), 10).map(douyinRow)
  },

  getTik_liveList: ({ number }) => {
    const figure = figureOf[number('sort_by', 1) - 1]
    // Sorts a copy, because `getTik_liveItems` derives a room's goods from its place in `rooms`.
    return part([...rooms].sort((one, other) => figure(other) - figure(one)), number('min_id', 1), 10)
  },
  getTik_liveItems: ({ text }) => {
    const at = rooms.findIndex(({ buyin_id }) => buyin_id === text('buyin_id'))
    // Nine tenths of the price, rounded down, plus 0.90: 50 becomes 45.90.
    return { products: goodsOf(8).filter(({ cid }) => cid === 1 + at % 6).map(({ img, title, price }) => ({ cover: img, title, live_room_price: cents(Math.floor(price * 0.9) + 0.9) })) }
  },

  // Only goods below 60 yuan take part. They cost 0 to 3 yuan by their place on the page, and the
  // subsidy is the rest: at 39.90, the third costs 2 and gets 37.90 back.
  getTK_freeActivity: ({ state, page }) => ({
    activity: {
      title: '新人免单', background_color: '#FF8D36', top_image: banner({ title: '新人免单', sub: '0 元起', icons: ['wrapped-gift'], colours: ['#ff5f45', '#ff8d36'], ink: '#ffffff', ratio: 1.875 }),
      ineligible_notice: '您已参加过新人免单', rule: '<p>每位新用户可免单一次。请先领券，在淘宝按新人价付款，收货后补贴自动到账。</p>',
    },
    leaveTimes: 1,
    free_pid: 'mm_10086_free',
    goods: {
      list: page(goodsOf(1).filter(({ price }) => price < 60)).map(({ goodsid, img, title, coupon_price, price, origin_price }, at) => ({
        goodsid, img, title, type: coupon_price ? 1 : 4, coupon_price, subsidy: cents(price - at % 4), price: at % 4, origin_price, is_oauth: isBound(state) ? 1 : 0,
      })),
    },
  }),

  postTK_tipBatchConfig: () => ({
    xianbao: [{ cid: 1, title: '精选', status: 1 }, { cid: 2, title: '超市', status: 1 }, { cid: 3, title: '整点抢', status: 1 }, { cid: 4, title: '停用', status: 0 }],
    material: [{ cid: 1, title: '每日爆款', status: 1 }, { cid: 2, title: '好货专场', status: 1 }],
  }),
  // Below 2, `cid` takes all tips; 2 takes those at 0, 3, 6 and so on, 3 those at 1, 4, 7.
  getTK_tipList: ({ page, number }) => page(tips.filter((_, at) => number('cid') < 2 || at % 3 === number('cid') - 2)),
  getTK_msList: ({ number }) => {
    // Categories are only told apart as odd and even: goods show up when their `cid` is of the
    // same kind as `category`.
    const rows = outsideGoods.filter(({ platform, cid }) => [1, 2, 3, 4, 8].includes(platform) && cid % 2 === number('category') % 2)
    const at = number('page', 1)
    // `next_page` counts on even past the end, where `items` is empty. A coupon of 0 is sent as an
    // empty text.
    return {
      items: part(rows, at, 10).map((goods, place) => ({
        shoptype: goods.platform === 8 ? 'dy' : words[goods.platform], add_time: timeText(at + place), dummy_click_statistics: 120 + goods.volume % 9000,
        copy_content: `${goods.title}\n到手只要 ${goods.price} 元，手慢无！`, title: goods.title, itempic: [0, 1, 2].map(variant => goodsPicture(goods.picture, variant)),
        itemendprice: goods.price, couponmoney: goods.coupon_price || '', commission_info: rebate(goods), itemid: goods.goodsid, itemurl: `https://v.douyin.example/${goods.goodsid}`,
      })),
      next_page: at + 1,
    }
  },

  getTK_feedCategory: () => ({
    style: 3,
    list: [
      { id: 1, name: '每日推荐', roll_content: [{ image: banner({ title: '今日发什么', sub: '文案配图都备好了', icons: ['megaphone', 'sparkles'] }) }], subs: [] },
      { id: 2, name: '宣传素材', roll_content: [], subs: [{ id: 21, name: '早安', roll_content: [] }, { id: 22, name: '晒单', roll_content: [] }] },
      { id: 3, name: '自营好物', roll_content: [], subs: [] },
    ],
  }),
  // 3 means the operator's own goods, marked with source 99, and has to be tested first. Below 2
  // come all posts. The others pick by remainder, which matches the kinds of post built below: 2
  // gives those with one product, 21 plain pictures, 22 pictures with prices.
  postTK_feedList: ({ page, number }) => ({ list: page(posts.filter(({ goods }, at) => number('cid') === 3 ? goods?.source === 99 : number('cid') < 2 || (at + number('cid')) % 3 === 0)) }),
})

/**
 * Reads the stored slice directly by its name; as long as nothing has been stored there, the
 * account counts as not bound. It may stand below its user, which calls it only when a request
 * comes.
 */
const isBound = (state: Call['state']) => Boolean((state.slices.partnerBindings as { taobao?: boolean } | undefined)?.taobao)

/**
 * Takes two neighbouring goods from position `at` on, alternating between platforms 1 and 2. The
 * last tip needs the 24th goods of platform 1; with fewer, loading the module would fail.
 */
const tips: TipOff[] = Array.from({ length: 23 }, (_, at) => {
  const platform = 1 + at % 2
  const [one, other] = goodsOf(platform).slice(at, at + 2)
  // `goodsid` runs parallel to `msg_text`: the line with the price has no goods and gets an empty
  // id. Every third tip names only one product, so both lists lack their third entry.
  return {
    type: platform, play_rules: at % 4 === 3 ? '' : ['领券直降', '两件更省', '限时秒杀'][at % 3], created_at: timeText(at),
    msg_text: [`${one.title}`, `领券后到手 ${one.price} 元`, ...at % 3 ? [`搭配：${other.title}`] : []],
    goodsid: [one.goodsid, '', ...at % 3 ? [other.goodsid] : []], image: at % 5 === 4 ? [] : [one.img, other.img],
  }
})

const texts = ['早上好！今天也要好好吃饭。这几样是我家常备的，价格比平时低不少。', '有人问我厨房里那口锅，链接找到了，券还在。', '换季清单整理好了，三样都亲自用过，放心买。']

/**
 * Each post has the next three goods of the stock, and its position decides its kind: plain
 * pictures, one product, or pictures with a price each, in turn.
 */
const posts: FeedPost[] = Array.from({ length: 24 }, (_, at) => {
  const { nickname: name, avatar } = people[at % people.length]
  const goods = outsideGoods.slice(at * 3, at * 3 + 3)
  const [first] = goods
  const own = catalogue[at % catalogue.length]
  const post = { images: [], release: { avatar, name, time: timeText(at * 2) }, copywriting: { text: texts[at % 3] }, comment: { content: at % 2 ? '' : '评论区领券，先到先得～' } }
  if (at % 3 === 0) return { ...post, type: 1, images: goods.map(({ img }) => ({ url: img })) }
  if (at % 3 === 1) {
    // Among the posts with one product, odd positions show outside goods and even ones the
    // operator's own, so 4, 10, 16 and 22 are what category 3 finds.
    return at % 2
      ? { ...post, type: 2, goods: { image: first.img, logo: first.logo, name: first.title, coupons: first.coupon_price, commission: first.estimated_earnings, discount_price: first.price, goods_id: first.goodsid, source: first.platform } }
      : { ...post, type: 2, goods: { image: own.main_img, logo: '', name: own.title, coupons: 0, commission: 1.2, discount_price: own.min_price, goods_id: own.id, source: 99 } }
  }
  return { ...post, type: 3, images: goods.map(({ img, price, goodsid, platform }) => ({ url: img, price, goods_id: goodsid, source_type: platform, type: 0 })) }
})

/** Earlier orders; what the user buys through his own links comes on top. */
const earlier: [platform: number, at: number, status: number, daysAgo: number][] = [[2, 3, 2, 4], [1, 8, 3, 16], [3, 5, 3, 31], [7, 2, 4, 40]]

/**
 * `credit` is how the user chose to be rewarded: 1 leaves only the points, 3 only the money, and
 * the default 0 shows both. The number is made from platform, time and goods, so the same purchase
 * gets the same one at each request.
 */
function orderOf(goods: OutsideGoods, order_status: number, time: dayjs.Dayjs, credit = 0): PartnerOrder {
  const { money, points } = earningsOf(goods)
  return {
    order_no: `${goods.platform}${time.format('YYMMDDHHmmss')}${goods.goodsid}`, type: goods.platform, goods_id: goods.goodsid, goods_title: goods.title, goods_image: goods.img,
    pay_price: goods.price, created_at: time.format('YYYY-MM-DD HH:mm:ss'), order_status,
    estimated_earnings: credit === 1 ? 0 : money, estimated_earnings_point: credit === 3 ? 0 : points,
  }
}

export const ownPartnerLists = userHandlers({
  getTk_collectionList: call => favourites(call, call.number('bytype')),
  getTk_tiktok: call => favourites(call, 8),
  getTk_Kwai: call => favourites(call, 7),
  getTk_goodsFoot: ({ state, page, number }) => ({
    lists: page(outsideSeen(state).filter(({ platform }) => platform === number('type'))).map((goods, at) => {
      // Takes three fields out of the row to give them other names; `id` is then overwritten with
      // the goods' id, since a position would not identify them.
      const { goods_id: goodsid, goods_title: goods_name, goods_price: price, ...row } = kept(goods, at)
      return { ...row, id: goods.goodsid, goodsid, goods_name, price }
    }),
  }),

  postTik_dyliveLink: ({ text, user }) => ({ dy_deeplink: `https://v.douyin.example/live/${text('buyin_id')}?u=${user.uid}`, dy_password: `7￥Live${text('buyin_id').slice(4)}￥ 复制打开抖音，进入直播间` }),
  // Empty ids stay empty instead of being dropped, so each link keeps the place of its line in the
  // tip.
  postTK_tipGetLink: ({ params, number, user }) => (params.goodsid as string[]).map(goodsid => goodsid && `https://${number('type') === 2 ? 'u.jd' : 's.taobao'}.example/${goodsid}?u=${user.uid}`),

  postTk_orderList: ({ state, page, number }) => {
    // Each link the user has taken counts as an order with status 1. Its goods are looked up
    // again, and it is left out if they aren't found.
    const bought = outsideLinks(state).flatMap(({ platform, goodsid, credit, time }) => {
      const goods = outsideGoodsOf(platform, goodsid)
      return goods ? [orderOf(goods, 1, dayjs(time), credit)] : []
    })
    // The earlier orders are set to 20:00 of their day, so their times and numbers stay the same
    // all day long. The first is the fourth product of platform 2, four days ago.
    const orders = [...bought, ...pastOf(state, earlier).map(([platform, at, status, days]) => orderOf(goodsOf(platform)[at], status, dayjs().subtract(days, 'day').startOf('day').add(20, 'hour')))]
    // Filtered before the page is cut, so that pages are full; a missing `order_status`, or 0,
    // means all.
    return { list: page(orders.filter(({ order_status }) => !number('order_status') || order_status === number('order_status'))) }
  },
})
