import type { Ref } from 'vue'
import { computed, ref, watch } from 'vue'
import { needsLogin } from '@/common/navigate'
import type { Figure } from '@/common/records'
import { send } from '@/common/send'
import { useSubmit } from '@/composables/useSubmit'
import starLineIcon from '@/icons/star-line.svg?raw'
import starIcon from '@/icons/star.svg?raw'
import type { GoodsTool } from './tools'

/** The star in the bar of a goods page: the same favourites for the goods of all malls. */
export function useFavourite(goodsId: Ref<string>, goods: Ref<{ is_collect?: Figure } | undefined>) {
  const isCollected = ref(false)
  watch(goods, () => isCollected.value = goods.value?.is_collect === 1, { immediate: true })

  const { submit } = useSubmit(async () => {
    if (needsLogin()) return
    const done = await send(isCollected.value ? 'postSh_cancelCollect' : 'postSh_userCollect', { good_id: goodsId.value }, { load: false, toast: 'server' })
    if (done) isCollected.value = !isCollected.value
  })

  return computed((): GoodsTool => ({ name: '收藏', icon: isCollected.value ? starIcon : starLineIcon, on: isCollected.value, run: submit }))
}
