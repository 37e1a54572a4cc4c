/*
 * Serves goods of outside shopping platforms: their pages, links to buy or share, pasted texts,
 * sale pages, favourites and rebate choices. Most goods calls find their goods by platform number
 * and id through wanted, which refuses unknown ones, then answer in the field names of that
 * platform. Goods links go through sharedLink, where Taobao needs a binding first; linkOf adds a
 * callback that records an opened link in outsideLinks. The addresses and passwords written here
 * are what recognise reads back from pasted text, so both sides must change together.
 */
import dayjs from 'dayjs'
import type { RebateFigures, ShareConfig } from '@/common/endpoints/affiliate'
import type { OutsideGoods } from '../affiliateGoods'
import { outsideCategories, outsideGoods, outsideGoodsOf } from '../affiliateGoods'
import { cents } from '../numbers'
import type { Call } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { banner, drawBanner, goodsPicture, servicePictures } from '../pictures'
import type { State } from '../state'
import { soon } from '../later'
import { spend } from '../wallet'
import { webPage } from '../webPages'

/** Partner goods in the user's favourites, newest first, as "platform-goodsid". */
export const outsideFavourites = slice('outsideFavourites', (): string[] => [])

/** Partner goods that the user has looked at, newest first. */
export const outsideSeen = slice('outsideSeen', () => outsideGoods.filter((_, at) => at % 4 === 0))

/** Whether Taobao knows the user, and the goods for which points were spent. */
const bindings = slice('partnerBindings', () => ({ taobao: false, paid: [] as string[] }))

/** The goods whose links the user has opened, newest first: what is bought there comes back as an order. */
export const outsideLinks = slice('outsideLinks', (): { platform: number, goodsid: string, credit: number, time: number }[] => [])

/** The credit in which the user wants his rebate, by goods. */
const rebateChoices = slice('rebateChoices', (): Record<string, number | undefined> => ({}))

/**
 * Favourites and seen goods are compared by this key, since an id is looked up together with its
 * platform.
 */
const keyOf = ({ platform, goodsid }: OutsideGoods) => `${platform}-${goodsid}`

function wanted(platform: number, goodsid: string) {
  const goods = outsideGoodsOf(platform, goodsid)
  if (!goods) throw refuse('商品已下架', { errCode: 'TBK10001' })
  return goods
}

// What the operator would have uploaded for the partners' pages.
const uploads: Record<string, Parameters<typeof banner>[0] | undefined> = {
  'partner-copy': { title: '复制链接', sub: '在购物 App 里复制', icons: ['link'], shown: 159 },
  'partner-paste': { title: '粘贴文案', sub: '一次最多几十条', icons: ['clipboard'], shown: 159 },
  'partner-convert': { title: '一键转链', sub: '换成自己的链接', icons: ['counterclockwise-arrows-button'], shown: 159 },
  'partner-send': { title: '分享好友', sub: '下单都有返利', icons: ['megaphone'], shown: 159 },
  'partner-free': { title: '新人免单', sub: '下单后全额返还', icons: ['wrapped-gift', 'coin'], colours: ['#ffb35c', '#ff7a36'], ink: '#ffffff' },
  'partner-rank': { title: '', ratio: 2.3, icons: ['trophy'], colours: ['#ff5f6d', '#ff9a5a'], ink: '#ffffff' },
}
for (const [name, told] of Object.entries(uploads)) {
  // Each picture is drawn only when its function is called. The ratio 1.44 is a default that an
  // entry can replace, as partner-rank does with 2.3. The host serves only to make a full URL that
  // can be parsed; just the query is read.
  if (told) servicePictures[name] = () => drawBanner(new URL(banner({ ratio: 1.44, ...told }), 'http://demo').searchParams)
}

/**
 * Several spellings lead to one platform number, the same numbers that the goods carry.
 */
