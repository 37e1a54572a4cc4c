import { goodsPages } from './goodsPages'
import { isPositive } from './rebate'
import type { Figure } from './records'
import { route } from './route'

interface Partner {
  /** The server's number for it. */
  type: number
  name: string
  /** A letter on a ground of its own. */
  sign: string
  colour: string
  /** Opens its links in its app: a function of `openers.ts`. */
  opener: 'openTB' | 'openJD' | 'openPDD' | 'openVPH' | 'openSJ' | 'openKS' | 'openDY'
  /**
   * What the server calls it where the user chooses a rebate or pays with points. Video apps have none: they are told the rebate when
   * they are asked for a link.
   */
  books?: string
  /** The endpoint that lists its goods by category and search word. */
  list?: 'postTk_tbList' | 'postTk_jdList' | 'postTk_pddList' | 'postTk_wphList'
  /** Its own pages, where it has some: for a goods, and for what a search has found. */
  goods?: string
  found?: string
  /** It speaks of discounts in place of coupons, tells no sales, and numbers its pages itself. */
  discounts?: true
}

const table = {
  taobao: { type: 1, name: '淘宝', sign: '淘', colour: '#FF5000', opener: 'openTB', books: 'tb', list: 'postTk_tbList' },
  jd: { type: 2, name: '京东', sign: '京', colour: '#E1251B', opener: 'openJD', books: 'jd', list: 'postTk_jdList' },
  pdd: { type: 3, name: '拼多多', sign: '拼', colour: '#E02E24', opener: 'openPDD', books: 'pdd', list: 'postTk_pddList' },
  wph: { type: 4, name: '唯品会', sign: '唯', colour: '#F10180', opener: 'openVPH', books: 'wph', list: 'postTk_wphList', discounts: true },
  suning: { type: 5, name: '苏宁', sign: '苏', colour: '#FFAA00', opener: 'openSJ', books: 'sn', goods: '/taoke/goodstwo/goods' },
  kuaishou: {
    type: 7,
    name: '快手',
    sign: '快',
    colour: '#FF4906',
    opener: 'openKS',
    goods: '/taoke/kwai/details',
    found: '/taoke/kwai/goodslist',
  },
  tiktok: {
    type: 8,
    name: '抖音',
    sign: '抖',
    colour: '#161823',
    opener: 'openDY',
    goods: '/taoke/tiktok/details',
    found: '/taoke/tiktok/goodslist',
  },
} satisfies Record<string, Partner>

/** What the server calls a partner in its rows. */
export type PartnerWord = keyof typeof table

/** The shops outside whose goods pay a rebate. A new one is a line in this table. */
export const partners: Record<PartnerWord, Partner> = table

export const partnerWords = Object.keys(table) as PartnerWord[]

/** What a number of the server stands for; nothing for a partner that the app doesn't know. */
export const partnerOf = (type: unknown) => partnerWords.find(word => partners[word].type === Number(type))

export const isPartner = (word: unknown): word is PartnerWord => partnerWords.includes(word as PartnerWord)

/** The page of one of its goods. */
export function partnerGoods(partner: PartnerWord, id: Figure | undefined, more = {}) {
  const { type, goods } = partners[partner]
  return goods ? route(goods, { id }) : route(goodsPages.affiliate, { goodsId: id, type, ...more })
}

/** What buying there saves: "20元券" or "3.5折". */
export function partnerSaving(
  partner: PartnerWord | undefined,
  { coupon_price, discount }: { coupon_price?: Figure, discount?: Figure },
) {
  if (partner && partners[partner].discounts) return isPositive(discount) && `${discount}折`
  return isPositive(coupon_price) && `${coupon_price}元券`
}
