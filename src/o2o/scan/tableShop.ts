import { ref } from 'vue'
import type { LocalShop } from '@/common/endpoints/localShop'
import { store } from '@/common/store'
import { getQueryStringUrl } from '@/common/text'
import { useAnswer } from '@/composables/useAnswer'

/** The shop that is eaten at. `far`: nobody asks how far away it is. */
export function useTableShop({ far = false } = {}) {
  const id = ref('')
  const place = (key: 'lat' | 'lng') => far ? '' : store.get(key) ?? ''
  const { data: shop, failed, load } = useAnswer(
    'postOt_MerchantIndex',
    { params: () => ({ id: id.value, lat: place('lat'), lng: place('lng') }), needs: ({ merchant_name }) => merchant_name },
  )

  return {
    id,
    shop,
    failed,
    openShop(shopId: string) {
      id.value = shopId
      void load()
    },
  }
}

/** "江南大道 1088 号 | 320m" */
export const whereText = ({ shop_address_info, distance }: LocalShop) => [shop_address_info, distance].filter(Boolean).join(' | ')

/** What the code on a table says is its number; a link that opens the app there has it as `taskNum`. */
export const tableOf = (text: string) => getQueryStringUrl(text, 'taskNum') || text
