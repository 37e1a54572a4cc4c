import type { Ref } from 'vue'
import { ref } from 'vue'
import { showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { store } from '@/common/store'

async function report(type_key: string) {
  const answer = await $http.get('postUs_signBrowsingPage', { type: '1', type_key })
  if (answer?.code === 200) showToast('浏览任务已完成')
}

/**
 * The seconds that are left of a browse task, 0 where the user wasn't sent here for one. When they are over the task is reported,
 * wherever the user is then. It leaves the store at once, so that no other page counts it, too.
 */
export function useBrowseTask(type_key: 'goods_browse' | 'goods_detail_browse', step = 990): Ref<number> {
  const counttime = ref(Number(store.get('countdown')) || 0)
  if (!counttime.value) return counttime

  store.remove('countdown')
  const timer = setInterval(() => {
    counttime.value -= 1
    if (counttime.value >= 1) return
    clearInterval(timer)
    counttime.value = 0
    void report(type_key)
  }, step)
  return counttime
}
