import type { Drama, DramaAnswer, DramaOrders } from './dramaPlugin'
import { readStored } from './storage'

const posters = import.meta.glob<string>('./dramaPosters/*.svg', { query: '?url', import: 'default', eager: true })

type Told = [title: string, poster: string, type: string, total: number]

const told: Told[] = [
  ['长灯照归人', 'lanterns', '古风', 76],
  ['掌勺小东家', 'cook', '古风', 72],
  ['她重新开盘', 'restart', '逆袭', 80],
  ['云渡山狐', 'fox', '奇幻', 66],
  ['早安，合租人', 'flatmates', '甜宠', 68],
  ['第七封来信', 'letter', '悬疑', 60],
  ['外婆的红皮箱', 'suitcase', '家庭', 72],
  ['茶山有雨', 'teaHills', '甜宠', 54],
]

/** A small catalogue in place of the plugin's. */
export const dramas: Drama[] = told.map(([title, poster, type, total], at) => ({
  id: at + 1,
  index: 1,
  groupId: String(at + 1),
  coverImage: posters[`./dramaPosters/${poster}.svg`],
  title,
  type,
  total,
}))

/** How far the user is with a drama. */
export interface Seen {
  episode: number
  /** How far he is with the episode. */
  seconds: number
  /** The episodes that a video has opened. */
  unlocked: number[]
  isLiked?: boolean
  isKept?: boolean
  /** When it was last watched. */
  time: number
}

interface Memory {
  /** So many episodes are free. */
  free: number
  /** So many are unlocked by a video. */
  step: number
  seen: Record<string, Seen>
}

const key = 'phone:dramas'

/** What the plugin keeps on the phone. */
export const memory = (): Memory => ({ free: 1, step: 1, seen: {}, ...readStored(key) as Partial<Memory> | undefined })

export const keep = (change: Partial<Memory>) => uni.setStorageSync(key, { ...memory(), ...change })

export function keepSeen(id: number, change: Partial<Seen>) {
  const { seen } = memory()
  const before = seen[id] ?? { episode: 1, seconds: 0, unlocked: [] }
  keep({ seen: { ...seen, [id]: { ...before, ...change, time: Date.now() } } })
}

/** What was watched, the latest first. */
export function history() {
  const { seen } = memory()
  return dramas.filter(({ id }) => seen[id]).map(drama => ({ ...drama, ...seen[drama.id] })).sort((one, other) => other.time - one.time)
}

export function answerInBrowser(order: DramaOrders[keyof DramaOrders]): DramaAnswer {
  // Only two operations answer with dramas; all others just succeed.
  if (!('page' in order)) return { code: 0 }
  // Suggestions, whose page is picked at random: the catalogue has only one.
  if (!('query' in order)) return { code: 0, list: dramas.slice(0, order.count) }
  const { page, count, query } = order
  return { code: 0, list: dramas.filter(({ title, type }) => `${title}${type}`.includes(query)).slice((page - 1) * count, page * count) }
}
