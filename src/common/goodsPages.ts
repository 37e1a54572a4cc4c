/** Which page shows a goods: those of the operator's malls by their `goods_type`, those of another line by its name. It is given `goodsId`. */
export const goodsPages: Record<number, string | undefined> & Record<'supplyChain' | 'homeServices' | 'teamBuy' | 'affiliate', string> = {
  1: '/pages/goods/goodsDetail',
  2: '/integral/goods/goods',
  6: '/tourism/goods/goods',
  supplyChain: '/supply/goods/goodsDetail',
  homeServices: '/supply/serviceGoods/goodsDetail',
  teamBuy: '/community/goods/goodsDetail',
  affiliate: '/taoke/goods/index',
}
