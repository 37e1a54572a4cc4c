/*
 * Holds the demo's local shops, their goods and the categories of both. Compact rows are expanded
 * once, on loading, into the list that all lookups read, and each shop's scene is registered on
 * the way. Ids come from positions: a shop's is its row counted from 1, and a goods id is the
 * shop's times 100 plus its own place, so `findShopGoods` can work out the shop from the goods id
 * alone. Positions are told in metres from `centre` and turned into degrees, which `distanceTo`
 * reverses.
 */
import type { LocalCategory } from '@/common/endpoints/localShop'
import { cents } from './numbers'
import { goodsPicture, icon, shopFront } from './pictures'
import { shopScene } from './shopPictures'

/** The two levels of what a local shop may be; `icon` names the picture. */
const branches = [
  { id: 1, title: '美食', subs: [[11, '面馆小吃', 'steaming-bowl'], [12, '烘焙甜品', 'birthday-cake'], [13, '火锅烧烤', 'pot-of-food'], [14, '咖啡茶饮', 'bubble-tea'], [15, '特色餐厅', 'fork-and-knife-with-plate']] },
  { id: 2, title: '休闲娱乐', subs: [[21, '足疗按摩', 'foot'], [22, '唱歌桌游', 'microphone'], [23, '运动健身', 'badminton']] },
  { id: 3, title: '酒店民宿', subs: [[31, '商务酒店', 'hotel'], [32, '江景民宿', 'house-with-garden']] },
  { id: 4, title: '景点门票', subs: [[41, '乐园', 'ferris-wheel'], [42, '展馆', 'classical-building']] },
  { id: 5, title: '丽人', subs: [[51, '美发', 'scissors'], [52, '美甲美睫', 'nail-polish']] },
  { id: 6, title: '医药健康', subs: [[61, '药店', 'pill'], [62, '口腔体检', 'tooth']] },
  { id: 7, title: '生活服务', subs: [[71, '宠物', 'dog-face'], [72, '洗衣洗鞋', 'basket']] },
] satisfies { id: number, title: string, subs: [id: number, title: string, icon: string][] }[]

export const shopCategories = branches.map(({ id, title, subs }) => ({
  id, title, subs: subs.map(([id, title, picture]) => ({ id, title, image: icon(picture) })),
}))

/**
 * `fits` is for sorting only; `goodsCategories` leaves it out of what it returns.
 */
interface Shelf { id: number, title: string, fits: RegExp }

/** What restaurants sort their goods into, by words in the title; the first that fits counts. */
const shelves: (Shelf & { subs: Shelf[] })[] = [
  { id: 2, title: '代金券', fits: /代金券/, subs: [] },
  { id: 1, title: '到店套餐', fits: /./, subs: [{ id: 11, title: '双人餐', fits: /双人|两/ }, { id: 13, title: '多人聚餐', fits: /[三四]人/ }, { id: 12, title: '单人餐', fits: /./ }] },
]

function shelfOf(title: string) {
  // Order decides, because `/./` fits any ordinary title: vouchers have to be tested before the
  // sets, and the single meal comes last among the lower shelves. The fallback is for a title
  // without any character, which not even `/./` fits.
  const shelf = shelves.find(({ fits }) => fits.test(title)) ?? shelves[1]
  // '东坡肉四人餐' gives [1, 13], and '50 元代金券' gives [2, undefined], as the voucher shelf has no lower
  // ones.
  return [shelf.id, shelf.subs.find(({ fits }) => fits.test(title))?.id]
}

/** The categories of a shop that has some. */
export const goodsCategories = ({ branch_id }: Shop): LocalCategory[] => branch_id === 1
  ? [...shelves].reverse().map(({ id, title, subs }) => ({ id, title, subs: subs.map(({ id, title }) => ({ id, title })) }))
  : []

