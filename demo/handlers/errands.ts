/*
 * Answers the app's errand calls from a list of orders kept in the state, and plays the other
 * people in the story. A filled-in form is priced, becomes an order at the front of the list and
 * then moves on by its order_status. Handlers fetch an order through find or own, which refuse a
 * wrong number, side or status, and then change that same object in place. What a worker, a
 * publisher or the platform would do comes later through soon, whose callback says whether they
 * agreed. Money moves only through pay and earn, so the status checks before them keep an order
 * from being paid or refunded twice.
 */
import Big from 'big.js'
import type { StepTask, TaskFormItem, TaskOption, TaskOrder, TaskPickupItem, TaskRebate, TaskType, WorkerApply } from '@/common/endpoints/errand'
import { soon } from '../later'
import type { UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import { goodsPicture } from '../pictures'
import type { State } from '../state'
import { earlierTasks, stepKind } from '../stepTasks'
import { earn, pay, timeText } from '../wallet'

/** An errand. The demo user has published it, or taken it, or it hangs in the hall. */
interface Errand extends TaskOrder {
  kind: string
  /**
   * Without a side the errand belongs to somebody else and can be taken from the hall while its
   * order_status is 1.
   */
  side?: 'publisher' | 'worker'
  /**
   * 0 waits for payment, 1 for a worker; 2 is being done, 3 has its proof handed in, 4 is
   * completed. 5 is refused and under examination, 6 is cancelled or failed, 7 waits for an extra
   * payment.
   */
  order_status: number
  task_content: TaskFormItem[] | StepTask
  pay_price: string
  /**
   * The price without the goods. When the user is the worker, this plus goods is what the finished
   * errand earns.
   */
  order_price: string
  add_price: string
  /** What the worker lays out for the publisher. */
  goods: number
}

const kinds: TaskType[] = [
  { id: 4, type: 4, name: '帮我买', remark: '指定店铺，买好送到家' },
  { id: 3, type: 3, name: '帮我送', remark: '文件钥匙，同城送达' },
  { id: 2, type: 2, name: '取快递', remark: '驿站快递，代取上门' },
  { id: 5, type: 5, name: '取外卖', remark: '外卖柜到手，趁热吃' },
]
/**
 * Both have type 1, so only the id tells them apart. The id is also the key of the form in
 * ownForms.
 */
const ownKinds: TaskType[] = [{ id: 101, type: 1, name: '上门遛狗', remark: '按次收费' }, { id: 102, type: 1, name: '代排队', remark: '按小时收费' }]
const baseFee = 2

/**
 * The index is left out entirely when it is not given. The test is against undefined, because 0 is
 * a valid index.
 */
const option = (option_name: string, option_price: number, option_index?: number): TaskOption => ({ option_name, option_price, ...option_index !== undefined && { option_index } })
const weights = [option('3公斤以内', 3), option('5公斤以内', 5), option('10公斤以内', 8), option('20公斤以内', 15)]
const goodsTypes = ['文件', '钥匙', '食品', '衣物', '数码', '其他'].map(name => option(name, 0))

/**
 * The default front_data is made anew on each call, so two empty fields never share one object.
 */
const entry = (type: TaskFormItem['type'], param_name: string, front_data: TaskFormItem['front_data'] = { param_value: '' }, more: Partial<TaskFormItem['back_data']> = {}): TaskFormItem =>
  ({ type, back_data: { param_name, ...more }, front_data })
/**
 * Without a detail_address the field stays blank, and the default name and mobile are not used
 * either.
 */
const place = (param_name: string, detail_address = '', name = '林小满', mobile = '13800000000') =>
  entry('address', param_name, detail_address ? { province: '浙江省', city: '杭州市', area: '滨江区', detail_address, name, mobile } : { province: '', city: '', area: '', detail_address: '' })

/** The forms that the operator has made, filled in or not. */
const ownForms: Record<string, (dog?: number | string, time?: string) => TaskFormItem[]> = {
  // An empty time leaves the other fields empty too, since each value hangs on time. Called
  // without arguments this gives the blank form, with a time it gives a filled-in sample.
  101: (dog = '', time = '') => [
    entry('select', '狗狗体型', { param_value: dog }, { options: [option('小型犬', 10, 0), option('中型犬', 15, 1), option('大型犬', 25, 2)] }),
    entry('time', '遛狗时间', { param_value: time }),
    place('上门地址', time && '江南大道88号3幢1201'),
    entry('step', '遛狗次数', { param_value: time && 1 }, { fee: 10 }),
    entry('image', '狗狗照片', { param_value: time && goodsPicture('dog') }),
    entry('textarea', '注意事项', { param_value: time && '胆子小，请避开鞭炮和大狗' }),
    entry('end_time', '失效时间', { param_value: time && '12' }),
    entry('balance', '赏金'),
  ],
  102: () => [
    entry('text', '排队地点'), entry('time', '开始时间'), entry('time_fee', '排队小时', { param_value: '' }, { fee: 15 }), entry('number', '排队人数'), entry('end_time', '失效时间'), entry('balance', '赏金'),
  ],
}

/** The next one that is still some hours away. */
const evening = () => `${timeText(-8).slice(0, 10)} 18:30:00`
const terms = (bounty: number) => [entry('end_time', '失效时间', { param_value: '12' }), entry('balance', '赏金', { param_value: String(bounty) })]
/**
 * param_value holds the price of the weight class and param_name its label, so priceOf can add the
 * value as it is. heavy(1) adds 5.
 */
const heavy = (at = 0) => entry('select_kg', '物品重量', { param_value: weights[at].option_price, param_name: weights[at].option_name })

/** Samples of every kind: what is asked for, and the bounty. */
const samples: Record<string, (bounty: number, what?: string, shop?: string, goods?: number) => TaskFormItem[]> = {
  帮我买: (bounty, what = '可颂 2 个\n冰美式 1 杯，少冰\n可颂卖完的话，换成贝果', shop = '麦田面包房', goods = 46.5) => [
    entry('textarea', '需求信息', { param_value: what }), entry('text', '店铺名称', { param_value: shop }), entry('text', '店铺地址', { param_value: '星光大道二期', lat: 30.208, lng: 120.212 }),
    place('收件地址', '江南大道88号3幢1201'), entry('time', '任务时间', { param_value: evening() }), entry('number', '商品总金额', { param_value: String(goods) }), heavy(), ...terms(bounty),
  ],
  帮我送: (bounty, what = '一份合同，请当面交给前台') => [
    place('取件地址', '星光大道二期1幢', '周舟', '13900000001'), place('收件地址', '江南大道88号3幢'), entry('textarea', '需求信息', { param_value: what }), entry('image', '图片', { param_value: goodsPicture('page-facing-up') }),
    entry('time', '取货时间', { param_value: evening() }), entry('select_type', '物品类型', { param_name: '文件' }), heavy(1), ...terms(bounty),
  ],
  取快递: (bounty, what = '放门口就好，谢谢') => [
    place('收件地址', '春波小区6幢1102', '老方', '13900000004'), entry('time', '取货时间', { param_value: evening() }),
    entry('child', '物品信息', { param_value: [{ kgName: '3公斤以内', code: '3-2-1088', lng: 120.21, lat: 30.2, address: '春波小区驿站', price: 3 }] }), entry('textarea', '其他信息', { param_value: what }), ...terms(bounty),
  ],
  取外卖: (bounty, what = '在外卖柜，汤请拿稳') => [
    place('收件地址', '江南春晓2幢903', '橘子汽水', '13900000006'), entry('time', '取货时间', { param_value: evening() }),
    entry('child', '外卖信息', { param_value: [{ kgName: '3公斤以内', code: 'A17', lng: 120.21, lat: 30.2, address: '江南春晓外卖柜', price: 3 }] }), entry('textarea', '其他信息', { param_value: what }), ...terms(bounty),
  ],
  // The bounty is ignored. The small dog costs 10, one walk 10 and the base fee 2, so this errand
  // comes to 22.
  上门遛狗: () => ownForms[101](0, evening()),
}

/** What the publisher pays, and how much of it is for the goods. */
function priceOf(content: TaskFormItem[], isBuying: boolean) {
  // Turns each field into the amounts it adds; fields that cost nothing give an empty list, which
  // flatMap drops.
  const parts = content.flatMap(({ type, back_data, front_data: { param_value } }): unknown[] => {
    if (type === 'balance' || type === 'select_kg') return [param_value]
    // A number is money only when goods are bought. In the queueing form it counts people and must
    // not be added to the price.
    if (type === 'number') return isBuying ? [param_value] : []
    // The fee is for one unit: 2.5 hours at 15 add 37.5. An empty or unreadable amount counts as
    // 0.
    if (type === 'step' || type === 'time_fee') return [Big(back_data.fee ?? 0).times(Number(param_value) || 0).round(2, Big.roundDown)]
    // The value is a position in the options. The empty string has to be caught first, because
    // Number('') is 0 and would charge for the first option.
    if (type === 'select') return param_value === '' ? [] : [back_data.options?.[Number(param_value)]?.option_price]
    return type === 'child' ? (param_value as TaskPickupItem[]).map(({ price }) => price) : []
  })
  // Values that are no number count as 0. The sample of 帮我买 with a bounty of 5 gives 2 + 46.5 + 3
  // + 5 = 56.5, of which 46.5 is for goods.
  const total = parts.reduce((sum: Big, part) => sum.plus(Number(part) || 0), Big(baseFee)).round(2, Big.roundDown)
  const goods = isBuying ? Number(content.find(({ type }) => type === 'number')?.front_data.param_value) || 0 : 0
  return { total, goods }
}

let latest = 0
/**
 * Two orders made in the same millisecond would share a number, so the second one takes the last
 * number plus 1.
 */
const newNumber = () => `PT${latest = Math.max(Date.now(), latest + 1)}`

/**
 * Builds an order that is paid and waits for a worker. Whatever stands in more is spread last and
 * replaces these defaults, prices included.
 */
export function errand(kind: string, task_content: Errand['task_content'], more: Partial<Errand> = {}, hoursAgo = 0): Errand {
  // A task in steps is no array, so its form is empty and priceOf finds only the base fee.
  // stepOrder therefore passes its own prices in more.
  const form = Array.isArray(task_content) ? task_content : []
  const { total, goods } = priceOf(form, kind === '帮我买')
  return {
    order_no: newNumber(), kind, order_status: 1, pay_status: 1, refund_status: 0, task_content, pay_price: total.toString(), total_order_price: total.toString(), goods,
    order_price: total.minus(goods).toString(), balance_price: Big(Number(form.find(({ type }) => type === 'balance')?.front_data.param_value) || 0).toFixed(2),
    add_price: '0.00', add_remark: '', point_num: 0, point_price: '0.00', created_at: timeText(hoursAgo), jie_time: '', complete_at: '', fail_reason: '', sys_fail_reason: '', ...more,
  }
}

/** A task in steps is paid for as often as it can be done. */
function stepOrder(task: StepTask, more: Partial<Errand>, hoursAgo = 0) {
  // The base fee is not added here: a fee of 1.5 for 10 times gives 15.00.
  const total = Big(task.task_fee).times(task.task_num).round(2, Big.roundDown).toFixed(2)
  return errand(stepKind, task, { side: 'publisher', pay_price: total, total_order_price: total, order_price: total, ...more }, hoursAgo)
}

const proof = (success_content: string, picture: string) => ({ success_content, success_img: goodsPicture(picture), success_phone: '13900000004' })
/**
 * Shared by many orders, which is fine as long as its fields are only copied into them.
 */
const proved = proof('东西已经放在门口的鞋柜上，小票在袋子里。', 'shopping-bags')

/** Their numbers stay the same, so that they can be linked to. */
export const errands = slice('errands', (state): Errand[] => {
  const isWorker = !state.switches.newcomer
  const isPublisher = !state.switches.registered
  // An errand beyond status 1 has been taken, so it gets a time 0.2 hours, or 12 minutes, after
  // its creation.
  const published = (kind: string, order_status: number, hoursAgo: number, more: Partial<Errand> = {}) =>
    errand(kind, samples[kind](5), { side: 'publisher', order_status, ...order_status > 1 && { jie_time: timeText(hoursAgo - 0.2) }, ...more }, hoursAgo)
  const taken = (kind: string, order_status: number, hoursAgo: number, more: Partial<Errand> = {}) =>
    errand(kind, samples[kind](5), { side: 'worker', order_status, jie_time: timeText(hoursAgo - 0.3), ...more }, hoursAgo)
  // The hall's errands come first, then the published and the taken ones. The number follows from
  // the position, starting at PT202612011000, so an insertion shifts the numbers of everything
  // behind it, and the two switches shift them as well.
  return [
    errand('帮我买', samples.帮我买(5), {}, 0.2), errand('帮我送', samples.帮我送(11.5), {}, 0.3), errand('取快递', samples.取快递(1), {}, 0.4), errand('上门遛狗', samples.上门遛狗(0), {}, 0.6),
    errand('取外卖', samples.取外卖(2.5), {}, 0.7), errand('帮我买', samples.帮我买(8, '退烧贴一盒\n电子体温计一支', '江南大药房', 58), {}, 0.8),
    ...Array.from({ length: 9 }, (_, at) => errand('取快递', samples.取快递(1 + at, ['只有一件，很轻', '有一箱水，辛苦了', '晚上八点前送到'][at % 3]), {}, 1 + at * 0.3)),

    ...isPublisher
      ? [
        published('取快递', 0, 0.1, { pay_status: 0 }), published('帮我送', 3, 2, proved), published('帮我买', 7, 3, { add_price: '6.00', add_remark: '贝果比可颂贵，多付了 6 元' }),
        published('取外卖', 4, 26, { ...proved, complete_at: timeText(25) }), published('帮我送', 5, 30, { ...proved, fail_reason: '照片里不是我的文件' }), published('上门遛狗', 6, 50, { refund_status: 2 }),
        ...earlierTasks.map((task, at) => stepOrder(task, { order_status: 3 + at, ...proof('按步骤做完了，截图在下面。', 'mobile-phone') }, 60 + at * 30)),
      ]
      : [],

    ...isWorker
      ? [
        taken('帮我买', 2, 1), taken('取快递', 7, 1.4, { add_price: '3.00', add_remark: '多了一箱水' }), taken('帮我送', 3, 2.5, proved), taken('上门遛狗', 4, 25, { ...proved, complete_at: timeText(23) }),
        taken('取外卖', 6, 29, { ...proved, fail_reason: '送来时已经凉了', sys_fail_reason: '超过约定时间 40 分钟送达' }),
      ]
      : [],
  ].map((one, at) => ({ ...one, order_no: `PT20261201${1000 + at}` }))
})

/**
 * The record sits in an object of its own, so that a new application can replace it while the
 * slice keeps its object. A newcomer starts without one.
 */
const application = slice('workerApplication', (state): { record?: WorkerApply } => state.switches.newcomer
  ? {}
  : { record: { phone: '13800000000', realname: '林小满', sex: 2, id_card_front: goodsPicture('identification-card'), id_card_back: goodsPicture('identification-card', 1), address: '江南大道88号3幢1201', id_number: '330108199506010022', union_area_id: 1, area_name: '江南春晓', status: 1, refuse_reason: '' } })

/**
 * Without statuses an order in any status is accepted. With them the call is refused if the order
 * has moved on since the app last loaded it.
 */
function find({ state, text }: UserCall, ...statuses: number[]) {
  const found = errands(state).find(({ order_no }) => order_no === text('order_no'))
  if (!found) throw refuse('任务不存在')
  if (statuses.length && !statuses.includes(found.order_status)) throw refuse('任务状态已变化，请刷新后再试')
  return found
}

function own(call: UserCall, side: Errand['side'], ...statuses: number[]) {
  const found = find(call, ...statuses)
  // An errand of the other side, or of the hall, is reported as if it did not exist.
  if (found.side !== side) throw refuse('任务不存在')
  return found
}

/** Money back, and the points that were spent with it. */
function giveBack(state: State, order: Errand) {
  // An unpaid order has nothing to return. For a paid one the total is already lowered by the
  // points: 10 with 200 points used gives back 8 in money and the 200 points separately.
  if (Number(order.pay_status) !== 1) return
  earn(state, 'credit2', order.total_order_price ?? 0, '跑腿任务退款', 'refund')
  if (Number(order.point_num)) earn(state, 'credit1', order.point_num ?? 0, '跑腿任务退款', 'refund')
}

/** The publisher takes back what nobody has begun. */
function takeBack(state: State, order: Errand) {
  // pay_status stays as it is, because giveBack reads it to see whether money was paid. Status 6
  // then keeps a second cancellation out.
  Object.assign(order, { order_status: 6, refund_status: 2 })
  giveBack(state, order)
}

/** What is refused goes to the platform: it is done once more, or has failed. */
function examine(state: State, order: Errand, again: () => void = () => {}) {
  soon(state, 8, (agreed) => {
    // The order may have changed during the wait, and only one still under examination may be
    // decided.
    if (order.order_status !== 5) return
    order.order_status = agreed ? 2 : 6
    if (agreed) return again()
    order.sys_fail_reason = '凭证不能证明任务已完成'
    // Only the publisher has paid. A worker's failed errand is marked as paid too, but that money
    // was not the user's.
    if (order.side === 'publisher') giveBack(state, order)
  })
}

/** The worker who does the user's errand. */
function handIn(state: State, order: Errand) {
  // Does nothing if the errand is no longer in work when the time is up.
  soon(state, 10, () => order.order_status === 2 && Object.assign(order, { order_status: 3 }, proved))
}

function findWorker(state: State, order: Errand) {
  soon(state, 8, (agreed) => {
    // If nobody agrees, the errand simply stays at status 1. There is no further try, and the user
    // can still cancel it.
    if (order.order_status !== 1 || !agreed) return
    Object.assign(order, { order_status: 2, jie_time: timeText() })
    // Other kinds go straight to the proof. 帮我买 first asks for 6.00 more and waits at status 7;
    // postTa_utAddPricePay brings it back to 2 and on to handIn.
    if (order.kind !== '帮我买') return handIn(state, order)
    soon(state, 8, () => order.order_status === 2 && Object.assign(order, { order_status: 7, add_price: '6.00', add_remark: '可颂卖完了，换成的贝果贵 6 元' }))
  })
}

/**
 * Adds decimal strings through Big, which avoids the rounding errors of plain numbers. A missing
 * text counts as 0, and a negative amount is taken off: '10' and -2 give '8'.
 */
const addTo = (text: string | number | undefined, amount: string | number) => Big(text ?? 0).plus(amount).toString()

/**
 * The ids are the positions counted from 1. The sample application refers to id 1, so the first
 * entry has to stay in front.
 */
const areas = ['江南春晓', '幸福里', '云栖府', '滨江一号', '春波小区', '星光社区', '长河街道', '西兴街道', '浦沿街道', '东湖花园', '翠苑公寓', '水岸新城', '望江名邸'].map((area_name, at) => ({ id: at + 1, area_name }))

/**
 * The first rebate is still open and has no settlement time. The third is settled in points, the
 * others in money.
 */
const rebates: TaskRebate[] = people.slice(0, 4).map(({ nickname }, at) => ({
  order_no: `PT17980${at}4410`, trade_id: `PT17980${at}4410`, status: at ? 2 : 1, nickname, total_order_price: (18.5 + at * 7).toFixed(2), credittype: at === 2 ? 'credit1' : 'credit3',
  settlement_price: at === 2 ? 30 : (1.2 + at * 0.4).toFixed(2), second_type_name: '跑腿接单', settlement_time: at ? timeText(20 + at * 30) : '',
}))

export const errandMenu = handlers({
  getTa_utTaskDefaultTypes: () => kinds,
  getTa_utTaskTypes: () => ownKinds,
  // Only id 3, 帮我送, also asks for the type of goods.
  getTa_utTaskDefaultTypesDe: ({ number }) => ({ base_fee: baseFee, types: [{ type: 'select_kg', options: weights }, ...number('id') === 3 ? [{ type: 'select_type' as const, options: goodsTypes }] : []] }),
  getTa_utTaskTypesDe: ({ text }) => {
    if (!(text('id') in ownForms)) throw refuse('任务类型不存在')
    return { base_fee: baseFee, task_cat_content: ownForms[text('id')]() }
  },
  getTa_utopenProperty: () => ({ open: 1, cancel_message: ['临时有事，去不了了', '路程太远', '联系不上发布人', '商品已售罄'] }),
  getTa_getArea: ({ text, page }) => ({ lists: page(areas.filter(({ area_name }) => area_name.includes(text('area_name')))) }),
})

export const errandOrders = userHandlers({
  postTa_utApplyOrder: ({ state, params, number }) => {
    // A task in steps comes as a record.
    if (params.task_content && !Array.isArray(params.task_content)) {
      // The status and pay_status of 0 replace the paid defaults, so no worker is looked for
      // before the payment.
      const order = stepOrder(params.task_content as StepTask, { order_status: 0, pay_status: 0 })
      errands(state).unshift(order)
      return { order_no: order.order_no }
    }
    // Type 1 covers all of the operator's own kinds, so these are found by id; the built-in ones
    // are found by their type.
    const kind = [...kinds, ...ownKinds].find(({ id, type }) => number('type') === 1 ? id === number('task_type_id') : type === number('type'))
    if (!kind || !Array.isArray(params.task_content)) throw refuse('任务类型不存在')
    if (!params.plot_id) throw refuse('请关联小区')
    const order = errand(kind.name, params.task_content as TaskFormItem[], { side: 'publisher', order_status: 0, pay_status: 0 })
    errands(state).unshift(order)
    return { order_no: order.order_no }
  },
  getTa_utSubmitInfo: (call) => {
    const { pay_price, point_num } = own(call, 'publisher')
    // Points are offered once, and only above 2, so that the discount of 2.00 never brings the
    // price down to nothing.
    const isOffered = !Number(point_num) && Number(pay_price) > 2
    return { total_order_price: pay_price, coupon_price: isOffered ? '2.00' : '0.00', point_price: isOffered ? 200 : 0 }
  },
  postTa_utUsePoint: (call) => {
    const order = own(call, 'publisher', 0)
    // A repeated call takes nothing off again. Both amounts are worked out from the old pay_price
    // before either is assigned, so 10 becomes 8 in both.
    if (!Number(order.point_num)) Object.assign(order, { point_num: 200, point_price: '2.00', pay_price: addTo(order.pay_price, -2), total_order_price: addTo(order.pay_price, -2) })
    return reply('已使用积分抵扣')
  },
  postTa_utHandlePay: (call) => {
    const order = own(call, 'publisher', 0)
    // Refuses an amount that the app showed before a discount changed it. Big compares the values,
    // so 8 and '8.00' are equal.
    if (!Big(call.number('pay_price')).eq(order.pay_price)) throw refuse('订单金额有变化，请重新支付')
    return pay(call, {
      amount: order.pay_price, points: order.point_num, what: '跑腿任务', paid: () => {
        Object.assign(order, { order_status: 1, pay_status: 1 })
        findWorker(call.state, order)
      },
    })
  },
  postTa_utAddPricePay: (call) => {
    const order = own(call, 'publisher', 7)
    if (!Big(call.number('pay_price')).eq(order.add_price)) throw refuse('补差金额有变化，请重新支付')
    return pay(call, {
      amount: order.add_price, what: '跑腿任务补差', paid: () => {
        // The total grows along with the price, so a later refund also returns the extra payment:
        // 56.5 becomes 62.5, and order_price goes from 10 to 16.
        Object.assign(order, { order_status: 2, total_order_price: addTo(order.total_order_price, order.add_price), order_price: addTo(order.order_price, order.add_price) })
        handIn(call.state, order)
      },
    })
  },
  postTa_utCancelOrder: (call) => {
    // own runs first, so a refused cancellation changes nothing. Once a worker has begun, at
    // status 2, it is too late.
    takeBack(call.state, own(call, 'publisher', 0, 1))
    return reply('已取消')
  },
  postTa_utCompleteOrder: (call) => {
    Object.assign(own(call, 'publisher', 3), { order_status: 4, complete_at: timeText() })
    return reply('已通过，佣金已发放给临工')
  },
  postTa_utConfirmOrder: (call) => {
    const order = own(call, 'publisher', 3)
    Object.assign(order, { order_status: 5, fail_reason: call.text('fail_reason') })
    // If the platform agrees, the errand is in work again and handIn delivers a new proof.
    examine(call.state, order, () => handIn(call.state, order))
    return reply('已提交，等待平台确认')
  },

  // Type 2 lists the errands taken, any other type the published ones; status -1 means all of
  // them. The form goes out as a JSON string here, while the detail call returns it as an object.
  getTa_utOrders: ({ state, number, page }) => ({
    orders: page(errands(state).filter(({ side, order_status }) => side === (number('type') === 2 ? 'worker' : 'publisher') && (number('status') === -1 || order_status === number('status'))))
      .map(order => ({ ...order, task_type_name: order.kind, task_content: JSON.stringify(order.task_content) })),
  }),
  getTa_utWorkerDetail: (call) => {
    const order = find(call)
    return { ...order, task_type: order.kind }
  },

  // With the publisher's door and codes, which the app has to keep to itself.
  getTa_utWorkerTasks: ({ state, page }) => ({
    orders: page(errands(state).filter(({ side, order_status }) => !side && order_status === 1)).map(order => ({ ...order, task_type: order.kind, task_content: JSON.stringify(order.task_content) })),
  }),
  getTa_utPlaceOrder: (call) => {
    const { state } = call
    if (Number(application(state).record?.status) !== 1) throw refuse('您还不是临工，请先申请', undefined, 1)
    const order = find(call)
    // Any side rules the errand out, so the user cannot take one of his own either.
    if (order.side || order.order_status !== 1 || state.switches.others === 'refuse') throw refuse('手慢了，任务已被抢走')
    Object.assign(order, { side: 'worker', order_status: 2, jie_time: timeText() })
    // Moves the taken errand to the front. The comparison gives 0 for all other pairs, and sort is
    // stable, so these keep their order.
    errands(state).sort((one, other) => Number(other === order) - Number(one === order))
    return reply('抢单成功')
  },
  postTa_utComCancelOrder: (call) => {
    Object.assign(own(call, 'worker', 2), { order_status: 6, fail_reason: call.text('reject_reason') })
    return reply('任务已取消')
  },
  postTa_utAddPrice: (call) => {
    const order = own(call, 'worker', 2)
    // A declined request sets the amount back to '0.00', which reads as 0 here, so the worker may
    // ask again. After an accepted one he may not.
    if (Number(order.add_price)) throw refuse('该任务已申请过补差')
    Object.assign(order, { order_status: 7, add_price: Big(call.number('add_price')).toFixed(2), add_remark: call.text('add_remark') })
    // No status check is needed, since none of the worker's calls accepts an errand at status 7.
    // If agreed, an order_price of 6 with 3 more becomes 9 and is paid out at the end.
    soon(call.state, 8, agreed => Object.assign(order, { order_status: 2 }, agreed ? { order_price: addTo(order.order_price, order.add_price) } : { add_price: '0.00', add_remark: '' }))
    return reply('已提交，等待发布人补差')
  },
  postTa_utTaskVoucher: (call) => {
    const { state, text } = call
    const order = own(call, 'worker', 2)
    Object.assign(order, { order_status: 3, success_content: text('success_content'), success_img: text('success_img'), success_phone: text('success_phone') })
    soon(state, 8, (agreed) => {
      if (agreed) {
        Object.assign(order, { order_status: 4, complete_at: timeText(), fail_reason: '' })
        // The worker has laid out the money for the goods and gets it back with the commission: 10
        // + 46.5 = 56.5.
        earn(state, 'credit2', addTo(order.order_price, order.goods), `${order.kind}佣金`)
      }
      else {
        Object.assign(order, { order_status: 5, fail_reason: '照片看不清，请拍到门牌号' })
        // No second step is passed: if the platform agrees, the errand returns to status 2 and the
        // user has to hand in a new proof himself.
        examine(state, order)
      }
    })
    return reply('凭证已提交')
  },
  getTa_utRebateList: ({ page }) => ({ list: page(rebates) }),

  getTa_utGetApply: ({ state }) => application(state).record ?? null,
  postTa_utWorkerApply: ({ state, params, number }) => {
    const kept = application(state)
    // The fixed fields come after the params, so a status sent along by the app has no effect. An
    // unknown area leaves the name empty.
    const record = { ...params as unknown as WorkerApply, area_name: areas.find(({ id }) => id === number('union_area_id'))?.area_name ?? '', status: 0, refuse_reason: '' }
    kept.record = record
    // Writes to this record and not to kept.record, so the decision on an earlier application
    // cannot touch a later one.
    soon(state, 8, agreed => Object.assign(record, agreed ? { status: 1 } : { status: 2, refuse_reason: '身份证照片不清晰' }))
    return reply('提交成功')
  },
})
