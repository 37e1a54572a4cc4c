import type { Figure } from '../records'
import { chosen } from './endpoint'

/** A recommended goods, or a shop, which has a logo, a name and an address of its own. */
export interface RecommendedGoods {
  id: Figure
  goods_image?: string
  logo?: string
  goods_name?: string
  merchant_name?: string
  shop_address_info?: string
  price?: Figure
}

/** Searching all kinds of goods at once. */
export const searchEndpoints = {
  getSea_getGoods: chosen<RecommendedGoods[]>('/platform/search/get-goods'),
  /** Plain texts, or records that hold one. */
  getSea_hotClick: chosen<(string | { keyword?: string })[]>('/platform/search/hot-click'),
  getSea_newgetRecord: chosen<{ keyword: string }[]>('/platform/search/get-record'),
  getSea_newdelRecord: chosen('/platform/search/del-record'),
}
