/*
 * Offers membership levels that can be reached by conditions, by paying or through gift bags, and
 * keeps the orders for them. Both list calls build their cards from the one `sold` table, each in
 * its own shape, and take names and icons from `levels`. Paying first puts an order into the
 * user's list, then extends the membership and marks that same order as paid. The team's orders
 * are made up anew from `people` on each call.
 */
import type { Benefit, LevelCard, LevelCondition, LevelGoods, PriceOption, UpgradeOrder } from '@/common/endpoints/level'
import { extendMembership, isMember, levelGround, levels, membership, rankOf } from '../levels'
import { pastOf } from '../newAccounts'
import type { UserCall } from '../operator'
import { refuse, slice, userHandlers } from '../operator'
import { me, people } from '../people'
import { icon } from '../pictures'
import { pay, timeText } from '../wallet'
import { giftBags } from './giftBags'

/**
 * A level on sale. Its `id` must also stand in `levels`, where `levelOf` finds the name and icon.
 */
interface SoldLevel {
  id: number
  /** How its card looks, and what it says. */
  card: Omit<LevelCard, 'id' | 'icon' | 'next_name'>
  /**
   * `postMe_Pay` takes the place in this array as the option's id, so a new order of the prices
   * changes what an id buys. `time` is 12 for the year card, 3 for the quarter card and 0 for the
   * lifetime card.
   */
  prices: PriceOption[]
  conditions: Record<string, LevelCondition>
}

const benefits = (...told: [logo: string, title: string, subtitle: string][]): Benefit[] => told.map(([logo, title, subtitle]) => ({ logo: icon(logo), title, subtitle }))

/** The levels that can be bought. */
const sold: SoldLevel[] = [
  {
    id: 4,
    card: {
      sub_title: '购物返利翻倍，每月送 5 张券', level_color: '#F8DDAE', level_bg: levelGround('black'),
      next_interests: benefits(['coin', '返利翻倍', '最高返 13%'], ['ticket', '每月 5 张券', '价值 60 元'], ['delivery-truck', '寄件立减', '每单减 3 元'], ['headphone', '专属客服', '1 分钟接通']),
    },
    prices: [{ title: '年卡', price: 168, time: 12 }, { title: '季卡', price: 58, time: 3 }, { title: '终身卡', price: 598, time: 0 }],
    conditions: {
      self_purchase_order: { status: 1, rate: 1, order_num: 20, order_price: 2000 },
      recommend_user_level: { status: 1, rate: 0.6, level_name: '金卡会员', recommend_user_num: 5 },
      team_user: { status: 0, rate: 0, level_name: '银卡会员', team_user_num: 50 },
    },
  },
  {
    id: 5,
    card: {
      sub_title: '全部权益，再加生日礼和线下活动', level_color: '#1F3566', level_bg: levelGround('diamond'),
      next_interests: benefits(['coin', '返利三倍', '最高返 18%'], ['birthday-cake', '生日礼', '价值 199 元'], ['airplane', '贵宾厅', '一年 4 次'], ['ticket', '每月 12 张券', '价值 150 元']),
    },
    prices: [{ title: '年卡', price: 698, time: 12 }, { title: '终身卡', price: 1998, time: 0 }],
    conditions: {
      balance: { status: 1, rate: 0.29, yugu_balance: 5000, jiesuan_balance: 3000, total_balance: 8000 },
      line: { status: 1, rate: 0.5, line_num: 4, line_user_num: 10, level_name: '金卡会员' },
    },
  },
]

/**
 * The seed is made in a callback because `orderOf` needs `levelOf`, a constant that is set only
 * further down.
 */
const orders = slice('upgradeOrders', (): UpgradeOrder[] => [orderOf(3, '季卡', 29, 2100)])

/**
 * An unknown id falls back to the first level, so callers can read a name and icon without
 * checking.
 */
const levelOf = (id: number) => levels.find(level => level.id === id) ?? levels[0]

/**
 * The order number is 'V' and the digits of `created_at`. The order counts as paid unless the
 * caller overrides the status, as `postMe_Pay` does.
 */
function orderOf(id: number, title: string, price: number | string, hoursAgo = 0): UpgradeOrder {
  const { name, icon } = levelOf(id)
  const created_at = timeText(hoursAgo)
  return { order_no: `V${created_at.replace(/\D/g, '')}`, order_status: '已支付', logo: icon, title: name, subtitle: title, amount: Number(price).toFixed(2), created_at }
}

/**
 * A bag belongs to a level when its title starts with the level's name. The first word is then cut
 * off, so the name must be followed by a space: '金卡会员 礼盒 A' is shown as '礼盒 A'.
 */
