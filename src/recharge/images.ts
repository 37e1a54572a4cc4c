import { serviceImages } from '@/common/serviceImages'

/** Logos on the operator's image service. See demo/rechargePictures.ts for what they show. */
export const rechargeImages = serviceImages({
  yidong_img: '20240402/recharge_mobile.png',
  dianxin_img: '20240402/recharge_telecom.png',
  liantong_img: '20240402/recharge_unicom.png',
  guojia_img: '20240402/recharge_state_grid.png',
  nanfang_img: '20240402/recharge_southern_grid.png',
  hr_img: '20240402/recharge_gas_resources.png',
  bj_img: '20240402/recharge_gas_beijing.png',
  zr_img: '20240402/recharge_gas_china.png',
  kl_img: '20240402/recharge_gas_kunlun.png',
  xa_img: '20240402/recharge_gas_xinao.png',
  gh_img: '20240402/recharge_gas_towngas.png',
  dy_img: '20240402/recharge_douyin.png',
  ks_img: '20240402/recharge_kuaishou.png',
})
