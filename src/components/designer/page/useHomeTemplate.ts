import { computed, ref, shallowRef } from 'vue'
import type { DesignerElement } from '@/common/endpoints/design'
import { $onLaunched } from '@/common/session'
import { store } from '@/common/store'
import { useEvent } from '@/composables/useEvent'
import type { Template } from './designedPage'
import { blankPage, loadTemplate } from './designedPage'
import { homeQuery } from './firstScreen'
import { askEarly } from '../goods/groupGoods'
import { readSettings } from '../settings'

const headOf = (elements: DesignerElement[] = []) => elements.slice(0, 1).find(({ key }) => key === 'FrontHeadA')

/** A head that shows the user's place chooses the region that the home is designed for. */
const hasPlace = (head?: DesignerElement) =>
  readSettings(head?.data, { element_style: { left_icon: { key: 0 } } }).element_style.left_icon.key === 5

/** The home's template for the user's region. What is there stays until something newer has come. */
export function useHomeTemplate() {
  /** Blank at first: the scrolling area is there before its content, which saves the platform from measuring that. */
  const page = shallowRef(blankPage)
  const isBlank = computed(() => page.value === blankPage)
  const isLoading = ref(false)
  const failed = ref<Template['failed']>()
  const head = computed(() => headOf(page.value.elements))

  // Which kind of home there is, the configuration says: an earlier one, or the first, for which a template waits a while.
  const isDecided = store.get('platformDefaultConfig')
    ? undefined
    : Promise.race([$onLaunched, new Promise(resolve => setTimeout(resolve, 3000))])

  /** The region code of the latest request; only its answer counts. */
  let region = ''
  /** That of the home that stands here. */
  let shown: string | undefined

  /** Answers whether a new template has come. */
  async function getMpTemplate(): Promise<boolean> {
    const code = region = store.get('cityTowncode') ?? ''
    isLoading.value = true
    const { page: loaded, failed: reason } = await loadTemplate(homeQuery(code))
    if (region !== code) return false
    failed.value = reason
    const own = headOf(loaded?.elements)
    // The head that has led to a region's home stays over it, where its own doesn't lead to any other.
    const chooser = [own, head.value].find(hasPlace)
    // There is no home for this region, or no way out of it: the one for all others counts there, too.
    if (code && reason !== true && !(loaded?.elements.length && chooser)) return forgetRegion()
    if (loaded) {
      if (isBlank.value) await Promise.all([isDecided, askEarly(loaded.elements)])
      page.value = code && chooser ? { ...loaded, elements: [chooser, ...loaded.elements.filter(element => element !== own)] } : loaded
      shown = code
    }
    else {
      region = shown ?? ''
    }
    isLoading.value = false
    return Boolean(loaded)
  }

  function forgetRegion() {
    store.remove('cityTowncode')
    if (shown !== '') return getMpTemplate()
    region = ''
    isLoading.value = false
    return false
  }

  useEvent('frontHeadMap', ({ area }) => void (area !== region && getMpTemplate()))

  const isMissing = computed(() => !page.value.elements.length && !isLoading.value)

  /** The home of another region was to come, and hasn't. */
  const isBehind = () => !isLoading.value && (store.get('cityTowncode') ?? '') !== region

  return { page, head, isBlank, failed, isMissing, isBehind, getMpTemplate }
}
