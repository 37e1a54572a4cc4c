import type { AffiliateGoods } from '@/common/endpoints/affiliate'
import { cents } from './numbers'
import { goodsPicture } from './pictures'

/** Goods of outside platforms: the same things at four platforms, each with its own prices. */
export interface OutsideGoods extends AffiliateGoods {
  goodsid: string
  /** 1 Taobao, 2 JD, 3 Pinduoduo, 4 Vipshop, 5 Suning, 7 Kuaishou, 8 Douyin. */
  platform: number
  cid: number
  /** The name of its picture, for `goodsPicture` with a variant. */
  picture: string
  price: number
  origin_price: number
  coupon_price: number
  volume: number
}

const sign = (letter: string, colour: string) => `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><rect width="32" height="32" rx="8" fill="${colour}"/><text x="16" y="23" font-size="20" font-weight="700" fill="#fff" text-anchor="middle" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">${letter}</text></svg>`,
)}`

/** `prices` as a part of the usual ones; `off` is what the coupon takes from them. */
interface Platform { logo: string, shop: string, prices: number, off: number, sales: number }

const platforms: (Platform | undefined)[] = [
  { logo: sign('淘', '#ff5000'), shop: '旗舰店', prices: 1, off: 0.2, sales: 1 },
  { logo: sign('京', '#e1251b'), shop: '京东自营店', prices: 1.08, off: 0.15, sales: 0.6 },
  { logo: sign('拼', '#e02e24'), shop: '工厂直营店', prices: 0.86, off: 0.1, sales: 2.4 },
  { logo: sign('唯', '#f10180'), shop: '品牌特卖', prices: 1.2, off: 0.45, sales: 0.3 },
  { logo: sign('苏', '#ffaa00'), shop: '官方旗舰店', prices: 1.1, off: 0.16, sales: 0.4 },
  undefined,
  { logo: sign('快', '#ff4906'), shop: '快手小店', prices: 0.82, off: 0.1, sales: 1.6 },
  { logo: sign('抖', '#161823'), shop: '抖音小店', prices: 0.9, off: 0.12, sales: 1.9 },
]

type Told = [title: string, picture: string, price: number, sales: number, maker: string]

const shelves: { cid: number, title: string, goods: Told[] }[] = [
  {
    cid: 1,
    title: '美食',
    goods: [
      ['手工鲜肉小馄饨 6 袋装 早餐速食', 'dumpling', 59.9, 28400, '灶上花'],
      ['流心奶黄月饼礼盒 8 枚', 'moon-cake', 128, 9600, '桂月'],
      ['海南贵妃芒 5 斤 树上熟', 'mango', 49.9, 15200, '岭南果园'],
      ['法式黄油可颂 12 只 空气炸锅可做', 'croissant', 45.8, 7300, '晨麦'],
      ['生椰拿铁 即饮 10 瓶', 'coconut', 69, 18800, '半山咖啡'],
      ['糖炒板栗仁 每日 7 包', 'chestnut', 35.9, 22100, '燕山'],
      ['关东煮锅底料 5 人份', 'oden', 29.9, 5400, '小火慢炖'],
    ],
  },
  {
    cid: 2,
    title: '服饰',
    goods: [
      ['通勤衬衫女 垂感抗皱 送丝巾', 'womans-clothes', 159, 6800, '简素'],
      ['双面羊毛大衣 中长款 显瘦', 'coat', 699, 2100, '初雪'],
      ['软底单鞋 一脚蹬 久站不累', 'womans-sandal', 139, 11500, '足间'],
      ['短款机车靴 加绒', 'womans-boot', 269, 3900, '足间'],
      ['铝框行李箱 20 寸 可登机', 'luggage', 359, 4700, '远行'],
      ['真丝领带礼盒 商务条纹', 'necktie', 119, 1300, '衡裁'],
      ['棒球帽 软顶遮阳 四季款', 'billed-cap', 49, 17600, '野趣'],
    ],
  },
  {
    cid: 3,
    title: '数码',
    goods: [
      ['65W 氮化镓充电器 三口快充', 'electric-plug', 109, 26700, '轻电'],
      ['20000 毫安充电宝 自带线', 'battery', 129, 31200, '轻电'],
      ['无线游戏手柄 震动 六轴体感', 'video-game', 189, 5800, '玩点'],
      ['家用喷墨打印机 手机直连', 'printer', 499, 2600, '印象'],
      ['天文望远镜 入门级 送星图', 'telescope', 459, 4100, '观星'],
      ['领夹麦克风 一拖二 降噪', 'studio-microphone', 169, 6900, '声临'],
      ['护眼台灯 国 AA 级 无频闪', 'light-bulb', 199, 8800, '明窗'],
    ],
  },
  {
    cid: 4,
    title: '美妆',
    goods: [
      ['玻尿酸保湿乳 敏感肌可用 200ml', 'lotion-bottle', 98, 19400, '润物'],
      ['小羊皮口红 正红色 送刻字', 'lipstick', 139, 8700, '朱颜'],
      ['蓬松控油洗发水 2 瓶', 'shower', 79, 24600, '清野'],
      ['果冻甲油胶 12 色 可剥', 'nail-polish', 69, 5200, '指间'],
      ['珍珠发圈 10 根 不伤发', 'ribbon', 19.9, 40300, '绾绾'],
      ['浴盐球 6 颗 睡前放松', 'bathtub', 59, 3600, '润物'],
      ['便携补妆镜 LED 柔光', 'mirror', 45, 6100, '朱颜'],
    ],
  },
  {
    cid: 5,
    title: '居家',
    goods: [
      ['麦饭石炒锅 32cm 燃气电磁通用', 'cooking', 169, 13900, '灶上花'],
      ['乳胶床垫 5cm 学生宿舍', 'bed', 399, 4400, '好眠'],
      ['人体工学椅 护腰可躺', 'chair', 599, 3700, '坐得住'],
      ['北欧挂画 客厅三联', 'framed-picture', 129, 2500, '空白墙'],
      ['合金筷子 10 双 防霉耐高温', 'chopsticks', 25.9, 36800, '食有器'],
      ['洗碗海绵 20 片 去油不伤锅', 'sponge', 15.9, 52000, '净净'],
      ['藤编收纳篮 三件套', 'basket', 59.9, 7100, '空白墙'],
    ],
  },
  {
    cid: 6,
    title: '母婴',
    goods: [
      ['水彩画笔套装 48 色 可水洗', 'artist-palette', 69, 9900, '小画家'],
      ['儿童轮滑鞋 可调码 全套护具', 'roller-skate', 239, 3300, '野趣'],
      ['益智算盘 珠心算 早教', 'abacus', 39.9, 4800, '小画家'],
      ['绘本 30 册 睡前故事', 'books', 89, 12700, '晚安书屋'],
      ['木质套娃 手绘 5 件', 'nesting-dolls', 58, 1900, '木头人'],
      ['软胶排球 不伤手 送气筒', 'volleyball', 29.9, 6500, '木头人'],
      ['儿童架子鼓 静音款', 'drum', 199, 1500, '玩点'],
    ],
  },
]

export const outsideCategories = [{ cid: 0, title: '精选' }, ...shelves.map(({ cid, title }) => ({ cid, title }))]

/** Prices end in .9, as prices do. */
const priceOf = (amount: number) => amount < 10 ? amount : Math.floor(amount) - 0.1
function makeGoods(platform: number, { logo, shop, prices, off, sales: popularity }: Platform, cid: number, [title, picture, price, sales, maker]: Told, at: number): OutsideGoods {
  const isVipshop = platform === 4
  const origin = priceOf(price * prices * 1.3)
  const saving = Math.floor(origin * off)
  // Some goods have no coupon.
  const coupon = isVipshop || at % 4 === 3 ? 0 : saving
  const final = cents(origin - (isVipshop ? saving : coupon))
  return {
    goodsid: `${platform}${cid}0${at + 1}`,
    platform,
    cid,
    picture,
    title,
    img: goodsPicture(picture),
    logo,
    price: final,
    origin_price: origin,
    coupon_price: coupon,
    discount: isVipshop ? (final / origin * 10).toFixed(1) : '',
    estimated_earnings: cents(final * 0.06),
    estimated_earnings_point: at % 3 === 1 ? Math.ceil(final / 5) : 0,
    volume: Math.round(sales * popularity),
    shop: { title: `${maker}${shop}` },
  }
}

const place = ({ goodsid }: OutsideGoods) => Number(goodsid) * 7919 % 1009

/** All of them, in a mixed order. */
export const outsideGoods = platforms
  .flatMap((platform, at) => platform ? shelves.flatMap(({ cid, goods }) => goods.map((told, index) => makeGoods(at + 1, platform, cid, told, index))) : [])
  .sort((one, other) => place(one) - place(other))

export const outsideGoodsOf = (platform: number, goodsid: string) =>
  outsideGoods.find(goods => goods.platform === platform && goods.goodsid === goodsid)
