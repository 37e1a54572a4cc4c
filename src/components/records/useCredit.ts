import { onReachBottom, onShow } from '@dcloudio/uni-app'
import type { ComputedRef, Ref } from 'vue'
import { computed, ref, shallowRef, toValue, watch } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import type { AppEvents } from '@/common/events'
import type { Figure } from '@/common/records'
import { useAnswer } from '@/composables/useAnswer'
import { useEvent } from '@/composables/useEvent'
import type { RowOf as ListedRowOf, LoadStatus, PagedListOptions } from '@/composables/usePagedList'
import { usePagedList } from '@/composables/usePagedList'

type Params = Record<string, unknown>

/** A name with its figure: `['累计获得', gain_total]`. */
export type Fact = readonly [name: string, value: Figure | undefined]

/** What the coloured card shows. A figure that isn't known is "--". */
export interface CreditCard {
  label?: string
  value?: Figure
  /** Other figures, beneath it. */
  facts?: readonly Fact[]
  /** In place of the purse. */
  picture?: string
  again?: () => void
}

export interface CreditAction {
  /** Empty while it isn't known whether there is such an action: its place is kept. */
  text: string
  run: () => void
}

/** One record as its row shows it. */
export interface RecordLine {
  title?: string
  time?: string
  /** Signed. A gain gets its plus and stands out. */
  amount?: Figure
  /** Whether it stands out, where that isn't told by its sign. */
  gain?: boolean
  /** Under the amount: "余额：12.50". */
  note?: string
  /** Further lines under the title. */
  facts?: readonly Fact[]
  picture?: string
}

/** What the user has narrowed the records to; empty texts where he hasn't. */
export interface RecordsFilter {
  type: Figure
  /** "2026-06" */
  month: string
  /** "2026-06-01" */
  start: string
  end: string
}

export interface Choice {
  name: string
  value: Figure
}

/** The rows that an answer holds, where its type tells. */
type RowOf<Data> = Data extends { lists: (infer Row)[] } ? Row : ListedRowOf<Data>

interface RecordsSettings<Data, Row> {
  /** On its tab, where there are several; a function where it names a credit. */
  tab?: string | (() => string)
  line: (row: Row) => RecordLine
  params?: (filter: RecordsFilter) => Params
  /** Where the rows are, when neither in `list`, `lists` nor in the answer itself. */
  rows?: (data: Data) => Row[] | undefined
  /** A tap on a row. */
  open?: (row: Row) => void
}

/** Made by `records`, which knows the types. */
export interface Records {
  endpoint: EndpointName
  tab: string | (() => string)
  line: (row: unknown) => RecordLine
  params: (filter: RecordsFilter) => Params
  rows: (data: unknown) => unknown[] | undefined
  open?: (row: unknown) => void
}

function rowsIn(data: unknown) {
  const { list, lists } = (data ?? {}) as { list?: unknown[], lists?: unknown[] }
  return Array.isArray(data) ? data as unknown[] : list ?? lists
}

/** A list of records: `records('getSanSc_pointLog', { line: ({ remark, balance }) => ({ title: remark, amount: balance }) })`. */
export function records<Name extends EndpointName, Row = RowOf<DataOf<Name>>>(
  endpoint: Name,
  settings: RecordsSettings<DataOf<Name>, Row>,
) {
  return { tab: '', params: () => ({}), rows: rowsIn, ...settings, endpoint } as Records
}

/** In the place of an action that may come. */
export const awaitedAction: CreditAction = { text: '', run: () => {} }

export interface CreditSettings<Name extends EndpointName> {
  /** Where the figures come from. Where that is the records' endpoint too, they come with the records. */
  figures?: Name
  /** Asked with the figures as they are known: none at first. */
  card: (figures: Partial<DataOf<Name>>) => CreditCard
  actions?: (figures: Partial<DataOf<Name>>) => CreditAction[]
  /** One list, or several under tabs; a function where the query decides. */
  records: Records | Records[] | (() => Records | Records[])
  /** Over the choice of types. */
  typesTitle?: string
  /** Filters. The first type stands for all. */
  types?: readonly Choice[] | ((figures: Partial<DataOf<Name>>) => readonly Choice[])
  dates?: 'month' | 'range'
  /** On the key that opens them, while none are chosen. */
  datesName?: string
  /** The month at the beginning; then there is no way to ask for all. */
  month?: string
  /** Something was done with the credit elsewhere. */
  changed?: keyof AppEvents
  /** With `immediate: false` the page begins by `refresh`, when it knows its query. */
  paging?: Pick<PagedListOptions<unknown, unknown>, 'pageSize' | 'sizeKey' | 'pageKey' | 'delay' | 'immediate'>
}

