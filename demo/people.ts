import type { UserInfo } from '@/common/records'
import { avatar } from './pictures'
import type { State } from './state'
import { slice } from './state'

/** Who the demo belongs to, until somebody else registers. */
export const demoUser: UserInfo = {
  no: 'V10086',
  uid: 10086,
  code: '8K2P',
  mobile: '13800000000',
  nickname: '林小满',
  realname: '林小满',
  wechat: 'xiaoman_lin',
  avatar: avatar('teddy-bear'),
  province: '33',
  city: '3301',
  area: '330108',
  user_level: { name: '金卡会员' },
  openid: 'demo-openid',
  bind_wechat: '小满',
  bind_alipay: '林小满',
  alipay_account: '13800000000',
  trading_password: true,
}

/** The user. */
export const me = slice('me', () => ({ ...demoUser }))

/** What the demo user types to get in and to pay. An empty one isn't set. */
export const passwords = slice('passwords', () => ({ login: 'demo123456', trading: '123456' }))

/** The code that every SMS brings. */
export const smsCode = '123456'

const someone = (uid: number, nickname: string, picture: string, mobile: string) => ({ uid, nickname, avatar: avatar(picture), mobile })

/** Everybody else: reviewers, fans, couriers, people who grabbed an envelope. */
export const people = [
  someone(20001, '周舟', 'cat-face', '13900000001'),
  someone(20002, '阿柚', 'rabbit-face', '13900000002'),
  someone(20003, '陈一一', 'panda', '13900000003'),
  someone(20004, '老方', 'bear', '13900000004'),
  someone(20005, '苏苏爱吃鱼', 'fox', '13900000005'),
  someone(20006, '橘子汽水', 'hamster', '13900000006'),
  someone(20007, '江南', 'koala', '13900000007'),
  someone(20008, '何必问', 'owl', '13900000008'),
  someone(20009, '小雨点', 'penguin', '13900000009'),
  someone(20010, '山野来信', 'hedgehog', '13900000010'),
  someone(20011, '吴先生', 'dog-face', '13900000011'),
  someone(20012, '糯米团子', 'hatching-chick', '13900000012'),
]

/** Who puts envelopes on the map for the operator himself. */
const operator = someone(0, '平台福利官', 'robot', '')

/** Whoever has the number. */
export const personOf = (state: State, uid: unknown) => [me(state), ...people, demoUser].find(person => String(person.uid) === String(uid)) ?? operator
