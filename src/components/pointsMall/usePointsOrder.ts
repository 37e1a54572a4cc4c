import { onShow } from '@dcloudio/uni-app'
import { ref } from 'vue'
import { $points } from '@/common/credits'
import type { PointsQuote } from '@/common/endpoints/pointsMall'
import { onLoad } from '@/common/page'
import type { OrderLine } from '@/common/records'
import { figureOf, isWhole, placeFields } from '@/components/order/quote'
import { useConfirmPage, useTellAndLeave } from '@/components/order/useConfirmPage'
import { useAnswer } from '@/composables/useAnswer'
import { useHandOver } from '@/composables/useHandOver'
import type { Mall } from './malls'

interface OrderOptions {
  /** What the mall's order has besides goods, address and notes. */
  more?: (quote: PointsQuote) => Record<string, unknown> | false
  check?: (quote: PointsQuote) => string | false
}

/** Turns a choice of the points mall or the travel mall into a placed and paid order; without money it is paid in points alone. */
export function usePointsOrder(mall: Mall, { more, check }: OrderOptions) {
  const orderArr = ref<OrderLine[]>([])
  useHandOver('orderArr', lines => orderArr.value = Array.isArray(lines) ? lines : [], 'goodArr')

  /** Unknown until they have come; then the server decides. */
  const { data: figures, load: loadFigures } = useAnswer('postUs_UserCreditTwo', { method: 'GET' })
  onShow(loadFigures)

  const page = useConfirmPage({
    quote: {
      name: mall.quote,
      needs: isWhole,
      params: () => ({ goods_list: orderArr.value, address_id: '' }),
      refused: useTellAndLeave(),
    },
    place: {
      name: mall.place,
      params: (quote, notes, address) => ({ ...placeFields(quote, notes), address_id: address?.id ?? '', ...more?.(quote) }),
      order: ({ trade_id, total_amount, total_points = 0 }) => ({ order_no: trade_id, amount: total_amount, total_points }),
    },
    shopsOnlyNote: true,
    check: quote => (Number(figureOf(quote, 5)) > Number(figures.value?.credit1 ?? Infinity) && `${$points.name}余额不足`) || check?.(quote),
    model: mall.model,
    payment: ({ order_no, amount, total_points }) => {
      const isForPoints = Number(amount) === 0
      const isInPoints = isForPoints && Number(total_points) > 0
      return {
        endpoint: isInPoints ? mall.payInPoints : mall.pay,
        params: { amount, order_no, ...isInPoints && { total_points } },
        orderNo: order_no,
        amount,
        points: total_points,
        model: 'shop',
        payType: isForPoints ? 4 : undefined,
        result: { model: mall.model },
      }
    },
  })

  onLoad(() => page.begin(orderArr.value.length))

  return { page, orderArr }
}
