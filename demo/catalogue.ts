import type { GoodsDetail } from '@/common/endpoints/mall'
import type { Seller } from './mallOrders'
import { cents } from './numbers'
import { goodsPicture, icon } from './pictures'
import type { Level } from './skus'

/** The mall's categories; `icon` names their picture. */
const shelves = {
  fruit: { id: 1, name: '水果生鲜', icon: 'watermelon' },
  snacks: { id: 2, name: '零食饮品', icon: 'cookie' },
  digital: { id: 3, name: '数码家电', icon: 'headphone' },
  beauty: { id: 4, name: '美妆个护', icon: 'lipstick' },
  clothing: { id: 5, name: '服饰鞋包', icon: 'dress' },
  home: { id: 6, name: '居家日用', icon: 'couch-and-lamp' },
  baby: { id: 7, name: '母婴玩具', icon: 'teddy-bear' },
  sport: { id: 8, name: '运动户外', icon: 'soccer-ball' },
}

type Shelf = keyof typeof shelves

/** One goods; everybody who shows or sells goods reads it here. Prices in yuan. */
export interface Goods {
  id: number
  /** 1: the operator's own mall. */
  goods_type: number
  category_id: number
  title: string
  /** The name of its picture, for `goodsPicture` with a variant. */
  picture: string
  main_img: string
  min_price: number
  /** The former price. */
  min_line_price: number
  /** What members pay. */
  level_buy_price: number
  /** What points can cover. */
  min_deduce_price: number
  /** The buyer's rebate in commission and in points. */
  zg_commission_money: number
  zg_commission_point: number
  sale_num: number
  virtual_sale_num: number

  // Of the other malls alone, see malls.ts
  /** What it costs in points, on top of the price. */
  min_points?: number
  order_type?: number
  /** 1: nothing is sent. */
  is_virtual?: number
  seller?: Seller
  levels?: Level[]
  /** What its page tells besides. */
  more?: Partial<GoodsDetail>
}

type Told = [title: string, picture: string, price: number, linePrice: number, memberPrice: number, sales: number]

