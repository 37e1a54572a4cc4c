import type { ComputedRef, Ref } from 'vue'
import { computed, ref, toValue } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import type { Figure } from '@/common/records'
import type { ListOptions } from './growingList'
import type { PagedList, RowOf } from './usePagedList'
import { usePagedList } from './usePagedList'
import { useVisit } from './useVisit'

type Params = Record<string, unknown>

export interface ListTab<Value> {
  name: string
  value: Value
  /** What its list is asked for with, where that isn't its value under the one `key`. */
  params?: Params
}

export interface TabListsOptions<Data, Row> extends ListOptions<Data, Row> {
  /** What a tab's value is called in the request: 'order_status'. */
  key?: string
  /** What the status is called in a row: 'order_status'. */
  field?: string
  /** With this status a row stays under any tab, like a cancelled order that can still be deleted. */
  stays?: number
}

export interface TabLists<Value, Data, Row> {
  /** The tab in front. */
  current: Ref<Value>
  /** One for each tab, for `<q-tab-lists>`. */
  lists: PagedList<Data, Row>[]
  /** The one in front. */
  list: ComputedRef<PagedList<Data, Row>>
  /** A row has got on to another status: under "全部" it stays, with that status; any other tab it leaves. Without a status it is gone. */
  move: (row: Row, status?: Figure) => void
  /** Opens a page with a row, or is told that the user has left with it. When he is back, the row is asked for again. */
  visit: (row: Row, url?: string) => void
}

/** The lists behind status tabs: `const { current, lists, visit } = useTabLists('postOt_OrderList', tabs, { id })`. */
export function useTabLists<Value extends string | number, Name extends EndpointName, Row extends object = RowOf<DataOf<Name>> & object>(
  name: Name | (() => Name),
  tabs: readonly ListTab<Value>[],
  { key = 'order_status', field = 'order_status', stays, params, ...options }: TabListsOptions<DataOf<Name>, Row> = {},
): TabLists<Value, DataOf<Name>, Row> {
  const current = ref(tabs[0].value) as Ref<Value>
  const lists = tabs.map(({ value, params: own = { [key]: value } }) => usePagedList<Name, Row>(name, {
    delay: 500, ...options, params: (): Params => ({ ...toValue(params), ...own }), immediate: false,
  }))
  const place = computed(() => tabs.findIndex(({ value }) => value === current.value))
  const list = computed(() => lists[place.value])

  function move(row: Row, status?: Figure) {
    // The user may have changed the tab meanwhile.
    const found = lists.findIndex(({ list }) => list.value.includes(row))
    const at = found < 0 ? place.value : found
    if (status !== undefined && (status === stays || tabs[at].name === '全部')) Object.assign(row, { [field]: status })
    else lists[at].remove(row)
  }

  const open = useVisit<{ row: Row, from: PagedList<DataOf<Name>, Row> }>(({ row, from }) => void from.renew(row))
  const visit = (row: Row, url?: string) => open({ row, from: list.value }, url)

  return { current, lists, list, move, visit }
}
