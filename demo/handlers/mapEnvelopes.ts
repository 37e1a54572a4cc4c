import { handlers, refuse, userHandlers } from '../operator'
import { people } from '../people'
import { earn } from '../wallet'

export const envelopes = handlers({
  postMa_MapRed: ({ number }) => ({ list: [[0.002, 0.001], [-0.003, 0.003], [0.001, -0.004], [-0.002, -0.002]].map(([north, east], id) => ({ id: id + 1, lat: number('lat') + north, lng: number('lng') + east })) }),
  postMa_TerritoryPrice: () => ({ uid: 12, avatar: people[1].avatar, nickname: people[1].nickname }),
})
export const grabbing = userHandlers({
  postMa_IndexMoney: () => ({ balance: '12.50', user_flag: 0, business_flag: 1 }),
  postMa_SignDetail: () => ({ red_surplus_num: 2 }),
  postMa_RedDetail: ({ number }) => ({ id: number('id'), avatar: people[2].avatar, nickname: people[2].nickname, title: '新店开业，见者有份' }),
  postMa_RedReceive: ({ state, number }) => {
    if (number('id') === 4) throw refuse('今天的次数已用完', undefined, 300)
    earn(state, 'credit2', 0.5, '地图红包')
    return null
  },
})
