import { onShow } from '@dcloudio/uni-app'
import type { ComputedRef, Ref } from 'vue'
import { computed, onUnmounted, watch } from 'vue'
import type { DataOf, EndpointName, Way } from '@/common/endpoints'
import type { Figure } from '@/common/records'
import type { ListOptions } from './growingList'
import { growingList, screenful } from './growingList'
import { useScreenful } from './useScreenful'

export type LoadStatus = 'loading' | 'loadmore' | 'nomore'

/** The rows that an answer holds, where its type tells: `data.list`, or `data` itself. */
export type RowOf<Data> = Data extends (infer Row)[] ? Row : Data extends { list: (infer Row)[] } ? Row : unknown

export interface PagedListOptions<Data, Row> extends ListOptions<Data, Row> {
  /** With tabs that keep their rows: the tab in front. Each has a list of its own, loaded when first seen. */
  tab?: () => Figure
  /** Ask for the first page at once. On unless told otherwise. */
  immediate?: boolean
}

export interface PagedList<Data, Row> {
  /** The rows to draw: long lists are drawn bit by bit. */
  list: ComputedRef<Row[]>
  /** All that have come. */
  all: ComputedRef<Row[]>
  loadStatus: ComputedRef<LoadStatus>
  /** `data` of the first page, for what stands beside the rows. */
  first: ComputedRef<Data | undefined>
  /** The next page. For `onReachBottom`. */
  loadingData: () => void
  /** From the first page on; the old rows stay until the new ones are there. They go where something else was asked for and didn't come. */
  reload: () => Promise<void>
  /** As many pages as are there, for a list that must lack nothing when it is shown again; the old rows stay until all have come. */
  refresh: () => Promise<void>
  /** From the first page on for something else, like another category: the old rows don't pass for it and go at once. */
  restart: () => Promise<void>
  /** There is nothing to ask for, like shops near somebody who doesn't tell where he is: the list stands as empty. */
  end: () => void
  /**
   * Asks again for the page of a row that something may have happened to elsewhere. Where that has other rows by now, or rows have
   * no `id`, it is a `refresh`.
   */
  renew: (row: Row) => Promise<void>
  /** Takes out a row that is gone on the server too. */
  remove: (row: Row) => void
}

/** A list that grows page by page. How it is asked for stands in `growingList.ts`. */
export function usePagedList<Name extends EndpointName, Row = RowOf<DataOf<Name>>>(
  name: Name | Ref<Name> | (() => Name),
  options: PagedListOptions<DataOf<Name>, Row> & Way<Name> = {},
): PagedList<DataOf<Name>, Row> {
  const { tab = () => '', immediate = true } = options
  const create = () => growingList<Name, Row>(name, options)
  const lists = new Map<Figure, ReturnType<typeof create>>()

  function listOf(key: Figure) {
    const list = lists.get(key) ?? create()
    lists.set(key, list)
    return list
  }
  const current = computed(() => listOf(tab()))
  const state = computed(() => current.value.state)
  /** The tab of a row needn't be in front any more. */
  const listWith = (row: Row) => [...lists.values()].find(({ state }) => state.rows.includes(row)) ?? current.value

  const drawn = computed(() => state.value.rows.slice(0, state.value.shown))
  // A new list draws these first, and the others once they can be seen.
  const list = useScreenful(() => drawn.value, screenful)
  const loadStatus = computed((): LoadStatus => {
    const { isAsking, isWhole, round, rows } = state.value
    if (isAsking || !round || list.value.length < drawn.value.length) return 'loading'
    return isWhole && drawn.value.length === rows.length ? 'nomore' : 'loadmore'
  })

  if (immediate) void current.value.reload()
  watch(tab, () => {
    if (!state.value.round) void current.value.reload()
  })
  onShow(() => {
    // Its first page has got lost.
    if (loadStatus.value === 'loadmore' && !state.value.passed) void current.value.reload()
  })
  onUnmounted(() => lists.forEach(({ state }) => state.round += 1))

  return {
    list,
    all: computed(() => state.value.rows),
    loadStatus,
    first: computed(() => state.value.first),
    loadingData: () => void current.value.loadingData(),
    reload: () => current.value.reload(),
    refresh: () => current.value.refresh(),
    restart: () => current.value.restart(),
    end: () => current.value.end(),
    renew: row => listWith(row).renew(row),
    remove: row => listWith(row).remove(row),
  }
}
