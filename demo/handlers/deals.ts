/*
 * Answers the calls about local deals, takeaway shops, activity pages and a board of merchants,
 * building almost every answer from the shared shop list or from small tables here. Offers are
 * worked out afresh on each call, while orders and paid coupons live in two slices of the state.
 * Control runs from a coupon to a link to an order: `getTa_mtConsumePrice` stores a coupon,
 * `getTa_mtGoodsLink` sets off `buyDeal`, and that puts the order where `getTa_mtOrderList` finds
 * it. The coupon has to come before the link, since a deal that costs points places no order
 * without one.
 */
import { renderSVG } from 'uqr'
import type { ActivityDesign, ElemeShop, MeituanDeal, OfferBanner } from '@/common/endpoints/deals'
import type { MeituanOrder, MeituanTeamOrder } from '@/common/endpoints/partnerOrders'
import { soon } from '../later'
import { cents } from '../numbers'
import type { Call } from '../operator'
import { handlers, refuse, slice, userHandlers } from '../operator'
import { people } from '../people'
import { banner, goodsPicture, icon, shopFront } from '../pictures'
import type { Shop, ShopGoods } from '../shops'
import { distanceTo, findShop, findShopGoods, shopCategories, shops } from '../shops'
import type { State } from '../state'
import { spend, timeText } from '../wallet'
import { webPage } from '../webPages'
import { placeOf } from './shops'

// Meituan and Ele.me sell what the local shops offer.

/** The deals' categories by the shops' branches; 3, what is delivered, are dishes again. */
const branchesOf: Record<string, number[] | undefined> = { 2: [1], 3: [1], 4: [2, 5], 5: [3], 6: [4], 7: [6] }

/**
 * Odd goods ids get `point_switch` 1 and even ones 0, which `buyDeal` reads to see whether a
 * coupon is needed. The sales are rounded down to hundreds: 1234 gives 12, shown as 1200+.
 */
const deal = (shop: Shop, goods: ShopGoods): MeituanDeal => ({
  goods_id: goods.id,
  platform: 2,
  biz_line: shop.branch_id,
  name: goods.title,
  head_url: goods.main_img,
  brand_name: shop.merchant_name,
  brand_logo_url: shop.logo,
  sell_price: goods.price,
  origin_price: goods.line_price,
  saleVolume: `已售${Math.floor(goods.total_sale_count / 100)}00+`,
  zg_commission_money: goods.zg_commission_money,
  zg_commission_point: goods.zg_commission_point,
  point_switch: goods.id % 2,
})

function deals(call: Call) {
  // A type without an entry here, such as 1, gives undefined, and the filter below then lets the
  // shops of every branch through.
  const branches = branchesOf[call.text('type')]
  const from = placeOf(call, 'latitude', 'longitude')
  // `filter` makes a new array, so the sort leaves the order of the shared `shops` alone. Sorting
  // comes before `flatMap`, which keeps the goods of one shop together, nearest shop first. Goods
  // with a price of 0 drop out, and vouchers do too for type 3. An empty search text is part of
  // every name and so hides nothing.
  return shops
    .filter(({ branch_id }) => !branches || branches.includes(branch_id))
    .sort((one, other) => distanceTo(one, from) - distanceTo(other, from))
    .flatMap(shop => shop.goods.filter(({ price, isVoucher }) => price && !(isVoucher && call.text('type') === '3')).map(goods => deal(shop, goods)))
    .filter(({ name, brand_name }) => (name + brand_name).includes(call.text('search_text')))
}

/** Points for a coupon: dear deals have dear ones. */
const couponFor = ({ number }: Call) => number('sell_price') > 150 ? { coupon_price: 40, point_price: 4000 } : { coupon_price: 5, point_price: 500 }

/**
 * Serves both as a handler of its own and as the `url` of `getTa_mtGoodsLink`; only the latter
 * also buys.
 */
const dealAddress = (call: Call) => webPage(call, `https://deals.velmora.example/${call.text('goods_id')}`)

