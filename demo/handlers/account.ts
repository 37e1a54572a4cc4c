/*
 * Handles the calls by which the demo user edits a profile, binds outside accounts and sets
 * passwords, plus guest calls for a forgotten password, agreements and feedback. Changes are
 * written straight onto the user object or the passwords kept for the state. Binding Alipay and
 * setting either password pass the SMS check first, which throws before anything is written.
 */
import type { Call } from '../operator'
import { handlers, refuse, reply, userHandlers } from '../operator'
import { me, passwords, smsCode } from '../people'
import { toldForTask } from './signIn'

function checkSmsCode({ text }: Call) {
  if (text('sms_code') !== smsCode) throw refuse('验证码不正确')
}

const changed = () => reply('修改成功')

/** What the user tells about themselves. */
export const profile = userHandlers({
  postUs_changeRealname: ({ state, user, text }) => {
    user.realname = text('realname')
    // Only the real name also goes to toldForTask; the other profile changes just store their
    // values.
    toldForTask(state)
    return changed()
  },
  postUs_changeNickname: ({ user, text }) => {
    // Matches anywhere in the nickname, so 小满客服 is refused and the old name stays.
    if (/客服|官方/.test(text('nickname'))) throw refuse('昵称含有不允许的内容')
    user.nickname = text('nickname')
    return changed()
  },
  postUs_changeWechat: ({ user, text }) => {
    user.wechat = text('wechat')
    return changed()
  },
  postUs_changeAddress: ({ user, text }) => {
    Object.assign(user, { province: text('province'), city: text('city'), area: text('area') })
    return changed()
  },
  postUs_changeAvatar: ({ user, text }) => {
    user.avatar = text('image')
    return changed()
  },
})

/** Bound accounts and passwords. */
export const secrets = userHandlers({
  postUs_bindingWechat: ({ user }) => {
    // The bound name is a copy of the present nickname; changing the nickname later leaves it as
    // it was.
    user.bind_wechat = user.nickname
    return reply('绑定成功')
  },
  postUs_bindingAli: (call) => {
    checkSmsCode(call)
    Object.assign(call.user, { bind_alipay: call.text('realname'), alipay_account: call.text('alipay_account') })
    return reply('绑定成功')
  },
  postUs_changeTradingPassword: (call) => {
    checkSmsCode(call)
    // Tested as text, so 012345 passes with its leading zero, while 12345 is refused and the old
    // password stays.
    if (!/^\d{6}$/.test(call.text('password'))) throw refuse('交易密码为6位数字')
    passwords(call.state).trading = call.text('password')
    return changed()
  },
})

const paragraphs = (...texts: string[]) => texts.map(text => `<p>${text}</p>`).join('')

const agreements: Record<string, object | undefined> = {
  user: {
    title: '用户协议',
    content: paragraphs(
      '<strong>一、账号</strong>',
      '您使用手机号、微信或 Apple 账号登录。请妥善保管密码和验证码，不要告诉他人。',
      '<strong>二、购物与服务</strong>',
      '商品和服务由入驻商家提供，价格、库存和配送范围以下单页为准。',
      '<strong>三、积分、余额和佣金</strong>',
      '积分可以抵扣，余额可以支付，佣金在订单完成后结算。',
    ),
  },
  privacy: {
    title: '隐私协议',
    content: paragraphs(
      '我们只收集提供服务所需要的信息：',
      '手机号，用于登录和联系收货；位置，用于推荐附近的门店；相册和相机，用于上传头像和评价。',
      '您可以随时在“设置中心”修改资料或注销账户。',
    ),
  },
  introduce: { platform_introduce: paragraphs('吃喝玩乐、购物缴费，一个应用就够了。附近的好店、当季的水果、每天的优惠，都在这里。') },
  shop_refund_protocol: {
    title: '退款协议',
    shop_refund_protocol: paragraphs('签收后 7 天内，商品完好可以申请退款。', '生鲜商品请在 24 小时内拍照反馈，核实后退款。', '款项原路退回，通常 1 至 3 个工作日到账。'),
  },
}

/** What guests can ask for, too. */
export const help = handlers({
  postUs_checkUser: ({ state, text }) => {
    if (text('mobile') !== me(state).mobile) throw refuse('该手机号未注册')
    return null
  },
  postUs_changePassword: (call) => {
    checkSmsCode(call)
    // The demo has one account, so the number is compared with that user's alone.
    if (call.text('mobile') !== me(call.state).mobile) throw refuse('该手机号未注册')
    passwords(call.state).login = call.text('password')
    return changed()
  },
  // An unknown agreement name gets an empty object, not a refusal.
  getCo_Agreement: ({ text }) => agreements[text('agreement')] ?? {},
  postCo_Feedback: () => reply('感谢您的反馈'),
})
