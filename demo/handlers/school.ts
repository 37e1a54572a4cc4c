/*
 * Serves a small school of lessons built from the fixed table told. The lessons are shared by all
 * users, and seenBy lays the user's own lock and praise over a copy of each. Lists show locked
 * lessons too, while reading or praising one goes through lessonOf, which refuses them. Praise is
 * kept as lesson ids in the schoolLikes slice.
 */
import dayjs from 'dayjs'
import { $config } from '@/common/config'
import type { SchoolItem } from '@/common/endpoints/school'
import { levels, rankOf } from '../levels'
import type { Call } from '../operator'
import { handlers, refuse, slice, userHandlers } from '../operator'
import { avatar, icon, servicePictures } from '../pictures'
import { link } from '../templates/parts'

const drawings: Record<string, string> = import.meta.glob('../school/*.svg', { query: '?raw', import: 'default', eager: true })
// The pattern strips the folder and the ending, so ../school/board.svg is registered as
// school-board, the name that picture puts in its address. The g flag is needed to remove both
// ends.
for (const [file, drawing] of Object.entries(drawings)) servicePictures[`school-${file.replace(/^.*\/|\.svg$/g, '')}`] = () => drawing
const picture = (name: string) => `${$config.img_url_service}school/school-${name}.svg`

const categories = [
  { id: 1, name: '新手入门', image: icon('seedling') },
  { id: 2, name: '选品', image: icon('shopping-bags') },
  { id: 3, name: '文案', image: icon('memo') },
  { id: 4, name: '拍摄', image: icon('camera') },
  { id: 5, name: '直播', image: icon('studio-microphone') },
]

/**
 * The last two places are optional, but a level without a film needs an explicit false before it.
 */
type Told = [cid: number, title: string, cover: string, read: number, share: number, praise: number, film?: boolean, level?: number]

/**
 * The order matters: a row's position gives the lesson its id and release time, and getBu_index
 * cuts its sections by position. A row put in at the top would shift the seeded like and the links
 * to lesson 1.
 */
const told: Told[] = [
  [1, '新人第一课：三天开出第一单', 'launch', 32_000, 1800, 5200],
  [4, '手机拍商品：一扇窗加一张纸', 'window', 18_000, 960, 2400, true],
  [5, '直播开场三分钟说什么', 'opening', 9600, 420, 1300, true, 4],
  [2, '选品三问', 'choosing', 7100, 260, 880],
  [1, '五百人的群，团长怎样管才不累也不冷场', 'group', 24_000, 1100, 3800],
  [3, '朋友圈文案：一句话让人想点开，三个例子', 'copy', 15_000, 862, 2100],
  [1, '佣金怎么算？一张图看懂每一单到手多少', 'commission', 8400, 320, 976, true, 4],
  [1, '售后新规：七天无理由退货怎样处理', 'returns', 6300, 120, 410],
  [2, '什么货在小区里卖得动', 'choosing', 5200, 98, 372, false, 5],
  [3, '标题里放数字，还是放人名', 'copy', 4700, 77, 268],
  [4, '一桌菜怎样拍出热气', 'window', 4100, 65, 251, true],
  [1, '第一个顾客从哪里来', 'launch', 3900, 58, 240],
  [1, '退货少一半：下单前多问一句', 'returns', 3300, 49, 190],
  [5, '没人说话的直播间怎样热起来', 'opening', 2800, 31, 166, true, 4],
]

/**
 * Releases lie two days apart, counted back from the moment this module loads: the first lesson is
 * 1 day old, the fourth 7. The lock of 0 is replaced in seenBy.
 */
const lessons = told.map(([cid, title, cover, read, share, praise, film, level_id = 0], at): SchoolItem & { id: number, level_id: number } => ({
  id: at + 1, cid, title, image: picture(cover), read, share, praise, type: film ? 2 : 1, lock: 0, level_id, release_time: dayjs().subtract(at * 2 + 1, 'day').unix(),
}))

const likes = slice('schoolLikes', () => [5])

/** A lesson as this user sees it. */
function seenBy({ state, user }: Call) {
  const liked = likes(state)
  // The spread leaves the shared lesson untouched, so the extra praise can't add up over calls:
  // lesson 5 shows 3801 while liked and 3800 otherwise. A rank equal to level_id opens the lesson.
  return (lesson: typeof lessons[number]): SchoolItem => ({
    ...lesson,
    lock: lesson.level_id > rankOf(user) ? 1 : 0,
    is_praise: liked.includes(lesson.id) ? 1 : 0,
    praise: Number(lesson.praise) + (liked.includes(lesson.id) ? 1 : 0),
  })
}

const grade_control = levels.slice(3).map(({ id, name }) => ({
  id, name, content: id === 4 ? '自购订单满 20 笔，或买任一升级礼包，就能学全部课程' : '开通钻石会员，就能学选品内参',
}))

function lessonOf(call: Call) {
  const lesson = lessons.find(({ id }) => id === call.number('id'))
  if (!lesson) throw refuse('内容不存在')
  const seen = seenBy(call)(lesson)
  if (seen.lock) throw refuse('您的等级还不能学习这一课')
  return seen
}

const text = (title: string) => `<p><b>${title}</b></p><p>先想清楚一件事：谁会买。住在附近的人要的是新鲜、省事和放心，价格排在后面。</p><p>把照片拍亮，把规格写明，把送达的时间说准。第一天发给十个熟人，第二天请他们说一句实话，第三天照着改。</p><p>开单之后马上回访：东西好不好，下次想要什么。记下来，就是下一周的货单。</p>`

export const schoolHandlers = handlers({
  getBu_index: (call) => {
    const seen = lessons.map(seenBy(call))
    // The end position is excluded, as in slice, and a cid of 0 makes a section without a jump.
    const section = (id: number, name: string, title: string, style: number, from: number, to: number, cid = 0) => ({ id, name, title, style, jump_status: cid ? 1 : 0, cid, article: seen.slice(from, to) })
    return {
      title: '商学院',
      roll_status: 1,
      roll_content: [
        { image: picture('board'), link: link('/business/article/detail?articleId=1&cid=1') },
        { image: picture('board'), link: link('/business/article/list?cid=3') },
      ],
      category: categories,
      module: [
        section(1, '新手上路', '从注册到第一单', 1, 0, 4, 1),
        section(2, '本周热课', '大家都在学', 2, 4, 7, 3),
        section(3, '规则与公告', '有变化先看这里', 3, 7, 9),
      ],
      grade_control,
    }
  },
  getBu_articleList: (call) => {
    const keyword = call.text('keyword').trim()
    // A keyword searches the titles of all categories; cid counts only when the keyword is empty.
    const found = lessons.filter(({ cid, title }) => keyword ? title.includes(keyword) : cid === call.number('cid'))
    return { list: call.page(found.map(seenBy(call))), category: categories, grade_control }
  },
  getBu_articleDetail: (call) => {
    const lesson = lessonOf(call)
    const share_url = `https://demo.example/school/${lesson.id}`
    return lesson.type === 2
      ? { ...lesson, share_url, url: picture('board').replace('.svg', '.mp4') }
      : { ...lesson, share_url, publisher: '商学院小助手', publisher_avatar: avatar('owl'), content: text(lesson.title) }
  },
})

export const schoolWrites = userHandlers({
  postBu_articlePraise: (call) => {
    const { id } = lessonOf(call)
    const liked = likes(call.state)
    const at = liked.indexOf(Number(id))
    if (at < 0) liked.push(Number(id))
    else liked.splice(at, 1)
    // Looked up again, because the view made before the toggle still holds the old praise.
    return lessonOf(call)
  },
})
