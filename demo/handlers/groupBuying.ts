/*
 * Runs group buying: deals on mall goods, the groups that gather for them, and the orders that
 * belong to a group. Checkout notes under the quote which group is wanted, and paying places the
 * order and ties it to that group or a new one. The user gets his seat later, when takeSeats finds
 * the order paid; it runs on lookups, so code that reads groups has to call it first. Opening the
 * details page after that sets off the invited friends, who fill the group or let it fail.
 */
import groupBanner from '../banners/group.svg?raw'
import { findGoods } from '../catalogue'
import { detailOf } from '../goodsDetail'
import { soon } from '../later'
import type { DemoOrder } from '../mallOrders'
import { findOrder, mallOrders } from '../mallOrders'
import { cents } from '../numbers'
import type { Call } from '../operator'
import { handlers, refuse, slice, userHandlers } from '../operator'
import { me, people } from '../people'
import { banner, servicePictures } from '../pictures'
import { offer, place } from '../quotes'
import { reviewsOf } from '../reviews'
import type { Sku } from '../skus'
import { skuOf, skusOf } from '../skus'
import type { State } from '../state'
import { earn } from '../wallet'

// Goods of the mall that are cheaper for several buyers together.

servicePictures['banner-group'] = () => groupBanner

interface Deal {
  goodsId: number
  price: number
  /** How many it takes. */
  num: number
  bought: number
}

/**
 * The order matters: the position decides how many groups a deal starts with, and the first deal
 * is taken for the group order that exists from the beginning.
 */
const deals: Deal[] = [
  { goodsId: 201, price: 39.9, num: 3, bought: 1286 },
  { goodsId: 104, price: 45.9, num: 5, bought: 2310 },
  { goodsId: 501, price: 128, num: 2, bought: 418 },
  { goodsId: 508, price: 16.8, num: 5, bought: 6402 },
  { goodsId: 203, price: 45, num: 3, bought: 957 },
  { goodsId: 405, price: 19.9, num: 2, bought: 1104 },
  { goodsId: 607, price: 22.9, num: 3, bought: 366 },
  { goodsId: 802, price: 99, num: 2, bought: 520 },
]

/**
 * The offset keeps these numbers apart from goods ids, so dealOf can accept either: goods 201 has
 * 30201.
 */
const pidOf = ({ goodsId }: Deal) => 30_000 + goodsId

function dealOf({ number }: Call) {
  const deal = deals.find(one => pidOf(one) === number('pid') || one.goodsId === number('goods_id'))
  if (!deal) throw refuse('拼团活动已结束')
  return deal
}

const goodsOf = ({ goodsId }: Deal) => {
  const goods = findGoods(goodsId)
  if (!goods) throw refuse('商品不存在')
  return goods
}

/**
 * Keeps the distance of a dearer variant from the cheapest one. With a min_price of 59 and a deal
 * at 39.9, a variant at 69 costs 69 - 59 + 39.9 = 49.9.
 */
const groupPrice = (deal: Deal, sku: Sku) => cents(sku.price - goodsOf(deal).min_price + deal.price)

interface Member {
  uid: number | string
  nickname: string
  avatar: string
}

interface Group {
  id: number
  deal: Deal
  /** The first one has opened it. */
  members: Member[]
  /** 0 in progress, 1 complete, 2 failed. */
  status: number
  /** In milliseconds. */
  begun: number
  /** The demo user's, and since when he is a member: from the payment on. */
  order?: DemoOrder
  joined?: number
  /** Others have been asked to join. */
  isShared?: boolean
}

const hour = 3_600_000
/**
 * Worked out from the start, not stored. Passing this time does not change the status; checkout
 * compares it with the clock itself.
 */
const end = ({ begun }: Group) => begun + 24 * hour

/**
 * Every third deal, from the first on, starts with three groups and the others with one. The cap
 * of num - 1 members leaves a seat free. The ids 600 to 670 and a bit stay clear of 501 below and
 * of new groups, which start above 700.
 */
