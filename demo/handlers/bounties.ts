/*
 * Serves two sorts of paid tasks. For the first, the user reads a task, hands in proof, and soon
 * later agrees or refuses, with the reward booked on agreement. The second is a fixed table of
 * step tasks; opening one puts a matching errand on the user's errand list, and from there it is
 * handled by its order_no. Both refuse an unknown id, except where the next task is asked for.
 */
import type { AllianceTaskDetail } from '@/common/endpoints/bounty'
import { soon } from '../later'
import { cents } from '../numbers'
import { handlers, refuse, reply, userHandlers } from '../operator'
import { goodsPicture, shopFront } from '../pictures'
import { stepKind } from '../stepTasks'
import { earn, timeText } from '../wallet'
import { errand, errands } from './errands'
import { bountyOrders } from './partnerOrders'
import { tasks } from './tasks'

// Tasks outside the app, from the first look to the reward.

/** What each kind of task asks for. */
const options = { 1: ['mobile', 'imgea'], 2: ['mobile', 'text1'], 3: ['name', 'mobile', 'text1', 'imgea'], 4: ['mobile', 'name', 'text1', 'text2', 'imgea'] } as const

/**
 * Spreading makes a fresh, writable array, so a caller can't change the shared table. A kind
 * outside 1 to 4 would throw here.
 */
const optionOf = (kind: number) => [...options[kind as keyof typeof options]]

/**
 * Kinds above 2 are done at a shop, so they open with a shop front picture before the task's own
 * image and tell the user to go there.
 */
const stepsOf = (kind: number, image: string) => [
  { img_list: kind > 2 ? [shopFront('steaming-bowl'), image] : [image], txt: `<p>${kind > 2 ? '到店后先说明来意，征得店主同意，站在门口拍下完整门头。' : '按任务标题下载或打开对应的应用，用本人手机号登录。'}</p>` },
  { img_list: [], txt: '<p>做完全部要求后截图或拍照，<b>画面要清楚</b>，不要裁剪。</p>' },
  { img_list: [], txt: '<p>回到本页填写审核信息，人工审核通过后佣金自动到账。</p>' },
]

export const bounties = handlers({
  getTa_sqTaskGetTasksDetail: ({ number }) => {
    const task = tasks.find(({ id }) => id === number('id'))
    if (!task) throw refuse('任务已下架')
    // The user's own commission is 3.6 for every 28 of the task's commission, so a task paying 14
    // shows 1.8.
    return { ...task, self_commission: cents(Number(task.commission) / 28 * 3.6), option: optionOf(task.kind), content: stepsOf(task.kind, task.image) }
  },
  // Gives the id of the task after the current one and wraps from the last to the first. An
  // unknown id is found at -1, so it leads to the first task instead of a refusal.
  getTa_sqTaskGetOneTask: ({ number }) => ({ id: tasks[(tasks.findIndex(({ id }) => id === number('id')) + 1) % tasks.length].id }),
})

export const bountyProofs = userHandlers({
  postTa_sqTaskSubmitTask: ({ state, number, text }) => {
    const task = tasks.find(({ id }) => id === number('id'))
    if (!task) throw refuse('任务已下架')
    const orders = bountyOrders(state)
    // Status 2 is a refusal, after which the same task may be handed in again. Any other status
    // blocks a second proof.
    if (orders.some(({ task_id, order_status }) => task_id === task.id && order_status !== 2)) throw refuse('您已提交过该任务，请等待审核')
    const order = {
      id: 40 + orders.length, task_id: task.id, order_no: `SQ${Date.now()}`, order_status: 0, image: task.image, title: task.title, reward: task.commission, rebate_price: 0, rebate_point: 5, reason: '', created_at: timeText(),
      option: optionOf(task.kind).join(), mobile: text('mobile'), name: text('name'), text1: text('text1'), text2: text('text2'), images: text('imgea'),
    }
    // The list and the callback below share one object, so the later decision shows in the list
    // without another lookup.
    orders.unshift(order)
    soon(state, 30, (agreed) => {
      // Exactly one outcome is written: 1 for agreed, or 2 together with the reason. The reward
      // follows only after the status has been set to 1.
      Object.assign(order, agreed ? { order_status: 1 } : { order_status: 2, reason: '图片看不清，请重新拍摄' })
      if (agreed) earn(state, 'credit3', task.commission, '悬赏任务')
    })
    return reply('提交成功，请等待审核')
  },
  getTa_sqTaskGetOrdersDetail: ({ state, number }) => {
    const order = bountyOrders(state).find(({ id }) => id === number('id'))
    if (!order) throw refuse('记录不存在')
    // The order is spread last, so its own fields win. The values before it only fill in for
    // orders that carry no proof fields, and the option text has the comma form that a new order
    // stores.
    return { option: 'mobile,imgea', mobile: '13800000000', name: '林小满', text1: '', text2: '', images: goodsPicture('mobile-phone'), ...order } as never
  },
})

