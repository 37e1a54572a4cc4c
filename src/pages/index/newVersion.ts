// #ifdef H5
import { $config } from '@/common/config'
// #endif
import type { AppVersion } from '@/common/endpoints/root'
import { $http } from '@/common/http'
import { jumpTo } from '@/common/navigate'
import { isSafeUpdate } from '@/common/platform/update'

/** Compares "1.10.0" and "1.9.2" number by number. */
function isNewer(version: string, installed: string) {
  const [one, other] = [version, installed].map(text => text.split('.').map(Number))
  const at = one.findIndex((part, at) => part !== (other[at] ?? 0))
  return at >= 0 && one[at] > (other[at] ?? 0)
}

/** What the entry page tells of when it is opened again. */
export let newVersion: AppVersion | undefined

/** Asks for a newer version than this one and shows the notice about it over the page in front. */
export async function lookForUpdate() {
  // #ifdef H5
  // A browser has the server's own: it can install none, and would be closed by one that can't be refused.
  if (!$config.isDemo) return
  // #endif
  const answer = await $http.post('postPlatformVersion', {}, { warning: false, gohome: false })
  if (answer?.code !== 200 || !answer.data || !isSafeUpdate(answer.data.url)) return
  if (!isNewer(answer.data.version, uni.getAppBaseInfo().appVersion ?? '')) return
  newVersion = answer.data
  jumpTo('/pages/index/guide?update=1')
}
