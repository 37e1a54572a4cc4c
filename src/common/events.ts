import type { DesignerLink } from './records'

/** Every event of the app's bus, with its payload. */
export interface AppEvents {
  /** A designer link costs points: the page in front shows the notice. */
  showPop: { link: DesignerLink }
  /** The home's head has found the region: codes of 2, 4 and 6 digits. */
  frontHeadMap: { province: string, city: string, area: string }
  /** The user has picked the place that counts for all pages. */
  placePicked: undefined
  /** A credit was given away: 1 balance, 2 points, 3 commission. */
  changeSum: 1 | 2 | 3
  /** Vouchers were turned into balance. */
  getTransfer: undefined
  /** Green passes were exchanged, offered for sale or given away. */
  changeGreenPass: undefined
  /** Points were turned into contribution value. */
  changeContribute: undefined
  /** Somebody of the home services' staff has ended his work at an order. */
  'app-staff': undefined
  /** The merchant of a local shop has asked for his takings. */
  changeO2oAdmin: undefined
  /** Likes and follows: 1 another account was chosen and stored, 2 the one that had the task was unbound. */
  tiktokOk: 1 | 2
  /** A post of the circle was published or changed. */
  mapUserRelease: undefined
  /** The user was asked for his consent to the agreements, and has given it or not. */
  consentLeft: undefined
  /** The login page was left, with a login or without. */
  loginLeft: undefined
  /** Another user has logged in, or this one has logged out in another tab. */
  userLeft: undefined
  /** The network has come back. */
  online: undefined
}

type Listener<Name extends keyof AppEvents> = (payload: AppEvents[Name]) => void

export const events = {
  emit<Name extends keyof AppEvents>(name: Name, ...payload: undefined extends AppEvents[Name] ? [] : [AppEvents[Name]]) {
    uni.$emit(name, payload[0])
  },
  /** Gives a function that ends the listening. A page uses `useEvent`, which ends with the page. */
  on<Name extends keyof AppEvents>(name: Name, listener: Listener<Name>) {
    uni.$on(name, listener)
    return () => uni.$off(name, listener)
  },
  once<Name extends keyof AppEvents>(name: Name, listener: Listener<Name>) {
    uni.$once(name, listener)
    return () => uni.$off(name, listener)
  },
}
