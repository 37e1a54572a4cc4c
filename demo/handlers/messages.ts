/*
 * Answers the requests for the inbox and the announcements from two lists kept in the state. Fixed
 * rows and generated ones are turned into full messages, newest first, with times counted back
 * from the moment the list is built. Reading, marking and deleting change that list itself, so the
 * handlers rely on `messages(state)` giving the same array on each call. The announcements are
 * only read.
 */
import dayjs from 'dayjs'
import type { Message, Notice } from '@/common/endpoints/user'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { banner, goodsPicture, icon } from '../pictures'

const types = [
  { type: 1, title: '订单物流', picture: 'delivery-truck', top: true },
  { type: 2, title: '优惠活动', picture: 'wrapped-gift', top: true },
  { type: 3, title: '资产变动', picture: 'money-bag', top: true },
  { type: 4, title: '客服消息', picture: 'headphone', top: true },
  { type: 5, title: '系统通知', picture: 'bell', top: false },
  { type: 6, title: '粉丝动态', picture: 'busts-in-silhouette', top: false },
  { type: 7, title: '互动消息', picture: 'speech-balloon', top: false },
]

/**
 * Adds what the handlers themselves need: `type` to group by, `time` to make day labels from, and
 * `unread` for the counts.
 */
interface Sent extends Message {
  type: number
  time: dayjs.Dayjs
  unread: boolean
}

type Told = [type: number, hoursAgo: number, title: string, content: string, url?: string, cover?: string]

const wallet = '/pages/fund/balance'

/**
 * Must stay sorted by `hoursAgo`, smallest first, and end before the 120 hours at which the weekly
 * bills start: the newest message of a type is taken to be its first.
 */
const told: Told[] = [
  [1, 2, '包裹已签收', '您购买的阳山水蜜桃已由门卫代收，祝您吃得开心。', '/pages/order/list', goodsPicture('peach')],
  [5, 5, '登录提醒', '您的账号刚刚在一台新手机上登录。如非本人操作，请尽快修改密码。', '/pages/set/set'],
  [3, 13, '充值到账', '您充值的 599.80 元已到账。', wallet],
  [6, 20, '新粉丝', '阿柚通过您的邀请码注册，成为您的专属粉丝。', '/fans/tabulation/index'],
  [1, 26, '商家已发货', '轻弹缓震跑步鞋已交给快递员，预计明天送达。', '/pages/order/list', goodsPicture('running-shoe')],
  [7, 30, '有人觉得您的评价有用', '您对阳光玫瑰葡萄的评价收到 6 个赞。'],
  [2, 44, '夏日冰饮节', '奶茶、冰淇淋第二份半价，附近 30 家门店可用。', '/pages/index/index', banner({ title: '夏日冰饮节', sub: '第二份半价', icons: ['bubble-tea', 'soft-ice-cream'], ratio: 2.2 })],
  [5, 70, '客户端已更新', '首页打开更快，修复已知问题。'],
]

/**
 * Bill 0 is 120 hours old, is called week 14 and shows 86.50 yuan and 30 points. Bill 13 is 2304
 * hours old, is week 1 and shows 311.40 yuan and 95 points.
 */
const weekly = (at: number): Told => [
  5, 120 + at * 168, `第 ${14 - at} 周账单`, `本周共消费 ${(86.5 + at * 17.3).toFixed(2)} 元，获得 ${30 + at * 5} 积分。`, wallet,
]

/**
 * Eight told rows and 14 bills give the ids 501 to 522. The first seven start unread, so type 5
 * begins with one unread message although it has many.
 */
const messages = slice('messages', () => [...told, ...Array.from({ length: 14 }, (_, at) => weekly(at))].map(([type, hoursAgo, title, content, url, cover], at): Sent => {
  const time = dayjs().subtract(hoursAgo, 'hour')
  return {
    id: 501 + at,
    type,
    title,
    content,
    time,
    unread: at < 7,
    time_label: time.format('MM-DD HH:mm'),
    show_type: type === 2 ? 3 : 1,
    show_cover: cover ?? '',
    // Also where it leads to a tab.
    new_link: url ? { type: 1, url } : '',
  }
}))

