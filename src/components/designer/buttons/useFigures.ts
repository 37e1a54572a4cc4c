import { ref } from 'vue'
import { $http } from '@/common/http'

/** Figures that the server counts for an element, by position. */
export function useFigures(tid: number | string | undefined, wanted = true) {
  const figures = ref<(number | string)[]>([])

  async function getDataButtonGroupData() {
    if (!wanted) return
    const answer = await $http.get('getDataButtonGroupData', { id: tid }, { warning: false })
    if (answer?.code === 200) figures.value = answer.data?.list ?? []
  }
  void getDataButtonGroupData()

  return { figures, getDataButtonGroupData }
}
