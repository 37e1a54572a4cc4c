import { computed, ref } from 'vue'
import { hideLoad, showLoad } from '@/common/feedback'
import { onLoad } from '@/common/page'
import { mapText } from '@/common/text'
import { nearWords, usePlace } from '@/composables/usePlace'

/**
 * The place that a list of stations is about, with what `PlaceBar` says of it. `found` is called for each new one, `failed`
 * where there is none.
 */
export function useStationPlace({ found, failed }: { found: () => void, failed: () => void }) {
  const picked = ref('')
  const { position, regeocode, locate, choose } = usePlace({
    then: (_, place) => {
      picked.value = place?.name || place?.address || ''
      found()
    },
    failed: () => position.value ?? failed(),
    words: nearWords,
  })
  onLoad(() => locate())

  const text = computed(() => picked.value || mapText(regeocode.value?.formatted_address) || '--')

  async function relocate() {
    showLoad('定位中..')
    await locate(true)
    hideLoad()
  }

  return { position, text, choose, relocate }
}
