import { onReachBottom, onShow } from '@dcloudio/uni-app'
import { computed } from 'vue'
import type { CartGroup, CartLine } from '@/common/endpoints/mall'
import { showLoad, showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { currentPath, jumpTo } from '@/common/navigate'
import { computeNum } from '@/common/numbers'
import type { OrderLine } from '@/common/records'
import { store } from '@/common/store'
import { usePagedList } from '@/composables/usePagedList'
import { useSubmit } from '@/composables/useSubmit'

export const isSelected = ({ is_select }: CartLine) => Number(is_select) === 1

export const isValid = ({ status }: CartLine) => Number(status) !== 0

export const areSelected = (lines: CartLine[]) => lines.every(isSelected)

/** What one piece costs this user. */
export const unitPrice = ({ open_level_buy, level_buy_price, price }: CartLine) => Number(open_level_buy) === 1 ? level_buy_price : price

/** To the cent, cut where a price has more decimals. */
export function sumOf(lines: CartLine[]) {
  return lines.reduce((sum, line) => computeNum('add', sum, computeNum('mul', unitPrice(line), line.number)) ?? sum, 0)
}

export function countOf(lines: CartLine[]) {
  const count = lines.reduce((sum, { number }) => sum + Number(number), 0)
  return count > 99 ? '99+' : count
}

const orderLine = ({ id, goods_id, sku_id, price, level_buy_price, spid, number }: CartLine): OrderLine =>
  ({ goods_id, goods_sku_id: sku_id, price, level_buy_price, weight: 0, spid, number, cart_id: id })

const idsOf = (lines: CartLine[]) => lines.map(({ id }) => id).join(',')

/** The cart as the server keeps it. Changes show at once and are sent on their way. */
export function useCart() {
  /** All that is on its way to the server. */
  let sent: Promise<unknown> = Promise.resolve()
  /** Lines that were changed since the cart was last asked for: its answer may not know of that, so they stay as they are. */
  const changed = new Map<number, CartLine>()

  const { list, loadStatus, loadingData, reload, remove } = usePagedList('postCa_index', {
    method: 'post',
    rows: ({ list }) => list?.map(group => ({ ...group, goods_list: group.goods_list.map(line => changed.get(line.id) ?? line) })),
    sizeKey: '',
    immediate: false,
  })

  /** Asks for the cart once the server knows of every change. */
  async function refresh(known = sent): Promise<void> {
    await known
    if (known !== sent) return refresh()
    changed.clear()
    return reload()
  }

  /** What has been ordered meanwhile is gone: nothing is ordered before that is known. */
  let shown: Promise<unknown> = Promise.resolve()
  onShow(() => void (shown = refresh()))
  onReachBottom(loadingData)

  const lines = computed(() => list.value.flatMap(({ goods_list }) => goods_list))
  const selected = computed(() => lines.value.filter(isSelected))

  /** One after the other: the last tap is what the server remembers. */
  function select(lines: CartLine[], is_select: 0 | 1) {
    for (const line of lines) {
      line.is_select = is_select
      changed.set(line.id, line)
    }
    const ids = idsOf(lines)
    if (ids) sent = sent.then(() => $http.post('postCa_select', { ids, is_select }))
  }

  const toggleLine = (line: CartLine) => select([line], isSelected(line) ? 0 : 1)

  const toggleShop = ({ goods_list }: CartGroup) => select(goods_list, areSelected(goods_list) ? 0 : 1)

  function toggleAll() {
    const isAll = areSelected(lines.value)
    select(lines.value.filter(line => isSelected(line) === isAll), isAll ? 0 : 1)
  }

  /** The numbers that the server has, of the lines that it is being asked to change. */
  const confirmed = new Map<number, number>()

  /** Quick taps are sent as one change after the other; a refused one goes back to what the server has. */
  async function sendNumber(line: CartLine) {
    while (line.number !== confirmed.get(line.id)) {
      const opVal = line.number
      const answer = await $http.post('postCa_edit', { id: line.id, opType: 'eq', opVal })
      if (answer?.code === 200) confirmed.set(line.id, opVal)
      else if (line.number === opVal) line.number = confirmed.get(line.id) ?? opVal
    }
    confirmed.delete(line.id)
  }

  function changeNumber(line: CartLine, wanted: number) {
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
      showToast('请选择要删除的商品')
      return
    }
    const answer = await $http.post('postCa_delete', { ids: [...gone].join(',') })
    if (answer?.code !== 200) return
    for (const group of list.value) {
      group.goods_list = group.goods_list.filter(({ id }) => !gone.has(id))
      if (!group.goods_list.length) remove(group)
    }
    await refresh()
  })

  const { submit: settle } = useSubmit(async () => {
    const page = currentPath()
    if (loadStatus.value === 'loading') showLoad()
    await shown
    if (currentPath() !== page) return
    const chosen = [...selected.value].sort((one, other) => one.id - other.id)
    if (!chosen.length) {
      showToast('请选择商品结算')
      return
    }
    if (!chosen.every(isValid)) {
      showToast('选中的有失效商品，无法结算')
      return
    }
    store.set('orderArr', chosen.map(orderLine))
    jumpTo('/pages/order/confirmOrder')
  })

  return {
    list,
    loadStatus,
    loadingData,
    lines,
    selectedLength: computed(() => countOf(selected.value)),
    selectedPrice: computed(() => sumOf(selected.value)),
    toggleLine,
    toggleShop,
    toggleAll,
    changeNumber,
    deleteSelected,
    settle,
  }
}
