import { computed, shallowRef } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import type { Quote } from '@/common/endpoints/mallOrder'
import { showToast } from '@/common/feedback'
import type { Address, Figure } from '@/common/records'
import type QPay from '@/components/quillon/q-pay.vue'
import { useDeliveryAddress } from '@/composables/useDeliveryAddress'
import { useGoBackSoon } from '@/composables/useGoBackSoon'
import type { Payment } from '@/payment/settings'
import type { CheckoutOptions } from '@/payment/useCheckout'
import { useCheckout } from '@/payment/useCheckout'
import { promptOf } from './quote'

type Notes = Record<Figure, string>
type Options<Quoted extends EndpointName, Place extends EndpointName, Order, Row = never> = CheckoutOptions<Quoted, Place, Order, Row>

/** What sets one mall's confirm page apart. */
export interface ConfirmOptions<Quoted extends EndpointName, Place extends EndpointName, Order, Row = never> {
  quote: Omit<NonNullable<Options<Quoted, Place, Order>['quote']>, 'params'> & {
    params: (address: Address | undefined) => Record<string, unknown>
  }
  place: Omit<Options<Quoted, Place, Order, Row>['place'], 'params'> & {
    /** There is no address where nothing is sent. */
    params: (quote: DataOf<Quoted>, notes: Notes, address: Address | undefined) => Record<string, unknown>
  }
  /**
   * The price depends on the address: the first quote waits for it, and a new address asks anew. 'only': without one there is
   * no price. What is refused for one address may be sold for another: the page stays, unless it has its own `refused`.
   */
  byAddress?: boolean | 'only'
  /** An address that was picked counts for this page alone. */
  addressOnce?: boolean
  /** What a shop says beside its delivery fee, like "满99元包邮", is no reason not to sell. */
  shopsOnlyNote?: boolean
  /** What still stops the buyer besides the shops' own reasons and a missing address. */
  check?: Options<Quoted, Place, Order>['check']
  ready?: Options<Quoted, Place, Order>['ready']
  /** How the placed order is paid. */
  payment: (order: Order, quote: DataOf<Quoted>) => Payment
  model: Options<Quoted, Place, Order>['model']
}

/** An order needs an address, unless all that is in it is virtual. */
function isSent(quote: Partial<Quote> | undefined) {
  const lines = quote?.every_biz_money?.flatMap(({ sku_list }) => sku_list) ?? []
  return !lines.length || lines.some(({ is_virtual }) => is_virtual !== 1)
}

/**
 * A confirm page: address, quote, order, payment. `<CheckoutPage :page="page" />` draws it. The page calls
 * `begin(lines.length)` once it knows what is ordered.
 */
export function useConfirmPage<Order, Place extends EndpointName, Quoted extends EndpointName, Row = never>(
  {
    quote: source, place, byAddress = false, addressOnce, shopsOnlyNote, check, ready, payment, model,
  }: ConfirmOptions<Quoted, Place, Order, Row>,
) {
  const pay = shallowRef<InstanceType<typeof QPay>>()
  let isBegun = false
  const { address, looking } = useDeliveryAddress({
    once: addressOnce,
    then: found => void (byAddress && isBegun && (found || byAddress !== 'only') && checkout.ask()),
  })

  /** Why there was no quote, and for which address. */
  const refused = shallowRef<{ reason: string, where: unknown, quote: unknown }>()
  function stay(reason: string) {
    const quote = checkout.quote.value
    refused.value = { reason, where: address.value, quote }
    // The button answers, too.
    if (quote !== undefined) showToast(reason)
  }

  /** What still stops the buyer. */
  const hindranceOf = (quote: Parameters<NonNullable<typeof check>>[0]) => promptOf(quote as Partial<Quote>, shopsOnlyNote)
    || (isSent(quote as Partial<Quote>) && ((looking.value && '计算中...') || (!address.value && '请选择收货地址')))
    || check?.(quote)

  const checkout = useCheckout<Order, Place, Quoted, Row>({
    quote: { ...source, params: () => source.params(address.value), refused: source.refused ?? (byAddress ? stay : undefined) },
    place: {
      ...place,
      params: (quote, notes) => place.params(quote as DataOf<Quoted>, notes, isSent(quote as Partial<Quote>) ? address.value : undefined),
    },
    model,
    check: hindranceOf,
    ready,
    pay: (order, quote) => pay.value?.start(payment(order, quote as DataOf<Quoted>)),
  })

  /** Why nothing can be ordered: until there is another address or quote, or a first one is asked for again. */
  const refusal = computed(() => {
    const { reason = '', where, quote } = refused.value ?? {}
    const isAskedAgain = quote === undefined && checkout.quoting.value
    return where === address.value && quote === checkout.quote.value && !isAskedAgain ? reason : ''
  })

  const tellAndLeave = useTellAndLeave()

  /** Asks for the first quote. Without what is to be ordered the page is left. */
  function begin(isKnown: unknown) {
    isBegun = Boolean(isKnown)
    if (!isBegun) tellAndLeave()
    else if (!byAddress) void checkout.ask()
  }

  return {
    ...checkout,
    address,
    looking,
    refusal,
    hindrance: computed(() => checkout.quote.value !== undefined && hindranceOf(checkout.quote.value)),
    isSent: computed(() => isSent(checkout.quote.value as Partial<Quote> | undefined)),
    pay,
    begin,
  }
}

/** For a confirm page that has nothing to order, or whose quote is refused for good: the reason, and back. */
export function useTellAndLeave() {
  const goBackSoon = useGoBackSoon()
  return (reason = '缺少必要参数') => {
    showToast(reason)
    void goBackSoon(1000)
  }
}