const groups = slice('groups', (state): Group[] => [
  ...deals.flatMap((deal, at) => [1, 2, 1].slice(0, at % 3 ? 1 : 3).map((size, index): Group => ({
    id: 600 + at * 10 + index,
    deal,
    members: people.slice(at + index * 3, at + index * 3 + Math.min(size, deal.num - 1)),
    status: 0,
    begun: Date.now() - (3 + at + index * 9) * hour,
  }))),
  // Of the order that stands in the user's list from the beginning.
  ...mallOrders(state).filter(({ more }) => more.group_order_info).map((order): Group => {
    const group: Group = { id: 501, deal: deals[0], members: [me(state), people[2]], status: 0, begun: order.placed_at, order, joined: order.placed_at }
    // Replaces the order's fixed group info with a live one. follow does not read that getter
    // itself, which matters here because reading it asks for the groups that are still being
    // built.
    return follow(state, group, order)
  }),
])

function complete(group: Group, status: number) {
  group.status = status
  if (group.order) group.order.group_status = status
}

/** Others come one after the other. Without them nobody gets anything, and the money goes back. */
function askFriends(state: State, group: Group) {
  soon(state, 4, (agreed) => {
    // The group may have been completed while the answer was on its way, for instance by the
    // user's own seat.
    if (group.status) return
    if (!agreed) {
      complete(group, 2)
      if (group.order) {
        // joinStatus looks for 退款 in this reason to tell a refunded order from one closed
        // otherwise, so the word has to stay in it.
        Object.assign(group.order, { order_status: 6, close_reason: '拼团失败，已退款' })
        earn(state, 'credit2', group.order.goods.pay_price, '拼团失败退款', 'refund')
      }
      return
    }
    // Takes somebody who is not a member yet, so nobody sits in a group twice. The number of
    // members serves as index: with two members it is the third of those left.
    group.members.push(people.filter(({ uid }) => group.members.every(member => member.uid !== uid))[group.members.length])
    if (group.members.length >= group.deal.num) complete(group, 1)
    else askFriends(state, group)
  })
}

/** Whoever has paid has his seat. */
function takeSeats(state: State) {
  for (const group of groups(state)) {
    // Skips groups without an order of the user, those where he already sits, and orders whose
    // status does not count as paid. The check of joined makes repeated calls harmless.
    if (!group.order || group.joined || ![2, 3, 5].includes(Number(group.order.order_status))) continue
    // This is the moment when the payment is first noticed, which can be later than the payment
    // itself.
    group.joined = Date.now()
    group.members.push(me(state))
    if (group.members.length >= group.deal.num) complete(group, 1)
  }
}

const faces = ({ members }: Group) => members.map(({ avatar }, at) => ({ avatar, is_leader: at === 0 ? 1 : 0 }))

/** The order tells how its group stands whenever it is looked at. */
function follow(state: State, group: Group, order: DemoOrder) {
  group.order = order
  order.more = {
    get group_order_info() {
      takeSeats(state)
      return { group_id: group.id, status: group.status, num: group.deal.num, users: faces(group) }
    },
  }
  // A plain copy, unlike the getter above; complete keeps it in step when the status changes.
  order.group_status = group.status
  return group
}

const openGroups = (state: State, deal: Deal) => {
  takeSeats(state)
  // A group that the user has opened but not paid for has no members yet and stays hidden. Groups
  // he sits in are left out too, since he cannot join them again.
  return groups(state).filter(group => group.deal.goodsId === deal.goodsId && !group.status && !group.joined && group.members.length)
}

function groupAsked({ state, number }: Call, name: string) {
  takeSeats(state)
  const group = groups(state).find(({ id }) => id === number(name))
  if (!group) throw refuse('拼团不存在')
  return group
}

function joinStatus({ joined, order }: Group) {
  if (!joined || !order) return -1
  // A closed order gives 3 if its reason speaks of a refund and 4 otherwise.
  if (Number(order.order_status) === 6) return order.close_reason?.includes('退款') ? 3 : 4
  return 1
}

