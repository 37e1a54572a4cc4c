import type { MapTask } from '@/common/endpoints/map'
import { pastOf } from './newAccounts'
import { icon } from './pictures'
import type { State } from './state'
import { daily, slice } from './state'

/** How many envelopes the user may still open today. */
export const openings = daily('mapOpenings', () => ({ left: 3 }))

const told: [code: MapTask['code'], description: string, reward: number, picture: string, flag?: number][] = [
  ['finish-sign', '每日签到', 1, 'tear-off-calendar', 1],
  ['incentive-video', '观看激励视频', 2, 'television'],
  ['invite-register', '邀请好友注册', 5, 'handshake', 1],
  ['task-publish-hb', '发布一个地图红包', 3, 'red-envelope'],
  ['share-circle-ad', '逛逛同城圈子', 1, 'cityscape'],
  ['task-publish-edit-card', '完善我的名片', 1, 'identification-card'],
  ['task-draw-lottery', '幸运转盘抽奖', 1, 'ferris-wheel'],
  ['task-express', '寄一次快递', 2, 'package'],
  ['task-movie', '购买电影票', 2, 'clapper-board', 2],
]

export const mapTasks = slice('mapTasks', state => told.map(([code, description, reward, picture, task_flag = 0], at) => (
  { id: at + 1, code, description, reward, image: icon(picture), task_flag: pastOf(state, task_flag) } satisfies MapTask
)))

/** The user has done something that a task is about. It counts once, and only when he has taken the task. */
export function finishTask(state: State, code: string) {
  const task = mapTasks(state).find(one => one.code === code && one.task_flag === 1)
  if (!task) return false
  task.task_flag = 2
  openings(state).left += task.reward
  return true
}
