import Big from 'big.js'
import dayjs from 'dayjs'
import type { PickupApply, SupplierApply } from '@/common/endpoints/teamBuy'
import { soon } from '../later'
import { refuse, slice, userHandlers } from '../operator'
import { shopFront } from '../pictures'
import { pay } from '../wallet'
import { teamBuyCategories } from './teamBuy'
import { ordersOf } from './teamBuyOrders'

// Who runs a pick-up point or supplies goods. The demo user does both; with the switch `newcomer` he has still to apply.

interface Partner { point?: PickupApply, supplier?: SupplierApply }

const partner = slice('teamPartner', ({ switches }): Partner => switches.newcomer ? {} : {
  point: {
    username: '林小满', id_no: '330108199501010022', phone: '13800000000', name: '江南春晓东门便利店', address: '江南春晓', lng: 120.212, lat: 30.2084, image: shopFront('bread'),
    verify_status: 1, verify_text: '', pickup_status: 1,
  },
  supplier: {
    cat_ids: [1, 3], cat_name: ['时令蔬菜', '水果'], business_license: shopFront('leafy-green'), supply_name: '小满农场有限公司', shop_address: '杭州市滨江区江南大道588号', username: '林小满',
    mobile: '13800000000', id_card_front: shopFront('leafy-green'), id_card_back: shopFront('leafy-green'), bank_name: '农业银行', bankcard_name: '林小满', bankcard_no: '6228480000000000001',
    bank_address: '杭州滨江支行', supply_introduce: '自家基地，当天采收。', supply_goods: [], verify_status: 1, verify_text: '', bond_money: 0, pay_order_no: null, supply_url: 'https://supply.example.com',
  },
})

/** Days back from today, from and until, by the number of the period. */
const periods: Record<string, [from: dayjs.Dayjs, to: dayjs.Dayjs] | undefined> = {
  1: [dayjs().startOf('day'), dayjs().endOf('day')],
  2: [dayjs().subtract(1, 'day').startOf('day'), dayjs().subtract(1, 'day').endOf('day')],
  6: [dayjs().subtract(1, 'month').startOf('month'), dayjs().subtract(1, 'month').endOf('month')],
  10: [dayjs().subtract(6, 'month'), dayjs().endOf('day')],
}

const statuses = ['待付款', '备货中', '待收货', '待提货', '已完成', '已取消']

export const teamBuyPartners = userHandlers({
  getTbb_applyDetail: ({ state }) => partner(state).point ?? '',
  postTbb_pickupApply: ({ state, params }) => {
    const apply = { ...params as unknown as PickupApply, verify_status: 0, verify_text: '', pickup_status: 1 }
    partner(state).point = apply
    soon(state, 10, agreed => Object.assign(apply, agreed ? { verify_status: 1 } : { verify_status: 2, verify_text: '照片不清晰，请重新上传' }))
    return null
  },

  getTbb_supplyDetail: ({ state }) => partner(state).supplier ?? '',
  postTbb_supplyApply: ({ state, params }) => {
    const form = params as unknown as SupplierApply
    const apply: SupplierApply = {
      ...form, cat_name: teamBuyCategories.filter(({ id }) => form.cat_ids.includes(id)).map(({ title }) => title),
      verify_status: 0, verify_text: '', bond_money: 500, pay_order_no: { order_no: `BZ${Date.now()}` }, supply_url: 'https://supply.example.com',
    }
    partner(state).supplier = apply
    soon(state, 10, agreed => Object.assign(apply, agreed ? { verify_status: 3 } : { verify_status: 2, verify_text: '营业执照不清晰' }))
    return null
  },
  postTbb_payBondMoney: (call) => {
    const { supplier } = partner(call.state)
    if (Number(supplier?.verify_status) !== 3) throw refuse('保证金无需缴纳')
    return pay(call, { amount: supplier?.bond_money ?? 0, what: '供货商保证金', paid: () => Object.assign(supplier ?? {}, { verify_status: 1 }) })
  },
  getTbb_supplyData: ({ state, text }) => {
    const [from, to] = text('start_time') ? [dayjs(text('start_time')), dayjs(text('end_time')).endOf('day')] : periods[text('type')] ?? []
    const orders = ordersOf(state).filter(({ created_at }) => !from || (!dayjs(created_at).isBefore(from) && !dayjs(created_at).isAfter(to)))
    const sum = (...wanted: number[]) => ordersOf(state).reduce((total, { order_status, total_order_price }) => wanted.includes(Number(order_status)) ? total.plus(total_order_price) : total, Big(0)).toFixed(2)
    return {
      supply_amount: sum(4), wait_amount: sum(1, 2, 3), settled_amount: sum(4),
      lists: statuses.map((title, status) => ({ title, num: orders.filter(({ order_status }) => Number(order_status) === status).length })),
    }
  },
})
