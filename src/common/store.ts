import type { ElemeRestaurant, MeituanRestaurant } from './endpoints/freeMeal'
import type { ServiceBooking } from './endpoints/homeService'
import type { LikingAccount } from './endpoints/likes'
import type { Asked, HandedOver } from './handOvers'
import { inTab, stored } from './platform/storage'
import type { Address, DeviceInfo, Figure, MiniPayConfig, PlatformDefaultConfig, UserInfo } from './records'

/** Every key of the key-value store that outlives a page, with the type of its value. */
export interface StoreKeys {
  // session
  uSid: string
  userInfo: UserInfo
  /** The number of the user whose session has ended: what lies open and stored is still his. */
  formerUser: UserInfo['no']
  platformDefaultConfig: PlatformDefaultConfig
  dispose: DeviceInfo
  /** Seconds by which the phone's clock is ahead of the server's. */
  calibrationTimeDifference: number
  /** The page to come back to after a login. */
  loginRedirect: string
  /** An inviter's code from an entry from outside. */
  incode: string
  h5_incode: string
  /** WeChat's id for whoever reads a shared envelope. */
  openid: string
  /** The designed tab bar; "-1": the native one is used. */
  platformBar: Record<string, unknown> | string
  has_read_privacy: boolean
  /** The user doesn't let the phone tell where he is. */
  placeRefused: boolean

  // place
  lat: Figure
  lng: Figure
  /** The user has picked it himself, on the map. One that was found is renewed at each start. */
  placePicked: boolean
  cityTowncode: string
  regeocode: unknown
  /** The region tree, in two halves. */
  cityJson: string
  cityJsonTwo: string

  // hand-over between pages
  /** Records that pages have given each other, the newest first. */
  handedOver: HandedOver[]
  asked: Asked
  checkAddress: Address
  /** The home service that is being booked. */
  serviceGoods: ServiceBooking
  /** What home services were searched for. */
  serviceSearch: string[]
  /** What goods of the supply chain were searched for. */
  supplySearch: string[]
  huiWc: MiniPayConfig | ''
  /** Set while an order or a payment is on its way: what is bought (`payment/purchases.ts`), or the page that tells how it went. */
  unsettled: string
  /** Likewise, while an order waits for its payment. */
  unpaid: string
  /**
   * Writes that nobody has answered, by a digest of their terms: since when, and how things stood before (`payment/once.ts`).
   */
  unsure: { what: string, at: number, before: unknown }[]
  countdown: number
  /** The order under which cinema seats are locked, until it is submitted or they are given up. */
  movieLock: Figure
  /** What was topped up last. */
  rechargeTelJson: { isp: number, charge_no: string }
  rechargeElecJson: { isp: number, charge_no: string, province: string, city: string, check_type: Figure, id_card_no: string }
  rechargeGasJson: { isp: number, charge_no: string, charge_name: string, province: string, city: string, address: string }
  /** The account that coins were bought for. */
  rechargeTel: string
  /** The account that likes and follows, and the task that it was given, as JSON text. */
  tiktokInfo: LikingAccount
  tiktokTask: string
  /** 1 once the user has been told how these tasks are done. */
  tiktokTips: 1
  /** 1 once the user has been shown around: bounty tasks, free meals. */
  brokerFalg: 1
  bwcFlag: 1
  /** The restaurant whose free meal the user wants; `platform` 0 Meituan, 1 Ele.me, 2 Meituan's official channel. */
  bwcInfo: (MeituanRestaurant | ElemeRestaurant) & { platform: 0 | 1 | 2 }
  /** A digest of the copied text that was last looked at for goods, or that the app has copied itself: it is offered once. */
  clipboardSeen: string
  /** The theme of the drama pages. */
  shortPlayUIColor: 'white' | 'black'
  /** What dramas were searched for, as the JSON text of a list. */
  historyLog: string
  /** Vipshop's web page is about to open its app. */
  vphopen: number
  /** By the shop's id: what was chosen at its tables, as the JSON text of a list. */
  [cart: `${string}shopInfoGoods`]: string
  /** By the user and the goods: what a coupon has cost whose link hasn't come yet; see `spendPoints`. */
  [coupon: `coupon of ${string}`]: string
}

/** A browser keeps these for each of its tabs. They go with the user. */
const ofTab = [
  'loginRedirect', 'handedOver', 'asked', 'checkAddress', 'serviceGoods', 'bwcInfo', 'unsettled', 'unpaid', 'movieLock',
] as const

/** These go with the user, too. */
const personal = [
  'formerUser', 'openid', 'tiktokInfo', 'tiktokTask', 'rechargeTelJson', 'rechargeElecJson', 'rechargeGasJson', 'rechargeTel',
  'serviceSearch', 'supplySearch', 'historyLog', 'unsure',
] as const

/** What is chosen at a shop's tables. */
const isCart = (key: string): key is `${string}shopInfoGoods` => key.endsWith('shopInfoGoods')

const placeOf = (key: string) => ofTab.some(name => name === key) || isCart(key) ? inTab : stored

export const store = {
  /** The stored value; `undefined` when the key is empty. */
  get: <Key extends keyof StoreKeys>(key: Key) => placeOf(key).get(key) as StoreKeys[Key] | undefined,
  set: <Key extends keyof StoreKeys>(key: Key, value: StoreKeys[Key]) => placeOf(key).set(key, value),
  remove: (...keys: (keyof StoreKeys)[]) => keys.forEach(key => placeOf(key).remove(key)),
}

/** The user becomes a guest. What is stored of him stays: he may log in again. */
export function endSession() {
  const { no } = store.get('userInfo') ?? {}
  if (no !== undefined) store.set('formerUser', no)
  store.remove('userInfo', 'uSid')
}

/** Removes what the user was doing in this tab. */
export const forgetTab = () => store.remove(...ofTab, ...inTab.keys().filter(isCart))

/** Removes all that is the user's own: he has logged out, or another one has logged in. */
export function forgetUser() {
  store.remove(...personal)
  forgetTab()
}
