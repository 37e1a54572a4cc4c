import { onShow } from '@dcloudio/uni-app'
import type { ComputedRef, Ref } from 'vue'
import { computed, onUnmounted, reactive, toValue, watch } from 'vue'
import type { DataOf, EndpointName, Way } from '@/common/endpoints'
import { $http, written } from '@/common/http'
import { afterFrame } from '@/common/platform/frame'
import type { Figure } from '@/common/records'
import { hasGaps } from '@/common/tidy'

export type LoadStatus = 'loading' | 'loadmore' | 'nomore'

type Params = Record<string, unknown>

/** The rows that an answer holds, where its type tells: `data.list`, or `data` itself. */
export type RowOf<Data> = Data extends (infer Row)[] ? Row : Data extends { list: (infer Row)[] } ? Row : unknown

export interface PagedListOptions<Data, Row> {
  /** Parameters besides the page; read when the list begins, so that what comes later belongs to the rows above it. */
  params?: Params | (() => Params)
  /** Where the rows are, when neither in `data.list` nor in `data` itself. */
  rows?: (data: Data) => Row[] | undefined
  pageSize?: number
  /** What the page and its size are called in the request: 'page' and 'page_size'. With an empty `sizeKey` the server knows the size. */
  pageKey?: string
  sizeKey?: string
  /** Milliseconds from the bottom of the page to the next request. */
  delay?: number
  /** For servers that page by a token: the parameters that ask for what follows, nothing at the end. */
  next?: (data: Data) => Params | undefined
  /** With tabs that keep their rows: the tab in front. Each has a list of its own, loaded when first seen. */
  tab?: () => Figure
  /**
   * What a row is known by, so that `renew` and `remove` find it. Rows that stand in the list already are not added again; without
   * it they are known by all that they say.
   */
  id?: (row: Row) => unknown
  /** Ask for the first page at once. On unless told otherwise. */
  immediate?: boolean
  /** The server gives no first page, which the page tells in place of the toast. A lost answer is no refusal. */
  refused?: () => void
}

/** Rows are drawn in steps of so many: some servers answer with all that they have. */
const step = 50

/** So many fill a screen: a new list draws them first, and the others once these can be seen. */
const screenful = 6

/** A page that lacks no more than these isn't the last one yet: rows that the server has left out at its end leave no gap. */
const fewMissing = 2

/** After so many pages in succession without a new row there is nothing more: some servers give the same one for ever. */
const mostInVain = 3

interface Source { name: EndpointName, params: Params }

/** A row to which the server gives no id is known by nothing. */
const isNothing = (id: unknown) => id === undefined || id === null

const isEqual = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

const textsOf = (rows: unknown[]) => rows.map(row => JSON.stringify(row))

/** How many of a page's first rows stand at the list's end already, in the same order. */
function countRepeated(known: string[], page: string[]) {
  let from = known.length - 1
  while (from >= 0 && !page.every((text, at) => from + at >= known.length || text === known[from + at])) from--
  return from < 0 ? 0 : Math.min(known.length - from, page.length)
}

/** In how much two records say the same. */
const likeness = (one: object, other: object) =>
  Object.entries(one).filter(([key, part]) => isEqual(part, (other as Record<string, unknown>)[key])).length

interface State<Data, Row> {
  list: Row[]
  /** How many of them are drawn, once the first screenful is there. */
  shown: number
  opens: boolean
  /** Pages that needn't be asked for. */
  page: number
  /** The next rows follow those that are there; else they take their place. */
  goesOn: boolean
  loadStatus: LoadStatus
  data?: Data
  first?: Data
  /** What the list is asked for with, from its first page on. */
  source?: Source
  /** What its rows were asked for with. */
  listed?: Source
  next?: Params
  /** Where rows have no `id`: what each has said, and what those of the latest page. */
  told: string[]
  latest: string[]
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
  /** `data` of the first page, for figures that later pages don't carry. */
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
   * Asks again for the page of a row that something may have happened to elsewhere; the list keeps its place. A row that
   * isn't there any more, nor where others have moved it meanwhile, has left the list. Needs `id`.
   */
  renew: (row: Row) => Promise<void>
  /** Takes out a row that is gone on the server too. */
  remove: (row: Row) => void
}

