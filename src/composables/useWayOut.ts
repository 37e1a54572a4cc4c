import { onUnmounted, watch } from 'vue'
import { showModal } from '@/common/feedback'
import { pageInFront } from '@/common/guest'
import { mayLeave, partingQuestions } from '@/common/mayLeave'
import { goBack } from '@/common/navigate'
import { pageHolder } from '@/common/platform/wayBack'
import { useBackKey } from './useBackKey'
import { useSubmit } from './useSubmit'

/**
 * The ways out of a form: the phone's back key and a browser's Back go back by a step, as long as `stepBack` finds one. Who would
 * leave with what he has entered is asked first, also at the arrow. A form that leads on by itself asks nobody.
 */
export function useWayOut({ hasSteps, stepBack, isUnsaved }: { hasSteps: () => boolean, stepBack: () => void, isUnsaved: () => boolean }) {
  const { submit: ask } = useSubmit(async () =>
    !isUnsaved() || showModal({ content: '填写的内容还没有提交，确定离开吗？', confirmText: '离开', cancelText: '继续填写' }))

  const page = pageInFront()
  partingQuestions.set(page, ask)
  onUnmounted(() => partingQuestions.delete(page))

  const isKept = () => hasSteps() || isUnsaved()
  useBackKey(isKept, async () => {
    if (hasSteps()) stepBack()
    else if (await mayLeave()) goBack()
  })

  // #ifdef APP-PLUS
  // An iPhone's swipe asks nobody.
  const hold = pageHolder()
  let letGo: (() => void) | undefined
  watch(isKept, (kept) => {
    letGo?.()
    letGo = kept ? hold() : undefined
  }, { immediate: true })
  onUnmounted(() => letGo?.())
  // #endif
}