/** What `<CreditPage>` draws. */
export interface CreditView {
  card: ComputedRef<CreditCard>
  actions: ComputedRef<CreditAction[]>
  tabs: ComputedRef<{ name: string, value: number }[]>
  tab: Ref<number>
  types: ComputedRef<readonly Choice[]>
  typesTitle: string
  type: Ref<Figure>
  dates?: 'month' | 'range'
  datesName?: string
  month: Ref<string>
  needsMonth: boolean
  range: Ref<[start: string, end: string]>
  lines: ComputedRef<RecordLine[]>
  status: ComputedRef<LoadStatus>
  /** Absent where rows lead nowhere. */
  open: ComputedRef<((at: number) => void) | undefined>
  more: () => void
}

/** A credit with its records. The figures are asked for whenever the page is shown, and the records follow them. */
export function useCredit<Name extends EndpointName>(settings: CreditSettings<Name>) {
  type Figures = Partial<DataOf<Name>>
  const { paging, dates, changed } = settings
  const sources = computed(() => [toValue(settings.records)].flat())

  const tab = ref(0)
  const type = ref<Figure>('')
  const month = ref(settings.month ?? '')
  const range = ref<[string, string]>(['', ''])
  const source = computed(() => sources.value[tab.value])

  const { list, loadStatus, first, loadingData, reload, restart } = usePagedList<EndpointName, unknown>(() => source.value.endpoint, {
    ...paging,
    params: () => source.value.params({ type: type.value, month: month.value, start: range.value[0], end: range.value[1] }),
    rows: data => source.value.rows(data),
  })
  watch([tab, type, month, range], restart)
  onReachBottom(loadingData)

  const figures = shallowRef<Figures>()
  const failed = ref(false)
  let refresh: () => unknown = reload

  if (settings.figures && !sources.value.some(({ endpoint }) => endpoint === settings.figures)) {
    const asked = useAnswer(settings.figures)
    refresh = asked.load
    onShow(asked.load)
    watch(asked.failed, value => failed.value = Boolean(value))
    watch(asked.data, (value, before) => {
      figures.value = value as Figures
      // The first records come beside the first figures.
      if (before && JSON.stringify(value) !== JSON.stringify(before)) void reload()
    })
  }
  else {
    watch(first, value => figures.value = { ...figures.value, ...value as Figures })
  }
  if (changed) useEvent(changed, () => void refresh())

  const known = computed(() => figures.value ?? {} as Figures)

  function more() {
    if (failed.value) void refresh()
    loadingData()
  }

  const credit: CreditView = {
    card: computed(() => ({ ...settings.card(known.value), again: () => void refresh() })),
    actions: computed(() => settings.actions?.(known.value) ?? []),
    tabs: computed(() => sources.value.length > 1 ? sources.value.map(({ tab }, value) => ({ name: toValue(tab), value })) : []),
    tab,
    types: computed(() => typeof settings.types === 'function' ? settings.types(known.value) : settings.types ?? []),
    typesTitle: settings.typesTitle ?? '选择类型',
    type,
    dates,
    datesName: settings.datesName,
    month,
    needsMonth: settings.month !== undefined,
    range,
    lines: computed(() => list.value.map(source.value.line)),
    status: computed(() => failed.value && typeof loadStatus.value === 'string' ? 'loadmore' : loadStatus.value),
    open: computed(() => source.value.open && (at => source.value.open?.(list.value[at]))),
    more,
  }
  /** The figures are on their way: what depends on them keeps its place. */
  const waiting = computed(() => !figures.value && !failed.value)

  return { credit, figures: known, waiting, refresh }
}
