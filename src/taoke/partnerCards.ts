import type { DouyinFound, DouyinRanked, KuaishouGoods, Rebate } from '@/common/endpoints/affiliateLists'
import { computeNum } from '@/common/numbers'
import { isPartner, partnerGoods, partnerOf, partners } from '@/common/partners'
import { rebateText } from '@/common/rebate'
import type { Figure } from '@/common/records'
import { store } from '@/common/store'
import { formatNumber, known } from '@/common/text'
import { drawSign } from '@/components/partner/sign'

// What partners' goods look like in lists, and where each of them leads.

export interface PartnerCard {
  key: Figure
  picture: string
  logo?: string
  title: string
  price?: Figure
  /** Empty ones are left out. */
  tags: (string | false)[]
  shop?: string
  /** "已售1.2W" */
  sales?: string
  /** Its page; none for partners that the app doesn't know. */
  url?: string
}

/** A partner's sign as a picture. */
export function signOf(word: string) {
  const { sign, colour } = isPartner(word) ? partners[word] : { sign: '', colour: '#6B6F77' }
  return drawSign(sign, colour)
}

/** The page of a goods whose row has the partner's number; nothing for an unknown one. */
export function goodsPageOf(type: Figure | undefined, id: Figure | undefined) {
  const partner = partnerOf(type)
  return partner && partnerGoods(partner, id)
}

/** 1: the user chooses one of the two credits, in place of getting both. */
export const customCredits = () => Number(store.get('platformDefaultConfig')?.custom_credits_cps) || 0

/** "2.5佣金+30积分", or with "/" where he chooses. */
export const rebateFigures = (rebate?: Rebate | null) =>
  rebateText(rebate?.estimated_earnings, rebate?.estimated_earnings_point, customCredits() ? '/' : '+')

/** "自购返2.5佣金"; nothing where nothing comes back. */
export function rebateTag(rebate: Rebate | undefined, word = '自购返') {
  const figures = rebateFigures(rebate)
  return figures && word + figures
}

export const kuaishouCard = ({
  goodsId, goodsImageUrl, goodsTitle, mallFullName, goodsPrice, salesTip, ...rebate
}: KuaishouGoods): PartnerCard => ({
  key: goodsId,
  picture: goodsImageUrl,
  title: goodsTitle,
  shop: mallFullName,
  price: computeNum('div', goodsPrice, 100),
  sales: known`已售${salesTip}`,
  tags: [rebateTag(rebate)],
  url: partnerGoods('kuaishou', goodsId),
})

/** Douyin's rankings have names of their own for what its searches tell, and not the same ones. */
export function douyinCard(goods: DouyinFound | DouyinRanked): PartnerCard {
  const { picture, title, price, sales } = 'itempic' in goods
    ? { picture: goods.itempic, title: goods.itemtitle, price: goods.itemendprice ?? goods.itemprice, sales: goods.itemsale ?? goods.sales }
    : { picture: goods.item_pic, title: goods.product_title, price: goods.price, sales: goods.sales }
  return {
    key: goods.product_id,
    picture,
    logo: signOf('tiktok'),
    title,
    price,
    sales: `已售${formatNumber(sales)}`,
    tags: [rebateTag({ estimated_earnings: goods.dymoney, estimated_earnings_point: goods.dyjf })],
    url: partnerGoods('tiktok', goods.product_id),
  }
}
