import { onReachBottom, onShow } from '@dcloudio/uni-app'
import { computed } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import { showLoad, showModal, showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { currentPath } from '@/common/navigate'
import { computeNum } from '@/common/numbers'
import type { Figure } from '@/common/records'
import { send } from '@/common/send'
import type { Code } from '@/common/tidy'
import type { PagedListOptions, RowOf } from './usePagedList'
import { usePagedList } from './usePagedList'
import { useSubmit } from './useSubmit'

/** What every cart knows of a line. */
export interface CartRow {
  id: number
  number: number
  stock?: Figure
  /** 0: can't be bought any more. */
  status: Code
  is_select: Code
}

/** Lines that stand in one card. */
export interface CartShop<Line> { goods_list: Line[] }

export interface CartOptions<List extends EndpointName, Line extends CartRow, Shop extends CartShop<Line>> {
  list: List
  select: EndpointName
  edit: EndpointName
  remove: EndpointName
  /** The lines that belong together, from a row of the answer. */
  shop: (row: RowOf<DataOf<List>>) => Shop
  /** What one piece costs this user. */
  price: (line: Line) => Figure
  /** Opens the checkout with the chosen lines, in the order of the cart. */
  order: (lines: Line[]) => void
  /** Toasts when nothing is chosen. */
  noneToOrder: string
  noneToDelete: string
  paging?: Pick<PagedListOptions<DataOf<List>, Shop>, 'sizeKey'>
}

export const isSelected = ({ is_select }: CartRow) => is_select === 1

export const isValid = ({ status }: CartRow) => status !== 0

/** Those that can be bought; where none can, all of them, to be deleted. */
const worthSelecting = <Line extends CartRow>(lines: Line[]) => lines.some(isValid) ? lines.filter(isValid) : lines

export const areSelected = (lines: CartRow[]) => worthSelecting(lines).every(isSelected)

/** To the cent, cut where a price has more decimals. */
export function sumOf<Line extends CartRow>(lines: Line[], price: (line: Line) => Figure) {
  return lines.reduce((sum, line) => computeNum('add', sum, computeNum('mul', price(line), line.number)) ?? sum, 0)
}

export function countOf(lines: CartRow[]) {
  const count = lines.reduce((sum, { number }) => sum + number, 0)
  return count > 99 ? '99+' : count
}

const idsOf = (lines: CartRow[]) => lines.map(({ id }) => id).join(',')

/** A cart as the server keeps it. Changes show at once and are sent on their way. `CartGoods` and `CartBar` draw it. */
export function useCart<
  List extends EndpointName,
  Line extends CartRow,
  Shop extends CartShop<Line>,
>(options: CartOptions<List, Line, Shop>) {
  /** All that is on its way to the server. */
  let sent: Promise<unknown> = Promise.resolve()
  /** Lines that were changed since the cart was last asked for: its answer may not know of that, so they stay as they are. */
  const changed = new Map<number, Line>()

  /**
   * Some servers write the number of pieces as a text, to which one more would be added as a digit. What isn't sold any more comes
   * without its mark: it would keep the others from being ordered.
   */
  const lineOf = (line: Line) =>
    changed.get(line.id) ?? { ...line, number: Number(line.number), is_select: isValid(line) ? line.is_select : 0 }

  // What is marked on a later page is bought, too.
  const { list, all, isWhole, loadStatus, loadingData, refresh: askAgain } = usePagedList<List, Shop>(options.list, {
    whole: true,
    rows: data => (data as { list: RowOf<DataOf<List>>[] }).list.map(options.shop)
      .map(shop => ({ ...shop, goods_list: shop.goods_list.map(lineOf) })),
    ...options.paging,
    immediate: false,
  })

  /** Asks for the cart, once the server knows of every change. */
  async function refresh(known = sent): Promise<void> {
    await known
    if (known !== sent) return refresh()
    changed.clear()
    return askAgain()
  }

  /** What has been ordered meanwhile is gone: nothing is ordered before that is known. */
  let shown: Promise<unknown> = Promise.resolve()
  onShow(() => void (shown = refresh()))
  onReachBottom(loadingData)

  const lines = computed(() => all.value.flatMap(({ goods_list }) => goods_list))
  const selected = computed(() => lines.value.filter(isSelected))

  /** One after the other: the last tap is what the server remembers. */
  function select(lines: Line[], is_select: 0 | 1) {
    for (const line of lines) {
      line.is_select = is_select
      changed.set(line.id, line)
    }
    const ids = idsOf(lines)
    if (ids) sent = sent.then(() => $http.request(options.select, { ids, is_select }, { read: false }))
  }

  const toggleLine = (line: Line) => select([line], isSelected(line) ? 0 : 1)

  const toggleShop = ({ goods_list }: Shop) => areSelected(goods_list) ? select(goods_list, 0) : select(worthSelecting(goods_list), 1)

  /** `isEditing`: to delete them, also what isn't sold any more. */
  function toggleAll(isEditing = false) {
    if (areSelected(lines.value)) select(selected.value, 0)
    else select((isEditing ? lines.value : worthSelecting(lines.value)).filter(line => !isSelected(line)), 1)
  }

  /** The numbers that the server has, of the lines that it is being asked to change. */
  const confirmed = new Map<number, number>()

  /** Quick taps are sent as one change after the other; a refused one goes back to what the server has. */
  async function sendNumber(line: Line) {
    while (line.number !== confirmed.get(line.id)) {
      const opVal = line.number
      if (await send(options.edit, { id: line.id, opType: 'eq', opVal }, { load: false, toast: false })) confirmed.set(line.id, opVal)
      else if (line.number === opVal) line.number = confirmed.get(line.id) ?? opVal
    }
    confirmed.delete(line.id)
  }

  function changeNumber(line: Line, wanted: number) {
    const isAsking = confirmed.has(line.id)
    if (!isAsking) confirmed.set(line.id, line.number)
    line.number = wanted
    changed.set(line.id, line)
    if (!isAsking) sent = Promise.all([sent, sendNumber(line)])
  }

  /** What is deleted goes at once: nobody orders it while the rest is asked for again. */
  const { submit: deleteSelected } = useSubmit(async () => {
    const gone = new Set(selected.value.map(({ id }) => id))
    if (!gone.size) {
      showToast(options.noneToDelete)
      return
    }
    // Also what was ticked to be bought would go.
    if (gone.size > 1 && !await showModal({ title: '', content: `确定要删除选中的${gone.size}种商品吗?`, confirmText: '删除', cancelText: '再想想' })) return
    if (await send(options.remove, { ids: [...gone].join(',') }, { toast: false })) {
      for (const shop of all.value) shop.goods_list = shop.goods_list.filter(({ id }) => !gone.has(id))
    }
    // Also when only the answer was lost.
    await refresh()
  })

  const { submit: settle } = useSubmit(async () => {
    const page = currentPath()
    if (loadStatus.value === 'loading') showLoad()
    await shown
    if (!isWhole.value) {
      // A part of it got lost.
      showLoad()
      await refresh()
    }
    if (currentPath() !== page) return
    const chosen = selected.value
    if (!chosen.length) {
      showToast(options.noneToOrder)
      return
    }
    if (!chosen.every(isValid)) {
      showToast('选中的有失效商品，无法结算')
      return
    }
    options.order(chosen)
  })

  return {
    /** A shop may have lost all its lines. */
    list: computed(() => list.value.filter(({ goods_list }) => goods_list.length)),
    loadStatus,
    loadingData,
    lines,
    selectedLength: computed(() => countOf(selected.value)),
    selectedPrice: computed(() => sumOf(selected.value, options.price)),
    toggleLine,
    toggleShop,
    toggleAll,
    changeNumber,
    deleteSelected,
    settle,
  }
}