/** What a shop sells: dishes and sets, or vouchers that are worth their former price there. */
export interface ShopGoods {
  /**
   * Shop id times 100 plus the place from 1: the fourth goods of shop 1 is 104. A shop can
   * therefore have 99 goods at most before its ids run into the next shop's.
   */
  id: number
  shop_id: number
  /**
   * Follows from the picture being 'ticket', not from the title; the second title depends on the
   * same test.
   */
  isVoucher: boolean
  /** The shelves it lies on, upper and lower. */
  shelves: (number | undefined)[]
  title: string
  secend_title: string
  main_img: string
  /** In yuan, and in points on top. */
  price: number
  /**
   * 0 unless the row names points. A goods may cost points alone: '现泡果茶' has a price of 0 and 300
   * points.
   */
  point_price: number
  line_price: number
  /**
   * The shop's sales divided by the goods' place: 3260 gives 3260, 1630, 1087 and so on, so the
   * first always leads.
   */
  total_sale_count: number
  /** The buyer's rebate in commission and in points. */
  zg_commission_money: number
  /**
   * Only a shop's second goods gives points, a fifth of its price rounded up: 15.8 gives 4. The
   * first, third and fifth give 5 % in money instead, and a fourth gives neither.
   */
  zg_commission_point: number
}

/** A local shop near the place where the demo's phone is; everybody who shows shops reads them here. */
export interface Shop {
  id: number
  /** On the upper and on the lower level. */
  branch_id: number
  category_id: number
  merchant_name: string
  logo: string
  /**
   * Shows the shop's own icon beside that of its second goods, so each row needs at least two
   * goods, or building the list throws.
   */
  bg_image: string
  /**
   * False only where the row says ''. A row without hours is open.
   */
  isOpen: boolean
  stars: number
  /** Per person. */
  consumption: number
  /** What is given back of a payment at the counter, in per cent; 0: nothing. */
  rate: number
  /**
   * A closed shop still has hours here, since '' falls back to the usual ones just as missing
   * hours do: 10:00-21:30 for categories below 20, 09:00-22:00 for the others.
   */
  open_time: string
  mobile: string
  shop_address_info: string
  lat: number
  lng: number
  goods: ShopGoods[]
}

/**
 * `points` are charged on top of `price`, and `linePrice` is the former price, which for a voucher
 * is what it is worth.
 */
type ToldGoods = [title: string, picture: string, price: number, linePrice: number, points?: number]
/** `hours`: where they aren't the usual ones; '': the shop is closed for now. */
type ToldShop = [
  category: number, name: string, picture: string, perHead: number, stars: number, rate: number,
  address: string, metresNorth: number, metresEast: number, sales: number, goods: ToldGoods[], hours?: string,
]

/**
 * Add shops at the end: a row put in between shifts the ids of all that follow, and the table menu
 * relies on the noodle shop being number 1. The tens of the category must be one of the ids in
 * `branches`, as `branch_id` is cut from it: 11 belongs to 1.
 */
