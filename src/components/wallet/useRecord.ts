import { ref } from 'vue'
import { showToast } from '@/common/feedback'
import { goBack } from '@/common/navigate'
import { onLoad } from '@/common/page'
import { useAnswer } from '@/composables/useAnswer'

/** The record that a page is opened for, by its `id`. `params` say where the server looks for it. */
export function useRecord(params: { type?: number } = {}) {
  const id = ref('')
  const { data: record, failed, load } = useAnswer('postReco_getBalanceDetail', { params: () => ({ id: id.value, ...params }) })

  onLoad((query) => {
    id.value = query.id ?? ''
    if (id.value) {
      void load()
      return
    }
    showToast('参数传递错误')
    goBack()
  })

  return { record, failed, load }
}
