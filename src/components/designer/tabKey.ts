import type { InjectionKey } from 'vue'

/** A page with the operator's tab bar tells its navigation bar whether it is one of the tabs: those have no way back. */
export const tabKey: InjectionKey<() => boolean> = Symbol('tab')
