/*
 * Serves the creator pages: binding an account, buying membership cards, listing devices and
 * orders, and downloading videos. Orders, team orders and videos are fixed lists built at load
 * from the goods of platform 2, the same for every user. Bindings, card orders and devices belong
 * to the user's state. Binding goes on by itself through delayed callbacks, whereas a card counts
 * only after cardCreate and then cardPay. That payment sets check_expire on the user, which the
 * video download looks at.
 */
import dayjs from 'dayjs'
import { renderSVG } from 'uqr'
import type { CreatorBinding, CreatorOrder, CreatorTeamOrder } from '@/common/endpoints/creator'
import { outsideGoods } from '../affiliateGoods'
import { soon } from '../later'
import { pastOf } from '../newAccounts'
import { cents } from '../numbers'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { me, people } from '../people'
import { banner, goodsPicture, icon } from '../pictures'
import { pay, timeText } from '../wallet'

// The JD creator programme.

const goods = outsideGoods.filter(({ platform }) => platform === 2)

const step = (number: string, val: string, name: string, desc: string, icons: string[]) => ({ number, val, name, desc, img: banner({ title: name, icons, colours: ['#fff0f4', '#ffe9c4'], ink: '#8a4a00' }) })
const guide = [
  step('01', 'STEP', '复制达人账号ID', '打开京东创作服务平台，在账号设置里复制达人账号ID。', ['clipboard']),
  step('02', 'STEP', '提交并等待邀请', '在本页提交ID，平台会向该账号发起合作邀请。', ['hourglass-not-done', 'envelope']),
  step('03', 'STEP', '确认邀请', '回到京东创作服务平台，在消息里点同意。', ['handshake']),
]

/**
 * Status -1 is nothing submitted, 0 submitted, 2 invited, 1 bound and 3 refused. An earlier
 * account is there from the start.
 */
const binding = slice('creatorBinding', () => ({
  status: -1, remark: '',
  accounts: [{ id: 'JD80021476', time: timeText(720) }],
}))

/**
 * everyday_price is the price over 365, 90 or 30 days, cut to two decimals: 198 / 365 gives 0.54.
 */
const cards = [
  { id: 1, title: '年卡', price: 198, original_price: 398, everyday_price: 0.54, recommend: 1 },
  { id: 2, title: '季卡', price: 68, original_price: 128, everyday_price: 0.75 },
  { id: 3, title: '月卡', price: 29.9, original_price: 49.9, everyday_price: 0.99 },
]
/**
 * Matched to cards by position, so both lists have to keep the same order.
 */
const months = [12, 3, 1]

/**
 * An order's `card` is a position in cards, not a card id. An empty expire_at means that it is
 * unpaid.
 */
const membership = slice('creatorMembership', state => ({
  orders: [] as { order_no: string, card: number, created_at: string, expire_at: string }[],
  devices: [
    { id: 1, name: '我的手机', system: 'Android 14', last_time: timeText(), is_this: 1 },
    ...pastOf(state, [{ id: 2, name: '平板电脑', system: 'Android 13', last_time: timeText(50), is_this: 0 }]),
  ],
}))

/**
 * Goods repeat when `at` runs past their number, so there must be at least one. Every third sale
 * is settled: index 2 was paid 19 hours ago and settled 2 hours ago.
 */
const sale = (at: number) => ({
  goods_name: goods[at % goods.length].title, pay_price: goods[at % goods.length].price, trade_id: `2970${31415926 + at * 2718}`, pay_time: timeText(at * 9 + 1),
  rebate_status: at % 3 === 2 ? 2 : 1, settlement_time: at % 3 === 2 ? timeText(at) : '',
})
const accountOf = (at: number) => at % 2 ? 'JD80021476' : 'JD80035512'
/**
 * Settled sales have order_status 2 and the others take turns: index 0 gives 0, 1 gives 1, 3 gives
 * 0 and 6 gives -1. The rebate is 5% of the price.
 */
const orders: CreatorOrder[] = Array.from({ length: 24 }, (_, at) => ({
  ...sale(at), delivery_person_id: accountOf(at), order_status: at % 3 === 2 ? 2 : [0, 1, -1][at % 4 % 3],
  rebate_price: cents(Number(goods[at % goods.length].price) * 0.05), rebate_point: at % 4 ? 0 : 12,
}))
/**
 * Every third reward is in credit1 and the rest in credit3: index 0 gets 8, index 1 gets 1.2 +
 * 0.35 = 1.55.
 */
const teamOrders: CreatorTeamOrder[] = Array.from({ length: 14 }, (_, at) => ({
  ...sale(at + 5), avatar: people[at % people.length].avatar, nickname: people[at % people.length].nickname, credittype: at % 3 ? 'credit3' : 'credit1', rebate: at % 3 ? cents(1.2 + at * 0.35) : 8 + at, second_type_name: '团队奖励',
}))

