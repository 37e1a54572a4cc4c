import { onReachBottom } from '@dcloudio/uni-app'
import { ref } from 'vue'
import type { EndpointName } from '@/common/endpoints'
import { showLoad, showToast } from '@/common/feedback'
import { $http, reasonOf } from '@/common/http'
import { isLogin } from '@/common/user'
import { wait } from '@/common/wait'
import { usePagedList } from '@/composables/usePagedList'
import { useSubmit } from '@/composables/useSubmit'
import { briefly, digestOf, findOut, forgetUnsure, lookBack, noteUnsure } from '@/payment/unsure'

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

  async function hasMore(before: number) {
    await talk.reload()
    return said() > before
  }

  /** Answers whether they have arrived: where the answer was lost, the list tells. */
  async function sendWords(what: string) {
    // Who says the same once more from here on means it.
    forgetUnsure(what)
    const before = said()
    showLoad()
    const answer = await $http.request(write, { ...about(), ...words(text.value) }, { read: false, warning: false })
    if (answer) {
      // Here the reason stands in `data` itself.
      if (answer.code !== 200) showToast(typeof answer.data === 'string' && answer.data || reasonOf(answer))
      return answer.code === 200
    }
    // The client has led him to the login.
    if (!isLogin()) return false
    noteUnsure(what, before)
    const isThere = await findOut(() => hasMore(before), { pauses: briefly })
    if (isThere) forgetUnsure(what)
    else showToast('网络状态不好~')
    return isThere
  }

  const { submit } = useSubmit(async () => {
    if (!text.value.trim()) {
      showToast('请输入评论内容')
      return
    }
    const what = digestOf(write, about(), text.value)
    // An earlier tap may have brought it, though nobody could say so then: it isn't sent a second time.
    const isThere = (await lookBack(what, hasMore, { atWork: 7000, kept: 30_000 }))?.found
    if (!isThere && !await sendWords(what)) return
    showToast('评论成功')
    text.value = ''
    void wait(1000).then(talk.reload)
  })

  return { talk, text, submit }
}
