import { computed, reactive } from 'vue'
import { onLoad } from '@/common/page'
import { useAnswer } from '@/composables/useAnswer'
import { orderTypeOf } from './orderTypes'

/**
 * The order that a page is opened for with `order_no` and `order_type`. The page says when it is loaded:
 * `onShow(load)`, or once for a form that must not change under the buyer's hands.
 */
export function useOrder() {
  const query = reactive({ order_no: '', order_type: '' })
  onLoad(({ order_no = '', order_type = '' }) => void Object.assign(query, { order_no, order_type }))

  const { data, failed, load } = useAnswer(() => orderTypeOf(query.order_type).detail, {
    params: () => ({ order_no: query.order_no }), needs: ({ order }) => order?.order_no && order.goods,
  })
  return { query, order: computed(() => data.value?.order), failed, load }
}
