import { computed, ref } from 'vue'
import type { Lesson } from '@/common/endpoints/school'
import { needsLogin } from '@/common/navigate'
import { onLoad } from '@/common/page'
import { send } from '@/common/send'
import { onLogin } from '@/composables/onLoggedIn'
import { useAnswer } from '@/composables/useAnswer'
import { useSubmit } from '@/composables/useSubmit'

/** An article or a video with its heart and its way to others. */
export function useLesson(needs: (lesson: Lesson) => unknown) {
  const id = ref('')
  const { data: lesson, failed, load } = useAnswer('getBu_articleDetail', { params: () => ({ id: id.value }), needs })
  onLoad(({ articleId = '' }) => {
    id.value = articleId
    void load()
  })

  onLogin(() => void load())

  const { submit: praise } = useSubmit(async () => {
    if (needsLogin()) return
    const answer = await send('postBu_articlePraise', { id: id.value }, { load: false, toast: false })
    // The same request likes and takes it back: when the answer is lost, the server has to tell which it was.
    if (!answer?.data) await load()
    else if (lesson.value) lesson.value = { ...lesson.value, is_praise: answer.data.is_praise, praise: answer.data.praise }
  })

  const showSharePopup = ref(false)
  const shared = computed(() => ({
    title: lesson.value?.title,
    desc: lesson.value?.title,
    imageUrl: lesson.value?.image,
    href: lesson.value?.share_url,
  }))

  return { lesson, failed, load, isLiked: computed(() => lesson.value?.is_praise === 1), praise, showSharePopup, shared }
}
