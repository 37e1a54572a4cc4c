import { onShow } from '@dcloudio/uni-app'
import type { ShallowRef } from 'vue'
import { ref, shallowRef } from 'vue'
import { $config } from '@/common/config'
import type { DataOf, EndpointName, Way } from '@/common/endpoints'
import { showToast } from '@/common/feedback'
import { $http, reasonOf, written } from '@/common/http'

/** A page that changes an answer in place wouldn't be drawn anew: with the demo operator, and in the tests, that throws. */
function seal(value: unknown) {
  if (typeof value !== 'object' || value === null || Object.isFrozen(value)) return
  Object.freeze(value)
  Object.values(value).forEach(seal)
}

export interface AnswerOptions<Data> {
  params?: () => Record<string, unknown>
  /** What the page can't be drawn without, where that isn't all of `data`. An answer that lacks it has failed. */
  needs?: (data: NonNullable<Data>) => unknown
  /** What an answer without a record stands for: `null` tells that somebody has never applied. Else it has failed. */
  none?: NonNullable<Data>
}

/**
 * What a page shows of one answer. `load` asks for it, and again; what is there stays until the new one has come. What
 * didn't come is asked for once more when the user is back on the page. Where something else was asked for and didn't come, the
 * old answer goes; with `restart` it goes at once, since it would pass for the new one.
 * `failed`: there is nothing to show, and `load` can be offered; where the server has refused it, its reason.
 * `<WaitingCard v-else :failed="failed" @again="load" />`
 * `ready`: for a sheet that lives by it. Asks where there is nothing yet, and gives what there is.
 */
export function useAnswer<Name extends EndpointName>(
  name: Name | (() => Name),
  { method, params = () => ({}), needs = data => data, none }: AnswerOptions<DataOf<Name>> & Way<Name> = {},
) {
  const data: ShallowRef<NonNullable<DataOf<Name>> | undefined> = shallowRef()
  const failed = ref<boolean | string>(false)
  let round = 0
  /** What `data` was asked for with. */
  let answered = ''

  async function load() {
    const mine = ++round
    failed.value = false
    const endpoint = typeof name === 'function' ? name() : name
    const asked = params()
    const question = JSON.stringify([endpoint, asked])
    const before = written
    const answer = await $http.request(endpoint, asked, { method, read: true, warning: 'network' })
    if (mine !== round) return
    // It may tell how things stood before what has been done meanwhile.
    if (answer && written > before && data.value !== undefined) return load()
    if ($config.isDemo) seal(answer?.data)
    const refusal = answer && answer.code !== 200 ? reasonOf(answer) : undefined
    if (refusal) showToast(refusal)
    if (answer?.code === 200) {
      // A new record each time, as from a server: whoever watches `data` hears of it.
      const found = answer.data || (none && { ...none })
      data.value = found && needs(found) ? found : undefined
    }
    else if (question !== answered) {
      data.value = undefined
    }
    answered = question
    failed.value = data.value === undefined && (refusal ?? true)
  }

  onShow(() => {
    if (failed.value) void load()
  })

  function restart() {
    data.value = undefined
    return load()
  }

  async function ready() {
    if (data.value === undefined) await load()
    return data.value
  }

  return { data, failed, load, restart, ready }
}
