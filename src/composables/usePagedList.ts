import type { ComputedRef, Ref } from 'vue'
import { computed, onUnmounted, reactive, toValue, watch } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import { $http } from '@/common/http'

export type LoadStatus = 'loading' | 'loadmore' | 'nomore'

type Params = Record<string, unknown>

/** The rows that an answer holds, where its type tells: `data.list`, or `data` itself. */
type RowOf<Data> = Data extends (infer Row)[] ? Row : Data extends { list: (infer Row)[] } ? Row : unknown

export interface PagedListOptions<Data, Row> {
  method?: 'get' | 'post'
  /** Parameters besides the page; read anew for each request. */
  params?: Params | (() => Params)
  /** Where the rows are, when neither in `data.list` nor in `data` itself. */
  rows?: (data: Data) => Row[] | undefined
  pageSize?: number
  /** What the page and its size are called in the request. Without a `sizeKey` the server knows the size. */
  pageKey?: string
  sizeKey?: 'pageSize' | 'page_size' | ''
  /** Milliseconds from the bottom of the page to the next request. */
  delay?: number
  /** For servers that page by a token: the parameters that ask for what follows, nothing at the end. */
  next?: (data: Data) => Params | undefined
  /** With tabs that keep their rows: the tab in front. Each has a list of its own, loaded when first seen. */
  tab?: () => string | number
  /** What a row is known by. Rows that stand in the list already are not added again, and `remove` can be used. */
  id?: (row: Row) => unknown
  /** Ask for the first page at once. On unless told otherwise. */
  immediate?: boolean
}

interface State<Data, Row> {
  list: Row[]
  /** Pages that have come. */
  page: number
  loadStatus: LoadStatus
  data?: Data
  next?: Params
  /** Grows with each reload; an answer to an earlier one is dropped. */
  round: number
  asking: boolean
  begun: boolean
}

export interface PagedList<Data, Row> {
  list: ComputedRef<Row[]>
  loadStatus: ComputedRef<LoadStatus>
  /** `data` of the latest answer, for what stands beside the rows. */
  data: ComputedRef<Data | undefined>
  /** The next page. For `onReachBottom`. */
  loadingData: () => void
  /** From the first page on; the old rows stay until the new ones are there. */
  reload: () => Promise<void>
  /** From the first page on for something else, like another order: the old rows don't pass for it and go at once. */
  restart: () => Promise<void>
  /** Takes out a row that is gone on the server too. */
  remove: (row: Row) => void
}

/** A list that grows page by page. */
export function usePagedList<Name extends EndpointName, Row = RowOf<DataOf<Name>>>(
  name: Name | Ref<Name> | (() => Name),
  options: PagedListOptions<DataOf<Name>, Row> = {},
): PagedList<DataOf<Name>, Row> {
  type Data = DataOf<Name>
  const { method = 'get', params = {}, pageSize = 10, pageKey = 'page', sizeKey = 'page_size', delay = 200, tab = () => '', immediate = true } = options

  const states = reactive(new Map<string | number, unknown>()) as Map<string | number, State<Data, Row>>
  const timers = new Set<ReturnType<typeof setTimeout>>()

  function stateOf(key: string | number) {
    if (!states.has(key)) states.set(key, { list: [], page: 0, loadStatus: 'loading', round: 0, asking: false, begun: false })
    return states.get(key) as State<Data, Row>
  }

  function rowsOf(data: Data) {
    if (options.rows) return options.rows(data) ?? []
    const rows: unknown = Array.isArray(data) ? data : (data as { list?: unknown } | null)?.list
    return Array.isArray(rows) ? rows as Row[] : []
  }

  function withoutKnown(rows: Row[], known: Row[]) {
    const { id } = options
    if (!id) return rows
    const ids = new Set(known.map(id))
    return rows.filter(row => !ids.has(id(row)))
  }

  async function ask(state: State<Data, Row>) {
    const { round } = state
    const first = state.page === 0
    state.begun = true
    state.asking = true
    state.loadStatus = 'loading'
    const answer = await $http[method](toValue(name), {
      [pageKey]: state.page + 1,
      ...(sizeKey && { [sizeKey]: pageSize }),
      ...toValue(params),
      ...state.next,
    }, { read: true })
    if (round !== state.round) return

    state.asking = false
    if (answer?.code !== 200) {
      // The page counts only once it has come: the next try asks for it again.
      state.loadStatus = 'loadmore'
      return
    }
    // Where there is nothing, some servers answer with nothing.
    const data = answer.data ?? {} as Data
    const rows = rowsOf(data)
    state.data = data
    state.list = first ? rows : [...state.list, ...withoutKnown(rows, state.list)]
    state.page += 1
    state.next = options.next?.(data)
    const more = options.next ? state.next !== undefined : rows.length >= pageSize
    state.loadStatus = more ? 'loadmore' : 'nomore'
  }

  function loadingData() {
    const state = stateOf(tab())
    if (state.asking || state.loadStatus === 'nomore') return
    state.asking = true
    state.loadStatus = 'loading'
    const { round } = state
    const timer = setTimeout(() => {
      timers.delete(timer)
      if (round === state.round) void ask(state)
    }, delay)
    timers.add(timer)
  }

  function reload() {
    const state = stateOf(tab())
    state.round += 1
    state.page = 0
    state.next = undefined
    return ask(state)
  }

  function restart() {
    stateOf(tab()).list = []
    return reload()
  }

  function remove(row: Row) {
    const state = stateOf(tab())
    state.list = state.list.filter(other => other !== row)
    // The server's rows have moved up by one: the last page is asked for again, so that none is skipped.
    if (state.page > 0 && state.loadStatus !== 'nomore') state.page -= 1
  }

  watch(tab, (key) => {
    if (!stateOf(key).begun) void reload()
  })
  onUnmounted(() => timers.forEach(clearTimeout))

  const current = computed(() => stateOf(tab()))
  if (immediate) void reload()

  return {
    list: computed(() => current.value.list),
    loadStatus: computed(() => current.value.loadStatus),
    data: computed(() => current.value.data),
    loadingData,
    reload,
    restart,
    remove,
  }
}
