import { onUnmounted, readonly, ref } from 'vue'
import { now } from '@/common/clock'

/** The moment, anew with each minute: for what a page calls "今天", and for what it offers by the clock. */
export function useNow() {
  const minute = () => Math.floor(now() / 60_000) * 60_000
  const moment = ref(minute())
  const timer = setInterval(() => moment.value = minute(), 1000)
  onUnmounted(() => clearInterval(timer))
  return readonly(moment)
}