/**
 * Each row holds a goods id, the item status, the settlement status and the age in hours. The
 * factory uses `mealOrder`, a constant declared below it, so it must not run before the module has
 * loaded.
 */
const orders = slice('meituanOrders', () => ([[101, 1, 3, 30], [402, 3, 99, 200], [301, 0, 2, 5], [502, 5, 99, 400], [701, 2, 2, 20], [102, 0, 99, 90]] as const).flatMap(([id, item_status, settled, hours]) => {
  const { goods } = findShopGoods(id) ?? {}
  // Rows whose goods no longer exist vanish instead of failing. Statuses 3 and 5 get a refund four
  // hours after the order: goods 402, ordered 200 hours ago, were refunded 196 hours ago.
  return goods ? [mealOrder(goods, { item_status, item_biz_status: settled, created_at: timeText(hours), refund_time: [3, 5].includes(item_status) ? timeText(hours - 4) : '' })] : []
}))

/**
 * Without `more` this is a fresh order: status 0, settlement 2, created now. `more` is spread last
 * so that the seeded rows can override these. The goods id at the end of `order_id` keeps apart
 * orders for different goods that are made in the same millisecond.
 */
const mealOrder = ({ id, main_img, title, price, zg_commission_money, zg_commission_point }: ShopGoods, more: Partial<MeituanOrder> = {}): MeituanOrder => ({
  order_id: `4901${Date.now() % 1e9}${id}`, item_status: 0, item_biz_status: 2, deal_pic: main_img, deal_title: title, rebate_price: zg_commission_money, rebate_point: zg_commission_point,
  created_at: timeText(), refund_time: '', actual_order_amount: price, ...more,
})

/** Coupons that were paid for with points and wait for the purchase that they are meant for. */
const dealCoupons = slice('dealCoupons', (): number[] => [])

/** The user goes and buys, where it costs points with his coupon; the platform tells of it a moment later. */
function buyDeal({ state, number }: Call) {
  const { shop, goods } = findShopGoods(number('goods_id')) ?? {}
  // Unknown goods place no order and raise no error; the caller still gets its link.
  if (!shop || !goods) return
  const { point_switch, origin_price, sell_price } = deal(shop, goods)
  // Goods 402 have an even id and are free of points. Goods 101 have switch 1 and need a coupon,
  // unless the original and the selling price are equal.
  const isFree = point_switch !== 1 || origin_price === sell_price
  // `pop` runs only when the deal is not free, so a free deal uses up no coupon. A stored coupon
  // is 40 or 5, both truthy; an empty list gives undefined and no order follows. The coupon goes
  // at once, the order appears later.
  if (isFree || dealCoupons(state).pop()) soon(state, 5, () => orders(state).unshift(mealOrder(goods)))
}

/** The switch `rebateChoice` lets users choose the credit of their rebate. */
const customCredit = ({ switches }: State) => switches.rebateChoice ? 1 : 0

// The activities above the offers, and their pages.

type ToldActivity = [type: string, name: string, sub: string, icons: string[], colours: [string, string], ink: string]

/**
 * The position of a row makes its id, 901 for the first, so a row put in between shifts the ids of
 * all that follow.
 */
const activities: ToldActivity[] = [
  ['meituanlife', '周末吃大餐', '到店套餐低至五折', ['pot-of-food', 'clinking-beer-mugs'], ['#FFE27A', '#FFC53D'], '#5C3A00'],
  ['meituanlife', '外卖红包天天领', '最高 20 元', ['red-envelope', 'steaming-bowl'], ['#FFD1DC', '#FF9DB5'], '#8A1538'],
  ['elem', '午餐立减 8 元', '附近商家都能用', ['bento-box', 'cup-with-straw'], ['#B9E3FF', '#7CC4FF'], '#0B3A66'],
  ['didi', '打车券包', '早晚高峰也能用', ['taxi', 'ticket'], ['#FFE3C2', '#FFB877'], '#7A3600'],
  ['tiktok', '好物秒杀日', '每天上新', ['musical-note', 'shopping-bags'], ['#D9D4FF', '#B1A6FF'], '#2C1F7A'],
]

