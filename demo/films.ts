/*
 * Makes up the cinema programme: films, cinemas and the showings that join them. Films and cinemas
 * are fixed tables whose ids come from their position, while showings are stored nowhere.
 * `showingsOf` goes through the coming days and start times, lets `hash` decide which of them take
 * place, and has `showingOf` work out each from its number alone. So the same number leads to the
 * same hall, time and price on every call, as long as the tables keep their order.
 */
import dayjs from 'dayjs'
import { $config } from '@/common/config'
import type { Film } from '@/common/endpoints/movie'
import './moviePictures'
import { banner, servicePictures } from './pictures'

// What runs in the cinemas.

const posters: Record<string, string> = import.meta.glob('./posters/*.svg', { query: '?raw', import: 'default', eager: true })

/**
 * Registers the drawing and returns the address it is to be fetched by, so a row of the table
 * below does both at once. The file is looked up only when the picture is drawn; a misspelt name
 * shows up then, not on loading.
 */
function poster(name: string) {
  servicePictures[`film-${name}`] = () => posters[`./posters/${name}.svg`]
  return `${$config.img_url_service}films/film-${name}.svg`
}

/**
 * A `daysAgo` below 0 lies ahead: -2 is a film that opens the day after tomorrow.
 */
type Told = [name: string, cover: string, daysAgo: number, score: number, duration: number, type: string, director: string, cast: string, introduction: string]

const drawn = (title: string, sub: string, icon: string, colours: [string, string], ink = '#ffffff') =>
  banner({ title, sub, icons: [icon], colours, ink, ratio: 0.75 })

/**
 * The position makes the id, 5001 for the first row, and the id goes into the numbers of showings
 * and the choice of hall. New films belong at the end.
 */
const told: Told[] = [
  ['云上灯塔', poster('lighthouse'), 6, 9.2, 132, '动画/奇幻', '顾南枝', '沈一舟,许知夏,陆小满', '云海之上有一座从不熄灭的灯塔。守塔人的孙女第一次独自点灯那晚，一艘迷路的船驶出了云层。'],
  ['深蓝来信', poster('whale'), 11, 8.6, 108, '冒险/家庭', '程以安', '孟听澜,方知行', '一头鲸鱼把漂流瓶送回了二十年前写信的人手里。父女俩出海，去找那个没有写完的地址。'],
  ['月面邮差', poster('moon'), 3, 8.9, 121, '科幻/喜剧', '韩舟', '宋喜,魏来', '月球上唯一的邮差每天走同一条路，直到有一天，信箱里多了一封寄给他自己的信。'],
  ['屋顶有猫', poster('cat'), 18, 8.1, 96, '剧情/生活', '叶小川', '林见鹿,老方', '老城区要拆了，屋顶上的猫不肯走。七户人家为了它，第一次坐到了一张桌子边。'],
  ['开往初雪', poster('train'), 9, 0, 115, '爱情', '白露', '江一白,苏沐', '末班慢车在初雪里停了一夜，车上的两个人交换了各自要去见的人的故事。'],
  ['钱塘潮起', drawn('钱塘潮起', '一座城的十年', 'water-wave', ['#1e3a8a', '#60a5fa']), 12, 8.3, 128, '剧情', '周平', '何远,柳依', '三个年轻人和一座城市的十年。'],
  ['星海归途', drawn('星海归途', '最后一艘船', 'rocket', ['#0f172a', '#6d28d9']), 5, 8.7, 140, '科幻', '陈屿', '吴限,姜河', '最后一艘船载着所有人的名字，踏上回家的路。'],
  ['面馆奇缘', drawn('面馆奇缘', '热气里的人间', 'steaming-bowl', ['#fff1d6', '#fdba74'], '#7c2d12'), 20, 7.9, 99, '喜剧', '老方', '方圆,米多', '一碗面，一条街，一屋子人。'],
  ['毛球侦探社', drawn('毛球侦探社', '喵星人出动', 'black-cat', ['#dcfce7', '#4ade80'], '#14532d'), 3, 8.4, 92, '动画', '米粒', '团团,圆圆', '小区里最小的侦探，接到了最大的案子。'],
  ['夏日告白', drawn('夏日告白', '晚风知道', 'sunflower', ['#fef9c3', '#fb7185'], '#881337'), -2, 0, 104, '爱情', '林晚', '夏初,顾北', '晚风知道他想说什么。'],
  ['无声之证', drawn('无声之证', '真相从不说话', 'magnifying-glass-tilted-left', ['#334155', '#94a3b8']), 9, 8.2, 118, '悬疑', '沈默', '秦川,杜若', '唯一的目击者，不会说话。'],
  ['小象过河', drawn('小象过河', '全家一起看', 'elephant', ['#e0f2fe', '#38bdf8'], '#0c4a6e'), 16, 8, 86, '动画/家庭', '阿柚', '豆豆,西西', '过了这条河，就到家了。'],
  ['极速山道', drawn('极速山道', '弯道不减速', 'racing-car', ['#450a0a', '#ef4444']), -6, 0, 110, '动作', '雷鸣', '高山,路远', '三十六道弯，一次机会。'],
]

/** Films in the cinemas, and some that are on their way there. */
export const films = told.map(([film_name, cover, daysAgo, score, duration, type, director, cast, introduction], at): Film => ({
  film_id: 5001 + at,
  film_name,
  cover,
  publishDate: dayjs().startOf('day').subtract(daysAgo, 'day').valueOf(),
  score,
  duration,
  type,
  director,
  cast,
  introduction,
}))

/**
 * `extra` raises both prices: 7 makes the market price 42.9 and the ticket 50 + round(9.8) = 60.
 */
type Hall = [name: string, extra: number, plan: string[]]

