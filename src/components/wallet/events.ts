import type { BankAccount } from '@/common/endpoints/address'

declare module '@/common/events' {
  interface AppEvents {
    /** The bank account that the user has picked. */
    chooseBank: BankAccount
    /** A credit was given away: 1 balance, 2 points, 3 commission. */
    changeSum: 1 | 2 | 3
  }
}
