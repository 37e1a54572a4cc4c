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
 * The seconds that are left of a browse task, for which the user may have been sent here. The task is reported when
 * they are over, wherever the user is then. The page takes it: another one that opens meanwhile doesn't count it again.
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
