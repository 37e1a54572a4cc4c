/** The pages for goods that don't belong to a mall. They get `goodsId`. */
export const goodsPages = {
  supplyChain: '/supply/goods/goodsDetail',
  homeServices: '/supply/serviceGoods/goodsDetail',
  teamBuy: '/community/goods/goodsDetail',
  affiliate: '/taoke/goods/index',
}

/** The pages for goods of malls, by `goods_type`, where it isn't the usual one. */
const ownPages: Record<number, string | undefined> = {
  2: '/integral/goods/goods',
  6: '/tourism/goods/goods',
  14: '/sansan/groupGoods/goodsDetail',
  15: '/sansan/groupGoods/goodsDetail',
}

/** The page for a goods of a mall. */
export const mallGoodsPage = (goods_type: unknown) => ownPages[Number(goods_type)] ?? '/pages/goods/goodsDetail'
