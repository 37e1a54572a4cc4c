import { computed, ref, shallowRef } from 'vue'
import { hideLoad, showLoad } from '@/common/feedback'
import { $onLaunched } from '@/common/session'
import { store } from '@/common/store'
import { useEvent } from '@/composables/useEvent'
import { blankPage, loadTemplate } from './designedPage'
import { homeQuery } from './firstScreen'
import { askEarly } from '../goods/groupGoods'
import { readSettings } from '../settings'

/** A head that shows the user's place chooses the region that the home is designed for. */
const hasPlace = (data: string) =>
  readSettings(data, { element_style: { left_icon: { key: 0 } } }).element_style.left_icon.key === 5

/** The home's template for the user's region. What is there stays until something newer has come. */
export function useHomeTemplate() {
  /** Blank at first: the scrolling area is there before its content, which saves the platform from measuring that. */
  const page = shallowRef(blankPage)
  const isBlank = computed(() => page.value === blankPage)
  const isLoading = ref(false)
  const head = computed(() => page.value.elements.slice(0, 1).find(({ key }) => key === 'FrontHeadA'))

  // Which kind of home there is, the configuration says: an earlier one, or the first, for which a template waits a while.
  const isDecided = store.get('platformDefaultConfig')
    ? undefined
    : Promise.race([$onLaunched, new Promise(resolve => setTimeout(resolve, 3000))])

  /** The region code of the latest request; only its answer counts. */
  let region = ''

  /** Answers whether a new template has come. */
  async function getMpTemplate(): Promise<boolean> {
    const before = region
    const code = region = store.get('cityTowncode') ?? ''
    isLoading.value = true
    const loaded = await loadTemplate(homeQuery(code))
    if (region !== code) return false
    if (!loaded) {
      region = before
      isLoading.value = false
      return false
    }
    if (isBlank.value) await Promise.all([isDecided, askEarly(loaded.elements)])
    page.value = loaded
    isLoading.value = false
    if (!code || !head.value || hasPlace(head.value.data)) return true
    // This home is the same everywhere: what it shows was not to be chosen by region.
    store.remove('cityTowncode')
    return getMpTemplate()
  }

  useEvent('frontHeadMap', async ({ area }) => {
    if (area === region) return
    // The first region is found by itself: nobody waits for it.
    if (region) showLoad()
    await getMpTemplate()
    hideLoad()
  })

  const isMissing = computed(() => !page.value.elements.length && !isLoading.value)

  return { page, head, isBlank, isMissing, getMpTemplate }
}
