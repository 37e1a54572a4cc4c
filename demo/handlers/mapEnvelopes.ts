import dayjs from 'dayjs'
import type { EnvelopeGuest, EnvelopeRecord } from '@/common/endpoints/map'
import type { Guest, MapEnvelope } from '../envelopes'
import { envelopeOf, followed, isLeft, luckOf, mapEnvelopes, newEnvelope } from '../envelopes'
import { soon } from '../later'
import '../mapPictures'
import { finishTask, openings } from '../mapTasks'
import type { UserCall } from '../operator'
import { handlers, openHandlers, refuse, slice, userHandlers } from '../operator'
import { me, people, personOf } from '../people'
import { regionName } from '../regions'
import type { State } from '../state'
import { earn, pay, timeText } from '../wallet'
import { commentsOn } from './circle'

function known({ state, number }: Pick<UserCall, 'state' | 'number'>) {
  const envelope = envelopeOf(state, number('id'))
  if (!envelope) throw refuse('红包不存在')
  return envelope
}

export const envelopes = handlers({
  postMa_MapRed: ({ state, number }) => ({
    list: mapEnvelopes(state).filter(isLeft).map(({ id, north, east }) => ({ id, lat: number('lat') + north, lng: number('lng') + east })),
  }),
})

const sexes: Record<number, string | undefined> = { 1: '男生', 2: '女生' }

export const grabbing = userHandlers({
  postMa_RedDetail: (call) => {
    const { id, uid, title } = known(call)
    const { avatar, nickname } = personOf(call.state, uid)
    return { id, avatar, nickname, title }
  },
  // The demo user is a woman.
  postMa_RedReceive: (call) => {
    const { state, text } = call
    const envelope = known(call)
    const today = openings(state)
    const { uid } = me(state)
    if (envelope.receivers.some(guest => guest.uid === uid)) throw refuse('您已领取过该红包')
    if (envelope.uid === uid) throw refuse('不能领取自己发的红包')
    if (!isLeft(envelope)) throw refuse('手慢了，红包已被领完')
    if (envelope.sex === 1) throw refuse('该红包仅限男生领取')
    if (envelope.area && !text('area').startsWith(envelope.area)) throw refuse(`该红包仅限${envelope.range}领取`)
    if (!today.left) throw refuse('今天的红包领取次数已用完', undefined, 300)
    today.left--
    const amount = luckOf(envelope)
    envelope.receivers.unshift({ uid: Number(uid), amount, at: timeText() })
    earn(state, 'credit2', amount, '地图红包')
    return null
  },
})

/** Orders of envelopes that aren't paid yet. */
const drafts = slice('mapDrafts', (): Record<string, MapEnvelope> => ({}))

/** Neighbours come by and open a new envelope, one after another. */
function comeBy(state: State, envelope: MapEnvelope) {
  people.slice(4, 7).forEach(({ uid }, at) => soon(state, 4 + at * 5, () => {
    if (isLeft(envelope)) envelope.receivers.unshift({ uid, amount: luckOf(envelope), at: timeText() })
  }))
}

const unitPrice = { red_amount_unit: '0.10', share_amount_unit: '0.05' }
const priceOf = (count: number, unit: string) => Number((count * Number(unit)).toFixed(2))

interface Condition {
  sex: number
  range: { option: string, info: { city?: { city: string }, area?: { area: string } } | '' }
}

