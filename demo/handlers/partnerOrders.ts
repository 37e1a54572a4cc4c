import type { BountyProof } from '@/common/endpoints/bounty'
import type { MealOrder } from '@/common/endpoints/freeMeal'
import type { BountyOrder, CardApplication, CouponOrder, LikeOrder, RechargeOrder } from '@/common/endpoints/partnerOrders'
import { cents } from '../numbers'
import type { Call, UserCall } from '../operator'
import { refuse, slice, userHandlers } from '../operator'
import { people } from '../people'
import { goodsPicture, shopFront } from '../pictures'
import { timeText } from '../wallet'

// What the user's orders at partners bring him, and those of his team. Who lets him order adds to the lists.

/** Others' orders, settled in one credit or the other. */
const team = ({ page }: Call, letter: string) => page(people.map(({ nickname }, at) => ({
  trade_id: `${letter}T2026${2100 + at}`, order_no: `${letter}T2026${2100 + at}`, nickname, pay_price: cents(19.9 + at * 7), payprice: cents(19.9 + at * 7), credittype: at % 3 ? 'credit3' : 'credit1',
  settlement_price: at % 3 ? cents(0.4 + at * 0.2) : 8 + at, second_type_name: at % 2 ? '间推奖励' : '直推奖励', settlement_time: timeText(at * 22 + 2),
})))

/** The rows under a status tab; -1 are all. */
const under = <Row extends object>({ text }: Call, rows: Row[], field: keyof Row) => rows.filter(row => ['', '-1', String(row[field])].includes(text('status')))

const coupons = (['待支付', '已支付', '待结算', '已结算', '无效订单'] as const).map((status_desc, status): CouponOrder => ({
  status, order_no: `JTK20261${1200 + status}`, status_desc, order_title: ['汉堡双人餐券', '电影代金券', '咖啡 9.9 元券', '炸鸡买一送一', '酒店下午茶'][status], act_name: ['品牌福利周', '周末看电影'][status % 2], order_price: cents(29.9 + status * 5),
  rebate_price: status === 4 ? 0 : cents(0.8 + status * 0.3), rebate_point: status % 2 ? 5 : 0, invalid_reason: status === 4 ? '用户退款' : '', create_time: timeText(status * 50 + 4), pay_time: status ? timeText(status * 50 + 4) : '', pay_price: status ? cents(29.9 + status * 5) : 0,
}))

const recharges = ['视频会员月卡', '话费 50 元', '加油卡 200 元', '音乐会员季卡'].map((goods_name, status): RechargeOrder => ({
  status, orderid: `MYX20261${2200 + status}`, goods_name, rechargeno: '138****0000', rebate_price: cents(0.5 + status * 0.4), rebate_point: status % 2 ? 10 : 0, createdtime: timeText(status * 70 + 6),
  completetime: status === 2 ? timeText(status * 70 + 5) : '', closetime: status === 3 ? timeText(status * 70 + 5) : '', closetxt: status === 3 ? '超时未支付' : '', payprice: [15, 49.5, 196, 38][status],
}))

type ToldMeal = [name: string, picture: string, status: number, task_status: number, module_type: number, review: 0 | 1]

const toldMeals: ToldMeal[] = [
  ['老方记手工面馆', 'steaming-bowl', -1, 1, 1, 1], ['小满炸鸡 江南大道店', 'poultry-leg', -1, 1, 2, 0], ['拾光烘焙', 'birthday-cake', 0, 1, 1, 1], ['胖哥卤肉饭', 'curry-rice', 0, 1, 2, 0],
  ['一寸寿司', 'sushi', 1, 1, 3, 1], ['轻盐沙拉', 'green-salad', 2, 1, 2, 0], ['芝士就是披萨', 'pizza', -1, 2, 4, 1],
]

/** The free meals that the user has signed up for. */
export const mealOrders = slice('mealOrders', () => toldMeals.map(([shop_name, picture, status, task_status, module_type, plan_order_type], at): MealOrder => ({
  order_sn: `BWC20261${2300 + at}`, status, status_name: ['已报名', '已下单', '已完成', '已失效'][status + 1], task_status, task_status_name: task_status === 2 ? '已取消' : '已报名',
  module_type, module_type_name: module_type === 2 ? '饿了么' : '美团', shop_picture: shopFront(picture), shop_name, rebate_price: 10 + at, rebate_point: at % 2 ? 30 : 0,
  created_at: Date.now() / 1000 - at * 40000 - 900, settlement_at: status === 1 ? Date.now() / 1000 - at * 30000 : 0, amount: 26 + at * 3, plan_order_type,
  link: module_type === 2 ? { wx_path: `pages/meal/index?id=${at}` } : { wxAppOrgid: 'gh_meals0001', wxPath: `pages/meal/index?id=${at}` },
})))

