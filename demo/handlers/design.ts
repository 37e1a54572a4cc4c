import { catalogue } from '../catalogue'
import { handlers, refuse } from '../operator'
import { home } from '../templates/home'
import { tabBar } from '../templates/tabBar'

/** The goods of the templates' elements; all others show the whole mall. */
const picks: Record<string, () => typeof catalogue> = {
  'home-sale': () => catalogue.filter(goods => goods.sale_num > 9000).slice(0, 10),
}

/** The mall once, then over again under other ids, so that an endless list has something to show. */
const shuffled = [...catalogue].sort((one, other) => one.id * 7919 % 1009 - other.id * 7919 % 1009)

export const design = handlers({
  getMpTemplate: ({ number }) => {
    if (number('page_type') === 16) return home()
    throw refuse('没有这个页面')
  },

  getMpTabBar: ({ state }) => {
    if (state.switches.nativeBar) throw refuse('没有设计底部导航')
    return { global: { data: JSON.stringify(tabBar) } }
  },

  getGoodsGroupData: ({ text, page }) => ({ list: page(picks[text('id')]?.() ?? shuffled) }),

  getDataButtonGroupData: () => ({ list: [] }),
})
