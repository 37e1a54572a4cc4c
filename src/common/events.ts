import type { BankAccount } from './endpoints/address'
import type { House } from './endpoints/property'
import type { PickupPerson, PickupPoint } from './endpoints/teamBuy'
import type { CountryEntry, DesignerLink } from './records'

/** Every event of the app's bus, with its payload. */
export interface AppEvents {
  /** A designer link costs points: the page in front shows the notice. */
  showPop: { link: DesignerLink }
  /** The home's head has found the region: codes of 2, 4 and 6 digits. */
  frontHeadMap: { province: string, city: string, area: string }
  /** The calling code that the user has chosen. */
  chooseCountry: CountryEntry
  /** The bank account that the user has picked. */
  chooseBank: BankAccount
  /** A credit was given away: 1 balance, 2 points, 3 commission. */
  changeSum: 1 | 2 | 3
  /** The person who picks a team-buy order up; `del`: that one is gone. */
  chooseCsiInfo: PickupPerson | { del: 1 }
  choosePicList: PickupPoint
  /** Vouchers were turned into balance. */
  getTransfer: undefined
  /** The house that something is broken in. */
  chooseRepairsHouse: House
  /** The path of the picture that the user has cropped. */
  uAvatarCropper: string
  /** The number of a mall order that is no more. */
  orderDeleted: string
  /** The home is in front and its session is a new one: it loads its template again. */
  refreshHome: undefined
  /** The network has come back. */
  online: undefined
}

type Listener<Name extends keyof AppEvents> = (payload: AppEvents[Name]) => void

export const events = {
  emit<Name extends keyof AppEvents>(name: Name, ...payload: undefined extends AppEvents[Name] ? [] : [AppEvents[Name]]) {
    uni.$emit(name, payload[0])
  },
  /** Listens until the answer is called. A page uses `useEvent`, which ends with the page. */
  on<Name extends keyof AppEvents>(name: Name, listener: Listener<Name>) {
    uni.$on(name, listener)
    return () => uni.$off(name, listener)
  },
  once<Name extends keyof AppEvents>(name: Name, listener: Listener<Name>) {
    uni.$once(name, listener)
    return () => uni.$off(name, listener)
  },
}
