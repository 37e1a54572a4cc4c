import { finishTask, mapTasks, openings } from '../mapTasks'
import { refuse, userHandlers } from '../operator'

export const tasksOfMap = userHandlers({
  postMa_SignDetail: ({ state }) => ({ red_surplus_num: openings(state).left }),
  postMa_TaskList: ({ state }) => mapTasks(state),
  postMa_TaskReceive: ({ state, number }) => {
    const task = mapTasks(state).find(({ id }) => id === number('task_id'))
    if (task?.task_flag !== 0) throw refuse('任务已领取')
    task.task_flag = 1
    return null
  },
  postMa_SignSave: ({ state }) => {
    if (!finishTask(state, 'finish-sign')) throw refuse('今天已经签到过了')
    return null
  },
  postHe_videoFinish: ({ state }) => {
    finishTask(state, 'incentive-video')
    return null
  },
})