const giftsOf = (id: number) => giftBags.filter(({ title }) => title.startsWith(levelOf(id).name)).map(({ id: goods, main_img, title, min_price }): LevelGoods => ({
  id: goods, main_img, title: title.split(' ').slice(1).join(' '), price: min_price, right_description: '买就升级', level_name: levelOf(id).name,
}))

/**
 * `next_name` is this level's own name, as the card speaks of the level the user would rise to.
 */
const cardOf = ({ id, card }: SoldLevel) => ({ id, ...card, icon: levelOf(id).icon, next_name: levelOf(id).name })

/** Who has risen isn't offered the levels below any more. */
const offered = ({ user }: UserCall) => sold.filter(({ id }) => id >= rankOf(user))

const userOf = ({ state, user }: UserCall) => ({
  avatar: user.avatar, nickname: user.nickname, name: user.user_level?.name, sub_title: isMember(user) ? `已为你省下 ${pastOf(state, '386.50')} 元` : '开通后购物返利更多',
})

export const levelHandlers = userHandlers({
  postMe_levelVersion: ({ state }) => ({ is_new: state.switches.oldLevels ? 0 : 1 }),

  // Each condition is copied before its rate is replaced, because `sold` is shared by all callers.
  // Without gift bags `libao` keeps its shape and gets status 0.
  postMe_listNew: call => ({
    ...userOf(call),
    time: isMember(call.user) ? membership(call.state).until : '',
    list: offered(call).map(level => ({
      ...cardOf(level),
      condition_type: 1,
      tiaojian: {
        status: 1, condition_type: 0,
        list: Object.fromEntries(Object.entries(level.conditions).map(([name, condition]) => [name, { ...condition, rate: pastOf(call.state, condition.rate) }])),
      },
      fufei: { status: 1, list: level.prices },
      libao: { status: giftsOf(level.id).length ? 1 : 0, list: giftsOf(level.id) },
    })),
  }),

  // Here a part that doesn't apply is an empty array in place of the object, both for `tiaojian`,
  // which only level 4 has, and for `libao`.
  postMe_list: call => ({
    ...userOf(call),
    list: offered(call).map(level => ({
      ...cardOf(level),
      tiaojian: level.id === 4
        ? {
          condition_type: 0,
          data: [
            { text: '邀请好友注册', ...pastOf(call.state, { percent: 0.3, current_num: 3 }), max_num: 10, link: { link_id: 'app_invitation' } },
            { text: '完成商城订单', ...pastOf(call.state, { percent: 1, current_num: 22 }), max_num: 20, link: { link_id: 'home' } },
          ],
        }
        : [],
      fufei: level.prices.map(({ title, price }) => ({ title, price })),
      libao: giftsOf(level.id).length ? { title: '买礼包，直接升级', second_title: '礼包按原价就值，会员权益等于白送', lists: giftsOf(level.id) } : [],
    })),
  }),

  postMe_Pay: (call) => {
    const { state, number } = call
    const level = sold.find(({ id }) => id === number('level_id'))
    const option = level?.prices[number('id')]
    if (!level || !option) throw refuse('套餐不存在')
    // The lists leave out lower levels, but a call can name any of them, so it is checked again.
    // The same level passes and can be bought once more.
    if (rankOf(me(state)) > level.id) throw refuse('您已是更高等级的会员')
    // It stands in the list before it is paid.
    const order = { ...orderOf(level.id, option.title, option.price), order_status: '待支付' }
    orders(state).unshift(order)
    // With `only_no` the call ends here: the order stays in the list as unpaid and no membership
    // is added.
    if (number('only_no')) return { order_no: order.order_no }
    return pay(call, {
      amount: option.price, what: `开通${levelOf(level.id).name}`,
      // `order` is the object already standing in the list, so the new status shows there.
      paid: () => {
        extendMembership(state, levelOf(level.id).name, Number(option.time))
        order.order_status = '已支付'
      },
    })
  },

  getMe_orderList: ({ state, page }) => ({ list: page(orders(state)) }),
  getMe_teamOrderList: ({ page }) => ({
    list: page(people.map(({ avatar, nickname }, at): UpgradeOrder => {
      const level = sold[at % 2]
      const { title, price } = level.prices[0]
      // Every third order, from the first on, earns the full price in `credit1`, the others a
      // tenth in `credit3`. So the first gets 168 as a number, and the second, at 698, gets
      // '69.80' as text.
      const earned = Number(price) * (at % 3 ? 0.1 : 1)
      return {
        ...orderOf(level.id, title, price, at * 31 + 5), avatar, nickname,
        credittype: at % 3 ? 'credit3' : 'credit1', settlement_price: at % 3 ? earned.toFixed(2) : earned, types: at % 2 ? '间推奖励' : '直推奖励',
      }
    })),
  }),
})