const words: Record<string, number | undefined> = { tb: 1, taobao: 1, jd: 2, pdd: 3, wph: 4, sn: 5, suning: 5 }

/** At Taobao and Vipshop the buyer gets both credits, elsewhere he chooses. */
const givesBoth = ({ platform }: OutsideGoods) => [1, 4].includes(platform)

/** What an order brings the user, as the goods page promises it. */
export function earningsOf({ estimated_earnings }: OutsideGoods) {
  const money = Number(estimated_earnings)
  // The promise is the base plus a quarter. Points are ten to one unit of money, rounded to whole
  // points before the quarter is added: 2.34 makes 23 points, then 28.75, so 29.
  return { money: cents(money * 1.25), points: Math.round(Math.round(money * 10) * 1.25) }
}

/**
 * Splits the promise of earningsOf into its base (zg) and the extra quarter (bt), with one and a
 * half times the base as the maximum. For 2.34 the points are 23 and 6, which add up to the 29
 * promised. A change to the quarter must be made in both functions.
 */
const figures = (state: State, goods: OutsideGoods): RebateFigures => {
  const money = Number(goods.estimated_earnings)
  const points = Math.round(money * 10)
  return {
    custom_credit: givesBoth(goods) ? 0 : 1,
    estimated_earnings: state.switches.rebateChoice === 'points' ? 0 : earningsOf(goods).money,
    estimated_earnings_point: earningsOf(goods).points,
    zg_commission_money: money,
    zg_commission_point: points,
    bt_commission_money: cents(money * 0.25),
    bt_commission_point: Math.round(points * 0.25),
    max_zg_commission_money: cents(money * 1.5),
    max_zg_commission_point: Math.round(points * 1.5),
    commission_show: 1,
    commission_button_show: 1,
    share_status: 1,
    user_upgrade_status: 1,
    is_collect: outsideFavourites(state).includes(keyOf(goods)) ? 1 : 0,
  }
}

/**
 * Five variants of one picture; pages that show a main image apart leave out the first.
 */
const pictures = ({ picture }: OutsideGoods) => [0, 1, 2, 3, 4].map(variant => goodsPicture(picture, variant))
const reason = '店主自用款，很多人回头再买。下单前先领券，到手价更划算。'

/** The goods whose page is opened. */
function lookedAt(state: State, platform: number, goodsid: string) {
  // Looked up before the list is touched, so unknown goods throw and leave no trace among the seen
  // ones.
  const goods = wanted(platform, goodsid)
  const others = outsideSeen(state).filter(other => keyOf(other) !== keyOf(goods))
  // Replaces the whole content in place, because the array itself is the kept state. The goods
  // move to the front, and the filter above has removed their earlier entry, so none stands twice.
  outsideSeen(state).splice(0, Infinity, goods, ...others)
  return goods
}

function detail({ state, text, number }: Call) {
  // Reading the detail also changes state: the goods become the latest seen.
  const goods = lookedAt(state, number('bytype'), text('goodsid'))
  const { title, img, price, origin_price, coupon_price, discount, volume, shop, logo } = goods
  const [from, till] = [dayjs(), dayjs().add(6, 'day')]
  const common = { ...figures(state, goods), title, description: reason, small_images: pictures(goods), detail_images: pictures(goods).slice(1), origin_price, volume, cps_point_status: [2, 5].includes(goods.platform) ? 1 : 0 }
  // Platform 5 has its own shape: coupon_price is the price to pay and coupon_money the coupon's
  // worth, with times in Unix seconds. Elsewhere coupon_price is the coupon's worth and the dates
  // are text.
  if (goods.platform === 5) {
    return {
      ...common, thumb: img, coupon_price: price, coupon_money: coupon_price, coupon_start_at: from.unix(), coupon_end_at: till.unix(),
      product_url: `https://product.suning.example/${goods.goodsid}.html?from=app&sort=1`, shop: { title: shop?.title, logo },
    }
  }
  return {
    ...common, img, price, coupon_price, discount, coupon_start_at: from.format('YYYY-MM-DD'), coupon_end_at: till.format('YYYY-MM-DD'),
    shop: { title: shop?.title, logo },
    shopinfo: [{ name: '描述', value: 4.9 }, { name: '服务', value: 4.8 }, { name: '物流', value: 4.9 }],
    relation_id: bindings(state).taobao ? '20881' : '',
    cps_point_rate: 10,
  }
}

