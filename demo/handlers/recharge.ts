import type { BillOffer } from '@/common/endpoints/recharge'
import '../rechargePictures'
import { cents } from '../numbers'
import { handlers } from '../operator'
import { banner } from '../pictures'

export const companies: Record<string, { isp: number, isp_name: string }[]> = {
  1: [{ isp: 1, isp_name: '中国移动' }, { isp: 2, isp_name: '中国电信' }, { isp: 3, isp_name: '中国联通' }],
  2: [{ isp: 7, isp_name: '国家电网' }, { isp: 8, isp_name: '南方电网' }],
  3: [{ isp: 9, isp_name: '华润燃气' }, { isp: 10, isp_name: '北京燃气' }, { isp: 11, isp_name: '中国燃气' }, { isp: 12, isp_name: '昆仑燃气' }, { isp: 13, isp_name: '新奥燃气' }, { isp: 14, isp_name: '港华燃气' }],
}

/** The part of a bill that the balance may pay, in percent. */
export const balanceRate = 20

const offers = (first: number, values: number[], rate: number, tagged?: number): BillOffer[] => values.map((value, at) => ({
  id: first + at, par_value: `${value}.00`, sale_price: (value * rate).toFixed(2), saving_money: cents(value * (1 - rate)).toFixed(2),
  point_price: value * 2, coupon_price: (value / 50).toFixed(2), source: 'bill', ys_tag: value === tagged ? '热销' : '', voucher_price: 0,
}))

const fast = offers(1, [50, 100, 200, 300], 0.985, 100)
const slow = offers(11, [50, 100, 200, 300], 0.95)
const home = offers(21, [50, 100, 200, 300, 500], 0.99, 200)

/** Coins cost a tenth of a yuan, and take points off the larger amounts. */
const coins = (first: number, values: number[]): BillOffer[] => values.map((value, at) => ({
  id: first + at, par_value: value, sale_price: (value / 10).toFixed(2), point_price: value >= 300 ? value : 0, coupon_price: value >= 300 ? (value / 100).toFixed(2) : 0, ys_tag: value === 980 ? '热销' : '',
}))
export const coinOffers: Record<string, BillOffer[] | undefined> = { 抖音: coins(31, [60, 300, 980, 1980, 2980, 12980]), 快手: coins(41, [70, 420, 980, 2080]) }

export const billOffers = [...fast, ...slow, ...home]

const notices: Record<string, string> = {
  2: '<p>1. 充值前请核对手机号，充值成功后不能退回。</p><p>2. 携号转网的号码请选现在的运营商。</p>',
  3: '<p>1. 户号在电费账单的左上角。</p><p>2. 缴费金额需大于欠费金额，否则会原路退回。</p>',
  4: '<p>1. 户号在燃气表或燃气账单上。</p><p>2. 使用IC卡的燃气表不能在线缴费。</p>',
}
const pictures: Record<string, string> = {
  2: banner({ title: '每月8号 话费日', sub: '充100元，积分再抵2元', icons: ['mobile-phone', 'coin'], colours: ['#FFF3D6', '#FFCFA8'], ratio: 3.7 }),
  3: banner({ title: '在家交电费', sub: '不用跑营业厅，24小时内到账', icons: ['high-voltage', 'light-bulb'], colours: ['#E7F8EF', '#BFEBD4'], ink: '#0B5A3C', ratio: 3.7 }),
  4: banner({ title: '灶上的火不断', sub: '六家燃气公司，一个页面交', icons: ['fire', 'pot-of-food'], colours: ['#E8F1FF', '#C5DBFF'], ink: '#173F7A', ratio: 3.7 }),
}

const cities = (city_name: string, ...names: string[]) => ({ city_name, city: names.map(name => ({ city_name: name })) })

export const recharge = handlers({
  getRec_pages: ({ text }) => ({
    img: pictures[text('type')], html: notices[text('type')], cross_credit2_rate: balanceRate,
    fast_remark: '预计10分钟内到账', slow_remark: '72小时内分批到账', dx_fast_remark: '预计半小时内到账', lt_slow_remark: '48小时内到账',
    show_dis: 1, limit_elec_num: 5, limit_elec_amount: 2000,
  }),
  getRec_ispList: ({ text }) => companies[text('type')] ?? [],
  getRec_products: ({ number }) => number('group') === 1 ? [{ fast_flag: 1, products: fast }, { fast_flag: 2, products: slow }] : home,
  postRec_checkCoupon: () => ({ coupon_name: '积分抵扣', coupon_switch: 1, coupon_type: 1 }),
  postRec_region: ({ number }) => number('isp') === 8
    ? [cities('广东省', '广州市', '深圳市', '佛山市'), cities('云南省', '昆明市', '大理市'), cities('海南省', '海口市', '三亚市')]
    : [cities('上海市'), cities('浙江省', '杭州市', '宁波市', '温州市'), cities('江苏省', '南京市', '苏州市'), cities('四川省', '成都市', '绵阳市')],
  postRec_threeAuth: () => [{ type: 1, val: '户主身份证后6位' }, { type: 2, val: '银行卡后6位' }],
  getRec_getCompany: ({ text }) => ({ company: text('company_name').startsWith('西藏') ? [] : ['城东', '城西'].map((part, at) => `${at + 1}01-${text('company_name')}${part}新奥燃气|0${at + 1}`) }),

  postRecTr_pages: () => ({
    img: banner({ title: '给喜欢的主播点个赞', sub: '用积分，更便宜', icons: ['musical-note', 'coin'], colours: ['#EFE9FF', '#D5C8FF'], ink: '#41208C', ratio: 3.7 }),
    html: '<p>1. 请填写注册账号的手机号。</p><p>2. 充值成功后不能退回。</p>',
  }),
  postRecTr_products: ({ text }) => ({ list: coinOffers[text('product')] ?? [] }),
})
