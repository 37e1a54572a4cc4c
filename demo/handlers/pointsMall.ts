import type { PointsEntry, PointsGoods } from '@/common/endpoints/pointsMall'
import type { Goods } from '../catalogue'
import { findGoods } from '../catalogue'
import { seller } from '../mallOrders'
import { openMall } from '../malls'
import type { Call } from '../operator'
import { handlers, reply, slice, userHandlers } from '../operator'
import { banner, icon } from '../pictures'
import type { Line } from '../quotes'
import { offer } from '../quotes'
import { level } from '../skus'

const [atHome, digital, tasty, vouchers] = [61, 62, 63, 64]

/** What is bought with points. */
export const pointsGoods = openMall({
  order_type: 6,
  goods_type: 2,
  seller: seller(31, '积分兑换中心', 'wrapped-gift'),
  goods: [
    { id: 6101, title: '真空保温杯 500ml 兑换专享', picture: 'hot-beverage', price: 0, points: 120, sales: 5210, category_id: atHome, levels: [level('颜色', '曜石黑', ['樱花粉', 20])], more: { is_param: 1, param_value: [{ title: '容量', content: '500ml' }, { title: '保温', content: '12 小时不低于 50℃' }, { title: '材质', content: '316 不锈钢' }] } },
    { id: 6102, title: '旅行收纳六件套', picture: 'luggage', price: 9.9, points: 600, sales: 1834, category_id: atHome, more: { total_by_count: 2, buy_limit_type: 1 } as Partial<PointsGoods> },
    { id: 6103, title: '物业费抵扣券 100 元', picture: 'ticket', price: 20, points: 800, sales: 962, category_id: vouchers, is_virtual: 1 },
    { id: 6104, title: '蓝牙耳机 半入耳 单次续航 7 小时', picture: 'headphone', price: 39, points: 900, sales: 3306, category_id: digital, levels: [level('颜色', '云雾白', '曜石黑')] },
    { id: 6105, title: '护眼小夜灯 三档调光', picture: 'light-bulb', price: 0, points: 380, sales: 2874, category_id: digital },
    { id: 6106, title: '晴雨两用伞 八骨加固', picture: 'closed-umbrella', price: 0, points: 260, sales: 4120, category_id: atHome },
    { id: 6107, title: '家用小电饭锅 1.6L 一键柴火饭', picture: 'pot-of-food', price: 59, points: 1500, sales: 1208, category_id: digital },
    { id: 6108, title: '手冲挂耳咖啡 10 包装', picture: 'hot-beverage', price: 0, points: 199, sales: 6025, category_id: tasty },
    { id: 6109, title: '秦岭槐花蜜 250g', picture: 'honey-pot', price: 6.9, points: 150, sales: 2410, category_id: tasty },
    { id: 6110, title: '黄油曲奇 迷你罐', picture: 'cookie', price: 0, points: 88, sales: 7392, category_id: tasty },
    { id: 6111, title: '抽纸 4 层 6 包', picture: 'roll-of-paper', price: 0, points: 160, sales: 9104, category_id: atHome },
    { id: 6112, title: '电影通兑券 2D/3D 通用', picture: 'clapper-board', price: 12, points: 500, sales: 1577, category_id: vouchers, is_virtual: 1 },
    { id: 6113, title: '声波电动牙刷 送 2 支刷头', picture: 'toothbrush', price: 29, points: 680, sales: 1943, category_id: digital },
    { id: 6114, title: '玻璃碗多肉盆栽', picture: 'potted-plant', price: 0, points: 230, sales: 1366, category_id: atHome },
    { id: 6115, title: '折叠自行车 攒一年就骑走', picture: 'bicycle', price: 99, points: 8800, sales: 37, category_id: atHome },
  ],
})

const entryOf = ({ id, main_img, title, min_points = 0, min_price }: Goods): PointsEntry =>
  ({ goods_id: id, goods_img: main_img, goods_title: title, goods_score: min_points, goods_price: min_price || '' })

/** Goods as the home of such a mall shows them. */
export const entries = (goods: Goods[], ...ids: number[]) => ids.flatMap(id => goods.filter(goods => goods.id === id).map(entryOf))

