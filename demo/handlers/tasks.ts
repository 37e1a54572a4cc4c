import { renderSVG } from 'uqr'
import type { ElemeRestaurant, MeituanRestaurant } from '@/common/endpoints/freeMeal'
import type { BountyTask } from '@/common/endpoints/bounty'
import type { CreditCard } from '@/common/endpoints/creditCard'
import { levelRewards } from '../levelRewards'
import { cents } from '../numbers'
import type { Call } from '../operator'
import { handlers, refuse } from '../operator'
import { banner, goodsPicture, shopFront } from '../pictures'

// Tasks outside the app.

const taskKinds = [{ id: 1, name: '注册下载' }, { id: 2, name: '问卷调研' }, { id: 3, name: '到店体验' }, { id: 4, name: '地推拉新' }]

type ToldTask = [kind: number, title: string, picture: string, commission: number, way: BountyTask['tui_type']]

const toldTasks: ToldTask[] = [
  [1, '江南银行 App 新用户注册并绑卡', 'bank', 38, '网推'],
  [4, '社区团购小程序扫码关注 滨江站', 'green-salad', 6.5, '地推'],
  [3, '拾光烘焙到店试吃 提交三图点评', 'birthday-cake', 25, '地推'],
  [2, '2027 年夏季出行习惯问卷', 'airplane', 3.2, '网推'],
  [1, '听书 App 下载并试听 10 分钟', 'headphone', 4.8, '网推'],
  [4, '充电桩品牌推广 车主加群', 'electric-plug', 15, '地推'],
  [3, '新开健身房体验课 含拍照反馈', 'person-lifting-weights', 30, '地推'],
  [2, '咖啡口味盲测 寄样品到家', 'hot-beverage', 12, '网推'],
  [1, '记账工具 连续打卡 3 天', 'notebook', 7.5, '网推'],
  [4, '校园驿站拉新 每单即时结算', 'package', 8, '地推'],
  [3, '宠物医院神秘顾客 写服务评价', 'dog-face', 45, '地推'],
  [2, '老年人手机使用访谈 30 分钟', 'old-woman', 50, '网推'],
  [1, '地图 App 上报三处新店铺', 'world-map', 5, '网推'],
  [4, '请街坊小店柜台摆上点餐码台卡，拍门头和台卡各一张', 'steaming-bowl', 28, '地推'],
]

export const tasks = toldTasks.map(([kind, title, picture, commission, tui_type], at): BountyTask & { kind: number } => ({
  id: 501 + at, kind, title, image: goodsPicture(picture), commission, tui_type, is_rec: at % 5 === 0 ? 1 : 0,
}))

// Credit cards.

type ToldCard = [name: string, picture: string, reward: number]

const toldCards: ToldCard[] = [
  ['江南银行 青年信用卡', 'credit-card', 120], ['钱塘银行 加油返现卡', 'fuel-pump', 95], ['远洋银行 航旅金卡', 'airplane', 160],
  ['城商银行 美食卡', 'fork-and-knife', 85], ['江南银行 萌宠联名卡', 'cat-face', 110], ['北辰银行 白金卡', 'gem-stone', 220],
  ['钱塘银行 车主卡', 'automobile', 130], ['远洋银行 留学生卡', 'graduation-cap', 90], ['城商银行 电影联名卡', 'clapper-board', 75],
  ['北辰银行 网购返利卡', 'shopping-cart', 105], ['江南银行 亲子卡', 'teddy-bear', 88],
]

const creditCards = toldCards.map(([productName, picture, reward], at): CreditCard => ({
  id: 401 + at,
  productLogo: goodsPicture(picture),
  productName,
  settlementCycle: at % 2 ? '核卡后 7 天结算' : '激活首刷后次日结算',
  self_amount: reward,
  jiantui_amount: cents(reward * 0.1),
}))

export const earning = handlers({
  getTa_sqTaskGetCat: () => taskKinds,
  getTa_sqTaskGetTasks: ({ number, page }) => ({ list: page(tasks.filter(({ kind }) => !number('cat_id') || kind === number('cat_id'))) }),

  postTa_CardProduct: ({ page }) => ({ list: page(creditCards) }),
  // Every other card tells its rules in items.
  postTa_CardProductDetail: ({ number }) => {
    const at = creditCards.findIndex(({ id }) => id === number('id'))
    if (at < 0) throw refuse('产品已下架')
    const { id, productLogo, productName, settlementCycle, self_amount } = creditCards[at]
    const link = `https://bank.example.com/apply/${id}`
    return {
      id, productLogo, productName, settlementCycle, link, rewardAmount: self_amount, demotedAmount: '', extraAmount: '', max_reward_amount: at % 3 ? cents(Number(self_amount) * 1.3) : 0,
      settlementRules: '新户首次申请，核卡并激活后结算；已持有该行信用卡的用户不参与。', spreadPosters: at % 2 ? '' : banner({ title: productName, sub: '首刷有礼 终身免年费', icons: ['credit-card'] }), qrcode: `data:image/svg+xml,${encodeURIComponent(renderSVG(link))}`,
      content: at % 2 ? [{ title: '申请条件', content: '年满 18 周岁，有稳定收入，近两年征信良好。' }, { title: '结算说明', content: settlementCycle }] : [],
    }
  },
  // The last card has no rewards by level.
  postTa_CardProductCommission: ({ number, user }) => {
    const card = creditCards.slice(0, -1).find(({ id }) => id === number('product_id'))
    return { commission: card ? levelRewards(Number(card.self_amount)).map(({ name, ...rewards }) => ({ level_name: name, ...rewards })) : [], user_level: user?.user_level?.name ?? '--' }
  },
})

