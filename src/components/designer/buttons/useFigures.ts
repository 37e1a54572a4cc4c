import { shallowRef } from 'vue'
import type { DataOf } from '@/common/endpoints'
import type { Figure } from '@/common/records'
import { ask } from '@/common/send'
import { store } from '@/common/store'

type Figures = DataOf<'getDataButtonGroupData'>['list']

/** The latest figures by user and element: they stand until newer ones have come. */
const known = new Map<string, Figures>()

/** Figures that the server counts for an element, by position; nothing while they are unknown. */
export function useFigures(tid: Figure | undefined, wanted = true) {
  const figures = shallowRef<Figures>()
  const key = () => `${store.get('userInfo')?.no} ${tid}`

  async function getDataButtonGroupData() {
    if (!wanted) return
    const asked = key()
    figures.value = known.get(asked)
    const answer = await ask('getDataButtonGroupData', { id: tid }, { warning: false })
    if (!answer || asked !== key()) return
    figures.value = answer.list
    known.set(asked, answer.list)
  }
  void getDataButtonGroupData()

  return { figures, getDataButtonGroupData }
}
