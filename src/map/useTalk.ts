import { onReachBottom } from '@dcloudio/uni-app'
import { ref } from 'vue'
import type { EndpointName } from '@/common/endpoints'
import { showToast } from '@/common/feedback'
import { reasonOf } from '@/common/http'
import type { Figure } from '@/common/records'
import { wait } from '@/common/wait'
import { usePagedList } from '@/composables/usePagedList'
import { useSubmit } from '@/composables/useSubmit'
import { sendSeen } from '@/payment/once'

interface TalkOptions<List extends EndpointName> {
  list: List
  /** What it is about: comments on a post, answers to a comment. */
  about: () => Record<string, unknown>
  write: EndpointName
  /** How what was typed is sent, beside `about`. */
  words: (text: string) => Record<string, unknown>
}

/** What people say about something, and a line to join in. Call `talk.reload` once it is known what it is about. */
export function useTalk<List extends EndpointName>({ list, about, write, words }: TalkOptions<List>) {
  const talk = usePagedList(list, { sizeKey: 'pageSize', delay: 0, params: about, immediate: false, id: row => (row as { id?: Figure }).id })
  onReachBottom(talk.loadingData)

  const text = ref('')
  /** How often the first page says what is being written. */
  const said = () => talk.list.value.slice(0, 10).filter(row => Object.values(row as object).includes(text.value)).length

  async function hasMore(before: number) {
    await talk.reload()
    return said() > before
  }

  const { submit } = useSubmit(async () => {
    if (!text.value.trim()) {
      showToast('请输入评论内容')
      return
    }
    const isThere = await sendSeen(
      write,
      { ...about(), ...words(text.value) },
      { look: hasMore, note: () => Promise.resolve(said()) },
      // Here the reason stands in `data` itself.
      { done: '评论成功', refused: answer => (typeof answer.data === 'string' && answer.data) || reasonOf(answer) },
    )
    if (!isThere) return
    text.value = ''
    void wait(1000).then(talk.reload)
  })

  return { talk, text, submit }
}
