import { onShow } from '@dcloudio/uni-app'
import { computed, onUnmounted, ref, shallowRef, watch } from 'vue'
import { typeFiltering } from '@/common/credits'
import type { DetailRow, TransferTicket } from '@/common/endpoints/wallet'
import { hideLoad, showLoad, showModal, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { reasonOf } from '@/common/http'
import { canReceiveTransfers, requestMerchantTransfer } from '@/common/platform/merchantTransfer'
import type { Figure, UserInfo } from '@/common/records'
import { ask } from '@/common/send'
import { isOn } from '@/common/switches'
import { known } from '@/common/text'
import { userNo } from '@/common/user'
import { wait } from '@/common/wait'
import { useAnswer } from '@/composables/useAnswer'
import { useGoBackSoon } from '@/composables/useGoBackSoon'
import { useInFront } from '@/composables/useInFront'
import { useSubmit } from '@/composables/useSubmit'
import { moveCredit } from '@/payment/credits'
import { useLeave } from './leave'
import { setTradingPassword } from './tradingPassword'
import { useChannels } from './useChannels'

export type WithdrawnCredit = 'credit1' | 'credit2' | 'credit3'

/** The operator's switch and the server's number of each credit. Points have an endpoint of their own instead. */
const kinds = {
  credit1: { status: 'integral_withdraw_status', withdraw_model: undefined },
  credit2: { status: 'balance_withdrawal_set', withdraw_model: 1 },
  credit3: { status: 'commission_withdrawal_set', withdraw_model: 2 },
} as const

/** What is withdrawn, and to where: as it was quoted, whatever is typed or picked afterwards. */
interface Order {
  amount: string
  withdraw_type: number
  user_bankcard_id: Figure
}

/** What has left a user's credit and isn't received in WeChat yet. It outlives the page, but not the run of the app. */
const sent = shallowRef<{ ticket: TransferTicket, user?: UserInfo['no'] }[]>([])

/** Withdraws a credit: a channel and an amount, the server's quote, the trading password, and for WeChat the receipt there. */
export function useWithdrawal(credit: WithdrawnCredit) {
  const { status, withdraw_model } = kinds[credit]
  const { leaveClosed, requireTradingPassword } = useLeave()
  const goBackSoon = useGoBackSoon()
  const inFront = useInFront()
  const { rows, user, card, channel, offer, choose: chooseChannel, pickCard } = useChannels()

  /** Until it is known, the server alone says what is too much. */
  const figure = ref<Figure>()
  const amount = ref('')
  const quote = shallowRef<{ order: Order, lines: DetailRow[] }>()
  const isPasswordAsked = ref(false)

  async function loadUser(isClosed: boolean) {
    const known = await ask('getUs_UserInfo')
    if (!known?.userInfo) return
    if (known.userInfo.trading_password) user.value = known.userInfo
    else if (!isClosed) await requireTradingPassword()
  }

  async function loadFigure() {
    const figures = await ask('postUs_UserCreditTwo')
    if (figures) figure.value = figures[credit] ?? '0'
  }

  const { data: settings, failed, load } = useAnswer('getRe_financeDetail')
  onShow(load)
  watch(settings, (known) => {
    if (!known) return
    const isClosed = !isOn(known[status] ?? 1)
    // What was sent to WeChat must be received there, which not every build can.
    const channels = String(known.support_withdrawal_channels ?? '').replace('2', canReceiveTransfers() ? '2' : '')
    if (isClosed) {
      void leaveClosed(`${typeFiltering(credit)}提现功能暂未开启`)
    }
    else if (!/\d/.test(channels)) {
      showToast('暂未开启提现渠道')
      void goBackSoon(1000)
      return
    }
    offer(channels)
    void loadUser(isClosed)
    void loadFigure()
  })

  async function askQuote({ amount, withdraw_type, user_bankcard_id }: Order): Promise<DetailRow[] | undefined> {
    if (credit === 'credit1') {
      const quoted = await ask('postIn_getWithdrawMoney', { point: amount, user_bankcard_id })
      return quoted && [{ key: '预估到账', value: known`￥${quoted.withdraw_price}` ?? '' }]
    }
    showLoad()
    return ask('postWi_transactionData', { amount, withdraw_type, withdraw_model, user_bankcard_id })
  }

  /** Without the user's accounts nothing can be chosen: a tap asks for them again. */
  function choose(row: Parameters<typeof chooseChannel>[0]) {
    if (user.value) chooseChannel(row)
    else void loadUser(false)
  }

  let timer: ReturnType<typeof setTimeout> | undefined
  onUnmounted(() => clearTimeout(timer))
  /** Grows with each tap: a late quote belongs to an order that has been given up. */
  let round = 0

  function withdraw() {
    clearTimeout(timer)
    const mine = ++round
    if (!channel.value) showToast('请选择提现方式')
    else if (!(Number(amount.value) > 0)) showToast('请输入提现数值')
    else if (Number(amount.value) > Number(figure.value)) showToast('超出最大提现数值')
    else {
      const order = {
        amount: amount.value,
        withdraw_type: channel.value,
        user_bankcard_id: channel.value === 4 ? card.value?.id ?? '' : '',
      }
      // Impatient taps are one.
      timer = setTimeout(async () => {
        const lines = await askQuote(order)
        if (lines && mine === round) quote.value = { order, lines }
      }, credit === 'credit1' ? 0 : 500)
    }
  }

  const unreceived = computed(() => sent.value.find(({ user }) => user === userNo())?.ticket)

  const { submit: receiveInWeChat } = useSubmit(async (given: TransferTicket) => {
    const { mchid, appid, package_info } = given
    showLoad()
    const timer = setTimeout(hideLoad, 1500)
    const isReceived = await requestMerchantTransfer({ mchId: mchid, appId: appid, package: package_info })
    clearTimeout(timer)
    hideLoad()
    if (isReceived) sent.value = sent.value.filter(({ ticket }) => ticket !== given)
    await wait(500)
    showToast(isReceived ? '申请提现成功' : '提现微信失败或取消')
  })

  const { submit: confirm } = useSubmit(async (password: string) => {
    const order = quote.value?.order
    isPasswordAsked.value = false
    quote.value = undefined
    if (!order) return

    const endpoint = credit === 'credit1' ? 'postIn_integralWithdraw' : 'postWi_refer'
    const isByWeChat = order.withdraw_type === 2
    const done = await moveCredit(endpoint, { ...order, withdraw_model, password }, {
      credit,
      amount: order.amount,
      done: !isByWeChat && '申请提现成功',
      refused: tellRefusal,
    })
    if (!done) return
    amount.value = ''
    setTimeout(loadFigure, 500)
    if (!isByWeChat) return
    if (!done.data) {
      showToast(done.data === undefined ? '已申请提现，请在微信中确认收款' : '申请提现成功')
      return
    }
    sent.value = [...sent.value, { ticket: done.data, user: userNo() }]
    void receiveInWeChat(done.data)
  })

  async function tellRefusal(answer: Envelope) {
    if (reasonOf(answer) !== '密码不正确') {
      await wait(500)
      showToast(reasonOf(answer))
      return
    }
    const again = await showModal({ title: '', content: '交易密码错误,请重试', confirmText: '重试', cancelText: '忘记密码' })
    // Who goes back under the question doesn't answer it.
    if (!again && await inFront()) setTradingPassword()
  }

  return {
    settings, failed, load, rows, user, channel, choose, pickCard, figure, amount, withdraw, quote, isPasswordAsked, confirm,
    unreceived, receiveInWeChat,
  }
}
