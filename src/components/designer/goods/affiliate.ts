import { $config } from '@/common/config'
import type { AffiliateGoods } from '@/common/endpoints/affiliate'
import { formatNumber } from '@/common/text'
import type { GoodsCard } from './goods'
import { goodsLook } from './goods'
import { isPositive, rebateText } from '@/common/rebate'
import { toRows } from '@/common/rows'

/** The outside platforms by their number, from 1 on: Taobao, JD, Pinduoduo, Vipshop. */
const lists = ['postTk_tbList', 'postTk_jdList', 'postTk_pddList', 'postTk_wphList'] as const
export type AffiliateList = typeof lists[number] | 'postTk_goodsList'

/** Speaks of discounts in place of coupons, tells no sales, and numbers its pages itself. */
export const vipshop = 4

export const listOf = (platform: number): AffiliateList | undefined => lists[platform - 1]

/** The settings of the affiliate goods blocks. */
export const affiliateShape = {
  global_element: { list_type: 1, goods_type: 1, show_type: 1 },
  goods: {
    use_goods: {
      /** 2 a category of the platform, 3 a feed of recommended goods. */
      key: 2,
      category: [{ params: {} as Record<string, unknown> }],
      sort: '',
      limit: 10,
    },
  },
  content_style: {
    ...goodsLook,
    shop_name: { key: 0, color: '', image: { url: '' } },
    coupon_style: 0,
    brokerage_style: 0,
  },
}

export type AffiliateSettings = typeof affiliateShape
export type AffiliateLook = AffiliateSettings['content_style']

/** What the feed knows the phone by. */
const device = { device_value: $config.feedDevice, device_type: 'IMEI' }

/** Where a block's goods come from; nothing when the operator chose neither a category nor a feed. */
export function sourceOfGoods({ global_element, goods: { use_goods } }: AffiliateSettings): { name: AffiliateList, params: object } | undefined {
  const [chosen] = use_goods.category
  const { level, category_id, key } = chosen?.params ?? {}
  if (use_goods.key === 3) {
    return { name: 'postTk_goodsList', params: chosen ? { ...device, sort: '', category: category_id ?? '', key } : {} }
  }
  const name = use_goods.key === 2 && listOf(global_element.goods_type)
  return name ? { name, params: chosen ? { coupon: 1, level, keyword: '', cid: category_id, sort: use_goods.sort } : {} } : undefined
}

/** What `usePagedList` asks for next: Vipshop names the page that follows, those of the others are counted. */
export function followingPage({ list, next_page }: { list?: unknown[] | null, next_page?: number | string }, platform: number, pageSize: number) {
  if (toRows(list).length < pageSize) return undefined
  if (platform !== vipshop) return {}
  return isPositive(next_page) ? { page: next_page } : undefined
}

/** A goods' card: "20元券" or "3.5折", and "自购返2佣金+30积分". */
export function affiliateCard(goods: AffiliateGoods, platform: number, look: AffiliateLook, by: '+' | '/'): GoodsCard {
  const saving = platform === vipshop
    ? isPositive(goods.discount) && `${goods.discount}折`
    : isPositive(goods.coupon_price) && `${goods.coupon_price}元券`
  const rebate = rebateText(goods.estimated_earnings, goods.estimated_earnings_point, by)
  const tags = [
    look.coupon_style === 1 ? saving || '' : undefined,
    look.brokerage_style === 1 && rebate ? `自购返${rebate}` : undefined,
  ].filter(tag => tag !== undefined)
  return {
    picture: goods.img,
    logo: goods.logo,
    title: goods.title,
    tags: tags.length ? tags : undefined,
    money: goods.price,
    left: `¥${goods.origin_price}`,
    right: String(formatNumber(goods.volume)),
  }
}