const told: ToldShop[] = [
  [11, '老方记手工面馆', 'steaming-bowl', 28, 4.9, 5, '江南大道 1088 号', 240, -210, 3260, [['招牌片儿川双人餐', 'steaming-bowl', 39.9, 58], ['鲜肉大馄饨 + 卤蛋', 'dumpling', 15.8, 24], ['50 元代金券', 'ticket', 42, 50], ['虾爆鳝面双人餐', 'shrimp', 36, 78, 100], ['猪肝拌川双人餐', 'curry-rice', 42, 66]]],
  [12, '拾光烘焙', 'birthday-cake', 35, 4.8, 3, '滨盛路 1777 号', -380, 410, 2180, [['6 寸草莓奶油蛋糕', 'shortcake', 98, 158], ['可颂 + 拿铁早餐', 'croissant', 19.9, 32], ['手工曲奇一罐', 'cookie', 29.9, 45, 100]]],
  [21, '江南足道', 'foot', 98, 4.7, 0, '江晖路 1930 号', 900, 790, 1240, [['60 分钟经典足疗', 'foot', 98, 168], ['双人足疗 + 茶点', 'teapot', 188, 336], ['12 人团建包场', 'sparkles', 1580, 2688]]],
  [13, '蜀九香老火锅', 'pot-of-food', 92, 4.8, 4, '江汉路 1785 号', -620, -530, 4520, [['双人毛肚套餐', 'pot-of-food', 158, 246], ['四人欢聚套餐', 'cut-of-meat', 299, 458], ['100 元代金券', 'ticket', 85, 100]]],
  [14, '半日闲咖啡', 'hot-beverage', 26, 4.6, 2, '长河路 475 号', 130, 520, 5870, [['手冲单品一杯', 'hot-beverage', 22, 36], ['生椰拿铁 + 贝果', 'bagel', 29.9, 45], ['现泡果茶', 'tropical-drink', 0, 18, 300]]],
  [11, '山城小锅米线', 'curry-rice', 26, 4.5, 0, '滨康路 568 号', -980, 260, 2890, [['小锅米线 + 冰粉', 'curry-rice', 22.8, 35], ['酸辣粉单人餐', 'hot-pepper', 14.9, 22]]],
  [15, '一寸寿司', 'sushi', 58, 4.7, 3, '江陵路 2028 号', 1350, -460, 1960, [['三文鱼寿司拼盘', 'sushi', 68, 108], ['天妇罗定食', 'fried-shrimp', 45.9, 66], ['味噌拉面', 'steaming-bowl', 32, 46]]],
  [15, '芝士就是披萨', 'pizza', 49, 4.6, 0, '网商路 599 号', 760, 1280, 3310, [['9 寸榴莲披萨', 'pizza', 59, 89], ['意面 + 汤双人餐', 'spaghetti', 88, 136]]],
  [14, '茶百味 江南大道店', 'bubble-tea', 16, 4.4, 0, '江南大道 588 号', -150, -860, 9820, [['招牌奶茶两杯', 'bubble-tea', 19.9, 32], ['鲜榨西瓜汁', 'watermelon', 9.9, 16]], '10:00-24:00'],
  [15, '轻盐沙拉', 'green-salad', 38, 4.6, 2, '秋溢路 288 号', 1720, 640, 1430, [['牛油果鸡胸沙拉', 'green-salad', 29.9, 42], ['全麦三明治', 'sandwich', 18.8, 28]]],
  [13, '胖哥炭火烧烤', 'meat-on-bone', 76, 4.5, 3, '西兴路 1819 号', -1840, -720, 2670, [['羊肉串 20 串', 'meat-on-bone', 69, 110], ['小龙虾 3 斤', 'lobster', 128, 218], ['精酿啤酒两扎', 'clinking-beer-mugs', 39, 68]]],
  [15, '外婆家常菜', 'cooked-rice', 55, 4.8, 4, '星光大道 2 期 3 楼', 2140, -1180, 6240, [['东坡肉四人餐', 'shallow-pan-of-food', 198, 298], ['龙井虾仁', 'shrimp', 58, 88]]],
  [12, '云朵冰淇淋', 'soft-ice-cream', 22, 4.5, 0, '滨文路 426 号', -2320, 930, 1780, [['双球冰淇淋', 'ice-cream', 16.8, 28], ['华夫饼 + 冰淇淋', 'waffle', 25.9, 39]]],
  [22, '麦浪 KTV', 'microphone', 68, 4.4, 0, '江南大道 228 号', 310, -2460, 980, [['中包欢唱 4 小时', 'microphone', 99, 288], ['桌游畅玩一晚上', 'game-die', 39, 68]], '18:00-02:00'],
  [23, '飞羽羽毛球馆', 'badminton', 40, 4.7, 2, '闻涛路 2999 号', 2680, 350, 1120, [['单片场地 2 小时', 'badminton', 80, 120], ['私教体验课', 'running-shoe', 99, 299]]],
  [31, '江畔商务酒店', 'hotel', 328, 4.6, 0, '闻涛路 1688 号', 1960, 1740, 760, [['江景大床房含双早', 'bed', 328, 498], ['4 小时钟点房', 'hotel', 118, 180]]],
  [32, '白塔山居民宿', 'house-with-garden', 458, 4.9, 0, '之江路 88 号', 4210, -2250, 320, [['庭院亲子房含早餐', 'house-with-garden', 458, 688], ['下午茶两位', 'teapot', 98, 168]]],
  [41, '钱塘水上乐园', 'ferris-wheel', 180, 4.7, 0, '湘湖路 3333 号', -5120, 2870, 2450, [['成人日场票', 'admission-tickets', 158, 220], ['一大一小亲子票', 'ferris-wheel', 228, 330]]],
  [42, '海洋奇遇馆', 'dolphin', 120, 4.5, 0, '风情大道 2555 号', -4460, 3520, 1890, [['成人票', 'dolphin', 118, 160], ['企鹅喂食体验', 'penguin', 68, 98]]],
  [51, '剪爱造型', 'scissors', 88, 4.6, 3, '江虹路 611 号', 560, 180, 1360, [['洗剪吹一次', 'scissors', 58, 98], ['染烫二选一', 'sparkles', 268, 598]]],
  [52, '指尖花园', 'nail-polish', 128, 4.8, 0, '物联网街 451 号', 1080, -1090, 870, [['纯色美甲 + 护理', 'nail-polish', 88, 168], ['睫毛嫁接', 'eye', 128, 268]]],
  [61, '康宁大药房', 'pill', 45, 4.7, 2, '滨安路 1180 号', -290, 140, 4120, [['家庭常备药箱', 'adhesive-bandage', 69, 108], ['维生素 C 两瓶', 'tangerine', 39.9, 68, 50]]],
  [62, '微笑口腔', 'tooth', 160, 4.9, 0, '丹枫路 788 号', 840, -370, 1540, [['超声波洁牙', 'tooth', 99, 298], ['儿童涂氟', 'toothbrush', 128, 260]], '09:00-24:00'],
  [71, '毛球宠物生活馆', 'dog-face', 85, 4.8, 3, '江晖路 1772 号', 470, 1010, 1070, [['小型犬洗护', 'poodle', 68, 128], ['猫咪寄养一天', 'black-cat', 58, 88]]],
  [72, '净衣社', 'basket', 30, 4.5, 0, '月明路 567 号', -710, 690, 2360, [['衣物任洗 3 件', 't-shirt', 49.9, 90], ['运动鞋精洗', 'running-shoe', 19.9, 35]], ''],
]