/**
 * `at` counts over the whole table and not just the matching rows, which is why `designOf` can
 * find the row again: the one `elem` banner gets 903.
 */
const bannersOf = (type: string) => activities.flatMap(([kind, name, sub, icons, colours, ink], at): OfferBanner[] =>
  kind === type ? [{ id: 901 + at, activity_name: name, name, carousel_image: banner({ title: sub, icons, colours, ink }) }] : [])

function designOf(id: number): ActivityDesign {
  // Id 904 leads to position 3, the `didi` row. An id beyond the table, such as 906, finds nothing
  // and falls back to the first row.
  const [type, title, sub, icons, [from, to], ink] = activities.at(id - 901) ?? activities[0]
  return {
    title, background_color: ink, top_image: banner({ title, sub, icons, colours: [from, to], ink, ratio: 0.9, foot: 190 }), activity_id: 7000 + id,
    button_status: 1, button_top_control: 'fixed', button_background_use: 'color', button_text: '立即前往', button_background_color: '#FC004C', button_font_color: '#FFFFFF',
    share_text: `${title}，${sub}！点链接就能领，先领再点更划算`, copy_button_background_use: 'color', copy_button_background_color: ink, copy_button_font_color: '#FFFFFF',
    commission_type: type === 'elem' ? 3 : 1, commission_rate_money: [type === 'elem' ? 1 : 0, 2, 5], commission_rate_point: [0, 3, 3],
  }
}

/**
 * `||` also catches an empty type, which then becomes `tiktok`.
 */
const activityLink = (call: Call) => webPage(call, `https://act.velmora.example/${call.text('type') || 'tiktok'}/${call.number('id')}?credit=${call.number('credit')}`)

/**
 * The shop must have at least one item, as sales and money come from the first. The points come
 * from the second item and are 0 where there is none.
 */
const elemeShop = ({ id, logo, merchant_name, goods }: Shop): ElemeShop => ({
  shop_id: id, shop_logo: logo, title: merchant_name, indistinct_monthly_sales: `月售${Math.floor(goods[0].total_sale_count / 100)}00+`,
  zg_commission_money: goods[0].zg_commission_money, zg_commission_point: goods[1]?.zg_commission_point ?? 0,
})

/** A poster whose code leads to the shop. */
function takeoutPoster({ id, merchant_name }: Shop) {
  const line = (y: number, size: number, text: string, more = '') => `<text x="375" y="${y}" font-size="${size}" text-anchor="middle" fill="#0B3A66" ${more}>${text}</text>`
  // The code is an SVG of its own and gets its place by attributes slipped into its opening tag.
  // At 195, 330 and 360 wide it leaves 30 on every side of the white square, which starts at 165,
  // 300 and is 420 wide.
  const code = renderSVG(`https://takeout.velmora.example/${id}`).replace('<svg', '<svg x="195" y="330" width="360" height="360"')
  // The encoding is needed because a bare `#`, as in the colours, would end the data URL and start
  // a fragment.
  return `data:image/svg+xml,${encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" width="750" height="940" viewBox="0 0 750 940" font-family="PingFang SC, Noto Sans CJK SC, sans-serif"><rect width="750" height="940" fill="#B9E3FF"/>'
    + `${line(150, 52, merchant_name, 'font-weight="700"')}${line(218, 32, '下单有返利')}<rect x="165" y="300" width="420" height="420" rx="28" fill="#fff"/>${code}${line(800, 36, '扫码点外卖')}</svg>`,
  )}`
}

/**
 * Both orders put the highest first and look at the first item of a shop only. Any other
 * `sort_type` finds nothing here, and `elemeShops` then sorts by distance.
 */
