/*
 * Builds a catalogue of services done at home and answers the requests that browse it. Short
 * tuples are expanded when the module loads into categories and services, and the reviews are
 * derived from those services, one list per service id. The handlers at the end filter and page
 * these lists and work out the days and hours a service can be booked for. Ids and some special
 * cases come from a tuple's place in its list, so the order of the rows carries meaning.
 */
import dayjs from 'dayjs'
import { $config } from '@/common/config'
import type { ServiceEvaluation, ServiceGoods } from '@/common/endpoints/homeService'
import { handlers, refuse, slice } from '../operator'
import { people } from '../people'
import { goodsPicture, icon, servicePictures } from '../pictures'
import { timeText } from '../wallet'

type ToldCategory = [title: string, icon: string, kinds: [title: string, icon: string][]]

/**
 * Order gives the ids: a category is its place plus one, a kind is ten times that plus its own
 * place, so 洗衣机 becomes 22. Append rather than insert, because `told` points here by number, and
 * keep to ten kinds at most, or the ids run into the next category's.
 */
const toldCategories: ToldCategory[] = [
  ['保洁', 'broom', [['日常保洁', 'broom'], ['深度保洁', 'bubbles'], ['擦玻璃', 'window'], ['开荒', 'house-with-garden']]],
  ['家电清洗', 'snowflake', [['空调', 'snowflake'], ['厨房电器', 'fire'], ['洗衣机', 'bubbles']]],
  ['维修安装', 'toolbox', [['灯具', 'light-bulb'], ['水管', 'droplet'], ['门锁', 'locked-with-key'], ['家具', 'hammer-and-wrench']]],
  ['搬家收纳', 'package', []],
]

/** First-level categories of home services, with those in them. */
export const serviceCategories = toldCategories.map(([name, picture, kinds], at) => ({
  id: at + 1, name, image: icon(picture), subs: kinds.map(([title, image], place) => ({ id: (at + 1) * 10 + place, title, image: icon(image) })),
}))

/** A service that is booked for a time and done at home. */
export interface Service extends ServiceGoods {
  id: number
  category_id: number
  /** The category in that one. */
  kind: number
  /**
   * Where a service has options, this equals the price of the first one.
   */
  min_price: number
}

/**
 * Loaded eagerly as raw text, so the picture can be handed out synchronously. The key has to
 * repeat the glob path exactly.
 */
const posters: Record<string, string> = import.meta.glob('../posters/cleaning.svg', { query: '?raw', import: 'default', eager: true })
servicePictures['home-cleaning'] = () => posters['../posters/cleaning.svg']

const cleaning = `${$config.img_url_service}services/home-cleaning.svg`

/**
 * `kind` is the place within the category, not an id. A category without kinds uses -1.
 */
type Told = [category: number, kind: number, title: string, subhead: string, picture: string, price: number, unit: string, praise: number, sales: number, options?: [title: string, price: number][]]

/**
 * Place matters at both ends: the first row gets the cleaning poster as its main picture, and the
 * last one gets status 2 instead of 1. Ids count up from 2001, so a row put in between renumbers
 * those after it.
 */
