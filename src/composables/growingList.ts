import type { Ref } from 'vue'
import { reactive, toRaw, toValue } from 'vue'
import type { DataOf, EndpointName, Way } from '@/common/endpoints'
import { showToast } from '@/common/feedback'
import { $http, reasonOf, written } from '@/common/http'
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
  /** All rows are wanted, not only those that are seen: each page is asked for as soon as the one before it has come. */
  whole?: boolean
  /** For servers that page by a token, or tell whether more follows: what asks for the next page besides its number; nothing at the end. */
  next?: (data: Data) => Params | undefined
  /** What a row is known by, and no other. One that is there already isn't added again, and `renew` and `remove` find it. */
  id?: (row: Row) => unknown
  /** The server gives no first page, which the page tells in place of the toast. A lost answer is no refusal. */
  refused?: () => void
}

/** Rows are drawn in steps of so many: some servers answer with all that they have. */
const step = 50

/** So many fill a screen. */
export const screenful = 6

/** The list ends when so many pages in succession have brought no new row. */
const mostInVain = 3

/**
 * A page with fewer rows than were asked for is the last one. Except where one or two are missing, which the server may have left out, and
 * where there are 10, 15, 20 …: some servers give no more at a time.
 */
const isShort = (count: number, pageSize: number) => count < pageSize - 2 && !(count >= 10 && count % 5 === 0)

/** What a list is asked for with, from its first page on. */
interface Source { name: EndpointName, params: Params }

/** What has come of a list. */
interface Pages<Data, Row> {
  source?: Source
  rows: Row[]
  /** All rows of the latest page. */
  latest: Row[]
  /** So many of the server's rows have been asked for. The next page begins behind them. */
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
  /** Why the server has refused the latest page. */
  refusal?: string
  /** Grows whenever the list begins anew: what was asked for before that is dropped. */
  round: number
}

const nothing = () =>
  ({ source: undefined, rows: [], latest: [], passed: 0, next: undefined, isWhole: false, shown: 0, refusal: undefined })

const isEqual = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

/** Makes a record say what the new one says, also where that has left a field out. It stays the same object: a page may hold on to it. */
function update(old: object, fresh: object) {
  for (const field of Object.keys(old)) if (!(field in fresh)) Reflect.deleteProperty(old, field)
  Object.assign(old, fresh)
}

