import type { Figure, Moment, Time } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'
import type { GoodsDetail, GoodsSku } from './mall'
import type { OrderDetail, PlacedOrder, Quote, Spec } from './mallOrder'
import type { Code } from '../tidy'

/** What a picture carousel shows: the picture is `image` for cut prices, `thumb` for group buying, `img` for presales. */
type Slide = Record<string, string>

/** The goods that a promotion sells. */
export type PromotedGoods = Partial<GoodsDetail> & { title: string }

export interface SeckillGoods extends PromotedGoods {
  /** The sale that it is in: without one it has no price there. */
  seckill?: {
    /** Until when the label's countdown runs. */
    seckill_limit_time: Moment
    /** "距结束还剩" while the sale is on; another label before it begins. */
    text: string
    time_text?: string
    begin_time?: string
    min_price: Figure
    original_min_price: Figure
  }
}

export interface CutCard {
  goods_id: number
  cut_goods_id: number
  main_img: string
  title: string
  /** What it can be cut to. */
  min_price: Figure
  min_line_price: Figure
  cut_count: Figure
}

export interface CutSku {
  cut_goods_id: number
  cut_sku_id: number
  price: Figure
  stock: number
  spec_img: string
  spec_param: Spec[]
}

export interface CutGoods {
  active_end_time: Moment
  goods_info: { min_price: Figure, min_line_price: Figure, sku: CutSku[] }[]
  /** Users who have cut it down to the floor. */
  cut_count: Figure
  cut_stock: Figure
}

/** Somebody's goods on its way down, and who has cut. */
export interface CutOrder {
  goods_info: {
    main_img: string
    title: string
    spec_param: Spec[]
    now_price: Figure
    cut_count: Figure
    /** 1 being cut, 2 down at the floor, 3 too late, 4 bought. */
    cut_order_status: Code
    /** Seconds that are left for cutting. */
    suplus: Figure
    /** 1: the user's own; 0: a friend's, whom he can help. */
    show_cut_price: Figure
    /** 1: the owner hasn't cut himself yet. */
    self_cut_show_status: Code
    begin_time: string
    end_time: string
    already_cut_price: Figure
    surplus_cut_price: Figure
    percent: Figure
    /** 1: it can be bought before the floor is reached. */
    not_min_price_buy: Figure
    /** Where friends can help: an address that opens this page. */
    share_url?: string
    /** To begin anew with. */
    cut_goods_id?: number
    cut_sku_id?: number
  }
  /** The newest first. */
  cut_info: { avatar: string, nickname: string, created_at: string, cut_price: Figure }[]
}

export interface CutOrderRow {
  cut_order_no: string
  /** To begin anew with. */
  cut_goods_id: number
  cut_sku_id: number
  main_img: string
  title: string
  percent: Figure
  min_price: Figure
  /** This one and the next as in `CutOrder`. */
  cut_order_status: Code
  suplus: Figure
}

/** A cut goods as it is ordered, at the price that has been reached. */
export interface CutQuote {
  pay_id: string
  merchant_logo: string
  merchant_name: string
  main_img: string
  title: string
  spec_param: Spec[]
  now_price: Figure
  unit_price: Figure
  express_price: Figure
  prompt: string
  total_price: Figure
}

export interface GroupCard {
  goods_id: number
  pid: number
  thumb: string
  title: string
  group_price: Figure
  price: Figure
  /** How many it takes, and how many have joined. */
  num: Figure
  buy_num: Figure
  avatars: string[]
}

export interface GroupGoods extends PromotedGoods {
  num: Figure
  buy_num: Figure
  all_stock: Figure
}

export interface GroupSku extends Pick<GoodsSku, 'id' | 'price' | 'weight' | 'spec_img' | 'spec_values'> {
  group_price: Figure
  inventory: number
}

/** A group that can be joined. */
export interface OpenGroup {
  id: number
  /** The first one has opened it. */
  orderUser: { nickname?: string, avatar?: string }[]
  num: Figure
  left_num: Figure
  end_time: Moment
}

