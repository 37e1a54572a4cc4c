import { afterEach, beforeEach, vi } from 'vitest'
import { jumpTo } from '@/common/navigate'
import { newPhone } from './phone'

newPhone()
// Of a browser's window; nothing happens to it here.
Object.assign(globalThis, {
  addEventListener() {},
  removeEventListener() {},
  location: { hash: '' },
  history: {
    state: {},
    replaceState(state: object) {
      this.state = state
    },
  },
})
beforeEach(() => {
  // The app opens no page twice in half a second: another move in between, so that tests can.
  jumpTo('/between/two/tests')
  history.replaceState({}, '')
  newPhone()
})
afterEach(() => void vi.useRealTimers())
