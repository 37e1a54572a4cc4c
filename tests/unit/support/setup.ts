import { afterEach, beforeEach, vi } from 'vitest'
import { jumpTo } from '@/common/navigate'
import { newPhone } from './phone'

newPhone()
beforeEach(() => {
  // The app opens no page twice in half a second: another move in between, so that tests can.
  jumpTo('/between/two/tests')
  newPhone()
})
afterEach(() => void vi.useRealTimers())
