import { onReachBottom, onShow } from '@dcloudio/uni-app'
import { computed } from 'vue'
import type { CartGroup, CartLine } from '@/common/endpoints/mall'
import { showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { jumpTo } from '@/common/navigate'
import { computeNum } from '@/common/numbers'
import type { OrderLine } from '@/common/records'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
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
  const { list, loadStatus, empty, loadingData, reload } = usePagedList('postCa_index', { method: 'post', sizeKey: '', immediate: false })

  // What has been ordered meanwhile is gone. A guest who comes back from the login page isn't sent there again.
  let isNew = true
  onShow(() => {
    if (isNew || isLogin()) void reload()
    isNew = false
  })
  onReachBottom(loadingData)

  const lines = computed(() => list.value.flatMap(({ goods_list }) => goods_list))
  const selected = computed(() => lines.value.filter(isSelected))

  /** One after the other: the last tap is what the server remembers. */
  let sent: Promise<unknown> = Promise.resolve()

  function select(changed: CartLine[], is_select: 0 | 1) {
    changed.forEach(line => line.is_select = is_select)
    const ids = idsOf(changed)
    if (ids) sent = sent.then(() => $http.post('postCa_select', { ids, is_select }, { settle: true }))
  }

  const toggleLine = (line: CartLine) => select([line], isSelected(line) ? 0 : 1)

  const toggleShop = ({ goods_list }: CartGroup) => select(goods_list, areSelected(goods_list) ? 0 : 1)

  function toggleAll() {
    const isAll = areSelected(lines.value)
    select(lines.value.filter(line => isSelected(line) === isAll), isAll ? 0 : 1)
  }

  /** The numbers that the server has, of the lines that it is being asked to change. */
  const confirmed = new Map<number, number>()

  /** Quick taps on a line are sent as one change after the other; a refused one goes back to what the server has. */
  async function changeNumber(line: CartLine, wanted: number) {
    const isAsking = confirmed.has(line.id)
    if (!isAsking) confirmed.set(line.id, line.number)
    line.number = wanted
    if (isAsking) return

    while (line.number !== confirmed.get(line.id)) {
      const opVal = line.number
      const answer = await $http.post('postCa_edit', { id: line.id, opType: 'eq', opVal }, { settle: true })
      if (answer?.code === 200) confirmed.set(line.id, opVal)
      else if (line.number === opVal) line.number = confirmed.get(line.id) ?? opVal
    }
    confirmed.delete(line.id)
  }

  const { submit: deleteSelected } = useSubmit(async () => {
    if (!selected.value.length) {
      showToast('请选择要删除的商品')
      return
    }
    const answer = await $http.post('postCa_delete', { ids: idsOf(selected.value) }, { settle: true })
    if (answer?.code === 200) await reload()
  })

  function settle() {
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
  }

  return {
    list,
    loadStatus,
    empty,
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
