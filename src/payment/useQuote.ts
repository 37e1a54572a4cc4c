import { onUnload } from '@dcloudio/uni-app'
import { computed, ref, shallowRef } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import { showLoad, showToast } from '@/common/feedback'
import { $http, reasonOf } from '@/common/http'
import type { Figure } from '@/common/records'
import { useInFront } from '@/composables/useInFront'

/** What a page gets of its quote: `undefined` where there is none. */
export type Quoted<Quote extends EndpointName> = [Quote] extends [never] ? undefined : DataOf<Quote>

export interface QuoteOptions<Quote extends EndpointName> {
  name: Quote
  params: () => Record<string, unknown>
  /** What the page can't sell without, where that isn't all of the quote. An answer that lacks it is no quote. */
  needs?: (quote: Quoted<Quote>) => unknown
  /**
   * A new quote has been taken over. `isSame`: its figures are those that stood there, and what the buyer has chosen by
   * them still counts.
   */
  then?: (quote: Quoted<Quote>, isSame: boolean) => void
  /**
   * The server doesn't sell this: its reason, in place of the toast that there is without a handler. A refused change
   * of pieces is no reason to leave: it is undone, with a toast.
   */
  refused?: (reason: string) => void
}

interface Piece {
  goods_id: Figure
  number: Figure
  price?: Figure
}

/**
 * The order line that each row of a quote stands for. The quote names only the goods, of which several SKUs may be bought: their pieces
 * and price tell them apart, and where these are the same, their order.
 */
export function linesBehind<Row extends Piece, Line extends Piece>(rows: readonly Row[], lines: readonly Line[]) {
  const found = new Map<Row, Line>()
  const left = [...lines]
  const match = (fits: (row: Row, line: Line) => boolean) => {
    for (const row of rows.filter(row => !found.has(row))) {
      const at = left.findIndex(line => String(line.goods_id) === String(row.goods_id) && fits(row, line))
      if (at >= 0) found.set(row, left.splice(at, 1)[0])
    }
  }
  const hasNumber = (row: Row, line: Line) => Number(row.number) === Number(line.number)
  match((row, line) => hasNumber(row, line) && Number(row.price) === Number(line.price))
  match(hasNumber)
  match(() => true)
  return found
}

/** What a buyer goes by in a quote: all but what is new each time. */
const figuresOf = (quote: unknown) => JSON.stringify(quote, (key, value: unknown) =>
  /(^|_)(ids?|key|no|sn|time|at|stock|seconds)$|(Id|Key|No|Time)$/.test(key) ? undefined : value)

/**
 * What the server wants for what is on the page, for `useCheckout`. `isOrdered`: something is, by the quote on the screen.
 * `renewed`: there is another quote now, by which nothing is.
 */
export function useQuote<Quote extends EndpointName>(
  source: QuoteOptions<Quote> | undefined,
  isOrdered: () => boolean,
  renewed: () => void,
) {
  const quote = shallowRef<Quoted<Quote>>()
  const inFront = useInFront()

  /** Grows with each question; only the answer to the newest counts. */
  const round = ref(0)
  const answered = ref(0)
  const quoting = computed(() => round.value !== answered.value)
  const failed = computed(() => round.value > 0 && !quoting.value && quote.value === undefined)
  onUnload(() => void ++round.value)

  /** What the quote on the screen was asked with. */
  let quotedFor = ''
  /** The lines changed since then, with their pieces at that time. */
  const changed = new Map<{ number: number }, number>()

  /**
   * Answers whether there is a new quote, and whether it has the figures of the one before. What is ordered keeps its own,
   * unless `anyway`.
   */
  async function request(anyway = false): Promise<'new' | 'same' | false> {
    if (!source) return false
    const params = source.params()
    const asked = JSON.stringify(params)
    if (isOrdered() && asked === quotedFor && !anyway) {
      // Back to what was ordered: an answer for anything else comes too late.
      answered.value = ++round.value
      changed.clear()
      return false
    }

    const mine = ++round.value
    if (quote.value !== undefined) showLoad('计算中...', false)
    const refused = changed.size ? undefined : source.refused
    const answer = await $http.request(source.name, params, { warning: refused ? 'network' : true, read: true })
    if (mine !== round.value) return false
    answered.value = mine

    if (answer?.code === 200 && answer.data && (!source.needs || source.needs(answer.data as Quoted<Quote>))) {
      const isSame = quote.value !== undefined && figuresOf(answer.data) === figuresOf(quote.value)
      quote.value = answer.data as Quoted<Quote>
      quotedFor = asked
      changed.clear()
      renewed()
      source.then?.(answer.data as Quoted<Quote>, isSame)
      return isSame ? 'same' : 'new'
    }
    changed.forEach((number, line) => line.number = number)
    changed.clear()
    // Where there is no quote yet, the page says so itself.
    if (answer?.code === 200 && quote.value !== undefined) showToast('暂时无法计算价格，请稍后重试')
    // Who has left isn't told any more, nor led back from where he is now.
    if (refused && answer && answer.code !== 200 && await inFront() && mine === round.value) refused(reasonOf(answer))
    return false
  }

  return {
    quote,
    quoting,
    failed,
    request,
    /** The quote on the screen is for what stands there. */
    isCurrent: () => !source || (quote.value !== undefined && JSON.stringify(source.params()) === quotedFor),
    /** It can't be ordered by any more: the next tap brings a new one. */
    spend: () => quotedFor = '',
    /** Changes the pieces of one line. A refusal puts back what the quote on the screen was made for. */
    change: (line: { number: number }, number: number) => {
      if (!changed.has(line)) changed.set(line, line.number)
      line.number = number
    },
  }
}
