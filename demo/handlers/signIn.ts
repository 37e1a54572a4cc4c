import dayjs from 'dayjs'
import type { PointTask, PointTasks } from '@/common/endpoints/signIn'
import { pastOf } from '../newAccounts'
import { daily, refuse, reply, slice, userHandlers } from '../operator'
import { icon } from '../pictures'
import type { State } from '../state'
import { credits, earn } from '../wallet'
import { lastSeen } from './mall'

const points = [5, 5, 10, 15, 15, 20, [20, 500]]
const bags: Record<number, number> = { 2: 10, 3: 15, 5: 30, 7: 88 }

/** Monday is 1. */
const weekday = () => dayjs().day() || 7

const monday = () => dayjs().subtract(weekday() - 1, 'day').format('YYYY-MM-DD')

/** The days of a week on which the user has signed in, and the bags that he has opened. */
const weeks = slice('signIn', ({ switches }) => {
  const before = switches.signedDays === undefined ? weekday() - 1 : Number(switches.signedDays)
  return { monday: monday(), days: Array.from({ length: before }, (_, at) => at + 1), bags: [2].filter(day => day <= before) }
})

function signed(state: State) {
  const week = weeks(state)
  if (week.monday !== monday()) Object.assign(week, { monday: monday(), days: [], bags: [] })
  return week
}

const today = daily('signedToday', () => ({ isSigned: false }))

const dayOf = (state: State) => state.switches.signedDays === undefined ? weekday() : signed(state).days.length + 1
const pointsOf = (day: number) => [points[day - 1]].flat()[0] ?? 5

/** What the home says of it. */
export const signInNews = (state: State) => today(state).isSigned ? '今日已签到，明天再来领积分' : `今日签到可领 ${pointsOf(dayOf(state))} 积分`

const task = (info_id: number, picture: string, name: string, integral: number, more: Partial<PointTask> = {}): PointTask => ({
  info_id, icon: icon(picture), name, integral, complete_status: 0, link_id: '', now_value: 0, value: 1, task_key: '', jump_link: '', ...more,
})

const browse = (goods_type: number, goods_id: number) => ({ task_key: 'goods_detail_browse', jump_link: { type: 0, url: '/mall/goods_detail', params: { goods_type, goods_id } } })
const page = (url: string) => ({ jump_link: { type: 0, url, params: {} } })

const tasks = slice('pointTasks', (state): PointTasks => ({
  day: [
    task(1, 'shopping-bags', '浏览好货 30 秒', 10, { value: 30, complete_status: pastOf(state, 1), ...browse(1, 101) }),
    task(2, 'television', '看一段视频', 20, page('/hetero/incentive/incentive')),
    task(3, 'glowing-star', '评价 1 件商品', 30, page('/pages/order/list')),
    task(4, 'spiral-calendar', '今日签到', 5, { link_id: 'signin_top' }),
  ],
  week: [task(5, 'wrapped-gift', '逛积分好物 10 秒', 15, { value: 10, ...browse(2, 6101) })],
  month: [task(6, 'cityscape', '逛同城生活 10 秒', 15, { value: 10, jump_link: '820' })],
  newbie_task: [task(7, 'bust-in-silhouette', '完善个人资料', 50, { complete_status: pastOf(state, 2), ...page('/pages/mine/account') })],
}))

const allTasks = (state: State) => Object.values(tasks(state)).flat()

function finish(state: State, fits: (task: PointTask) => boolean) {
  const open = allTasks(state).filter(task => task.complete_status === 0 && fits(task))
  // One key stands for all goods that are to be looked at.
  const found = open.find(({ jump_link }) => typeof jump_link === 'object' && jump_link.params?.goods_id === lastSeen(state)) ?? open.at(0)
  if (found) Object.assign(found, { complete_status: 1, now_value: found.value })
}

/** The user has watched the video of his task. */
export const watchedForTask = (state: State) => finish(state, ({ info_id }) => info_id === 2)

/** He has reviewed something that he has bought. */
export const reviewedForTask = (state: State) => finish(state, ({ info_id }) => info_id === 3)

/** He has said who he is. */
export const toldForTask = (state: State) => finish(state, ({ info_id }) => info_id === 7)

export const signIn = userHandlers({
  getUs_signIn: ({ state }) => {
    const { days, bags: opened } = signed(state)
    const mode = { is_sign: today(state).isSigned ? 0 : 1, calendar: 1, bonus: 2, sign_days: days.length }
    const reward_list = Object.keys(bags).map(Number).map(day => ({ day, type: opened.includes(day) ? 1 : days.length >= day ? 2 : 3 }))
    return {
      integral: {
        integral_name: '积分',
        integral: credits(state).credit1,
        integral_icon: icon('coin'),
        sign_model: state.switches.signByMonth ? 1 : 2,
        ad_excitation: state.switches.signByVideo ? 1 : 0,
        day_sign: { ...mode, reward_number: reward_list },
        week_sign: { ...mode, reward_list, reward_number: points.map((num, at) => ({ week: at + 1, type: days.includes(at + 1) ? 1 : 0, num: days.includes(at + 1) ? pointsOf(at + 1) : num, showNum: 1 })) },
      },
      task: tasks(state),
    }
  },
  getUs_Sign: ({ state }) => {
    if (today(state).isSigned) throw refuse('今日已签到')
    const day = dayOf(state)
    const sign_integral = pointsOf(day)
    today(state).isSigned = true
    signed(state).days.push(day)
    earn(state, 'credit1', sign_integral, '每日签到')
    finish(state, ({ link_id }) => link_id === 'signin_top')
    return { sign_integral }
  },
  getUs_calendarList: ({ state }) => {
    const { days } = signed(state)
    const { isSigned: isToday } = today(state)
    const first = dayjs().startOf('month')
    return Array.from({ length: first.daysInMonth() }, (_, at) => {
      const date = first.add(at, 'day')
      const behind = dayjs().startOf('day').diff(date, 'day')
      const isSigned = behind === 0 ? isToday : behind > 0 && behind < days.length + (isToday ? 0 : 1)
      return { date: date.format('YYYY-MM-DD'), num: isSigned ? 5 : -1, type: isSigned ? 1 : 0 }
    })
  },
  postUs_signReceiveReward: ({ state, number }) => {
    const mine = signed(state)
    const day = number('day')
    if (!bags[day] || mine.days.length < day) throw refuse('未达到领取条件')
    if (mine.bags.includes(day)) throw refuse('您已领取,不可重复领取')
    mine.bags.push(day)
    earn(state, 'credit1', bags[day], `签到${day}天福袋`)
    return { reward: bags[day] }
  },
  postUs_receiveReward: ({ state, number }) => {
    const task = allTasks(state).find(({ info_id }) => info_id === number('info_id'))
    if (task?.complete_status !== 1) throw refuse('任务还没有完成')
    task.complete_status = 2
    earn(state, 'credit1', task.integral, task.name)
    return reply('领取成功', { reward: task.integral })
  },
  postUs_signBrowsingPage: ({ state, text }) => {
    finish(state, ({ task_key, jump_link }) => text('type_key') === 'goods_browse' ? typeof jump_link === 'string' && /^\d+$/.test(jump_link) : task_key === text('type_key'))
    return null
  },
})
