import { onShow, onUnload } from '@dcloudio/uni-app'
import type { StepTask, TaskFormItem, TaskOrder } from '@/common/endpoints/errand'
import { showLoad, showToast } from '@/common/feedback'
import { $http, reasonOf } from '@/common/http'
import { goBack } from '@/common/navigate'
import { ask } from '@/common/send'
import { isLogin } from '@/common/user'
import { useInFront } from '@/composables/useInFront'
import { useReopened } from '@/composables/useReopened'
import { newRow, sendOnce } from '@/payment/once'
import { tellUnpaid } from '@/payment/tell'
import { isPaid, readContent } from './errands'

/** What was sent, however the server writes it down: fields in another order, figures as texts. */
const meaningOf = (order: Pick<TaskOrder, 'task_content'>) => JSON.stringify(readContent(order), (_, part: unknown) => {
  if (typeof part === 'number') return String(part)
  const isRecord = typeof part === 'object' && part !== null && !Array.isArray(part)
  return isRecord ? Object.fromEntries(Object.entries(part).sort(([one], [other]) => one < other ? -1 : 1)) : part
})

const unpaid = async () => (await ask('getTa_utOrders', { page: 1, page_size: 10, type: 1, status: 0 }, { warning: false }))?.orders

type Errand = { task_content: TaskFormItem[] | StepTask, type: number, [name: string]: unknown }

/**
 * For a form: `const placeErrand = usePlaceErrand()` publishes an errand or a task in steps, which waits for its payment then, and
 * answers with its number. Who comes back from there with the same gets the one that waits; who leaves the form is told of it.
 * Once it is paid the form gives way. Nothing: it was refused, or nobody can say, and the user has been told.
 */
export function usePlaceErrand() {
  /** By their terms. */
  const placed = new Map<string, string>()
  const note = useReopened('uniontask')

  /** Without an answer the payment's page, or the list, will tell. */
  const areWaiting = async (numbers: string[]) =>
    (await unpaid())?.some(({ order_no }) => numbers.map(String).includes(String(order_no))) ?? true
  let publishing: Promise<unknown> | undefined
  onUnload(async () => {
    await publishing
    if (placed.size && (!isLogin() || await areWaiting([...placed.values()]))) void tellUnpaid('uniontask')
  })

  const inFront = useInFront()
  /** The next tap would publish what is paid once more. */
  async function isOver() {
    const paid = await Promise.all([...placed.values()].map(isPaid))
    if (!paid.includes(true)) return false
    if (await inFront()) goBack()
    return true
  }
  onShow(isOver)

  return async (errand: Errand) => {
    const terms = JSON.stringify(errand)
    const known = placed.get(terms)
    showLoad()
    if (await isOver()) return undefined
    if (known && await areWaiting([known])) return known
    note(true)
    const order_no = await (publishing = publish(errand))
    if (order_no) placed.set(terms, order_no)
    else note(placed.size > 0)
    return order_no
  }
}

async function publish(params: Errand) {
  const sent = meaningOf(params)
  // A second one would be paid for as well.
  const { answer, found } = await sendOnce({
    terms: ['errand', params],
    trace: newRow({
      rows: unpaid,
      id: ({ order_no }) => order_no,
      fits: order => meaningOf(order) === sent,
      take: ({ order_no }) => order_no,
    }),
    send: () => $http.post('postTa_utApplyOrder', params, { warning: false }),
    records: 'uniontask',
  })
  if (answer?.code === 200) return answer.data.order_no
  if (answer) showToast(reasonOf(answer))
  return found
}
