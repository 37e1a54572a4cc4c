import { describe, expect, it, vi } from 'vitest'
import type { TaskFormItem } from '@/common/endpoints/errand'
import type { UserInfo } from '@/common/records'
import { store } from '@/common/store'
import { columnsOf, comingTime, timeColumns } from '@/components/form/comingTimes'
import { contentOf, isStepTask, publicErrand, useAdvance } from '@/task/errands'
import type { ErrandType } from '@/task/unionTask/errandRules'
import { emptyPickup, formOf, missingIn, missingInPickup, totalOf } from '@/task/unionTask/errandRules'
import { usePlaceErrand } from '@/task/usePlaceErrand'
import { inChina } from './support/inChina'
import { openPage } from './support/page'
import type { SentRequest } from './support/phone'
import { phone } from './support/phone'

const item = (type: TaskFormItem['type'], param_value: number | string, back_data: Partial<TaskFormItem['back_data']> = {}): TaskFormItem => ({ type, back_data: { param_name: type, ...back_data }, front_data: { param_value } })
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
  vi.setSystemTime(inChina('2024-05-04T11:10'))
  const fetched = (param_value: string) => missingIn({ type: 'time', back_data: { param_name: '取货时间' }, front_data: { param_value } }, 2)
  expect([fetched('2024-05-04 10:00:00'), fetched('2024-05-04 12:00:00')]).toEqual(['取货时间已过，请重新选择', false])
  expect(missingInPickup({ ...emptyPickup(), kgName: '3公斤以内', address: '驿站' })).toBe('请输入取件码')
})

describe('when an errand can be done', () => {
  function offered(now: string, ...before: string[]) {
    vi.setSystemTime(inChina(now))
    return timeColumns[before.length](before[0], before[1]).map(({ name }) => name)
  }

  it('offers what is still to come', () => {
    expect(offered('2024-05-03T22:40:30')).toEqual(['2024/5/3(今)', '2024/5/4(明)', '2024/5/5(后)'])
    expect(offered('2024-05-03T22:40:30', '2024/5/3')).toEqual(['23时'])
    expect(offered('2024-05-03T22:40:30', '2024/5/3', '23')[0]).toBe('40分')
    // No hour of today is left.
    expect(offered('2024-05-03T23:10:00')).toEqual(['2024/5/4(明)', '2024/5/5(后)'])
  })

  it('refuses what is less than an hour away, and begins with what is not', () => {
    const now = inChina('2024-05-03T22:40:30')
    expect(comingTime(['2024/5/3', '23', '40'], now)).toBeUndefined()
    expect(comingTime(['2024/5/4', '9', '5'], now)).toBe('2024-05-04 09:05:00')
    expect(comingTime(columnsOf('', now), now)).toBe('2024-05-03 23:45:00')
    expect(columnsOf('2024-05-04 09:05:00', now)).toEqual(['2024/5/4', '9', '5'])
    // Chosen long ago.
    expect(columnsOf('2024-05-03 21:00:00', now)).toEqual(['2024/5/3', '23', '45'])
  })
})

it('reads no form where there is none', () => {
  expect(contentOf({ task_content: '{"steps":[]}' })).toEqual([])
  expect(contentOf({ task_content: 'null' })).toEqual([])
  expect(contentOf({ task_content: '[{' })).toEqual([])
})

it('tells a task in steps as it was sent, a step in words without a picture', () => {
  const steps = [{ task_step: '扫码注册', task_image: 'code.png', task_type: 1 }, { task_step: '截图', task_image: 'of-another-type.png', task_type: 0 }]
  const order = { task_content: JSON.stringify({ cat_id: 1, task_title: '听书', task_desc: '听三分钟', task_logo: 'a.png', task_fee: '1.50', task_num: 3, steps }) }
  expect(isStepTask(order)).toBe(true)
  expect(contentOf(order).map(({ back_data, front_data }) => [back_data.param_name, front_data.param_value])).toEqual([
    ['任务标题', '听书'], ['任务描述', '听三分钟'], ['任务图标', 'a.png'], ['步骤1', '扫码注册'], ['图片', 'code.png'], ['步骤2', '截图'],
  ])
})

it('tells nobody whose errand it is, nor with which code a parcel is fetched, before he has taken it', () => {
  const address = (detail_address: string) => ({ type: 'address', back_data: { param_name: '收件地址' }, front_data: { city: '杭州市', area: '滨江区', detail_address, name: '老方', mobile: '13900000004' } })
  const errand = { order_no: 'PT1', order_status: 1, created_at: '', task_content: JSON.stringify([
    ...['江南大道88号3幢1201', '春波小区三幢二单元', '江南春晓'].map(address),
    item('textarea', '两件，码是 3-2-1088，到了打13900000004'), item('time', '2024-05-04 09:05:00'),
    item('number', '13900000004', { param_name: '备用' }), item('text', '老方', { param_name: '联系人' }), item('image', '1088.png', { param_name: '取件码截图' }),
    { type: 'child', back_data: { param_name: '物品信息' }, front_data: { param_value: [{ ...thing(3), kgName: '3公斤以内', code: '3-2-1088', address: '春波小区驿站' }] } },
  ]) }
  const told = contentOf(publicErrand(errand))
  expect(told.map(({ front_data }) => front_data.detail_address).slice(0, 3)).toEqual(['江南大道', '春波小区', '江南春晓'])
  expect(told.map(({ front_data }) => front_data.param_value).slice(3, 5)).toEqual(['两件，码是 (接单后可见)，到了打(接单后可见)', '2024-05-04 09:05:00'])
  expect(JSON.stringify(told)).toContain('春波小区驿站')
  expect(JSON.stringify(told)).not.toMatch(/老方|139|1088|1201/)
})

