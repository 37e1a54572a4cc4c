import { computed } from 'vue'
import type { IncrementInfo } from '@/common/endpoints/memberScheme'
import { useAnswer } from '@/composables/useAnswer'

/** Increment gold and shares, as far as they are known; the operator names both. */
export function useIncrement() {
  const { data, failed, load } = useAnswer('postSanIn_incrementInfo')
  const info = computed((): Partial<IncrementInfo> & Pick<IncrementInfo, 'increment_name' | 'gu_name'> => ({
    ...data.value, increment_name: data.value?.increment_name || '增值金', gu_name: data.value?.gu_name || '股券',
  }))
  return { data, info, failed, load }
}
