import { onShow } from '@dcloudio/uni-app'
import { ref } from 'vue'
import { ask } from '@/common/send'
import { store } from '@/common/store'

/** The user's record as it was last known; asked for anew, and kept, whenever the page is shown. Nothing for a guest. */
export function useUserInfo() {
  const userInfo = ref(store.get('userInfo'))

  onShow(async () => {
    userInfo.value = store.get('userInfo')
    if (!userInfo.value) return
    const session = store.get('uSid')
    const answer = await ask('getUs_UserInfo')
    // After a logout the answer is nobody's any more.
    if (!answer?.userInfo || session !== store.get('uSid')) return
    userInfo.value = answer.userInfo
    store.set('userInfo', answer.userInfo)
  })

  return userInfo
}
