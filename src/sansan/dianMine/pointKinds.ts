import type { Figure } from '@/common/records'

/**
 * The points of store affairs, in the order of their tabs: the place is the `type` in addresses. Voucher records know
 * them by a number of their own, `pointType`.
 */
export const pointKinds = [
  { name: '会员积分', field: 'user_point', endpoint: 'getSanTf_pointUserList', badge: '购物所得', pointType: 1 },
  { name: '补贴积分', field: 'merchant_point', endpoint: 'getSanTf_pointMerchantList', badge: '店铺业绩', pointType: 2 },
  { name: '商城积分', field: 'shop_point', endpoint: 'getSanTf_pointShopList', badge: '选品官推荐', pointType: 3 },
  { name: '业务积分', field: 'business_point', endpoint: 'getSanTf_pointBusinessList', badge: '业绩补贴', pointType: 5 },
  { name: '椋羽积分', field: 'fashionista_point', endpoint: 'getSanTf_pointFashionistaList', badge: '推荐所得', pointType: 4 },
] as const

/** Of a month's performance, not of an order. */
export const isBusiness = (type: number) => type === 3
/** They are turned into vouchers once; of the others vouchers come by and by. */
export const isConverted = (type: number) => type === 4

/** "会员积分-补贴", "椋羽积分-兑换" */
export function voucherTypeName(pointType: Figure) {
  const type = pointKinds.findIndex(kind => kind.pointType === Number(pointType))
  return type < 0 ? '--' : `${pointKinds[type].name}-${isConverted(type) ? '兑换' : '补贴'}`
}
