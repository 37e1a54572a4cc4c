import { $config } from '@/common/config'
import type { AffiliateGoods } from '@/common/endpoints/affiliate'
import { formatNumber, known } from '@/common/text'
import type { GoodsCard } from './goods'
import { goodsLook } from './goods'
import type { PartnerWord } from '@/common/partners'
import { partnerOf, partners, partnerSaving } from '@/common/partners'
import { rebateText } from '@/common/rebate'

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
export function sourceOfGoods({ global_element, goods: { use_goods } }: AffiliateSettings) {
  const [chosen] = use_goods.category
  const { level, category_id, key } = chosen?.params ?? {}
  if (use_goods.key === 3) {
    return { name: 'postTk_goodsList' as const, params: chosen ? { ...device, sort: '', category: category_id ?? '', key } : {} }
  }
  const partner = partnerOf(global_element.goods_type)
  const name = use_goods.key === 2 && partner && partners[partner].list
  return name ? { name, params: chosen ? { coupon: 1, level, keyword: '', cid: category_id, sort: use_goods.sort } : {} } : undefined
}

/** A goods' card: "20元券" or "3.5折", and "自购返2佣金+30积分". */
export function affiliateCard(goods: AffiliateGoods, partner: PartnerWord | undefined, look: AffiliateLook, by: '+' | '/'): GoodsCard {
  const rebate = rebateText(goods.estimated_earnings, goods.estimated_earnings_point, by)
  const tags = [
    look.coupon_style === 1 ? partnerSaving(partner, goods) || '' : undefined,
    look.brokerage_style === 1 && rebate ? `自购返${rebate}` : undefined,
  ].filter(tag => tag !== undefined)
  return {
    picture: goods.img,
    logo: goods.logo,
    title: goods.title,
    tags: tags.length ? tags : undefined,
    money: goods.price,
    left: known`¥${goods.origin_price}`,
    right: String(formatNumber(goods.volume)),
  }
}
