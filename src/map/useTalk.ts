import { onReachBottom } from '@dcloudio/uni-app'
import { ref } from 'vue'
import type { EndpointName } from '@/common/endpoints'
import { showLoad, showToast } from '@/common/feedback'
import { $http, reasonOf } from '@/common/http'
import { isLogin } from '@/common/user'
import { wait } from '@/common/wait'
import { usePagedList } from '@/composables/usePagedList'
import { useSubmit } from '@/composables/useSubmit'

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
  const talk = usePagedList(list, { sizeKey: 'pageSize', delay: 0, params: about, immediate: false })
  onReachBottom(talk.loadingData)

  const text = ref('')
  /** How often the first page says what is being written. */
  const said = () => talk.list.value.slice(0, 10).filter(row => Object.values(row as object).includes(text.value)).length
  const { submit } = useSubmit(async () => {
    if (!text.value.trim()) {
      showToast('请输入评论内容')
      return
    }
    const before = said()
    showLoad()
    const answer = await $http.request(write, { ...about(), ...words(text.value) }, { read: false, warning: false })
    if (answer && answer.code !== 200) {
      // Here the reason stands in `data` itself.
      showToast(typeof answer.data === 'string' && answer.data || reasonOf(answer))
      return
    }
    // The client has led him to the login.
    if (!answer && !isLogin()) return
    // It may have arrived though its answer was lost: then the list has it, and it isn't sent a second time.
    if (!answer) await talk.reload()
    if (!answer && said() <= before) {
      showToast('网络状态不好~')
      return
    }
    showToast('评论成功')
    text.value = ''
    if (answer) void wait(1000).then(talk.reload)
  })

  return { talk, text, submit }
}
