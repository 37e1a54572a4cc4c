import Big from 'big.js'
import type { State } from './state'
import { people } from './people'
import { goodsPicture } from './pictures'
import { slice } from './state'
import { timeText } from './wallet'

/** Who has had to do with an envelope: opened it, shared it, or come by a share. */
export interface Guest {
  uid: number
  /** What he found in it. */
  amount?: number
  at: string
}

/** A red envelope on the map, with what its giver wrote. */
export interface MapEnvelope {
  id: number
  /** The giver; 0: the operator himself. */
  uid: number
  category_id: number
  title: string
  /** 1 pictures, their addresses joined by commas; 2 a video. */
  type: number
  content: string
  cover_url: string
  wechat: string
  url_link: string
  url_title: string
  address: string
  phone: string
  /** How many people find something in it, and how much in all. */
  num: number
  red_amount: number
  /** How many may earn by sharing it, and how much in all. */
  share_num: number
  share_amount: number
  /** Who may open it: `sex` -1 anyone, 1 men, 2 women; `area` the code of a city or a county, `range` its name. */
  sex: number
  area: string
  range: string
  created_at: string
  /** How far north and east of the user it lies. */
  north: number
  east: number
  receivers: Guest[]
  sharers: Guest[]
  viewers: Guest[]
  /** Who likes it, and whose favourite it is. */
  likes: number[]
  collects: number[]
}

const guests = (count: number, from = 0, amount?: number): Guest[] => Array.from({ length: count }, (_, at) => {
  const { uid } = people[(from + at) % people.length]
  return { uid, at: timeText(at * 1.7 + 0.4), ...amount && { amount } }
})

const empty = {
  category_id: 1, type: 1, content: '', cover_url: '', wechat: '', url_link: '', url_title: '', address: '', phone: '',
  num: 100, red_amount: 50, share_num: 100, share_amount: 50, sex: -1, area: '', range: '', north: 0, east: 0, sharers: [], viewers: [], collects: [],
}

const pictures = (...names: string[]) => names.map(name => goodsPicture(name)).join()

type Told = Partial<MapEnvelope> & Pick<MapEnvelope, 'uid' | 'title'>

const told: Told[] = [
  { north: 0.0034, east: -0.001, uid: 20002, title: '新店开业，见者有份', content: pictures('bubble-tea', 'cup-with-straw'), address: '滨江区江晖路 58 号', phone: '13900000002' },
  { north: 0.0021, east: 0.0047, uid: 20003, title: '周末来喝咖啡', type: 2, content: goodsPicture('hot-beverage').replace('.svg', '.mp4'), cover_url: goodsPicture('hot-beverage'), wechat: 'yiyi_coffee' },
  { north: 0.0011, east: -0.0044, uid: 20006, title: '搬家清仓，好物半价', content: pictures('couch-and-lamp', 'teddy-bear', 'books'), wechat: 'orange_soda', category_id: 3 },
  { north: -0.0015, east: 0.0053, uid: 0, title: '给邻居们发个红包' },
  {
    north: -0.0023, east: 0.002, uid: 20004, title: '老方面馆搬到春晓路啦！凭这个红包到店，片儿川多加一份笋。', content: pictures('steaming-bowl', 'dumpling', 'pot-of-food'),
    url_link: 'https://example.com/menu', url_title: '看看今天的菜单', address: '滨江区春晓路 126 号', phone: '13900000004', wechat: 'laofang_noodle', red_amount: 88,
  },
  { north: -0.0029, east: -0.0015, uid: 20008, title: '找羽毛球搭子', content: pictures('badminton'), wechat: 'hebiwen', category_id: 2 },
  { north: -0.005, east: 0, uid: 20004, title: '周五晚上男子篮球，还缺两个人', content: pictures('basketball'), phone: '13900000004', sex: 1, category_id: 2 },
]

const mine: Told = {
  uid: 10086, title: '阳台种的番茄熟了，邻居们来摘', content: pictures('tomato', 'potted-plant'), wechat: 'xiaoman_lin', num: 6, red_amount: 3,
  receivers: guests(6, 2, 0.5), sharers: guests(2, 3), viewers: guests(5, 5), likes: people.slice(2, 6).map(({ uid }) => uid),
}

/** One that the user has opened, weeks ago. */
const opened: Told = {
  uid: 20010, title: '搬来三个月，谢谢各位邻居照顾', content: pictures('house-with-garden'), num: 4, red_amount: 2.4,
  receivers: [{ uid: 10086, amount: 0.6, at: timeText(412) }, ...guests(3, 1, 0.6)], likes: [20001, 20002],
}

export const newEnvelope = (id: number, given: Told): MapEnvelope => ({ ...empty, id, created_at: timeText(), receivers: [], likes: [], ...given })

/** Every envelope that was ever given, by its id; with a place on the map while something is left in it. */
export const mapEnvelopes = slice('mapEnvelopes', () => [
  ...told.map((one, at) => newEnvelope(at + 1, {
    ...one,
    created_at: timeText(3 + at * 5),
    receivers: guests(4 + at, at + 4, 0.5),
    viewers: guests(3 + at, at),
    sharers: at === 4 ? [{ uid: 10086, at: timeText(20) }, ...guests(2)] : [],
    likes: people.slice(at, at + 3).map(({ uid }) => uid),
    collects: people.slice(at, at + 1).map(({ uid }) => uid),
  })),
  newEnvelope(21, { ...mine, created_at: timeText(200) }),
  newEnvelope(22, { ...opened, created_at: timeText(415) }),
])

/** What its share link carries: the envelope, who shares it, the tenant. */
export const shareCode = (id: number | string, uid: number | string) => Buffer.from(`${id}_${uid}_1`).toString('base64')

/** What one finds in an envelope. */
export const luckOf = ({ red_amount, num }: MapEnvelope) => Number(Big(red_amount).div(num || 1).round(2, Big.roundDown))

export const isLeft = ({ num, receivers }: MapEnvelope) => receivers.length < num

export const envelopeOf = (state: State, id: number) => mapEnvelopes(state).find(envelope => envelope.id === id)

/** Whom the user follows on the map and in its circle, by uid. */
export const followed = slice('mapFollowed', (): number[] => [20004])