/** One list, as `usePagedList` gives it to pages. */
export function growingList<Name extends EndpointName, Row>(
  name: Name | Ref<Name> | (() => Name),
  options: ListOptions<DataOf<Name>, Row> & Way<Name>,
) {
  type Data = DataOf<Name>
  const { method, pageSize = 10, pageKey = 'page', sizeKey = 'page_size', delay = 200, whole = false } = options
  const state = reactive({ ...nothing(), isAsking: false, round: 0 }) as State<Data, Row>

  /**
   * What a row is recognised by when it comes again: its `id` from the options, else all that it says, provided that it has an `id` of its
   * own. Nothing where it has none, for then another row may say just the same.
   */
  function idOf(row: Row) {
    if (options.id) return options.id(row) ?? undefined
    return (row as { id?: Figure } | null)?.id ? JSON.stringify(row) : undefined
  }

  const areSame = (some: Row[], others: Row[]) => isEqual(some.map(row => idOf(row) ?? row), others.map(row => idOf(row) ?? row))

  function rowsOf(data: Data | null) {
    // Where there is nothing, some servers answer with nothing.
    if (!data) return []
    const rows = options.rows ? options.rows(data) : (data as { list?: unknown }).list ?? data
    return Array.isArray(rows) ? rows as Row[] : []
  }

  /** Asks for the page that follows these. */
  const ask = ({ source, passed, next }: Pages<Data, Row>, warning: false | 'network') => $http.request(
    source?.name as Name,
    { [pageKey]: Math.floor(passed / pageSize) + 1, ...(sizeKey && { [sizeKey]: pageSize }), ...source?.params, ...next },
    { method, read: true, warning },
  )

  /** What asks for the page after this one, besides its number; nothing at the end. */
  function followingOf(data: Data, count: number): Params | undefined {
    if (options.next) return options.next(data)
    // Some servers name the next page, or 0 at the end.
    const { next_page } = data as { next_page?: Figure | null }
    if ((next_page ?? '') !== '') return Number(next_page) ? { [pageKey]: next_page } : undefined
    return isShort(count, pageSize) && !hasGaps(data) ? undefined : {}
  }

  /** Some servers know no pages, and give the same rows each time. But where most are alike, others like them may really follow. */
  const isRepeated = (rows: Row[], latest: Row[]) =>
    areSame(rows, latest) && new Set(rows.map(row => JSON.stringify(row))).size > rows.length / 2

  /** These with the page that has come. */
  function withPage(pages: Pages<Data, Row>, data: Data | null): Pages<Data, Row> {
    const page = rowsOf(data)
    const isEnd = !data || !page.length || isRepeated(page, pages.latest)
    // If rows have been added before these, all others have moved on, and some come a second time.
    const known = new Set(toRaw(pages.rows).map(idOf))
    const added = isEnd ? [] : page.filter(row => idOf(row) === undefined || !known.has(idOf(row)))
    const next = isEnd ? undefined : followingOf(data, page.length)
    return {
      source: pages.source,
      rows: [...pages.rows, ...added],
      latest: page,
      passed: (Math.floor(pages.passed / pageSize) + 1) * pageSize,
      next,
      isWhole: !next,
      first: pages.first ?? data ?? undefined,
    }
  }

  /** Asks for the page that follows these, or for all up to so many rows. The list stays as it is until they have come. */
  async function load(from: Pages<Data, Row>, upTo = 0): Promise<void> {
    const { round, first } = state
    const before = written
    let pages = from
    let inVain = 0
    state.isAsking = true
    do {
      const answer = await ask(pages, 'network')
      if (round !== state.round) return
      if (answer?.code !== 200) {
        const refusal = answer && reasonOf(answer)
        // The old rows don't pass for something else.
        if (!isEqual(from.source, state.source)) Object.assign(state, nothing())
        Object.assign(state, { refusal, isAsking: false })
        if (refusal && options.refused && !pages.passed) options.refused()
        else if (refusal) showToast(refusal)
        return
      }
      const { length } = pages.rows
      pages = withPage(pages, answer.data)
      inVain = pages.rows.length > length ? 0 : inVain + 1
      if (inVain === mostInVain) pages.isWhole = true
      // The first page is shown while the others are still coming.
      if (!state.rows.length) Object.assign(state, pages, { shown: step })
    } while (!pages.isWhole && (inVain || whole || pages.passed < upTo))

    // Something has been written meanwhile, and these may not know of it yet. Only the very first rows are shown all the same.
    if (written > before && first) return load(from, upTo)
    Object.assign(state, pages, { refusal: undefined, isAsking: false, shown: Math.max(state.shown, from.rows.length + step) })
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
    // The first page hasn't come, or has lost all its rows.
    if (!passed) return reload()
    state.isAsking = true
    await wait(delay)
    if (round === state.round) await load(state)
  }

  /** The row's place; -1: it has left the list. */
  function placeOf(row: Row) {
    const at = state.rows.indexOf(row)
    // The list may have been asked for again since, and hold a new record of it.
    return at < 0 && idOf(row) !== undefined ? state.rows.findIndex(one => idOf(one) === idOf(row)) : at
  }

  function remove(row: Row) {
    const at = placeOf(row)
    if (at < 0) return
    state.rows = state.rows.filter((_, place) => place !== at)
    // The rows behind it have moved up: the next page begins one row earlier, and may be the same as the latest.
    if (idOf(row) !== undefined) Object.assign(state, { passed: Math.max(state.passed - 1, 0), latest: [] })
    // A list that doesn't fill the screen can't be scrolled to its end.
    if (state.rows.length < screenful) void loadingData()
  }

  async function renew(row: Row): Promise<void> {
    if (!options.id) return begin(asked, state.passed)
    const { round, source } = state
    const at = placeOf(row)
    if (at < 0) return
    const before = written
    const from = at - at % pageSize
    const answer = await ask({ ...nothing(), source, passed: from }, false)
    if (answer?.code !== 200 || round !== state.round) return
    if (written > before) return renew(row)

    const page = rowsOf(answer.data)
    // If it has left the list, those behind it have moved up.
    const isGone = !page.some(one => idOf(one) === idOf(row))
    const old = state.rows.filter((_, place) => !isGone || place !== placeOf(row)).slice(from, from + pageSize)
    // At its end the page may have rows that the list doesn't have yet. If others have come or gone, too, no row stands where it did.
    if (!areSame(state.isWhole ? page : page.slice(0, old.length), old)) return begin(asked, state.passed)
    if (isGone) remove(row)
    old.forEach((one, place) => update(one as object, page[place] as object))
  }

  return { state, loadingData, reload, refresh, restart, end, renew, remove }
}
