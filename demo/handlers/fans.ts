/*
 * Answers the requests about a user's fans and invitations from generated data. One list of fans,
 * newest first, serves the index, the list and the info, so their figures agree. A fan's position
 * in it decides his level, kind and times and how many fans he has himself. The invitation
 * handlers at the end do not touch that list.
 */
import dayjs from 'dayjs'
import type { Fan } from '@/common/endpoints/fans'
import { invitePictures } from '../invitePictures'
import { pastOf } from '../newAccounts'
import { refuse, slice, userHandlers } from '../operator'
import { people } from '../people'
import { avatar, banner, goodsPicture, icon } from '../pictures'

const levels = [
  { id: 1, name: '普通会员', icon: '3rd-place-medal' },
  { id: 2, name: '银卡会员', icon: '2nd-place-medal' },
  { id: 3, name: '金卡会员', icon: '1st-place-medal' },
]

const surnames = ['小鹿', '大米', '阿杰', '思远', '木木', '可乐', '南风', '七喜', '晚星', '佳宜', '石头', '念念', '青柠', '柚子茶']

interface KnownFan extends Fan {
  /** 1 exclusive, 2 ordinary. */
  type: number
  level: number
  wechat: string
  /**
   * Derived from the uid, so it stays the same whenever the list is built again: 20101 * 7 =
   * 140707, which is 30KJ in base 36.
   */
  invite_code: string
  /** In seconds, like all times here. */
  register_time: number
  last_time: number
}

const hoursAgo = (hours: number) => dayjs().subtract(hours, 'hour').unix()

const dayOf = (time: number) => dayjs.unix(time).format('YYYY-MM-DD')

/** Everybody of the demo, and some more: newest first, the last ones from half a year ago. */
const fans = slice('fans', () => [
  ...others,
  ...surnames.map((nickname, at) => ({ uid: 20101 + at, nickname, avatar: avatar(['cat', 'dog', 'frog', 'monkey-face'][at % 4]), mobile: `137000001${10 + at}` })),
].map(({ uid, nickname, avatar, mobile }, at): KnownFan => {
  // The first test gives four of seven positions the lowest level, and the others go by position
  // modulo 3. Position 2 gives 10 % 7 = 3 and so level 1; position 4 gives 20 % 7 = 6, and 4 % 3 =
  // 1 picks the second level.
  const level = levels[(at * 5) % 7 < 4 ? 0 : at % 3]
  return {
    id: uid,
    nickname,
    avatar,
    mobile,
    type: at % 3 === 1 ? 1 : 2,
    level: level.id,
    level_name: level.name,
    level_icon: icon(level.icon),
    register_time: hoursAgo(at * at * 0.7 + at * 2 + 2),
    wechat: at % 4 === 2 ? '' : `wx_${uid}`,
    invite_code: (uid * 7).toString(36).toUpperCase(),
    last_time: hoursAgo(at * 5 + 1),
  }
}))

/**
 * The first person stands above the user as his inviter and is left out of the fans. The list of
 * fans reads others inside its callback, which must not run before this line has.
 */
const [inviter, ...others] = people

const figures = (all: { type: number }[]) => ({
  all_name: '全部粉丝',
  all_num: all.length,
  exclusive_name: '专属粉丝',
  exclusive_num: all.filter(({ type }) => type === 1).length,
  ordinary_name: '普通粉丝',
  ordinary_num: all.filter(({ type }) => type === 2).length,
})

const lastDays = (figure: (day: string, at: number, type: number) => number) => Array.from({ length: 15 }, (_, at) => {
  const day = dayOf(hoursAgo((14 - at) * 24))
  return { date: day.slice(5), exclusive: figure(day, at, 1), ordinary: figure(day, at, 2) }
})

/** From the first to the last day, by the number of the time option. */
const times: Record<number, (() => [from: dayjs.Dayjs, to: dayjs.Dayjs]) | undefined> = {
  1: () => [dayjs(), dayjs()],
  2: () => [dayjs().subtract(1, 'day'), dayjs().subtract(1, 'day')],
  3: () => [dayjs().subtract(6, 'day'), dayjs()],
  4: () => [dayjs().subtract(29, 'day'), dayjs()],
  5: () => [dayjs().startOf('month'), dayjs()],
  6: () => [dayjs().subtract(1, 'month').startOf('month'), dayjs().subtract(1, 'month').endOf('month')],
}

