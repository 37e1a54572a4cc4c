import { tooLate } from '@/common/checks'
import type { TaskFormItem, TaskPickupItem } from '@/common/endpoints/errand'
import { computeNum } from '@/common/numbers'
import type { Figure } from '@/common/records'
import { optionOf } from '../errands'

/** The errands that the app knows by itself, and the one whose form the operator makes. The number is the server's. */
export type ErrandType = 1 | 2 | 3 | 4 | 5

type Amount = Figure | undefined

const entry = (
  type: TaskFormItem['type'],
  param_name: string,
  front_data: TaskFormItem['front_data'] = { param_value: '' },
): TaskFormItem => ({ type, back_data: { param_name }, front_data })
const address = (name: string, more = {}) => entry('address', name, { province: '', city: '', area: '', detail_address: '', ...more })
const weight = () => entry('select_kg', '物品重量', { param_value: '', param_name: '' })
const expiry = () => entry('end_time', '失效时间', { param_value: '1' })
const bounty = () => entry('balance', '赏金')

export const emptyPickup = (): TaskPickupItem => ({ kgName: '', code: '', lng: '', lat: '', address: '', price: 0 })
const pickups = (name: string) => () => [
  address('收件地址', { name: '', mobile: '' }), entry('time', '取货时间'), entry('child', name, { param_value: [emptyPickup()] }),
  entry('textarea', '其他信息'), expiry(), bounty(),
]

/** The entries in the order in which the server and the order pages know them. */
export const formOf: Record<ErrandType, () => TaskFormItem[]> = {
  1: () => [],
  2: pickups('物品信息'),
  3: () => [
    address('取件地址'), address('收件地址'), entry('textarea', '需求信息'), entry('image', '图片'), entry('time', '取货时间'),
    entry('select_type', '物品类型', { param_name: '' }), weight(), expiry(), bounty(),
  ],
  4: () => [
    entry('textarea', '需求信息'), entry('text', '店铺名称'), entry('text', '店铺地址', { param_value: '', lat: '', lng: '' }), address('收件地址'),
    entry('time', '任务时间'), entry('number', '商品总金额'), weight(), expiry(), bounty(),
  ],
  5: pickups('外卖信息'),
}

export const pickupsOf = ({ front_data: { param_value } }: TaskFormItem) => typeof param_value === 'object' ? param_value : []

/** What one entry adds to the price. */
function priceOf(item: TaskFormItem, type: ErrandType): Amount[] {
  const { back_data: { fee }, front_data: { param_value } } = item
  const value = typeof param_value === 'object' ? 0 : param_value
  switch (item.type) {
    case 'balance': return [value]
    // Only who has something bought pays for the goods by the errand.
    case 'number': return type === 4 ? [value] : []
    case 'select_kg': return type === 1 ? [] : [value]
    case 'time_fee':
    case 'step': return [computeNum('mul', fee ?? 0, value || 0)]
    case 'select': return [optionOf(item)?.option_price]
    case 'child': return pickupsOf(item).map(({ price }) => price)
    default: return []
  }
}

/** What the errand costs. Each sum is cut to two decimals. */
export function totalOf(type: ErrandType, baseFee: Amount, items: TaskFormItem[]) {
  return [baseFee, ...items.flatMap(item => priceOf(item, type))].reduce<number>((sum, part) => computeNum('add', sum, part || 0) ?? sum, 0)
}

/** What an entry still lacks, in words. A time may have passed since it was chosen. */
export function missingIn({ type, back_data: { param_name: label }, front_data }: TaskFormItem, errand: ErrandType): string | false {
  const value = front_data.param_value
  if (type === 'address') return !front_data.detail_address && `请选择${label}`
  if (type === 'select_type') return !front_data.param_name && `请选择${label}`
  if (type === 'time' && value) return tooLate(String(value), label)
  if (['time', 'select'].includes(type) || (type === 'select_kg' && errand !== 1)) {
    return (value === '' || value === undefined) && `请选择${label}`
  }
  if (type === 'balance' || type === 'child') return false
  return value === '' && `${errand === 3 || errand === 4 ? '请输入/选择' : '请输入'}${label}`
}

/** What a thing to be picked up lacks. */
export function missingInPickup({ kgName, code, address }: TaskPickupItem): string | false {
  return (!kgName && '请选择取件重量') || (!code && '请输入取件码') || (!address && '请选择取件地址')
}