it.each([
  ['取件码：A17，尾号 0004', '取件码：(接单后可见)，尾号 (接单后可见)'], ['打 139 0000 0004', '打 (接单后可见)'], ['送到6幢2单元1102，放门口', '送到(接单后可见)，放门口'],
  ['5号电池两节，38码的拖鞋，1000毫升牛奶', '5号电池两节，38码的拖鞋，1000毫升牛奶'],
])('of a text that says "%s" everybody reads "%s"', (text, read) => {
  const [{ front_data }] = contentOf(publicErrand({ order_no: 'PT1', order_status: 1, created_at: '', task_content: [item('textarea', text)] }))
  expect(front_data.param_value).toBe(read)
})

it.each([
  ['postTa_utCompleteOrder', 4, true], ['postTa_utCompleteOrder', 5, false], ['postTa_utConfirmOrder', 5, true], ['postTa_utConfirmOrder', 4, false],
  ['postTa_utCompleteOrder', 1, false], ['postTa_utCompleteOrder', 1, true, '{"steps":[]}'],
] as const)('%s, after which the errand stands at %i, is what the user wanted: %s', async (step, order_status, isMeant, task_content?: string) => {
  store.set('uSid', 'sid-1')
  void openPage(useAdvance).result(step, { order_no: 'PT1' })
  await vi.waitFor(() => expect(phone.requests.length).toBe(1))
  phone.requests[0].succeed(null)
  await vi.waitFor(() => expect(phone.requests.length).toBe(2))
  phone.requests[1].succeed({ order_no: 'PT1', order_status, task_content: task_content ?? '[]' })
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(phone.calls.some(({ name }) => name === 'showModal')).toBe(!isMeant)
  if (!isMeant) phone.asked('showModal').success({ confirm: false, cancel: true, errMsg: '' })
})

it('finds the errand whose answer was lost, however the server has written it down', async () => {
  store.set('uSid', 'sid-1')
  store.set('userInfo', { no: 'u1' } as UserInfo)
  const task_content = fill(4, { textarea: '可颂两个', balance: 5 })
  const placed = openPage(usePlaceErrand).result({ task_content, type: 4 })
  const answer = async (place: number, act: (request: SentRequest) => void) => {
    await vi.waitFor(() => expect(phone.requests.length).toBe(place + 1), 3000)
    act(phone.requests[place])
  }
  const row = (order_no: string, content: object) => ({ order_no, task_content: JSON.stringify(content).replace(/[\u4e00-\u9fa5]/g, letter => `\\u${letter.charCodeAt(0).toString(16)}`) })
  // The same was published before: that one is paid already, or will be.
  await answer(0, request => request.succeed({ orders: [row('PT1', task_content)] }))
  await answer(1, request => request.fail())
  const rewritten = task_content.map(({ type, back_data, front_data }) => ({ front_data: front_data.param_value === 5 ? { param_value: '5' } : front_data, back_data, type }))
  await answer(2, request => request.succeed({ orders: [row('PT3', fill(4, { textarea: '一杯拿铁' })), row('PT2', rewritten), row('PT1', task_content)] }))
  expect(await placed).toBe('PT2')
})

it('publishes the same once more only when the first one doesn\'t wait for its payment any more', async () => {
  store.set('uSid', 'sid-1')
  store.set('userInfo', { no: 'u1' } as UserInfo)
  const errand = { task_content: fill(4, { textarea: '冰美式' }), type: 4 }
  const { result: placeErrand, close } = openPage(usePlaceErrand)
  const waiting: string[] = []
  const published = () => phone.requests.filter(({ path }) => path.includes('apply')).length
  const publish = async () => {
    const answered = phone.requests.length
    const placed = placeErrand(errand)
    let isOver = false
    void placed.then(() => isOver = true)
    for (let next = answered; !isOver; await new Promise(resolve => setTimeout(resolve))) {
      const request = phone.requests[next] as SentRequest | undefined
      if (!request) continue
      next += 1
      if (!request.path.includes('apply')) request.succeed({ orders: waiting.map(order_no => ({ order_no, task_content: '[]' })) })
      else request.succeed({ order_no: waiting[waiting.push(`PT${published()}`) - 1] })
    }
    return placed
  }
  expect(await publish()).toBe('PT1')
  expect(await publish()).toBe('PT1')
  waiting.length = 0
  expect(await publish()).toBe('PT2')

  // Who leaves the form with it is told.
  close()
  await new Promise(resolve => setTimeout(resolve))
  phone.requests.at(-1)?.succeed({ orders: [{ order_no: 'PT2', task_content: '[]' }] })
  await vi.waitFor(() => expect(phone.asked('showModal').content).toContain('尚未付款'))
})
