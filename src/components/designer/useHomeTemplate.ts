import { computed, ref, shallowRef } from 'vue'
import { $config } from '@/common/config'
import { hideLoad, showLoad } from '@/common/feedback'
import { store } from '@/common/store'
import { useEvent } from '@/composables/useEvent'
import type { DesignedPage } from './designedPage'
import { loadTemplate } from './designedPage'
import { askEarly } from './groupGoods'
import { readSettings } from './settings'

/** A head that shows the user's place chooses the region that the home is designed for. */
const hasPlace = (data: string) =>
  readSettings(data, { element_style: { left_icon: { key: 0 } } }).element_style.left_icon.key === 5

/** The home's template for the user's region. What is there stays until something newer has come. */
export function useHomeTemplate() {
  const page = shallowRef<DesignedPage>()
  const isLoading = ref(false)
  const head = computed(() => page.value?.elements.slice(0, 1).find(({ key }) => key === 'FrontHeadA'))

  /** The region code of the latest request; only its answer counts. */
  let region = ''

  /** Answers whether a new template has come. */
  async function getMpTemplate(): Promise<boolean> {
    const before = region
    const code = region = store.get('cityTowncode') ?? ''
    isLoading.value = true
    const loaded = await loadTemplate({
      page_type: 16,
      version: $config.version,
      province: code.slice(0, 2),
      city: code.slice(0, 4),
      area: code.slice(0, 6),
    })
    if (region !== code) return false
    isLoading.value = false
    if (!loaded) {
      region = before
      return false
    }
    if (!page.value) askEarly(loaded.elements)
    page.value = loaded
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

  return { page, head, isLoading, getMpTemplate }
}