/**
 * Goes by the calendar day, not by 24 hours: a message from two hours ago gets a date when it is
 * one o'clock at night.
 */
const dayLabel = (time: dayjs.Dayjs) => time.isSame(dayjs(), 'day') ? '今天' : time.format('MM-DD')

export const inbox = userHandlers({
  getUs_typeList: ({ state }) => {
    const entries = types.map(({ type, title, picture, top }) => {
      const sent = messages(state).filter(message => message.type === type)
      // The list is sorted, so the first match is the newest. It is undefined for a type without
      // messages, as type 4 is from the start; hence the fallbacks below.
      const [latest] = sent
      return {
        type,
        title,
        top,
        icon: icon(picture),
        message: {
          num: sent.filter(({ unread }) => unread).length,
          date_label: latest ? dayLabel(latest.time) : '',
          time_label: latest ? latest.time.format('HH:mm') : '',
          content: latest?.content ?? '暂无消息',
        },
      }
    })
    return { tops: entries.filter(({ top }) => top), list: entries.filter(({ top }) => !top) }
  },

  getUs_messageList: ({ state, number, page }) => {
    // -1 stands for all types and is also the fallback.
    const type = number('type', -1)
    const found = page(messages(state).filter(message => type === -1 || message.type === type))
    // Only what is on the requested page becomes read; later pages keep counting as unread in the
    // type list.
    found.forEach(message => message.unread = false)
    return { messages: found }
  },

  getUs_readAll: ({ state }) => {
    messages(state).forEach(message => message.unread = false)
    return reply('已全部标为已读', null)
  },

  postUs_messageDel: ({ state, number }) => {
    const list = messages(state)
    const at = list.findIndex(({ id }) => id === number('msg_id'))
    // Without this check, `splice(-1, 1)` would delete the last message.
    if (at < 0) throw refuse('消息不存在')
    list.splice(at, 1)
    return reply('删除成功')
  },
})

const announced: [title: string, ...paragraphs: string[]][] = [
  ['江南春晓快递点暑期营业到 22 点', '<strong>即日起至 8 月 31 日</strong>，江南春晓快递点每天营业到 22 点。', '寄件、取件照常，大件请提前预约。'],
  ['夏季生鲜配送时间调整', '高温天气，生鲜订单改为 <strong>7:00 至 10:00</strong> 和 <strong>17:00 至 21:00</strong> 两段配送。'],
  ['关于防范冒充客服诈骗的提醒', '客服不会向您索要密码和验证码，也不会让您转账。', '如有疑问，请拨打 <a href="tel:400-800-8000">400-800-8000</a>。'],
  ['积分兑换新增 12 款好物', '保温杯、雨伞、充电宝等已上架积分商城。', `<img src="${banner({ title: '积分换好物', icons: ['coin', 'umbrella', 'teacup-without-handle'] })}">`],
]

/**
 * The 13 notices have the ids 301 to 313 and are five days apart, the newest one day old. After
 * the four announced ones come maintenance notices counting down, from number 9 at index 4 to
 * number 1 at index 12.
 */
const notices = slice('notices', () => Array.from({ length: 13 }, (_, at): Notice => {
  const [title, ...paragraphs] = announced[at] ?? [`系统维护通知（第 ${13 - at} 次）`, '当晚 2:00 至 4:00 系统维护，期间无法下单和支付。']
  return { id: 301 + at, title, created_at: dayjs().subtract(at * 5 + 1, 'day').unix(), content: paragraphs.map(text => `<p>${text}</p>`).join('') }
}))

export const announcements = handlers({
  getUs_messageNoticeList: ({ state, page }) => ({ list: page(notices(state)) }),
  getUs_messageNoticeDetail: ({ state, number }) => {
    const notice = notices(state).find(({ id }) => id === number('id'))
    if (!notice) throw refuse('公告不存在')
    return notice
  },
})
