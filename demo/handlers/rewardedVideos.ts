/*
 * Rewards users for watched videos and plays a group chat with red envelopes and a treasure box.
 * Reports of a finished video go through settle, which checks the order number, records the video
 * and pays the points. Its result tells the caller whether the video was new, and counters, the
 * box's clock and extra draws move on only then.
 */
import '../playPictures'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import type { State } from '../state'
import { earn, timeText } from '../wallet'
import { watchedForTask } from './signIn'
import { addDraw } from './wheel'

const now = () => Math.floor(Date.now() / 1000)

/**
 * Seeded order numbers have 20 digits, so an 18-digit number that passes settle can't collide with
 * them. The first row has status 1, no trans_id and a price of 0.
 */
const watched = slice('watchedVideos', () => [2, 6, 25, 27, 49].map((hours, at) => ({
  created_at: timeText(hours),
  status: at ? 2 : 1,
  order_no: `17987${60000 - hours * 97}12345${10230 + at}`,
  trans_id: at ? `AD${88213400 + at * 7}` : '',
  price: at ? 2 + at : 0,
  pay_type: 'credit1',
  platform: ['android', 'ios', 'wechat'][at % 3],
})))

/** A video counts once, however often it is reported. */
function settle(state: State, order_no: string, points: number, what: string) {
  if (!/^\d{18}$/.test(order_no)) throw refuse('广告订单号错误')
  // A repeat is no error: false lets the caller answer as usual without counting it again.
  if (watched(state).some(video => video.order_no === order_no)) return false
  watched(state).unshift({ created_at: timeText(), status: 2, order_no, trans_id: `AD${order_no.slice(-8)}`, price: points, pay_type: 'credit1', platform: 'android' })
  // Zero points still leave a record above, which blocks a repeat, but make no entry in the
  // wallet.
  if (points) earn(state, 'credit1', points, what)
  return true
}

export const dramas = handlers({
  getMv_getConfig: () => ({
    adpid: 'demo-ad',
    appid: 'demo-app',
    json_file: '/demo/drama.json',
    sign: 'demo-sign',
    free_ep: 3,
    type: 1,
    pay_type: 'credit1',
    js_price: '50',
    style: 'black',
  }),
})

const lines = ['早上好，今天也来报到', '签到完过来坐坐', '手慢了，下一个我盯着', '百宝箱快开了，先看个红包', '昨天攒够积分换了个杯子', '今天手气不错', '有没有一起拼果冻橙的', '刚刚抢到 8 积分', '看一个就下楼买菜', '谢谢老板']
const wishes = ['恭喜发财，大吉大利', '见者有份', '今天也要开心', '好运连连']

const group = slice('envelopeGroup', ({ switches }) => ({
  /** Messages that have been told. */
  told: 0,
  videos: 0,
  boxes: 0,
  /** When the box opens. */
  opensAt: now() + (Number(switches.boxWait) || 155),
}))

export const envelopeGroup = handlers({
  getGroupConfig: () => ({ adpid: 'demo-ad', pay_type: 'credit1', box_count: 5, close_time: 8 }),
  postRed_chat: ({ state }) => Array.from({ length: 10 }, () => {
    // The counter is kept in the state, so the next call goes on where this one ended. Message 5
    // is an envelope, as 5 % 3 is 2, and carries wishes[1].
    const at = group(state).told++
    const { avatar, nickname } = people[at * 5 % people.length]
    return at % 3 === 2 ? { type: 1, avatar, nickname, msg: wishes[at % wishes.length] } : { type: 0, avatar, nickname, msg: lines[at % lines.length] }
  }),
})

export const videos = userHandlers({
  getMv_adList: ({ state, page }) => ({ list: page(watched(state)) }),
  postMv_finishAd: ({ state, text }) => {
    settle(state, text('order_no'), 50, `看短剧 ${text('extra')}`)
    return null
  },

  getRed_envelope: ({ state }) => ({ count: group(state).videos, conf_count: 20 }),
  postRad_adIsOver: ({ state, text }) => {
    if (settle(state, text('order_no'), 8, '群聊视频红包')) group(state).videos++
    return reply('恭喜获得8积分')
  },
  // The wait is in seconds and stops at 0 once the box may open.
  getTreasureBoxUpdate: ({ state }) => ({ count: group(state).boxes, conf_count: 5, time: Math.max(0, group(state).opensAt - now()) }),
  postBoxfinish: ({ state, text }) => {
    if (settle(state, text('order_no'), 20, '百宝箱')) Object.assign(group(state), { boxes: group(state).boxes + 1, opensAt: now() + 180 })
    return reply('百宝箱开出20积分')
  },
})

const most = 5
const shown = slice('shownVideos', () => ({ count: 0 }))

export const videoPage = userHandlers({
  getHe_pangleCount: ({ state }) => ({ flag: shown(state).count < most ? 1 : 0 }),
  getHe_pangleUnion: () => ({ adpid: 'demo-ad' }),
  getHe_pangleCallback: ({ state, number, text }) => {
    const reward = { point: 5, balance: 0, commission: 0, draw_num: number('type', 1) === 1 ? 1 : 0, type: 1 }
    if (number('type') === 4) {
      // Type 4 pays no points here; a new video is passed on to the sign-in task instead, and
      // shownVideos stays as it is.
      if (settle(state, text('order_no'), 0, '')) watchedForTask(state)
      return reply('任务已完成，回去领奖励吧', { ...reward, point: 0 })
    }
    if (settle(state, text('order_no'), reward.point, '看视频奖励')) {
      // This count turns the flag of getHe_pangleCount to 0 after five videos.
      shown(state).count++
      if (reward.draw_num) addDraw(state)
    }
    return reward
  },
})
