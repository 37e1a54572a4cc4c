import type { CirclePost, PostContent } from '@/common/endpoints/map'
import { showToast } from '@/common/feedback'
import { openApp } from '@/common/platform/apps'
import type { Figure } from '@/common/records'
import { ask, send } from '@/common/send'
import { partsOf } from '@/common/text'

/** The addresses in a post's `content`: its pictures, or its video alone. */
export const filesOf = ({ type, content }: Pick<PostContent, 'type' | 'content'>) => content && type === 2 ? [content] : partsOf(content)

const reactions = {
  like: { name: 'postMa_LikeSave', figure: 'like_num', done: '已点赞', undone: '已取消点赞' },
  collect: { name: 'postMa_CollectSave', figure: 'collect_num', done: '已收藏', undone: '已取消收藏' },
} as const

/** Likes a post or keeps it, or takes that back; its figure follows. */
export async function react(post: Pick<CirclePost, 'id' | 'like_num' | 'collect_num'>, kind: keyof typeof reactions) {
  const { name, figure, done, undone } = reactions[kind]
  const answer = await send(name, { red_envelope_user_id: post.id }, { load: false, toast: false })
  if (!answer) return
  const isOn = answer.data?.type === 1
  post[figure] = Math.max(0, Number(post[figure]) + (isOn ? 1 : -1))
  showToast(isOn ? done : undone)
}

/** Who has written a post. Not every list names him. */
export async function authorOf({ id, uid }: Pick<CirclePost, 'id' | 'uid'>) {
  return uid || (await ask('postMa_RedDetails', { id }))?.uid
}

/** Follows somebody, or no longer does. Answers whether that was done. */
export async function follow(to_uid: Figure, on: boolean, done = '关注成功') {
  if (!await send(on ? 'postMa_CareSave' : 'postMa_CareCancel', { to_uid }, { toast: false })) return false
  showToast(on ? done : '已取消关注')
  return true
}

/** Somebody else has written the link: nothing but a web page is opened. */
export function openLink(link?: string) {
  if (!link) showToast('链接不存在')
  else if (!/^https?:\/\//i.test(link)) showToast('链接格式错误')
  else void openApp(link)
}
