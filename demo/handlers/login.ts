import type { UserInfo } from '@/common/records'
import '../loginPictures'
import type { Call } from '../operator'
import { handlers, refuse, reply, userHandlers } from '../operator'
import { demoUser, me, passwords, people, smsCode } from '../people'
import type { Account, State } from '../state'

/** What the server may ask for before a login is complete. */
const bindings: Record<string, { errCode: string, msg: string } | undefined> = {
  phone: { errCode: 'CR100203', msg: '请先绑定手机号' },
  inviter: { errCode: 'CR100202', msg: '请先绑定邀请人' },
  region: { errCode: 'CR100208', msg: '请先绑定省市县/区' },
}

/** Completes the login, unless the switch `hold` ("phone,inviter,region" or some of them) names a binding that is still to come. */
function enter({ state, session }: Call, bound?: keyof typeof bindings) {
  const toCome = (state.switches.hold ?? '').split(',').filter(name => name !== bound)
  state.switches.hold = toCome.join()
  const next = bindings[toCome[0]]
  session.pending = Boolean(next)
  if (next) throw refuse(next.msg, { errCode: next.errCode })
  session.loggedIn = true
  return reply('登录成功', { userInfo: me(state) })
}

/** Has no orders, points or money, and all bindings to come. */
function newAccount(mobile: string): Account {
  const uid = 10000000 + Number(mobile.slice(-7))
  const user: UserInfo = {
    ...demoUser, uid, no: `V${uid}`, code: uid.toString(36).slice(-4).toUpperCase(), mobile, nickname: `用户${mobile.slice(-4)}`, avatar: '', realname: '', wechat: '', openid: '', user_level: { name: '普通会员' }, bind_wechat: '', bind_alipay: '', alipay_account: '', trading_password: false,
  }
  return { slices: { me: user, passwords: { login: '', trading: '' } }, switches: { registered: '1', newcomer: '1', noShares: '1', noInviter: '1', hold: 'inviter,region' } }
}

/** Makes the account of a number the browser's own; with `registers` one that nobody has logged in with yet is made. */
function changeAccount(state: State, mobile: string, registers = false) {
  const current = me(state).mobile
  if (mobile === current) return
  const next = state.others[mobile] ?? (mobile === demoUser.mobile ? { slices: {}, switches: {} } : registers && newAccount(mobile))
  if (!next) throw refuse('手机号或密码不正确')
  state.others[current] = { slices: state.slices, switches: state.switches }
  Object.assign(state, next)
}

function checkPending({ session }: Call) {
  if (!session.pending) throw refuse('登录已失效，请重新登录')
}

function checkInviteCode({ text }: Call) {
  if (text('invite_code').toUpperCase() !== 'A1B2') throw refuse('邀请码不存在，可以试试 A1B2')
}

export const login = handlers({
  postCo_Restrict: ({ state }) => ({
    wx_login_port: ['ios', 'android'],
    apple_login_port: ['ios'],
    mobile_login_port: ['ios', 'android'],
    login_priority: 1,
    invite_control: 2,
    force_wechat_auth: Number(state.switches.forceWechat ?? 0),
    address_control: Number(state.switches.forceAddress ?? 0),
  }),

  postSmsCode: () => reply(`验证码已发送：${smsCode}`),

  postLo_Login: (call) => {
    const { state, text, session } = call
    if (text('type') === 'third') return enter(call)
    const before = me(state).mobile
    if (text('type') === 'sms' && text('sms_code') !== smsCode) throw refuse('验证码不正确')
    changeAccount(state, text('mobile'), text('type') === 'sms')
    if (text('type') !== 'sms' && text('password') !== passwords(state).login) {
      changeAccount(state, before)
      throw refuse('手机号或密码不正确')
    }
    return enter(call, session.pending ? 'phone' : undefined)
  },

  postLo_CodeInfo: (call) => {
    checkInviteCode(call)
    return { info: people[0] }
  },

  postLo_Code: (call) => {
    checkPending(call)
    // Without a code the inviter is skipped.
    if (call.text('invite_code')) {
      checkInviteCode(call)
      call.state.switches.noInviter = undefined
    }
    return enter(call, 'inviter')
  },

  postLo_bingAddress: (call) => {
    checkPending(call)
    const { state, text } = call
    Object.assign(me(state), { province: text('province'), city: text('city'), area: text('area') })
    return enter(call, 'region')
  },
})

export const leaving = userHandlers({
  getLo_logout: ({ session }) => {
    session.loggedIn = false
    return null
  },
  getLo_writtenAgreement: () => ({ content: '<p>注销后，账户中的积分、余额和佣金将一并清空，且无法恢复。</p>' }),
  getLo_writtenOff: ({ session }) => {
    session.loggedIn = false
    return null
  },
})
