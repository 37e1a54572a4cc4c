import type { Figure } from '@/common/records'
import { isSum } from '@/payment/settings'
import { rechargeImages as images } from './images'

/** What can be paid. */
export const tabClass = [
  { name: '话费充值', url: '/recharge/telephone/index', src: images.yidong_img },
  { name: '电费充值', url: '/recharge/electricity/index', src: images.guojia_img },
  { name: '燃气充值', url: '/recharge/gas/index', src: images.hr_img },
]

interface Logo { name: string, src: string }

export const telLogo: Logo[] = [
  { name: '移动', src: images.yidong_img },
  { name: '电信', src: images.dianxin_img },
  { name: '联通', src: images.liantong_img },
]

export const electricityLogo: Logo[] = [
  { name: '国', src: images.guojia_img },
  { name: '南', src: images.nanfang_img },
]

export const gasLogo: Logo[] = [
  { name: '华润', src: images.hr_img },
  { name: '北京', src: images.bj_img },
  { name: '中国', src: images.zr_img },
  { name: '昆仑', src: images.kl_img },
  { name: '新奥', src: images.xa_img },
  { name: '港华', src: images.gh_img },
]

/** Sums that stand side by side have one form: 49.25, 98.50, 197.00. Nothing where one isn't known. */
export const inOneForm = (sum: Figure | undefined, all: readonly (Figure | undefined)[]) =>
  isSum(sum) ? Number(sum).toFixed(all.some(one => Number(one) % 1) ? 2 : 0) : undefined

/** A company's logo, by a part of its name; the later one of several. */
export const logoOf = (company: string, logos: Logo[]) => [...logos].reverse().find(({ name }) => String(company).includes(name))?.src

/** Whom coins are bought from. In bills the same codes are gas companies. */
export const coinClass = [
  { name: '抖音', src: images.dy_img, val: 13, isp: 13, unit: '抖币' },
  { name: '快手', src: images.ks_img, val: 14, isp: 14, unit: '快币' },
]

/** Whom bills are paid to, by `isp`. */
const billCompanies: Record<number, Logo | undefined> = {
  1: { name: '中国移动', src: images.yidong_img },
  2: { name: '中国电信', src: images.dianxin_img },
  3: { name: '中国联通', src: images.liantong_img },
  7: { name: '国家电网', src: images.guojia_img },
  8: { name: '南方电网', src: images.nanfang_img },
  9: { name: '华润燃气', src: images.hr_img },
  10: { name: '北京燃气', src: images.bj_img },
  11: { name: '中国燃气', src: images.zr_img },
  12: { name: '昆仑燃气', src: images.kl_img },
  13: { name: '新奥燃气', src: images.xa_img },
  14: { name: '港华燃气', src: images.gh_img },
}

export const billCompany = (isp: Figure) => billCompanies[Number(isp)] ?? { name: '', src: '' }
