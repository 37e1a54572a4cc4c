/*
 * Opens a small mall whose orders are subsidised, and answers for the subsidies paid on them and
 * for applications to a welfare fund. The mall's goods are registered when the module loads;
 * orders placed there are later recognised by their type and listed above the earlier, invented
 * ones. Applications are kept in the state, and a decision follows some time after submitting.
 */
import type { FundApplication } from '@/common/endpoints/memberScheme'
import { soon } from '../later'
import { mallOrders, seller } from '../mallOrders'
import { openMall } from '../malls'
import { pastOf } from '../newAccounts'
import { cents } from '../numbers'
import { refuse, reply, slice, userHandlers } from '../operator'
import { timeText } from '../wallet'

/**
 * Registering the mall and picking its orders both use this number, so they must share it.
 */
const subsidised = 19

openMall({ order_type: subsidised, goods_type: subsidised, seller: seller(42, '订单补贴专区', 'yen-banknote'), goods: [
  { id: 6931, title: '云南高原蓝莓 12 盒 顺丰冷链', picture: 'blueberries', price: 199, linePrice: 298, sales: 1860 },
  { id: 6932, title: '五谷杂粮礼盒 8 种组合', picture: 'sheaf-of-rice', price: 128, linePrice: 189, sales: 920 },
  { id: 6933, title: '手工牛轧糖 1kg 分享装', picture: 'candy', price: 69, linePrice: 108, sales: 3120 },
] })

/** Orders of earlier months; those of the demo user's own follow them. */
const earlier = Array.from({ length: 6 }, (_, at) => ({
  no: 1006 - at, order_no: `B2026${3106 - at}`, real_price: cents(128 + at * 20).toFixed(2), got_money: cents(12.5 + at * 22).toFixed(2), max_money: cents((128 + at * 20) * 1.5).toFixed(2), created_at: timeText(at * 200 + 300),
}))

/**
 * Newest first, like the ones that are added: one granted with 3000 of the 5000 asked for, one
 * rejected with its reason.
 */
const applications = slice('fundApplications', (): FundApplication[] => [
  { status: 2, patient_name: '林建国', patient_mobile: '13900000021', relation: '父女', images: [], apply_money: '5000', get_money: '3000.00', created_at: timeText(900), description: '父亲因心脏手术住院，术后仍需长期服药和复查，家里一时难以承担全部费用，希望得到公益基金的支持。' },
  { status: 3, patient_name: '林建国', patient_mobile: '13900000021', relation: '父女', images: [], apply_money: '800', created_at: timeText(2100), description: '门诊检查费用。', reason: '病历单不清晰，请重新拍摄后提交' },
])

export const orderSubsidies = userHandlers({
  // Thirteen invented payments, from 2.60 up to 11.00 yuan. Every third, starting with the first,
  // is of type "zt". Each is settled 18 hours after it was created.
  postOrder_dividendRecord: ({ page }) => ({
    list: page(Array.from({ length: 13 }, (_, at) => ({ type: at % 3 ? 'fh' : 'zt', price: cents(2.6 + at * 0.7).toFixed(2), order_id: 3106 - at, created_at: timeText(at * 30 + 20), settle_time: timeText(at * 30 + 2) }))),
  }),
  getOrder_myOrder: ({ state, page }) => {
    // `order_status` is converted before the comparison because `includes` doesn't convert, and a
    // text "1" would slip through.
    const own = mallOrders(state).filter(({ order_type, order_status }) => order_type === subsidised && ![1, 6].includes(Number(order_status)))
    // The numbers run on above the earlier orders, which start at 1006: two own orders get 1008
    // and 1007. An own order has received nothing yet and can get back one and a half times what
    // was paid, so 298.50 for 199.
    return {
      list: page([...own.map(({ order_no, goods, created_at }, at) => ({
        no: 1006 + own.length - at, order_no, real_price: String(goods.pay_price), got_money: '0.00', max_money: cents(Number(goods.pay_price) * 1.5).toFixed(2), created_at: String(created_at),
      })), ...pastOf(state, earlier)]),
    }
  },

  // The welfare fund
  getOrder_fund_apply_records: ({ state, number, page }) => ({ list: page(applications(state).filter(({ status }) => !number('status') || status === number('status'))) }),
  postOrder_dividend: ({ state, text }) => {
    // Splitting an empty text gives one empty entry, which the filter drops; otherwise the check
    // for pictures would pass without any.
    const images = text('images').split(',').filter(Boolean)
    // Written as "not at least 0" so that an amount which isn't a number is refused as well: NaN
    // fails every comparison, `< 0` included.
    if (!images.length || !(Number(text('apply_money')) >= 0)) throw refuse('申请资料不完整')
    const application: FundApplication = {
      status: 1, images, created_at: timeText(), patient_name: text('patient_name'), patient_mobile: text('patient_mobile'), relation: text('relation'), apply_money: text('apply_money'), description: text('description'),
    }
    applications(state).unshift(application)
    // Must change the very object that was put into the list, since the list shows the decision
    // through it. When agreed, the full amount asked for is granted; otherwise a reason is added.
    soon(state, 20, agreed => Object.assign(application, agreed ? { status: 2, get_money: application.apply_money } : { status: 3, reason: '资料不完整，请补充后重新提交' }))
    return reply('提交成功')
  },
})
