import { onBackPress, onUnload } from '@dcloudio/uni-app'
import type { Ref } from 'vue'
import { reactive, shallowRef, toValue } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import { requestOf } from '@/common/endpoints'
import { hideLoad, showLoad, showModal, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http, reasonOf } from '@/common/http'
import type { Figure } from '@/common/records'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
import { useInFront } from '@/composables/useInFront'
import { useReopened } from '@/composables/useReopened'
import { useSubmit } from '@/composables/useSubmit'
import type { NewRowOptions } from './once'
import { newRow, sendOnce } from './once'
import type { Told } from './purchases'
import { showOrders, tellUnpaid } from './tell'
import type { PaymentOutcome } from './usePayment'
import type { Quoted, QuoteOptions } from './useQuote'
import { useQuote } from './useQuote'

type Params = Record<string, unknown>

/** What the buyer writes, by a key of the page's choice: the shop's id. */
type Notes = Record<Figure, string>

interface PlaceOptions<Quote extends EndpointName, Place extends EndpointName, Order, Row> {
  name: Place
  params: (quote: Quoted<Quote>, notes: Notes) => Params
  /** The file that goes with it, where the order is placed by an upload; `field` is its name in the form. */
  file?: () => { path: string, field: string }
  /** The placed order as the payment needs it. */
  order: (placed: DataOf<Place>, quote: Quoted<Quote>) => Order
  /** The server has refused it: nothing was placed. */
  refused?: () => void
  /**
   * The list of the orders that wait for their payment. There one is found whose answer was lost, and there it shows whether
   * the next tap can still pay it: it may have been paid or cancelled elsewhere. `id`: what an order is known by.
   */
  unpaid?: Omit<Required<NewRowOptions<Row, Order>>, 'id'> & { id: (order: Order) => unknown }
  /** No list shows orders that wait for their payment, and another one costs nothing. */
  again?: true
}

/** Where no quote ties an order to what is on the screen, the page says how one is found that was placed. */
type Findable = { unpaid: unknown } | { again: true }

export type CheckoutOptions<Quote extends EndpointName, Place extends EndpointName, Order, Row = never> = {
  /** The feature's word, as the payment has it, or the route of its order list: where an order is found whose buyer has left. */
  model: Told | (() => Told)
  /** What still stops the buyer, as the text of a toast. Asked at each tap on the pay button. */
  check?: (quote: Quoted<Quote>) => string | undefined | false
  /** Must come true before the order is placed: `() => pay.value?.requirePassword()`. */
  ready?: () => Promise<boolean | undefined> | undefined
  /** Opens the payment of a placed order: `order => pay.value?.start({ … })`. */
  pay: (order: Order, quote: Quoted<Quote>) => Promise<PaymentOutcome> | undefined
} & (
  /** What the server prices, and how the order is placed: one quote makes one order, unless `unpaid` says otherwise. */
  | { quote: QuoteOptions<Quote>, place: PlaceOptions<Quote, Place, Order, Row> }
  /** The page knows the price itself. */
  | { quote?: undefined, place: PlaceOptions<Quote, Place, Order, Row> & Findable }
)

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