/**
 * Used both to write goods addresses and to recognise them in pasted text. A platform missing here
 * would get "undefined" as its host.
 */
const hosts: Record<number, string> = { 1: 's.taobao.example', 2: 'u.jd.example', 3: 'p.pinduoduo.example', 4: 't.vip.example', 5: 's.suning.example', 7: 'v.kuaishou.example', 8: 'v.douyin.example' }

const address = ({ platform, goodsid }: OutsideGoods) => `https://${hosts[platform]}/${goodsid}`

/** The user's own link, for others. */
function sharedLink(call: Call, goods: OutsideGoods, opened?: () => void) {
  // Only platform 1 needs the binding. Throwing here stops buying, sharing and text conversion
  // alike.
  if (goods.platform === 1 && !bindings(call.state).taobao) throw refuse('淘宝未授权', { errCode: 'TBK10007' })
  return webPage(call, `${address(goods)}?u=${call.user?.uid}`, opened)
}

/** The link to buy by, or to copy. Whoever opens it does buy. */
function linkOf(call: Call, goods: OutsideGoods) {
  const { state, number } = call
  const { platform, goodsid } = goods
  // The record is made in the callback, not when the link is asked for, so a link that was merely
  // copied adds nothing.
  return sharedLink(call, goods, () => {
    // Platforms that give both credits record 0. For the others the credit sent with the call
    // comes first, then the choice kept for these goods, then 3; a 0 counts as no choice. The kept
    // choice is read when the callback runs, so one made after the link was fetched still counts.
    const credit = givesBoth(goods) ? 0 : number('credit') || rebateChoices(state)[goodsid] || 3
    outsideLinks(state).unshift({ platform, goodsid, credit, time: Date.now() })
  })
}

/**
 * The part between the ￥ signs must keep its form, since recognise searches for exactly that.
 */
const passwordOf = ({ goodsid, title }: OutsideGoods) => `8￥Va${goodsid}x￥ ${title}`

function collect({ state, text }: Call, platform: number) {
  const key = keyOf(wanted(platform, text('goodsid')))
  const others = outsideFavourites(state).filter(other => other !== key)
  // Status 1 puts the key in front, any other status just removes it. Adding the same goods twice
  // moves them up without a duplicate.
  outsideFavourites(state).splice(0, Infinity, ...text('status') === '1' ? [key] : [], ...others)
  return reply(text('status') === '1' ? '收藏成功' : '已取消收藏')
}

function share(call: Call, platform: number, goodsid: string): ShareConfig {
  const goods = wanted(platform, goodsid)
  // No callback is passed, so opening a shared link records no purchase for the user.
  const link = sharedLink(call, goods)
  const images = pictures(goods).slice(0, platform === 8 ? 1 : 4)
  const line = (name: string, title: string, value: string, status = 1) => ({ name, title, value, status })
  // Platform 8 differs above and below: it gets a single picture, given as plain text where the
  // others get a list of up to four.
  return {
    goods_image: platform === 8 ? images[0] : images,
    shareConfigArr: [
      line('title', '标题', goods.title),
      line('origin_price', '原价', `【原价】${goods.origin_price}元`),
      line('price', '券后价', `【券后价】${goods.price}元`),
      line('coupon_url', '下单链接', `【下单链接】${link}`),
      ...[1, 7, 8].includes(platform) ? [line('tbk_pwd', '口令', passwordOf(goods))] : [],
    ],
  }
}

