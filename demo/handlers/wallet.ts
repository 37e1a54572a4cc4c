import Big from 'big.js'
import dayjs from 'dayjs'
import type { BankAccount } from '@/common/endpoints/address'
import type { RechargePackage } from '@/common/endpoints/wallet'
import { commonImages } from '@/common/images'
import type { UserCall } from '../operator'
import { refuse, reply, slice, userHandlers } from '../operator'
import { me, people } from '../people'
import { icon, servicePictures } from '../pictures'
import type { CreditKind, Entry, EntryKind } from '../wallet'
import { checkTradingPassword, credits, earn, entriesOf, pay, spend, timeText } from '../wallet'

const names = { credit1: '积分', credit2: '余额', credit3: '佣金' }

/** The numbers and names under which the wallet's filters know the entries. */
const kinds: Record<EntryKind, { type: number, name: string }> = {
  recharge: { type: 1, name: '充值' },
  reward: { type: 2, name: '获取' },
  withdrawal: { type: 3, name: '提现' },
  consume: { type: 4, name: '消费' },
  refund: { type: 5, name: '退款' },
  transfer: { type: 6, name: '转赠' },
}

const packages: RechargePackage[] = [
  { price: 50, give_price: 0, give_point: 0 },
  { price: 100, give_price: 0, give_point: 50 },
  { price: 200, give_price: 5, give_point: 0 },
  { price: 500, give_price: 20, give_point: 200 },
  { price: 1000, give_price: 60, give_point: 500 },
]

const paragraphs = (...texts: string[]) => texts.map(text => `<p>${text}</p>`).join('')

const banks = {
  ICBC: '中国工商银行',
  ABC: '中国农业银行',
  BOC: '中国银行',
  CCB: '中国建设银行',
  COMM: '交通银行',
  CMB: '招商银行',
  PSBC: '中国邮政储蓄银行',
  SPDB: '浦发银行',
  CITIC: '中信银行',
  CMBC: '中国民生银行',
}

const accounts = slice('bankAccounts', (): BankAccount[] => [{
  id: 1,
  name: '林小满',
  card_no: '6225880112345678',
  bank_code: 'CMB',
  bank_name: '招商银行',
  bank_branch: '杭州滨江支行',
  is_default: 1,
}])

function readAccount({ text }: UserCall) {
  const account = {
    name: text('name'),
    card_no: text('card_no'),
    bank_code: text('bank_code'),
    bank_name: text('bank_name'),
    bank_branch: text('bank_branch'),
  }
  if (!/^\d{12,19}$/.test(account.card_no)) throw refuse('银行卡号格式不正确')
  return account
}

const money = (amount: number | string | Big) => `¥${Big(amount).toFixed(2)}`
const hidden = (number: string) => `${number.slice(0, 3)}****${number.slice(-4)}`

/** Where a withdrawal goes, in words. */
function channelOf({ state, text, number }: UserCall) {
  const { bind_alipay, alipay_account, bind_wechat } = me(state)
  const account = accounts(state).find(({ id }) => String(id) === text('user_bankcard_id'))
  const channels: Record<number, string | false | undefined> = {
    1: bind_alipay && `支付宝（${hidden(alipay_account)}）`,
    2: bind_wechat && `微信（${bind_wechat}）`,
    4: account && `${account.bank_name}（尾号${account.card_no.slice(-4)}）`,
  }
  const channel = channels[number('withdraw_type')]
  if (!channel) throw refuse('请先绑定提现账户')
  return channel
}

/** 0.6% of what is withdrawn goes to the channel, at least 0.10. */
function quote(amount: string) {
  if (!(Number(amount) >= 1)) throw refuse('单次最低提现1元')
  const fee = Big(Math.max(0.1, Big(amount).times(0.006).round(2).toNumber()))
  return { fee, arrives: Big(amount).minus(fee) }
}

/** Points become money at 100 to one. */
function pointsPrice(points: string) {
  if (!(Number(points) >= 100)) throw refuse('单次最低提现100积分')
  return Big(points).div(100).round(2, Big.roundDown).toFixed(2)
}

function withdraw(call: UserCall, credit: CreditKind, arrives: string) {
  const { state, text, number } = call
  const channel = channelOf(call)
  checkTradingPassword(state, text('password'))
  const entry = spend(state, credit, text('amount'), `${names[credit]}提现`, 'withdrawal')
  entry.details = { 提现至: channel, 预计到账: arrives, 状态: '处理中' }
  const ticket = { mchid: '1600000000', appid: 'demo-appid', package_info: `demo-${entry.id}` }
  return reply('提现申请已提交', number('withdraw_type') === 2 ? ticket : null)
}