/** The steps of a page that turns what was chosen into a placed order and hands it to the payment. */
export function useCheckout<Order, Place extends EndpointName, Quote extends EndpointName = never, Row = never>(
  { quote: source, place, model, check, ready, pay }: CheckoutOptions<Quote, Place, Order, Row>,
): Checkout<Quoted<Quote>, Order> {
  const { unpaid, again = false } = place
  const order = shallowRef<Order>()
  const notes = reactive<Notes>({})
  const inFront = useInFront()

  /**
   * What an order was sent off with. The server may have it though no answer came: asked again with the same terms, it
   * gives the same one.
   */
  let placedFor = ''
  const termsOf = (quoted: Quoted<Quote>) => JSON.stringify([place.params(quoted, notes), place.file?.()])

  /** Nothing is ordered for what is on the screen. */
  function forget() {
    order.value = undefined
    placedFor = ''
  }
  const { quote, quoting, failed, request, isCurrent, spend, change } = useQuote(source, () => placedFor !== '', forget)

  const noteOrdered = useReopened(model)

  /** The order on its way to the server. What it is made of stays as it is until it is there. */
  let placing: Promise<unknown> | undefined
  /** The server hasn't answered yet, nor is the answer lost. */
  let isSending = false
  /** All payments begun on this page. Who leaves it hears of an unpaid order only when they have ended. */
  let paying: Promise<unknown> | undefined
  /** The latest order, while it isn't paid and nothing has told the buyer where he finds it. */
  let untold: Order | undefined
  /** Who ends the app now is told at the next start. */
  function noteUntold(placed?: Order) {
    untold = placed
    if (placed === undefined) store.remove('unpaid')
    else store.set('unpaid', toValue(model))
  }

  /** Whether an order still waits for its payment. Where the list can't be had the payment will tell. */
  async function isWaiting(placed: Order) {
    if (!unpaid) return true
    const { rows, take, id } = unpaid
    const waiting = await rows()
    return !waiting || waiting.some(row => String(id(take(row))) === String(id(placed)))
  }

  let hasLeft = false
  onUnload(async () => {
    hasLeft = true
    await placing
    await paying
    // Another user has logged in.
    if (untold === undefined || !store.get('unpaid')) return
    store.remove('unpaid')
    // Asked as a guest, he would be led to the login.
    if (!isLogin() || await isWaiting(untold)) void tellUnpaid(toValue(model))
  })
  // Who went back now would believe that nothing was ordered, and order again.
  onBackPress(() => {
    if (isSending) showLoad()
    return isSending
  })

  async function ask() {
    if (placing) await placing
    await request()
  }

  function changeNumber(line: { number: number }, number: number) {
    if (placing || number === line.number) return Promise.resolve()
    change(line, number)
    return ask()
  }

  async function upload(params: Params, { path, field }: { path: string, field: string }) {
    const answer = await $http.upload<DataOf<Place>>(path, field, 'image', { form: params, path: requestOf(place.name).path })
    hideLoad()
    return answer
  }

  async function placeOrder(quoted: Quoted<Quote>) {
    const params = place.params(quoted, notes)
    placedFor = termsOf(quoted)
    /** What was placed. An answer may say that something was, but not what: some servers write an empty record as an empty list. */
    function orderOf(answer?: Envelope<DataOf<Place>>) {
      if (answer?.code !== 200 || !Object.values(answer.data ?? {}).flat().some(Boolean)) return undefined
      const placed = place.order(answer.data, quoted)
      return unpaid && !unpaid.id(placed) ? undefined : placed || undefined
    }
    async function send() {
      const file = place.file?.()
      const answer = await (file ? upload(params, file) : $http.request(place.name, params, { read: false, warning: false }))
      // A success that doesn't name the order is as good as lost.
      return answer?.code === 200 && !orderOf(answer) ? undefined : answer
    }
    const { answer, found } = await sendOnce<DataOf<Place>, string[] | undefined, Order>({
      terms: unpaid && [place.name, placedFor],
      // Where no list tells it is sent again: one quote makes one order; without one, an unpaid order costs nothing.
      trace: unpaid ? newRow({ ...unpaid, id: row => unpaid.id(unpaid.take(row)) }) : { look: async () => orderOf(await send()) },
      isWanted: () => !hasLeft,
      send: () => {
        isSending = true
        noteOrdered(!again)
        return send().finally(() => isSending = false)
      },
      records: toValue(model),
    })
    order.value = orderOf(answer) ?? found
    if (order.value !== undefined) return
    if (answer) {
      // Refused for good, like a quote that has grown old: the next tap brings a new one.
      placedFor = ''
      spend()
      place.refused?.()
      showToast(reasonOf(answer))
    }
    noteOrdered(false)
  }

  /** Whether the order is placed for the figures on the screen. Old ones are renewed; where that changes them the buyer decides anew. */
  async function isSeen() {
    if (quoting.value) {
      showToast('计算中...')
      return false
    }
    // One quote makes one order: other terms than it was placed with need a new one.
    const isSpent = source !== undefined && placedFor !== '' && quote.value !== undefined && termsOf(quote.value) !== placedFor
    if (!isSpent && isCurrent()) return true
    const isFirst = quote.value === undefined
    const got = await request(isSpent)
    if (got === 'new' && !isFirst) showToast(check?.(quote.value as Quoted<Quote>) || '价格有变化，请确认后再提交')
    return got === 'same'
  }

  async function openPayment(placed: Order, quoted: Quoted<Quote>) {
    if (!again) noteUntold(placed)
    // A login may lie over the page.
    const outcome = await inFront() && await pay(placed, quoted) || 'unpaid'
    if (outcome !== 'unpaid') noteUntold()
    // What no list shows can't be asked for: unless it may be paid, the next tap buys anew.
    const isOver = outcome === 'paid' || outcome === 'over' || (again && outcome !== 'unsure')
    if (!isOver || order.value !== placed) return
    forget()
    spend()
    noteOrdered(false)
  }

  /** Whether the next tap goes on: with the order on the screen, or with another one where that is over. */
  async function goesOn(placed: Order) {
    if (await isWaiting(placed)) return true
    if (untold === placed) noteUntold()
    forget()
    noteOrdered(false)
    if (!await inFront()) return false
    const buysAgain = await showModal({ title: '', content: '之前的订单已支付或已取消，是否再下一单?', confirmText: '再下一单', cancelText: '查看订单' })
    if (!buysAgain && await inFront()) showOrders(toValue(model), { stays: true })
    return buysAgain
  }

  const { busy: submitting, submit } = useSubmit(async () => {
    if (!await isSeen() || !await inFront()) return
    const quoted = quote.value as Quoted<Quote>
    const hindrance = check?.(quoted)
    if (hindrance) {
      showToast(hindrance)
      return
    }
    // Other terms make another order.
    if (!source && termsOf(quoted) !== placedFor) forget()
    if (order.value !== undefined && !await goesOn(order.value)) return
    if (order.value === undefined) {
      if (ready && !await ready()) return
      placing = placeOrder(quoted).finally(() => placing = undefined)
      await placing
    }
    // Not awaited: another app may never tell how it went, and the button must stay alive.
    if (order.value !== undefined) paying = Promise.all([paying, openPayment(order.value, quoted)])
  }, { again: true })

  return { quote, quoting, failed, order, notes, ask, changeNumber, submit, submitting }
}
