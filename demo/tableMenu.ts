/*
 * Makes the menu from which guests order at a shop's table. The noodle shop has one told in full,
 * built once on loading: first all dishes, then the sets, which look up their parts among the
 * finished dishes by title. Any other shop gets a menu derived from its goods at each call. Dish
 * ids carry the shop, so `findDish` needs nothing else.
 */
import type { ComboDish, TableCategory, TableCombo, TableDish } from '@/common/endpoints/tableOrder'
import { cents } from './numbers'
import { goodsPicture, icon } from './pictures'
import { findShop } from './shops'

interface More {
  /** The specification's name, then each with its price. */
  spec?: [name: string, ...skus: [value: string, price: number][]]
  extras?: string[]
  /** A set: groups of dishes by their titles. */
  groups?: [category: string, ...titles: string[]][]
}
type Told = [title: string, about: string, picture: string, price: number, linePrice: number, more?: More]

/**
 * The first size must cost what the dish itself does, here 16, because `dish` measures the former
 * prices from it.
 */
const noodles: More = { spec: ['份量', ['小碗', 16], ['大碗', 20]], extras: ['加辣', '不要香菜', '少盐', '汤另放'] }

/** What the noodle shop serves. */
const told: [title: string, icon: string, dishes: Told[]][] = [
  ['招牌必点', 'fire', [
    ['招牌雪菜片儿川', '雪菜、笋片、里脊现点现浇，杭州人的第一碗面', 'steaming-bowl', 26.8, 32],
    ['鲜肉大馄饨', '手擀薄皮，虾皮紫菜汤底', 'dumpling', 18, 24, { spec: ['份量', ['10 只', 18], ['15 只', 25]], extras: ['加辣', '不要香菜', '加醋'] }],
    ['双人餐 片儿川配馄饨含两杯酸梅汤', '浇头、甜度都可以自己选', 'bento-box', 78, 96, {
      groups: [['主食', '招牌雪菜片儿川', '拌川', '虾爆鳝面'], ['点心', '鲜肉大馄饨', '荠菜水饺'], ['饮品', '冰镇酸梅汤', '现磨豆浆']],
    }],
    ['油爆河虾', '钱塘江当天活虾，大火快油，壳脆肉甜', 'shrimp', 48, 58],
    ['溏心煎蛋', '现煎流心，加在面上刚好', 'cooking', 4, 5],
  ]],
  ['手工面', 'steaming-bowl', [
    ['拌川', '猪油葱香，拌开了吃', 'curry-rice', 16, 20, noodles],
    ['虾爆鳝面', '鳝片先爆后煨，汤浓面滑', 'steaming-bowl', 36, 45],
  ]],
  ['馄饨水饺', 'dumpling', [['荠菜水饺', '春天收的荠菜，一年都有', 'dumpling', 18, 22]]],
  ['称重时鲜', 'fish', [
    ['白灼基围虾', '按重量点，现称现煮', 'fried-shrimp', 45, 56, { spec: ['重量', ['250 克', 45], ['500 克', 88], ['1000 克', 168]], extras: ['蒜蓉蘸料', '姜醋蘸料'] }],
    ['清蒸江鲈', '活鱼现杀，称重计价', 'tropical-fish', 52, 65, { spec: ['重量', ['约 500 克', 52], ['约 750 克', 76]], extras: ['少盐', '多葱'] }],
  ]],
  ['爽口小菜', 'leafy-green', [['拍黄瓜', '蒜香开胃', 'cucumber', 9, 12], ['盐水花生', '当天煮的', 'peanuts', 8, 10]]],
  ['消暑饮品', 'cup-with-straw', [
    ['冰镇酸梅汤', '乌梅山楂慢熬', 'cup-with-straw', 8, 10, { spec: ['甜度', ['正常糖', 8], ['少糖', 8], ['不加糖', 8]], extras: ['去冰', '加桂花'] }],
    ['现磨豆浆', '早上现磨', 'glass-of-milk', 6, 8],
  ]],
  ['冰粉甜品', 'shaved-ice', []],
]

function dish(id: number, category_id: number, [title, second_title, main_img, price, linePrice, { spec, extras = [] } = {}]: Told): TableDish {
  // A dish without a specification still gets one SKU, with an empty value and the dish's own
  // price. Each SKU's former price keeps the distance of the first: '拌川' costs 16 instead of 20,
  // so the large bowl at 20 is shown against 24.
  const [name, ...skus] = spec ?? ['规格', ['', price]]
  return {
    id, category_id, title, second_title, main_img, min_price: price, min_line_price: linePrice,
    is_multi_spec: spec ? 2 : 1,
    specs: JSON.stringify([{ spec_name: name }]),
    sku_list: skus.map(([spec_value, price], at) => ({ id: id * 10 + at, price, line_price: cents(price + linePrice - skus[0][1]), spec_value })),
    attrs: extras.map((name, at) => ({ id: id * 10 + at, name })),
  }
}

const asPart = ({ id, sku_list, ...rest }: TableDish): ComboDish => ({
  ...rest, sub_goods_id: id, sku_list: sku_list.map(({ id, price, spec_value }) => ({ sku_id: id, price, spec_value })),
})

/**
 * The second dish of the first category becomes 10101. All of these ids stay below 20,000, where
 * those of shop 2 begin.
 */
const noodleDishes = told.flatMap(([, , dishes], at) => dishes.map(([title, about, picture, ...rest], place) =>
  dish(10_000 + (at + 1) * 100 + place, at + 1, [title, about, goodsPicture(picture), ...rest])))

/**
 * A set keeps the id of its plain dish, by which `menuOf` swaps it in. Titles have to match
 * exactly: a part that isn't on the menu is silently left out, and parts appear in the menu's
 * order, not the group's.
 */
const sets = told.flatMap(([, , dishes]) => dishes).flatMap(([title, , , , , more]): TableCombo[] => {
  const base = noodleDishes.find(dish => dish.title === title)
  if (!base || !more?.groups) return []
  return [{
    ...base, is_multi_spec: 3,
    sub_goods: more.groups.map(([category, ...titles]) => ({ category, goods: noodleDishes.filter(({ title }) => titles.includes(title)).map(asPart) })),
  }]
})

/** The menu of a shop; where none is told, it serves at the table what it sells. */
export function menuOf(shopId: number): { categories: TableCategory[], dishes: (TableDish | TableCombo)[] } {
  if (shopId === 1) {
    return {
      categories: told.map(([title, image], at) => ({ id: at + 1, title, image: icon(image) })),
      dishes: noodleDishes.map(dish => sets.find(({ id }) => id === dish.id) ?? dish),
    }
  }
  // Vouchers and goods that cost only points aren't served at the table. An unknown shop gets the
  // category without dishes.
  const sold = findShop(shopId)?.goods.filter(({ isVoucher, price }) => !isVoucher && price) ?? []
  return {
    categories: [{ id: 1, title: '本店招牌', image: icon('fire') }],
    dishes: sold.map(({ id, title, secend_title, main_img, price, line_price }) => dish(id * 100, 1, [title, secend_title, main_img, price, line_price])),
  }
}

/**
 * Other shops' dishes have the goods id times 100, so 20100 is goods 201 of shop 2, and dividing
 * by 10,000 gives that shop.
 */
export const findDish = (id: number) => menuOf(id < 20_000 ? 1 : Math.floor(id / 10_000)).dishes.find(dish => dish.id === id)
