import { onShow } from '@dcloudio/uni-app'
import { provide, ref } from 'vue'
import { $config } from '@/common/config'
import { $http } from '@/common/http'
import { $onLaunched } from '@/common/session'
import { store } from '@/common/store'
import { isTab } from './barButtons'
import { tabKey } from './tabKey'

/** The native tab bar, for operators who have designed none. */
const nativeItems = [
  { text: '首页', iconPath: '/static/tabs/home.png', selectedIconPath: '/static/tabs/homeac.png' },
  { text: '我的', iconPath: '/static/tabs/my.png', selectedIconPath: '/static/tabs/myac.png' },
]

/** Pages beside the two tabs have no native bar to show or hide. */
const quietly = { fail: () => {} }

/** An app store is examining this version: it sees the operator's template and the native tab bar. */
export function isAudited() {
  const version = store.get('platformDefaultConfig')?.audit_version
  return Boolean(version) && String(version) === $config.version
}

/** The bar that the operator has designed; who has none stores nothing, or a record with nothing in it. */
function read(text: string) {
  try {
    const design = JSON.parse(text) as { content?: object } | null
    return design?.content && 'content_arr' in design.content ? design as Record<string, unknown> : undefined
  }
  catch {
    return undefined
  }
}

/** The answer didn't come: the native bar stands in until one does. */
let isLost = false

async function ask() {
  const answer = isAudited() ? undefined : await $http.get('getMpTabBar', { device_type: 4 }, { warning: false })
  const design = answer?.code === 200 ? read(answer.data?.global?.data ?? '') : undefined
  // An error page from somewhere on the way has no code.
  isLost = !isAudited() && !answer?.code
  if (!isLost) store.set('platformBar', design ?? '-1')
}

let asking: Promise<void> | undefined

/** Asks the operator anew. One request at a time, whoever needs it. */
function decide() {
  return asking ??= ask().finally(() => asking = undefined)
}

/**
 * The tab bar of a page: `const { barFlag } = useTabBar()`, and `<tabBar v-if="barFlag" />` at its foot. Where the operator
 * has designed no bar, the two tabs show the native one. Until he has answered he is asked whenever a page is shown.
 */
export function useTabBar() {
  const isDesigned = () => typeof store.get('platformBar') === 'object'
  const isClosed = () => Number(store.get('platformDefaultConfig')?.platform_status ?? 1) === 0
  const barFlag = ref(isDesigned())
  provide(tabKey, () => barFlag.value && isTab())

  function apply() {
    barFlag.value = isDesigned()
    const bar = store.get('platformBar') ?? (isLost ? '-1' : undefined)
    if (bar !== '-1' || isClosed()) {
      uni.hideTabBar(quietly)
      return
    }
    // Only the page of a tab may write on it.
    nativeItems.forEach((item, index) => uni.setTabBarItem({ index, ...item, ...quietly }))
    uni.showTabBar(quietly)
  }

  async function choose() {
    await decide()
    apply()
  }

  onShow(() => {
    apply()
    if (store.get('platformBar') === undefined) void choose()
  })
  // The first configuration of a launch may come later than the bar, and both later than anybody waits for the bar.
  void $onLaunched.then(() => isLost || (isAudited() && isDesigned()) ? choose() : apply())

  return { barFlag, choose }
}
