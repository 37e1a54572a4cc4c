import type { EndpointName } from '@/common/endpoints'
import type { AffiliateDetail, DouyinDetail, KuaishouDetail, RebateFigures } from '@/common/endpoints/affiliate'
import type { Envelope } from '@/common/http'
import { $http } from '@/common/http'
import { computeNum } from '@/common/numbers'
import type { PartnerWord } from '@/common/partners'
import { partners } from '@/common/partners'
import { isPositive } from '@/common/rebate'
import type { Figure } from '@/common/records'
import { formatNumber } from '@/common/text'
import { parseTimeFun } from '@/common/time'
import { isSum } from '@/payment/settings'

/** A partner's goods as the page shows it, wherever it comes from. */
export interface PartnerGoodsView {
  title: string
  pictures: string[]
  /** The pictures that describe it. */
  details: string[]
  price?: Figure
  former?: Figure
  /** "券后价", "8.5折" */
  tag: string
  sold?: Figure
  coupon?: { amount?: Figure, from: string, till: string }
  reason?: string
  /** `scores`: "描述:4.9". Where the shop can be visited, that begins like buying. */
  shop: { title: string, logo?: string, scores: { name: string, value: Figure }[], open: boolean }
  upgrade: string
  rebate: RebateFigures
  /** Its address at the partner's. */
  goods_link?: string
  /** What its coupon costs. */
  points?: number
  /** Taobao doesn't know the user yet. */
  unbound?: boolean
  /** What the favourites keep of it. */
  keeps: Record<string, unknown>
}

interface Source<Goods> {
  /** Gives a refusal, too. */
  load: (goodsid: string, partner: PartnerWord, extra: boolean) => Promise<Envelope<Goods | undefined> | undefined>
  view: (goods: Goods, partner: PartnerWord) => PartnerGoodsView
  favourite: EndpointName
}

/** Addresses as they come: none at all, or with gaps. */
const addresses = (list?: (string | undefined)[]) => (list ?? []).filter((address): address is string => Boolean(address))

/** What all partners name alike. */
const rebateOf = ({ estimated_earnings, estimated_earnings_point }: RebateFigures) => ({ estimated_earnings, estimated_earnings_point })

/** Vipshop speaks of discounts, in tenths; ten and more are none. */
const discountText = (discount?: Figure) => isPositive(discount) && Number(discount) < 10 ? `${discount}折` : '未打折'

/** Its coupon costs points for each yuan that it saves. */
function pointsOf({ cps_point_status, cps_point_rate, origin_price, price, coupon_price }: AffiliateDetail, partner: PartnerWord) {
  if (cps_point_status !== 1) return undefined
  const saving = partners[partner].discounts ? computeNum('subtr', origin_price, price) : coupon_price
  const points = computeNum('mul', saving, cps_point_rate)
  return isPositive(points) ? points : undefined
}

const shopping: Source<AffiliateDetail> = {
  load: (goodsid, partner, extra) =>
    $http.post('postTk_goodsDetail', { goodsid, bytype: partners[partner].type, source: extra ? 'dtk' : '' }, { warning: 'network' }),
  favourite: 'postTk_collection',
  view(goods, partner) {
    const { title, img, price, shop, volume, relation_id } = goods
    const isVipshop = partners[partner].discounts
    const small = addresses(goods.small_images)
    const large = addresses(goods.detail_images)
    return {
      title,
      pictures: small.length ? small : addresses([img]),
      details: large.length ? large : small,
      price,
      former: goods.origin_price,
      tag: isVipshop ? discountText(goods.discount) : '券后价',
      sold: isVipshop || volume === '' ? undefined : formatNumber(volume),
      coupon: !isVipshop && isPositive(goods.coupon_price)
        ? { amount: goods.coupon_price, from: String(goods.coupon_start_at ?? ''), till: String(goods.coupon_end_at ?? '') }
        : undefined,
      reason: isVipshop ? '' : goods.description,
      shop: { title: shop?.title ?? '', logo: shop?.logo, scores: isVipshop ? [] : (goods.shopinfo ?? []).filter(({ value }) => value), open: true },
      upgrade: '升级会员得最高佣金',
      rebate: goods,
      points: pointsOf(goods, partner),
      unbound: partner === 'taobao' && (relation_id === '' || relation_id === 0 || relation_id === '0'),
      keeps: {
        bytype: partners[partner].type,
        goods_image: img,
        goods_title: title,
        merchant_name: shop?.title,
        sale_num: volume,
        ...rebateOf(goods),
        goods_price: price,
      },
    }
  },
}

