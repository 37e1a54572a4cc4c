import type { RebateFigures } from '@/common/endpoints/affiliate'
import { showLoad } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http } from '@/common/http'
import { jumpTo } from '@/common/navigate'
import { openDY, openJD, openKS, openPDD, openSJ, openTB, openVPH } from '@/common/openers'
import { isPositive } from '@/common/rebate'
import { bindTaobao } from '@/common/taobao'

/** The partners by the numbers that the server gives them. */
export const taobao = 1
export const vipshop = 4
export const suning = 5
export const kuaishou = 7
export const douyin = 8

/** The credit of a rebate: 3 commission, 1 points. */
export type RebateCredit = 1 | 3

/** A partner's goods, as far as links to it need it. */
export interface PartnerGoods {
  partner: number
  goodsid: string
  /** Its own address, for Suning and Douyin. */
  goods_link?: string
}

/** The user's own link to a goods. Video apps open `url`, and `short` is for people. */
export interface PartnerLink {
  url: string
  short: string
  /** A text that the partner's app understands when it is copied. */
  password: string
}

/** By which word the server books rebates and points. */
export const wordOf = (partner: number) => ['', 'tb', 'jd', 'pdd', 'wph', 'sn'][partner]

/** The buyer gets one of two credits, and there is something to get. */
export const choosesRebate = ({ custom_credit, commission_show, commission_button_show, estimated_earnings, estimated_earnings_point }: RebateFigures) =>
  custom_credit === 1
  && (commission_show === 1 || commission_button_show === 1)
  && (isPositive(estimated_earnings) || isPositive(estimated_earnings_point))

/**
 * Partners that must know the user first refuse with a code of their own: leads him to where he can allow it.
 * Answers whether that was the reason.
 */
export async function authorise(answer: Envelope<unknown> | undefined) {
  const { errCode } = (answer?.data ?? {}) as { errCode?: string }
  if (errCode === 'TBK10007') {
    await bindTaobao()
    return true
  }
  if (errCode !== 'TBK30007') return false
  const oauth = await $http.post('postTk_getActivityisOuth')
  if (oauth?.code === 200) jumpTo(oauth.data.oauthurl, 5)
  return true
}

/** An answer's data, after the authorisation where that is what is missing. */
async function dataOf<Data>(asked: Promise<Envelope<Data> | undefined>) {
  const answer = await asked
  if (answer?.code === 200) return answer.data
  await authorise(answer)
  return undefined
}

/** Asks for the user's own link to a goods; nothing when it was refused, which he has been told. It may come empty. */
export async function askLink({ partner, goodsid, goods_link }: PartnerGoods, credit?: RebateCredit): Promise<PartnerLink | undefined> {
  showLoad('转链中...')
  if (partner === kuaishou) {
    const link = await dataOf($http.get('getTk_kwaiLink', { goodsId: goodsid, credit }))
    return link && { url: link.kwaiUrl ?? '', short: link.linkUrl ?? '', password: link.commandContent ?? '' }
  }
  if (partner === douyin) {
    const link = await dataOf($http.post('postTik_dyitemLink', { itemid: goodsid, detail_url: goods_link, ...credit && { channel: '', credit } }))
    return link && { url: link.dy_deeplink ?? '', short: link.share_link ?? '', password: link.dy_password ?? '' }
  }
  if (partner === suning) {
    const link = await dataOf($http.post('postTk_getSuningLink', { goodsid, bytype: suning, goods_link }))
    return link && { url: link.shortLink ?? '', short: link.shortLink ?? '', password: '' }
  }
  const link = await dataOf($http.post('postTk_getLink', { goodsid, bytype: partner }))
  return link && { url: link.short_url ?? '', short: link.short_url ?? '', password: link.tbk_pwd ?? '' }
}

const openers: Record<number, ((url: string, password?: string) => Promise<void>) | undefined> = {
  1: openTB, 2: openJD, 3: openPDD, 4: openVPH, 5: openSJ, 7: openKS, 8: openDY,
}

/** Opens a link in the partner's app; the web view has those of others. */
export async function openLink(partner: number, { url, password }: Pick<PartnerLink, 'url'> & Partial<PartnerLink>) {
  const open = openers[partner]
  if (open) await open(url, password)
  else jumpTo(url, 5)
}

/** Video apps take a password where there is no link. */
export const hasLink = (partner: number, { url, password }: PartnerLink) => Boolean(url || (partner >= kuaishou && password))
