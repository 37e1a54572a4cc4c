import { endpoint } from './endpoint'

/** Searching all kinds of goods at once. */
export const searchEndpoints = {
  getSea_getGoods: endpoint('/platform/search/get-goods'),
  getSea_hotClick: endpoint('/platform/search/hot-click'),
  getSea_newgetRecord: endpoint('/platform/search/get-record'),
  getSea_newdelRecord: endpoint('/platform/search/del-record'),
}