const told: Told[] = [
  [1, 0, '日常保洁 全屋擦窗除尘', '自带工具，做完再走', 'broom', 80, '次', 98, 3180, [['2小时', 80], ['3小时', 115], ['4小时', 150], ['4小时·2人', 290]]],
  [1, 1, '深度保洁 厨房卫生间全拆洗', '陈年油污一次去掉', 'bubbles', 268, '次', 98, 6310, [['60平方米内', 268], ['100平方米内', 398]]],
  [1, 2, '擦玻璃 高层双面', '擦窗机器人加人工', 'window', 12, '平方米', 97, 4270],
  [1, 3, '新居开荒保洁', '装修完当天能住', 'house-with-garden', 8, '平方米', 98, 2890],
  [2, 0, '空调清洗 挂机高温蒸汽', '除菌除味，出风更凉', 'snowflake', 79, '台', 99, 12860, [['挂机', 79], ['柜机', 109], ['中央空调', 139]]],
  [2, 1, '油烟机深度清洗 免拆装', '不伤漆面', 'fire', 128, '台', 98, 7540],
  [2, 2, '洗衣机拆洗 除菌除味', '内筒取出来洗', 'bubbles', 119, '台', 97, 5120, [['波轮', 119], ['滚筒', 169]]],
  [2, 1, '冰箱清洗 除霜除味', '食材有保温箱', 'ice', 99, '台', 98, 1960],
  [3, 0, '灯具安装 含旧灯拆除', '装好试亮再走', 'light-bulb', 45, '盏', 98, 3380, [['吸顶灯', 45], ['吊灯', 88]]],
  [3, 1, '水管漏水上门检修', '查不出不收费', 'droplet', 39, '次', 96, 8210],
  [3, 2, '开锁换锁 公安备案', '24小时上门', 'locked-with-key', 120, '次', 99, 2740, [['开锁', 120], ['换锁芯', 220]]],
  [3, 3, '家具拼装 电视柜衣柜', '带走包装垃圾', 'hammer-and-wrench', 80, '件', 97, 1450],
  [4, -1, '同城搬家 小型货车', '两位师傅，含搬运', 'delivery-truck', 198, '趟', 98, 5630, [['5公里内', 198], ['15公里内', 268]]],
  [4, -1, '衣橱整理收纳师', '换季衣物一次理好', 't-shirt', 69, '小时', 99, 1270],
  [4, -1, '钢琴搬运 专业护具', '暂停服务', 'musical-keyboard', 360, '台', 99, 410],
]

/** Locksmiths come around the clock, movers until two at night. */
const hours: Record<string, { reserve_start_time: number, reserve_end_time: number } | undefined> = {
  'locked-with-key': { reserve_start_time: 0, reserve_end_time: 23 },
  'delivery-truck': { reserve_start_time: 10, reserve_end_time: 2 },
}

/**
 * The picture name also looks up the opening hours, and 8 to 20 applies where `hours` has no
 * entry. `kind` becomes the full subcategory id, 2 * 10 + 1 = 21 for the second kind of category
 * 2; the -1 of category 4 gives 39, which matches no listed kind.
 */
export const services = told.map(([category_id, kind, title, subhead, picture, min_price, unit, praise_rate, sale_num, options], at): Service => ({
  id: 2001 + at,
  category_id,
  kind: category_id * 10 + kind,
  title,
  subhead,
  main_img: at ? goodsPicture(picture) : cleaning,
  banner_img: [1, 2, 3].map(variant => goodsPicture(picture, variant)),
  detail: `<p>${title}，${subhead}。师傅持证上岗，统一着装，进门先穿鞋套。</p><p><img src="${goodsPicture(picture, 2)}"></p><p>服务完成后请当面验收；不满意可以在订单里提出，平台会安排重新服务。</p>`,
  min_price,
  unit,
  is_multi_spec: options ? 1 : 0,
  spec: options && [{ items: options.map(([title]) => ({ title })) }],
  options: options?.map(([title, price]) => ({ title, price })),
  need_num: options && at ? 0 : 1,
  praise_rate,
  sale_num,
  virtual_sale_num: 20,
  status: at === told.length - 1 ? 2 : 1,
  ...hours[picture] ?? { reserve_start_time: 8, reserve_end_time: 20 },
  reserve_interval: category_id === 4 ? 1 : 2,
}))

/**
 * Refuses an unknown id, so callers can use the result without checking it.
 */
export function findService(id: number) {
  const service = services.find(one => one.id === id)
  if (!service) throw refuse('服务不存在')
  return service
}

/**
 * Reviews walk through these from a start shifted by the service's place. The first service gets
 * 23 reviews and the others place * 5 % 13, which leaves the fourteenth with none (65 % 13 = 0),
 * so the empty list shows up too.
 */
