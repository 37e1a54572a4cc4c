import { settlerOf } from '@/payment/payTypes'
import { userHandlers } from '../operator'
import { me, passwords } from '../people'
import { goodsPicture } from '../pictures'
import type { State } from '../state'
import { credits, total } from '../wallet'

const isPasswordSet = (state: State) => Boolean(passwords(state).trading)

export const users = userHandlers({
  getUs_UserInfo: ({ state, user }) => ({
    userInfo: { ...user, ...credits(state), trading_password: isPasswordSet(state) },
  }),

  getUs_accountSecurity: ({ state }) => ({
    password: Boolean(passwords(state).login),
    trading_password: isPasswordSet(state),
  }),

  postUs_UserCreditTwo: ({ state }) => ({
    ...credits(state),
    recharge_total: total(state, 'credit2', 'recharge'),
    consume_total: total(state, 'credit2', 'consume'),
    transfer_total: total(state, 'credit2', 'transfer'),
    withdrawal_total: total(state, 'credit2', 'withdrawal'),
    commission_total: total(state, 'credit3', 'reward'),
  }),

  postUs_payList: ({ state }) => ({
    payType: [
      { pay_type: 3, name: 'credit', title: '余额支付' },
      ...String(state.switches.payTypes ?? '1,2').split(',').map(Number).map(pay_type => settlerOf(pay_type).startsWith('alipay')
        ? { pay_type, name: 'alipay', title: '支付宝' }
        : { pay_type, name: 'wechat', title: '微信支付' }),
    ],
    userInfo: { credit2: credits(state).credit2 },
    open_cross_pay: 30,
    wxConfig: { wx_mp_appid: 'demo-appid', wx_mp_original_id: 'demo-original-id' },
  }),

  postPlatformBindAddress: ({ state }) => {
    Object.assign(me(state), { province: '33', city: '3301', area: '330108' })
    return null
  },
}, {
  // The app's uploads go to this path, not to a named endpoint.
  '/user/site/file': ({ params, text }) => ({ url: params.file ?? params.qr_image, ...text('type') === 'video' && { cover: goodsPicture('film-frames') } }),
})
