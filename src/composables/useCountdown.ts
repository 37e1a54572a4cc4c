import { computed, onUnmounted, ref, watch } from 'vue'
import { now } from '@/common/clock'
import { twoDigits } from '@/common/time'

const units = [{ name: '天', seconds: 86400 }, { name: '时', seconds: 3600 }, { name: '分', seconds: 60 }, { name: '秒', seconds: 1 }]

/** "1天03时05分09秒"; what would be zero at the front is left out. */
function durationText(seconds: number) {
  const first = units.findIndex(unit => seconds >= unit.seconds || unit.seconds === 1)
  return units.slice(first).map(({ name, seconds: size }, at) => {
    const rest = at ? seconds % units[first + at - 1].seconds : seconds
    const value = Math.floor(rest / size)
    return `${at ? twoDigits(value) : value}${name}`
  }).join('')
}

/**
 * Counts down to a moment, given in seconds since 1970, by the server's clock: a phone's own may be wrong, and stops the
 * timers of an app that isn't in front. `ended` is called when it is reached, not for one that had passed before.
 */
export function useCountdown(deadline: () => number | undefined, ended: () => void = () => {}) {
  const left = ref(0)
  let timer: ReturnType<typeof setInterval> | undefined

  const measure = () => left.value = Math.max(0, Math.ceil((deadline() || 0) - now() / 1000))

  function tick() {
    if (measure() > 0) return
    clearInterval(timer)
    ended()
  }

  watch(deadline, () => {
    clearInterval(timer)
    if (measure() > 0) timer = setInterval(tick, 1000)
  }, { immediate: true })
  onUnmounted(() => clearInterval(timer))

  return { left, text: computed(() => deadline() ? durationText(left.value) : '--') }
}
