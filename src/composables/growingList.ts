import type { Ref } from 'vue'
import { reactive, toValue } from 'vue'
import type { DataOf, EndpointName, Way } from '@/common/endpoints'
import { $http, written } from '@/common/http'
import type { Figure } from '@/common/records'
import { hasGaps } from '@/common/tidy'
import { wait } from '@/common/wait'

type Params = Record<string, unknown>

export interface ListOptions<Data, Row> {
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
  /** For servers that page by a token, or tell whether more follows: what asks for the next page besides its number; nothing at the end. */
  next?: (data: Data) => Params | undefined
  /** What a row is known by. One that is there already isn't added again, and `renew` and `remove` find it. */
  id?: (row: Row) => unknown
  /** The server gives no first page, which the page tells in place of the toast. A lost answer is no refusal. */
  refused?: () => void
}

/** Rows are drawn in steps of so many: some servers answer with all that they have. */
const step = 50

/** So many fill a screen. */
export const screenful = 6

/** Servers leave out rows that are gone: a page that lacks no more than these needn't be the last one. */
const fewMissing = 2

/** What a list is asked for with, from its first page on. */
interface Source { name: EndpointName, params: Params }

/** What has come of a list. */
interface Pages<Data, Row> {
  source?: Source
  rows: Row[]
  /** Those of the latest page. */
  latest: Row[]
  /** So many rows of the server's needn't be asked for any more. */
  passed: number
  /** What asks for the next page besides its number. */
  next?: Params
  /** Nothing follows. */
  isWhole: boolean
  /** `data` of the first page. */
  first?: Data
}

interface State<Data, Row> extends Pages<Data, Row> {
  /** So many rows may be drawn. */
  shown: number
  isAsking: boolean
  /** Grows whenever the list begins anew: what was asked for before that is dropped. */
  round: number
}

const nothing = () => ({ source: undefined, rows: [], latest: [], passed: 0, next: undefined, isWhole: false, shown: 0 })

const isEqual = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

/** Most servers count their pages. Some name the one that follows, or 0. */
function followingPage(data: unknown) {
  const { next_page } = data as { next_page?: Figure }
  if ((next_page ?? '') === '') return {}
  return Number(next_page) ? { page: next_page } : undefined
}

/**
 * One list, as `usePagedList` gives it to pages. It ends with a page that is clearly short, or empty, or the same as the one before:
 * some servers leave rows out, and some know no pages and give the same for ever.
 */