function cancelMeal(call: UserCall) {
  const { state, text } = call
  const order = mealOrders(state).find(({ order_sn, status }) => order_sn === text('order_sn') && Number(status) === -1)
  if (!order) throw refuse('当前状态不可取消')
  Object.assign(order, { task_status: 2, task_status_name: '已取消' })
  return null
}

/** Proofs of bounty tasks that were handed in. */
export const bountyOrders = slice('bountyOrders', (): (BountyOrder & Partial<BountyProof> & { task_id?: number | string })[] => ([['地图 App 上报三处新店铺', 'world-map', 5], ['咖啡口味盲测 寄样品到家', 'hot-beverage', 12], ['听书 App 下载并试听 10 分钟', 'headphone', 4.8]] as const).map(([title, picture, reward], order_status) => ({
  id: 31 + order_status, order_no: `SQ20261${2400 + order_status}`, order_status, image: goodsPicture(picture), title, reward, rebate_price: order_status === 1 ? 1 : 0, rebate_point: 5, reason: order_status === 2 ? '截图看不清试听时长' : '', created_at: timeText(order_status * 30 + 3),
})))

/** Likes and follows that were handed in. */
export const likeOrders = slice('likeOrders', () => [2, 1, 3, 0].map((status, at): LikeOrder => ({
  type_name: at % 2 ? '关注任务' : '点赞任务', status, status_name: ['提交失败', '提交成功', '任务成功', '任务失败'][status], dy_uid: '7012345678', task_id: 88120 + at, created_at: timeText(at * 12 + 1),
  self_rebate: [{ status: status === 2 ? 2 : 1, credittype: 'credit3', estimated_price: 0.2, settlement_price: 0.2 }, { status: status === 2 ? 2 : 1, credittype: 'credit1', estimated_price: 2, settlement_price: 2 }],
})))

const toldCards: [name: string, state: number | null, settleStatus: number][] = [['林小满', null, 0], ['林小满', 1, 0], ['林小满', 3, 1], ['林小满', 0, 0]]

/** Applications for credit cards. */
export const cardOrders = slice('cardOrders', () => toldCards.map(([name, state, settleStatus], at): CardApplication => ({
  order_sn: `CARD20261${2500 + at}`, name, phone: '138****0000', created_at: Math.floor(Date.now() / 1000) - at * 400000 - 5000, state, settleStatus, settleTime: settleStatus ? Math.floor(Date.now() / 1000) - 90000 : 0, settleMoney: 120,
})))

export const partnerOrders = userHandlers({
  postTa_jtkOrderList: call => ({ orders: call.page(under(call, coupons, 'status')) }),
  postTa_jtkTeamList: call => ({ list: team(call, 'JTK') }),
  postTa_myxqOrderList: call => ({ list: call.page(under(call, recharges, 'status')) }),
  postTa_myxqTeamList: call => ({ list: team(call, 'MYX') }),

  postDi_diOrderList: (call) => {
    const { state, page, text } = call
    return page(mealOrders(state).filter(({ status, task_status }) =>
      text('task_status') ? status === -1 && String(task_status) === text('task_status') : under(call, [{ status }], 'status').length))
  },
  postDi_diTeamOrderList: call => team(call, 'BWC'),
  postDi_mtCancel: cancelMeal,
  postDi_eleCancel: cancelMeal,
  postDi_mtOffcialCancel: cancelMeal,

  getTa_sqTaskGetOrders: call => ({ orders: call.page(under(call, bountyOrders(call.state), 'order_status')) }),
  getTa_sqTaskGetRebateList: call => ({ list: team(call, 'SQ') }),

  getTa_tiList: call => ({ list: call.page(under(call, likeOrders(call.state), 'status')) }),
  getTa_tiTeamList: call => ({
    list: team(call, 'DY')
      .map((order, at) => ({ ...order, status: [1, 2, -1][at % 3], dis_nickname: order.nickname, estimated_price: 0.1, settlement_time: at % 3 === 1 ? order.settlement_time : '' }))
      .filter(({ status }) => !call.text('status') || String(status) === call.text('status')),
  }),
  getTa_tiRebateStatistics: () => ({ price: 0.2, point: 2 }),

  postTa_CardOrderList: ({ state, page }) => ({ list: page(cardOrders(state)) }),
})
