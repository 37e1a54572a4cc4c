import { onShow } from '@dcloudio/uni-app'
import type { Ref } from 'vue'
import { ref, shallowRef } from 'vue'
import type { Address } from '@/common/records'
import { ask } from '@/common/send'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
import { wait } from '@/common/wait'

export interface DeliveryAddressOptions {
  /** At each show, once it is known which address there is, if any. For the first quote and for a new one. */
  then?: (address: Address | undefined) => void
  /** The address that was picked counts for this page alone: it is taken out of the store. */
  once?: boolean
}

export interface DeliveryAddress {
  address: Ref<Address | undefined>
  /** It is being looked up: the one on the screen may give way to another. Nothing is ordered until then. */
  looking: Ref<boolean>
}

/**
 * The address that an order goes to: the one picked in the address book, else the default one, else the first. Looked
 * up at each show of the page. `<q-address :address="address" :looking="looking" />` shows it and opens the address book.
 */
export function useDeliveryAddress({ then, once = false }: DeliveryAddressOptions = {}): DeliveryAddress {
  const address = shallowRef<Address>()
  const looking = ref(true)
  let pickedId: number | undefined

  async function find() {
    const picked = store.get('checkAddress')
    if (picked) {
      pickedId = picked.id
      if (once) store.remove('checkAddress')
      return picked
    }
    let list = await ask('getAd_List')
    if (list === undefined && isLogin()) {
      // A lost answer doesn't mean that there is no address.
      await wait(1000)
      list = await ask('getAd_List')
    }
    if (list === undefined) return address.value
    return list.find(({ id }) => id === pickedId) ?? list.find(({ is_default }) => is_default === 1) ?? list[0]
  }

  let shows = 0
  onShow(async () => {
    const mine = ++shows
    looking.value = true
    const found = await find()
    if (mine !== shows) return
    looking.value = false
    address.value = found
    then?.(found)
  })

  return { address, looking }
}
