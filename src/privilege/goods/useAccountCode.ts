import { onUnmounted, ref } from 'vue'
import { showToast } from '@/common/feedback'
import type { Figure } from '@/common/records'
import { send } from '@/common/send'
import { $http, reasonOf } from '@/common/http'
import type { Code } from '@/common/tidy'
import { wait } from '@/common/wait'
import { useSmsCode } from '@/composables/useSmsCode'

/** Between two questions whether the code has been verified. */
const pause = 2100

export interface AccountCodeOptions {
  /** The denomination that the code is for. */
  gid: () => Figure | undefined
  account: () => string
  /** Why no code can be asked for yet; it has been told. */
  lacks: () => boolean
}

/** An answer without anything in it comes as null, as a list or as a record. */
const isEmpty = (data: unknown) => !data || JSON.stringify(data).length === 2

/** The codes by which the owner of an account agrees to its top-up: one, or a second after the first has been verified. */
export function useAccountCode({ gid, account, lacks }: AccountCodeOptions) {
  const accountCode = ref('')
  const accountCodeTwo = ref('')
  /** The number of the SMS order, which goes with every later step and with the order. */
  const ordersn = ref('')

  const { cutDownBtn, cutDownText, getCode, reset } = useSmsCode(async () => {
    const wanted = gid()
    if (lacks()) return false
    const answer = await send('postPr_sendDx', { op: 'send', gid: wanted, mobile: account() }, { toast: false })
    if (!answer || wanted !== gid()) return false
    if (isEmpty(answer.data)) showToast('检测到手机号归属地非本区域，无法充值')
    else ordersn.value = (answer.data as { ordersn?: string }).ordersn ?? ''
    return !isEmpty(answer.data)
  }, { again: '重新获取', counting: seconds => `${seconds}后再次获取` })

  /** The first code is being verified: the page is covered. */
  const accountCodeMask = ref(false)
  /** The second code is asked for. */
  const accountCodeShow = ref(false)
  let finish: (typed: boolean) => void = () => {}

  const step = (op: 'submit' | 'check') => ({ op, gid: gid(), mobile: account(), code: accountCode.value, sms_order_sn: ordersn.value })

  async function isVerified() {
    while (accountCodeMask.value) {
      await wait(pause)
      if (!accountCodeMask.value) break
      const answer = await $http.post('postPr_sendDx', step('check'), { read: true })
      if (!accountCodeMask.value) break
      if (answer?.code === 200) {
        const state = isEmpty(answer.data) ? 0 : (answer.data as { state?: Code }).state
        if (state === 1) return true
        if (state === 0) continue
      }
      showToast(answer && answer.code !== 200 ? reasonOf(answer, '提交校验验证码失败') : '提交校验验证码失败')
      break
    }
    return false
  }

  /** Has the first code verified and asks for the second; false when the user gives up or the code is wrong. */
  async function verify() {
    const answer = await send('postPr_sendDx', step('submit'), { toast: false })
    if (!answer) return false
    if (Number((answer.data as { code?: number } | null)?.code) !== 1) {
      showToast('提交校验验证码失败')
      return false
    }
    accountCodeMask.value = true
    const verified = await isVerified()
    accountCodeMask.value = false
    if (!verified) return false
    accountCodeTwo.value = ''
    accountCodeShow.value = true
    return new Promise<boolean>(done => finish = done)
  }

  function leave(typed: boolean) {
    accountCodeShow.value = false
    finish(typed)
  }

  function okCode() {
    if (accountCodeTwo.value) leave(true)
    else showToast('请输入二次验证码')
  }

  onUnmounted(() => {
    accountCodeMask.value = false
    leave(false)
  })

  return {
    accountCode,
    accountCodeTwo,
    ordersn,
    cutDownBtn,
    cutDownText,
    getCode,
    accountCodeMask,
    accountCodeShow,
    verify,
    okCode,
    giveUp: () => leave(false),
    /** For another denomination: what was typed and asked for the one before is void. */
    drop: () => {
      accountCode.value = accountCodeTwo.value = ordersn.value = ''
      reset()
    },
  }
}