/** A list that grows page by page. */
export function usePagedList<Name extends EndpointName, Row = RowOf<DataOf<Name>>>(
  name: Name | Ref<Name> | (() => Name),
  options: PagedListOptions<DataOf<Name>, Row> & Way<Name> = {},
): PagedList<DataOf<Name>, Row> {
  type Data = DataOf<Name>
  const { method, pageSize = 10, pageKey = 'page', sizeKey = 'page_size', delay = 200, tab = () => '', immediate = true } = options

  const states = reactive(new Map<Figure, unknown>()) as Map<Figure, State<Data, Row>>
  const timers = new Set<ReturnType<typeof setTimeout>>()

  function later(act: () => void, ms: number) {
    const timer = setTimeout(() => {
      timers.delete(timer)
      act()
    }, ms)
    timers.add(timer)
  }

  function stateOf(key: Figure) {
    if (!states.has(key)) states.set(
      key,
      {
        list: [], shown: 0, opens: false, page: 0, goesOn: false, loadStatus: 'loading', told: [], latest: [], round: 0, asking: false, begun: false,
      },
    )
    return states.get(key) as State<Data, Row>
  }

  /** The row's place in the list of its tab, which needn't be in front any more; -1: it has left it. */
  function find(row: Row) {
    const state = [...states.values()].find(({ list }) => list.includes(row)) ?? stateOf(tab())
    const at = state.list.indexOf(row)
    const id = options.id?.(row)
    // It may have come anew since.
    return { state, at: at < 0 && !isNothing(id) ? state.list.findIndex(one => options.id?.(one) === id) : at }
  }

  /** Where there is nothing, some servers answer with nothing. */
  function rowsOf(data?: Data | null) {
    if (!data) return []
    const rows = options.rows ? options.rows(data) : (data as { list?: unknown }).list ?? data
    return Array.isArray(rows) ? rows as Row[] : []
  }

  /** It has fewer rows than were asked for, and that isn't for some that the server has left out. */
  const isLast = (data: Data, rows: Row[]) => rows.length < Math.max(pageSize - fewMissing, 1) && !hasGaps(data)

  /** Before anything is waited for: the tab or a filter may be another one by then. */
  function prepare(state: State<Data, Row>) {
    if (!state.goesOn) state.source = { name: toValue(name), params: { ...toValue(options.params) } }
  }

  /** What was asked before something was done may tell how it stood before that: it is asked again, where its rows can be seen. */
  async function request(state: State<Data, Row>, warning?: boolean | 'network', page?: number): ReturnType<typeof $http.request<Name>> {
    const { source, next, round, listed } = state
    const before = written
    const answer = await $http.request(
      source?.name as Name,
      { [pageKey]: page ?? state.page + 1, ...(sizeKey && { [sizeKey]: pageSize }), ...source?.params, ...next },
      { method, read: true, warning },
    )
    return answer && written > before && listed && round === state.round ? request(state, warning, page) : answer
  }

  /** The rows that the list doesn't have yet. Others may have added some before it: all have moved on then, and come once more. */
  async function withoutKnown(rows: Row[], state: State<Data, Row>) {
    const { id } = options
    if (id) {
      const ids = new Set(state.list.map(id))
      return rows.filter(row => isNothing(id(row)) || !ids.has(id(row)))
    }
    const texts = textsOf(rows)
    // The server knows no pages, and gives all that it has once more.
    if (rows.length < pageSize && isEqual(texts, state.latest)) return []
    const count = options.next ? 0 : countRepeated(state.told, texts)
    // One may really be like the other: then the page before is as it was.
    if (count && new Set(texts.slice(0, count)).size === 1) {
      const before = await request(state, false, state.page)
      if (before?.code !== 200) return undefined
      if (isEqual(textsOf(rowsOf(before.data)), state.latest)) return rows
    }
    return rows.slice(count)
  }

  async function ask(state: State<Data, Row>, inVain = 0): Promise<void> {
    const { round } = state
    const first = !state.goesOn
    state.begun = true
    state.asking = true
    state.loadStatus = 'loading'
    const answer = await request(state, options.refused && 'network')
    const isThere = answer?.code === 200
    const rows = isThere ? rowsOf(answer.data) : []
    const added = isThere && !first ? await withoutKnown(rows, state) : rows
    if (round !== state.round) return

    state.asking = false
    // Until its rows are there, the page can be asked for again.
    state.loadStatus = 'loadmore'
    if (!isThere || !added) {
      if (answer && first) options.refused?.()
      // The old rows have waited for the new ones. For something else they don't pass.
      if (first && !isEqual(state.source, state.listed)) Object.assign(state, { list: [], shown: 0 })
      return
    }
    state.listed = state.source
    const data = answer.data ?? {} as Data
    state.data = data
    if (first) state.first = data
    state.shown = Math.max(state.shown, (first ? 0 : state.list.length) + step)
    if (!state.list.length && rows.length > screenful) {
      state.opens = true
      afterFrame(() => state.opens = false)
    }
    state.list = first ? rows : [...state.list, ...added]
    state.page += 1
    state.goesOn = true
    state.next = options.next?.(data)
    const isVain = !first && !added.length
    const more = options.next ? state.next !== undefined : !isLast(answer.data, rows) && !(isVain && inVain + 1 === mostInVain)
    state.loadStatus = more ? 'loadmore' : 'nomore'
    if (!more || options.next) return
    if (!options.id) {
      state.latest = textsOf(rows)
      state.told = [...first ? [] : state.told, ...textsOf(added)]
    }
    // Nobody would see that there is more.
    if (isVain) await ask(state, inVain + 1)
  }

  function loadingData() {
    const state = stateOf(tab())
    if (state.shown < state.list.length) {
      state.shown += step
      return
    }
    if (state.asking || state.loadStatus === 'nomore') return
    prepare(state)
    state.asking = true
    state.loadStatus = 'loading'
    const { round } = state
    later(() => {
      if (round === state.round) void ask(state)
    }, delay)
  }

  function reload() {
    const state = stateOf(tab())
    state.round += 1
    state.page = 0
    state.goesOn = false
    state.next = undefined
    prepare(state)
    return ask(state)
  }

  async function refresh() {
    const state = stateOf(tab())
    if (state.page < 2) return reload()
    const fresh = { ...state, list: [], page: 0, goesOn: false, next: undefined }
    const round = ++state.round
    state.asking = true
    prepare(fresh)
    let asked
    do {
      asked = fresh.page
      await ask(fresh)
    } while (fresh.page > asked && fresh.page < state.page && fresh.loadStatus !== 'nomore')
    if (round !== state.round) return
    // One that is missing would take its rows away.
    if (fresh.page > asked) Object.assign(state, fresh, { round, opens: false })
    else state.asking = false
  }

  function clear() {
    Object.assign(stateOf(tab()), { list: [], shown: 0 })
  }

  function restart() {
    clear()
    return reload()
  }

  function end() {
    const state = stateOf(tab())
    state.round += 1
    clear()
    Object.assign(state, { begun: true, asking: false, loadStatus: 'nomore' })
  }

  async function renew(row: Row) {
    const { id } = options
    const { state, at } = find(row)
    const { round } = state
    if (!id || isNothing(id(row)) || options.next) return reload()
    // It has left the list already.
    if (at < 0) return
    const shown = state.list[at]
    const known = state.list.map((one, place) => ({ one: one as object, place, id: id(one) }))
    let page = Math.floor(at / pageSize) + 1
    let [from, to] = [page, page]
    /** Those asked for have rows from before it, and from behind it: it should stand between them. */
    let [isAfter, isBefore] = [false, false]
    while (!isBefore || (!isAfter && from > 0)) {
      // Others have added or taken out so much that it may be anywhere.
      if (to - from === 5) return
      const answer = await request(state, false, page)
      if (round !== state.round || answer?.code !== 200) return
      const rows = rowsOf(answer.data)
      for (const one of rows) {
        // Two may have the same number: each is renewed by what is most like it.
        const [mine] = known.filter(other => !isNothing(other.id) && other.id === id(one))
          .sort((a, b) => likeness(one as object, b.one) - likeness(one as object, a.one))
        if (!mine) continue
        known.splice(known.indexOf(mine), 1)
        Object.assign(mine.one, one)
        if (mine.place === at) return
        if (mine.place < at) isAfter = true
        else isBefore = true
      }
      isBefore ||= isLast(answer.data, rows)
      page = isBefore ? --from : ++to
    }
    remove(shown)
  }

  function remove(row: Row) {
    const { state, at } = find(row)
    if (at < 0) return
    state.list = state.list.filter((_, place) => place !== at)
    if (options.next || !options.id) return
    // The server's rows have moved up: the page on which the next one stands is asked for, also again. Others may have come by now.
    state.page = Math.min(state.page, Math.floor(state.list.length / pageSize))
    if (state.loadStatus === 'nomore') state.loadStatus = 'loadmore'
    // What doesn't fill the screen has no bottom to be reached.
    if (state.list.length < 3) loadingData()
  }

  watch(tab, (key) => {
    if (!stateOf(key).begun) void reload()
  })
  onShow(() => {
    const { begun, asking, page, loadStatus } = stateOf(tab())
    // Its first page has got lost.
    if (begun && !asking && !page && loadStatus === 'loadmore') loadingData()
  })
  onUnmounted(() => timers.forEach(clearTimeout))

  const current = computed(() => stateOf(tab()))
  if (immediate) void reload()

  return {
    list: computed(() => current.value.list.slice(0, current.value.opens ? screenful : current.value.shown)),
    loadStatus: computed(() => {
      const { opens, shown, list, loadStatus } = current.value
      return opens ? 'loading' : shown < list.length ? 'loadmore' : loadStatus
    }),
    data: computed(() => current.value.data),
    first: computed(() => current.value.first),
    loadingData,
    reload,
    refresh,
    restart,
    end,
    renew,
    remove,
  }
}