export const groupGoods = handlers({
  getSpe_carouselMap: () => [
    { thumb: '/demo/img-service/promotions/banner-group.svg' },
    { thumb: banner({ title: '三五好友一起买', sub: '成团价低至 5 折', icons: ['handshake', 'cookie'], ratio: 2.5 }) },
  ],
  getSpe_list: ({ state, page }) => ({
    list: page(deals).map((deal) => {
      const { id, main_img, title, min_line_price } = goodsOf(deal)
      // The faces come from the last open group of the deal; without one, the list is empty and
      // buy_num is 0.
      const members = openGroups(state, deal).at(-1)?.members ?? []
      return { goods_id: id, pid: pidOf(deal), thumb: main_img, title, group_price: deal.price, price: min_line_price, num: deal.num, buy_num: members.length, avatars: members.map(({ avatar }) => avatar) }
    }),
  }),
  getSpe_goods: (call) => {
    const deal = dealOf(call)
    const goods = detailOf(goodsOf(deal))
    return {
      detail: {
        ...goods,
        min_price: deal.price,
        num: deal.num,
        buy_num: deal.bought,
        all_stock: goods.stock_num,
        evaluate: { evaluate_list: reviewsOf(call.state, goods.id) },
      },
    }
  },
  getSpe_getSku: (call) => {
    const deal = dealOf(call)
    return {
      list: skusOf(deal.goodsId).map(sku => ({
        id: sku.id, group_price: groupPrice(deal, sku), price: sku.line_price, weight: sku.weight, inventory: sku.stock, spec_img: sku.spec_img, spec_values: sku.spec_values,
      })),
    }
  },
  getSpe_groupBuyingList: (call) => {
    const deal = dealOf(call)
    // Not all of them: a friend may be invited to another one.
    return openGroups(call.state, deal).slice(0, 2).map(group => ({ id: group.id, orderUser: group.members, num: deal.num, left_num: deal.num - group.members.length, end_time: Math.floor(end(group) / 1000) }))
  },
  // Friends open the link without a login.
  getSpe_groupDetail: (call) => {
    const group = groupAsked(call, 'id')
    // From this page the user sends the link.
    if (group.joined && !group.isShared) askFriends(call.state, group)
    // Set after the check above, so the first visit as a member starts the friends and later
    // visits do not start a second round. Before he has joined it stays false.
    group.isShared ||= Boolean(group.joined)
    const { id, main_img, title, min_line_price } = goodsOf(group.deal)
    return {
      goods_id: id,
      pid: pidOf(group.deal),
      thumb: main_img,
      goods_name: title,
      num: group.deal.num,
      group_price: group.deal.price,
      price: min_line_price,
      status: group.status,
      join_status: call.user ? joinStatus(group) : -1,
      start_time: Math.floor(group.begun / 1000),
      end_time: Math.floor(end(group) / 1000),
      join_time: group.joined && Math.floor(group.joined / 1000),
      users: faces(group),
      share_url: `https://m.velmora.example/#/activity/spell/details?id=${group.id}`,
    }
  },
})

/** Under which quote which group is joined; 0 opens a new one. */
const wanted = slice('wantedGroups', (): Record<string, { deal: Deal, id: number } | undefined> => ({}))

export const groupOrders = userHandlers({
  postSpe_checkout: (call) => {
    const { state, params, number } = call
    const deal = dealOf(call)
    const group = number('group_id') ? groupAsked(call, 'group_id') : undefined
    if (group?.joined) throw refuse('您已经在这个团里了')
    if (group && (group.status || end(group) < Date.now())) throw refuse('这个团已经结束，请参加别的团')
    const quote = offer(state, [{ goods_sku_id: number('goods_sku_id'), number: Number(params.number) }], {
      // The price of the variant asked for, or of the deal's first variant if that one is unknown.
      price: ({ goods_sku_id }) => groupPrice(deal, skuOf(goods_sku_id) ?? skusOf(deal.goodsId)[0]),
      order_type: 3,
    })
    // Placing the order happens in another request, which finds the deal and the group again by
    // this payId.
    wanted(state)[quote.payId] = { deal, id: number('group_id') }
    return { ...quote, avatars: group?.members.map(({ avatar }) => avatar) ?? [] }
  },
  postSpe_pay: (call) => {
    const { state, text } = call
    const wish = wanted(state)[text('pay_unionId')]
    const { trade_id, total_amount, order_no } = place(call)
    const order = findOrder(state, order_no[0])
    // An order that already belongs to a group is not tied again, so a repeated request opens no
    // second group.
    if (order && wish && groups(state).every(group => group.order !== order)) {
      const joined = groups(state).find(({ id }) => id === wish.id)
      // An id of 0 matches no group, so a new one is opened. It starts without members: the user
      // becomes its first, and so its leader, once he has paid.
      const group = joined ?? { id: 700 + groups(state).length, deal: wish.deal, members: [], status: 0, begun: Date.now() }
      if (!joined) groups(state).push(group)
      follow(state, group, order)
    }
    return { shop_trade_id: trade_id, shop_total_amount: total_amount, shop_order_no: order_no[0] }
  },
})
