import type { PrivilegeOrder, PrivilegeProduct, PrivilegeSpec } from '@/common/endpoints/privilegeCard'
import { cents } from '../numbers'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people, smsCode } from '../people'
import { goodsPicture, servicePictures } from '../pictures'
import { drop } from '../state'
import { pay, spend, timeText } from '../wallet'

/** What a code is needed for: an account that belongs to a phone number. */
type Told = [category: string, name: string, picture: string, type: 4 | 5 | 6, specs: [name: string, official: number][], codetype?: 'code1' | 'code2']

const months: [string, number][] = [['月卡', 25], ['季卡', 68], ['年卡', 248]]
const told: Told[] = [
  ['影音会员', '看剧会员', 'television', 5, months],
  ['影音会员', '听歌会员', 'headphone', 5, [['月卡', 15], ['季卡', 45], ['年卡', 168]], 'code1'],
  ['影音会员', '有声书会员', 'studio-microphone', 5, months],
  ['影音会员', '少儿动画会员', 'teddy-bear', 5, months],
  ['影音会员', '体育赛事会员', 'soccer-ball', 5, [['月卡', 30], ['年卡', 298]]],
  ['美食饮品', '咖啡券', 'hot-beverage', 4, [['中杯', 19], ['大杯', 26], ['三杯装', 66]]],
  ['美食饮品', '奶茶券', 'bubble-tea', 4, [['单杯', 16], ['双杯', 30]]],
  ['美食饮品', '汉堡套餐', 'hamburger', 4, [['单人餐', 39], ['双人餐', 72]]],
  ['美食饮品', '蛋糕卡', 'shortcake', 4, [['100元', 100], ['200元', 200]]],
  ['出行加油', '打车券', 'taxi', 6, [['20元', 20], ['50元', 50]], 'code2'],
  ['出行加油', '加油卡', 'fuel-pump', 6, [['100元', 100], ['200元', 200], ['500元', 500]]],
  ['出行加油', '单车骑行卡', 'bicycle', 6, [['7天', 12], ['30天', 25]]],
  ['购物生活', '超市卡', 'shopping-cart', 4, [['100元', 100], ['200元', 200]]],
  ['购物生活', '鲜花月订', 'bouquet', 4, [['四束', 99]]],
  ['购物生活', '网盘会员', 'cloud', 5, months],
]

const products = told.map(([category, product_name, picture, product_type, specs, codetype], at): PrivilegeProduct & { category: string } => {
  const id = 701 + at
  const spec = specs.map(([specification_name, official], place): PrivilegeSpec => ({
    id: id * 10 + place, specification_id: id * 100 + place, specification_name, product_type, codetype, official_price: official.toFixed(2), real_price: cents(official * 0.9).toFixed(2),
    coupon_price: official >= 30 ? Math.floor(official / 30) : 0, point_price: official >= 30 ? Math.floor(official / 30) * 100 : 0,
    remark: product_type === 4 ? '付款后在订单里查看卡密，有效期一年。\n门店出示或在线兑换均可。' : '付款后10分钟内到账，请确认账号已注册。\n充值成功后不支持退换。',
    zg_money: cents(official * 0.03), zg_point: Math.ceil(official / 3), zg_dk_money: cents(official * 0.01), zg_dk_point: Math.ceil(official / 9),
  }))
  return {
    id, category, product_name, product_image: '', icon_url: goodsPicture(picture), cross_credit2_rate: at % 2 ? 0 : 30, custom_credit: 1,
    specs: product_type === 4 ? [{ name: '', spec }] : [{ name: '官方直充', spec }, { name: '浙江专享', spec: spec.slice(0, 1).map(one => ({ ...one, id: Number(one.id) + 5, specification_id: Number(one.specification_id) + 50 })) }],
  }
})

/** `tqk_banner` of the catalogue. */
servicePictures.privilege_banner = () => `<svg xmlns="http://www.w3.org/2000/svg" width="1500" height="520" viewBox="0 0 375 130"><defs><linearGradient id="g" x2="1" y2=".5"><stop stop-color="#3A1D5C"/><stop offset="1" stop-color="#8C2A63"/></linearGradient></defs><rect width="375" height="130" fill="url(#g)"/>
<g fill="none" stroke="#FFD9A0" stroke-opacity=".25" stroke-width="10"><circle cx="318" cy="70" r="34"/><circle cx="318" cy="70" r="62"/></g><g transform="rotate(-10 312 66)"><rect x="266" y="38" width="92" height="58" rx="9" fill="#FFD9A0"/><path d="M266 54h92v11h-92z" fill="#7A3B1D" opacity=".75"/><path d="M276 78h30M276 86h18" stroke="#7A3B1D" stroke-width="4" stroke-linecap="round"/></g>
<g font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif" fill="#FFE9C9"><text x="22" y="60" font-size="25" font-weight="700">一张卡，少花一成</text><text x="22" y="86" font-size="13" opacity=".85">影音 · 美食 · 出行，官方直充</text></g></svg>`

const find = (id: number) => {
  const product = products.find(one => one.id === id)
  if (!product) throw refuse('商品已下架')
  return product
}

export const privilegeCards = handlers({
  getPr_categoryProduct: () => [...new Set(products.map(({ category }) => category))].map(name => ({
    name, product: products.filter(({ category }) => category === name).map(({ id, icon_url = '', product_name }) => ({ id, icon_url, product_name })),
  })),
  getPr_productCategorySpecDetail: ({ number }) => find(number('id')),
})