export function growingList<Name extends EndpointName, Row>(
  name: Name | Ref<Name> | (() => Name),
  options: ListOptions<DataOf<Name>, Row> & Way<Name>,
) {
  type Data = DataOf<Name>
  const { method, pageSize = 10, pageKey = 'page', sizeKey = 'page_size', delay = 200 } = options
  const state = reactive({ ...nothing(), isAsking: false, round: 0 }) as State<Data, Row>

  /** Nothing: the server gives it none. */
  const idOf = (row: Row) => options.id?.(row) ?? undefined
  const areSame = (some: Row[], others: Row[]) => isEqual(some.map(row => idOf(row) ?? row), others.map(row => idOf(row) ?? row))

  function rowsOf(data: Data) {
    const rows = options.rows ? options.rows(data) : (data as { list?: unknown }).list ?? data
    return Array.isArray(rows) ? rows as Row[] : []
  }

  /** These with the page that follows; nothing where it didn't come. */
  async function withNext(
    pages: Pages<Data, Row>, warning: boolean | 'network' | undefined = options.refused && 'network',
  ): Promise<Pages<Data, Row> | undefined> {
    const { round } = state
    const before = written
    const page = Math.floor(pages.passed / pageSize) + 1
    const answer = await $http.request(
      pages.source?.name as Name,
      { [pageKey]: page, ...(sizeKey && { [sizeKey]: pageSize }), ...pages.source?.params, ...pages.next },
      { method, read: true, warning },
    )
    // It may tell how things stood before what has been done meanwhile.
    if (answer && written > before && state.first && round === state.round) return withNext(pages, warning)
    if (answer?.code !== 200) {
      if (answer && !pages.passed) options.refused?.()
      return undefined
    }
    const data = answer.data ?? {} as Data
    const rows = rowsOf(data)
    // Others may have added rows before these: all have moved on then, and some come once more.
    const known = new Set(pages.rows.map(idOf))
    const added = rows.filter(row => idOf(row) === undefined || !known.has(idOf(row)))
    // Rows that are alike among themselves may really be followed by others like them.
    const isVain = !rows.length || (areSame(rows, pages.latest) && new Set(rows.map(row => JSON.stringify(row))).size === rows.length)
    const next = (options.next ?? followingPage)(data)
    const isShort = !options.next && rows.length < pageSize - fewMissing && !hasGaps(data)
    return {
      source: pages.source,
      rows: isVain ? pages.rows : [...pages.rows, ...added],
      latest: rows,
      passed: page * pageSize,
      next,
      isWhole: isVain || !next || isShort,
      first: pages.first ?? data,
    }
  }

  /** Asks for the page that follows these, or for all up to so many rows. The list stays as it is until they have come. */
  async function load(from: Pages<Data, Row>, upTo = 0) {
    const { round } = state
    const before = written
    let pages: Pages<Data, Row> | undefined = from
    state.isAsking = true
    do {
      pages = await withNext(pages)
      if (round !== state.round) return
    } while (pages && !pages.isWhole && pages.passed < upTo)

    // So may the pages that had come before it.
    if (upTo && written > before) return load(from, upTo)
    state.isAsking = false
    if (pages) Object.assign(state, pages, { shown: Math.max(state.shown, from.rows.length + step) })
    // The old rows don't pass for something else.
    else if (!isEqual(from.source, state.source)) Object.assign(state, nothing())
  }

  /** Read before anything is waited for: the tab or a filter may be another one by then. */
  const sourceNow = (): Source => ({ name: toValue(name), params: { ...toValue(options.params) } })

  /** What was asked for last, also where it hasn't come yet. */
  let asked: Source | undefined

  function begin(source: Source | undefined, upTo?: number) {
    asked = source
    state.round += 1
    return load({ ...nothing(), source }, upTo)
  }

  const reload = () => begin(sourceNow())
  const refresh = () => begin(sourceNow(), state.passed)

  function restart() {
    Object.assign(state, nothing())
    return reload()
  }

  function end() {
    Object.assign(state, nothing(), { isWhole: true, isAsking: false, round: state.round + 1 })
  }

  async function loadingData() {
    const { round, shown, rows, isAsking, isWhole, passed } = state
    if (shown < rows.length) {
      state.shown += step
      return
    }
    if (isAsking || isWhole) return
    // The first page has got lost.
    if (!passed) return reload()
    state.isAsking = true
    await wait(delay)
    if (round === state.round) await load(state)
  }

  /** The row's place; -1: it has left the list. */
  function placeOf(row: Row) {
    const at = state.rows.indexOf(row)
    // It may have come anew since.
    return at < 0 && idOf(row) !== undefined ? state.rows.findIndex(one => idOf(one) === idOf(row)) : at
  }

  async function renew(row: Row) {
    const { round, source } = state
    if (options.id) {
      const at = placeOf(row)
      if (at < 0) return
      const from = at - at % pageSize
      const page = await withNext({ ...nothing(), source, passed: from }, false)
      if (!page || round !== state.round) return
      const old = state.rows.slice(from, from + pageSize)
      if (areSame(page.rows, old)) {
        old.forEach((row, place) => Object.assign(row as object, page.rows[place]))
        return
      }
    }
    await begin(asked, state.passed)
  }

  function remove(row: Row) {
    const at = placeOf(row)
    if (at < 0) return
    state.rows = state.rows.filter((_, place) => place !== at)
    // The page that is asked for next may really be that one once more.
    state.latest = []
    // The others have moved up: the next page begins one row earlier.
    if (options.id) state.passed -= 1
    // What doesn't fill the screen has no bottom to be reached.
    if (state.rows.length < screenful) void loadingData()
  }

  return { state, loadingData, reload, refresh, restart, end, renew, remove }
}
