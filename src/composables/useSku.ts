import type { MaybeRefOrGetter } from 'vue'
import { computed, ref, toValue, watch } from 'vue'
import { showToast } from '@/common/feedback'
import type { Figure } from '@/common/records'

/** One value of one specification, as the server lists them at a SKU. */
export interface SkuSpec {
  spec_name: string
  spec_value: string
  /** 1 is the first level; some servers give none. */
  level?: Figure
}

/** The values of one specification, in the order in which they are shown. */
export interface SkuLevel {
  name: string
  values: string[]
}

type Field<Sku> = Extract<keyof Sku, string>

export interface SkuOptions<Sku> {
  /** The specification that stands on top: the one of level 1, or the last that a SKU lists. */
  top?: 'level' | 'last'
  /** On top, values that are whole numbers come first, rising; off: all stand as the server lists them. */
  numbersFirst?: boolean
  /** The SKU's specifications, when neither in `spec_values` nor in `spec_param`. */
  specs?: (sku: Sku) => SkuSpec[]
  /** All values of every specification, where the server lists them. All can be chosen then, whatever stands above them. */
  levels?: () => SkuLevel[]
  /** Fields that hold price, points, stock and picture, when other than `price`, `points`, `stock` and `spec_img`. */
  price?: Field<Sku>
  points?: Field<Sku>
  stock?: Field<Sku>
  picture?: Field<Sku>
  /** Pieces in one purchase. `min` and `max` both 1: the quantity is fixed. */
  min?: () => Figure | undefined
  max?: (sku: Sku | undefined) => Figure | undefined
  step?: () => Figure | undefined
}

export interface SkuRow {
  name: string
  values: { value: string, picture: string, chosen: boolean, soldOut: boolean }[]
}

/** What the buyer chooses on a goods page. `<q-sku :choice="choice">` shows it. */
export interface SkuChoice<Sku> {
  /** The chosen SKU; the only one of a goods without specifications. `undefined` until the SKUs are there. */
  readonly chosen: Sku | undefined
  readonly rows: SkuRow[]
  /** The chosen values, from the top. */
  readonly values: string[]
  readonly price: Figure
  readonly points: number
  readonly stock: number
  readonly picture: string
  quantity: number
  readonly min: number
  readonly max: number
  readonly step: number
  choose: (row: number, value: string) => void
  /** Back to the SKU that stood there first; the quantity stays. */
  reset: () => void
  /** The chosen SKU when it can be bought in this quantity; else the buyer is told why not. */
  take: () => Sku | undefined
}

const isWhole = (text: string) => /^(0|[1-9]\d*)$/.test(text)

/** Whole numbers in front, rising; everything else as it came. */
function numbersInFront(values: string[]) {
  return [...values.filter(isWhole).sort((a, b) => Number(a) - Number(b)), ...values.filter(value => !isWhole(value))]
}

function listedSpecs(sku: object) {
  const { spec_values, spec_param } = sku as { spec_values?: SkuSpec[], spec_param?: SkuSpec[] }
  return spec_values ?? spec_param ?? []
}

