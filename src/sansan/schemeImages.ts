import { serviceImages } from '@/common/serviceImages'

/** Pictures of the schemes on the operator's image service. See demo/schemePictures.ts for what they show. */
export const schemeImages = serviceImages({
  tg_banner: '20240402/group_zone_banner.png',
  tg_banner_one: '20240402/store_points.png',
  tg_banner_two: '20240402/store_vouchers.png',
  swyj_bg: '20240402/business_staff.png',
  xpg_banner: '20240402/selection_officer.png',
  pl_sj: '20240402/city_industry.png',
  pl_dn: '20240402/city_weight.png',
  pl_rw: '20240402/city_agent.png',
  pl_jf: '20240402/city_consumption.png',
  pl_banner: '20240402/agent_zone_banner.png',
  qnsx: '20240402/welfare_fund.png',
  Bu_No_bg: '20240402/no_permission.png',
})
