import type { DesignerLink, Figure } from './records'
import { store } from './store'

/** A picture before the home, as the operator has set it up. */
export interface SplashAd {
  image: string
  link?: DesignerLink
  skip_text?: string
  /** 3: a round control in place of the long one. */
  skip_type?: Figure
  /** 2: at the foot of the screen. */
  skip_position?: Figure
}

/** What the operator's settings hold for the entry page; nothing before the first configuration. */
export function openingSettings() {
  return store.get('platformDefaultConfig') as {
    /** Shown at the first start. */
    guide_list?: string[]
    /** Shown at every other. */
    screen_ad?: SplashAd | ''
  } | undefined
}

/** The app has never got its configuration before. Read before this start gets it. */
export const isFirstStart = !store.get('platformDefaultConfig')

/** Whether the user still has to agree to the agreements. Only iPhones are asked by the app: Android asks before it starts. */
export function needsConsent() {
  return store.get('dispose')?.osName?.toLowerCase() === 'ios' && !store.get('has_read_privacy')
}

/** The entry page has nothing to show at this start. */
export function isHomeNext() {
  const settings = openingSettings()
  return settings !== undefined && !settings.screen_ad && !needsConsent()
}
