import { afterEach, beforeEach, vi } from 'vitest'
import { newPhone } from './phone'

newPhone()
beforeEach(newPhone)
afterEach(() => void vi.useRealTimers())