const words = ['师傅很准时，做得仔细，边角都擦到了。', '窗户擦得像没有玻璃一样，家里一下子亮了。', '价格透明，没有临时加钱，下次还约。', '态度好，还教了日常怎么保养。', '比约定的时间晚了二十分钟，活干得不错。', '老人一个人在家也放心。']

/** What buyers say, the newest first. */
export const serviceEvaluations = slice('serviceEvaluations', (): Record<number, ServiceEvaluation[]> =>
  Object.fromEntries(services.map(({ id, main_img }, place) => [id, Array.from({ length: place === 0 ? 23 : place * 5 % 13 }, (_, at) => ({
    anonymous: at % 4 === 1 ? 1 : 0,
    avatar: people[(at + place) % people.length].avatar,
    nickname: people[(at + place) % people.length].nickname,
    star_level: at % 6 === 4 ? 4 : 5,
    content: words[(at + place + 1) % words.length],
    img_url: at % 3 === 0 ? [main_img] : [],
    created_at: timeText(20 + at * 31),
    reply: at % 6 === 4 ? '抱歉让您久等了，已提醒师傅提前出发。' : '',
  }))])))

/**
 * Starts on Sunday because dayjs counts weekdays from Sunday as 0.
 */
const days = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

/**
 * The closing hour itself is not offered: 8 to 20 gives 12 hours, 08:00 to 19:30 in half-hour
 * steps.
 */
function timesOf({ reserve_start_time, reserve_end_time, reserve_interval }: Service) {
  const [start, end] = [Number(reserve_start_time), Number(reserve_end_time)]
  // Adding 24 before the remainder carries a range over midnight: 10 to 2 gives (2 - 10 + 24) % 24
  // = 16 hours, from 10 to 23 and then 00 and 01. Equal start and end would give no hours. The
  // padding lets the text sort follow the clock.
  return Array.from({ length: (end - start + 24) % 24 }, (_, at) => String((start + at) % 24).padStart(2, '0'))
    // What comes after midnight belongs to the day that has begun then.
    .sort()
    .flatMap(hour => reserve_interval === 1 ? [`${hour}:00`] : [`${hour}:00`, `${hour}:30`])
}

export const serviceLists = handlers({
  getAt_goodsData: ({ page }) => ({ list: page(services) }),
  getAt_cateList: () => serviceCategories.map(({ id, name, subs }) => ({ id, title: name, subs })),
  // A category number of 0 lets every service through, as does an empty title. `category_id` in
  // the request is compared with the combined `kind`, such as 22, not with the first-level
  // category.
  getAt_goodsList: ({ number, text, page }) => ({
    list: page(services.filter(({ category_id, kind, title }) =>
      [0, category_id].includes(number('stair_category_id')) && [0, kind].includes(number('category_id')) && title.includes(text('title')))),
  }),
  getAt_goodsDetails: ({ number }) => findService(number('goods_id')),
  // An id without reviews gets an empty page and a total of 0 rather than a refusal. The total
  // counts the whole list, not the page.
  getAt_evaluateList: ({ state, number, page }) => {
    const all = serviceEvaluations(state)[number('goods_id')] ?? []
    return { list: page(all), pages: { total: all.length } }
  },
  // Offers seven days beginning with today. The first two are named by their nearness, the rest by
  // weekday, and one list of hours serves them all.
  getAt_serviceTime: ({ number }) => ({
    date_list: Array.from({ length: 7 }, (_, at) => dayjs().add(at, 'day')).map((date, at) => ({
      date: date.format('YYYY-MM-DD'), day: ['今天', '明天'][at] ?? days[date.day()], short_date: date.format('MM-DD'),
    })),
    hour_list: timesOf(findService(number('goods_id'))),
  }),
  getAt_getAgreement: () => ({
    agree_desc: '保洁员自带工具与清洁剂，上门前会先电话联系。超过所选时长的部分，按半小时计费。',
    agree_content: '<p>师傅上门前可以随时取消，款项原路退回。</p><p>师傅接单后未按时上门，平台赔付30元。</p><p>对服务不满意，请在服务审核时选择“不合格”，平台核实后安排重新服务或退款。</p>',
  }),
})