interface SmsOrder { ordersn: string, gid: string, mobile: string, asked: number, accepted?: boolean }
const smsOrders = slice('privilegeCodes', (): SmsOrder[] => [])

const orders = slice('privilegeOrders', (): (PrivilegeOrder & { points?: number })[] => [
  { order_id: 'P202670002', order_status: 2, product_id: 706, product_image: goodsPicture('hot-beverage'), specification_name: '大杯', product_name: '咖啡券', product_type: 4, buy_num: 1, total_price: '23.40', rebate_price: 0.78, chongzhiba_order_info: 'KF8820-6631-0927', created_at: timeText(120), pay_price: '23.40', real_total_price: '23.40' },
  { order_id: 'P202670003', order_status: 9, product_id: 711, product_image: goodsPicture('fuel-pump'), specification_name: '100元', product_name: '加油卡', product_type: 6, account: '13800000000', total_price: '90.00', created_at: timeText(400), pay_price: '90.00', real_total_price: '90.00' },
  { order_id: 'P202670001', order_status: 6, product_id: 701, product_image: goodsPicture('television'), specification_name: '月卡', product_name: '看剧会员', product_type: 5, account: '13800000000', total_price: '22.50', created_at: timeText(700), pay_price: '22.50', real_total_price: '22.50' },
])

export const privilegeOrders = userHandlers({
  postPr_sendDx: ({ state, text }) => {
    const known = smsOrders(state).find(({ ordersn }) => ordersn === text('sms_order_sn'))
    if (text('op') === 'send') {
      // Numbers of another region have no code.
      if (!/^1\d{10}$/.test(text('mobile'))) return []
      const sent = { ordersn: `S${Date.now()}`, gid: text('gid'), mobile: text('mobile'), asked: 0 }
      smsOrders(state).push(sent)
      return { ordersn: sent.ordersn }
    }
    if (!known || known.mobile !== text('mobile')) throw refuse('请先获取验证码')
    if (text('op') === 'submit') {
      known.accepted = text('code') === smsCode
      return { code: known.accepted ? 1 : 0 }
    }
    // The service takes its time.
    return known.accepted ? { state: ++known.asked > 1 ? 1 : 0 } : { state: 2 }
  },

  postPr_create: ({ state, text, number }) => {
    const product = find(number('product_id'))
    const spec = product.specs.flatMap(one => one.spec).find(({ id }) => id === number('specification_id'))
    if (!spec) throw refuse('规格已下架')
    if (spec.codetype) {
      const sent = smsOrders(state).find(({ ordersn }) => ordersn === text('sms_order_sn'))
      if (!sent || sent.mobile !== text('charge_account')) throw refuse('请先获取验证码')
      if (text('code') !== smsCode) throw refuse('验证码不正确')
    }
    const usesPoints = number('use_coupon') === 1
    const balance = number('is_cross_pay') ? Math.floor(Number(spec.real_price) * Number(product.cross_credit2_rate)) / 100 : 0
    const price = cents(Number(spec.real_price) - (usesPoints ? Number(spec.coupon_price) : 0) - balance).toFixed(2)
    const order_id = `P${Date.now()}`
    orders(state).unshift({
      order_id, order_status: 0, product_id: product.id, product_image: product.icon_url ?? '', specification_name: spec.specification_name, product_name: product.product_name, product_type: spec.product_type,
      account: text('charge_account'), buy_num: number('buy_num'), total_price: spec.real_price, coupon_price: usesPoints ? spec.coupon_price : 0, cross_pay_credit2: balance, created_at: timeText(),
      rebate_price: number('credit') === 3 ? (usesPoints ? spec.zg_dk_money : spec.zg_money) : 0, rebate_point: number('credit') === 1 ? (usesPoints ? spec.zg_dk_point : spec.zg_point) : 0,
      // The row shows all that the user pays; due is what the balance has not taken over.
      pay_price: cents(Number(price) + balance).toFixed(2), real_total_price: price, points: usesPoints ? Number(spec.point_price) : 0,
    })
    return reply('下单成功', { order_sn: order_id, pay_price: price })
  },

  postPr_pay: (call) => {
    const order = orders(call.state).find(({ order_id }) => order_id === call.text('order_sn'))
    if (!order) throw refuse('订单不存在')
    if (order.order_status !== 0) throw refuse('订单已支付，请勿重复付款')
    if (Number(order.real_total_price) !== call.number('pay_price')) throw refuse('订单金额有变化，请刷新后再试')
    return pay(call, {
      amount: order.real_total_price,
      points: order.points,
      what: order.product_name,
      paid: () => {
        if (Number(order.cross_pay_credit2)) spend(call.state, 'credit2', order.cross_pay_credit2 ?? 0, order.product_name)
        order.order_status = 2
        if (order.product_type === 4) order.chongzhiba_order_info = `KM${String(Date.now()).slice(-10)}`
      },
    })
  },

  postPr_list: ({ state, text, page }) => ({ data: page(orders(state).filter(({ order_status }) => text('order_status') === '' || String(order_status) === text('order_status'))) }),
  postPr_teamList: ({ page }) => ({ list: page(people.slice(0, 3).map(({ nickname }, at) => ({
    nickname, order_id: `P20266810${at}`, status: at ? 1 : 0, credittype: at === 1 ? 'credit1' : 'credit3', settlement_price: at === 1 ? 8 : '0.75', second_type_name: '直推奖励', settlement_time: at ? timeText(90 * at) : '',
  }))) }),
  postPr_Del: ({ state, text }) => {
    drop(orders(state), ({ order_id }) => order_id === text('order_id'))
    return reply('操作成功')
  },
})