const videos = goods.map(({ goodsid, title, picture }) => ({ id: goodsid, title: `${title}，一条视频讲清楚`, v_img: goodsPicture(picture), v_url: '' }))

export const creatorShelf = handlers({
  getCa_cardGather: () => ({ annual_card: cards }),
  getCa_videoList: ({ page }) => ({ list: page(videos) }),
  getCa_videoDetail: ({ text }) => {
    const video = videos.find(({ id }) => id === text('id'))
    if (!video) throw refuse('视频已下架')
    return video
  },
})

export const creators = userHandlers({
  getCa_bindingInfo: ({ state }): CreatorBinding => ({ binding_status: binding(state).status, remark: binding(state).remark, bg: '', dog: icon('dog-face'), list: guide }),
  postCa_bindingSubmit: ({ state, text }) => {
    // The callbacks below change this same object, which is how later calls of bindingInfo and
    // bindingList see the progress.
    const own = binding(state)
    const id = text('delivery_person_id')
    if (own.accounts.some(account => account.id === id)) throw refuse('该账号已绑定')
    own.status = 0
    // The platform invites, then the user agrees at JD and the operator completes it.
    soon(state, 6, () => own.status = 2)
    // Only now does the account join the list. A refusal leaves status 3 and the remark that
    // bindingInfo passes on.
    soon(state, 14, (agreed) => {
      own.status = agreed ? 1 : 3
      if (agreed) own.accounts.unshift({ id, time: timeText() })
      else own.remark = '达人账号ID不存在，请核对后重新提交'
    })
    return reply('提交成功')
  },
  // The SVG is encoded because a bare # would end the data URI's content and cut the picture off.
  getCa_bindingList: ({ state }) => ({
    list: binding(state).accounts.map(({ id, time }) => ({ delivery_person_id: id, binding_time: time, logo: icon('dog-face'), title: '达人交流群', qr_image: `data:image/svg+xml,${encodeURIComponent(renderSVG(`https://work.weixin.example/group/${id}`))}` })),
  }),

  postCa_cardCreate: ({ state, number }) => {
    const at = cards.findIndex(({ id }) => id === number('card_id'))
    if (at < 0) throw refuse('会员卡已下架')
    const order_no = `CA${Date.now()}`
    // Stored unpaid; cardLog leaves it out until cardPay fills in expire_at.
    membership(state).orders.unshift({ order_no, card: at, created_at: timeText(), expire_at: '' })
    return { order_no }
  },
  postCa_cardPay: (call) => {
    const order = membership(call.state).orders.find(({ order_no }) => order_no === call.text('order_no'))
    // A set expire_at marks the order as paid, so it can't be paid for twice.
    if (!order || order.expire_at) throw refuse(order ? '订单已支付' : '订单不存在')
    return pay(call, {
      amount: cards[order.card].price,
      what: `京东带货会员${cards[order.card].title}`,
      paid: () => {
        const user = me(call.state)
        // A running membership is extended from its end, so no days are lost: with ten days left,
        // card 2 ends three months after those ten days. Otherwise it counts from today.
        const from = Number(user.check_expire) === 0 ? dayjs(user.annual_card_expire_at) : dayjs()
        order.expire_at = from.add(months[order.card], 'month').format('YYYY-MM-DD')
        Object.assign(user, { check_expire: 0, annual_card_expire_at: order.expire_at })
      },
    })
  },
  getCa_cardLog: ({ state, page }) => ({
    list: page(membership(state).orders.filter(({ expire_at }) => expire_at)).map(({ card, ...order }) => ({ ...order, title: `京东带货会员${cards[card].title}`, pay_price: cards[card].price })),
  }),
  getCa_deviceList: ({ state, page }) => ({ list: page(membership(state).devices) }),
  postCa_deviceRemove: ({ state, number }) => {
    const { devices } = membership(state)
    // Replaced in place, because the state holds this very array and a new one in the local
    // constant wouldn't reach it.
    devices.splice(0, Infinity, ...devices.filter(({ id }) => id !== number('id')))
    return reply('已移除')
  },

  postCa_userList: ({ page, text }) => ({
    list: page(orders.filter(({ order_status, delivery_person_id }) => (!text('status') || String(order_status) === text('status')) && delivery_person_id.includes(text('delivery_person_id')))),
  }),
  // accountOf needs the position in the full teamOrders, so nothing may be filtered out ahead of
  // this. Empty search texts match every row.
  postCa_teamList: ({ page, text }) => ({
    list: page(teamOrders.filter(({ rebate_status, nickname }, at) => (!text('status') || String(rebate_status) === text('status')) && nickname.includes(text('nickname')) && accountOf(at).includes(text('delivery_person_id')))),
  }),

  // The fallback of 2 keeps a null check_expire from turning into 0, which would count as a
  // member.
  postCa_videoDownload: ({ user, text }) => Number(user.check_expire ?? 2) === 0
    ? { is_member: 1, oss_url: videos.find(({ id }) => id === text('id'))?.v_img, skus: text('id') }
    : { is_member: 0 },
})
