/*
 * Shows the user's adoptions of plants and the two point accounts that go with them. Adoptions
 * have no store of their own: each call builds them from the mall orders flagged for it, followed
 * by earlier sample ones. Both kinds pass through adopt, which works out totals, credit and
 * wording, so the list and the detail agree on their figures.
 */
import type { AdoptionDetail } from '@/common/endpoints/levelGoods'
import { mallOrders, seller } from '../mallOrders'
import { openMall } from '../malls'
import { pastOf } from '../newAccounts'
import { cents } from '../numbers'
import { refuse, userHandlers } from '../operator'
import { schemeAccount } from '../schemeAccounts'
import type { State } from '../state'
import { timeText } from '../wallet'

/** Plants that grow for whoever has adopted them; the mall sells them. */
const plants = openMall({ order_type: 1, goods_type: 1, seller: seller(44, '认养农场', 'seedling'), goods: [
  { id: 6961, title: '认养一棵赣南脐橙树 一年', picture: 'tangerine', price: 299, linePrice: 399, sales: 862, more: { is_renzhong_goods: 1 } },
  { id: 6962, title: '认养一分有机稻田 一季', picture: 'sheaf-of-rice', price: 588, linePrice: 699, sales: 415, more: { is_renzhong_goods: 1 } },
  { id: 6963, title: '认养一窝蜜蜂 收蜜 5 斤', picture: 'honeybee', price: 368, linePrice: 468, sales: 527, more: { is_renzhong_goods: 1 } },
] })

type Adoption = AdoptionDetail & { id: number, manage: number }

const isFixed = (manage: number) => manage === 1
const payWays: Record<number, string | undefined> = { 1: '支付宝', 2: '微信', 3: '余额' }

/**
 * The credit, computer, is a tenth of the order's total: 2 pieces at 588 make 1176.00 and 117.6.
 * The rest is spread last, so a bought order's own pay_type and pay_time replace the defaults set
 * before it.
 */
const adopt = (id: number, price: number, number: number, manage: number, rest: Pick<Adoption, 'goods_name' | 'goods_image' | 'order_no' | 'created_at'> & Partial<Adoption>): Adoption => ({
  id, manage, goods_price: price.toFixed(2), goods_num: number, order_price: (price * number).toFixed(2), computer: cents(price * number / 10),
  manage_type: isFixed(manage) ? '定期托管' : '活期托管', manage_time: isFixed(manage) ? '365天' : '随时可取', pay_type: '余额', pay_time: rest.created_at, ...rest,
})

/**
 * The position runs from 0 to 2 and gives ids 30, 29 and 28. Quantity and kind of term both go 1,
 * 2, 1, so the middle one is two pieces on the open term.
 */
const earlier = plants.map(({ title, main_img, min_price }, at) => adopt(30 - at, min_price, 1 + at % 2, 1 + at % 2, {
  goods_name: title, goods_image: main_img, order_no: `M2026030${3 - at}0930${10030 - at}`, created_at: timeText(300 + at * 400),
}))

function adoptions(state: State) {
  // Order statuses 2 to 5 count as adopted; 1 and anything from 6 up are left out.
  const bought = mallOrders(state).filter(({ is_renzhong, order_status }) => is_renzhong === 1 && Number(order_status) > 1 && Number(order_status) < 6)
  return [
    ...bought.map(({ id, order_no, goods, created_at, pay_type, pay_time, manage_type }) => {
      // Only the first goods line is read: one order makes one adoption.
      const [{ title, main_img, price, number }] = goods.goods_list
      return adopt(id, Number(price), Number(number), Number(manage_type), { goods_name: title, goods_image: main_img, order_no, created_at: String(created_at), pay_time: String(pay_time), pay_type: payWays[Number(pay_type)] ?? '微信' })
    }),
    ...pastOf(state, earlier),
  ]
}

/**
 * Gives 24 entries whose amounts cycle through five values: from 6 they run 6, 7, 8, 9, 10 and
 * then 6 again.
 */
const daily = (name: string, amount: number) => Array.from({ length: 24 }, (_, at) => [name, amount + at % 5] as const)
const points = schemeAccount('adoptionPoints', daily('算力释放', 6))
/**
 * The three credits are a tenth of the sample orders' totals, 299, 1176 and 368. The releases
 * after them repeat -4, -3, -2, -1, 0 and stop at 20 entries.
 */
const power = schemeAccount('computingPower', [['认养赣南脐橙树', 29.9], ['认养有机稻田', 117.6], ['认养蜜蜂', 36.8], ...daily('每日释放', -4).slice(0, 20)])

export const adoptionOrders = userHandlers({
  // In the list manage_type carries the number, while the detail has the wording there; time stays
  // blank for the open term.
  getSanIn_renzhongOrder: ({ state, page }) => ({
    list: page(adoptions(state).map(({ computer, manage, manage_time, ...rest }) => ({ ...rest, order_computer: computer, manage_type: manage, time: isFixed(manage) ? manage_time : '' }))),
  }),
  getSanIn_renzhongOrderDetail: ({ state, number }) => {
    const adoption = adoptions(state).find(({ id }) => id === number('id'))
    if (!adoption) throw refuse('订单不存在')
    return adoption
  },
  getSanIn_computerDetail: ({ state, number, page }) => {
    // The type chooses only whose entries are listed; the totals below come from both accounts
    // either way.
    const account = number('type') === 1 ? power : points
    return {
      user_total_points: points.gained(state), user_suanli: power.held(state), user_total_suanli: power.gained(state),
      logs: { logs: page(account.entries(state)).map(({ type, amount, after, created_at }) => ({ remark: type, created_at, change_money: amount, after_money: after })) },
    }
  },
})