// Tasks that many users do, each for the same reward.

const kinds = [{ id: 1, name: '简单注册' }, { id: 2, name: '游戏试玩' }, { id: 3, name: '福利信用卡' }]

type Told = [kind: number, projectName: string, taskTitle: string, icon: string, reward: number, steps: string[]]

/**
 * The order matters: a task's place here sets its id, its figures, its end date and its order_no.
 * Inserting a row in the middle would shift all of these for the rows after it.
 */
const told: Told[] = [
  [1, '听风电台', '注册并收听任意节目 3 分钟，截图播放记录', 'headphone', 3.5, ['扫码下载听风电台，用手机号注册', '收听任意节目满 3 分钟', '打开播放记录，截图上传']],
  [1, '江南记账', '新用户注册，连续记账 2 天', 'notebook', 4.2, ['扫码注册江南记账', '连续两天各记一笔', '截图账单页上传']],
  [1, '邻里拼车', '完成实名认证即可，无需出行', 'automobile', 6, ['扫码注册并完成实名认证', '截图认证通过页上传']],
  [2, '泡泡小镇', '新手试玩，角色升到 10 级', 'video-game', 8.8, ['扫码下载泡泡小镇', '用新账号登录，升到 10 级', '截图角色等级上传']],
  [2, '六边消除', '通过第 20 关', 'puzzle-piece', 5.5, ['扫码下载六边消除', '通过第 20 关后截图上传']],
  [2, '钓鱼日记', '试玩 15 分钟，钓到 5 种鱼', 'fishing-pole', 4.6, ['扫码下载钓鱼日记', '图鉴点亮 5 种鱼后截图上传']],
  [3, '钱塘银行 车主卡', '首次申请并激活，完成一笔消费', 'credit-card', 98, ['扫码填写申请表', '收到卡片后激活', '完成一笔消费，截图账单上传']],
  [3, '北辰银行 网购卡', '首次申请，核卡成功即可', 'shopping-cart', 66, ['扫码填写申请表', '截图核卡短信上传']],
]

/** By `order_no` a task is taken like an errand. */
export const allianceTasks = told.map(([kind, projectName, taskTitle, icon, rewardPrice, steps], at): AllianceTaskDetail & { kind: number } => ({
  id: 601 + at, kind, projectName, taskTitle, taskIcon: goodsPicture(icon), rewardPrice, taskNum: 200, appliedNum: 60 + at * 13, completedNum: 40 + at * 11, remainNum: 140 - at * 13, endTime: timeText(-24 * (at + 5)).slice(0, 10), order_no: `STEP2027${1000 + at}`,
  steps: steps.map((task_step, place) => ({ task_step, task_type: place === 0 ? 1 : place === steps.length - 1 ? 2 : 0, task_image: place === 0 || place === steps.length - 1 ? goodsPicture(place ? 'mobile-phone' : icon) : '' })),
}))

export const alliance = handlers({
  postTa_TaskCategory: () => kinds,
  // `type` 1: what is done within the hour, 2: the best paid first.
  postTa_TaskList: ({ number, page }) => {
    // Doable within the hour means fewer than three steps; in category 1 just the third task
    // passes.
    const rows = allianceTasks.filter(({ kind, steps }) => kind === number('category_id') && (number('type') !== 1 || steps.length < 3))
    // Sorting in place is harmless, because filter has already made a new array and the shared
    // table keeps its order.
    return { list: page(number('type') === 2 ? rows.sort((one, other) => Number(other.rewardPrice) - Number(one.rewardPrice)) : rows) }
  },
  postTa_TaskDetail: ({ state, number }) => {
    const task = allianceTasks.find(({ id }) => id === number('id'))
    if (!task) throw refuse('任务已下架')
    const { order_no, kind, projectName, taskTitle, taskIcon, rewardPrice, steps } = task
    // From now on it can be taken.
    if (!errands(state).some(order => order.order_no === order_no)) {
      const content = { cat_id: kind, task_title: projectName, task_desc: taskTitle, task_logo: taskIcon, task_fee: rewardPrice, task_num: 1, steps }
      // The price goes in as text with two decimals: a reward of 3.5 becomes 3.50.
      errands(state).push(errand(stepKind, content, { order_no, order_price: Number(rewardPrice).toFixed(2) }))
    }
    return task
  },
})
