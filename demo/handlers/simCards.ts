/*
 * Turns a table of short tuples into the SIM cards on sale and serves them as a list, as a detail
 * page and with their agreements. The cards are built once at load; simCardOrders.ts reads the
 * same array by position, both for its sample orders and for new ones. A row's place in the table
 * sets its id and several other fields, so moving or inserting a row changes the cards after it.
 */
import type { SimCard } from '@/common/endpoints/simCard'
import { levelRewards } from '../levelRewards'
import { cents } from '../numbers'
import { handlers, refuse } from '../operator'
import { goodsPicture } from '../pictures'

type Told = [carrier: 1 | 2 | 3 | 4, name: string, picture: string, label: string, reward: number, first: number, regions: string]

/**
 * Commas in the label part its items, which the detail page splits into a list; 靓号 within it makes
 * simCardOrders.ts charge a fee.
 */
const told: Told[] = [
  [2, '联通沃派卡 29 元 203G 全国流量', 'mobile-phone', '203G流量,100分钟,首月免费', 95, 50, '云南、西藏、新疆、内蒙古暂不发货'],
  [3, '电信星辰卡 19 元 185G 长期套餐', 'dizzy', '185G流量,长期可用', 110, 50, '北京、西藏、新疆、海南暂不发货'],
  [1, '移动花卡 宝藏版 29 元 80G', 'cherry-blossom', '80G流量,视频会员', 80, 30, ''],
  [4, '广电福兔卡 192 号段 19 元 192G', 'rabbit-face', '192G流量,可选靓号', 125, 100, '仅发华东、华南地区'],
  [2, '联通大王卡 39 元 应用免流', 'crown', '免流,200分钟', 72, 0, ''],
  [3, '电信校园卡 9 元 60G 需学生证', 'graduation-cap', '60G流量,学生专享', 45, 20, '学校所在城市外暂不发货'],
  [1, '移动孝心卡 8 元 保号送通话', 'old-man', '100分钟,亲情号免费', 38, 0, ''],
  [2, '联通冰激凌套餐 59 元 不限量', 'soft-ice-cream', '不限量,500分钟', 140, 100, '西藏、新疆暂不发货'],
  [4, '广电家庭融合卡 39 元 送宽带', 'house', '300M宽带,副卡免费', 160, 100, '仅发已开通宽带的小区'],
  [3, '电信大流量卡 39 元 255G', 'rocket', '255G流量,结转', 118, 50, '新疆、西藏暂不发货'],
  [1, '移动青春卡 19 元 100G', 'skateboard', '100G流量,夜间不限量', 66, 30, ''],
  [2, '联通物联网卡 设备专用 年付', 'robot', '按年付费,多设备', 30, 0, ''],
]

/**
 * For the fourth row, at is 3 and the reward 125: id 604, uper_money 37.5, indirect_money 12.5,
 * team_award_money 2.5, and settle_type 2 with settle_day 30.
 */
export const cards = told.map(([carrier, goodsName, picture, label, reward, first_money, prohibit_region], at): SimCard & { carrier: number } => ({
  id: 601 + at,
  carrier,
  goodsName,
  diyName: '',
  goodsImg: goodsPicture(picture),
  hot_selling: at < 2 ? 1 : 0,
  label,
  prohibit_region,
  first_money,
  self_money: reward,
  uper_money: cents(reward * 0.3),
  indirect_money: cents(reward * 0.1),
  team_award_money: at % 3 === 0 ? cents(reward * 0.02) : 0,
  // The last one has no rewards by level.
  rebate_list: at === told.length - 1 ? '' : levelRewards(reward).map(({ name, ...rewards }) => ({ lv_name: name, ...rewards })),
  settle_type: at % 2 ? 2 : 1,
  settle_day: at % 2 ? 30 : 15,
}))

const agreements: Record<string, string> = {
  1: '<h3>请勿转卖、转借电话卡</h3><p>电话卡只供本人使用。出租、出借、出售电话卡，可能被用于电信网络诈骗，本人要承担法律责任，名下电话卡也会被限制使用。</p><p>不再使用的电话卡，请到营业厅注销。</p>',
  2: '<h3>服务协议</h3><p>1. 申请信息只用于开卡和寄送，由运营商审核。</p><p>2. 收到卡后请按说明激活并完成首充，逾期未激活的卡会被回收。</p><p>3. 套餐资费以运营商公布的为准。</p>',
}

export const simCards = handlers({
  postMobileGoodsCardList: ({ number, page }) => ({ list: page(cards.filter(({ carrier }) => !number('type') || carrier === number('type'))) }),
  getMobileGoodsCardDetail: ({ number }) => {
    const card = cards.find(({ id }) => id === number('id'))
    if (!card) throw refuse('商品已下架')
    const rows = card.label.split(',').map(label => `<li>${label}</li>`).join('')
    return { ...card, goodsSpec: '16至65周岁可申请，每人限一张', goodsDetail: `<p>套餐包含</p><ul>${rows}</ul><p>收到卡后按说明激活，首次充值${card.first_money}元即可使用。</p>` }
  },
  // An unknown type gives an empty page rather than a refusal.
  getMobileCardAgreement: ({ text }) => ({ html: agreements[text('type')] ?? '' }),
})
