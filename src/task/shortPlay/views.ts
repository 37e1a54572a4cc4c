import type { Figure } from '@/common/records'

/** The drama plugin's views, as the pages use them. In a browser the components in standIn/ take their place. */

export interface Episode {
  id: Figure
  index: Figure
  group_id: string
  /** Seconds. */
  currentTime: Figure
}

export interface FeedSettings {
  dramaFree: 2
  topDramaId: -1
  /** So many episodes are free. */
  freeSet: number
  /** So many are unlocked by a video. */
  unlockSet: 1
  categoryList: string[]
  showSearch: true
  /** "可领%s多积分" and the amount for its place. */
  awardTip: [tip: string, amount: Figure]
  searchIcon: string
  setThemeUIColor: FeedTheme
}

export interface FeedView {
  loadData: (settings: FeedSettings) => void
  show: () => void
  hide: () => void
  OnUnload: () => void
  setTabTitleColor: (colors: { titleColor: string, titleSelectColor: string, lineSelectColor: string }) => void
}

export interface PlayerView {
  loadData: (episode: Partial<Episode> & { isShowFavor: true, isShowLike: true }) => void
  OnUnload: () => void
  /** Our own video for unlocking begins. */
  customAdShow: (text: '') => void
  /** It was watched to its end. */
  customAdRewardVerify: (isWatched: true) => void
}

/** Listeners for a native view. Written as `@OnBack`, a phone would wait for "on-back". */
export const listeners = (table: Record<string, (event: never) => unknown>) =>
  Object.fromEntries(Object.entries(table).map(([name, listen]) => [`on:${name}`, listen]))

/** What the views tell stands in `detail`. */
export interface ViewEvent<Detail = unknown> {
  detail: Detail
}

const feedThemes = {
  white: {
    dramaView: { backgroundColor: '#ffffff' },
    historyView: {
      backgroundColor: '#e0e0e0',
      titleColor: '#000000',
      lookMoreColor: '#444444',
      moreArrowColor: '#000000',
      dramaTitleColor: '#444444',
      dramaMarkColor: '#ffffff',
    },
    dramaCategoryItem: { nameColor: '#221600', nameSelectColor: '#ffffff', backgroundColor: '#e0e0e0', backgroundSelectColor: '#f09800' },
    dramaList: { nameColor: '#221600', episodesColor: '#888888', goldTextColor: '#ffffff', goldCountColor: '#da0000' },
  },
  black: {
    dramaView: { backgroundColor: '#000000' },
    historyView: {
      backgroundColor: '#141414',
      titleColor: '#ffffff',
      lookMoreColor: '#999999',
      moreArrowColor: '#CECECE',
      dramaTitleColor: '#ffffff',
      dramaMarkColor: '#ffffff',
    },
    dramaCategoryItem: { nameColor: '#DEDEDE', nameSelectColor: '#bc3800', backgroundColor: '#141414', backgroundSelectColor: '#401400' },
    dramaList: { nameColor: '#ffffff', episodesColor: '#ababab', goldTextColor: '#ffffff', goldCountColor: '#ff5035' },
  },
}

export type FeedTheme = typeof feedThemes.white

const historyThemes = {
  white: {
    tabNameColor: '#636363',
    tabNameSelectColor: '#262626',
    tabNamebackgroundColor: '#efefef',
    tabNamebackgroundSelectColor: '#efefef',
    titleColor: '#262626',
    backIcon: '/static/dark_back.png',
    boxViewColor: '#efefef',
    dramaTitleColor: '#444444',
    remarkColor: '#6f6f6f',
    buttonBorderColor: '#df8f0d',
    buttonTitleColor: '#444444',
    episodesColor: '#ffffff',
  },
  black: {
    tabNameColor: '#818181',
    tabNameSelectColor: '#ffffff',
    tabNamebackgroundColor: '#171717',
    tabNamebackgroundSelectColor: '#171717',
    titleColor: '#ffffff',
    backIcon: '/static/white_back.png',
    boxViewColor: '#171717',
    dramaTitleColor: '#ffffff',
    remarkColor: '#818181',
    buttonBorderColor: '#ff5035',
    buttonTitleColor: '#ffffff',
    episodesColor: '#ffffff',
  },
}

export type HistoryTheme = typeof historyThemes.white

/** What differs between the light and the dark drama pages. */
export const themes = {
  white: {
    feed: feedThemes.white,
    history: historyThemes.white,
    searchIcon: '/static/drama_search.png',
    search: '/task/shortPlay/dramaSearch',
    historyPage: '/task/shortPlay/dramaHistory',
  },
  black: {
    feed: feedThemes.black,
    history: historyThemes.black,
    searchIcon: '/static/drama_search_white.png',
    search: '/task/shortPlay/dramaSearchDark',
    historyPage: '/task/shortPlay/dramaHistoryDark',
  },
}
