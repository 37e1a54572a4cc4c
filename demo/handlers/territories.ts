import dayjs from 'dayjs'
import { handlers, refuse, slice, userHandlers } from '../operator'
import { me, people } from '../people'
import { banner } from '../pictures'
import type { State } from '../state'
import { earn, pay } from '../wallet'

interface Land {
  /** The county's code. */
  id: number
  price: number
  uid: number | ''
  content: string
}

const binjiang: Land = { id: 330108, price: 388, uid: people[0].uid, content: banner({ title: '滨江欢迎你', sub: '周舟和邻居们', icons: ['cityscape', 'bridge-at-night'], colours: ['#dcefff', '#ffe1ea'], ratio: 2.14 }) }

const lands = slice('territories', (): Record<string, Land> => ({ 330108: { ...binjiang } }))
const landOf = (state: State, area: number) => lands(state)[area] ??= { id: area, price: 188, uid: '', content: '' }
const orders = slice('territoryOrders', (): Record<string, number> => ({}))

function own(state: State, area: number) {
  const land = landOf(state, area)
  if (land.uid !== me(state).uid) throw refuse('您还不是该领地的领主')
  return land
}

const rules = `<h3>领主权益</h3><p>每个区县只有一位领主。领主的头像和昵称会显示在红包地图上，并可以张贴一幅公告牌。</p>
<h3>如何成为领主</h3><p>按当前价格买下领地即可。其他用户也可以按同样的价格接手。</p>
<h3>出售领地</h3><p>领主可以随时出售领地，所得存入余额，公告牌同时撤下。</p>`

const agreement = '<p>领主应遵守平台公约：公告牌内容真实、合法，不张贴他人隐私。违反公约的公告牌会被撤下，领主资格可能被收回。</p><p>购买领地即表示同意本协议。</p>'

export const territories = handlers({
  postMa_TerritoryPrice: ({ state, number }) => {
    const land = landOf(state, number('area'))
    const { avatar = '', nickname = '' } = land.uid === me(state).uid ? me(state) : people.find(({ uid }) => uid === land.uid) ?? {}
    return { ...land, avatar, nickname }
  },
  postMa_TerritoryRule: ({ number }) => ({ content: number('type') === 2 ? agreement : rules }),
})

export const lordship = userHandlers({
  postMa_TerritoryPlaceOrder: ({ state, number }) => {
    const land = landOf(state, number('area'))
    if (land.uid === me(state).uid) throw refuse('您已经是该领地的领主')
    if (land.price !== number('price')) throw refuse('领地价格已更新，请刷新后再试')
    const order_no = `LD${dayjs().format('YYYYMMDDHHmmss')}${Object.keys(orders(state)).length}`
    orders(state)[order_no] = land.id
    return { order_no }
  },
  postMa_TerritoryHandlePay: (call) => {
    const { state, text } = call
    if (!orders(state)[text('order_no')]) throw refuse('订单不存在')
    const land = landOf(state, orders(state)[text('order_no')])
    return pay(call, {
      amount: land.price, what: '购买领地', paid: () => {
        delete orders(state)[text('order_no')]
        Object.assign(land, { uid: me(state).uid, content: '' })
      },
    })
  },
  postMa_TerritorySale: ({ state, number }) => {
    const land = own(state, number('id'))
    earn(state, 'credit2', land.price, '出售领地')
    Object.assign(land, { uid: '', content: '' })
    return null
  },
  postMa_TerritoryBoard: ({ state, number, text }) => {
    own(state, number('id')).content = text('content')
    return null
  },
})
