import { ref, watch } from 'vue'
import type { ComboDish, DishExtra, TableCartLine, TableCombo, TableComboChoice, TableDish } from '@/common/endpoints/tableOrder'
import { hideLoad, showLoad } from '@/common/feedback'
import { computeNum } from '@/common/numbers'
import { inTab } from '@/common/platform/storage'
import type { Figure } from '@/common/records'
import { ask } from '@/common/send'
import { store } from '@/common/store'
import { findOrders } from '../scanOrder/tableOrder'

/** The cart of a table, kept for each shop: the menu fills it, the confirm page orders it. */

type Kind = 1 | 2 | 3
type Same = Figure | undefined

export const isKind = ({ is_multi_spec }: { is_multi_spec: Figure }, kind: Kind) => Number(is_multi_spec) === kind
const isSame = (one: Same, other: Same) => String(one) === String(other)

/** `ordered`: how many by which order, as long as nobody has said that it is paid. */
type Line = TableCartLine & { ordered?: Record<string, number> }

export function readCart(shopId: string): Line[] {
  try {
    const lines: unknown = JSON.parse(store.get(`${shopId}shopInfoGoods`) ?? '[]')
    return Array.isArray(lines) ? lines as Line[] : []
  }
  catch {
    return []
  }
}

const keepCart = (shopId: string, lines: Line[]) => store.set(`${shopId}shopInfoGoods`, JSON.stringify(lines))

/** Grows with each order that is placed or over: an open menu reads its cart again. */
const changes = ref(0)

/** Dishes stay until their order is paid. Then they leave: nobody cooks or pays a meal twice. */
export function noteOrder(shopId: string, order_no: string) {
  keepCart(shopId, readCart(shopId).map(line => ({ ...line, ordered: { ...line.ordered, [order_no]: line.num } })))
  changes.value++
}

/** An order is over, which any page may learn: its dishes leave the cart. What was cancelled is still wanted. */
export function endOrder(order_no: string, isPaid = true) {
  for (const key of inTab.keys()) {
    const [, shopId] = key.match(/^(.*)shopInfoGoods$/) ?? []
    if (shopId === undefined) continue
    keepCart(shopId, readCart(shopId)
      .map(({ ordered: { [order_no]: pieces = 0, ...others } = {}, ...line }) =>
        ({ ...line, num: isPaid ? line.num - pieces : line.num, ordered: others }))
      .filter(({ num }) => num > 0))
  }
  changes.value++
}

export const piecesOf = (lines: TableCartLine[]) => lines.reduce((sum, { num }) => sum + num, 0)

export const totalOf = (lines: TableCartLine[]) =>
  lines.reduce((sum, { num, min_price }) => computeNum('add', sum, computeNum('mul', num, min_price) ?? 0) ?? sum, 0).toFixed(2)

/** What is ordered, as the server prices it. */
export const orderedGoods = (lines: TableCartLine[]) => lines.map(({ goods_id, sku_id, num, min_price, sku_goods, ...line }) => ({
  goods_id, sku_id, num, price: min_price, attrs: extrasOf(line),
  sub_goods: isKind(line, 3)
    ? (sku_goods ?? []).map(choice => ({ goods_id: choice.sub_goods_id, sku_id: choice.sku_id, num: 1, attrs: extrasOf(choice) }))
    : [],
}))

const extrasOf = (line: Pick<TableCartLine, 'is_multi_spec' | 'sku_attr_id'>) =>
  isKind(line, 2) ? (line.sku_attr_id ?? []).map(attr_id => ({ attr_id })) : []

/** "大份(加辣,不要香菜)" */
export const wishText = ({ sku_value, sku_attr }: Pick<TableCartLine, 'sku_value' | 'sku_attr'>) =>
  sku_value + (sku_attr.length ? `(${sku_attr.join(',')})` : '')

/** The name of a dish's specification: "份量". */
export function specName({ specs }: Pick<TableDish, 'specs'>) {
  try {
    return (JSON.parse(specs) as { spec_name?: string }[])[0]?.spec_name ?? '规格'
  }
  catch {
    return '规格'
  }
}

/** The extras of a dish: their names and ids, in the same order. */
export type Extras = Required<Pick<TableCartLine, 'sku_attr' | 'sku_attr_id'>>

/** Adds an extra, or takes it away. */
export function toggleExtra({ sku_attr, sku_attr_id }: Extras, { id, name }: DishExtra) {
  const at = sku_attr_id.findIndex(other => isSame(other, id))
  if (at < 0) {
    sku_attr.push(name)
    sku_attr_id.push(id)
  }
  else {
    sku_attr.splice(at, 1)
    sku_attr_id.splice(at, 1)
  }
}