const elemeSorts: Record<number, ((one: Shop, other: Shop) => number) | undefined> = {
  3: (one, other) => other.goods[0].total_sale_count - one.goods[0].total_sale_count,
  4: (one, other) => other.goods[0].zg_commission_money - one.goods[0].zg_commission_money,
}

/** Restaurants, and whoever else can send something. */
function elemeShops(call: Call) {
  const from = placeOf(call, 'lat', 'lng')
  const category = call.number('category_id')
  // Category 0 means no restriction, matching the entry with `cat_id` 0 that `getTa_elmCats` puts
  // first.
  return shops
    .filter(({ category_id, branch_id, merchant_name }) => (branch_id === 1 || branch_id === 6) && (!category || category_id === category) && merchant_name.includes(call.text('content')))
    .sort(elemeSorts[call.number('sort_type')] ?? ((one, other) => distanceTo(one, from) - distanceTo(other, from)))
}

const pageSize = 8

export const localDeals = handlers({
  getTa_mtActivityV2: () => bannersOf('meituanlife'),
  getTa_mtShopsV2: (call) => {
    const found = deals(call)
    const goods = call.page(found)
    // The last item of the page is compared with the last of the whole list by identity, so `page`
    // has to hand on the same objects. With nothing found both are undefined and there is no next
    // page.
    return { goods, has_next: goods.at(-1) !== found.at(-1), custom_credit: customCredit(call.state) }
  },

  getTa_elmActivity: () => ({ list: bannersOf('elem') }),
  getTa_elmCats: () => [{ cat_id: 0, cat_name: '全部', cat_logo: icon('bento-box') }, ...shopCategories[0].subs.map(({ id, title, image }) => ({ cat_id: id, cat_name: title, cat_logo: image }))],
  getTa_elmMerchantList: (call) => {
    // The session id carries the position: `after-8` starts at the ninth shop, and an empty one
    // becomes 0, the top of the list.
    const start = Number(call.text('session_id').replace('after-', ''))
    return { lists: elemeShops(call).slice(start, start + pageSize).map(elemeShop), session_id: `after-${start + pageSize}`, custom_credit: customCredit(call.state) }
  },

  getTa_getThirdActivity: ({ number }) => ({ pageInfo: designOf(number('id')) }),
})

export const dealOrders = userHandlers({
  getTa_mtPointPrice: couponFor,
  getTa_mtConsumePrice: (call) => {
    const { point_price, coupon_price } = couponFor(call)
    // The points go first, so if `spend` throws, no coupon is stored. `couponFor` also makes the
    // quote, so price and charge agree for the same `sell_price`: 150 costs 500 points, 151 costs
    // 4000.
    spend(call.state, 'credit1', point_price, `兑换${coupon_price}元券`)
    dealCoupons(call.state).push(coupon_price)
    return null
  },
  getTa_mtGoodsLink: (call) => {
    // Asking for the link counts as the purchase, so each further call for a free deal places
    // another order.
    buyDeal(call)
    return { deep_link: `imeituan://deal?id=${call.text('goods_id')}`, url: dealAddress(call) }
  },
  getTa_mtGoodsAcLink: dealAddress,
  // Any negative status lists all orders; 0 cannot do that, being a status of its own.
  getTa_mtOrderList: ({ state, page, number }) => page(orders(state).filter(({ item_status }) => number('order_status') < 0 || item_status === number('order_status'))),
  // `at % 3` sets both the status and the date, so rows with status 1 have no settlement date. The
  // row at 1 shows 42.9 paid and 0.8 in `credit3`; every fourth row, from 0, gets 12 in `credit1`.
  getTa_mtRebateList: ({ page }) => ({
    list: page(people.map(({ nickname }, at): MeituanTeamOrder => ({
      trade_id: at === 4 ? '' : `4902${7300 + at}16`, rebate_status: at % 3 ? 2 : 1, nickname, actual_order_amount: cents(29.9 + at * 13), credittype: at % 4 ? 'credit3' : 'credit1',
      commission: at % 4 ? cents(0.6 + at * 0.2) : 12, second_type_name: at % 2 ? '间推奖励' : '直推奖励', rebate_settlement_date: at % 3 ? timeText(at * 26) : '',
    }))),
  }),

  getTa_elmMerchantDetail: ({ number, text }) => {
    const shop = findShop(number('shop_id'))
    if (!shop) throw refuse('店铺已下线')
    const picture = takeoutPoster(shop)
    return { link: { picture }, picture, wx_path: `pages/shop/index?id=${shop.id}&credit=${text('credit')}` }
  },

  postTk_thirdActivityLink: call => ({
    type: 1,
    url: activityLink(call),
    deep_link: call.text('type') === 'didi' ? '' : `${call.text('type')}://activity?id=${call.number('id')}`,
    params: { appid: 'gh_activity0001', page: `pages/activity/index?id=${call.number('id')}` },
  }),
  postTk_h5ThirdActivityLink: call => ({ url: activityLink(call) }),
  postTik_activityLink: call => ({ url: activityLink(call), deeplink: `snssdk1128://activity?id=${call.number('id')}`, share_command: '8.28 复制打开抖音 wXf:/ 好物秒杀日', zlink: activityLink(call) }),
})

