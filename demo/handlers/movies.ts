import dayjs from 'dayjs'
import type { FilmRow } from '@/common/endpoints/movie'
import { handlers } from '../operator'
import { banner } from '../pictures'

type Told = [name: string, tagline: string, picture: string, ground: [from: string, to: string], ink: string, daysAgo: number]

const told: Told[] = [
  ['钱塘潮起', '一座城的十年', 'water-wave', ['#1e3a8a', '#60a5fa'], '#ffffff', 12],
  ['星海归途', '最后一艘船', 'rocket', ['#0f172a', '#6d28d9'], '#ffffff', 5],
  ['面馆奇缘', '热气里的人间', 'steaming-bowl', ['#fff1d6', '#fdba74'], '#7c2d12', 20],
  ['毛球侦探社', '喵星人出动', 'black-cat', ['#dcfce7', '#4ade80'], '#14532d', 3],
  ['夏日告白', '晚风知道', 'sunflower', ['#fef9c3', '#fb7185'], '#881337', -2],
  ['无声之证', '真相从不说话', 'magnifying-glass-tilted-left', ['#334155', '#94a3b8'], '#ffffff', 9],
  ['小象过河', '全家一起看', 'elephant', ['#e0f2fe', '#38bdf8'], '#0c4a6e', 16],
  ['极速山道', '弯道不减速', 'racing-car', ['#450a0a', '#ef4444'], '#ffffff', -6],
]

/** Films in the cinemas, and some that are on their way there. */
export const films = told.map(([film_name, sub, picture, colours, ink, daysAgo], at) => ({
  film_id: 5001 + at,
  film_name,
  cover: banner({ title: film_name, sub, icons: [picture], colours, ink, ratio: 0.75 }),
  publishDate: dayjs().startOf('day').subtract(daysAgo, 'day').valueOf(),
})) satisfies FilmRow[]

export const filmLists = handlers({
  getMo_mvFilmList: ({ page }) => ({ list: page(films) }),
})