const svg = (inside: string) => `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 560">${inside}</svg>`)}`

/** The top of a home, which fades into the page. */
export const sky = (from: string, to: string) => svg(`<defs><linearGradient id="a" x2="1" y2=".4"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
<linearGradient id="b" x2="0" y2="1"><stop offset=".35" stop-color="#F5F6F8" stop-opacity="0"/><stop offset="1" stop-color="#F5F6F8"/></linearGradient></defs>
<path fill="url(#a)" d="M0 0h750v560H0z"/><g fill="#fff" fill-opacity=".25"><circle cx="660" cy="60" r="150"/><circle cx="560" cy="250" r="70"/><circle cx="40" cy="200" r="110"/></g><path fill="url(#b)" d="M0 0h750v560H0z"/>`)

const covers = [['#FFE7CC', '#FFD3DC'], ['#FFF1DC', '#FFE3C2'], ['#E6F4FF', '#D4E8FF'], ['#EAF9EF', '#D5F1E0'], ['#F4EDFF', '#E6DBFF']]

/** Goods on coloured cards. */
export const cube = (goods: PointsEntry[]) => goods.map((entry, at): PointsEntry => {
  const [from, to] = covers[at % covers.length]
  return { ...entry, cover: banner({ title: '', colours: [from, to], ratio: at ? 1.8 : 0.75 }), title_color: '#303133' }
})

/** What such a mall answers about its categories, its goods, and what the user has searched for in it. */
export function shelves(name: string, goods: Goods[], categories: Record<number, string>) {
  const searches = slice(`${name}Searches`, (): string[] => [])
  const columns: Record<string, ((goods: Goods) => number) | undefined> = { sale_num: ({ sale_num }) => Number(sale_num), point: ({ min_points = 0 }) => min_points }
  return {
    categories: () => Object.entries(categories).map(([id, title]) => ({ id: Number(id), title })),
    list({ state, text, number, page }: Call) {
      const words = text('keyWord').trim()
      if (words) searches(state).splice(0, Infinity, words, ...searches(state).filter(other => other !== words).slice(0, 9))
      const column = columns[text('field')] ?? (({ id }) => id)
      const direction = text('type') === 'desc' ? -1 : 1
      return {
        list: page(goods
          .filter(({ title, category_id }) => title.includes(words) && (!number('categoryId') || category_id === number('categoryId')))
          .sort((one, other) => direction * (column(one) - column(other)))),
      }
    },
    searches: ({ state }: Call) => searches(state).map(keyword => ({ keyword })),
    forget({ state }: Call) {
      searches(state).length = 0
      return reply('已清空')
    },
  }
}

const shelf = shelves('pointsMall', pointsGoods, { [atHome]: '居家好物', [digital]: '数码小电', [tasty]: '好吃好喝', [vouchers]: '卡券' })
const pick = (...ids: number[]) => entries(pointsGoods, ...ids)

const tile = (type: number, name: string, picture: string) => ({ type, name, icon: icon(picture), background: '' })

export const pointsMall = handlers({
  postIn_indexHead: () => ({
    is_open: 1,
    integral_site_icon: icon('coin'),
    top_background: sky('#FFC98A', '#FF9DB0'),
    button_group: [tile(1, '全部分类', 'shopping-bags'), tile(2, '兑换订单', 'clipboard'), tile(3, '幸运转盘', 'ferris-wheel'), tile(4, '积分提现', 'money-bag')],
  }),
  postIn_indexBody: () => ({
    body: [
      { type: 'exchange_broadcast' },
      {
        type: 'carousel_map',
        carousel_data: [
          { goods_id: 6101, cover: banner({ title: '120 积分换保温杯', sub: '一分钱都不用花', icons: ['hot-beverage', 'sparkles'], ratio: 2.66 }) },
          { goods_id: 6107, cover: banner({ title: '攒够 1500 积分', sub: '59 元带走电饭锅', icons: ['pot-of-food'], colours: ['#e0f2fe', '#c7d9ff'], ink: '#1e3a8a', ratio: 2.66 }) },
        ],
      },
      { type: 'exchange_ranking', rank_name: '兑换排行', rank_icon_type: 1, rank_icon_url: '', rank_icon_default: icon('trophy'), rank_data: pick(6111, 6110, 6108, 6101, 6106, 6104) },
      { type: 'rubik_position', rubik_name: '今日精选', rubik_icon_type: 3, rubik_data: cube(pick(6104, 6105, 6109, 6102, 6114)) },
      { type: 'goods_group', group_name: '不花钱也能换', has_icon: 1, icon_url: icon('wrapped-gift'), typeset: 'list', group_data: pick(6101, 6106, 6108, 6110) },
    ],
  }),
  postIn_pointCategory: shelf.categories,
  postIn_pointGoodsList: shelf.list,
  postIn_getRecord: shelf.searches,
  postIn_delRecord: shelf.forget,
})

/** Takes a property fee over: the house must be known. */
const estateVoucher = 6103
const estates = ['滨江花园', '江南名府', '钱塘春晓', '白塔嘉苑', '湘湖壹号']

export const pointsOrders = userHandlers({
  getIn_wuyeList: ({ text, page }) => page(estates.filter(name => name.includes(text('name'))).map(name => ({ name }))),

  // The travel mall asks here too: a line names its goods, and the goods its mall.
  postIn_pointsPay: ({ state, params }) => {
    const lines = params.goods_list as (Line & { goods_id: number })[]
    const quote = offer(state, lines)
    return {
      ...quote,
      // Here it is no reason against the purchase.
      every_biz_money: quote.every_biz_money.map(shop => ({ ...shop, prompt: shop.sku_list.every(({ is_virtual }) => is_virtual) ? '' : '满99元包邮' })),
      is_wuye_goods: lines.some(({ goods_id }) => findGoods(goods_id)?.id === estateVoucher) ? 1 : 0,
    }
  },
})
