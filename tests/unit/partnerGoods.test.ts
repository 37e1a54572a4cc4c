import { describe, expect, it } from 'vitest'
import type { AffiliateDetail } from '@/common/endpoints/affiliate'
import type { PartnerWord } from '@/common/partners'
import { choosesRebate } from '@/components/partner/rebateLinks'
import { partnerSource } from '@/taoke/partnerGoods'

const goods: AffiliateDetail = {
  title: '行李箱', img: '/a.svg', price: '289.00', origin_price: '359.10', coupon_price: '70.1', coupon_money: '70.1', discount: '8.5', volume: 12,
  cps_point_status: 1, cps_point_rate: '1.5', relation_id: '',
}
const viewOf = (partner: PartnerWord, more: object = {}) => partnerSource(partner).view({ ...goods, ...more }, partner)

describe('a partner\'s goods', () => {
  it.each([
    ['JD: the coupon times the rate, cut', 'jd', {}, 105.15],
    ['Vipshop: what the price saves', 'wph', {}, 105.15],
    ['Suning: the coupon itself', 'suning', {}, 70.1],
    ['no coupon', 'jd', { coupon_price: '0.00' }, undefined],
    ['switched off', 'jd', { cps_point_status: '0' }, undefined],
  ] as const)('costs points: %s', (_, partner, more, points) => expect(viewOf(partner, more).points).toBe(points))

  it.each([['8.5', '8.5折'], [10, '未打折']])('of Vipshop with the discount %s says %s', (discount, tag) => expect(viewOf('wph', { discount }).tag).toBe(tag))

  it('asks for Taobao\'s authorisation where the relation is empty, not where it is missing', () => {
    expect([viewOf('taobao').unbound, viewOf('taobao', { relation_id: undefined }).unbound, viewOf('jd').unbound]).toEqual([true, false, false])
  })

  it('of Kuaishou costs fen', () => {
    const view = partnerSource('kuaishou').view({ goodsId: 1, goodsTitle: '', goodsImageUrl: '', goodsPrice: 1990, salesTip: 3, mallFullName: '' }, 'kuaishou')
    expect([view.price, view.keeps.goods_price]).toEqual([19.9, '19.9'])
  })

  it.each([
    [{ custom_credit: 1, commission_show: 1, estimated_earnings_point: '3' }, true],
    [{ custom_credit: 1, commission_show: 1, estimated_earnings: '0.00' }, false],
    [{ custom_credit: 1, estimated_earnings: 2 }, false],
    [{ custom_credit: 0, commission_show: 1, estimated_earnings: 2 }, false],
  ])('lets the buyer choose his rebate: %o %s', (figures, chooses) => expect(choosesRebate(figures)).toBe(chooses))
})
