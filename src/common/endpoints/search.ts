import { endpoint } from './endpoint'

/** A recommended goods, or a shop, which has a logo, a name and an address of its own. */
export interface RecommendedGoods {
  id: number | string
  goods_image?: string
  logo?: string
  goods_name?: string
  merchant_name?: string
  shop_address_info?: string
  price?: number | string
}

/** Searching all kinds of goods at once. */
export const searchEndpoints = {
  getSea_getGoods: endpoint<RecommendedGoods[]>('/platform/search/get-goods'),
  getSea_hotClick: endpoint('/platform/search/hot-click'),
  getSea_newgetRecord: endpoint<{ keyword: string }[]>('/platform/search/get-record'),
  getSea_newdelRecord: endpoint('/platform/search/del-record'),
}