export interface GroupDetail {
  goods_id: number
  pid: number
  thumb: string
  goods_name: string
  num: Figure
  group_price: Figure
  price: Figure
  /** 0 in progress, 1 complete, 2 failed. */
  status: Code
  /** The viewer: -1 no member, 1 member, 2 wants his money back, 3 has it back, 4 has closed his order. */
  join_status: Code
  start_time: Time
  end_time: Moment
  join_time?: Time
  users: { avatar: string, is_leader: Code }[]
  /** Where friends can join: an address that opens this page. */
  share_url?: string
}

export interface GroupQuote extends Quote {
  /** Of those who are in the group already. */
  avatars: string[]
}

export interface PresaleCard {
  /** The presale's own id. */
  id: number
  main_img: string
  title: string
  min_price: Figure
  original_min_price: Figure
  sale_person_num: Figure
}

/** When a presale is sent. */
export interface Delivery {
  /** 1: `delivery_days` are counted from the payment, "7天"; else it names a date, "1月20日". */
  delivery_type: Code
  delivery_days: string
}

export interface PresaleGoods extends PromotedGoods, Delivery {
  end_time: Moment
}

export interface PresaleSku {
  advance_sale_sku_id: number
  adv_price: Figure
  adv_stock: number
  spec_img: string
  spec_param: Spec[]
}

/** One sale of the day. */
export interface SeckillSession {
  id: number
  /** "10:00" */
  time: string
  /** 1 over, 2 on, 3 to come. */
  status: Code
  /** When it ends, or begins. */
  limit_time: Moment
}

export interface SeckillCard {
  goods_id: number
  main_img: string
  title: string
  min_price: Figure
  original_min_price: Figure
  /** So much of the stock is sold, 0 to 100. */
  percent: Figure
  /** 1: the user will be told when it begins. */
  is_notice: Code
}

export interface InviteCampaign {
  info: {
    name?: string
    h5_banner?: string
    h5_bg_color?: string
    h5_btn_bg_color?: string
    h5_btn_color?: string
    h5_btn_text?: string
    /** 3: the rewards are points; else commission. */
    award_type?: Code
    invite_count?: Figure
    /** In yuan. */
    invite_award?: Figure
    /** The campaign is over, its results can be seen. */
    publicity_status?: unknown
    share_title?: string
    share_desc?: string
    share_image?: string
    /** HTML. */
    rules_text?: string
  }
  award: { min: Figure, max: Figure, award: Figure }[]
}

export interface InvitedUser {
  nickname: string
  created_at: string
  /** Has done what the campaign asks of a new user. */
  standard: Code
  award: Figure
}

export interface RankRow {
  rank: number
  nickname: string
  avatar: string
  invite_count: Figure
  award: Figure
}