function transfer({ state, text }: UserCall, credit: CreditKind) {
  const receiver = people.find(({ mobile }) => mobile === text('mobile'))
  checkTradingPassword(state, text('password'))
  if (!receiver) throw refuse(`收款方不存在，可以试试 ${people[0].mobile}`)
  if (!(Number(text('amount')) > 0)) throw refuse('转赠数量不正确')
  const entry = spend(state, credit, text('amount'), `${names[credit]}转赠`, 'transfer')
  entry.details = { 收款方: `${receiver.nickname}（${hidden(receiver.mobile)}）`, 状态: '已到账' }
  return null
}

const rowsOf = (fields: Record<string, string>) => Object.entries(fields).map(([key, value]) => ({ key, value }))

const detailOf = ({ credit, kind, what, amount, left, time, id, details }: Entry) => ({
  recharge_name: what,
  amount,
  list: rowsOf({ 类型: kinds[kind].name, ...details, [names[credit]]: left, 时间: time, 流水号: `LS${id}` }),
})

/** A coin that is on its way. */
servicePictures[commonImages.ygjf_icon.replace(/.*\/|\.\w+$/g, '')] = () => `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240" viewBox="0 0 240 240">
  <circle cx="112" cy="112" r="92" fill="#FFD166"/><circle cx="112" cy="112" r="72" fill="none" stroke="#F2A20C" stroke-width="8"/>
  <path d="m82 72 30 40 30-40M112 112v48M84 116h56M84 138h56" fill="none" stroke="#F2A20C" stroke-width="13" stroke-linecap="round" stroke-linejoin="round"/>
  <circle cx="182" cy="182" r="46" fill="#FFF"/><path d="M182 156v28l18 12" fill="none" stroke="#FC004C" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"/></svg>`

/** Earned, but the order may still go back. */
const estimated = [
  { id: 1, credit: 'credit3', desc: '好友「阿柚」购买 阳山水蜜桃', price: '6.80', hoursAgo: 5 },
  { id: 2, credit: 'credit3', desc: '自购 阳光玫瑰葡萄', price: '3.20', hoursAgo: 30 },
  { id: 3, credit: 'credit3', desc: '好友「周舟」外卖订单', price: '1.50', hoursAgo: 52 },
  { id: 4, credit: 'credit1', desc: '商城购物赠送', price: '94', hoursAgo: 6 },
  { id: 5, credit: 'credit1', desc: '话费充值赠送', price: '20', hoursAgo: 49 },
  { id: 6, credit: 'credit1', desc: '邀请好友奖励', price: '100', hoursAgo: 75 },
]

