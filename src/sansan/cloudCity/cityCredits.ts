import type { schemeImages } from '../schemeImages'

interface CityCredit {
  /** What the server calls it. */
  type: number
  name: string
  picture: keyof typeof schemeImages
  /** What it is for, on the card; how it comes, under it. */
  about: string
  tip: string
  /** What becomes of it in the end. Without it there are no totals. */
  used?: '消耗' | '释放'
}

/** The balances of the city-agent scheme. */
export const cityCredits = {
  industry: { type: 2, name: '产业积分', picture: 'pl_sj', about: '在平台中选购物获得产业积分', tip: '购买礼包获得产业积分', used: '消耗' },
  heavier: { type: 3, name: '权重', picture: 'pl_dn', about: '权重值可以参与加速补贴', tip: '购买礼包获得权重' },
  agent: { type: 6, name: '代理积分', picture: 'pl_rw', about: '代理区域购物购买礼包都可获得', tip: '购买礼包获得代理积分', used: '释放' },
  consumption: { type: 7, name: '消费积分', picture: 'pl_jf', about: '在平台中选购物获得消费积分', tip: '购物/释放获得消费积分', used: '消耗' },
} satisfies Record<string, CityCredit>

export const cityCreditOf = (kind: keyof typeof cityCredits): CityCredit => cityCredits[kind]
