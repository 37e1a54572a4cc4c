/*
 * Runs flash sales whose timetable is worked out from the clock and not stored. Time is cut into
 * slots of two hours numbered since the epoch, and a slot's number modulo four picks the goods on
 * sale. sessionsOf lists the slots around now, seckillOf finds the one that concerns a goods, and
 * payment asks seckillOf whether the sale is on. Only the reminders are kept in the state.
 */
import dayjs from 'dayjs'
import { findGoods } from '../catalogue'
import { seller } from '../mallOrders'
import { openMall } from '../malls'
import type { Call } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import type { Line } from '../quotes'
import { offer } from '../quotes'
import { level } from '../skus'
import type { State } from '../state'

// A new sale every two hours, day and night. Each goods has its turn every fourth time.

const goods = openMall({
  order_type: 4,
  goods_type: 1,
  seller: seller(34, '限时秒杀', 'alarm-clock'),
  goods: [
    { id: 4401, title: '天妇罗炸虾 30 只 速冻半成品', picture: 'fried-shrimp', price: 49.9, linePrice: 99, sales: 862 },
    { id: 4402, title: '保温杯 316 不锈钢 500ml', picture: 'cup-with-straw', price: 29.9, linePrice: 89, sales: 3104, levels: [level('颜色', '星空蓝', '珊瑚粉')] },
    { id: 4403, title: '羊毛触屏手套 加绒', picture: 'gloves', price: 69, linePrice: 199, sales: 1240 },
    { id: 4404, title: '车厘子 JJ 级 2 斤 冷链直达', picture: 'cherries', price: 59.9, linePrice: 128, sales: 5230 },
    { id: 4405, title: '拳击手套 加厚护腕', picture: 'boxing-glove', price: 99, linePrice: 299, sales: 640 },
    { id: 4406, title: '纯棉四件套 1.8 米床', picture: 'bed', price: 119, linePrice: 269, sales: 975, levels: [level('颜色', '雾霾蓝', '燕麦色')] },
    { id: 4407, title: '智能插座 远程控制 2 只装', picture: 'electric-plug', price: 39.9, linePrice: 129, sales: 2210 },
    { id: 4408, title: '牛排套餐 10 片 送黄油酱料', picture: 'cut-of-meat', price: 79.9, linePrice: 188, sales: 4108 },
    { id: 4409, title: '蓝牙音箱 防水 户外便携', picture: 'radio', price: 69, linePrice: 169, sales: 1873 },
    { id: 4410, title: '棒球帽 刺绣款 可调节', picture: 'billed-cap', price: 19.9, linePrice: 69, sales: 2956 },
    { id: 4411, title: '手冲咖啡豆 中度烘焙 454g', picture: 'hot-beverage', price: 35.9, linePrice: 88, sales: 1439 },
    { id: 4412, title: '夹心曲奇 4 味混装 1kg', picture: 'cookie', price: 25.9, linePrice: 66, sales: 3720 },
  ],
})

const length = 7200
const turns = 4

/** The switch `saleStart` moves the beginning of the next sale to that second. */
function clockOf(state: State) {
  const start = Number(state.switches.saleStart)
  // The shift makes saleStart fall on a slot's edge: for 7300 it is 7100, and 7300 + 7100 is
  // 14400, twice the length. The outer modulo gives 0 when saleStart is on an edge already.
  const shift = start ? (length - start % length) % length : 0
  return { now: Math.floor(Date.now() / 1000) + shift, shift }
}

/**
 * Goods 4401, 4405 and 4409 have turn 0, so three goods share each slot.
 */
const turnOf = (goodsId: number) => (goodsId - 1) % turns
const hourOf = (seconds: number) => dayjs.unix(seconds).format('HH:mm')

/** The sales of the last ten hours, the one that is on, and two that come; 1 over, 2 on, 3 to come. */
function sessionsOf(state: State) {
  const { now, shift } = clockOf(state)
  const current = Math.floor(now / length)
  // For the sale that is on, limit_time is its end; for the others it is their beginning. Slots
  // are counted on the shifted clock, so the shift is taken off again to give real times.
  return [-5, -4, -3, -2, -1, 0, 1, 2].map(step => ({
    id: current + step,
    time: hourOf((current + step) * length - shift),
    status: Math.sign(step) + 2,
    limit_time: (current + step + (step === 0 ? 1 : 0)) * length - shift,
  }))
}

/** What the mall's goods page tells of a goods that is in a sale. */
export function seckillOf(state: State, goodsId: number) {
  const row = goods.find(({ id }) => id === goodsId)
  if (!row) return undefined
  // This leaves the current slot and the next two. A turn missing here comes in the third slot
  // ahead, two lengths after the current one ends: with a sale ending at 10:00, it starts at
  // 14:00.
  const coming = sessionsOf(state).filter(({ status }) => status > 1)
  // Over for now: its next turn is further away than the list reaches.
  const session = coming.find(({ id }) => id % turns === turnOf(goodsId)) ?? { ...coming[0], status: 3, limit_time: coming[0].limit_time + 2 * length }
  const isOn = session.status === 2
  return {
    seckill_limit_time: session.limit_time,
    text: isOn ? '距结束还剩' : '距开始还剩',
    time_text: '开始时间：',
    begin_time: hourOf(isOn ? session.limit_time - length : session.limit_time),
    min_price: row.min_price,
    original_min_price: row.min_line_price,
  }
}

const notices = slice('seckillNotices', (): { ids: number[] } => ({ ids: [] }))

const asked = ({ number }: Call) => number('goods_id')

export const seckill = handlers({
  getSec_list: ({ state }) => sessionsOf(state),
  // Session ids are slot numbers, so id 5 means turn 1 and lists 4402, 4406 and 4410. The percent
  // stays between 11 and 100: a sale_num of 862 gives 52 + 11 = 63.
  getSec_dataList: ({ state, number, page }) => ({
    list: page(goods.filter(({ id }) => turnOf(id) === number('id') % turns)).map(({ id, main_img, title, min_price, min_line_price, sale_num }) => ({
      goods_id: id, main_img, title, min_price, original_min_price: min_line_price, percent: sale_num % 90 + 11, is_notice: notices(state).ids.includes(id) ? 1 : 0,
    })),
  }),
})

export const seckillUser = userHandlers({
  postSec_setNotice: (call) => {
    notices(call.state).ids.push(asked(call))
    return reply('开抢前会提醒您')
  },
  postSec_cancelNotice: (call) => {
    // The filter drops every copy of the id, so one cancel is enough after repeated requests.
    notices(call.state).ids = notices(call.state).ids.filter(id => id !== asked(call))
    return reply('已取消提醒')
  },
  postSec_seckillPay: ({ state, params }) => {
    const lines = params.goods_list as (Line & { goods_id: number })[]
    // One line outside its sale refuses the whole payment, and so does a goods that findGoods
    // doesn't know. The comparison rests on the wording in seckillOf, so both texts must change
    // together.
    const isOn = lines.every(({ goods_id }) => seckillOf(state, findGoods(goods_id)?.id ?? 0)?.text === '距结束还剩')
    if (!isOn) throw refuse('不在秒杀时间内')
    return offer(state, lines)
  },
})