// Free meals.

type ToldMeal = [name: string, picture: string, perHead: number, minutes: number, reward: number, dishes: string[]]

const toldMeals: ToldMeal[] = [
  ['老方记手工面馆', 'steaming-bowl', 28, 25, 12, ['steaming-bowl', 'dumpling', 'cooked-rice']],
  ['拾光烘焙', 'birthday-cake', 35, 30, 15, ['croissant', 'shortcake', 'hot-beverage']],
  ['小满炸鸡 江南大道店', 'poultry-leg', 32, 28, 13, ['poultry-leg', 'french-fries', 'cup-with-straw']],
  ['山城小锅米线', 'pot-of-food', 26, 35, 10, ['pot-of-food', 'hot-pepper', 'egg']],
  ['一寸寿司', 'sushi', 58, 40, 20, ['sushi', 'fried-shrimp', 'rice-ball']],
  ['轻盐沙拉', 'green-salad', 38, 22, 14, ['green-salad', 'avocado', 'sandwich']],
  ['胖哥卤肉饭', 'curry-rice', 24, 20, 9, ['curry-rice', 'egg', 'leafy-green']],
  ['芝士就是披萨', 'pizza', 49, 38, 18, ['pizza', 'cheese-wedge', 'spaghetti']],
]

/** Two tokens lead through two pages. */
const half = toldMeals.length / 2

const meituan = ({ text }: Call) => {
  const start = { '': 0, 'page-2': half }[text('page_pvid')] ?? toldMeals.length
  return {
    poiList: toldMeals.slice(start, start + half).map(([name, picture, averagePrice, minutes, reward, dishes], at): MeituanRestaurant => ({
      meituanPvId: `pv-${start + at}`,
      name,
      picture: shopFront(picture),
      category: '美食',
      poiRankLabel: at % 2 ? undefined : `滨江美食榜第${at + 1}名`,
      averagePrice,
      deliveryDistance: `${cents(0.8 + at * 0.6)}km`,
      actionUrl: { wxAppOrgid: 'gh_meals0001', wxPath: `pages/meal/index?id=${start + at}` },
      deliveryTimeTip: `${minutes}分钟`,
      skuList: dishes.map((dish, place) => ({ picUrl: goodsPicture(dish), actPrice: cents(averagePrice * (0.9 - place * 0.3)), oriPrice: cents(averagePrice * (1.3 - place * 0.3)) })),
      planActivityInfoList: [1, 0].map((planActivityType, place) => ({
        poiEventId: `mt-${start + at}-${place}`, planActivityType, commission: reward - place * 4, commission_price: reward - place * 4, commission_point: at % 2 ? 30 : 0, inventory: 3 + at * 4 - place * 3, totalInventory: 20,
      })),
      total_last_inventory: 3 + at * 4,
      percent: 85 - at * 18,
    })),
    pagePvId: start ? 'end' : 'page-2',
  }
}

const elemeOffer = (activity_id: string, time: string, reward: number, least: number, left: number) => {
  const [start_time, end_time] = time.split('-')
  return { activity_id, start_time, end_time, commission: reward, commission_price: reward, commission_point: 0, reward_threshold_cent: least, daily_stock: 20, daily_remain_stock: left }
}

const eleme = toldMeals.map(([shop_name, picture, perHead, delivery_time, reward], at): ElemeRestaurant => ({
  shop_id: 900 + at,
  shop_name,
  shop_picture: shopFront(picture),
  category_1_name: '美食',
  delivery_distance: 600 + at * 400,
  link: { wx_path: `pages/meal/index?id=${at}` },
  indistinct_monthly_sales: `${at + 2}00+`,
  delivery_time,
  activities: {
    review_bwc_activity: ['10:00-14:00', '16:30-21:00'].slice(at % 2).map((time, place) => elemeOffer(`ele-${at}-${place}`, time, reward - place * 2, perHead, 5 + at)),
  },
}))

export const freeMeals = handlers({
  // The switch `meituanOfficial` leaves Meituan's official channel alone.
  postDi_getConfig: ({ state }) => ({ meituan_channel: state.switches.meituanOfficial ? 2 : 1 }),
  postDi_mtTasks: meituan,
  postDi_mtOffcialTasks: meituan,
  postDi_eleTasks: ({ text }) => ({
    session_id: 'end',
    records: text('session_id') ? [] : { review_bwc_store_promotion_dto: eleme },
  }),
})
