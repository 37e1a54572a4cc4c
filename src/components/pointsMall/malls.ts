/** The points mall and its twin, the travel mall: the same pages, with what differs told here. */
export const pointsMall = {
  root: '/integral',
  /** Of its orders in the mall's order list. */
  orderType: 6,
  head: 'postIn_indexHead',
  body: 'postIn_indexBody',
  categories: 'postIn_pointCategory',
  goods: 'postIn_pointGoodsList',
  searches: 'postIn_getRecord',
  forgetSearches: 'postIn_delRecord',
  detail: 'postIn_shopDetail',
  skus: 'getIn_goodsSku',
  quote: 'postIn_pointsPay',
  place: 'postIn_placeOrder',
  pay: 'postIn_handlePay',
  payInPoints: 'postIn_apiHandlePay',
  /** On the payment's result page. */
  model: 'shopIntegral',
  /** The operator can close it, or stop its sales, and its home tells the user how many points he has. */
  isForPoints: true,
  buy: '立即购买',
  noMobile: '未设置客服电话',
} as const

export const travelMall = {
  root: '/tourism',
  orderType: 11,
  head: 'postTo_indexHead',
  body: 'postTo_indexBody',
  categories: 'postTo_travelCategory',
  goods: 'postTo_travelGoodsList',
  searches: 'postTo_getRecord',
  forgetSearches: 'postTo_delRecord',
  detail: 'postTo_shopDetail',
  skus: 'getTo_goodsSku',
  quote: 'postTo_pointsPay',
  place: 'postTo_placeOrder',
  pay: 'postTo_handlePay',
  payInPoints: 'postTo_apiHandlePay',
  /** On the payment's result page. */
  model: 'shopTourism',
  isForPoints: false,
  tellsNoSales: true,
  buy: '立即预约',
  noMobile: '商家未设置客服电话',
} as const

export type Mall = typeof pointsMall | typeof travelMall

/** What a goods page knows of whoever sells it: the points mall, the travel mall, or a scheme that sells for points as well. */
export interface PointsSeller extends Pick<Mall, 'detail' | 'skus'> {
  root: string
  /** The confirm page, where it isn't the one that the malls have under their root. */
  checkout?: string
  buy: string
  noMobile: string
  /** Off: its goods can't be kept as favourites. */
  favourites?: boolean
  /** The operator's switch for purchases with points counts for it. */
  isForPoints?: boolean
  /** "销量:0件" */
  tellsNoSales?: boolean
}
