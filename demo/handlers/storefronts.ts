/*
 * Shows the mall's shops to buyers: head, details, designed pages, categories and goods. Handlers
 * that can't do without a shop find it through shopAsked, which refuses an unknown spid; the
 * category handler looks it up itself, because without a shop it lists the mall's own categories.
 * A board's id made by boardsOf comes back as categoryId and is taken apart by goodsOfBoard, so
 * the two must change together.
 */
import type { ShopCategory } from '@/common/endpoints/mallMerchant'
import { categories, findGoods, goodsOf } from '../catalogue'
import type { MallShop } from '../mallShops'
import { findMallShop, followed } from '../mallShops'
import type { Call } from '../operator'
import { handlers, refuse } from '../operator'
import { headPicture, tagsOf } from '../templates/storefronts'

// The shops of the mall as buyers see them.

function shopAsked({ number }: Call): MallShop {
  const shop = findMallShop(number('spid'))
  if (!shop) throw refuse('店铺不存在')
  return shop
}

/**
 * Without a user, relationship is 0 and the followed shops aren't read from the state.
 */
function head(call: Call) {
  const shop = shopAsked(call)
  return {
    logo: shop.logo,
    name: shop.name,
    fans_count: shop.fans,
    relationship: call.user && followed(call.state).some(({ spid }) => spid === shop.spid) ? 1 : 0,
    // The operator's own shop sells household things.
    is_self: shop.spid === 16 ? 1 : 0,
    kf_mobile: shop.spid === 17 ? '' : shop.mobile,
  }
}

/** How a shop sorts its eight goods: the shelf, and how many lie on each board. */
const shelves: Record<number, [title: string, boards: [title: string, count: number][]][] | undefined> = {
  11: [['当季鲜果', [['桃与葡萄', 2], ['苹果', 1], ['莓果樱桃', 2], ['奇异果与瓜', 2]]], ['海鲜', [['冻虾', 1]]]],
  12: [['解馋零食', [['曲奇', 1]]], ['冲泡饮品', [['奶茶咖啡', 2]]], ['更多好味', [['巧克力爆米花', 2], ['蜂蜜坚果', 2], ['茶叶', 1]]]],
  13: [['随身数码', [['耳机手表', 2]]], ['桌面办公', [['键盘鼠标', 2], ['相机电脑', 2]]], ['影音', [['音箱电视', 2]]]],
}

/** Of one shop: two levels where it has sorted its goods, else one. A board's id tells its first goods and how many there are. */
function boardsOf({ spid, category_id }: MallShop): ShopCategory[] {
  const goods = goodsOf(category_id)
  let at = 0
  // Takes the next count goods and moves the shared position on, so boards must be made in the
  // order they are shown. Goods 1203 with a count of 2 would give id 12032; the count has to stay
  // one digit.
  const board = (title: string, count: number): ShopCategory => {
    const first = goods[at]
    at += count
    return { id: first.id * 10 + count, title, image: first.main_img, subs: [] }
  }
  const told = shelves[spid]
  if (!told) return [['人气', 3], ['新品', 3], ['好价', 2]].map(([title, count]) => board(String(title), Number(count)))
  // image is read before subs moves the position, so a shelf shows the first goods of its first
  // board; with the two swapped, it would reach for the goods after its last board.
  return told.map(([title, boards], index) => ({ id: index + 1, title, image: goods[at].main_img, subs: boards.map(([name, count]) => board(name, count)) }))
}

const orders: Record<string, ((goods: ReturnType<typeof goodsOf>[number]) => number) | undefined> = {
  price: ({ min_price }) => min_price,
  sale_num: ({ sale_num }) => sale_num,
  score: ({ id }) => id * 7 % 50,
}

function goodsOfBoard(board: number) {
  const first = Math.floor(board / 10)
  // 12032 gives goods 1203 and 1204, so a board's goods need consecutive ids; ids that find
  // nothing are dropped.
  return Array.from({ length: board % 10 }, (_, at) => findGoods(first + at)).filter(goods => goods !== undefined)
}

export const storefronts = handlers({
  postMer_storeIndex: head,
  getMer_storeInfo: (call) => {
    const shop = shopAsked(call)
    return {
      ...head(call),
      score: shop.score,
      address: shop.address,
      introduction: `${shop.name}，从${shop.address}发货。48 小时内发出，7 天无理由退换。`,
      open_date: `2022-0${shop.spid % 9 + 1}-18`,
      shop_type: shop.spid % 3 ? 2 : 1,
      business_license: '',
    }
  },
  getMer_getDesignSet: (call) => {
    const picture = headPicture(shopAsked(call))
    return picture ? { user_defined_img: picture, single_setting: 1 } : { single_setting: 1 }
  },
  // One of them hasn't designed anything yet.
  getMer_getTags: (call) => {
    const shop = shopAsked(call)
    return shop.spid === 18 ? [] : tagsOf(shop).map(([tag_name], at) => ({ id: at + 1, tag_name }))
  },
  getMer_getTagTemplate: (call) => {
    const shop = shopAsked(call)
    // Ids start at 1 in getMer_getTags, positions at 0.
    const tag = tagsOf(shop).at(call.number('tag_id') - 1)
    if (!tag) throw refuse('没有这个页面')
    return tag[1](shop)
  },

  postMer_storeCategory: ({ number }) => {
    const shop = findMallShop(number('spid'))
    if (shop) return { depth: shelves[shop.spid] ? 2 : 1, list: boardsOf(shop) }
    return { depth: 1, list: categories.map(({ id, name, image }) => ({ id, title: name, image, subs: [] })) }
  },

  postMer_goodsList: (call) => {
    const { number, text, page } = call
    const goods = number('categoryId') ? goodsOfBoard(number('categoryId')) : goodsOf(shopAsked(call).category_id)
    const order = orders[text('field')] ?? (({ id }) => id)
    const direction = text('type') === 'asc' ? 1 : -1
    // filter makes a new array, so sorting leaves the catalogue's order alone. An unknown field
    // sorts by id, and any type but asc runs downwards.
    return { list: page(goods.filter(({ title }) => title.includes(text('keyWord').trim())).sort((one, other) => direction * (order(one) - order(other)))) }
  },
})
