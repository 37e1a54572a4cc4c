import { onBackPress, onUnload } from '@dcloudio/uni-app'
import type { Ref } from 'vue'
import { computed, reactive, ref, shallowRef, toValue } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import { requestOf } from '@/common/endpoints'
import { showLoad, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http, reasonOf } from '@/common/http'
import { currentPath } from '@/common/navigate'
import type { NewRowOptions } from '@/common/newRow'
import { watchForNew } from '@/common/newRow'
import { beginWrite, endWrite, showOrders, tellUnknown, tellUnpaid } from '@/common/outcome'
import type { Told } from '@/common/purchases'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
import { wait } from '@/common/wait'
import { useInFront } from './useInFront'
import type { PaymentOutcome } from './usePayment'
import { useReopened } from './useReopened'
import { useSubmit } from './useSubmit'

type Params = Record<string, unknown>

/** What the buyer writes, by a key of the page's choice: the shop's id. */
type Notes = Record<string | number, string>

/** What the page's functions get of the quote: `undefined` where there is none. */
type Quoted<Quote extends EndpointName> = [Quote] extends [never] ? undefined : DataOf<Quote>

export interface CheckoutOptions<Quote extends EndpointName, Place extends EndpointName, Order, Row = never> {
  /** What the server prices. Left out where the page knows the price itself. */
  quote?: {
    name: Quote
    params: () => Params
    /** What the page can't sell without, where that isn't all of the quote. An answer that lacks it is no quote. */
    needs?: (quote: Quoted<Quote>) => unknown
    /** A new quote has been taken over. `isSame`: its figures are those that stood there, and what the buyer has chosen by them still counts. */
    then?: (quote: Quoted<Quote>, isSame: boolean) => void
    /**
     * The server doesn't sell this: its reason, in place of the toast that there is without a handler. A refused change
     * of pieces is no reason to leave: it is undone, with a toast.
     */
    refused?: (reason: string) => void
  }
  /** How the order is placed. */
  place: {
    name: Place
    params: (quote: Quoted<Quote>, notes: Notes) => Params
    /** The file that goes with it, where the order is placed by an upload; `field` is its name in the form. */
    file?: () => { path: string, field: string }
    /** The placed order as the payment needs it. */
    order: (placed: DataOf<Place>, quote: Quoted<Quote>) => Order
    /**
     * The list of the orders that wait for their payment. There one is found whose answer was lost, and there it shows whether
     * the next tap can still pay it: that, or its end, may have come in the order list. Where nothing ties an order to a quote
     * it is needed, or `again`. `id`: what an order is known by.
     */
    unpaid?: Omit<NewRowOptions<Row, Order>, 'id'> & { id: (order: Order) => unknown }
    /**
     * The same without such a list. `find` is `() => watchForNew({ … })`; left out, an order with a quote is sent once more, for
     * one quote makes one order. Where nothing helps the user is shown the order list.
     */
    find?: () => Promise<() => Promise<Order | undefined>>
    /** `undefined`: the server doesn't say. */
    waits?: (order: Order) => Promise<boolean | undefined>
    /** No list shows orders that wait for their payment, and they cost nothing: where it isn't sure how one stands, the same is ordered once more. */
    again?: boolean
  }
  /** The feature's word, as the payment has it, or the route of its order list: where an order is found whose buyer has left. */
  model: Told | (() => Told)
  /** What still stops the buyer, as the text of a toast. Asked at each tap on the pay button. */
  check?: (quote: Quoted<Quote>) => string | undefined | false
  /** Must come true before the order is placed: `() => pay.value?.requirePassword()`. */
  ready?: () => Promise<boolean | undefined> | undefined
  /** Opens the payment of a placed order: `order => pay.value?.start({ … })`. */
  pay: (order: Order, quote: Quoted<Quote>) => Promise<PaymentOutcome> | undefined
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
   * The pay button: places the order, then opens its payment; as long as that waits for it, later taps pay the same order.
   * Where a new quote is needed first and brings other figures, it ends there: nobody pays a price that he hasn't seen.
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

/** What a buyer goes by in a quote: all but what is new each time. */
const figuresOf = (quote: unknown) => JSON.stringify(quote, (key, value: unknown) =>
  /(^|_)(ids?|key|no|sn|time|at|stock|seconds)$|(Id|Key|No|Time)$/.test(key) ? undefined : value)

/** How an order is looked for among those that wait. */
const lookInto = <Row, Order>({ id, ...list }: NonNullable<CheckoutOptions<never, never, Order, Row>['place']['unpaid']>) => ({
  find: () => watchForNew({ ...list, id: row => id(list.take(row)) }),
  waits: async (order: Order) => (await list.rows())?.some(row => id(list.take(row)) === id(order)),
})

/** The steps of a page that turns what was chosen into a placed order and hands it to the payment. */
export function useCheckout<Order, Place extends EndpointName, Quote extends EndpointName = never, Row = never>(
  { quote: source, place, model, check, ready, pay }: CheckoutOptions<Quote, Place, Order, Row>,
): Checkout<Quoted<Quote>, Order> {
  const { find, waits } = place.unpaid ? lookInto(place.unpaid) : place
  const quote = shallowRef<Quoted<Quote>>()
  const order = shallowRef<Order>()
  const notes = reactive<Notes>({})
  const inFront = useInFront()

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

  /** Answers whether there is a new quote, and whether it has the figures of the one before. */
  async function request(anyway: boolean): Promise<'new' | 'same' | false> {
    if (!source) return false
    const params = source.params()
    const asked = JSON.stringify(params)
    if (placedFor && asked === quotedFor && !anyway) {
      // Back to what was ordered: an answer for anything else comes too late.
      answered.value = ++round.value
      changed.clear()
      return false
    }

    const mine = ++round.value
    if (quote.value !== undefined) showLoad('计算中...', false)
    const refused = changed.size ? undefined : source.refused
    const answer = await $http.request(source.name, params, { warning: refused ? 'network' : true, read: true })
    if (mine !== round.value || hasLeft) return false
    answered.value = mine

    if (answer?.code === 200 && answer.data && (!source.needs || source.needs(answer.data as Quoted<Quote>))) {
      const isSame = quote.value !== undefined && figuresOf(answer.data) === figuresOf(quote.value)
      quote.value = answer.data as Quoted<Quote>
      order.value = undefined
      quotedFor = asked
      placedFor = ''
      changed.clear()
      source.then?.(answer.data as Quoted<Quote>, isSame)
      return isSame ? 'same' : 'new'
    }
    changed.forEach((number, line) => line.number = number)
    changed.clear()
    // Who has left isn't told any more, nor led back from where he is now.
    if (refused && answer && answer.code !== 200 && await inFront() && mine === round.value) refused(reasonOf(answer))
    return false
  }

  const note = useReopened(model)

  /** The order on its way to the server. What it is made of stays as it is until it is there. */
  let placing: Promise<unknown> | undefined
  let paying: Promise<unknown> | undefined
  /** Without quotes: what was ordered, by its terms. */
  const ordered = new Map<string, Order>()
  /** Placed and not paid, and nothing has told the buyer yet where he finds them. */
  const untold = new Set<Order>()

  let hasLeft = false
  onUnload(async () => {
    hasLeft = true
    await placing
    await paying
    if (!untold.size) return
    store.remove('unpaid')
    // Asked as a guest, he would be led to the login.
    const waiting = await Promise.all([...untold].map(placed => isLogin() ? waits?.(placed) : true))
    if (waiting.some(isWaiting => isWaiting !== false)) void tellUnpaid(toValue(model))
  })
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

  function send(params: Params): Promise<Envelope<DataOf<Place>> | undefined> {
    showLoad()
    if (!place.file) return $http.request(place.name, params, { read: false, warning: 'network' })
    const { path, field } = place.file()
    return $http.upload<DataOf<Place>>(path, field, 'image', { form: params, path: requestOf(place.name).path })
  }

  /** The order that the server may have though its answer was lost. */
  async function recover(params: Params, quoted: Quoted<Quote>, look?: () => Promise<Order | undefined>) {
    await wait(1000)
    if (look) return look()
    const answer = source || place.again ? await send(params) : undefined
    return answer?.code === 200 ? place.order(answer.data, quoted) : undefined
  }

  async function placeOrder(quoted: Quoted<Quote>) {
    const params = place.params(quoted, notes)
    placedFor = JSON.stringify(params)
    if (find) showLoad()
    const look = await find?.()
    // Who has left meanwhile orders nothing.
    if (hasLeft) return
    const mayBeDone = beginWrite(toValue(model))
    note(!place.again)
    const answer = await send(params)
    const isLost = !answer && mayBeDone()
    if (answer?.code === 200) order.value = place.order(answer.data, quoted)
    else if (isLost) order.value = await recover(params, quoted, look)
    endWrite()
    if (order.value !== undefined) {
      ordered.set(placedFor, order.value)
      return
    }
    if (answer) {
      // Refused for good, like a quote that has grown old: the next tap brings a new one.
      placedFor = quotedFor = ''
      showToast(reasonOf(answer))
    }
    if (isLost) await tellUnknown(toValue(model))
    note(false)
  }

  /** Whether the order is placed for the figures on the screen. Old ones are renewed; where that changes them the buyer decides anew. */
  async function isSeen() {
    if (!source) return true
    if (quoting.value) {
      showToast('计算中...')
      return false
    }
    // One quote makes one order: other terms than it was placed with need a new one.
    const isSpent = placedFor !== '' && quote.value !== undefined && JSON.stringify(place.params(quote.value, notes)) !== placedFor
    if (quote.value !== undefined && !isSpent && JSON.stringify(source.params()) === quotedFor) return true
    const isFirst = quote.value === undefined
    const got = await request(isSpent)
    if (got === 'new' && !isFirst) showToast('价格有变化，请确认后再提交')
    return got === 'same'
  }

  /** Nothing is ordered for what is on the screen. */
  function forget() {
    order.value = undefined
    ordered.delete(placedFor)
    placedFor = quotedFor = ''
    note(false)
  }

  /** Who ends the app now is told at the next start. */
  const noteUnpaid = () => untold.size ? store.set('unpaid', toValue(model)) : store.remove('unpaid')

  async function openPayment(placed: Order, quoted: Quoted<Quote>) {
    if (!place.again) untold.add(placed)
    noteUnpaid()
    // A login may lie over the page.
    const outcome = await inFront() && await pay(placed, quoted) || 'unpaid'
    if (outcome !== 'unpaid') untold.delete(placed)
    noteUnpaid()
    // After another app the buyer is shown his orders: the next tap buys anew. What else may be paid is asked for then, where that can be.
    const mayBePaid = outcome === 'handedOver' || (outcome === 'unknown' && place.again)
    if (order.value === placed && (outcome === 'paid' || (!source && mayBePaid))) forget()
  }

  /** Whether the order on the screen can be paid. Where it is paid or cancelled by now, the order list tells. */
  async function stillWaits(placed: Order) {
    if (!waits) return true
    const isWaiting = await waits(placed)
    if (isWaiting === undefined) showToast('网络状态不好，请重试')
    if (isWaiting === false) {
      untold.delete(placed)
      forget()
      showOrders(toValue(model), { stays: true })
    }
    return isWaiting
  }

  const { busy: submitting, submit } = useSubmit(async () => {
    const page = currentPath()
    if (!await isSeen() || currentPath() !== page) return
    const quoted = quote.value as Quoted<Quote>
    const hindrance = check?.(quoted)
    if (hindrance) {
      showToast(hindrance)
      return
    }
    if (!source) {
      placedFor = JSON.stringify(place.params(quoted, notes))
      order.value = ordered.get(placedFor)
    }
    if (order.value === undefined) {
      if (ready && !await ready()) return
      placing = placeOrder(quoted).finally(() => placing = undefined)
      await placing
    }
    else if (!await stillWaits(order.value)) {
      return
    }
    // Not awaited: another app may never tell how it went, and the button must stay alive.
    if (order.value !== undefined) paying = Promise.all([paying, openPayment(order.value, quoted)])
  })

  return { quote, quoting, failed, order, notes, ask, changeNumber, submit, submitting }
}