/** The choice among the SKUs of a goods, with one, two or more specifications. */
export function useSku<Sku extends object>(skus: MaybeRefOrGetter<Sku[] | undefined>, options: SkuOptions<Sku> = {}): SkuChoice<Sku> {
  const { top = 'level', numbersFirst = true, specs = listedSpecs, levels, min, max, step } = options

  const read = (sku: Sku | undefined, field: string) => (sku as Record<string, unknown> | undefined)?.[field]
  const stockOf = (sku: Sku | undefined) => Number(read(sku, options.stock ?? 'stock') ?? (sku ? Infinity : 0))
  const pictureOf = (sku: Sku | undefined) => String(read(sku, options.picture ?? 'spec_img') ?? '')

  /** In the order of the rows. Where the server lists the values, a SKU may lack one. */
  function specsOf(sku: Sku): (SkuSpec | undefined)[] {
    // A specification without a value is none.
    const listed = specs(sku).filter(spec => spec?.spec_value != null)
    if (levels) return levels().map(({ name }) => listed.find(({ spec_name }) => spec_name === name))
    if (top === 'last') return listed.reverse()
    return listed.sort((a, b) => Number(a.level ?? 0) - Number(b.level ?? 0))
  }

  const list = computed(() => (toValue(skus) ?? []).map(sku => ({ sku, specs: specsOf(sku) })))
  type Entry = (typeof list.value)[number]
  const valueAt = (entry: Entry | undefined, row: number) => entry?.specs[row]?.spec_value

  const isInStock = ({ sku }: Entry) => stockOf(sku) > 0

  function valuesAt(row: number, entries: Entry[]) {
    const values = [...new Set(entries.flatMap(entry => valueAt(entry, row) ?? []))]
    return row === 0 && numbersFirst ? numbersInFront(values) : values
  }

  const start = computed(() => {
    const first = levels && list.value.find(entry => levels().every(({ values }, row) => valueAt(entry, row) === values[0]))
    const byValue = valuesAt(0, list.value).map(value => list.value.filter(entry => valueAt(entry, 0) === value))
    const entries = [first ?? [], ...byValue, list.value].flat()
    return entries.find(isInStock) ?? entries[0]
  })

  const picked = ref(-1)
  const current = computed(() => list.value[picked.value] ?? start.value)
  const reset = () => void (picked.value = -1)
  watch(list, reset)

  /** What can be chosen in a row: with the values that are chosen above it, or any. */
  const offered = (row: number) => levels
    ? list.value
    : list.value.filter(entry => entry.specs.slice(0, row).every((_, above) => valueAt(entry, above) === valueAt(current.value, above)))

  const rows = computed<SkuRow[]>(() => {
    const listed = levels?.() ?? current.value?.specs.map((spec, row) => ({ name: spec?.spec_name ?? '', values: valuesAt(row, offered(row)) })) ?? []
    return listed.map(({ name, values }, row) => ({
      name,
      values: values.map((value) => {
        const entries = offered(row).filter(entry => valueAt(entry, row) === value)
        const pictured = numbersFirst ? entries.at(-1) : entries[0]
        return {
          value,
          picture: row === 0 ? pictureOf(pictured?.sku) : '',
          chosen: valueAt(current.value, row) === value,
          soldOut: entries.length > 0 && !entries.some(isInStock),
        }
      }),
    }))
  })

  /** How many of the chosen values stay with it. */
  const keeps = ({ specs }: Entry) => specs.filter((spec, row) => spec?.spec_value === valueAt(current.value, row)).length

  function choose(row: number, value: string) {
    const entries = offered(row).filter(entry => valueAt(entry, row) === value)
    const [entry] = entries.filter(isInStock).sort((one, other) => keeps(other) - keeps(one))
    if (entry) picked.value = list.value.indexOf(entry)
    else if (!entries.length) showToast('未找到此规格商品')
  }

  const least = computed(() => Number(min?.()) || 1)
  const by = computed(() => Number(step?.()) || 1)
  /** The last step that keeps to the maximum. */
  const most = computed(() => {
    const steps = Math.floor(((Number(max?.(current.value?.sku)) || 9999) - least.value) / by.value)
    return least.value + Math.max(steps, 0) * by.value
  })
  const quantity = ref(least.value)
  watch(least, value => quantity.value = value)
  watch(most, value => quantity.value = Math.min(quantity.value, value))

  function take() {
    const sku = current.value?.sku
    if (!sku) showToast('商品规格暂不可用,请稍候再试')
    else if (stockOf(sku) < quantity.value) showToast('超出最大库存')
    else return sku
    return undefined
  }

  return {
    get chosen() { return current.value?.sku },
    get rows() { return rows.value },
    get values() { return current.value?.specs.flatMap(spec => spec?.spec_value ?? []) ?? [] },
    get price() { return read(current.value?.sku, options.price ?? 'price') as Figure ?? '--' },
    get points() { return Number(read(current.value?.sku, options.points ?? 'points') ?? 0) },
    get stock() { return stockOf(current.value?.sku) },
    get picture() { return pictureOf(current.value?.sku) },
    get quantity() { return quantity.value },
    set quantity(value) { quantity.value = value },
    get min() { return least.value },
    get max() { return most.value },
    get step() { return by.value },
    choose,
    reset,
    take,
  }
}