function isWithin(time: number, option: number, start: string, end: string) {
  // A known option wins over the dates sent. Otherwise start and end are used, with dots turned
  // into dashes so that they have the form of dayOf.
  const [from, to] = times[option]?.().map(day => day.format('YYYY-MM-DD')) ?? [start, end].map(day => day.replaceAll('.', '-'))
  const day = dayOf(time)
  // Both ends count as inside, and an empty one sets no limit. Strings can be compared because
  // year, month and day stand in that order with fixed widths.
  return (!from || day >= from) && (!to || day <= to)
}

export const fansPages = userHandlers({
  // Only the first chart counts fans, by the day they registered; the other two come from formulas
  // on the position of the day and the kind.
  postFa_index: ({ state }) => ({
    ...figures(fans(state)),
    invite_status: 1,
    invite_content: '邀请好友注册，双方各得 20 元券',
    noun_explain: {
      title: '粉丝说明',
      content: '<p><strong>专属粉丝</strong>：通过您的邀请码注册的好友。</p><p><strong>普通粉丝</strong>：好友再邀请的用户。</p>',
    },
    parent: state.switches.noInviter ? {} : { ...inviter, code: 'A1B2', wechat: 'zhouzhou_hz' },
    charts: [
      { name: '新增粉丝', days: lastDays((day, _, kind) => fans(state).filter(({ register_time, type }) => type === kind && dayOf(register_time) === day).length) },
      { name: '粉丝订单', days: lastDays((_, at, kind) => pastOf(state, (at * 5 + 3) % 7 + kind * 2)) },
      { name: '粉丝收入', days: lastDays((_, at, kind) => pastOf(state, ((at * 31 + 17) % 53 + kind * 9) / 2)) },
    ],
  }),

  getFa_screenWhere: () => [{ id: 0, name: '全部等级' }, ...levels.map(({ id, name }) => ({ id, name }))],

  getFa_fansList: ({ state, text, number, page }) => {
    const found = fans(state).filter(({ type, level, register_time, nickname, mobile, invite_code }) =>
      (!number('type') || type === number('type'))
      && (!number('user_level') || level === number('user_level'))
      && isWithin(register_time, number('time_type'), text('start_time'), text('end_time'))
      && [nickname, mobile, invite_code].some(value => value.includes(text('keyword'))))
    // The filter has made a new array, so reversing it leaves the shared list newest first.
    return { list: page(number('created_time_sort') === 1 ? found.reverse() : found) }
  },

  getFa_fansInfo: ({ state, user, number }) => {
    const at = fans(state).findIndex(({ id }) => id === number('id'))
    const info = fans(state)[at]
    if (!info) throw refuse('粉丝不存在')
    // Scales the income to the time option: 0 takes the whole, 1 takes 0.06 of it, and a number
    // beyond the list counts as the whole.
    const part = [1, 0.06, 0.05, 0.3, 0.8, 0.5, 0.4][number('time_type')] ?? 1
    // Earlier fans have more fans of their own: 12 for the first, 8 at position 4, none from
    // position 12 on.
    const own = Math.max(0, 12 - at)
    return {
      info,
      parent: info.type === 1 ? user : { ...others[1], code: 'P3K9', wechat: '' },
      fans: { ...figures(fans(state).slice(at, at + own)), potential_name: '潜在粉丝', potential_num: own * 2 },
      income: {
        self_push_money: (own * 18.6 * part).toFixed(2),
        self_push_order: Math.round(own * 3 * part),
        fans_money: (own * 7.4 * part).toFixed(2),
        fans_order: Math.round(own * 5 * part),
      },
    }
  },
})

export const invitation = userHandlers({
  postUs_invite: ({ user }) => ({
    ...invitePictures,
    code: user.code,
    url: `https://m.velmora.example/invite?incode=${user.code}`,
    head: banner({ title: '邀请有礼', sub: '每邀请 1 位好友，双方各得 20 元券', icons: ['wrapped-gift', 'red-envelope'] }),
    share: { title: `${user.nickname}送你 20 元新人券`, content: '吃喝玩乐、购物缴费，一个应用就够了', image: goodsPicture('wrapped-gift') },
  }),
  getUs_getMpcode: () => banner({ title: '演示小程序码', ratio: 1, icons: ['mobile-phone'] }),
})