/** Cut price, group buying, presale, seckill and the invite campaign. */
export const promotionEndpoints = {
  // Goods and orders of cut price and seckill
  postCu_shopDetail: endpoint<{ detail: SeckillGoods }>('/qn-shop/api/shop-goods/shop-detail'),
  getCu_goodsSku: endpoint<{ list: GoodsSku[] }>('POST /qn-shop/api/shop-goods/goods-sku'),
  postCu_placeOrder: endpoint<PlacedOrder>('/qn-shop/api/order/place-order'),
  postCu_handlePay: endpoint<PayAnswer>('/qn-shop/api/pay/handle-pay'),

  // Cut price
  getCu_Banners: endpoint<Slide[]>('/qn-cutprice/api/goods/banners'),
  getCu_getGoodslist: endpoint<{ list: CutCard[] }>('/qn-cutprice/api/goods/get-goods-list'),
  postCu_getGoodsDetail: endpoint<CutGoods>('/qn-cutprice/api/goods/get-goods-detail'),
  postCu_createCutOrder: endpoint<{ cut_order_no: string }>('/qn-cutprice/api/order/create-cut-order'),
  postCu_cutOrderDetail: endpoint<CutOrder>('/qn-cutprice/api/order/cut-order-detail'),
  postCu_orderCut: endpoint<{ cut_price: Figure }>('/qn-cutprice/api/order/order-cut'),
  postCu_orderInfo: endpoint<CutQuote>('/qn-cutprice/api/order/order-info'),
  postCu_createOrder: endpoint<{ trade_id: string, total_price: Figure }>('/qn-cutprice/api/order/create-order'),
  getCu_cutList: endpoint<{ list: CutOrderRow[] }>('/qn-cutprice/api/order/cut-list'),
  postCu_delCutOrder: endpoint('/qn-cutprice/api/order/delete-cut-order'),

  // Group buying
  getSpe_carouselMap: endpoint<Slide[]>('/qn-group-buying/api/promotion/carousel-map'),
  getSpe_list: endpoint<{ list: GroupCard[] }>('/qn-group-buying/api/goods/list'),
  getSpe_goods: endpoint<{ detail: GroupGoods }>('/qn-group-buying/api/goods/goods'),
  getSpe_detail: endpoint('/qn-group-buying/api/goods/detail'),
  getSpe_getSku: endpoint<{ list: GroupSku[] }>('/qn-group-buying/api/goods/get-sku'),
  getSpe_groupBuyingList: endpoint<OpenGroup[]>('/qn-group-buying/api/order/group-buying-list'),
  postSpe_checkout: endpoint<GroupQuote>('/qn-group-buying/api/goods/checkout'),
  postSpe_pay: endpoint<{ shop_trade_id: string, shop_total_amount: Figure, shop_order_no: string }>('/qn-group-buying/api/goods/pay'),
  postSpe_handle: endpoint<PayAnswer>('/qn-group-buying/api/goods/handle'),
  getSpe_orderDetail: endpoint<OrderDetail>('POST /qn-group-buying/api/order/detail'),
  getSpe_groupDetail: endpoint<GroupDetail>('/qn-group-buying/api/order/group-detail'),

  // Presale
  getPre_List: endpoint<{ list: PresaleCard[], banner: Slide[] }>('/qn-advance-sale/api/goods/list'),
  getPre_detail: endpoint<{ detail: PresaleGoods }>('/qn-advance-sale/api/goods/detail'),
  getPre_goodsSku: endpoint<PresaleSku[]>('/qn-advance-sale/api/goods/goods-sku'),
  postPre_orderExpenses: endpoint<Quote & { delivery?: Delivery }>('/qn-advance-sale/api/order/order-expenses'),
  postPre_placeOrder: endpoint<{ trade_id: string, total_amount: Figure, order_no: string[] }>('/qn-advance-sale/api/order/place-order'),
  postPre_pay: endpoint<PayAnswer>('/qn-advance-sale/api/order/pay'),
  getPre_orderDetail: endpoint<OrderDetail>('POST /qn-advance-sale/api/order/order-detail'),

  // Seckill
  getSec_list: endpoint<SeckillSession[]>('/seckill/api/sec-kill/list'),
  getSec_dataList: endpoint<{ list: SeckillCard[] }>('/seckill/api/sec-kill/data-list'),
  postSec_seckillPay: endpoint<Quote>('/seckill/api/order/seckill-pay'),
  postSec_setNotice: endpoint('/seckill/api/notice/set-notice'),
  postSec_cancelNotice: endpoint('/seckill/api/notice/cancel-notice'),

  // Invite campaign
  getLa_index: endpoint<InviteCampaign>('/qn-invite-new-user/api/default/index'),
  getLa_userList: endpoint<{ list: InvitedUser[] }>('/qn-invite-new-user/api/default/user-list'),
  postLa_rankList: endpoint<{ list: RankRow[], mine?: RankRow }>('/qn-ranking-activity/api/pull-new-bank/list'),
}