// A board of merchants whose coupons pay a commission.

type ToldMerchant = [name: string, sub: string, picture: string]

const board: Record<string, ToldMerchant[]> = {
  餐饮美食: [['麦香汉堡', '满 30 减 12', 'hamburger'], ['山野咖啡', '9.9 元一杯', 'hot-beverage'], ['一口炸鸡', '买一送一', 'poultry-leg'], ['茶百味', '第二杯半价', 'bubble-tea'], ['鲜榨果园', '满 20 减 5', 'tropical-drink'], ['今日面包', '会员 8 折', 'croissant'], ['蜀味冒菜', '新客立减', 'pot-of-food'], ['饺子馆', '套餐 19.9', 'dumpling'], ['寿司工坊', '拼盘 7 折', 'sushi'], ['甜品站', '满赠布丁', 'custard']],
  出行旅游: [['轻舟打车', '券包 3 元', 'taxi'], ['远山酒店', '返 6%', 'hotel'], ['候鸟机票', '立减 50', 'airplane'], ['绿道单车', '月卡 9.9', 'bicycle'], ['乐游门票', '低至 5 折', 'ferris-wheel']],
  生活服务: [['净衣到家', '首单减 20', 't-shirt'], ['鲜花速递', '满 99 减 30', 'bouquet'], ['快修手机', '检测免费', 'mobile-phone'], ['读书会员', '季卡半价', 'books']],
}

/**
 * `flat` keeps the row arrays themselves, so `indexOf` finds them by identity and ids run on
 * across categories: ten rows of food take 1 to 10, and travel starts at 11.
 */
const merchants = Object.values(board).flat()

export const merchantBoard = handlers({
  postTa_dmIndex: () => ({
    title: '品牌优惠', background_color: '#FC004C', show_banner_status: 1, show_category_status: 1, logo_corner: 0,
    banners: [
      banner({ title: '品牌福利周', sub: '先领券，再下单', icons: ['ticket', 'hamburger'] }),
      banner({ title: '出门玩有返利', sub: '酒店门票都能省', icons: ['airplane', 'hotel'], colours: ['#CFEAFF', '#9BD0FF'], ink: '#0B3A66' }),
    ],
    categories: Object.entries(board).map(([name, rows], at) => ({
      id: at + 1, name, shops: rows.map(row => ({ id: merchants.indexOf(row) + 1, diy_name: row[0], diy_subtitle: row[1], diy_logo: goodsPicture(row[2]), ads_logo: shopFront(row[2]) })),
    })),
  }),
  postTa_dmGetLink: call => ({ url: webPage(call, `https://coupons.velmora.example/${call.number('id')}`) }),
})
