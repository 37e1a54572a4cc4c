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
  /** All values of every specification, where the server lists them. A combination may then be missing. */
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

  function specsOf(sku: Sku) {
    // A specification without a value is none.
    const listed = specs(sku).filter(spec => spec?.spec_value != null)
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
    const listed = levels?.() ?? []
    if (listed.length) {
      return list.value.find(entry => listed.every(({ name, values }) => valueOf(entry, name) === values[0])) ?? list.value[0]
    }
    const groups = valuesAt(0, list.value).map(value => list.value.filter(entry => valueAt(entry, 0) === value))
    return groups.flat().find(isInStock) ?? groups[0]?.[0] ?? list.value[0]
  })

  function valueOf(entry: Entry | undefined, name: string) {
    return entry?.specs.find(spec => spec.spec_name === name)?.spec_value
  }

  const picked = ref(-1)
  const current = computed(() => list.value[picked.value] ?? start.value)
  const reset = () => void (picked.value = -1)
  watch(list, reset)

  /** The SKUs that a tap on the value could mean. */
  function meant(row: number, value: string) {
    const listed = levels?.()
    if (listed) return list.value.filter(entry =>
      listed.every(({ name }, index) => valueOf(entry, name) === (index === row ? value : valueOf(current.value, name))))
    return list.value.filter(entry =>
      valueAt(entry, row) === value && above(row).every((chosen, index) => valueAt(entry, index) === chosen))
  }

  const above = (row: number) => current.value?.specs.slice(0, row).map(spec => spec.spec_value) ?? []

  const rows = computed<SkuRow[]>(() => {
    const listed = levels?.() ?? current.value?.specs.map((spec, row) => ({
      name: spec.spec_name,
      values: valuesAt(row, list.value.filter(entry => above(row).every((chosen, index) => valueAt(entry, index) === chosen))),
    })) ?? []
    return listed.map(({ name, values }, row) => ({
      name,
      values: values.map((value) => {
        const entries = meant(row, value)
        const pictured = numbersFirst ? entries.at(-1) : entries[0]
        return {
          value,
          picture: row === 0 ? pictureOf(pictured?.sku) : '',
          chosen: (levels ? valueOf(current.value, name) : valueAt(current.value, row)) === value,
          soldOut: entries.length > 0 && !entries.some(isInStock),
        }
      }),
    }))
  })

  /** What was chosen below stays, where that combination can be had. */
  const keeps = ({ specs }: Entry) => specs.filter(({ spec_value }, row) => spec_value === valueAt(current.value, row)).length

  function choose(row: number, value: string) {
    const entries = meant(row, value)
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
    get values() { return current.value?.specs.map(spec => spec.spec_value) ?? [] },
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