export const wallet = userHandlers({
  getRe_financeDetail: () => ({
    balance_transfer_set: 1,
    reward_transfer_status: 1,
    balance_withdrawal_set: 1,
    commission_withdrawal_set: 1,
    integral_withdraw_status: 1,
    support_withdrawal_channels: '1,2,4',
    recharge_set: 1,
    recharge_package: packages,
    recharge_explain: paragraphs('1. 充值金额可用于平台内所有消费。', '2. 赠送的金额和积分随充值一起到账。', '3. 如充值后未到账，请联系平台客服。'),
    withdrawal_detail: paragraphs('1. 单次最低提现 1 元，手续费 0.6%，最低 0.1 元。', '2. 支付宝和微信实时到账，银行卡 1 至 3 个工作日到账。'),
    integral_withdraw_desc: paragraphs('100 积分可提现 1 元，单次最低提现 100 积分。'),
  }),

  getUs_integralIndex: ({ state }) => ({
    integral: credits(state).credit1,
    image: icon('coin'),
    earn_link: {},
    consume_link: {},
    integral_transfer_status: 1,
    earn_points_status: 1,
    earn_points_title: '',
    earn_points_tips: '',
    earn_points_btn: '',
    explain: paragraphs('积分可通过签到、购物和邀请好友获得，可在积分商城兑换商品。'),
  }),

  postReco_surplusDetail: ({ state, text, page }) => {
    const credit = text('type') === 'credit3' ? 'credit3' : 'credit2'
    const rows = page(entriesOf(state, credit)
      .filter(({ kind, time }) => (!text('detailed_type') || kinds[kind].type === Number(text('detailed_type'))) && time.startsWith(text('date')))
      .map(({ id, what, time, amount, left }) => ({
        id, detailed_type_name: what, remarks: '', created_at: time, amount, amount_prefix: names[credit], now_balance: left,
      })))
    const months = new Set(rows.map(({ created_at }) => created_at.slice(0, 7)))
    return { list: [...months].map(month => ({ child: rows.filter(({ created_at }) => created_at.startsWith(month)) })) }
  },

  postReco_getBalanceDetail: ({ state, number }) => {
    if (number('type') === 2) {
      const earning = estimated.find(({ id }) => id === number('id'))
      if (!earning) throw refuse('记录不存在')
      return {
        recharge_name: earning.desc,
        amount: earning.price,
        list: [{ key: '状态', value: '待结算', withdraw_type: 1 }, ...rowsOf({ 预计结算: dayjs().add(7, 'day').format('YYYY-MM-DD'), 时间: timeText(earning.hoursAgo) })],
      }
    }
    const entry = [...entriesOf(state, 'credit2'), ...entriesOf(state, 'credit3')].find(({ id }) => id === number('id'))
    if (!entry) throw refuse('记录不存在')
    return detailOf(entry)
  },

  postReco_getEstimated: ({ text, page }) => {
    const rows = estimated.filter(({ credit }) => credit === text('type'))
    return {
      total_money: rows.reduce((sum, { price }) => sum.plus(price), Big(0)).toFixed(text('type') === 'credit1' ? 0 : 2),
      list: page(rows).map(({ id, desc, price, hoursAgo }) => ({ id, desc, price, time_at: timeText(hoursAgo) })),
    }
  },

  getReco_record: ({ state, number, page }) => {
    const rows = entriesOf(state, 'credit1').filter(({ amount }) => !number('type') || (Number(amount) > 0) === (number('type') === 1))
    return { list: page(rows).map(({ what, kind, time, amount, left }) => ({ remarks: what, type: kinds[kind].name, date: time, amount, now_balance: left })) }
  },

  postRe_recharge: (call) => {
    const { state, number } = call
    const amount = number('amount')
    if (!(amount > 0)) throw refuse('充值金额必须大于0')
    if (number('only_no')) return { recharge_no: `CZ${Date.now()}` }
    const offer = packages.find(({ price, give_price, give_point }) =>
      price === amount && give_price === number('give_price') && give_point === number('give_point'))
    return pay(call, {
      amount,
      what: '余额充值',
      payType: number('source_type'),
      paid: () => {
        earn(state, 'credit2', amount, '余额充值', 'recharge')
        if (offer?.give_price) earn(state, 'credit2', offer.give_price, '充值赠送')
        if (offer?.give_point) earn(state, 'credit1', offer.give_point, '充值赠送')
      },
    }) as string
  },

  postRe_transfer: call => transfer(call, 'credit2'),
  postRe_rewardTransfer: call => transfer(call, 'credit3'),
  postIn_pointTransfer: call => transfer(call, 'credit1'),

  postWi_transactionData: (call) => {
    const { fee, arrives } = quote(call.text('amount'))
    return rowsOf({ 提现至: channelOf(call), 手续费: money(fee), 实际到账: money(arrives) })
  },
  postWi_refer: call => withdraw(call, call.number('withdraw_model') === 2 ? 'credit3' : 'credit2', money(quote(call.text('amount')).arrives)),

  postIn_getWithdrawMoney: ({ text }) => ({ withdraw_price: pointsPrice(text('point')) }),
  postIn_integralWithdraw: call => withdraw(call, 'credit1', money(pointsPrice(call.text('amount')))),

  getAd_bankCompany: () => banks,
  getAd_bankList: ({ state }) => ({ bankList: accounts(state) }),
  postAd_bankAdd: (call) => {
    const list = accounts(call.state)
    const id = 1 + Math.max(0, ...list.map(({ id }) => Number(id)))
    list.unshift({ id, ...readAccount(call), is_default: 1 })
    return reply('添加成功')
  },
  postAd_bankEdit: (call) => {
    const account = accounts(call.state).find(({ id }) => String(id) === call.text('id'))
    if (!account) throw refuse('账户不存在')
    Object.assign(account, readAccount(call))
    return reply('保存成功')
  },
  postAd_bankDel: ({ state, text }) => {
    const list = accounts(state)
    const at = list.findIndex(({ id }) => String(id) === text('id'))
    if (at < 0) throw refuse('账户不存在')
    list.splice(at, 1)
    return reply('删除成功')
  },
})