/** The demo's phone is here, in Hangzhou's Binjiang. */
const centre = { lat: 30.2084, lng: 120.212 }
/**
 * A degree of longitude is shorter here because it shrinks with the cosine of the latitude:
 * 111,000 × cos 30.2° is about 96,000. Both directions use the same figures, so 240 m north and
 * 210 m west come back as 319 m, shown as "320m".
 */
const metresPerDegree = { lat: 111_000, lng: 96_000 }

export const shops = told.map(([category_id, merchant_name, picture, consumption, stars, rate, street, north, east, sales, goods, hours], at): Shop => {
  const id = at + 1
  return {
    id,
    branch_id: Math.floor(category_id / 10),
    category_id,
    merchant_name,
    logo: shopFront(picture),
    bg_image: shopScene(picture, goods[1][1]),
    isOpen: hours !== '',
    stars,
    consumption,
    rate,
    open_time: hours || (category_id < 20 ? '10:00-21:30' : '09:00-22:00'),
    mobile: `0571-8866${1000 + id}`,
    shop_address_info: `滨江区${street}`,
    lat: centre.lat + north / metresPerDegree.lat,
    lng: centre.lng + east / metresPerDegree.lng,
    goods: goods.map(([title, picture, price, line_price, point_price = 0], place) => ({
      id: id * 100 + place + 1,
      shop_id: id,
      isVoucher: picture === 'ticket',
      shelves: shelfOf(title),
      title,
      secend_title: picture === 'ticket' ? '全场通用，可叠加' : '免预约，过期自动退',
      main_img: goodsPicture(picture),
      price,
      point_price,
      line_price,
      total_sale_count: Math.round(sales / (place + 1)),
      zg_commission_money: place % 2 ? 0 : cents(price * 0.05),
      zg_commission_point: place === 1 ? Math.ceil(price / 5) : 0,
    })),
  }
})

/** Metres from a place to a shop. */
export const distanceTo = ({ lat, lng }: Shop, from = centre) =>
  Math.round(Math.hypot((lat - from.lat) * metresPerDegree.lat, (lng - from.lng) * metresPerDegree.lng))

/** "320m", "1.2km" */
export const distanceText = (metres: number) => metres < 995 ? `${Math.round(metres / 10) * 10}m` : `${(metres / 1000).toFixed(1)}km`

/**
 * Ids may come as text, hence `Number`; text that is no number matches nothing and gives
 * undefined.
 */
export const findShop = (id: number | string) => shops.find(shop => shop.id === Number(id))

/** A goods with its shop. */
export function findShopGoods(id: number | string) {
  // Cuts off the goods' place: 104 leads to shop 1. If either the shop or the goods is unknown,
  // the result is undefined.
  const shop = findShop(Math.floor(Number(id) / 100))
  const goods = shop?.goods.find(goods => goods.id === Number(id))
  return shop && goods && { shop, goods }
}
