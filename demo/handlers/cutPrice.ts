/*
 * Runs the promotion in which friends cut a price down to a floor, from the list of deals to the
 * order. Starting on a SKU creates a cutting in the state; the user's own cut and those of
 * friends, who arrive by timer, each take the next share off. Its status is never stored but
 * worked out from the cuts, the clock and isBought. Buying takes two calls: postCu_orderInfo makes
 * a quote at the reached price and records its pay id, by which postCu_createOrder finds the
 * cutting again. Deals are priced in yuan, cuts in hundredths.
 */
import cutBanner from '../banners/cut.svg?raw'
import { findGoods } from '../catalogue'
import { later } from '../dealTimes'
import { soon } from '../later'
import { share, toCents, toText } from '../mallOrders'
import { sum } from '../numbers'
import type { Call, UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { banner, servicePictures } from '../pictures'
import { offer, place } from '../quotes'
import { skuOf, skusOf, specParam } from '../skus'
import type { State } from '../state'
import { drop } from '../state'
import { timeText } from '../wallet'

// Goods of the mall that friends cut down to a floor.

servicePictures['banner-cut'] = () => cutBanner

interface Deal {
  goodsId: number
  /**
   * In yuan; toCents turns it into hundredths before it is compared with anything cut.
   */
  floor: number
  /** How often it was cut down. */
  won: number
  /** 1: whoever doesn't want to wait buys at the price that has been reached. */
  atAnyPrice?: number
}

/**
 * The initial cuttings pick deals by position, with SKUs that belong to them, such as deals[4]
 * with 60401 of goods 604. Moving entries would pair them wrongly.
 */
const deals: Deal[] = [
  { goodsId: 301, floor: 39.9, won: 3286, atAnyPrice: 1 },
  { goodsId: 305, floor: 99, won: 214 },
  { goodsId: 804, floor: 59, won: 12_041 },
  { goodsId: 701, floor: 9.9, won: 8641 },
  { goodsId: 604, floor: 19.9, won: 972, atAnyPrice: 1 },
  { goodsId: 504, floor: 69, won: 1530 },
  { goodsId: 402, floor: 4.9, won: 6202 },
  { goodsId: 103, floor: 6.6, won: 15_320 },
  { goodsId: 204, floor: 8.8, won: 2417 },
  { goodsId: 606, floor: 5.9, won: 3390 },
  { goodsId: 803, floor: 16.6, won: 815 },
  { goodsId: 408, floor: 12.8, won: 1066 },
]

/** The promotion numbers its goods anew. */
const dealId = ({ goodsId }: Deal) => 50_000 + goodsId

/**
 * Every goodsId has to be in the catalogue: the goods list runs all deals through here, so a
 * single unknown one would refuse the whole list.
 */
function describe(deal: Deal) {
  const goods = findGoods(deal.goodsId)
  if (!goods) throw refuse('商品不存在')
  return { goods_id: goods.id, cut_goods_id: dealId(deal), main_img: goods.main_img, title: goods.title, min_price: deal.floor, min_line_price: goods.min_price, cut_count: deal.won }
}

/**
 * Looks a deal up by the promotion's number, not the catalogue's: 50301 finds goods 301.
 */
function dealOf(id: number) {
  const deal = deals.find(one => dealId(one) === id)
  if (!deal) throw refuse('活动已结束')
  return deal
}

interface Cutting {
  no: string
  deal: Deal
  skuId: number
  /** Whose it is; the demo user's own without it. */
  owner?: number
  /** When it began and when nobody can cut any more, in milliseconds. */
  begun: number
  /**
   * 24 hours after `begun`, as begin sets it.
   */
  until: number
  /**
   * Newest first. How many there are also decides which share comes next.
   */
  cuts: { uid: number | string, time: string, cents: number }[]
  /** Under which quotes it is bought, and whether it was. */
  payIds: string[]
  isBought?: boolean
}

const hour = 3_600_000
/** So each friend's cut is, the first the largest. */
const shares = [30, 24, 18, 15, 13]

/**
 * The distance from price to floor, split by shares, which add up to 100. From 139.90 down to
 * 39.90 there are 10,000 hundredths, and the first cut takes 3000.
 */
const cents = ({ deal, skuId }: Cutting) => share(toCents(skuOf(skuId)?.price ?? 0) - toCents(deal.floor), shares)
const cutSoFar = ({ cuts }: Cutting) => sum(cuts.map(one => one.cents))
const nowPrice = (one: Cutting) => toCents(skuOf(one.skuId)?.price ?? 0) - cutSoFar(one)
/**
 * Rounded down, so the last fraction of a second already counts as over.
 */
const secondsLeft = ({ until }: Cutting) => Math.max(0, Math.floor((until - Date.now()) / 1000))

/**
 * 1 is running, 2 down at the floor, 3 expired and 4 bought. The floor is checked before the time,
 * so a finished cutting doesn't expire. Status 1 lasts another 24 hours after `until`, in which
 * nobody can cut but some deals can still be bought; K1002, begun 26 hours ago, is in that span,
 * and K1003 after 80 hours is expired. Whoever wants to know whether cutting is still possible has
 * to ask secondsLeft too.
 */
function statusOf(one: Cutting) {
  if (one.isBought) return 4
  if (one.cuts.length === shares.length) return 2
  return secondsLeft(one) || Date.now() - one.until < 24 * hour ? 1 : 3
}

function cut(one: Cutting, uid: number | string, hoursAgo = 0) {
  // Read before the new cut is added, since the count so far picks the share. Callers make sure
  // that there are fewer than five, or no share would be left.
  const part = cents(one)[one.cuts.length]
  one.cuts.unshift({ uid, time: timeText(hoursAgo).slice(0, 16), cents: part })
  return part
}

function begin(deal: Deal, skuId: number, at: number, more: Partial<Cutting> = {}, friends = 0): Cutting {
  const begun = Date.now() - at * hour
  const one: Cutting = { no: `K${begun}${skuId % 1000}`, deal, skuId, begun, until: begun + 24 * hour, cuts: [], payIds: [], ...more }
  // Friends cut at even intervals of an eighth of the elapsed time, two hours at most, so that up
  // to five fit between the beginning and now. For K1001, begun 5 hours ago, they are 0.625 hours
  // apart and the last was 1.875 hours ago.
  people.slice(0, friends).forEach(({ uid }, index) => cut(one, uid, at - (index + 1) * Math.min(2, at / 8)))
  return one
}

/** Their numbers stay the same, so that they can be linked to. `help` is a friend's, who has sent his link. */
const cuttings = slice('cuttings', (): Cutting[] => [
  begin(deals[4], 60401, 5, { no: 'K1001' }, 5),
  begin(deals[0], 30102, 26, { no: 'K1002' }, 3),
  begin(deals[3], 70101, 80, { no: 'K1003' }, 2),
  begin(deals[2], 80401, 3, { no: 'help', owner: 20002 }, 3),
])

/**
 * Finds friends' cuttings as well as the user's own, because a shared link has to open. Where
 * ownership matters, the caller checks `owner`.
 */
function cuttingOf({ state, text }: Call) {
  const one = cuttings(state).find(({ no }) => no === text('cut_order_no'))
  if (!one) throw refuse('砍价订单不存在')
  return one
}

/** Friends come one after the other, until it is down at the floor. */
function askFriends(state: State, one: Cutting) {
  soon(state, 4, (agreed) => {
    // Checked again after the wait, as the cutting may have been bought, finished or run out
    // meanwhile. Not scheduling another friend is what ends the chain.
    if (!agreed || statusOf(one) !== 1 || !secondsLeft(one)) return
    // The count grows with each cut, so no friend comes twice. If the user has cut first, the
    // friends start with the second person.
    cut(one, people[one.cuts.length].uid)
    askFriends(state, one)
  })
}

/**
 * Works without a login too, so `user` may be undefined. The percentage is measured against the
 * whole way to the floor: three cuts make 30 + 24 + 18 = 72.
 */
function tell({ user }: Call, one: Cutting) {
  const { main_img, title } = describe(one.deal)
  const sku = skuOf(one.skuId)
  const whole = sum(cents(one))
  const isMine = !one.owner
  return {
    goods_info: {
      main_img: sku?.spec_img || main_img,
      title,
      spec_param: sku && specParam(sku),
      now_price: toText(nowPrice(one)),
      cut_count: one.cuts.length,
      cut_order_status: statusOf(one),
      suplus: secondsLeft(one),
      show_cut_price: isMine ? 1 : 0,
      self_cut_show_status: isMine && !one.cuts.some(({ uid }) => uid === user?.uid) ? 1 : 0,
      begin_time: timeText((Date.now() - one.begun) / hour).slice(0, 16),
      end_time: timeText((Date.now() - one.until) / hour).slice(0, 16),
      already_cut_price: toText(cutSoFar(one)),
      surplus_cut_price: toText(whole - cutSoFar(one)),
      percent: Math.round(100 * cutSoFar(one) / whole),
      not_min_price_buy: one.deal.atAnyPrice ?? 0,
      share_url: `https://m.velmora.example/#/activity/cut/index?cut_order_no=${one.no}`,
      cut_goods_id: dealId(one.deal),
      cut_sku_id: one.skuId,
    },
    cut_info: one.cuts.map(({ uid, time, cents }) => {
      const { avatar, nickname } = uid === user?.uid ? user : people.find(person => person.uid === uid) ?? people[0]
      return { avatar, nickname, created_at: time, cut_price: toText(cents) }
    }),
  }
}

export const cutGoods = handlers({
  getCu_Banners: () => [
    { image: '/demo/img-service/promotions/banner-cut.svg' },
    { image: banner({ title: '砍到底价带回家', sub: '每天 8 点上新', icons: ['teddy-bear', 'headphone'], ratio: 2.5 }) },
  ],
  getCu_getGoodslist: ({ page }) => ({ list: page(deals.map(describe)) }),
  // Every SKU is sold at the same floor, and at most 30 of each are offered: stocks of 80 and 12
  // make a cut_stock of 42.
  postCu_getGoodsDetail: ({ number }) => {
    const deal = dealOf(number('cut_goods_id'))
    const skus = skusOf(deal.goodsId)
    return {
      active_end_time: later(3),
      goods_info: [{
        ...describe(deal),
        sku: skus.map(sku => ({ cut_goods_id: dealId(deal), cut_sku_id: sku.id, price: deal.floor, stock: Math.min(sku.stock, 30), spec_img: sku.spec_img, spec_param: specParam(sku) })),
      }],
      cut_count: deal.won,
      cut_stock: sum(skus.map(({ stock }) => Math.min(stock, 30))),
    }
  },
  // Friends open the link without a login.
  postCu_cutOrderDetail: call => tell(call, cuttingOf(call)),
})

/**
 * The third tab joins expired and bought ones; any other number shows all four statuses.
 */
const tabs: Record<number, number[]> = { 1: [1], 2: [2], 3: [3, 4] }

export const cutOrders = userHandlers({
  postCu_createCutOrder: ({ state, number }) => {
    const deal = dealOf(number('cut_goods_id'))
    const sku = skusOf(deal.goodsId).find(({ id }) => id === number('cut_sku_id'))
    // Refuses an unknown SKU as well as one that is sold out.
    if (!sku?.stock) throw refuse('库存不足')
    // One running cutting for each SKU: asking again leads back to it instead of starting over at
    // the full price.
    const running = cuttings(state).find(one => one.skuId === sku.id && !one.owner && statusOf(one) === 1 && secondsLeft(one))
    if (running) return { cut_order_no: running.no }
    const one = begin(deal, sku.id, 0)
    cuttings(state).unshift(one)
    askFriends(state, one)
    return { cut_order_no: one.no }
  },
  postCu_orderCut: (call) => {
    const one = cuttingOf(call)
    // Status 1 goes on after the time is up, hence the second condition. Status 2 is refused too,
    // so cut always finds a share left.
    if (statusOf(one) !== 1 || !secondsLeft(one)) throw refuse('砍价已结束')
    if (one.cuts.some(({ uid }) => uid === call.user.uid)) throw refuse('您已经砍过了')
    const cut_price = toText(cut(one, call.user.uid))
    return reply(`砍掉了${cut_price}元`, { cut_price })
  },
  getCu_cutList: ({ state, number, page }) => ({
    list: page(cuttings(state).filter(one => !one.owner && (tabs[number('status')] ?? [1, 2, 3, 4]).includes(statusOf(one)))).map((one) => {
      const { main_img, title } = describe(one.deal)
      return {
        cut_order_no: one.no,
        cut_goods_id: dealId(one.deal),
        cut_sku_id: one.skuId,
        main_img: skuOf(one.skuId)?.spec_img || main_img,
        title,
        percent: Math.round(100 * cutSoFar(one) / sum(cents(one))),
        min_price: one.deal.floor,
        cut_order_status: statusOf(one),
        suplus: secondsLeft(one),
      }
    }),
  }),
  postCu_delCutOrder: (call) => {
    const one = cuttingOf(call)
    // Only expired or bought ones can go; one that is down at the floor can still be bought and
    // stays.
    if (statusOf(one) < 3) throw refuse('砍价还在进行中')
    drop(cuttings(call.state), other => other === one)
    return reply('删除成功')
  },

  postCu_orderInfo: (call) => {
    const one = cuttingOf(call)
    const status = statusOf(one)
    if (one.isBought) throw refuse('已经下过单了，请在订单里查看')
    // At the floor the owner can buy on any deal; before that only where atAnyPrice is set, and
    // never on a friend's cutting.
    if (one.owner || status === 3 || (status === 1 && !one.deal.atAnyPrice)) throw refuse('还没有砍到低价')
    const price = nowPrice(one) / 100
    const { payId, every_biz_money: [shop] } = offer(call.state, [{ goods_sku_id: one.skuId, number: 1 }], { price: () => price, order_type: 8 })
    // Opening the page again adds another quote, and until one is used each of them leads back to
    // this cutting.
    one.payIds.push(payId)
    return {
      pay_id: payId,
      merchant_logo: shop.merchant_logo,
      merchant_name: shop.merchant_name,
      main_img: shop.sku_list[0].spec_img,
      title: shop.sku_list[0].title,
      spec_param: specParam(skuOf(one.skuId) ?? skusOf(one.deal.goodsId)[0]),
      now_price: toText(nowPrice(one)),
      unit_price: toText(toCents(skuOf(one.skuId)?.price ?? 0)),
      express_price: shop.express_price,
      prompt: shop.prompt,
      total_price: shop.total_price,
    }
  },
  postCu_createOrder: (call: UserCall) => {
    const payId = call.text('pay_id')
    const one = cuttings(call.state).find(({ payIds }) => payIds.includes(payId))
    if (!one || (one.isBought && one.payIds.at(-1) !== payId)) throw refuse('砍价订单已失效')
    // Comes before isBought is set, so a failure here leaves the cutting open to buy.
    const { trade_id, total_amount } = place(call, payId)
    one.isBought = true
    // Forgets the other quotes, so that a page still open with one of them can't buy the goods a
    // second time.
    one.payIds = [payId]
    return { trade_id, total_price: total_amount }
  },
})
