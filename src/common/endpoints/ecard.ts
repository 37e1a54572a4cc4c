import type { Figure, TeamSettlement } from '../records'
import type { PayAnswer } from './endpoint'
import { endpoint } from './endpoint'

/** 1 an electronic card: a number and a password. 2 a physical one, sent to an address. */
export type CardKind = 1 | 2

export interface EcardProduct {
  id: Figure
  type: CardKind
  card_name: string
  thumb_front: string
  sale_price: Figure
  /** The fewest that can be ordered at once; 0 means 1. */
  min_buy_num: Figure
  /** What one gets with it: points, and a membership level by its name. */
  point: Figure
  send_user_level_name: string
  remark: string
  /** 2: on sale. */
  status: number
  /** 1: by this user; else `errors` tells why not. */
  can_buy: number
  errors: string
}

export interface EcardOrder {
  order_no: string
  /** 1 to pay, 2 paid, 3 sent, 5 received. */
  order_status: number
  pay_price: Figure
  orderGoods: {
    goods_id: Figure,
    thumb_front: string,
    card_name: string,
    goods_num: Figure,
    sale_price: Figure
  }[]
}

export interface EcardRebateOrder extends TeamSettlement {
  order_no: string
  order_type: CardKind
  pay_price: Figure
  /** 1: not settled yet. */
  status: number
}

/** Cards that came together: bought in one order, or given by somebody. */
export interface CardBatch {
  id: Figure
  order_id: Figure
  /** `end_time` is empty for cards that never expire. */
  orderGoods: { card_name: string, type: CardKind, end_time: string }[]
  /** Who gave them. */
  user_from?: { nickname: string } | null
  all_goods_num: Figure
  active_num: Figure
  assign_num: Figure
  point: Figure
  level_name: string
  created_at: string
}

export interface BatchCard {
  card_name: string
  card_no: string
  card_password: string
  created_at: string
  end_time: string
  active_at: string
  /** Who uses it; empty when the platform has activated it. */
  activate_card_uid: Figure
  avatar: string
  nickname: string
}

export interface CardTransfer {
  id: Figure
  orderGoods: { card_name: string }[]
  user: { nickname: string }
  all_goods_num: Figure
  assign_remark: string
  created_at: string
  end_time: string
}

export type TransferredCard = Pick<BatchCard, 'card_name' | 'card_no' | 'card_password' | 'active_at'> & { updated_at: string }

export interface HeldCard {
  card_name: string
  type: CardKind
  card_no: string
  point: Figure
  level_name: string
  active_at: string
}

interface OrderCounts {
  total_count: number
  wait_pay_count: number
  wait_send_count: number
  wait_receive_count: number
  complete_count: number
}

/** Prepaid cards, electronic and physical. */
export const ecardEndpoints = {
  getEc_checkUser: endpoint('/qn-electron-card/api/card/check-user'),
  getEc_activeCard: endpoint('/qn-electron-card/api/card/active-card'),
  getEc_getActiveRule: endpoint<string>('/qn-electron-card/api/card/get-active-rule'),
  getEc_getGoods: endpoint<{ list: EcardProduct[] }>('/qn-electron-card/api/card/get-goods'),
  getEc_detail: endpoint<EcardProduct>('/qn-electron-card/api/product/detail'),
  postEc_create: endpoint<{ order_no: string, pay_price: Figure }>('/qn-electron-card/api/order/create'),
  postEc_pay: endpoint<PayAnswer>('/qn-electron-card/api/order/pay'),
  getEc_list: endpoint<OrderCounts & { data: EcardOrder[] }>('/qn-electron-card/api/order/list'),
  postEc_del: endpoint('/qn-electron-card/api/order/del'),
  postEc_confirm: endpoint('/qn-electron-card/api/order/confirm'),
  getEc_cardList: endpoint<{ data: CardBatch[] }>('/qn-electron-card/api/order/card-list'),
  /** The address of a file. */
  getEc_export: endpoint<string>('/qn-electron-card/api/card/export'),
  postEc_assign: endpoint('/qn-electron-card/api/card/assign'),
  /** The cards of a batch that are still its owner's. */
  getEc_myCardList: endpoint<{ list: BatchCard[] }>('/qn-electron-card/api/card/my-card-list'),
  /** What was given away of a batch, and the cards of one such transfer. */
  getEc_assignList: endpoint<{ list: CardTransfer[] }>('/qn-electron-card/api/order/assign-list'),
  getEc_assignListItem: endpoint<{ list: TransferredCard[] }>('/qn-electron-card/api/card/list'),
  getEc_holderList: endpoint<{ list: HeldCard[] }>('/qn-electron-card/api/card/my-card-holder-list'),
  getEc_teamOrderList: endpoint<{ list: EcardRebateOrder[] }>('POST /qn-electron-card/api/order/team-order-list'),
}
