import { daily, refuse, slice, userHandlers } from '../operator'
import { icon } from '../pictures'
import type { State } from '../state'
import { credits, earn, spend, timeText } from '../wallet'

const cost = 10

const prizes = ([
  ['神秘礼盒', 'wrapped-gift'],
  ['100积分', 'coin', 100],
  ['蓝牙耳机', 'headphone'],
  ['5元红包', 'red-envelope', 5],
  ['水蜜桃一箱', 'peach'],
  ['抱抱小熊', 'teddy-bear'],
  ['奶茶兑换券', 'bubble-tea'],
  ['四叶草挂件', 'four-leaf-clover'],
  // It has no field of its own.
  ['隐藏大奖', 'trophy'],
] as [name: string, picture: string, amount?: number][]).map(([name, picture, amount = 0], at) => ({ id: 9101 + at, activity_id: 91, name, img_url: icon(picture), amount }))

/** The wheel of those who earn their draws by videos has fewer fields. */
const prizesOf = ({ switches }: State) => switches.drawByVideo ? prizes.slice(0, 6) : prizes

const draws = daily('wheelDraws', () => ({ left: 3 }))
const won = slice('wheel', () => [{ id: 1, name: '四叶草挂件', url: icon('four-leaf-clover'), type: 0, created_at: timeText(50) }])

export const addDraw = (state: State) => draws(state).left++

export const wheel = userHandlers({
  postIn_userScore: ({ state }) => ({
    task_type: state.switches.drawByVideo ? 2 : 1,
    score: credits(state).credit1,
    draw_num: draws(state).left,
    draw_reduce_score: state.switches.drawByVideo ? 0 : cost,
  }),
  postIn_drawRule: () => ({
    data: `<p>1. 每次抽奖消耗 ${cost} 积分，每天最多抽 3 次。</p><p>2. 积分和红包即时到账，实物奖品 7 天内寄到您的默认收货地址。</p><p>3. 奖品图片仅供参考，以实际收到的为准。</p><p>4. 抽奖消耗的积分不退还。</p>`,
  }),
  postIn_drawProduct: ({ state }) => prizesOf(state).map(({ id, activity_id, name, img_url }) => ({ id, activity_id, name, img_url })),
  postIn_drawResult: ({ state }) => {
    const records = won(state)
    if (draws(state).left < 1) throw refuse('抽奖次数已用尽')
    if (!state.switches.drawByVideo) spend(state, 'credit1', cost, '大转盘抽奖')
    draws(state).left--
    const wanted = Number(state.switches.prize)
    const all = prizesOf(state)
    const { id, name, img_url, amount } = all[(wanted ? wanted - 1 : [1, 7, 3, 6][records.length % 4]) % all.length]
    const type = amount === 100 ? 1 : amount ? 2 : 0
    if (type) earn(state, type === 1 ? 'credit1' : 'credit3', amount, `大转盘 ${name}`)
    records.unshift({ id: records.length + 1, name, url: img_url, type, created_at: timeText() })
    return { prize_id: id, url: img_url, name }
  },
  postIn_drawRecordList: ({ state, page }) => ({ list: page(won(state)) }),
})
