import { onShow } from '@dcloudio/uni-app'
import { ref, toValue } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import { showToast } from '@/common/feedback'
import { $http, reasonOf } from '@/common/http'
import { useLateWrites } from '@/common/lateWrites'
import { onLoad } from '@/common/page'
import type { Query } from '@/common/route'
import type { AnswerOptions } from '@/composables/useAnswer'
import { useAnswer } from '@/composables/useAnswer'
import { useGoBackSoon } from '@/composables/useGoBackSoon'

export interface OrderDetailOptions<Data> extends Pick<AnswerOptions<Data>, 'needs'> {
  /** What the order's number is called in the request: 'order_no'. */
  key?: string
  /** What it is called in the page's address, where that differs. */
  from?: string
  /** Reads what else stands in the address; `false` when the page can't be shown with it. */
  read?: (query: Query) => unknown
  /** Toasted then. */
  missing?: string
  /** What else the server is asked with. */
  params?: () => Record<string, unknown>
}

/** Empty parts alone are no order. */
const hasFacts = (data: object) => Object.values(data).some(part => typeof part !== 'object')

/**
 * The order that a page is opened for by its number, for `<OrderPage>`. It is asked for at each show: something may have
 * been paid, given back or reviewed meanwhile. `data` may be written, for what is known to have changed.
 */
export function useOrderDetail<Name extends EndpointName>(
  name: Name | (() => Name),
  {
    key = 'order_no', from = key, needs = hasFacts, read = () => true, missing = '订单出现异常,请联系管理员解决', params,
  }: OrderDetailOptions<DataOf<Name>> = {},
) {
  const number = ref('')
  const answer = useAnswer(name, { needs, params: () => ({ [key]: number.value, ...params?.() }) })

  const goBackSoon = useGoBackSoon()
  onLoad((query) => {
    const given = query[from]
    if (given && read(query) !== false) {
      number.value = given
      return
    }
    showToast(missing)
    void goBackSoon(1000)
  })
  const afterWrites = useLateWrites()
  onShow(() => {
    if (!number.value) return
    void answer.load()
    afterWrites(answer.load)
  })

  /** After a write that wasn't answered: what it has deleted takes its page with it. */
  async function look() {
    const found = await $http.request(toValue(name), { [key]: number.value, ...params?.() }, { read: true, warning: 'network' })
    if (!found || found.code === 200) return answer.load()
    showToast(reasonOf(found))
    return goBackSoon(1000)
  }

  return { number, ...answer, look }
}
