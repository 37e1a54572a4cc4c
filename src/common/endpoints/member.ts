import type { Figure } from '../records'
import type { PayAnswer } from './endpoint'
import { chosen, endpoint } from './endpoint'
import type { GiftBagGoods, GiftBagOrder, GiftBagQuote, GiftBagRow, GiftBagSku, TeamRebateOrder } from './giftBag'
import type { LevelOverview, Levels, OldMemberLevel, UpgradeOrder } from './level'
import type { Parcel } from './mallOrder'
import type { Code } from '../tidy'

/** Membership levels and gift-bag upgrades. */
export const memberEndpoints = {
  // Levels
  /** `is_new` 0: the older scheme of levels is in force. The field's name is chosen, too. */
  postMe_levelVersion: endpoint<{ is_new: Code }>('/user/interests/is-new-up-level'),
  postMe_list: endpoint<Levels<OldMemberLevel>>('/user/interests/list'),
  postMe_listNew: endpoint<LevelOverview>('/user/interests/get-new-list'),
  /** Asked with `only_no`, it answers `{ order_no }`: the order is paid in the operator's mini program. */
  postMe_Pay: endpoint<PayAnswer>('/user/interests/pay'),
  getMe_orderList: endpoint<{ list: UpgradeOrder[] }>('/user/interests/order-list'),
  getMe_teamOrderList: endpoint<{ list: UpgradeOrder[] }>('/user/interests/team-order-list'),

  // Gift bags
  getMe_goodsList: endpoint<{ list: GiftBagRow[] }>('/qn-gift-bag-upgrade/api/gift-bag-goods/goods-list'),
  postMe_detail: endpoint<GiftBagGoods>('/qn-gift-bag-upgrade/api/gift-bag-goods/detail'),
  postMe_goodsSku: endpoint<{ list: GiftBagSku[] }>('/qn-gift-bag-upgrade/api/gift-bag-goods/goods-sku'),
  postMe_orderExpenses: endpoint<GiftBagQuote>('/qn-gift-bag-upgrade/api/order/order-expenses'),
  postMe_placeOrder: endpoint<{ trade_id: string, total_amount: Figure }>('/qn-gift-bag-upgrade/api/order/place-order'),
  postMe_handlePay: endpoint<PayAnswer>('/qn-gift-bag-upgrade/api/pay/handle-pay'),
  postMe_lists: endpoint<{ list: GiftBagOrder[] }>('/qn-gift-bag-upgrade/api/order/lists'),
  postMe_orderDetail: endpoint<{ order: GiftBagOrder, kf_tel?: string }>('/qn-gift-bag-upgrade/api/order/detail'),
  postMe_orderClose: endpoint('/qn-gift-bag-upgrade/api/order/order-close'),
  postMe_orderRemind: endpoint('/qn-gift-bag-upgrade/api/order/order-remind'),
  postMe_confirmReceipt: endpoint('/qn-gift-bag-upgrade/api/order/confirm-receipt'),
  postMe_expressInfo: endpoint<Parcel>('/qn-gift-bag-upgrade/api/order/express-info'),
  postMe_delete: endpoint('/qn-gift-bag-upgrade/api/order/delete'),
  postMe_limitTime: endpoint<{ pay_limit_time: Figure }>('/qn-gift-bag-upgrade/api/order/get-pay-limit-time'),
  postMe_teamOrders: endpoint<{ list: TeamRebateOrder[] }>('/qn-gift-bag-upgrade/api/order/team-orders'),
}

/** Ways to pay for a level, and reminding the seller of a gift bag. */
export const upgradeEndpoints = {
  postMe_methodPay: chosen('/user/interests/method-pay'),
  Big_OrderRemind: chosen('/qn-gift-bag-upgrade/api/order/order-remind'),
}
