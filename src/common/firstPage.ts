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

/** No start of the app has come as far as the configuration yet. Read at once: that may come before any page. */
export const isFirstStart = !store.get('platformDefaultConfig')

/** On an iPhone the user is asked for consent until it is given. */
export function needsConsent() {
  return store.get('dispose')?.osName?.toLowerCase() === 'ios' && !store.get('has_read_privacy')
}

/** The entry page has nothing to show at this start. */
export function isHomeNext() {
  const settings = openingSettings()
  return settings !== undefined && !settings.screen_ad && !needsConsent()
}
