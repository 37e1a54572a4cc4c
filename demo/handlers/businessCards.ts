/*
 * Runs the exchange of WeChat cards from both sides. A buyer picks a package, which makes an
 * unpaid order; payment makes it visible in his list, and a little later two contacts appear under
 * it, which he can filter and report. Orders, reports and posts live in the user's state and are
 * changed in place, while the packages, other people's posts and the list of contacts the user
 * added himself are fixed tables shared by everyone.
 */
import { renderSVG } from 'uqr'
import type { CardAdd, CardOrder, CardPost, CardReport } from '@/common/endpoints/businessCard'
import { wc_sl1, wc_sl2, wc_sl3 } from '@/task/cardFiles'
import { soon } from '../later'
import { pastOf } from '../newAccounts'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { banner, servicePictures } from '../pictures'
import { credits, pay, timeText } from '../wallet'

// WeChat cards: some pay to be added, others earn by adding them.

const screenshot = (head: string, lines: string[], colour: string) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="#f5f6f8"/><rect width="400" height="70" fill="${colour}"/><g font-family="PingFang SC, Noto Sans CJK SC, sans-serif"><text x="200" y="46" font-size="30" fill="#fff" text-anchor="middle">${head}</text>`
  + lines.map((text, at) => `<rect x="24" y="${94 + at * 96}" width="352" height="80" rx="14" fill="#fff"/><text x="44" y="${143 + at * 96}" font-size="28" fill="#303133">${text}</text>`).join('') + '</g></svg>'

// Runs on loading and registers each drawing under the bare file name, since the pattern cuts the
// folders and the extension: a/b/c.png becomes c. Three lines fill a drawing, their boxes starting
// at 94, 190 and 286; a fourth would run past the height of 400.
for (const [address, draw] of [
  [wc_sl1, screenshot('提现记录', ['到账 ￥36.00', '到账 ￥20.00', '到账 ￥58.50'], '#07c160')],
  [wc_sl2, screenshot('新的朋友', ['小雨点 已添加', '江南 已添加', '老方 已添加'], '#3d8bff')],
  [wc_sl3, screenshot('聊天', ['你好', '对方还不是你的朋友', '请先发送验证请求'], '#606266')],
] as const) servicePictures[address.replace(/^.*\/|\.\w+$/g, '')] = draw

/**
 * The SVG has to be percent-encoded, because a bare # in a data URI would end the picture there.
 */
const code = (text: string) => `data:image/svg+xml,${encodeURIComponent(renderSVG(`https://u.wechat.example/${text}`))}`

/**
 * The total is worked out here once, as text with two decimals: 500 at 0.7 gives 350.00. Buying
 * compares against this exact text. Number and String only narrow the mixed tuple types.
 */
const packages = [[10, 1.2, ''], [50, 1, '热卖'], [100, 0.9, ''], [200, 0.8, '超值'], [500, 0.7, ''], [1000, 0.6, '']]
  .map(([count, price, tags], at) => ({ id: at + 1, count: Number(count), price: Number(price), total_price: (Number(count) * Number(price)).toFixed(2), tags: String(tags) }))

/**
 * Adds what the user's own view needs beyond the shared type: whether it is paid, the price to
 * charge, and the contacts it brought.
 */
interface Order extends CardOrder { paid: boolean, price: string, adds: CardAdd[] }

/**
 * A contact as it looks when nothing has gone wrong; state is spread last and overrides any of it.
 * Contacts made together need different values of at, since the id is the present millisecond plus
 * at.
 */
const added = (at: number, state: Partial<CardAdd>): CardAdd => ({
  id: Date.now() + at, buy_avatar: people[at % people.length].avatar, buy_nickname: people[at % people.length].nickname, created_at: timeText(at * 3), add_status: 1, can_fk: 1, user_status: 1, comm_price: 0.5, ...state,
})

/**
 * The text and the permitted actions of a state belong together, so an order changes state by
 * taking over a whole row. The keys tg and zt are also what the client sends as status.
 */
const standing = { tg: { status_des: '进行中', can_qr: 1, can_stop: 1, can_go: 0 }, zt: { status_des: '暂停中', can_qr: 1, can_stop: 0, can_go: 1 }, js: { status_des: '已结束', can_qr: 0, can_stop: 0, can_go: 0 } }

/**
 * Later spreads win: the defaults first, then the row of the state, then whatever the caller
 * gives. So more can replace even a permission or the status text.
 */
function order(id: number, wechat_no: string, kind: keyof typeof standing, more: Partial<Order> = {}): Order {
  return { id, order_no: `WC2027010${id}`, created_at: timeText(id * 20), wechat_no, add_num: 0, goods_count: 50, qr_image_url: code(wechat_no), paid: true, price: '50.00', adds: [], ...standing[kind], ...more }
}

/**
 * The seven contacts of the first order cover the filters of getWc_addListOrder: two can be
 * reported, three have been, one has failed, and the last has can_fk 0 and shows only in the
 * unfiltered list.
 */
const cards = slice('businessCards', () => ({
  orders: [
    order(1, 'xiaoman_lin', 'tg', {
      add_num: 18,
      adds: [
        {}, {}, { add_status: 2, fail_type: 1, fd_image: wc_sl3, user_status: 0 }, { add_status: 3, user_status: 3, fd_image: wc_sl3 }, { add_status: 3, user_status: 1, fd_image: wc_sl3 }, { add_status: 3, user_status: 4, fd_image: wc_sl3 }, { can_fk: 0, user_status: 2 },
      ].map((state, at) => added(at, state)),
    }),
    order(2, 'xiaoman_shop', 'zt', { add_num: 6, stop_reason: '二维码已过期，请更换' }),
    order(3, 'xiaoman_old', 'js', { add_num: 30, refund_price: '20.00' }),
  ],
  reports: [
    { qr_image_url: code('gzh'), type: 'gzh', reasons: '社区团购的公众号，每天发布自提通知，邻居们扫码关注后收消息。', images: [wc_sl2], status: 2 },
    { qr_image_url: code('cpy'), type: 'cpy', reasons: '花店的企业微信，用来接订单和送货前联系。', images: [wc_sl2, wc_sl1], status: 1, stop_reason: '截图看不清楚' },
  ] as CardReport[],
  posts: [
    { buy_nickname: '林小满', lev_name: '金卡会员', created_at: timeText(30), images: [wc_sl1], type: 1, status: 2, reword: 3 },
    { buy_nickname: '林小满', lev_name: '金卡会员', created_at: timeText(60), images: [wc_sl2, wc_sl3], type: 2, status: 1, stop_reason: '截图与类型不符' },
  ] as CardPost[],
}))

/**
 * People take turns by their place: even ones post type 1 with one picture, odd ones type 2 with
 * two.
 */
const others: CardPost[] = people.map(({ avatar, nickname }, at) => ({
  buy_avatar: avatar, buy_nickname: nickname, lev_name: at % 2 ? '银卡会员' : '金卡会员', created_at: timeText(at * 5 + 1), images: at % 2 ? [wc_sl2, wc_sl1] : [wc_sl1], type: at % 2 ? 2 : 1, status: 2,
}))

/**
 * Only user_status 1 and 2 carry a commission; 0 has a fail_type, and 0, 3 and 4 show a picture as
 * evidence. The offset of 3 means that people must hold at least ten entries.
 */
const mine = [1, 2, 0, 3, 4, 1, 2].map((user_status, at): CardAdd => ({
  id: at + 1, avatar: people[at + 3].avatar, buy_nickname: people[at + 3].nickname, created_at: timeText(at * 8 + 2), user_status, comm_price: [1, 2].includes(user_status) ? 0.5 : 0, fail_type: user_status ? 0 : 2, fd_image: [0, 3, 4].includes(user_status) ? wc_sl3 : '',
}))

export const cardTexts = handlers({
  getWc_getProtocols: () => ({
    buy: '<p>1、购买后二维码审核通过即开始曝光。</p><p>2、对方添加后又删除的，可在添加记录中反馈，核实后补一次。</p>',
    baobei: '<p>公众号、企业微信需要先报备，一般一个工作日内审核。</p>',
    c_head: banner({ title: '加好友，赚佣金', sub: '每加一位，佣金当天到账', icons: ['handshake', 'coin'], colours: ['#d3f5e1', '#b9ecd0'], ink: '#0a6b3a' }),
    c_video: '',
    c_word: '<p>1、点击“开始任务”，保存二维码。</p><p>2、用注册过本程序的微信扫码，按提示添加好友。</p><p>3、对方通过后，佣金进入待结算。</p>',
    c_other: '<p>添加过于频繁时请休息半小时再继续。</p>',
    sq_word: '<p>截图需完整显示时间和金额，审核通过可获得额外的会员时间。</p>',
  }),
  getWc_goodsList: () => ({ list: packages }),
  getWc_bobao: () => people.slice(0, 6).map(({ avatar, nickname }, at) => ({ buy_avatar: avatar, buy_nickname: nickname, lev_name: at % 2 ? '银卡会员' : '金卡会员', price: (12.5 + at * 7).toFixed(2) })),
  // The type is compared as text, and an empty one lets every post through.
  getWc_postList: ({ page, text }) => page(others.filter(({ type }) => !text('type') || String(type) === text('type'))),
})

export const businessCards = userHandlers({
  // The switch `cardsClosed` lets the user neither publish nor add.
  getWc_getBase: ({ state, user }) => {
    // One switch settles both permissions and both explanations, so they can't disagree.
    const open = !state.switches.cardsClosed
    return {
      can_buy: open, not_buy_reaseon: open ? '' : '升级会员后才能发布名片', can_task: open, not_task_reaseon: open ? '' : '升级会员后才能开始任务', task_url: 'https://m.demo.example/card/task?code=8K2P',
      credit3: credits(state).credit3, ...pastOf(state, { today_com: '1.50', all_com: '36.00', add_num: 3 }), user_lev_name: user.user_level?.name ?? '', expire_at: '2027-12-31', com_price: '0.50', limit_num: 20,
    }
  },
  postWc_buyCard: ({ state, number, text }) => {
    const item = packages.find(({ id }) => id === number('goods_id'))
    // The price the client saw must equal the present total to the letter, so 50 would not pass
    // for 50.00. What is charged later comes from the package, not from the request.
    if (!item || text('pay_price') !== item.total_price) throw refuse('套餐已变更，请重新选择')
    const { orders } = cards(state)
    // The order starts unpaid, which keeps it out of getWc_orderList until postWc_handlePay has
    // settled it.
    const fresh = order(orders.length + 1, text('wechat_no'), 'tg', { order_no: `WC${Date.now()}`, created_at: timeText(), goods_count: item.count, price: item.total_price, qr_image_url: text('qr_image'), paid: false })
    orders.unshift(fresh)
    return { order_no: fresh.order_no }
  },
  postWc_handlePay: (call) => {
    const found = cards(call.state).orders.find(({ order_no }) => order_no === call.text('order_no'))
    // One check covers both an unknown and a settled order, and the text tells them apart. This is
    // what stops an order from being paid twice.
    if (!found || found.paid) throw refuse(found ? '订单已支付' : '订单不存在')
    return pay(call, {
      amount: Number(found.price),
      what: '发布名片',
      // Runs once pay reports success; until then the order stays unpaid and can be tried again.
      paid: () => {
        found.paid = true
        soon(call.state, 4, () => {
          // The values 5 and 8 choose two different people and keep the ids apart. Both times are
          // replaced by the present one, as added would otherwise place the contacts in the past.
          found.adds = [added(5, { created_at: timeText() }), added(8, { created_at: timeText() })]
          found.add_num = 2
        })
      },
    })
  },
  // The key is translated to its status text, because orders store only that. No status gives
  // every paid order, and an unknown one gives none.
  getWc_orderList: ({ state, page, text }) => page(cards(state).orders.filter(({ paid, status_des }) => paid && (!text('status') || status_des === standing[text('status') as 'tg']?.status_des))),
  postWc_changeStatus: ({ state, number, text }) => {
    const found = cards(state).orders.find(({ id }) => id === number('order_id'))
    if (!found) throw refuse('订单不存在')
    // Only stop pauses; any other status sets the order running. Taking over the whole row updates
    // the buttons with the text, and the old stop reason is cleared.
    Object.assign(found, standing[text('status') === 'stop' ? 'zt' : 'tg'], { stop_reason: '' })
    return reply('操作成功')
  },
  postWc_changeQrcode: ({ state, number, text }) => {
    const found = cards(state).orders.find(({ id }) => id === number('order_id'))
    // The optional access handles a missing order and an ended one alike, since can_qr is 0 for
    // the latter.
    if (!found?.can_qr) throw refuse('该订单不能更换二维码')
    found.wechat_no = text('wechat_no')
    // Without a new picture the old one stays.
    found.qr_image_url = text('qr_image') || found.qr_image_url
    return reply('更换成功')
  },
  getWc_addListOrder: ({ state, number, text, page }) => {
    // The filters overlap: a contact with add_status 3 and user_status 4 is found under both yfk
    // and bd.
    const fits: Record<string, (add: CardAdd) => boolean> = {
      fk: ({ add_status, can_fk }) => add_status === 1 && can_fk === 1,
      yfk: ({ add_status }) => add_status === 3,
      bd: ({ user_status }) => user_status === 4,
      fail: ({ add_status }) => add_status === 2,
    }
    // An unknown order gives an empty list, and a status without a filter gives all its contacts.
    return { list: page((cards(state).orders.find(({ id }) => id === number('o_id'))?.adds ?? []).filter(fits[text('status')] ?? (() => true))) }
  },
  postWc_feedBack: ({ state, number, text }) => {
    // The contact is looked for across all orders by its id alone. Flattening copies no contacts,
    // so the assignment below changes the stored one.
    const found = cards(state).orders.flatMap(({ adds }) => adds).find(({ id }) => id === number('a_id'))
    if (!found || found.can_fk !== 1) throw refuse('该记录不能反馈')
    // Clearing can_fk allows a single report per contact, and add_status 3 moves it from the fk
    // filter to yfk.
    Object.assign(found, { add_status: 3, user_status: 3, can_fk: 0, fd_image: text('fd_image') })
    return reply('反馈成功，等待核实')
  },
  // Status 0 can be asked for, as the text 0 counts as given; only an empty text lifts the filter.
  getWc_myAddList: ({ page, text }) => ({ list: page(mine.filter(({ user_status }) => !text('status') || String(user_status) === text('status'))) }),
  getWc_reportList: ({ state, page }) => page(cards(state).reports),
  getWc_myPosts: ({ state, page }) => page(cards(state).posts),
  postWc_post: ({ state, user, text, number }) => {
    // Pictures arrive as one comma-separated text and are stored as a list. New posts go to the
    // front with status 0.
    cards(state).posts.unshift({ buy_nickname: user.nickname ?? '', lev_name: '金卡会员', created_at: timeText(), images: text('images').split(','), type: number('type'), status: 0 })
    return reply('发布成功，等待审核')
  },
  postWc_report: ({ state, text }) => {
    cards(state).reports.unshift({ qr_image_url: text('qr_image'), type: 'gzh', reasons: text('reasons'), images: text('images').split(','), status: 0 })
    return reply('提交成功，等待审核')
  },
})
