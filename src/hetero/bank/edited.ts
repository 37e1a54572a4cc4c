import type { BankAccount } from '@/common/endpoints/address'
import { jumpTo } from '@/common/navigate'

/** The account on its way to the edit page. A card number has no place in a route or in the store. */
let edited: BankAccount | undefined

export function editAccount(account: BankAccount) {
  edited = account
  jumpTo(`/hetero/bank/edit?id=${account.id}`)
}

export function takeEdited() {
  const account = edited
  edited = undefined
  return account
}
