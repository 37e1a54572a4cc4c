/*
 * Builds the state behind a single mall order's page. The address gives the order's number and
 * type, the type picks the detail endpoint, and the loaded answer feeds `order` and `status`, from
 * which the news lines and the head with its buttons are derived. Buttons run through the
 * component held in `actions`; a changed order comes back through `move`, which rewrites the
 * loaded detail so that all derived values follow.
 */
import { computed, ref, watch } from 'vue'
import type { MallOrder } from '@/common/endpoints/mallOrder'
import { ask } from '@/common/send'
import { useGoBackSoon } from '@/composables/useGoBackSoon'
import { callTool } from '@/components/goods/tools'
import type OrderActions from './OrderActions.vue'
import type { actionsOf } from './orderRules'
import { hasParcel } from './orderRules'
import { orderTypeOf } from './orderTypes'
import { useOrderDetail } from './useOrderDetail'
import { useOrderNews } from './useOrderNews'

/**
 * By order status. A status without an entry, like the 0 that stands for no order yet, adds
 * nothing to the head.
 */
const heads: Record<string, { status: string, picture: string } | undefined> = {
  1: { status: '待付款', picture: '/static/order/daifukuan.png' },
  2: { status: '待发货', picture: '/static/order/daishouhuo.png' },
  3: { status: '待收货', picture: '/static/order/fahuotixing.png' },
  4: { status: '待收货', picture: '/static/order/fahuotixing.png' },
  5: { status: '己完成', picture: '/static/order/jiaoyichenggong.png' },
  6: { status: '己取消', picture: '/static/order/cacel.png' },
}

/**
 * One order of the mall on a page of its own, with `<OrderPage v-bind="head">` and `<OrderActions ref="actions">`.
 * `allowed` tells what the buyer can do with it.
 */
export function useMallOrder(allowed: typeof actionsOf) {
  const order_type = ref(1)
  // The endpoint is passed as a function because the type is known only once `read` has run: type
  // 3 leads to `getSpe_orderDetail`.
  const { number: order_no, data: detail, failed, load, look } = useOrderDetail(() => orderTypeOf(order_type.value).detail, {
    from: 'orderNo',
    needs: ({ order }) => order?.order_no && order.goods,
    read: ({ type = '1' }) => {
      order_type.value = parseInt(type)
      // '0' and text that is no number (NaN) end as `false`, so the page toasts and goes back
      // instead of loading.
      return Boolean(order_type.value)
    },
  })
  const order = computed(() => detail.value?.order)
  const status = computed(() => order.value?.order_status ?? 0)

  const { logisticsTime, left, paymentTime } = useOrderNews(
    () => order.value,
    { limit: 'postOr_getPayLimitTime', parcel: 'postOr_expressInfo' },
  )
  const isShipped = computed(() => order.value !== undefined && hasParcel(order.value) && [3, 4, 5].includes(status.value))
  /** The lines under the status. */
  const news = computed(() => {
    if (status.value === 1 && left.value > 0) return [`剩余${paymentTime.value}自动关闭`]
    if ([3, 4].includes(status.value) && isShipped.value) return ['您的订单正在派送，请保持电话畅通', logisticsTime.value]
    if (status.value === 5 && isShipped.value) return ['您的订单己签收，欢迎再次光临']
    return status.value === 6 ? [`取消原因:${order.value?.close_reason ?? ''}`] : []
  })

  /** The shop's telephone number; `null`: it has given none, `undefined`: it isn't known yet. */
  const mobile = ref<string | null>()
  async function loadMobile() {
    // `undefined` leaves the number as it was, so `call` can ask again; an answer without a number
    // is kept as `null`.
    const shop = await ask('postOr_merchantMobile', { order_no: order_no.value })
    if (shop !== undefined) mobile.value = shop?.merchant_mobile ?? null
  }
  // Runs once the address has filled in the number, which starts out empty.
  watch(order_no, loadMobile)

  async function call() {
    if (mobile.value === undefined) await loadMobile()
    if (mobile.value !== undefined) void callTool(mobile.value, '暂无客服').run()
  }

  const actions = ref<InstanceType<typeof OrderActions>>()
  const head = computed(() => {
    const shown = order.value
    return {
      ...heads[status.value],
      ready: Boolean(shown),
      failed: failed.value,
      actions: shown
        && allowed(shown, 'detail').map(({ name, action, main }) => ({ name, main, run: () => actions.value?.run(action, shown) })),
      onStatus: shown && isShipped.value ? () => actions.value?.run('logistics', shown) : undefined,
    }
  })

  const goBackSoon = useGoBackSoon()

  /** An action has changed the order: its new status, or nothing when it is deleted. */
  function move(moved: MallOrder, to?: number, close_reason = moved.close_reason) {
    // Without a new status the page is left. Otherwise a new detail object is written, which also
    // makes `useOrderNews` ask again for the new status.
    if (to === undefined) void goBackSoon()
    else if (detail.value) detail.value = { ...detail.value, order: { ...moved, order_status: to, close_reason } }
  }

  return { order_no, order_type, detail, order, status, head, news, isShipped, mobile, call, actions, load, look, move }
}
