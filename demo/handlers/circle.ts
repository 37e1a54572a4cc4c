/*
 * Shows neighbours' posts and red envelopes as one stream and lets the user comment, like, keep,
 * follow and publish. Reads go through feed, which turns envelopes into posts and sorts both by
 * time; shown then adds the comment count and whether the author is followed. Writes change the
 * underlying lists in place, and for likes and keeps an envelope and a plain post take different
 * paths in react. The user goes by two numbers, so questions of ownership go through isMine.
 */
import dayjs from 'dayjs'
import type { BusinessCard, CirclePost, MapComment, MapReply, MapUserProfile } from '@/common/endpoints/map'
import { categories, circlePosts, signatures, writeMeanwhile } from '../circlePosts'
import type { MapEnvelope } from '../envelopes'
import { envelopeOf, followed, mapEnvelopes, shareCode } from '../envelopes'
import { soon } from '../later'
import { finishTask } from '../mapTasks'
import { pastOf } from '../newAccounts'
import { sum } from '../numbers'
import type { UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { me, people, personOf } from '../people'
import { goodsPicture } from '../pictures'
import { credits, timeText } from '../wallet'

// The neighbours' circle around the red envelopes.

const sayings = ['刚吃完出来，笋是真的多！', '在哪里呀？', '好看！', '明天也去', '这个时间还有位子吗？', '替邻居谢谢你', '已经到楼下了', '收藏了', '下次叫上我', '真热闹', '孩子一定喜欢', '赞一个']

/** What has been said about posts, newest first, with the answers to it. */
const talk = slice('circleTalk', (): (MapComment & { replies: MapReply[] })[] => [101, 5, 102, 1, 3, 21].flatMap((post, place) => sayings.slice(0, place ? 3 : 12).map((comment_content, at) => {
  // Adding the post's number makes different posts start with different people.
  const { uid, nickname, avatar } = people[(at + post) % people.length]
  // The id stays unique as long as a post begins with fewer than 100 comments: the first post gets
  // 10100 to 10111. Comments lie 17 minutes apart from 5 minutes ago, and only the newest has an
  // answer, from 3 minutes ago, so it comes after its comment.
  return {
    id: post * 100 + at, uid, nickname, avatar, comment_time: dayjs().subtract(at * 17 + 5, 'minute').format('YYYY-MM-DD HH:mm'), comment_content, red_envelope_user_id: post,
    replies: (at ? [] : [{ ...people[(post + 6) % people.length], to_nickname: nickname, replay_time: dayjs().subtract(3, 'minute').format('YYYY-MM-DD HH:mm'), replay_content: '是的，刚刚也看到了' }]),
  }
})))

/**
 * Used for plain posts and envelopes alike, which therefore need ids that don't collide.
 */
export const commentsOn = (state: UserCall['state'], post: unknown) => talk(state).filter(({ red_envelope_user_id }) => sameId(red_envelope_user_id, post))

/** What the user does here, and how he presents himself. */
const mine = slice('circleMine', ({ switches }) => ({
  liked: [] as number[],
  kept: [] as number[],
  profile: (switches.registered ? {} : { sex: 2, age: 28, signature: '喜欢走路回家', province: '浙江省', city: '杭州市', address: '滨江区春晓小区', tags: '1,4', bg_image: '' }) as MapUserProfile,
  card: null as BusinessCard | null,
}))

/**
 * Ids come as numbers from the state and as text from requests, so both sides are compared as
 * text: 5 matches '5'.
 */
const sameId = (one: unknown, other: unknown) => String(one) === String(other)
type Given = Pick<UserCall, 'state' | 'number'>

/** The user's own numbers: the one that he is shown by, and the one that his envelopes are kept under. Who asks for nobody means himself. */
const isMine = ({ user }: UserCall, uid: unknown) => ['', user.no, user.uid].some(own => sameId(uid, own))

/** An envelope as the circle shows it. */
function fromEnvelope(state: UserCall['state'], { uid, likes, collects, share_num, share_amount, ...envelope }: MapEnvelope): CirclePost {
  const person = personOf(state, uid)
  // The reward for one share: an amount of 10 for 20 shares gives 0.5. The check keeps a zero from
  // being divided by. Below, share_num carries this reward and no longer the count.
  const share = share_num ? share_amount / share_num : 0
  // The comment count is a placeholder here, filled in by shown. Someone outside people has no
  // signature, as the search then gives -1.
  return {
    ...envelope, uid, avatar: person.avatar, nickname: person.nickname ?? '', signature: signatures[people.findIndex(one => one.uid === uid)], channel: 1, audit_status: 1,
    like_num: likes.length, collect_num: collects.length, comment_num: 0, share_show: share ? 1 : 0, share_flag: share ? 1 : 0, share_num: share,
  }
}

/**
 * The array is new on each call, so sorting doesn't disturb the stored lists. Plain posts in it
 * are the stored objects, but envelopes are copies, and a change to one of those would be lost.
 * Comparing the times as text works because they begin with the year.
 */
const feed = (state: UserCall['state']) => [...circlePosts(state), ...mapEnvelopes(state).map(envelope => fromEnvelope(state, envelope))]
  .sort((one, other) => other.created_at.localeCompare(one.created_at))

/**
 * Looks in the whole feed, including posts that aren't approved yet, so an author can open his
 * own.
 */
function postOf({ state, number }: Given, key = 'id') {
  const post = feed(state).find(({ id }) => sameId(id, number(key)))
  if (!post) throw refuse('动态不存在或已删除')
  return post
}

/** A post as its reader sees it now. */
function shown(state: UserCall['state'], post: CirclePost) {
  // The comment count and the follow flag are worked out for each reading; neither is kept up to
  // date on the stored post.
  return { ...post, comment_num: commentsOn(state, post.id).length, care_flag: follows(state, post.uid) }
}

const follows = (state: UserCall['state'], uid: unknown) => followed(state).some(one => sameId(one, uid)) ? 1 : 0

/**
 * At most seven faces, picked by the post's id and so the same each time. They stand for the like
 * count and aren't the people who liked it.
 */
const likers = (post: CirclePost) => Array.from({ length: Math.min(Number(post.like_num), 7) }, (_, at) => ({ avatar: people[(Number(post.id) + at * 5) % people.length].avatar }))

const approved = ({ audit_status }: CirclePost) => Number(audit_status) === 1

/**
 * Everyone whose place divides by 3 has no introduction, so empty cards occur in the list too.
 */
const neighbour = (state: UserCall['state'], at: number) => ({
  uid: people[at].uid, avatar: people[at].avatar, nickname: people[at].nickname, signature: signatures[at], care_flag: follows(state, people[at].uid),
  resume: at % 3 ? `我住在春晓小区附近，${signatures[at]}。想认识同样喜欢这些的邻居。` : '',
})
const neighbours = (state: UserCall['state']) => people.map((_, at) => neighbour(state, at))

export const circle = handlers({
  postMa_CategoryList: () => ({ list: categories }),
  getMa_CircleList: ({ state, page, text }) => {
    // Merely opening the list completes this task.
    finishTask(state, 'share-circle-ad')
    // Only approved posts appear, and an empty category means all. Paging comes before shown, so
    // comments and follows are looked up just for the rows on the page.
    return { list: page(feed(state).filter(post => approved(post) && (!text('category_id') || sameId(post.category_id, text('category_id'))))).map(post => shown(state, post)) }
  },
  getMa_BusinessList: ({ state, page }) => ({ list: page(neighbours(state)) }),
  postMa_CircleDetail: (call) => {
    const post = postOf(call)
    // An unknown post is refused before this runs. The comment count is taken afterwards, so it
    // includes comments added up to then.
    writeMeanwhile(call.state)
    return { ...shown(call.state, post), like: likers(post) }
  },
  postMa_RedDetails: (call) => {
    const { state, number } = call
    const post = postOf(call)
    const uid = me(state).uid
    // receiveAmount stays undefined for a plain post and for an envelope from which the user has
    // received nothing. share_amount takes the reward for one share that fromEnvelope put into
    // share_num.
    return {
      ...post, mobile: personOf(state, post.uid).mobile, receiveAmount: envelopeOf(state, number('id'))?.receivers.find(guest => guest.uid === uid)?.amount, share_amount: post.share_num, like: likers(post), code_url: encodeURIComponent(shareCode(post.id, uid)),
    }
  },
  postMa_ReceiveUserList: ({ state, number, page }) => {
    const receivers = envelopeOf(state, number('id'))?.receivers ?? []
    const list = page(receivers).map(({ uid, at }) => {
      const person = personOf(state, uid)
      return { avatar: person.avatar, nickname: person.nickname ?? '', mobile: person.mobile ?? '', wechat: `wx_${uid}`, receive_at: at }
    })
    // The total counts all receivers, not just those on this page; without an envelope it is 0.
    return { list, pages: { total: receivers.length } }
  },
  postMa_ShareInfo: (call) => {
    const { title, avatar = '', nickname } = postOf(call)
    return { title: `${nickname}的红包`, avatar, desc: title, url: `https://m.demo.example/#/map/share/index?url=${encodeURIComponent(shareCode(call.number('id'), me(call.state).uid))}` }
  },
  getMa_CommentList: ({ state, page, text }) => {
    const rows = commentsOn(state, text('red_envelope_user_id'))
    return { list: page(rows), pages: { total: rows.length } }
  },
  getMa_ReplayList: ({ state, page, text }) => {
    // A comment that isn't found gives an empty list instead of a refusal.
    const rows = talk(state).find(({ id }) => sameId(id, text('to_rrid')))?.replies ?? []
    return { list: page(rows), pages: { total: rows.length } }
  },
  getMa_TagsList: () => ({ list: ['运动', '美食', '摄影', '遛娃', '宠物', '读书', '创业', '手工'].map((name, at) => ({ id: at + 1, name })) }),
})

const now = () => dayjs().format('YYYY-MM-DD HH:mm')

/** Puts a name on a list, or takes it off again. Tells whether it is there now. */
function toggle(list: number[], id: number) {
  const at = list.indexOf(id)
  if (at < 0) list.push(id)
  else list.splice(at, 1)
  return at < 0
}

function react({ state, number, user }: UserCall, own: 'liked' | 'kept', list: 'likes' | 'collects', figure: 'like_num' | 'collect_num') {
  const id = number('red_envelope_user_id')
  const envelope = envelopeOf(state, id)
  // An envelope stores the user's number in its own list, and its count follows from the length,
  // so no figure has to be adjusted.
  if (envelope) return { type: toggle(envelope[list], Number(user.uid)) ? 1 : 0 }
  const post = circlePosts(state).find(one => sameId(one.id, id))
  if (!post) throw refuse('动态不存在或已删除')
  // A plain post has just a figure, so the user's own list decides the direction: a first tap
  // takes 12 to 13, a second back to 12.
  const on = toggle(mine(state)[own], id)
  post[figure] = Number(post[figure]) + (on ? 1 : -1)
  return { type: on ? 1 : 0 }
}

/**
 * Publishes a new post or, when given one, rewrites it in place, so that its id, time and likes
 * survive. If the id to edit isn't found, the content goes out as a new post.
 */
function publish(call: UserCall, post?: CirclePost) {
  const { state, text, number, user } = call
  if (!text('title') || !text('content')) throw refuse('请填写内容并上传图片')
  // An edit also returns to audit_status 0 and loses its old reason, so the post leaves the public
  // list until it is approved again.
  const told = { title: text('title'), content: text('content'), category_id: number('category_id'), audit_status: 0, audit_reason: '' }
  const fresh = Object.assign(post ?? {
    id: 1000 + circlePosts(state).length, uid: user.no, avatar: user.avatar, nickname: user.nickname ?? '', signature: mine(state).profile.signature, type: 1, channel: 2, created_at: timeText(), like_num: 0, collect_num: 0, comment_num: 0,
  }, told) as CirclePost
  if (!post) circlePosts(state).unshift(fresh)
  // The callback writes to the same object that sits in the list, so the decision shows at the
  // next reading.
  soon(state, 5, agreed => Object.assign(fresh, agreed ? { audit_status: 1 } : { audit_status: 2, audit_reason: '图片不清晰，请换一张' }))
  return reply('发布成功，等待审核')
}

export const circleWrites = userHandlers({
  postMa_CommentAdd: ({ state, user, text, number }) => {
    // The word is looked for anywhere in the comment, and nothing is stored if it is there.
    if (/广告/.test(text('comment_content'))) throw refuse('评论失败', '评论含有不允许的内容')
    talk(state).unshift({
      id: Date.now(), uid: user.no ?? '', nickname: user.nickname ?? '', avatar: user.avatar ?? '', comment_time: now(), comment_content: text('comment_content'), red_envelope_user_id: number('red_envelope_user_id'), replies: [],
    })
    return null
  },
  postMa_ReplayAdd: ({ state, user, text }) => {
    const comment = talk(state).find(({ id }) => sameId(id, text('to_rrid')))
    if (!comment) throw refuse('评论已删除')
    // Answers are added at the end, oldest first, whereas comments go to the front.
    comment.replies.push({ uid: user.no, nickname: user.nickname ?? '', avatar: user.avatar ?? '', to_nickname: text('to_nickname'), replay_time: now(), replay_content: text('replay_content') })
    return null
  },
  postMa_LikeSave: call => react(call, 'liked', 'likes', 'like_num'),
  postMa_CollectSave: call => react(call, 'kept', 'collects', 'collect_num'),
  postMa_CareSave: (call) => {
    const { state, number, text } = call
    if (isMine(call, text('to_uid'))) throw refuse('不能关注自己')
    // Following someone again succeeds but adds nothing, so a person stands in the list once.
    if (!follows(state, text('to_uid'))) followed(state).push(number('to_uid'))
    return null
  },
  postMa_CareCancel: ({ state, text }) => {
    // The remaining follows are worked out before splice empties the list. It is refilled in place
    // because the state holds on to this array.
    followed(state).splice(0, Infinity, ...followed(state).filter(uid => !sameId(uid, text('to_uid'))))
    return null
  },
  postMa_PublishInfo: call => publish(call),
  postMa_editPublishInfo: call => publish(call, circlePosts(call.state).find(({ id }) => sameId(id, call.number('id')))),

  postMa_IndexMoney: ({ state, user }) => {
    const { profile, card } = mine(state)
    // The user counts as complete only with WeChat, signature and tags all present; the card needs
    // no more than its introduction.
    return { balance: credits(state).credit2, user_flag: user.wechat && profile.signature && profile.tags ? 1 : 0, business_flag: card?.resume ? 1 : 0 }
  },
  postMa_UserIndex: (call) => {
    const { state, user, text } = call
    const { profile } = mine(state)
    const own = isMine(call, text('to_uid'))
    // The user's plain posts carry his no and his envelopes his uid, so his own count has to
    // accept both.
    const posts = feed(state).filter(({ uid }) => own ? isMine(call, uid) : sameId(uid, text('to_uid'))).length
    if (own) {
      return { uuid: user.no, bg_image: profile.bg_image, avatar: user.avatar, nickname: user.nickname ?? '', signature: profile.signature, wechat: user.wechat, mobile: user.mobile, trends_num: posts, care_num: followed(state).length, ...pastOf(state, { fans_num: 5, visitor_num: 10207 }), care_flag: 0 }
    }
    const at = people.findIndex(({ uid }) => sameId(uid, text('to_uid')))
    if (at < 0) throw refuse('用户不存在')
    const { uid, avatar, nickname, mobile } = people[at]
    return { uuid: String(uid), bg_image: '', avatar, nickname, signature: signatures[at], wechat: at % 2 ? `neighbour_${uid}` : '', mobile, trends_num: posts, care_num: 12 + at, fans_num: 40 + at * 7, visitor_num: 300 + at * 31, care_flag: follows(state, uid) }
  },
  getMa_UserPublishList: (call) => {
    const { state, text, page } = call
    const own = isMine(call, text('to_uid'))
    // The approval check belongs to the second branch alone: the user sees his waiting and refused
    // posts, while others see just what was approved.
    return { list: page(feed(state).filter(post => own ? isMine(call, post.uid) : sameId(post.uid, text('to_uid')) && approved(post))).map(post => shown(state, post)) }
  },
  postMa_BusinessDetail: (call) => {
    // The result is null until a card has been saved, which is a valid answer and not a refusal.
    if (isMine(call, call.text('uid'))) return mine(call.state).card
    const at = people.findIndex(({ uid }) => sameId(uid, call.text('uid')))
    return at < 0 ? null : { resume: neighbour(call.state, at).resume, goal_type: 1 + at % 2, project_content: at % 2 ? '周末社区市集招募摊主，摊位免费，自带桌布。' : '', image: at % 2 ? goodsPicture('circus-tent') : '' }
  },
  postMa_BusinessSave: ({ state, text, number }) => {
    mine(state).card = { resume: text('resume'), goal_type: number('goal_type', 1), project_content: text('project_content'), image: text('image') }
    // Saving the card also completes the matching task, whatever the card contains.
    finishTask(state, 'task-publish-edit-card')
    return reply('保存成功')
  },
  // The account's values come after the profile, so they win over fields of the same name.
  postMa_UserDetail: ({ state, user }) => ({ ...mine(state).profile, avatar: user.avatar, nickname: user.nickname, wechat: user.wechat }),
  postMa_UserSave: ({ state, text }) => {
    // What isn't sent is gone.
    mine(state).profile = Object.fromEntries(['signature', 'bg_image', 'sex', 'age', 'province', 'city', 'tags', 'address'].map(name => [name, text(name)]))
    return null
  },
  getMa_DynamicsList: ({ state, page }) => ({
    list: page(mapEnvelopes(state).filter(({ uid }) => uid === me(state).uid).flatMap(({ id, content, type, likes, collects }) => {
      const about = { image: content.split(',')[0], image_type: type, red_envelope_user_id: id }
      // Likes and collects are stored without a time, so one is made up from the place in the
      // list; comments bring their own.
      const by = (uids: number[], kind: number) => uids.map((uid, at) => ({ avatar: personOf(state, uid).avatar, nickname: personOf(state, uid).nickname ?? '', type: kind, created_at: timeText(at * 7 + kind), content: '', ...about }))
      const said = commentsOn(state, id).map(({ avatar, nickname, comment_time, comment_content }) => ({ avatar, nickname, type: 2, created_at: comment_time, content: comment_content, ...about }))
      return [...said, ...by(likes, 1), ...by(collects, 3)]
    }).sort((one, other) => other.created_at.localeCompare(one.created_at))),
  }),
  getMa_CareList: ({ state, page }) => ({ list: page(neighbours(state).filter(({ care_flag }) => care_flag)) }),
  // The slice gives five people, the same number as fans_num in postMa_UserIndex.
  getMa_FansList: ({ state, page }) => ({ list: page(neighbours(state).slice(2, 7)) }),
  postMa_VisitorList: () => {
    // Seven days, the oldest first and today last. Their sum is 10207, the visitor_num that
    // postMa_UserIndex shows, so the two have to be changed together.
    const visitors = [1286, 1340, 986, 1508, 1322, 2046, 1719]
    return {
      today_visitor: visitors[6], total_visitor: sum(visitors), visitor_list: people.slice(0, 8).map(({ avatar }) => ({ avatar })),
      visitor_details_list: visitors.map((transNum, at) => ({
        transDay: dayjs().subtract(6 - at, 'day').format('MM-DD'), transNum, percent: at ? `${Math.round((transNum / visitors[at - 1] - 1) * 100)}%` : '0%', type: transNum >= (visitors[at - 1] ?? 0) ? 1 : 2,
      })).reverse(),
    }
  },
})