export const giving = userHandlers({
  postMa_ConfigDetail: () => unitPrice,
  postMa_EnvelopePlaceOrder: ({ state, params, text, number }) => {
    const num = number('num')
    const share_num = number('share_flag') ? number('share_num') : 0
    const total = priceOf(num, unitPrice.red_amount_unit) + priceOf(share_num, unitPrice.share_amount_unit)
    if (num < 1 || !text('title') || !text('content')) throw refuse('红包内容不完整')
    if (total.toFixed(2) !== number('total_amount').toFixed(2)) throw refuse('红包金额与个数不符')
    const { sex, range: { option, info } } = params.receive_condition as Condition
    const area = String(info && (option === 'area' ? info.area?.area : option === 'city' ? info.city?.city : '') || '')
    const order_no = `HB${dayjs().format('YYYYMMDDHHmmss')}${Object.keys(drafts(state)).length}`
    const place = mapEnvelopes(state).length
    drafts(state)[order_no] = newEnvelope(100 + place, {
      uid: Number(me(state).uid), title: text('title'), type: number('type'), content: text('content'), cover_url: text('cover_url'), category_id: number('category_id'),
      wechat: text('wechat'), url_link: text('url_link'), url_title: text('url_title'), address: text('address'), phone: text('phone'),
      num, red_amount: number('red_amount'), share_num, share_amount: number('share_amount'), sex, area, range: option === 'distance' ? '附近1公里' : regionName(area),
      north: 0.0012, east: 0.0006 * (place % 5),
    })
    return { order_no, pay_price: total.toFixed(2) }
  },
  postMa_EnvelopeHandlePay: (call) => {
    const { state, text } = call
    const envelope = drafts(state)[text('order_no')] as MapEnvelope | undefined
    if (!envelope) throw refuse('订单不存在')
    if (mapEnvelopes(state).includes(envelope)) throw refuse('订单已支付')
    const amount = (envelope.red_amount + envelope.share_amount).toFixed(2)
    return pay(call, {
      amount, what: '发地图红包', paid: () => {
        mapEnvelopes(state).push(envelope)
        finishTask(state, 'task-publish-hb')
        comeBy(state, envelope)
      },
    })
  },
})

function guestRows({ state, page }: UserCall, guests: Guest[]) {
  const list = page(guests).map(({ uid, at }): EnvelopeGuest => {
    const { avatar, nickname, mobile } = personOf(state, uid)
    return { avatar, nickname, mobile, wechat: uid % 3 ? `wx_${uid}` : '', receive_at: at }
  })
  return { list, pages: { total: guests.length } }
}

function recordOf(state: State, envelope: MapEnvelope, receive_at: string): EnvelopeRecord {
  const { id, uid, title, type, content, cover_url, likes, collects } = envelope
  const { avatar, nickname } = personOf(state, uid)
  return {
    id, uid, avatar, nickname, title, type, content, cover_url, receive_at, signature: uid === 20004 ? '一碗面，一座城' : '',
    care_flag: followed(state).includes(uid) ? 1 : 0, like_num: likes.length, collect_num: collects.length, comment_num: commentsOn(state, id).length,
  }
}

/** The user's own: given by him, or with him among the guests of one kind. */
const withMe = (state: State, kind: 'receivers' | 'sharers') => mapEnvelopes(state)
  .flatMap(envelope => envelope[kind].filter(({ uid }) => uid === me(state).uid).map(({ at }) => recordOf(state, envelope, at)))
  .sort((one, other) => other.receive_at.localeCompare(one.receive_at))
const given = (state: State) => mapEnvelopes(state).filter(({ uid }) => uid === me(state).uid).reverse()

export const envelopeRecords = userHandlers({
  getMa_MyReceive: ({ state, page }) => ({ list: page(withMe(state, 'receivers')) }),
  getMa_MyShare: ({ state, page }) => ({
    list: page(withMe(state, 'sharers')).map(({ like_num: likeNum, comment_num: commentNum, ...row }) => ({
      ...row, collect_num: undefined, likeNum, viewNum: envelopeOf(state, Number(row.id))?.viewers.length, commentNum,
    })),
  }),
  getMa_MySend: ({ state, page }) => ({ list: page(given(state)).map(one => recordOf(state, one, one.created_at)) }),
  getMa_HistoryList: ({ state, page }) => ({ list: page(given(state)) }),
  getMa_ShareList: call => guestRows(call, known(call).sharers),
  getMa_ViewList: call => guestRows(call, known(call).viewers),
  postMa_EnvelopeReport: (call) => {
    const { num, receivers, share_num, viewers, range, sex, created_at } = known(call)
    return { num, receive_num: receivers.length, share_num, view_num: viewers.length, address: range, sex: sexes[sex] ?? '', time: receivers[0]?.at ?? created_at }
  },
})

export const sharedEnvelopes = openHandlers({
  postMa_ShareDetail: (call) => {
    const { uid, title, content } = known(call)
    const { avatar, nickname } = personOf(call.state, uid)
    return { avatar, nickname, signature: '邀请你一起拆红包', title, content }
  },
  postMa_MpInfo: () => ({ openid: 'demo-reader' }),
  postMa_WechatInfo: ({ text }) => text('code') ? { openid: 'demo-reader' } : { redirect_url: `${text('redirect_url').split('#')[0]}?code=demo#${text('redirect_url').split('#')[1]}` },
})
