/** Which page shows a goods of another line than the malls. It is given `goodsId`. */
export const goodsPages = {
  supplyChain: '/supply/goods/goodsDetail',
  homeServices: '/supply/serviceGoods/goodsDetail',
  teamBuy: '/community/goods/goodsDetail',
  affiliate: '/taoke/goods/index',
}

/** The malls whose goods have a page of their own, by `goods_type`. */
const ownPages: Record<number, string | undefined> = {
  2: '/integral/goods/goods',
  6: '/tourism/goods/goods',
  14: '/sansan/groupGoods/goodsDetail',
  15: '/sansan/groupGoods/goodsDetail',
}

/** Which page shows a goods of the operator's malls, likewise. */
export const mallGoodsPage = (goods_type: unknown) => ownPages[Number(goods_type)] ?? '/pages/goods/goodsDetail'