/** 's' a seat, 'LR' a sofa for two, '.' an aisle. */
const common = ['.ssssssss.', ...Array.from({ length: 8 }, () => 'ssssssssss'), 'LRLRLRLRLR']
/**
 * All rows of a plan are equally long, here 16 signs with the aisles counted, so that seats stand
 * in columns. An `L` needs its `R` right after it.
 */
const wide = ['...ssssssssss...', ...Array.from({ length: 10 }, () => 'sss.ssssssss.sss'), 'LRLR.LRLRLR.LRLR']

const small = [...Array.from({ length: 4 }, () => 'ssssss'), 'LRLRLR']

/**
 * Halls are picked by their index, so another order or one more hall moves showings to other halls
 * and prices.
 */
const halls: Hall[] = [['2号厅', 0, common], ['4号激光厅', 7, common], ['1号巨幕厅', 17, wide]]
/** One cinema has a small hall as well. */
const hallsOf = (cinemaId: number): Hall[] => cinemaId === 305 ? [['5号沙发厅', 24, small], ...halls] : halls

type ToldCinema = [name: string, address: string, lat: number, lng: number]

/**
 * Ids count from 301 in this order. The fifth, 305, is the one with the small hall, and whichever
 * stands last counts as closed.
 */
const places: ToldCinema[] = [
  ['光影里影城（滨江店）', '滨江区江南大道228号星光天地5楼', 30.2075, 120.2103],
  ['蓝鲸国际影城', '滨江区滨盛路1509号天街4楼', 30.2141, 120.2206],
  ['江岸巨幕影院', '滨江区闻涛路88号江岸广场3楼', 30.2198, 120.2037],
  ['白日梦影院（长河店）', '滨江区长河路360号', 30.1926, 120.1958],
  ['小满剧场影院', '滨江区西兴街道官河路17号', 30.1873, 120.2234],
  ['星幕影城（奥体店）', '萧山区飞虹路3号奥体中心B1', 30.2291, 120.2368],
  ['月台影院', '上城区婺江路217号', 30.2436, 120.2122],
  ['湖滨艺术影院', '上城区延安路98号6楼', 30.2519, 120.1641],
  ['老电影院', '上城区中山中路42号', 30.2402, 120.1705],
  ['银河汇影城', '拱墅区湖墅南路271号', 30.2783, 120.1589],
  ['青藤影城', '西湖区文三路508号', 30.2757, 120.1302],
  ['运河畔影院', '拱墅区丽水路58号', 30.3192, 120.1411],
]

export const cinemas = places.map(([cinema_name, address, latitude, longitude], at) => ({ cinema_id: 301 + at, cinema_name, address, latitude, longitude }))

/** The last of them is being rebuilt. */
export const isClosed = (cinema: { cinema_id: number }) => cinema.cinema_id === 301 + places.length - 1

/** A number below 9973 that looks like chance, and is the same each time. */
export function hash(text: string) {
  // `Math.imul` keeps the product within 32 bits; plain multiplication would lose the low digits.
  const mixed = [...text].reduce((sum, letter) => Math.imul(sum ^ letter.charCodeAt(0), 16777619), 2166136261)
  // `>>> 0` makes the number unsigned first, since the remainder of a negative one would be
  // negative.
  return ((mixed ^ mixed >>> 15) >>> 0) % 9973
}

/**
 * The index of a time is the last part of a showing's number. Hours and minutes are cut out by
 * place, so both need two digits.
 */
const starts = ['10:20', '12:45', '14:10', '16:35', '18:05', '19:40', '20:30', '22:05', '23:10']

/** A showing is known by all that it is made of: cinema, film, day, hour. */
export function showingOf(no: string) {
  // `301-5001-20250131-0` gives four numbers. An unknown cinema, film or start time yields
  // undefined; whether the showing takes place or is past is decided in `showingsOf`.
  const [cinemaId, filmId, day, at] = no.split('-').map(Number)
  const cinema = cinemas.find(({ cinema_id }) => cinema_id === cinemaId)
  const film = films.find(({ film_id }) => film_id === filmId)
  if (!cinema || !film || !starts[at]) return undefined
  // 301 + 5001 + 0 = 5302 leaves 1 when divided by 3 halls, hence the second one, with an extra of
  // 7.
  const [hallName, extra, plan] = hallsOf(cinemaId)[(cinemaId + filmId + at) % hallsOf(cinemaId).length]
  // The day goes back into a text because dayjs would take a number for milliseconds.
  const start = dayjs(`${day}`).add(Number(starts[at].slice(0, 2)), 'hour').add(Number(starts[at].slice(3)), 'minute')
  // The end may fall on the next day: 132 minutes from 23:10 last until 01:22.
  return { no, cinema, film, hallName, plan, start, end: start.add(Number(film.duration), 'minute'), marketPrice: 35.9 + extra, ticketPrice: 50 + Math.round(extra * 1.4) }
}

/** The coming days' showings of a film, the past ones left out. */
export function showingsOf(cinemaId: number, filmId: number) {
  // Today and five more days. A day without showings is dropped, as today is once its last start
  // has passed.
  return Array.from({ length: 6 }, (_, later) => {
    const day = dayjs().startOf('day').add(later, 'day')
    const showings = starts.flatMap((_, at) => {
      const no = `${cinemaId}-${filmId}-${day.format('YYYYMMDD')}-${at}`
      // A hash divisible by 3 means no showing, so about two in three take place, and the same
      // ones on each call.
      const showing = hash(no) % 3 ? showingOf(no) : undefined
      return showing?.start.isAfter(dayjs()) ? [showing] : []
    })
    // At noon it is the same day for phones some hours off.
    return { date: day.add(12, 'hour').unix(), showings }
  }).filter(({ showings }) => showings.length)
}
