import { expect, test } from 'vitest'
import { asCount, asFee, emptyStep, problemsOf, totalOf } from '@/task/earnMine/stepTask'
import { stillRunning } from '@/task/tiktok/runningTask'
import { formatKm } from '@/task/wikeyun/meals'

test('a task that was given runs for five minutes, and a spoilt record is none', () => {
  const text = JSON.stringify({ taskId: 7, time: 1000 })
  expect(stillRunning(text, 1000 + 299_999)?.taskId).toBe(7)
  expect(stillRunning(text, 1000 + 300_000)).toBeUndefined()
  for (const none of [undefined, '', '{', 'null']) expect(stillRunning(none, 1000)).toBeUndefined()
})

test('what is paid ahead for a step task, and what its form lacks', () => {
  expect([0.001, '1.5', '', 'x'].map(asFee)).toEqual(['0.00', '1.50', 0, 0])
  expect(['3.7', '', 'x'].map(asCount)).toEqual([3, 0, 0])
  const task = { cat_id: 1, task_title: '注册', task_desc: '注册', task_logo: 'a.png', task_fee: '1.50', task_num: 3 }
  expect(totalOf(task)).toBe(4.5)

  const first = (change: object, step = {}) => problemsOf({ ...task, ...change }, [{ ...emptyStep(), task_step: '扫码', ...step }]).find(Boolean)
  expect(first({})).toBeUndefined()
  expect(first({ cat_id: '', task_title: '' })).toBe('请选择任务类型')
  expect(first({ task_fee: '0.00' })).toBe('任务单价格式错误')
  expect(first({ task_num: -1 })).toBe('任务数量格式错误')
  expect(first({}, { task_type: 1 })).toBe('步骤配置不完善')
})

test('distances', () => {
  expect([1000, 1001, '2500'].map(formatKm)).toEqual(['1000m', '1.0km', '2.5km'])
})
