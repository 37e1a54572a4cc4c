import { bare, handlers } from '../operator'
import { avatar, icon } from '../pictures'
import { regions } from '../regions'

const searchKinds = [
  { type: 99, text: '商城' },
  { type: 98, text: '附近好店' },
  { type: 1, text: '淘宝' },
  { type: 2, text: '京东' },
  { type: 3, text: '拼多多' },
  { type: 4, text: '唯品会' },
  { type: 97, text: '供应链' },
]

interface MapPlace {
  lng: number
  /** Province, city, district and town. */
  region: string[]
  towncode: string
  name: string
  street: string
  number: string
}

const mapPlaces: MapPlace[] = [
  { lng: 120.212, region: ['浙江省', '杭州市', '滨江区', '长河街道'], towncode: '330108002000', name: '江南春晓', street: '江南大道', number: '588号' },
  { lng: 120.1488, region: ['浙江省', '杭州市', '西湖区', '西湖街道'], towncode: '330106010000', name: '西湖', street: '龙井路', number: '1号' },
  { lng: 121.4737, region: ['上海市', '上海市', '黄浦区', '南京东路街道'], towncode: '310101002000', name: '人民广场', street: '人民大道', number: '185号' },
]

/** What the map service says about a position: the place on the demo's map that is nearest. */
function geocode(location: string) {
  const away = ({ lng }: MapPlace) => Math.abs(lng - Number(location.split(',')[0]))
  const { region, towncode, name, street, number } = mapPlaces.reduce((nearest, place) => away(place) < away(nearest) ? place : nearest)
  const [province, city, district, township] = region
  return {
    status: 1,
    info: 'OK',
    regeocode: {
      formatted_address: [...new Set(region), street, number].join(''),
      addressComponent: { province, city, district, township, adcode: towncode.slice(0, 6), towncode, neighborhood: { name }, streetNumber: { street, number } },
    },
  }
}

export const platform = handlers({
  getCo_Sid: ({ session }) => ({ sid: session.sid }),

  getCo_DefaultConfig: ({ state }) => ({
    platform_status: state.switches.maintenance ? 0 : 1,
    platform_close_tips: '系统升级中，预计一小时后恢复',
    platform_use_q: state.switches.quickEntry ? 1 : 0,
    platform_project_name: 'Velmora',
    platform_project_logo: icon('shopping-bags'),
    platform_tel: '400-800-8000',
    avatar: avatar('slightly-smiling-face'),
    audit_version: '',
    search_style: searchKinds.map((kind, sort) => ({ ...kind, status: 1, sort })),
    integral: { name: '积分', icon: icon('coin') },
    balance_rename: '余额',
    commission_rename: '佣金',
    custom_credits_cps: state.switches.rebateChoice ? 1 : 0,
  }),

  postPlatformGetVersion: ({ state }) => version(state.switches.update),
  postPlatformVersion: ({ state }) => version(state.switches.update),

  getAd_Json: () => bare(regions),
  getAd_RegionByLocation: ({ text }) => geocode(text('location')),
})

/** The switch `update` offers a new version; with the value "force" it can't be refused. */
function version(update?: string) {
  return {
    version: update ? '1.1.0' : '1.0.9',
    is_update: update === 'force' ? 1 : 0,
    title: '发现新版本',
    content: '首页打开更快，修复已知问题',
    url: update ? 'https://example.com/app.apk' : '',
    tips: {
      update: { image: icon('rocket'), color: '#ff004c' },
      force_update: { image: icon('rocket'), color: '#ff004c' },
    },
  }
}