/** The goods that a text speaks of: by one of the partners' links, a password, or its whole title. */
function recognise(text: string) {
  // Links are tried over all goods first, then passwords and titles. A text with a link to one
  // item and the title of another therefore yields the linked one.
  return outsideGoods.find(goods => text.includes(`${hosts[goods.platform]}/${goods.goodsid}`))
    ?? outsideGoods.find(({ goodsid, title }) => text.includes(`￥Va${goodsid}x￥`) || text.includes(title))
}

const typed = (goods: OutsideGoods) => ({ ...goods, type: goods.platform })

const douyinRow = ({ goodsid, title, img, price, volume, estimated_earnings, estimated_earnings_point }: OutsideGoods) => ({
  product_id: goodsid, product_title: title, item_pic: img, price, sales: volume, dymoney: estimated_earnings, dyjf: estimated_earnings_point,
})

/** Douyin's goods by category and words, sorted: 1 and 2 by sales, 3 and 4 by price. */
export function douyinPage({ text, number }: Call) {
  // A category of 0 and an empty keyword let everything through. filter makes a new array, so the
  // sort below doesn't reorder the shared catalogue.
  const found = outsideGoods.filter(goods => goods.platform === 8 && (!number('cate_id') || goods.cid === number('cate_id')) && goods.title.includes(text('keyword')))
  const sort = number('sort')
  const figure = (goods: OutsideGoods) => sort > 2 ? goods.price : goods.volume
  // Odd numbers sort downwards, even ones upwards: 3 puts the highest price first, 4 the lowest.
  // With 0 the catalogue's order stays.
  if (sort) found.sort((one, other) => (figure(one) - figure(other)) * (sort % 2 ? -1 : 1))
  const size = number('back', 10)
  // min_id is a page number counted from 1: page 2 of 10 takes positions 10 to 19. Past the end
  // the list is empty.
  return found.slice((number('min_id', 1) - 1) * size, number('min_id', 1) * size).map(douyinRow)
}

const bargains = (name: string, sub: string, platform: number) => ({
  name, platform, picture: banner({ title: name, sub, icons: ['wrapped-gift'], colours: ['#ff4d7d', '#ff9a5a'], ink: '#ffffff', ratio: 1.1, foot: 190 }),
})
const activities: Record<string, ReturnType<typeof bargains> | undefined> = {
  1: bargains('淘宝年货节', '红包天天领', 1),
  2: bargains('京东超市满减', '满 199 减 100', 2),
  3: bargains('百亿补贴', '大牌低价', 3),
  4: bargains('唯品会特卖', '三折起', 4),
}

export const partnerActivities = userHandlers({
  getTk_middleActivity: (call) => {
    const { state, user, text } = call
    const activity = activities[text('id')]
    if (!activity) throw refuse('活动已结束')
    const { name, platform, picture } = activity
    // The same condition as in sharedLink, repeated because sale pages build their links without
    // goods.
    if (platform === 1 && !bindings(state).taobao) throw refuse('淘宝未授权', { errCode: 'TBK10007' })
    const short_url = webPage(call, `https://${hosts[platform]}/sale/${text('id')}?u=${user.uid}`)
    return {
      pageInfo: {
        name, type: platform, background_color: '#ff5f6d', top_image: picture, share_text: `${name}开始啦，先领券再下单，到手更便宜！`,
        button_status: 1, button_top_control: 'fixed', button_top_distance: 0, button_background_use: 'color', button_background_color: '#fff3d6', button_font_color: '#d62b3f', button_text: '立即参加', button_background_image: '',
        copy_button_background_use: 'color', copy_button_background_color: '#ff4d5e', copy_button_font_color: '#ffffff', copy_button_background_image: '',
      },
      link: { short_url, tbk_pwd: platform === 1 ? `8￥Sale${text('id')}￥` : '' },
    }
  },
  postTk_getActivityLink: (call) => {
    const { state, user, text } = call
    const activity = activities[text('id')]
    if (!activity) throw refuse('活动已结束')
    const { platform } = activity
    if (platform === 1 && !bindings(state).taobao) throw refuse('淘宝未授权', { errCode: 'TBK10007' })
    // The list is indexed by platform number; its blank first entry is there because platforms
    // start at 1.
    return { url: webPage(call, `https://${hosts[platform]}/sale/${text('id')}?u=${user.uid}`), link: { open_app: ['', 'taobao', 'jd', 'pdd', 'wph'][platform] } }
  },
  // What a partner's own pages know the user by.
  posGetH5Param: ({ user }) => ({ uid: user.uid, sign: '5f1d7a84' }),
})

