import type { StepTask, TaskFormItem } from '@/common/endpoints/errand'
import { showLoad, showToast } from '@/common/feedback'
import { $http, reasonOf } from '@/common/http'
import { watchForNew } from '@/common/newRow'
import { beginWrite, endWrite, tellUnknown } from '@/common/outcome'
import { ask } from '@/common/send'
import { tidy } from '@/common/tidy'
import { isLogin } from '@/common/user'
import { wait } from '@/common/wait'
import { readContent } from './errands'

type Content = TaskFormItem[] | StepTask

/** What was sent, however the server writes it down: fields in another order, figures as texts. */
const meaningOf = (content: Content | null) => JSON.stringify(tidy(content), (_, part: unknown) => {
  if (typeof part === 'number') return String(part)
  const isRecord = typeof part === 'object' && part !== null && !Array.isArray(part)
  return isRecord ? Object.fromEntries(Object.entries(part).sort(([one], [other]) => one < other ? -1 : 1)) : part
})

const unpaid = async () => (await ask('getTa_utOrders', { page: 1, page_size: 10, type: 1, status: 0 }, { warning: false }))?.orders

/** What was published last, and its number. */
let latest = { terms: '', order_no: '' }

/** Whether the errand published last still waits for its payment. Without an answer its payment's page will tell. */
const waits = async () => (await unpaid())?.some(({ order_no }) => order_no === latest.order_no) ?? true

/**
 * Publishes an errand or a task in steps, which waits for its payment then, and answers with its number. Who comes back from
 * there with the same gets the one that waits. Nothing: it was refused, or nobody can say, and the user has been told.
 */
export async function placeErrand(params: { task_content: Content, type: number, [name: string]: unknown }) {
  const terms = JSON.stringify(params)
  showLoad()
  if (terms === latest.terms && await waits()) return latest.order_no
  const order_no = await publish(params)
  if (order_no) latest = { terms, order_no }
  return order_no
}

async function publish(params: Parameters<typeof placeErrand>[0]) {
  const sent = meaningOf(params.task_content)
  // A second one would be paid for as well.
  const find = await watchForNew({ rows: unpaid, id: ({ order_no }) => order_no, fits: order => meaningOf(readContent(order)) === sent, take: ({ order_no }) => order_no })
  beginWrite('uniontask')
  showLoad()
  const answer = await $http.post('postTa_utApplyOrder', params, { warning: 'network' })
  if (answer) {
    endWrite()
    if (answer.code === 200) return answer.data.order_no
    showToast(reasonOf(answer))
    return undefined
  }
  await wait(1000)
  const found = await find()
  endWrite()
  // Without a login the client is on its way to one.
  if (!found && isLogin()) await tellUnknown('uniontask')
  return found
}
