import { endpoint } from './endpoint'

/** Amounts come as numbers or as texts. */
type Figure = number | string

/** A supply-chain goods as lists show it. */
export interface SupplyGoodsRow {
  id: Figure
  main_img: string
  goods_name: string
  cost_price: Figure
  market_price: Figure
  /** The amount that points can cover. */
  point_price: Figure
}

/** Supply-chain goods. */
export const supplyEndpoints = {
  getSu_goodsData: endpoint<{ list: SupplyGoodsRow[] }>('/platform/design/supply-goods-data'),
  postSu_goodsList: endpoint<{ goods: SupplyGoodsRow[] }>('/qn-supply/api/goods/get-goods'),
  getSu_cats: endpoint('/qn-supply/api/goods/get-cats'),
  getSu_catsType: endpoint('/qn-supply/api/goods/get-category-type'),
  postSu_goodsDetails: endpoint('/qn-supply/api/goods/get-goods-detail'),
  postSu_submitInfo: endpoint('/qn-supply/api/order/get-submit-info'),
  postSu_submitOrder: endpoint('/qn-supply/api/order/submit-order'),
  postSu_handlePay: endpoint('/qn-supply/api/order/handle-pay'),
  postSu_orderList: endpoint('/qn-supply/api/order/order-list'),
  postSu_orderTeamList: endpoint('/qn-supply/api/order/get-rebate-list'),
  postSu_orderDetail: endpoint('/qn-supply/api/order/order-detail'),
  postSu_orderShip: endpoint('/qn-supply/api/order/query-order-ship'),
  postSu_confirmOrder: endpoint('/qn-supply/api/order/confirm-order'),
  postSu_cencelOrder: endpoint('/qn-supply/api/order/del-order'),
}