export const partnerGoods = handlers({
  getTik_getConf: () => ({ type: 2 }),
  getTik_getAcList: () => ({
    list: [
      { id: 1, name: '抖音生活节', carousel_image: banner({ title: '抖音生活节', sub: '大牌好物 直播间同价', icons: ['musical-note', 'lipstick'], colours: ['#2b2b45', '#c22f6b'], ink: '#ffffff' }) },
      { id: 2, name: '超值购', carousel_image: '', top_image: banner({ title: '超值购', sub: '官方补贴 买贵必赔', icons: ['money-bag', 'coin'] }) },
    ],
  }),
  getTik_categoryList: () => outsideCategories.map(({ cid, title }) => ({ cat_id: cid, cat_name: title })),
  getTik_itemList: douyinPage,

  postTk_newClipboard: ({ text, state }) => {
    const words = text('keyword')
    const goods = recognise(words)
    const istanchuang = state.switches.noOffers ? 0 : 1
    // Only a Taobao text that contains a web link needs the binding; a bare password or title is
    // answered without it.
    if (goods?.platform === 1 && !bindings(state).taobao && /https?:/.test(words)) throw refuse('淘宝未授权', { istanchuang }, 50021)
    if (goods) return { istanchuang, goods_detail: { ...typed(goods), shop: { title: goods.shop?.title ?? '', logo: goods.logo }, coupon_url: address(goods) } }
    // Numbers, codes and long texts are nothing to shop for.
    const isWish = words.length > 3 && words.length < 40 && /[\u4e00-\u9fa5]{3}/.test(words)
    // Reached only when no goods were recognised. The refusal has no message, and istanchuang
    // tells whether the text could be a wish: 4 to 39 characters with three Chinese ones in a row.
    // 胶片相机 qualifies, 相机 is too short.
    throw refuse('', { istanchuang: isWish ? istanchuang : 0 }, 0)
  },
  postTk_goodsDetail: detail,
  getTk_kwaiNewGoodsDetail: ({ state, text }) => {
    const goods = lookedAt(state, 7, text('goodsId'))
    // The price is given in hundredths, and rounding removes what floating point leaves over: 19.9
    // becomes 1990.
    return {
      ...figures(state, goods), goodsId: goods.goodsid, goodsTitle: goods.title, goodsImageUrl: goods.img, goodsGalleryUrls: pictures(goods), itemDescUrls: pictures(goods).slice(1),
      goodsPrice: Math.round(goods.price * 100), salesTip: goods.volume, mallFullName: goods.shop?.title ?? '',
    }
  },
  getTik_detail: ({ state, text }) => {
    const goods = lookedAt(state, 8, text('itemid'))
    // The answer is a list with a single entry, unlike the other two detail calls.
    return [{
      ...figures(state, goods), product_id: goods.goodsid, product_title: goods.title, item_pic: goods.img, imgs: pictures(goods).slice(1), shop_name: goods.shop?.title ?? '',
      price: goods.price, sales: goods.volume, detail_url: address(goods),
    }]
  },
})

