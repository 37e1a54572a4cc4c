import { onUnmounted } from 'vue'
import type { AppEvents } from '@/common/events'
import { events } from '@/common/events'

/** Listens to an event of the bus for as long as the page or component lives. */
export function useEvent<Name extends keyof AppEvents>(name: Name, listener: (payload: AppEvents[Name]) => void) {
  onUnmounted(events.on(name, listener))
}
