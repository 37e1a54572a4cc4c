import { computed, onUnmounted, ref } from 'vue'
import type { Figure } from '@/common/records'
import { send } from '@/common/send'

/** Seconds until another code can be asked for. */
const rest = 60

export interface SmsCodeTexts {
  /** The button's label before the first code. */
  first?: string
  /** After the countdown; the same as `first` without it. */
  again?: string
  counting?: (seconds: number) => string
}

/**
 * The button beside a code field. `send` asks for the code and answers whether one is on its way; until it has
 * answered, and while the countdown runs, further taps do nothing.
 */
export function useSmsCode(
  send: () => Promise<boolean>,
  { first = '获取验证码', again = first, counting = seconds => `${seconds}S后重新获取` }: SmsCodeTexts = {},
) {
  const asking = ref(false)
  const seconds = ref(0)
  const label = ref(first)
  const cutDownBtn = computed(() => asking.value || seconds.value > 0)
  const cutDownText = computed(() => seconds.value > 0 ? counting(seconds.value) : label.value)
  let timer: ReturnType<typeof setInterval> | undefined
  let isOpen = true

  function stop(text = first) {
    clearInterval(timer)
    seconds.value = 0
    label.value = text
  }

  function countDown() {
    // By the clock, for a phone stops the timers of an app that isn't in front. If the clock is set back, the timer counts.
    const end = Date.now() + rest * 1000
    seconds.value = rest
    timer = setInterval(() => {
      seconds.value = Math.min(seconds.value - 1, Math.round((end - Date.now()) / 1000))
      if (seconds.value <= 0) stop(again)
    }, 1000)
  }

  async function getCode() {
    if (cutDownBtn.value) return
    asking.value = true
    const sent = await send().finally(() => asking.value = false)
    if (sent && isOpen) countDown()
  }

  onUnmounted(() => {
    isOpen = false
    stop()
  })

  return {
    /** The button rests. */
    cutDownBtn,
    cutDownText,
    getCode,
    /** Ends the countdown, for a page on which another code is wanted now. */
    reset: () => stop(),
  }
}

/** What a code is for; the server accepts it for nothing else. */
export type SmsCodePurpose = 'login' | 'password' | 'trading' | 'alipay'

/** Has a code sent to the number, and shows what the server says. */
export const sendSmsCode = async (type: SmsCodePurpose, mobile: string, areaCode: Figure = '86') =>
  Boolean(await send('postSmsCode', { areaCode, type, mobile }, { load: false, toast: 'server' }))