const told: Record<Shelf, Told[]> = {
  fruit: [
    ['阳山水蜜桃 当季现摘 8 枚礼盒装', 'peach', 39.9, 69, 36.9, 12683],
    ['云南阳光玫瑰葡萄 2 斤 脆甜无籽', 'grapes', 29.9, 45, 27.9, 8340],
    ['烟台红富士苹果 5 斤 一级大果', 'red-apple', 32.8, 49.8, 29.8, 23107],
    ['丹东 99 草莓 奶油味 3 盒装', 'strawberry', 59, 88, 54, 6420],
    ['大连美早樱桃 3 斤 顺丰冷链', 'cherries', 45.9, 68, 42.9, 3516],
    ['新西兰绿心奇异果 12 枚', 'kiwi-fruit', 36.8, 58, 33.8, 5204],
    ['麒麟瓜 沙瓤多汁 约 9 斤', 'watermelon', 26.9, 39.9, 24.9, 9871],
    ['厄瓜多尔白虾 鲜冻 2 斤', 'shrimp', 79.9, 109, 72.9, 2764],
  ],
  snacks: [
    ['手作黄油曲奇 6 罐分享装', 'cookie', 49.9, 79, 45.9, 7315],
    ['燕麦奶茶 0 蔗糖 12 瓶整箱', 'bubble-tea', 66, 96, 59, 4820],
    ['耶加雪菲挂耳咖啡 20 包', 'hot-beverage', 58, 89, 52, 10236],
    ['72% 黑巧克力 海盐味 500g', 'chocolate-bar', 42.8, 66, 38.8, 3968],
    ['爆米花 焦糖味 追剧大桶', 'popcorn', 15.9, 25, 14.5, 15420],
    ['槐花蜂蜜 秦岭原产 1kg', 'honey-pot', 68, 108, 61, 2875],
    ['每日坚果 30 小包 混合口味', 'peanuts', 79.9, 129, 71.9, 18653],
    ['明前龙井 特级 250g 罐装', 'teacup-without-handle', 188, 298, 168, 1426],
  ],
  digital: [
    ['头戴式降噪蓝牙耳机 40 小时续航', 'headphone', 299, 499, 279, 5632],
    ['运动智能手表 血氧心率 双频定位', 'watch', 399, 599, 369, 4187],
    ['机械键盘 87 键 热插拔 静音轴', 'keyboard', 239, 329, 219, 2954],
    ['无线静音鼠标 三模连接', 'computer-mouse', 59, 99, 53, 11208],
    ['拍立得相机 复古款 送 10 张相纸', 'camera', 569, 699, 539, 863],
    ['轻薄笔记本 14 英寸 16G+1T', 'laptop', 4299, 4999, 4199, 412],
    ['复古蓝牙收音机 便携小音箱', 'radio', 129, 199, 118, 3640],
    ['32 英寸高清电视 语音遥控', 'television', 899, 1199, 859, 738],
  ],
  beauty: [
    ['丝绒哑光口红 枫叶红 不沾杯', 'lipstick', 59, 129, 53, 13542],
    ['氨基酸洁面乳 温和不紧绷 120g', 'lotion-bottle', 45, 69, 40, 9210],
    ['樱花护手霜礼盒 5 支装', 'cherry-blossom', 39.9, 68, 35.9, 4821],
    ['声波电动牙刷 4 支刷头', 'toothbrush', 99, 169, 89, 7654],
    ['手工精油皂 薰衣草 3 块', 'soap', 29.9, 49, 26.9, 3187],
    ['可剥指甲油 6 色套装 无味', 'nail-polish', 35, 59, 31, 2690],
    ['随身化妆镜 三档补光', 'mirror', 49, 79, 44, 1985],
    ['便携剃须刀 Type-C 充电', 'razor', 79, 139, 71, 4403],
  ],
  clothing: [
    ['法式碎花连衣裙 收腰显瘦', 'dress', 168, 299, 152, 3275],
    ['重磅纯棉 T 恤 男女同款 3 件', 't-shirt', 99, 159, 89, 16890],
    ['直筒牛仔裤 高腰垂感', 'jeans', 139, 239, 126, 5418],
    ['缓震跑步鞋 轻盈透气', 'running-shoe', 259, 399, 236, 4062],
    ['通勤托特包 大容量 头层牛皮', 'handbag', 329, 529, 299, 1247],
    ['羊绒围巾 素色百搭', 'scarf', 128, 219, 115, 2308],
    ['偏光太阳镜 防紫外线', 'sunglasses', 89, 159, 79, 3751],
    ['中筒棉袜 5 双 抗菌防臭', 'socks', 25.9, 45, 22.9, 21460],
  ],
  home: [
    ['北欧布艺沙发 三人位 可拆洗', 'couch-and-lamp', 1599, 2299, 1499, 326],
    ['抽纸 5 层加厚 24 包整箱', 'roll-of-paper', 39.9, 59.9, 36.9, 32751],
    ['香薰蜡烛 白茶味 送礼盒', 'candle', 49, 79, 44, 2846],
    ['不粘平底锅 28cm 少油烟', 'shallow-pan-of-food', 119, 199, 108, 4519],
    ['防风晴雨伞 十骨自动', 'closed-umbrella', 45, 79, 40, 7823],
    ['多肉绿植 6 盆 带陶瓷盆', 'potted-plant', 36.8, 58, 32.8, 5096],
    ['竹柄扫把 加密软毛 不粘头发', 'broom', 29.9, 49, 26.9, 6137],
    ['家用工具箱 48 件套', 'toolbox', 89, 149, 81, 1972],
  ],
  baby: [
    ['泰迪熊毛绒玩具 60cm 可机洗', 'teddy-bear', 79, 129, 71, 4286],
    ['宽口径玻璃奶瓶 240ml 防胀气', 'baby-bottle', 68, 99, 62, 3920],
    ['1000 片木质拼图 星空', 'puzzle-piece', 59, 89, 53, 2415],
    ['24 色可水洗蜡笔 三角杆', 'crayon', 29.9, 45, 26.9, 8134],
    ['儿童滑板车 三轮闪光', 'kick-scooter', 199, 299, 182, 1764],
    ['沙滩戏水桶 8 件套', 'bucket', 35, 59, 31, 3058],
    ['儿童书包 护脊减负 1-3 年级', 'backpack', 138, 219, 125, 2693],
    ['遥控赛车 四驱越野', 'racing-car', 119, 189, 107, 1851],
  ],
  sport: [
    ['5 号足球 机缝耐磨 送气筒', 'soccer-ball', 79, 129, 71, 3472],
    ['碳素羽毛球拍 对拍 送 3 只球', 'badminton', 129, 199, 117, 4905],
    ['7 号篮球 室内外通用', 'basketball', 89, 149, 81, 5238],
    ['双人露营帐篷 免搭速开', 'tent', 239, 369, 218, 1583],
    ['山地自行车 27 速 铝合金车架', 'bicycle', 1099, 1499, 1039, 274],
    ['登山徒步靴 防水防滑', 'hiking-boot', 289, 459, 263, 1126],
    ['高清浮潜面镜 防雾', 'diving-mask', 99, 159, 89, 897],
    ['碳素钓鱼竿 5.4 米 轻硬', 'fishing-pole', 159, 259, 144, 1690],
  ],
}

function makeGoods(shelf: Shelf, [title, picture, price, linePrice, memberPrice, sales]: Told, at: number): Goods {
  const { id } = shelves[shelf]
  return {
    id: id * 100 + at + 1,
    goods_type: 1,
    category_id: id,
    title,
    picture,
    main_img: goodsPicture(picture),
    min_price: price,
    min_line_price: linePrice,
    level_buy_price: memberPrice,
    min_deduce_price: at % 3 === 0 ? cents(price * 0.1) : 0,
    zg_commission_money: at % 2 === 0 ? cents(price * 0.03) : 0,
    zg_commission_point: at % 4 === 1 ? Math.ceil(price / 10) : 0,
    sale_num: sales,
    virtual_sale_num: 0,
  }
}

/** Every goods of the mall, shelf by shelf. */
export const catalogue = (Object.keys(shelves) as Shelf[])
  .flatMap(shelf => told[shelf].map((goods, at) => makeGoods(shelf, goods, at)))

export const categories = Object.values(shelves).map(({ id, name, icon: picture }) => ({ id, name, image: icon(picture) }))

/** Off the shelf: no list shows it, but old links, carts and orders still name it. */
export const retired = [
  makeGoods('home', ['复古绿罩台灯 黄铜底座', 'light-bulb', 139, 219, 126, 1208], 98),
]

/** What the other malls sell. */
export const elsewhere: Goods[] = []

export const findGoods = (id: number | string) => [...catalogue, ...retired, ...elsewhere].find(goods => goods.id === Number(id))

/** The goods of a category; of all of them for 0. */
export const goodsOf = (categoryId: number) => catalogue.filter(goods => !categoryId || goods.category_id === categoryId)
