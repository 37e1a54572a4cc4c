import { describe, expect, it } from 'vitest'
import type { AffiliateDetail } from '@/common/endpoints/affiliate'
import { choosesRebate } from '@/components/partner/partners'
import { sourceOf } from '@/taoke/partnerGoods'

const goods: AffiliateDetail = {
  title: '行李箱', img: '/a.svg', price: '289.00', origin_price: '359.10', coupon_price: '70.1', coupon_money: '70.1', discount: '8.5', volume: 12,
  cps_point_status: 1, cps_point_rate: '1.5', relation_id: '',
}
const viewOf = (partner: number, more: object = {}) => sourceOf(partner).view({ ...goods, ...more }, partner)

describe('a partner\'s goods', () => {
  it.each([
    ['JD: the coupon times the rate, cut', 2, {}, 105.15],
    ['Vipshop: what the price saves', 4, {}, 105.15],
    ['Suning: the coupon itself', 5, {}, 70.1],
    ['no coupon', 2, { coupon_price: '0.00' }, undefined],
    ['switched off', 2, { cps_point_status: '0' }, undefined],
  ])('costs points: %s', (_, partner, more, points) => expect(viewOf(partner, more).points).toBe(points))

  it.each([['8.5', '8.5折'], [10, '未打折']])('of Vipshop with the discount %s says %s', (discount, tag) => expect(viewOf(4, { discount }).tag).toBe(tag))

  it('asks for Taobao\'s authorisation where the relation is empty, not where it is missing', () => {
    expect([viewOf(1).unbound, viewOf(1, { relation_id: undefined }).unbound, viewOf(2).unbound]).toEqual([true, false, false])
  })

  it('of Kuaishou costs fen', () => {
    const view = sourceOf(7).view({ goodsId: 1, goodsTitle: '', goodsImageUrl: '', goodsPrice: 1990, salesTip: 3, mallFullName: '' }, 7)
    expect([view.price, view.keeps.goods_price]).toEqual([19.9, '19.9'])
  })

  it.each([
    [{ custom_credit: 1, commission_show: 1, estimated_earnings_point: '3' }, true],
    [{ custom_credit: 1, commission_show: 1, estimated_earnings: '0.00' }, false],
    [{ custom_credit: 1, estimated_earnings: 2 }, false],
    [{ custom_credit: 0, commission_show: 1, estimated_earnings: 2 }, false],
  ])('lets the buyer choose his rebate: %o %s', (figures, chooses) => expect(choosesRebate(figures)).toBe(chooses))
})
