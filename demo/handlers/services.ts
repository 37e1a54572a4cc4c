import type { ServiceRow } from '@/common/endpoints/homeService'
import { handlers } from '../operator'
import { goodsPicture, icon } from '../pictures'

/** First-level categories of home services. */
export const serviceCategories = [
  { id: 1, name: '保洁', image: icon('broom') },
  { id: 2, name: '家电清洗', image: icon('snowflake') },
  { id: 3, name: '维修安装', image: icon('toolbox') },
  { id: 4, name: '搬家收纳', image: icon('package') },
]

/** A service that is booked for a time and done at home. */
export interface Service extends ServiceRow {
  id: number
  category_id: number
}

type Told = [category: number, title: string, picture: string, price: number, unit: string, isFrom: boolean, praise: number, sales: number]

const told: Told[] = [
  [1, '日常保洁 2 小时 自带工具', 'broom', 89, '次', true, 99, 18420],
  [1, '深度保洁 厨房卫生间全拆洗', 'bubbles', 268, '次', true, 98, 6310],
  [1, '擦玻璃 高层双面', 'window', 12, '平方米', false, 97, 4270],
  [1, '新居开荒保洁', 'house-with-garden', 8, '平方米', false, 98, 2890],
  [2, '空调清洗 挂机高温蒸汽', 'snowflake', 79, '台', true, 99, 12860],
  [2, '油烟机深度清洗 免拆装', 'fire', 128, '台', false, 98, 7540],
  [2, '洗衣机拆洗 除菌除味', 'bubbles', 119, '台', true, 97, 5120],
  [2, '冰箱清洗 除霜除味', 'ice', 99, '台', false, 98, 1960],
  [3, '灯具安装 含旧灯拆除', 'light-bulb', 45, '盏', true, 98, 3380],
  [3, '水管漏水上门检修', 'droplet', 39, '次', true, 96, 8210],
  [3, '开锁换锁 公安备案', 'locked-with-key', 120, '次', true, 99, 2740],
  [3, '家具拼装 电视柜衣柜', 'hammer-and-wrench', 80, '件', true, 97, 1450],
  [4, '同城搬家 小型货车', 'delivery-truck', 198, '趟', true, 98, 5630],
  [4, '衣橱整理收纳师', 't-shirt', 69, '小时', false, 99, 1270],
  [4, '钢琴搬运 专业护具', 'musical-keyboard', 360, '台', true, 99, 410],
]

export const services = told.map(([category_id, title, picture, min_price, unit, isFrom, praise_rate, sale_num], at): Service => ({
  id: 2001 + at, category_id, title, main_img: goodsPicture(picture), min_price, unit, is_multi_spec: isFrom, praise_rate, sale_num, virtual_sale_num: 0,
}))

export const serviceLists = handlers({
  getAt_goodsData: ({ page }) => ({ list: page(services) }),
  getAt_goodsList: ({ number, page }) => ({ list: page(services.filter(({ category_id }) => !number('stair_category_id') || category_id === number('stair_category_id'))) }),
})
