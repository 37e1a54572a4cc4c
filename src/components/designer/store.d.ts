import type { ElemeRestaurant, MeituanRestaurant } from '@/common/endpoints/freeMeal'
import '@/common/store'

declare module '@/common/store' {
  interface StoreKeys {
    /** The restaurant whose free meal the user wants; `platform` 0 Meituan, 1 Ele.me, 2 Meituan's official channel. */
    bwcInfo: (MeituanRestaurant | ElemeRestaurant) & { platform: 0 | 1 | 2 }
  }
}
