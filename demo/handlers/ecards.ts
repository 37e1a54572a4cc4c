/*
 * Sells cards, hands them out in batches and lets users activate them or pass them on. Products
 * are fixed, while orders, batches, cards and transfers share one `Shelf` per state, and activated
 * cards are listed apart in `held`. An order made by `postEc_create` starts at status 1;
 * `postEc_pay` moves it to 2 and calls `deliver`, which makes the batch and its cards. From there
 * `assign` ties cards to a transfer and `activate` marks them used, and both keep the batch's
 * counts that limit later transfers.
 */
import dayjs from 'dayjs'
import type { BatchCard, CardBatch, CardKind, CardTransfer, EcardOrder, EcardProduct, HeldCard } from '@/common/endpoints/ecard'
import type { TravelRecord } from '@/common/endpoints/travel'
import '../ecardPictures'
import { soon } from '../later'
import { cents } from '../numbers'
import type { UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { me, people } from '../people'
import { banner } from '../pictures'
import { keepUpload } from '../uploads'
import { checkTradingPassword, earn, pay, timeText } from '../wallet'

type ToldCard = [name: string, kind: CardKind, price: number, point: number, level: string, icon: string, months: number, remark: string, more?: Partial<EcardProduct>]

const electronic: [string, string] = ['#FF4D7D', '#FC004C']
const physical: [string, string] = ['#FFE3B0', '#FFB347']

/**
 * Positions matter: a row's place plus 1 is its product id, `deliver` goes back by that id for the
 * months, and the seeded shelf picks products by index.
 */
const told: ToldCard[] = [
  ['江南周末旅行卡', 1, 99, 500, '金卡会员', 'airplane', 12, '激活后可预约江浙沪三十条周末线路，每张卡限一人使用。'],
  ['海岛度假卡', 1, 199, 800, '', 'desert-island', 18, '激活后可预约海岛两晚住宿，提前七天预约。'],
  ['亲子乐园卡', 1, 59, 200, '', 'ferris-wheel', 6, '一大一小，全年不限周末。', { min_buy_num: 5 }],
  ['新会员体验卡', 1, 9.9, 0, '银卡会员', 'glowing-star', 3, '仅限新会员购买。', { can_buy: 0, errors: '仅限新会员购买' }],
  ['秋日旅行卡', 1, 89, 300, '', 'tear-off-calendar', 0, '已停售。', { status: 1 }],
  ['新春好礼卡', 2, 168, 200, '', 'wrapped-gift', 0, '礼盒装实体卡，刮开卡面可见卡密，永久有效。'],
  ['企业福利卡', 2, 300, 600, '', 'briefcase', 24, '可开票，支持批量订购。', { min_buy_num: 2 }],
]

/**
 * The empty place in the pattern skips the months, which `deliver` reads from `told` itself.
 * `more` is spread last, so a row can override the defaults, as the fifth does with status 1. The
 * picture has room for the last five characters of the name: 江南周末旅行卡 becomes 周末旅行卡.
 */
const products = told.map(([card_name, type, sale_price, point, send_user_level_name, icon, , remark, more], at): EcardProduct => ({
  id: 1 + at, type, card_name, sale_price, point, send_user_level_name, remark,
  thumb_front: banner({ title: card_name.slice(-5), sub: type === 1 ? '电子卡' : '实体卡', icons: [icon], colours: type === 1 ? electronic : physical, ink: type === 1 ? '#ffffff' : '#6b3a00', ratio: 1.6 }),
  min_buy_num: 0, status: 2, can_buy: 1, errors: '', ...more,
}))

type Order = EcardOrder & { type: CardKind }

interface Card extends BatchCard {
  /** The batch and the transfer that it is in. */
  batch: number
  /**
   * Stays undefined while the card belongs to the batch's owner; `assign` sets it, and nothing
   * here clears it.
   */
  transfer?: number
}

interface Shelf {
  orders: Order[]
  /**
   * Newest first, as are orders and transfers; the cards alone are added at the end.
   */
  batches: (CardBatch & { id: number, product: number })[]
  cards: Card[]
  transfers: (CardTransfer & { id: number, batch: number })[]
}

function order(product: EcardProduct, number: number, order_status: number, hoursAgo = 0): Order {
  return {
    type: product.type,
    order_no: `EC${dayjs().subtract(hoursAgo, 'hour').format('YYYYMMDDHHmmss')}${product.id}${order_status}`,
    order_status,
    pay_price: cents(Number(product.sale_price) * number),
    orderGoods: [{ goods_id: product.id, thumb_front: product.thumb_front, card_name: product.card_name, goods_num: number, sale_price: product.sale_price }],
  }
}

/** Puts the cards of a batch on the shelf. */
function deliver(shelf: Shelf, product: EcardProduct, number: number, from: string | undefined, order_id: string, hoursAgo = 0) {
  // Batches are never removed, so the length is enough for new ids: 3001, then 3002.
  const id = 3000 + shelf.batches.length + 1
  const months = told[Number(product.id) - 1][6]
  // The validity runs from the delivery and not from the activation. Products with 0 months get an
  // empty date, for cards that do not expire.
  const end_time = months ? dayjs().subtract(hoursAgo, 'hour').add(months, 'month').format('YYYY-MM-DD') : ''
  shelf.batches.unshift({
    id, order_id, product: Number(product.id), all_goods_num: number, active_num: 0, assign_num: 0,
    orderGoods: [{ card_name: product.card_name, type: product.type, end_time }],
    user_from: from ? { nickname: from } : null,
    point: product.point, level_name: product.send_user_level_name, created_at: timeText(hoursAgo),
  })
  for (let at = 0; at < number; at += 1) {
    const serial = String(id * 1000 + at)
    // Number and password are worked out from the serial, so the same batch id and position give
    // the same card again. Serial 3001000 times 7 leaves 1 when divided by 97, padded to 01, which
    // makes 88300100001. The password falls between 100000 and 999999 and so has six digits.
    shelf.cards.push({
      batch: id, card_name: product.card_name, card_no: `88${serial}${String(Number(serial) * 7 % 97).padStart(2, '0')}`, card_password: String(Number(serial) * 7919 % 900000 + 100000),
      created_at: timeText(hoursAgo), end_time, active_at: '', activate_card_uid: '', avatar: '', nickname: '',
    })
  }
  return id
}

function activate(shelf: Shelf, card: Card, { uid, avatar, nickname }: { uid: number | string, avatar: string, nickname: string }, hoursAgo = 0) {
  Object.assign(card, { active_at: timeText(hoursAgo), activate_card_uid: uid, avatar, nickname })
  const batch = shelf.batches.find(({ id }) => id === card.batch)
  // A transferred card is already in `assign_num`. Counting it here as well would take it twice
  // from what `postEc_assign` still allows.
  if (batch && !card.transfer) batch.active_num = Number(batch.active_num) + 1
}

function assign(shelf: Shelf, batch: Shelf['batches'][number], number: number, nickname: string, hoursAgo = 0) {
  const id = 9000 + shelf.transfers.length + 1
  // Takes the first cards that are neither activated nor transferred. Should fewer be left than
  // asked for, the counts below follow the cards really taken.
  const cards = shelf.cards.filter(card => card.batch === batch.id && !card.active_at && !card.transfer).slice(0, number)
  for (const card of cards) card.transfer = id
  batch.assign_num = Number(batch.assign_num) + cards.length
  shelf.transfers.unshift({
    id, batch: batch.id, orderGoods: batch.orderGoods, user: { nickname }, all_goods_num: cards.length,
    assign_remark: cards.map(({ card_no }) => card_no).join(','), created_at: timeText(hoursAgo), end_time: batch.orderGoods[0].end_time,
  })
}

const shelves = slice('ecards', (): Shelf => {
  const shelf: Shelf = {
    orders: [order(products[0], 2, 2, 40), order(products[1], 1, 1, 2), order(products[5], 1, 1, 3), order(products[5], 2, 3, 60), order(products[6], 2, 5, 300)],
    batches: [], cards: [], transfers: [],
  }
  deliver(shelf, products[1], 3, undefined, 'EC20260630102030', 800)
  const gifts = deliver(shelf, products[5], 5, undefined, 'EC20261202184455', 500)
  const trips = deliver(shelf, products[0], 10, people[0].nickname, 'EC20261218093012', 300)
  const of = (batch: number) => shelf.cards.filter(card => card.batch === batch)
  // The activations come before the transfer, because `assign` passes over used cards and so takes
  // the fourth and fifth. The other way round it would take the first two, and `active_num` would
  // end at 1 instead of 3.
  for (const at of [0, 1]) activate(shelf, of(trips)[at], people[at + 1], 200)
  activate(shelf, of(trips)[2], { uid: '', avatar: '', nickname: '' }, 100)
  activate(shelf, of(gifts)[0], people[3], 90)
  // The batch delivered last stands first, so this is the one of ten trips. It is left with 10 - 3
  // - 2 = 5 cards to give away.
  assign(shelf, shelf.batches[0], 2, people[4].nickname, 50)
  return shelf
})

const held = slice('heldCards', (): HeldCard[] => [
  { card_name: '新春好礼卡', type: 2, card_no: '88299900135', point: 200, level_name: '', active_at: timeText(2000) },
])

/**
 * Returns the order on the shelf itself and not a copy; the handlers change its status in place.
 */
function findOrder({ state, text }: UserCall) {
  const found = shelves(state).orders.find(({ order_no }) => order_no === text('order_no'))
  if (!found) throw refuse('订单不存在')
  return found
}

/**
 * An undefined id becomes NaN, which equals nothing, so the answer is undefined and the callers
 * have to deal with it.
 */
const productOf = (id: unknown) => products.find(product => product.id === Number(id))

const trips: TravelRecord[] = ['乌镇两日慢游', '莫干山民宿一晚', '千岛湖环湖骑行'].map((goods_name, at) => ({
  id: 501 + at,
  goods_name,
  order_no: `LY2026110${at + 1}0930${at}`,
  user: people[1 + at % 2],
  user_list: people.slice(1, 2 + at).map(({ nickname, mobile }, place) => ({ name: nickname, mobile, card_no: `33010619900${place + 1}1212${place}X`, sex: place % 2 ? '女' : '男', country: '中国' })),
  settlement_amount: cents(88 * (at + 1)),
  created_at: timeText(100 + at * 50),
}))

export const cardShop = handlers({
  getEc_getGoods: ({ page, number }) => ({ list: page(products.filter(({ type }) => !number('type') || type === number('type'))) }),
  getEc_detail: ({ text }) => {
    const product = productOf(text('id'))
    if (!product) throw refuse('商品不存在')
    return product
  },
  getEc_getActiveRule: () => '<p>1. 每张卡只能激活一次，激活后不可转赠。</p><p>2. 激活后，卡内积分和会员等级立即到账。</p><p>3. 请勿将卡密告诉他人。</p>',
})

export const cards = userHandlers({
  postEc_create: ({ state, params, number, text }) => {
    // Only the first line of the goods list is ordered.
    const [line] = params.goods_list as { goods_id: number, goods_num: number }[]
    const product = productOf(line.goods_id)
    if (!product || product.status !== 2 || product.can_buy !== 1) throw refuse('商品异常或下架')
    // A minimum of 0 still means one card; the card with a minimum of 5 refuses 4.
    if (line.goods_num < Math.max(1, Number(product.min_buy_num)) || line.goods_num > 2000) throw refuse('购买数量有误')
    if (product.type === 2 && !text('address_id')) throw refuse('请选择收货地址')
    const placed = order(product, line.goods_num, 1)
    // The price is worked out anew and must match the caller's exactly. The order reaches the
    // shelf only below, so a refusal leaves nothing behind.
    if (placed.pay_price !== number('pay_price')) throw refuse('价格已变化，请重新下单')
    // The number made by `order` is exact to the second only. Adding the count of orders tells
    // apart two that are placed for one product within the same second.
    placed.order_no += shelves(state).orders.length
    shelves(state).orders.unshift(placed)
    return { order_no: placed.order_no, pay_price: placed.pay_price }
  },
  postEc_pay: (call) => {
    const placed = findOrder(call)
    if (placed.order_status !== 1) throw refuse('订单已支付')
    const { goods_id, goods_num } = placed.orderGoods[0]
    const product = productOf(goods_id)
    return pay(call, {
      amount: placed.pay_price,
      what: '购买电子卡',
      // Nothing changes until `pay` calls this: the order stays at 1 and can still be paid or
      // cancelled.
      paid: () => {
        placed.order_status = 2
        if (!product) return
        deliver(shelves(call.state), product, Number(goods_num), undefined, placed.order_no)
        // Physical cards move on to 3 after a while and can then be confirmed. Electronic ones
        // stay at 2, so `postEc_confirm` refuses them.
        if (product.type === 2) soon(call.state, 10, () => placed.order_status = 3)
      },
    })
  },
  getEc_list: ({ state, page, number }) => {
    const all = shelves(state).orders.filter(({ type }) => !number('type') || type === number('type'))
    // Counted before the status filter, so the totals beside the list stay the same whichever
    // status is chosen.
    const count = (status: number) => all.filter(({ order_status }) => order_status === status).length
    return {
      data: page(all.filter(({ order_status }) => !number('order_status') || order_status === number('order_status'))),
      total_count: all.length, wait_pay_count: count(1), wait_send_count: count(2), wait_receive_count: count(3), complete_count: count(5),
    }
  },
  postEc_del: (call) => {
    const placed = findOrder(call)
    if (placed.order_status !== 1) throw refuse('只能取消待支付的订单')
    const { orders } = shelves(call.state)
    // `findOrder` gave the very object in this list, so `indexOf` finds it. With a copy it would
    // return -1, and `splice` would remove the last order.
    orders.splice(orders.indexOf(placed), 1)
    return reply('订单已取消')
  },
  postEc_confirm: (call) => {
    const placed = findOrder(call)
    if (placed.order_status !== 3) throw refuse('订单还未发货')
    placed.order_status = 5
    return reply('已确认收货')
  },
  getEc_teamOrderList: ({ page }) => ({
    list: page(people.slice(0, 5).map(({ nickname }, at) => ({
      nickname, order_no: `EC2026100109${at}0`, order_type: at % 3 ? 1 : 2, pay_price: cents(99 * (at + 1)), status: at % 2 ? 2 : 1,
      credittype: at % 2 ? 'credit1' : 'credit3', settlement_price: at % 2 ? 50 : cents(4.95 * (at + 1)), second_type_name: at % 2 ? '间推' : '直推', settlement_time: at % 2 ? timeText(24 * at) : '',
    }))),
  }),

  // All conditions must hold together; an empty text or a 0 leaves its condition out.
  getEc_cardList: ({ state, page, text, number }) => ({
    data: page(shelves(state).batches.filter(({ orderGoods: [{ card_name, type }], order_id, all_goods_num }) =>
      card_name.includes(text('car_name')) && String(order_id).includes(text('order_id'))
      && (!number('type') || type === number('type')) && (!number('car_num') || Number(all_goods_num) === number('car_num')))),
  }),
  // `order_id` is the id of a batch here, and in `getEc_assignListItem` that of a transfer. Any
  // status but 1 lists the cards not yet activated.
  getEc_myCardList: ({ state, page, number }) => ({
    list: page(shelves(state).cards.filter(({ batch, transfer, active_at }) => batch === number('order_id') && !transfer && Boolean(active_at) === (number('status') === 1))),
  }),
  getEc_assignList: ({ state, page, number }) => ({ list: page(shelves(state).transfers.filter(({ batch }) => batch === number('order_id'))) }),
  getEc_assignListItem: ({ state, page, number }) => {
    const time = shelves(state).transfers.find(({ id }) => id === number('order_id'))?.created_at ?? ''
    // The cards are copied to carry the time of the transfer, so the ones on the shelf keep their
    // fields.
    return { list: page(shelves(state).cards.filter(({ transfer }) => transfer === number('order_id')).map(card => ({ ...card, updated_at: time }))) }
  },
  getEc_export: ({ state, number }) => {
    const rows = shelves(state).cards.filter(({ batch, transfer }) => batch === number('order_id') && !transfer)
    // Cards passed on are left out, activated ones are not. The byte order mark put in front below
    // lets spreadsheet programs recognise UTF-8 and show the Chinese names properly.
    const text = ['卡名称,卡号,卡密', ...rows.map(({ card_name, card_no, card_password }) => `${card_name},${card_no},${card_password}`)].join('\n')
    return keepUpload(new File([`\uFEFF${text}`], 'cards.csv', { type: 'text/csv' }))
  },
  postEc_assign: ({ state, params, text, number }) => {
    const shelf = shelves(state)
    const batch = shelf.batches.find(({ id }) => id === number('order_sn'))
    if (!batch) throw refuse('记录不存在')
    // The result is not used, so a wrong password can stop the transfer only by an exception. It
    // has to stay before `assign`, which changes the shelf.
    checkTradingPassword(state, params.pwd)
    const member = people.find(({ mobile, uid }) => [mobile, String(uid)].includes(text('account')))
    if (!member) throw refuse('会员不存在，请核对手机号/会员编号')
    // What is left is all cards less the activated and the assigned: the seeded batch of ten
    // allows 5, and 6 are refused.
    if (number('num') < 1 || number('num') > Number(batch.all_goods_num) - Number(batch.active_num) - Number(batch.assign_num)) throw refuse('超过可划拨数量')
    assign(shelf, batch, number('num'), member.nickname)
    return null
  },
  getEc_activeCard: ({ state, text }) => {
    const shelf = shelves(state)
    const card = shelf.cards.find(({ card_no }) => card_no === text('card_no'))
    // An unknown number gives undefined here and ends in the same refusal as a wrong password, so
    // the answer does not tell which of the two was wrong.
    if (card?.card_password !== text('card_pwd')) throw refuse('卡号或卡密不正确')
    if (card.active_at) throw refuse('该卡已激活')
    const batch = shelf.batches.find(({ id }) => id === card.batch)
    const product = productOf(batch?.product)
    // Has to run before the card is added to `held`, which copies the `active_at` that is set
    // here.
    activate(shelf, card, me(state))
    const { card_name = card.card_name, type = 1, point = 0, send_user_level_name: level_name = '' } = product ?? {}
    held(state).unshift({ card_name, type, card_no: card.card_no, point, level_name, active_at: card.active_at })
    // Cards worth 0 points, like 新会员体验卡, add no entry to the wallet.
    if (Number(point)) earn(state, 'credit1', point, `激活${card_name}`)
    return reply('激活成功')
  },
  getEc_holderList: ({ state, page }) => ({ list: page(held(state)) }),

  getTo_travelRecord: ({ page, number }) => ({ list: page(number('settle_status') === 4 ? trips.slice(1) : trips) }),
  getTo_travelDetail: ({ number }) => {
    const trip = trips.find(({ id }) => id === number('order_id'))
    if (!trip) throw refuse('记录不存在')
    return trip
  },
})
