import { describe, expect, it } from 'vitest'
import type { TaskFormItem } from '@/common/endpoints/errand'
import { contentOf } from '@/task/errands'
import type { ErrandType } from '@/task/unionTask/errandRules'
import { emptyPickup, formOf, missingIn, missingInPickup, totalOf } from '@/task/unionTask/errandRules'
import { columnsOf, taskTime, timeColumns } from '@/task/unionTask/taskTimes'

const item = (type: string, param_value: number | string, back_data: Partial<TaskFormItem['back_data']> = {}): TaskFormItem => ({ type, back_data: { param_name: type, ...back_data }, front_data: { param_value } })
const fill = (type: ErrandType, values: Record<string, TaskFormItem['front_data']['param_value']>) => {
  const form = formOf[type]()
  for (const entry of form) if (entry.type in values) entry.front_data.param_value = values[entry.type]
  return form
}
const thing = (price: number) => ({ ...emptyPickup(), price })

describe('what an errand costs', () => {
  it.each([
    ['goods count where they are bought', 4, 2, fill(4, { select_kg: 3, balance: '5', number: '20.5' }), 30.5],
    ['nothing but the fee before anything is entered', 4, 2, fill(4, {}), 2],
    ['a delivery', 3, 5, fill(3, { select_kg: 1, balance: 2.5 }), 8.5],
    ['each parcel', 2, 3, fill(2, { child: [thing(4), thing(1.5)], balance: 2 }), 10.5],
    ['products are cut, not rounded', 1, 0, [item('step', 3, { fee: 0.333 }), item('time_fee', 3, { fee: 2.5 }), item('number', 100)], 8.49],
    ['the chosen option, by its place', 1, 0, [item('select', 1, { options: [{ option_name: 'a', option_price: 1 }, { option_name: 'b', option_price: 4 }] }), item('select', '')], 4],
  ] as const)('%s', (_, type, fee, form, total) => expect(totalOf(type, fee, [...form])).toBe(total))
})

it('says what is missing in the words of each form', () => {
  expect(formOf[4]().map(entry => missingIn(entry, 4))).toEqual([
    '请输入/选择需求信息', '请输入/选择店铺名称', '请输入/选择店铺地址', '请选择收件地址', '请选择任务时间', '请输入/选择商品总金额', '请选择物品重量', false, false,
  ])
  expect(formOf[5]().map(entry => missingIn(entry, 5))).toEqual(['请选择收件地址', '请选择取货时间', false, '请输入其他信息', false, false])
  expect(missingInPickup({ ...emptyPickup(), kgName: '3公斤以内', address: '驿站' })).toBe('请输入取件码')
})

describe('when an errand can be done', () => {
  const offered = (now: string, ...before: string[]) => timeColumns(new Date(now))[before.length](before[0], before[1]).map(({ name }) => name)

  it('offers what is still to come', () => {
    expect(offered('2024-05-03T22:40:30')).toEqual(['2024/5/3(今)', '2024/5/4(明)', '2024/5/5(后)'])
    expect(offered('2024-05-03T22:40:30', '2024/5/3')).toEqual(['23时'])
    expect(offered('2024-05-03T22:40:30', '2024/5/3', '23')[0]).toBe('40分')
    // No hour of today is left.
    expect(offered('2024-05-03T23:10:00')).toEqual(['2024/5/4(明)', '2024/5/5(后)'])
  })

  it('refuses what is less than an hour away, and begins with what is not', () => {
    const now = new Date('2024-05-03T22:40:30').getTime()
    expect(taskTime(['2024/5/3', '23', '40'], now)).toBeUndefined()
    expect(taskTime(['2024/5/4', '9', '5'], now)).toBe('2024-05-04 09:05:00')
    expect(taskTime(columnsOf('', now), now)).toBe('2024-05-03 23:45:00')
    expect(columnsOf('2024-05-04 09:05:00')).toEqual(['2024/5/4', '9', '5'])
  })
})

it('reads no form where there is none', () => {
  expect(contentOf({ task_content: '{"steps":[]}' })).toEqual([])
  expect(contentOf({ task_content: 'null' })).toEqual([])
  expect(contentOf({ task_content: '[{' })).toEqual([])
})
