import type { CirclePost } from '@/common/endpoints/map'
import { mapImages } from '@/map/images'
import { me, people } from './people'
import { goodsPicture, icon, servicePictures } from './pictures'
import type { State } from './state'
import { slice } from './state'
import { timeText } from './wallet'

/** What neighbours post: small scenes, drawn as photos. */
const scenes: Record<string, string> = import.meta.glob('./circle/*.svg', { query: '?raw', import: 'default', eager: true })
const scene = (name: string) => {
  servicePictures[`circle-${name}`] = () => scenes[`./circle/${name}.svg`]
  return mapImages.db.replace(/\w+\.png$/, `circle-${name}.svg`)
}
const [sunset, kite, dog, noodles] = ['sunset', 'kite', 'dog', 'noodles'].map(scene)

export const categories = [['新鲜事', 'sun-behind-cloud'], ['美食', 'steaming-bowl'], ['遛娃', 'kite'], ['宠物', 'dog-face'], ['闲置', 'bicycle'], ['约球', 'basketball']]
  .map(([name, picture], at) => ({ id: at + 1, name, image: icon(picture) }))

/** The same words under a neighbour's name wherever he is seen. */
export const signatures = ['手工皂和小院子', '咖啡比早饭重要', '两个孩子的妈', '手工面，每天现擀', '养了三只猫', '春晓小区的晚霞收集员', '羽毛球，周三周六', '旧书换新书', '在学骑车', '山里住过三年', '楼下修车铺', '烘焙新手']

type Told = Partial<CirclePost> & { by: number, title: string }

const told: Told[] = [
  { by: 5, channel: 1, title: '今晚江边的晚霞，下楼的邻居都有红包！', content: [sunset, kite, dog].join(), share_show: 1, share_flag: 1, share_num: 0.5, wechat: 'orange_soda', like_num: 128, collect_num: 36 },
  { by: 3, category_id: 2, title: '新锅开张，第一碗片儿川出锅啦。', type: 2, content: noodles.replace('.svg', '.mp4'), cover_url: noodles, phone: '13900000004' },
  { by: 2, category_id: 3, title: '风正好，西兴公园放风筝的人不少，带娃的可以来。', content: [kite, goodsPicture('kite')].join() },
  { by: 8, category_id: 5, title: '孩子长高了，自行车便宜转给邻居，九成新。', content: goodsPicture('bicycle'), phone: '13900000009' },
  { by: 0, category_id: 4, title: '有没有一起遛狗的？每天早上七点，江边见。', content: dog },
  { by: 9, category_id: 1, title: '楼下的桂花开了第二遍，整条路都是香的。', content: ['blossom', 'deciduous-tree', 'sparkles', 'leaf-fluttering-in-wind'].map(name => goodsPicture(name)).join() },
  { by: 11, category_id: 2, title: '第一次烤出不塌的戚风，分给三楼的邻居们。', content: ['shortcake', 'cupcake'].map(name => goodsPicture(name)).join() },
]

/** The user's own, which the review has sent back. */
const refused: Told = { by: -1, title: '江边的晚霞，拍了一分钟', type: 2, content: sunset.replace('.svg', '.mp4'), cover_url: sunset, audit_status: 2, audit_reason: '文字和视频不符' }

/** What people post without an envelope, the newest first. */
export const circlePosts = slice('circlePosts', state => [...told, ...state.switches.registered ? [] : [refused]].map((post, at) => written(state, {
  id: 101 + at, created_at: timeText(0.2 + at * 4), like_num: 8 + at * 37 % 121, collect_num: 2 + at * 13 % 37, ...post,
})))

function written(state: State, { by, ...post }: Told): CirclePost {
  const { uid = '', avatar, nickname } = by < 0 ? me(state) : people[by]
  return {
    id: 0, uid, avatar, nickname: nickname ?? '', signature: signatures[by], type: 1, content: '', channel: 2, category_id: 1, audit_status: 1, created_at: timeText(),
    like_num: 0, collect_num: 0, comment_num: 0, ...post,
  }
}

const fresh: Told[] = [
  { by: 7, title: '超市门口的栗子刚出锅，趁热。', category_id: 2, content: goodsPicture('chestnut') },
  { by: 1, title: '谁的伞落在三号楼大堂了？', content: goodsPicture('umbrella') },
  { by: 6, title: '周六的球场约到了，还差两个人。', category_id: 6, content: goodsPicture('badminton') },
]

/** While somebody reads, the neighbours write. */
export function writeMeanwhile(state: State) {
  const at = circlePosts(state).filter(({ id }) => Number(id) > 900 && Number(id) < 1000).length
  if (at < fresh.length) circlePosts(state).unshift({ ...written(state, fresh[at]), id: 901 + at })
}
