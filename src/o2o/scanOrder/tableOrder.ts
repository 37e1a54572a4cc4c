import type { TableOrder, TableOrderGoods } from '@/common/endpoints/tableOrder'
import { ask } from '@/common/send'
import type { Stage } from '@/components/order/stage'

/** What the codes of a table's order mean. */

export const stages: Record<string, Stage | undefined> = { 0: 'todo', 1: 'way', 2: 'done', 3: 'over' }
export const statusNames: Record<string, string | undefined> = { 0: '待付款', 1: '配餐中', 2: '已完成', 3: '已取消' }

export const eatTypeName = ({ order_type }: TableOrder) => order_type === 1 ? '堂食' : '外带'
/** Not every server tells of refunds. */
export const isRefunded = ({ refund_status }: Partial<TableOrderGoods>) => !['', '100'].includes(String(refund_status ?? ''))

/** Orders as they stand by now, if they are among the newest; nothing where the server doesn't say. Their list has no order numbers. */
export async function findOrders(numbers: string[]) {
  const list = await ask('getOt_scanOrderList', { page: 1, page_size: 10, order_status: -1 }, { warning: false })
  if (!list) return undefined
  const found: TableOrder[] = []
  let isWhole = true
  for (const { id } of list.orders) {
    if (found.length === numbers.length) return found
    const order = await ask('getOt_scanOrderListDe', { order_id: id }, { warning: false })
    if (!order) isWhole = false
    else if (numbers.map(String).includes(String(order.order_no))) found.push(order)
  }
  return isWhole ? found : undefined
}

type Part = Pick<TableOrderGoods, 'is_multi_spec' | 'spec_value' | 'attrs'>

/** "大份 加辣,不要香菜"; plain dishes have none. */
const wishOf = ({ is_multi_spec, spec_value, attrs }: Part) =>
  is_multi_spec === 2 ? [spec_value, attrs.map(({ name }) => name).join(',')].filter(Boolean).join(' ') : ''

/** How a dish was wanted, or what the set is made of, line by line. */
export const wishesOf = (line: TableOrderGoods) => line.is_multi_spec === 3
  ? line.sub_goods.map(part => `${[part.title, wishOf(part)].filter(Boolean).join(' ')}*1`)
  : [wishOf(line)]
