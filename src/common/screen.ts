import { store } from './store'

/** Heights at the top of the screen, in px. */
export const barHeight = 44
export const statusHeight = () => store.get('dispose')?.statusBarHeight ?? 0
/** The status bar with the navigation bar under it. */
export const headHeight = () => statusHeight() + barHeight
