import { onBackPress } from '@dcloudio/uni-app'
import type { Ref } from 'vue'
import { computed, reactive, ref, shallowRef } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import { showLoad, showToast } from '@/common/feedback'
import { $http, reasonOf } from '@/common/http'
import { useSubmit } from './useSubmit'

type Params = Record<string, unknown>

/** What the buyer writes, by a key of the page's choice: the shop's id. */
type Notes = Record<string | number, string>

export interface CheckoutOptions<Quote extends EndpointName, Place extends EndpointName, Order> {
  /** What the server prices. */
  quote: {
    name: Quote
    method?: 'get' | 'post'
    params: () => Params
    /** A new quote has been taken over. */
    then?: (quote: DataOf<Quote>) => void
    /**
     * The server doesn't sell this: its reason, in place of the toast that there is without a handler. A refused change
     * of pieces is no reason to leave: it is undone, with a toast.
     */
    refused?: (reason: string) => void
  }
  /** How the quoted order is placed. */
  place: {
    name: Place
    params: (quote: DataOf<Quote>, notes: Notes) => Params
    /** The placed order as the payment needs it. */
    order: (placed: DataOf<Place>, quote: DataOf<Quote>) => Order
  }
  /** What still stops the buyer, as the text of a toast. Asked at each tap on the pay button. */
  check?: (quote: DataOf<Quote>) => string | undefined | false
  /** Opens the payment of a placed order: `order => pay.value?.start({ … })`. */
  pay: (order: Order, quote: DataOf<Quote>) => unknown
}

export interface Checkout<Quote, Order> {
  /** The newest quote; `undefined` until the first has come. */
  quote: Ref<Quote | undefined>
  /** A quote is on its way: figures on the screen are about to change. */
  quoting: Ref<boolean>
  /** There is no quote, and none on its way: the page offers to `ask` again. */
  failed: Ref<boolean>
  /** The order placed for what is on the screen, if there is one. */
  order: Ref<Order | undefined>
  /** A new quote leaves them alone. */
  notes: Notes
  /** Asks for a quote. For `onShow` too: nothing is asked while an order is placed for the same goods and address. */
  ask: () => Promise<void>
  /** Changes the pieces of one line and asks anew. A refusal puts back what the quote on the screen was made for. */
  changeNumber: (line: { number: number }, number: number) => Promise<void>
  /**
   * The pay button: places the order once for each quote, then opens its payment; later taps pay the same order. Where a
   * new quote is needed first, it only brings that: nobody pays a price that he hasn't seen.
   */
  submit: () => Promise<void>
  submitting: Ref<boolean>
}

/**
 * The order line that a row of the quote stands for. The quote names only the goods, of which several SKUs may be
 * bought: the second row of a goods is the second line with it.
 */
export function lineOf<Row extends { goods_id: unknown }, Line extends { goods_id: unknown }>(row: Row, rows: Row[], lines: Line[]) {
  const same = (other: { goods_id: unknown }) => String(other.goods_id) === String(row.goods_id)
  return lines.filter(same)[rows.filter(same).indexOf(row)]
}

/** The steps of a page that turns chosen goods into a placed order and hands it to the payment. */
export function useCheckout<Quote extends EndpointName, Place extends EndpointName, Order>(
  { quote: source, place, check, pay }: CheckoutOptions<Quote, Place, Order>,
): Checkout<DataOf<Quote>, Order> {
  const quote = shallowRef<DataOf<Quote>>()
  const order = shallowRef<Order>()
  const notes = reactive<Notes>({})

  /** Grows with each question; only the answer to the newest counts. */
  const round = ref(0)
  const answered = ref(0)
  const quoting = computed(() => round.value !== answered.value)
  const failed = computed(() => round.value > 0 && !quoting.value && quote.value === undefined)

  /**
   * What the quote on the screen was asked with, and what an order was sent off with. The server may have that order
   * though no answer came: asked again with the same terms, it gives the same one.
   */
  let quotedFor = ''
  let placedFor = ''
  /** The lines changed since that quote, with their pieces then. */
  const changed = new Map<{ number: number }, number>()

  async function request(anyway: boolean) {
    const params = source.params()
    const asked = JSON.stringify(params)
    if (placedFor && asked === quotedFor && !anyway) {
      // Back to what was ordered: an answer for anything else comes too late.
      answered.value = ++round.value
      changed.clear()
      return
    }

    const mine = ++round.value
    if (quote.value !== undefined) showLoad('计算中...', false)
    const refused = changed.size ? undefined : source.refused
    const answer = await $http[source.method ?? 'post'](source.name, params, { warning: refused ? 'network' : true })
    if (mine !== round.value) return
    answered.value = mine

    if (answer?.code === 200) {
      quote.value = answer.data
      order.value = undefined
      quotedFor = asked
      placedFor = ''
      changed.clear()
      source.then?.(answer.data)
      return
    }
    changed.forEach((number, line) => line.number = number)
    changed.clear()
    if (answer) refused?.(reasonOf(answer))
  }

  /** The order on its way to the server. What it is made of stays as it is until it is there. */
  let placing: Promise<unknown> | undefined
  // Who left now would take it for not placed, and order again.
  onBackPress(() => {
    if (placing) showLoad()
    return placing !== undefined
  })

  async function ask() {
    if (placing) await placing
    await request(false)
  }

  function changeNumber(line: { number: number }, number: number) {
    if (placing || number === line.number) return Promise.resolve()
    if (!changed.has(line)) changed.set(line, line.number)
    line.number = number
    return ask()
  }

  async function placeOrder(quoted: DataOf<Quote>) {
    const params = place.params(quoted, notes)
    placedFor = JSON.stringify(params)
    showLoad()
    const answer = await $http.post(place.name, params, { warning: 'network' })
    if (answer?.code === 200) {
      order.value = place.order(answer.data, quoted)
    }
    else if (answer) {
      // Refused for good, like a quote that has grown old: the next tap brings a new one.
      placedFor = quotedFor = ''
      showToast(reasonOf(answer))
    }
  }

  const { busy: submitting, submit } = useSubmit(async () => {
    if (quoting.value) {
      showToast('计算中...')
      return
    }
    // One quote makes one order: other terms than it was placed with need a new one.
    const isSpent = placedFor !== '' && quote.value !== undefined && JSON.stringify(place.params(quote.value, notes)) !== placedFor
    // After a quote that never came, the figures on the screen are not those of what is bought.
    if (quote.value === undefined || isSpent || JSON.stringify(source.params()) !== quotedFor) {
      await request(isSpent)
      return
    }
    const hindrance = check?.(quote.value)
    if (hindrance) {
      showToast(hindrance)
      return
    }
    if (order.value === undefined) {
      placing = placeOrder(quote.value).finally(() => placing = undefined)
      await placing
    }
    if (order.value === undefined) return
    // Not awaited: another app may never tell how it went, and the button must stay alive.
    void pay(order.value, quote.value)
  })

  return { quote, quoting, failed, order, notes, ask, changeNumber, submit, submitting }
}
