import type { ConditionFigures, LevelCondition } from '@/common/endpoints/level'
import type { Figure } from '@/common/records'
import { known } from '@/common/text'

const done = ({ order_status }: { order_status: Figure }, word: string) => Number(order_status) === 1 ? word : '已结算'
const whole = ({ include_self }: { include_self: Figure }) => `(${Number(include_self) === 0 ? '' : '不'}包含自己)`

/** Each kind of condition in its own words. */
const sentences: { [Word in keyof ConditionFigures]?: (item: Record<ConditionFigures[Word], Figure>) => string | undefined } = {
  self_purchase_order: item => known`自购订单满${item.order_num}笔，自购订单满${item.order_price}元`,
  recommend_user: item =>
    known`直推用户满${item.recommend_user_num}人，且客户订单满${item.recommend_user_order_num}笔， 且用户订单满${item.recommend_user_order_price}元。`,
  second_user: item => known`间推用户满${item.second_user_num}人，且客户订单满${item.second_user_order_num}笔， 且客户订单满${item.second_user_order_price}元。`,
  recommend_user_consume: item => known`直推客户消费满${item.consume_price}元，人数满${item.consume_user_num}个。`,
  second_user_consume: item => known`间推客户消费满${item.consume_price}元，人数满${item.consume_user_num}个。`,
  recommend_user_level: item => known`直推会员等级>=${item.level_name}等级，且数量满${item.recommend_user_num}个。`,
  team_user: item => known`团队人数(直推和间推)等级>=${item.level_name}等级，且数量满${item.team_user_num}个。`,
  team_all_user: item => known`所有下级会员等级>=${item.level_name}等级，且数量满${item.team_user_num}个。`,
  team_yeji: item => known`总团队业绩达到${item.total_team_yeji}元，大市场业绩达到${item.big_team_yeji}元，小市场业绩达到${item.small_team_yeji}元。`,
  line: item => known`团队下支线数${item.line_num}个，每支线${item.line_user_num}人，最低${item.level_name}等级`,
  balance: item => known`预估收益满${item.yugu_balance}元，结算收益满${item.jiesuan_balance}元，累计总收益满${item.total_balance}元。`,
  recommend_user_level_withdraw: item =>
    known` 直推${item.level_name} 等级会员，满${item.recommend_num} 人；直推+间推${item.total_user_level_name}等级会员，满${item.total_num}人且累计提现${item.withdraw_price} 元。`,
  mobile_card: item =>
    known`号卡: 自购满${item.self_order_num}单，直推满${item.recommend_order_num}单，间推满${item.second_order_num}单，团队满。${item.team_order_num}单,且订单状态为${done(
      item,
      '已激活',
    )}`,
  new_user: item =>
    known`拉新任务赚: 自下单满${item.self_order_num}单，直推满${item.recommend_order_num}单，间推满${item.second_order_num}单，团队满。${item.team_order_num},且订单状态为${done(
      item,
      '已完成',
    )}`,
  recommend_merchant: item => known` 省团:直推有效店铺>=${item.recommend_num} 家，直推+间推有效店铺>=${item.total_num} 家。${whole(item)}`,
  team_merchant: item => known`省团: 直推有效店铺>=${item.recommend_num} 家，团队下有效店铺>=${item.total_num} 家。${whole(item)}`,
  recommend_merchant_royalty: item =>
    known`贡献值: 直推有效店铺>= ${item.recommend_num} 家，直推+间推有效店铺>= ${item.total_num} 家。直推有效店铺让利金>= ${item.recommend_price} 元，直推+间推有效店铺让利金>= ${item.total_price} 元。 `,
  team_merchant_royalty: item =>
    known`贡献值:团队直推有效店铺数量>=${item.recommend_num}家，团队下有效店铺数量>=${item.total_num}家。团队直推有效店铺让利金>=${item.recommend_price} 元，团队下有效店铺让利金>=${item.total_price}元 `,
}

/** What a condition asks for, by its word. */
export const taskTxt = (item: LevelCondition, word: string) =>
  sentences[word as keyof ConditionFigures]?.(item as never) ?? '以下进度条到达100%,即完成此条件'
