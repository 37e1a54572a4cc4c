import '../mapPictures'
import { handlers, refuse, slice, userHandlers } from '../operator'
import { people } from '../people'
import { credits, earn } from '../wallet'

/** Who gives envelopes in the user's neighbourhood, and how far north and east of him they lie. */
const giving = [
  { north: 0.0034, east: -0.001, title: '新店开业，见者有份' },
  { north: 0.0021, east: 0.0047, title: '周末来喝咖啡' },
  { north: 0.0011, east: -0.0044, title: '搬家清仓，好物半价' },
  { north: -0.0015, east: 0.0053, title: '给邻居们发个红包' },
  { north: -0.0023, east: 0.002, title: '春晓烘焙请你尝鲜' },
  { north: -0.0029, east: -0.0015, title: '找羽毛球搭子' },
  { north: -0.005, east: 0, title: '祝大家天天开心' },
]

/** What the user has opened, and how often he may still today. */
const openings = slice('mapOpenings', () => ({ opened: [] as number[], left: 3 }))

export const envelopes = handlers({
  postMa_MapRed: ({ number }) => ({ list: giving.map(({ north, east }, at) => ({ id: at + 1, lat: number('lat') + north, lng: number('lng') + east })) }),
  postMa_TerritoryPrice: () => ({ uid: people[0].uid, avatar: people[0].avatar, nickname: people[0].nickname }),
})

export const grabbing = userHandlers({
  postMa_IndexMoney: ({ state }) => ({ balance: credits(state).credit2, user_flag: 0, business_flag: 1 }),
  postMa_SignDetail: ({ state }) => ({ red_surplus_num: openings(state).left }),
  postMa_RedDetail: ({ number }) => {
    const id = number('id')
    const { avatar, nickname } = people[id % people.length]
    return { id, avatar, nickname, title: giving[id - 1]?.title ?? '恭喜发财' }
  },
  postMa_RedReceive: ({ state, number }) => {
    const mine = openings(state)
    if (mine.opened.includes(number('id'))) throw refuse('您已领取过该红包')
    if (!mine.left) throw refuse('今天的红包领取次数已用完', undefined, 300)
    mine.left--
    mine.opened.push(number('id'))
    earn(state, 'credit2', 0.5, '地图红包')
    return null
  },
})