/** A dish of a set as it is chosen: in its first specification unless told otherwise. */
export function choiceOf(dish: ComboDish, at = 0, extras: Extras = { sku_attr: [], sku_attr_id: [] }): TableComboChoice {
  const { title, main_img, is_multi_spec, sub_goods_id, min_price, sku_list } = dish
  const sku = sku_list?.[at]
  const hasSpecs = isKind(dish, 2)
  return {
    title, main_img, is_multi_spec, sub_goods_id, sku_id: sku?.sku_id ?? '',
    min_price: hasSpecs ? sku?.price ?? min_price : min_price,
    sku_value: hasSpecs ? sku?.spec_value ?? '' : '',
    sku_attr: [...extras.sku_attr],
    sku_attr_id: [...extras.sku_attr_id],
  }
}

export function comboLine(combo: TableCombo, choices: TableComboChoice[], num: number): TableCartLine {
  const { id, title, main_img, category_id, is_multi_spec, min_price, min_line_price, sku_list } = combo
  return {
    // With marks between them: 1, 23 and 12, 3 are different sets. So are those with other extras, in whatever order they were chosen.
    only_id: [id, ...choices.map(({ sku_id, sku_attr_id }) => [sku_id, ...[...sku_attr_id ?? []].sort()].join('+'))].join('-'),
    goods_id: id, title, main_img, category_id, is_multi_spec, min_price, min_line_price, num,
    sku_id: sku_list[0]?.id ?? '', sku_value: '', sku_attr: [], sku_goods: choices, showGoodsSku: false,
  }
}

function dishLine(dish: TableDish, at: number): TableCartLine {
  const { id, title, main_img, category_id, is_multi_spec, min_price, min_line_price, sku_list } = dish
  const sku = sku_list[at]
  const line = { goods_id: id, title, main_img, category_id, is_multi_spec, num: 1, sku_id: sku?.id ?? '', sku_attr: [], sku_attr_id: [] }
  return isKind(dish, 2)
    ? { ...line, min_price: sku?.price ?? min_price, min_line_price: sku?.line_price ?? min_line_price, sku_value: sku?.spec_value ?? '', sku_goods: [] }
    : { ...line, min_price, min_line_price, sku_value: '', sub_goods: [] }
}

export function useTableCart() {
  const lines = ref<Line[]>([])
  let shopId = ''

  async function open(id: string) {
    shopId = id
    lines.value = readCart(id)
    // What was chosen on an earlier day costs what it costs by now.
    for (const category_id of new Set(lines.value.map(({ category_id }) => category_id))) {
      const menu = await ask('getOtSc_goodsList', { smid: id, category_id, page: 1, page_size: 999 }, { warning: false })
      menu?.lists.forEach(reprice)
    }
  }

  function reprice(dish: TableDish) {
    for (const line of linesOf(dish)) {
      const at = dish.sku_list.findIndex(({ id }) => isSame(id, line.sku_id))
      // What isn't offered any more has no price of today.
      if (isKind(dish, 2) && at < 0) continue
      const { min_price, min_line_price } = dishLine(dish, at)
      Object.assign(line, { min_price, min_line_price })
    }
  }

  watch(lines, () => shopId && keepCart(shopId, lines.value), { deep: true })

  watch(changes, () => lines.value = readCart(shopId), { flush: 'sync' })

  /** Something may have been paid in another app, or elsewhere: false where nobody says. With `waits` the user waits for it. */
  async function renew(waits = false) {
    lines.value = readCart(shopId)
    const numbers = [...new Set(lines.value.flatMap(({ ordered = {} }) => Object.keys(ordered)))]
    if (!numbers.length) return true
    if (waits) showLoad()
    const orders = await findOrders(numbers)
    if (waits) hideLoad()
    for (const { order_no, order_status } of orders ?? []) if (order_status > 0) endOrder(order_no, order_status < 3)
    return orders !== undefined
  }

  const linesOf = ({ id }: TableDish) => lines.value.filter(({ goods_id }) => isSame(goods_id, id))

  return {
    lines,
    open,
    renew,
    linesOf,
    /** A dish with specifications has a line for each. */
    lineOf: (dish: TableDish, at = 0) => linesOf(dish).find(({ sku_id }) => !isKind(dish, 2) || isSame(sku_id, dish.sku_list[at]?.id ?? '')),
    add: (dish: TableDish, at = 0) => void lines.value.push(dishLine(dish, at)),
    /** At none the line goes. */
    setPieces(line: TableCartLine, num: number) {
      line.num = num
      if (num < 1) lines.value = lines.value.filter(other => other !== line)
    },
    /** A set that was put together; the same one again counts with its new pieces. */
    takeCombo(line: TableCartLine) {
      const at = lines.value.findIndex(({ only_id }) => only_id === line.only_id)
      if (at < 0) lines.value.push(line)
      else lines.value[at] = { ...line, ordered: lines.value[at].ordered }
    },
    piecesIn: (categoryId: Figure) => piecesOf(lines.value.filter(({ category_id }) => isSame(category_id, categoryId))),
  }
}
