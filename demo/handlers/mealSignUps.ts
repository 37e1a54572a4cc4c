import type { MealOrder } from '@/common/endpoints/freeMeal'
import type { UserCall } from '../operator'
import { refuse, reply, slice, userHandlers } from '../operator'
import { timeText } from '../wallet'
import { mealOrders } from './partnerOrders'

// Signing up for free meals; the lists of partners' orders have what came of it.

const signUps = slice('mealSignUps', (): Record<string, { order_id: string, apply_time: string }> => ({}))

const isOpen = (order?: MealOrder) => Number(order?.status) === -1 && Number(order?.task_status) === 1

const signUp = (module_type: 1 | 2 | 3, activity: 'poiEventId' | 'activity_id') => ({ state, params, text, number }: UserCall) => {
  if (module_type !== 2 && !/^1\d{10}$/.test(text('mobile'))) throw refuse('请输入正确的手机号')
  const known = signUps(state)[text(activity)]
  if (isOpen(mealOrders(state).find(({ order_sn }) => order_sn === known?.order_id))) throw refuse('您已报名该活动')
  const order_sn = `BWC${Date.now()}`
  mealOrders(state).unshift({
    order_sn, status: -1, status_name: '已报名', task_status: 1, task_status_name: '已报名', module_type, module_type_name: module_type === 2 ? '饿了么' : '美团',
    shop_picture: text('shop_picture'), shop_name: text('shop_name'), rebate_price: number('commission'), rebate_point: 0, created_at: Math.floor(Date.now() / 1000), settlement_at: 0, amount: 0,
    plan_order_type: number('plan_order_type'), link: params.link as MealOrder['link'],
  })
  signUps(state)[text(activity)] = { order_id: order_sn, apply_time: timeText() }
  return reply('报名成功')
}

export const mealSignUps = userHandlers({
  getDi_isApply: ({ state, text }) => {
    const known = signUps(state)[text('activity_id')]
    return isOpen(mealOrders(state).find(({ order_sn }) => order_sn === known?.order_id)) ? known : { order_id: 0 }
  },
  postDi_mtApply: signUp(1, 'poiEventId'),
  postDi_mtOffcialApply: signUp(3, 'poiEventId'),
  postDi_eleApply: signUp(2, 'activity_id'),
})
