import { catalogue, categories, goodsOf } from '../catalogue'
import { mallOrders } from '../mallOrders'
import { letSellerDecide, refunds } from '../mallRefunds'
import { findMallShop } from '../mallShops'
import { handlers, refuse } from '../operator'
import type { State } from '../state'
import { centre } from '../templates/centre'
import { customPages } from '../templates/custom'
import { home, menuHome, tabPages } from '../templates/home'
import { tabBar } from '../templates/tabBar'
import { credits } from '../wallet'
import { favourites, footprints } from './mall'
import { signInNews } from './signIn'

/** The whole mall in a mixed order. */
const mixed = [...catalogue].sort((one, other) => one.id * 7919 % 1009 - other.id * 7919 % 1009)

const fruit = goodsOf(categories[0].id)
const gadgets = goodsOf(categories[2].id)

/** Enough for a long evening: the mall over and over again, with other sales each time. No list takes the same row twice. */
const endless = Array.from({ length: 520 }, (_, at) => {
  const lap = Math.floor(at / mixed.length)
  const goods = mixed[(at + lap * 7) % mixed.length]
  return { ...goods, sale_num: goods.sale_num + lap }
})

/** The goods of the templates' elements; all others show the whole mall. */
const picks: Record<string, typeof catalogue | undefined> = {
  'home-goods': endless,
  'home-bargains': [fruit[1], gadgets[0], fruit[3], gadgets[2], fruit[4], gadgets[5]],
  'fair-best': fruit.slice(0, 3),
  'fair-goods': fruit,
  'gadgets-new': gadgets.slice(0, 5),
  'gadgets-best': gadgets,
}

/** On the page of a shop of the mall, "store-11-goods": its own. */
function storeGoods(id: string) {
  const shop = findMallShop(/^store-(\d+)/.exec(id)?.[1] ?? '')
  return shop && goodsOf(shop.category_id)
}

/** Points and travel orders have lists of their own. */
const otherLists = [6, 11, 16]

/** What is to be paid for, sent, received and reviewed, and the refunds under way. */
function waitingOrders(state: State) {
  letSellerDecide(state)
  const orders = mallOrders(state).filter(({ order_type }) => Number(order_type) < 100 && !otherLists.includes(Number(order_type)))
  const count = (status: number) => orders.filter(({ order_status }) => order_status === status).length
  return [
    ...[1, 2, 3].map(count),
    orders.filter(({ order_status, is_evaluate }) => order_status === 5 && !is_evaluate).length,
    refunds(state).filter(({ protect_status }) => protect_status < 5).length,
  ]
}

/** What the templates' elements count, by position. */
const figures: Record<string, ((state: State) => (number | string)[]) | undefined> = {
  'centre-figures': (state) => {
    const { credit1, credit2, credit3 } = credits(state)
    return [credit1, credit2, credit3, favourites(state).length, footprints(state).length]
  },
  'centre-orders': waitingOrders,
}

export const design = handlers({
  // The switch `categoryMenu` puts a menu over the home.
  getMpTemplate: ({ state, user, number, text }) => {
    const template = {
      16: () => state.switches.categoryMenu ? menuHome() : home(user ? signInNews(state) : '登录签到，天天领积分'),
      17: centre,
      18: tabPages[text('template_id')],
      8: customPages[text('template_id')],
    }[number('page_type')]
    if (!template) throw refuse('没有这个页面')
    return template()
  },

  // The switch `nativeBar` leaves the two tabs to the phone.
  getMpTabBar: ({ state }) => {
    if (state.switches.nativeBar) throw refuse('没有设计底部导航')
    return { global: { data: JSON.stringify(tabBar) } }
  },

  getGoodsGroupData: ({ text, page }) => ({ list: page(picks[text('id')] ?? storeGoods(text('id')) ?? mixed) }),

  getDataButtonGroupData: ({ state, user, text }) => ({ list: user ? figures[text('id')]?.(state) ?? [] : [0, 0, 0, 0, 0] }),
})
