/*
 * Lets a user bind short video accounts by link, get tasks and submit them for a reward. Bound
 * accounts and the task counter are kept in `state`; submitted tasks go into `likeOrders`, shared
 * with the partner orders. Submitting only records the task, and the reward is paid later if the
 * check agrees.
 */
import type { LikingAccount } from '@/common/endpoints/likes'
import { soon } from '../later'
import { refuse, reply, slice, userHandlers } from '../operator'
import { earn, timeText } from '../wallet'
import { likeOrders } from './partnerOrders'

// Likes and follows for others' short videos.

const accounts = slice('likingAccounts', (): LikingAccount[] => [])
/**
 * Raised with each task handed out, the first being 88200, so task ids don't repeat within a
 * state.
 */
const given = slice('likeTasks', () => ({ next: 88200 }))

/** Whose home page the link leads to: the same link always has the same owner. */
function ownerOf(link: string): LikingAccount {
  // Takes the first web address up to the next space, so a whole copied share message works too.
  const key = /https?:\/\/\S+/.exec(link)?.[0]
  if (!key) throw refuse('链接无法识别，请从个人主页复制')
  // Each letter takes the sum times 31 plus its code: from 7, an 'h' (104) gives 321. The
  // remainder plus 100000 always has six digits.
  const number = [...key].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 900000, 7) + 100000
  return { dy_uid: `7012${number}`, sec_uid: `MS4wLjABAAAA${number.toString(36)}`, dy_nickname: `小满的日常${number % 90 + 10}`, dy_username: `xiaoman${number % 900}` }
}

const list = (...lines: string[]) => `<ol>${lines.map(line => `<li>${line}</li>`).join('')}</ol>`

export const likes = userHandlers({
  getTa_tiConfig: () => ({
    task_home: list('打开抖音，点右下角“我”', '点右上角菜单，选择“我的二维码”', '点“分享口令”或“复制链接”', '回到本页粘贴链接并查询'),
    task_step: list('绑定抖音号，选择任务类型', '点“获取任务”，5 分钟内完成', '点“跳转APP”，在抖音里点赞或关注', '回到本页点“提交订单”'),
    task_skill: list('抖音登录的账号要和任务账号一致', '看完视频再点赞，更容易通过', '当天不要取消点赞或关注'),
  }),
  getTa_tiUserInfo: ({ state }) => accounts(state)[0] ?? null,
  getTa_tiUserList: ({ state, page }) => ({ list: page(accounts(state)) }),
  postTa_tiGainData: ({ text }) => {
    const { dy_uid: uid, sec_uid, dy_nickname: nickname, dy_username: username } = ownerOf(text('share_url'))
    return { uid, sec_uid, nickname, username }
  },
  postTa_tiBind: ({ state, text }) => {
    const owner = ownerOf(text('share_url'))
    // Works because a link always gives the same `dy_uid`, even when the text around it differs.
    if (accounts(state).some(({ dy_uid }) => dy_uid === owner.dy_uid)) throw refuse('该抖音号已绑定')
    accounts(state).push(owner)
    return reply('绑定成功')
  },
  postTa_tiUnBind: ({ state, text }) => {
    const at = accounts(state).findIndex(({ dy_uid }) => dy_uid === text('dy_uid'))
    // Must come before `splice`, which would take -1 as the last account and remove that one.
    if (at < 0) throw refuse('该抖音号未绑定')
    accounts(state).splice(at, 1)
    return reply('解绑成功')
  },
  postTa_tiGain: ({ state, number }) => {
    const task_id = given(state).next++
    return { task_id, task_url: `snssdk1128://aweme/detail/${task_id}`, landing_url: `https://video.example.com/${task_id}`, commission: { self_point: 2, self_price: number('type') === 1 ? 0.2 : 0.35 } }
  },
  postTa_tiSubmit: ({ state, number, text }) => {
    if (likeOrders(state).some(({ task_id }) => task_id === number('task_id'))) throw refuse('该任务已提交')
    // Has to match the `self_price` that `postTa_tiGain` promised for the same type.
    const price = number('type') === 1 ? 0.2 : 0.35
    const order = {
      type_name: number('type') === 1 ? '点赞任务' : '关注任务', status: 1, status_name: '提交成功', dy_uid: text('dy_uid'), task_id: number('task_id'), created_at: timeText(),
      self_rebate: [{ status: 1, credittype: 'credit3', estimated_price: price, settlement_price: price }, { status: 1, credittype: 'credit1', estimated_price: 2, settlement_price: 2 }],
    }
    likeOrders(state).unshift(order)
    // `order` already stands in the list, so changing it here updates what is shown. A failed task
    // puts its rebates at status 1 and ends before the wallet is touched; an agreed one pays the
    // amounts its rebates name.
    soon(state, 60, (agreed) => {
      Object.assign(order, agreed ? { status: 2, status_name: '任务成功' } : { status: 3, status_name: '任务失败' })
      order.self_rebate.forEach(rebate => rebate.status = agreed ? 2 : 1)
      if (!agreed) return
      earn(state, 'credit3', price, '抖音任务')
      earn(state, 'credit1', 2, '抖音任务')
    })
    return reply('提交成功')
  },
})
