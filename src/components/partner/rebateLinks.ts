import { authorise } from '@/common/authorisation'
import type { RebateFigures } from '@/common/endpoints/affiliate'
import { showLoad } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http } from '@/common/http'
import { jumpTo } from '@/common/navigate'
import * as openers from '@/common/openers'
import type { PartnerWord } from '@/common/partners'
import { partners } from '@/common/partners'
import { isPositive } from '@/common/rebate'
import type { Figure } from '@/common/records'
import { send } from '@/common/send'

/** The credit of a rebate: 3 commission, 1 points. */
export type RebateCredit = 1 | 3

/** A partner's goods, as far as links to it need it. */
export interface PartnerGoods {
  partner: PartnerWord
  goodsid: string
  /** Its own address, for Suning and Douyin. */
  goods_link?: string
}

/** Of a partner that the app doesn't know there is only the server's number. */
type AnyGoods = Omit<PartnerGoods, 'partner'> & { partner?: PartnerWord, type?: number }

/** The user's own link to a goods. Video apps open `url`, and `short` is for people. */
export interface PartnerLink {
  url: string
  short: string
  /** A text that the partner's app understands when it is copied. */
  password: string
}

/** They learn of the chosen rebate along with the link, and take a password where there is none. */
export const isVideoApp = (partner: PartnerWord) => partners[partner].books === undefined

/** Its app understands copied passwords. */
export const hasPassword = (partner: PartnerWord) => partner === 'taobao' || isVideoApp(partner)

/** The buyer gets one of two credits, and there is something to get. */
export const choosesRebate = ({
  custom_credit, commission_show, commission_button_show, estimated_earnings, estimated_earnings_point,
}: RebateFigures) =>
  custom_credit === 1
  && (commission_show === 1 || commission_button_show === 1)
  && (isPositive(estimated_earnings) || isPositive(estimated_earnings_point))

/** Tells the server in which credit the user wants the rebate of a goods. Answers whether it knows. */
export const recordRebate = async (itemid: Figure, model: string | undefined, credit: RebateCredit) =>
  Boolean(await send('postTk_customRebateChoice', { itemid, model, credit }, { toast: false }))

/** An answer's data, after the authorisation where that is what is missing. */
async function dataOf<Data>(asked: Promise<Envelope<Data> | undefined>) {
  const answer = await asked
  if (answer?.code === 200) return answer.data
  await authorise(answer)
  return undefined
}

/** Asks for the user's own link to a goods; nothing when it was refused, which he has been told. It may come empty. */
export async function askLink(goods: AnyGoods, credit?: RebateCredit): Promise<PartnerLink | undefined> {
  const { partner, goodsid, goods_link } = goods
  showLoad('转链中...')
  if (partner === 'kuaishou') {
    const link = await dataOf($http.get('getTk_kwaiLink', { goodsId: goodsid, credit }))
    return link && { url: link.kwaiUrl ?? '', short: link.linkUrl ?? '', password: link.commandContent ?? '' }
  }
  if (partner === 'tiktok') {
    const link = await dataOf(
      $http.post('postTik_dyitemLink', { itemid: goodsid, detail_url: goods_link, ...credit && { channel: '', credit } }),
    )
    return link && { url: link.dy_deeplink ?? '', short: link.share_link ?? '', password: link.dy_password ?? '' }
  }
  const type = partner ? partners[partner].type : goods.type
  if (partner === 'suning') {
    const link = await dataOf($http.post('postTk_getSuningLink', { goodsid, bytype: type, goods_link }))
    return link && { url: link.shortLink ?? '', short: link.shortLink ?? '', password: '' }
  }
  const link = await dataOf($http.post('postTk_getLink', { goodsid, bytype: type }))
  return link && { url: link.short_url ?? '', short: link.short_url ?? '', password: link.tbk_pwd ?? '' }
}

/** Opens a link in the partner's app; the web view has those of others. */
export async function openLink(partner: PartnerWord | undefined, { url, password }: Pick<PartnerLink, 'url'> & Partial<PartnerLink>) {
  if (partner) await openers[partners[partner].opener](url, password)
  else jumpTo(url, 'web')
}

/** Video apps take a password where there is no link. */
export const hasLink = (partner: PartnerWord | undefined, { url, password }: PartnerLink) =>
  Boolean(url || (partner && isVideoApp(partner) && password))
