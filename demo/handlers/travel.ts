import type { Traveller } from '@/common/endpoints/travel'
import { seller } from '../mallOrders'
import { openMall } from '../malls'
import type { UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { banner, icon } from '../pictures'
import { level } from '../skus'
import { cube, entries, shelves, sky } from './pointsMall'

const [nearby, tickets, hotels, cruises] = [71, 72, 73, 74]

const departures = level('出行日期', '周六出发', '周日出发')

/** Trips; nothing is sent. Most take some points along. */
export const trips = openMall({
  order_type: 11,
  goods_type: 6,
  seller: seller(32, '山海旅行社', 'beach-with-umbrella'),
  goods: [
    { id: 7101, title: '千岛湖 2 日游 湖景房含早', picture: 'national-park', price: 598, sales: 1820, category_id: nearby, levels: [departures] },
    { id: 7102, title: '莫干山民宿 2 天 1 晚 含双早', picture: 'house-with-garden', price: 399, points: 200, sales: 2416, category_id: hotels },
    { id: 7103, title: '野生动物园 成人票 含投喂', picture: 'panda', price: 159, points: 100, sales: 8034, category_id: tickets },
    { id: 7104, title: '舟山看海 3 日游 海鲜大餐', picture: 'sailboat', price: 899, points: 500, sales: 967, category_id: nearby, levels: [departures] },
    { id: 7105, title: '摩天轮夜游票 江景全览', picture: 'ferris-wheel', price: 0, points: 300, sales: 5301, category_id: tickets },
    { id: 7106, title: '温泉酒店 豪华双床 含晚餐', picture: 'hot-springs', price: 688, points: 300, sales: 1105, category_id: hotels },
    { id: 7107, title: '钱塘江游船 黄昏班次', picture: 'ferry', price: 88, points: 60, sales: 3590, category_id: cruises },
    { id: 7108, title: '高山露营 帐篷全包 看日出', picture: 'camping', price: 268, points: 150, sales: 2077, category_id: nearby },
    { id: 7109, title: '三亚 5 日自由行 含机票', picture: 'beach-with-umbrella', price: 2399, points: 800, sales: 640, category_id: hotels },
    { id: 7110, title: '过山车乐园 全天通票', picture: 'roller-coaster', price: 199, points: 100, sales: 6128, category_id: tickets },
    { id: 7111, title: '雪山小镇 4 日游 高铁往返', picture: 'snow-capped-mountain', price: 1599, points: 600, sales: 0, category_id: nearby },
  ].map(trip => ({ ...trip, is_virtual: 1 })),
})

const shelf = shelves('travel', trips, { [nearby]: '周边游', [tickets]: '景点门票', [hotels]: '酒店民宿', [cruises]: '游船' })
const pick = (...ids: number[]) => entries(trips, ...ids)

const tile = (type: number, name: string, picture: string) => ({ type, name, icon: icon(picture), background: '' })

export const travelMall = handlers({
  postTo_indexHead: () => ({
    top_background: sky('#8FD3FF', '#A6C8FF'),
    button_group: [tile(1, '全部线路', 'world-map'), tile(2, '我的行程', 'luggage'), tile(3, '幸运转盘', 'ferris-wheel'), tile(4, '积分提现', 'money-bag')],
  }),
  postTo_indexBody: () => ({
    body: [
      {
        type: 'carousel_map',
        carousel_data: [
          { goods_id: 7104, cover: banner({ title: '周末去看海', sub: '舟山 3 日 ¥899 起', icons: ['sailboat', 'water-wave'], colours: ['#dff4ff', '#b8dcff'], ink: '#075985', ratio: 2.66 }) },
          { goods_id: 7108, cover: banner({ title: '山顶等日出', sub: '帐篷睡袋都备好了', icons: ['camping', 'mountain'], colours: ['#e9f9e5', '#c4ecc9'], ink: '#14532d', ratio: 2.66 }) },
        ],
      },
      { type: 'rubik_position', rubik_name: '说走就走', rubik_icon_type: 1, rubik_icon_url: icon('compass'), rubik_data: cube(pick(7102, 7103, 7107, 7108, 7106)) },
      { type: 'exchange_ranking', rank_name: '大家都在去', rank_icon_type: 1, rank_icon_url: icon('trophy'), rank_data: pick(7103, 7110, 7105, 7107, 7102) },
      { type: 'goods_group', group_name: '走远一点', has_icon: 1, icon_url: icon('airplane'), typeset: 'list', group_data: pick(7109, 7111, 7101, 7104) },
    ],
  }),
  postTo_travelCategory: shelf.categories,
  postTo_travelGoodsList: shelf.list,
  postTo_getRecord: shelf.searches,
  postTo_delRecord: shelf.forget,
})

/** Whom the user travels with. */
const travellers = slice('travellers', (): Traveller[] => [
  { id: 1, name: '林小满', sex: '女', birth_day: '1996-05-12', country: '中国', country_code: 86, mobile: '13800000000', card_type: 1, card_no: '330108199605120028' },
])

/** The travellers that an order names, their numbers covered. */
export function travellersOf({ state, params }: UserCall) {
  const ids = ((params.user_list ?? []) as unknown[]).map(Number)
  return ids.flatMap(id => travellers(state).find(traveller => traveller.id === id) ?? [])
    .map(({ name, sex, card_no, mobile }) => ({ name, sex, card_no: card_no.replace(/^(.{4}).*(.{4})$/, '$1**********$2'), mobile }))
}

const find = ({ state, number }: UserCall) => {
  const traveller = travellers(state).find(({ id }) => id === number('id'))
  if (!traveller) throw refuse('人员信息不存在')
  return traveller
}

const fields = ({ text, number }: UserCall): Omit<Traveller, 'id'> => ({
  name: text('name'),
  sex: text('sex') === '女' ? '女' : '男',
  birth_day: text('birth_day'),
  country: text('country'),
  country_code: number('country_code'),
  mobile: text('mobile'),
  card_type: number('card_type'),
  card_no: text('card_no'),
})

export const travellerBook = userHandlers({
  getTo_getList: ({ state }) => travellers(state),
  postTo_add: (call) => {
    const list = travellers(call.state)
    if (list.some(({ card_no }) => card_no === call.text('card_no'))) throw refuse('该证件号码已添加过')
    list.push({ id: 1 + Math.max(0, ...list.map(({ id }) => id)), ...fields(call) })
    return reply('添加成功')
  },
  postTo_update: (call) => {
    Object.assign(find(call), fields(call))
    return reply('修改成功')
  },
  postTo_del: (call) => {
    travellers(call.state).splice(travellers(call.state).indexOf(find(call)), 1)
    return reply('删除成功')
  },
})
