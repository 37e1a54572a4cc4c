import { onHide, onShow, onUnload } from '@dcloudio/uni-app'
import type { ShallowRef } from 'vue'
import { shallowRef } from 'vue'
import type { DataOf, EndpointName } from '@/common/endpoints'
import { $http, reasonOf } from '@/common/http'

/**
 * Something that friends do while the user looks on, like cutting a price or joining a group: asked for at each show of the
 * page, and every few seconds while it `isOpen`. What is there stays when an answer doesn't come. `refused`: why the server
 * shows nothing.
 */
export function useOnlookers<Name extends EndpointName>(
  name: Name,
  { params, needs, isOpen }: {
    params: () => Record<string, unknown>
    /** What the page can't be drawn without. */
    needs: (data: NonNullable<DataOf<Name>>) => unknown
    isOpen: (data: NonNullable<DataOf<Name>>) => boolean
  },
) {
  const data: ShallowRef<NonNullable<DataOf<Name>> | undefined> = shallowRef()
  const failed = shallowRef(false)
  const refused = shallowRef('')
  let timer: ReturnType<typeof setTimeout> | undefined
  let round = 0
  let isShown = false

  async function load(isQuiet = data.value !== undefined) {
    const mine = ++round
    clearTimeout(timer)
    failed.value = false
    refused.value = ''
    const answer = await $http.request(name, params(), { read: true, warning: isQuiet ? false : 'network' })
    if (mine !== round) return
    if (answer?.code !== 200) refused.value = answer && data.value === undefined ? reasonOf(answer) : ''
    else if (answer.data && needs(answer.data)) data.value = answer.data
    failed.value = data.value === undefined
    // Asked for by a countdown or after a write, the answer may find the page left.
    if (isShown && data.value !== undefined && isOpen(data.value)) timer = setTimeout(() => void load(), 5000)
  }

  function stop() {
    isShown = false
    round++
    clearTimeout(timer)
  }

  onShow(() => {
    isShown = true
    void load()
  })
  onHide(stop)
  onUnload(stop)

  return { data, failed, refused, load }
}
