import type { Ref } from 'vue'
import { computed, ref } from 'vue'
import { makeTel } from '@/common/device'
import type { StoreHead } from '@/common/endpoints/mallMerchant'
import { showToast } from '@/common/feedback'
import { send } from '@/common/send'
import { isOn } from '@/common/switches'
import { useSubmit } from '@/composables/useSubmit'

/** What a buyer does with a shop of the mall: follows it, and calls it. */
export function useStore(spid: Ref<string>, shop: Readonly<Ref<StoreHead | undefined>>) {
  /** What the user has changed since the shop was loaded. */
  const changed = ref<boolean>()
  const isFollowed = computed(() => changed.value ?? isOn(shop.value?.relationship))

  const { submit: follow } = useSubmit(async () => {
    const type = isFollowed.value ? 2 : 1
    if (await send('getSh_followStore', { spid: spid.value, type }, { toast: 'server' })) changed.value = type === 1
  })

  function call() {
    if (shop.value?.kf_mobile) void makeTel(shop.value.kf_mobile)
    else showToast('商家未设置客服电话')
  }

  return { isFollowed, follow, call }
}
