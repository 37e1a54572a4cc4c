import { onUnmounted, watch } from 'vue'
import { showModal } from '@/common/feedback'
import { pageInFront } from '@/common/guest'
import { mayLeave, partingQuestions } from '@/common/mayLeave'
import { goBack } from '@/common/navigate'
import { pageHolder } from '@/common/platform/wayBack'
import { useBackKey } from './useBackKey'
import { useSubmit } from './useSubmit'

/**
 * The ways out of a form. The phone's back key and a browser's Back go back by a step, where the form has several. Who would lose what he
 * has entered is asked before he leaves, by the key or by the arrow. When the form itself leads on to another page, nobody is asked.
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
