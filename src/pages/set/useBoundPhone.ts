import { computed, ref } from 'vue'
import { onLoad } from '@/common/page'
import { ask } from '@/common/send'
import { store } from '@/common/store'
import type { SmsCodePurpose } from '@/composables/useSmsCode'
import { sendSmsCode, useSmsCode } from '@/composables/useSmsCode'

/** For pages that want a code sent to the user's own phone before they change a secret. */
export function useBoundPhone(purpose: () => SmsCodePurpose) {
  const userInfo = ref(store.get('userInfo'))
  const mobile = computed(() => userInfo.value?.mobile ?? '')

  onLoad(async () => {
    const known = await ask('getUs_UserInfo')
    if (known?.userInfo) userInfo.value = known.userInfo
  })

  return { mobile, ...useSmsCode(() => sendSmsCode(purpose(), mobile.value)) }
}
