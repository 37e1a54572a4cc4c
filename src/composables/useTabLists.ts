import type { ComputedRef, Ref } from 'vue'
import { computed, ref, toValue } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import type { PagedList, PagedListOptions } from './usePagedList'
import { usePagedList } from './usePagedList'

type Params = Record<string, unknown>
type RowOf<Data> = Data extends (infer Row)[] ? Row : Data extends { list: (infer Row)[] } ? Row : unknown

export interface TabLists<Value, Data, Row> {
  current: Ref<Value>
  lists: PagedList<Data, Row>[]
  /** The one in front. */
  list: ComputedRef<PagedList<Data, Row>>
  /** A row has got on to another status: it stays in the first tab, which holds them all, and leaves the others. Without a status it is gone. */
  move: (row: Row, status?: number | string) => void
}

/** The lists behind status tabs, for `<q-tab-lists>`. `key` is what the status is called, in the request and in a row. */
export function useTabLists<Value extends string | number, Name extends EndpointName, Row extends object = RowOf<DataOf<Name>> & object>(
  name: Name | (() => Name),
  tabs: readonly { value: Value }[],
  { key = 'order_status', params, ...options }: Omit<PagedListOptions<DataOf<Name>, Row>, 'tab' | 'immediate'> & { key?: string } = {},
): TabLists<Value, DataOf<Name>, Row> {
  const current = ref(tabs[0].value) as Ref<Value>
  const lists = tabs.map(({ value }) => usePagedList<Name, Row>(name, {
    delay: 500, ...options, params: (): Params => ({ ...toValue(params), [key]: value }), immediate: false,
  }))
  const list = computed(() => lists[tabs.findIndex(({ value }) => value === current.value)])

  function move(row: Row, status?: number | string) {
    if (status !== undefined && current.value === tabs[0].value) Object.assign(row, { [key]: status })
    else list.value.remove(row)
  }

  return { current, lists, list, move }
}