export const partnerLinks = userHandlers({
  postTk_getLink: (call) => {
    const goods = wanted(call.number('bytype', 1), call.text('goodsid'))
    // The field is present for each platform but filled only for Taobao.
    return { short_url: linkOf(call, goods), tbk_pwd: goods.platform === 1 ? passwordOf(goods) : '' }
  },
  postTk_getSuningLink: call => ({ shortLink: linkOf(call, wanted(5, call.text('goodsid'))) }),
  getTk_kwaiLink: (call) => {
    const goods = wanted(7, call.text('goodsId'))
    const link = linkOf(call, goods)
    return { kwaiUrl: link, linkUrl: link, commandContent: passwordOf(goods) }
  },
  postTik_dyitemLink: (call) => {
    const goods = wanted(8, call.text('itemid'))
    const link = linkOf(call, goods)
    return { dy_deeplink: link, share_link: link, dy_password: passwordOf(goods) }
  },
  postTk_customRebateChoice: ({ state, text, number }) => {
    // Kept by goods id alone, without the platform; linkOf reads it by the same key.
    rebateChoices(state)[text('itemid')] = number('credit')
    return null
  },
  postTk_desCpsPoint: ({ state, text }) => {
    // Looked up before spending, so a refusal for unknown goods costs no points. An unknown type
    // falls to platform 0.
    const goods = wanted(words[text('type')] ?? 0, text('trace_id'))
    spend(state, 'credit1', text('amount'), `兑换优惠券 ${goods.title}`)
    return null
  },

  postTk_collection: call => collect(call, call.number('bytype')),
  postTk_Kwai: call => collect(call, 7),
  postTk_tiktok: call => collect(call, 8),

  // Whoever is led to the partner's page allows it there.
  postTk_getTBAuthUrl: (call) => {
    // The binding is set by a callback given to soon, while the page's address is returned
    // straight away. Until it runs, Taobao links are still refused.
    soon(call.state, 1, () => bindings(call.state).taobao = true)
    return webPage(call, 'https://oauth.taobao.example/authorize?client_id=1&state=app&view=wap')
  },
  postTk_appSdkBack: ({ state }) => {
    // Sets the same flag at once, without waiting.
    bindings(state).taobao = true
    return null
  },
  // Only opens a page; no binding is kept for this platform, and no link here asks for one.
  postTk_getActivityisOuth: call => ({ oauthurl: webPage(call, 'https://mms.pinduoduo.example/oauth?client_id=1&state=app') }),

  getTK_goodsTbShare: call => share(call, 1, call.text('goodsid')),
  getTK_goodsJdShare: call => share(call, 2, call.text('goodsid')),
  getTK_goodsPddShare: call => share(call, 3, call.text('goodsid')),
  getTK_goodsWphShare: call => share(call, 4, call.text('goodsid')),
  getTK_goodsSuningShare: call => share(call, 5, call.text('goodsid')),
  getTK_goodsKsShare: call => share(call, 7, call.text('goodsid')),
  // This call names its goods by itemid, where the other share calls use goodsid.
  getTK_goodsTkShare: call => share(call, 8, call.text('itemid')),

  postTK_convertLink: (call) => {
    const found: OutsideGoods[] = []
    let total = 0
    // The pattern accepts no Chinese characters, so a link ends where Chinese text follows it
    // directly.
    const content = call.text('content').replace(/https?:\/\/[\w./?=&:-]+/g, (link) => {
      total++
      const goods = recognise(link)
      // Unknown links and platforms above 4 stay in the text as they were and count as failed.
      if (!goods || goods.platform > 4) return link
      found.push(goods)
      // An unbound Taobao link throws from inside the replacement, so the whole text is refused
      // and no partial result returned.
      return sharedLink(call, goods)
    })
    // Three links with two recognised give 3, 2 and 1. Goods linked twice are counted and listed
    // twice.
    return { totalNumber: total, successNumber: found.length, failedNumber: total - found.length, content, list: found.map(typed) }
  },
})