const suningGoods: Source<AffiliateDetail> = {
  load: goodsid => $http.post('postTk_goodsDetail', { goodsid, bytype: partners.suning.type }, { warning: 'network' }),
  favourite: 'postTk_collection',
  view(goods) {
    const { title, shop, volume, coupon_money, coupon_price } = goods
    const hasCoupon = isPositive(coupon_money)
    return {
      title,
      pictures: addresses(goods.small_images),
      details: addresses(goods.detail_images),
      price: coupon_price,
      former: goods.origin_price,
      tag: '券后价',
      sold: formatNumber(volume),
      coupon: hasCoupon ? {
        amount: coupon_money,
        from: parseTimeFun(goods.coupon_start_at, 'monthDay'),
        till: parseTimeFun(goods.coupon_end_at, 'monthDay'),
      } : undefined,
      reason: hasCoupon ? goods.description : '',
      shop: { title: shop?.title || '苏宁易购', logo: shop?.logo, scores: [], open: true },
      upgrade: '升级会员得最高佣金',
      rebate: goods,
      goods_link: goods.product_url,
      points: goods.cps_point_status === 1 && hasCoupon ? Number(coupon_money) : undefined,
      keeps: {
        bytype: String(partners.suning.type),
        goods_image: goods.thumb,
        goods_title: title,
        merchant_name: shop?.title,
        sale_num: volume,
        ...rebateOf(goods),
        goods_price: coupon_price,
      },
    }
  },
}

const kuaishouGoods: Source<KuaishouDetail> = {
  load: goodsId => $http.get('getTk_kwaiNewGoodsDetail', { goodsId }, { warning: 'network' }),
  favourite: 'postTk_Kwai',
  view(goods) {
    const price = isSum(goods.goodsPrice) ? computeNum('div', goods.goodsPrice, 100) : undefined
    return {
      title: goods.goodsTitle,
      pictures: addresses(goods.goodsGalleryUrls),
      details: addresses(goods.itemDescUrls),
      price,
      tag: '券后价',
      sold: formatNumber(goods.salesTip),
      shop: { title: goods.mallFullName, scores: [], open: false },
      upgrade: '升级会员得高佣',
      rebate: goods,
      keeps: {
        goods_image: goods.goodsImageUrl,
        goods_title: goods.goodsTitle,
        merchant_name: goods.mallFullName,
        sale_num: String(goods.salesTip),
        ...rebateOf(goods),
        goods_price: String(price ?? 0),
      },
    }
  },
}

const douyinGoods: Source<DouyinDetail> = {
  async load(itemid) {
    const answer = await $http.get('getTik_detail', { itemid }, { warning: 'network' })
    return answer?.code === 200 ? { ...answer, data: answer.data[0] } : answer as Envelope<undefined> | undefined
  },
  favourite: 'postTk_tiktok',
  view(goods) {
    const pictures = addresses([goods.item_pic])
    const details = addresses(goods.imgs)
    return {
      title: goods.product_title,
      pictures,
      details: details.length ? details : pictures,
      price: goods.price,
      tag: '券后价',
      sold: formatNumber(goods.sales),
      shop: { title: goods.shop_name, scores: [], open: false },
      upgrade: '升级会员得高佣',
      rebate: goods,
      goods_link: goods.detail_url,
      keeps: {
        goods_image: goods.item_pic,
        goods_title: goods.product_title,
        merchant_name: goods.shop_name,
        sale_num: goods.sales,
        ...rebateOf(goods),
        goods_price: goods.price,
      },
    }
  },
}

const sources: Partial<Record<PartnerWord, unknown>> = { suning: suningGoods, kuaishou: kuaishouGoods, tiktok: douyinGoods }

export const partnerSource = (partner: PartnerWord) => (sources[partner] ?? shopping) as Source<unknown>
