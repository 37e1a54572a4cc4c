import { onShow } from '@dcloudio/uni-app'
import type { ComputedRef, Ref } from 'vue'
import { computed, onUnmounted, watch } from 'vue'
import type { DataOf, EndpointName, Way } from '@/common/endpoints'
import type { Figure } from '@/common/records'
import type { ListOptions } from './growingList'
import { growingList, screenful } from './growingList'
import { useScreenful } from './useScreenful'

/** How a list stands. Where the server has refused it, and there are no rows, why. */
export type LoadStatus = 'loading' | 'loadmore' | 'nomore' | { refused: string }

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
  /** No more follow. */
  isWhole: ComputedRef<boolean>
  loadStatus: ComputedRef<LoadStatus>
  /** `data` of the first page, for what stands beside the rows. */
  first: ComputedRef<Data | undefined>
  /** The next page. For `onReachBottom`. */
  loadingData: () => void
  /** From the first page on. The old rows stay until the new ones come, and if these don't come, unless something else was asked for. */
  reload: () => Promise<void>
  /** As many pages as are there, for a list that must lack nothing when it is shown again; the old rows stay until all have come. */
  refresh: () => Promise<void>
  /** From the first page on, for something else, like another category: the old rows go at once. */
  restart: () => Promise<void>
  /** Makes it an empty list without asking, like that of shops near somebody who doesn't tell where he is. */
  end: () => void
  /**
   * Asks how a row stands by now, which may have been changed on another page. Its page is asked for again; where more than this row has
   * changed its place, or rows have no `id`, the whole list.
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
  /** The list of a row. The user may have changed the tab meanwhile. */
  const listWith = (row: Row) => [...lists.values()].find(({ state }) => state.rows.includes(row)) ?? current.value

  const drawn = computed(() => state.value.rows.slice(0, state.value.shown))
  // A new list draws these first, and the others once they can be seen.
  const list = useScreenful(() => drawn.value, screenful)
  const loadStatus = computed((): LoadStatus => {
    const { isAsking, isWhole, round, rows, refusal } = state.value
    if (isAsking || !round || list.value.length < drawn.value.length) return 'loading'
    if (refusal && !rows.length) return { refused: refusal }
    return isWhole && drawn.value.length === rows.length ? 'nomore' : 'loadmore'
  })

  if (immediate) void current.value.reload()
  watch(tab, () => {
    if (!state.value.round) void current.value.reload()
  })
  onShow(() => {
    // Its first page didn't come.
    const { round, isAsking, isWhole, passed } = state.value
    if (round && !isAsking && !isWhole && !passed) void current.value.reload()
  })
  onUnmounted(() => lists.forEach(({ state }) => state.round += 1))

  return {
    list,
    all: computed(() => state.value.rows),
    isWhole: computed(() => state.value.isWhole),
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
