import type { Figure } from '../records'
import type { PayAnswer, PayType } from './endpoint'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** A local shop as its merchant sees it: the shop itself, and how it does. */
export interface DeskSummary extends Partial<Record<
  | 'no_pay_num' | 'no_use_num' | 'finish_num' | 'invalid_num' | 'today_num' | 'today_income' | 'yesterday_num' | 'yesterday_income'
  | 'total_num' | 'total_income' | 'today_refund' | 'total_refund', Figure
>> {
  merchant: {
    id: Figure
    logo: string
    merchant_name: string
    /** 1 a person's, else a company's. */
    merchant_type: Code
    /** 0: closed for business. */
    p_status: Code
    /** 0: disabled by the platform. */
    status: Code
    /** Of its turnover, in per cent. */
    rate: Figure
  }
  /** Other than 0: it sells on Douyin too. */
  douyin_group_status?: Code
  /** Other than 0: its guests may order at the table. */
  open_scan_order?: Figure
  /** The picture of the code that guests pay by. */
  qrcode: string
}

/** Who splits the shop's takings. */
export interface SplitChannel {
  /** 0 nobody, 1, 3 and 4 applied for in the app, 2 at `url`. */
  type: Code
  url: string
}

/** An application for another rate. */
export interface RateApplication {
  rate: Figure
  /** 0 to be reviewed, 1 accepted, 2 refused. */
  status: Code
  refuse_reason?: string
  created_at: string
}

/** The shop's money: to be withdrawn, not settled yet, settled and withdrawn in all. */
export type Takings = Record<'amount' | 'wait_commission' | 'settlement_amount' | 'withdraw_amount', Figure>

export interface TakingsChange {
  /** 1 takings, 2 a withdrawal, 3 by the platform. */
  type: Code
  remark: string
  created_at: string
  symbol: '+' | '-'
  change: Figure
  after: Figure
}

export interface TakingsWithdrawal {
  withdraw_no: string
  /** 1 Alipay, 2 WeChat, 3 a bank card, 4 the shop's payment account. */
  withdraw_type: Code
  withdraw_amount: Figure
  /** Paid out, after the fee. */
  amount: Figure
  poundage: Figure
  /** 1 to be reviewed, 2 paid, 3 refused. */
  status: Code
  reject_reason?: string
  remark?: string
  serial_no?: string
  thumbImgs: string[]
  created_at: string
}

/** A payment by the shop's code. */
export interface CodePayment {
  nickname: string
  order_no: string
  pay_type: PayType
  pay_price: Figure
  pay_point_price: Figure
  pay_time: string
}

/** A courier's errand for an order of a local shop. */
export interface DeliveryOrder extends Partial<Record<
  | 'dynamic_subsidy_amount' | 'continuous_weight_amount' | 'continuous_distance_amount' | 'special_time_amount' | 'addition_amount'
  | 'reject_fee' | 'discount_fee' | 'insurance_fee' | 'refund_fee', Figure
>> {
  order_code: string
  order_no: string
  pickup_code?: string
  way_bill?: string
  created_at: string
  sender: string
  sender_mobile: string
  sender_province: string
  sender_city: string
  sender_area: string
  sender_address: string
  receiver: string
  receiver_mobile: string
  receiver_province: string
  receiver_city: string
  receiver_area: string
  receiver_address: string
  goods_type_name: string
  /** 1: for a time. */
  appointment_type: Code
  appointment_time?: string
  /** In kg, cm³ and metres. */
  total_weight: Figure
  total_volume: Figure
  total_distance: Figure
  /** 1: it is, for `declared_value` yuan. */
  insured: Figure
  declared_value: Figure
  channel_name?: string
  remark?: string
  delivery_name?: string
  delivery_phone?: string
  /**
   * 0 paid, 1 looked for, 2 on his way to the shop, 3 there, 4 on his way to the buyer, 5 delivered, 6 brought back, 7 given back, 8
   * cancelled by the courier.
   */
  cloud_status: Code
  /** 0 to be paid, 1 under way, 2 cancelled, 3 done, 4 given back, 5 a supplement to be paid. */
  order_status: Code
  /** 0 unpaid, 1 paid. */
  pay_status: Code
  refund_detail: { type: string, fee?: Figure }[]
  fee?: Figure
  /** Still to be paid for a parcel that was heavier than told. */
  supplement_price?: Figure
  freight: Figure
  pay_price: Figure
  refund_amount?: Figure
  /** 1 given back, 2 failed. */
  refund_status?: Code
}

/** An order as the shop sees it. */
export interface MerchantOrder {
  order_no: string
  /** 1 used at the shop, 2 brought to the guest, 5 by appointment. */
  order_type: Code
  /** 1 to be paid, 2 to be used, 3 done, 4 out of date, 5 given back, 6 closed. */
  order_status: Code
  /** Above 0: a group buy, which is drawn; `check_award` 0 not yet, 1 won, 2 lost. */
  activity_id?: Figure
  check_award?: Figure
  title: string
  main_img: string
  goods_num: Figure
  pay_price: Figure
  pay_point_price: Figure
  point_price: Figure
  point_discount_price?: Figure
  real_price: Figure
  plhb_money?: Figure
  created_at: string
  pay_time?: string
  finish_time?: string
  invalid_time?: string
  appointment_time?: string
  remark?: string
  nickname: string
  contact_mobile?: string
  name?: string
  mobile?: string
  province?: string
  city?: string
  area?: string
  address?: string
  kdniao_order?: DeliveryOrder | null
}

export interface SettledOrder {
  /** 4: paid by the shop's code. */
  order_type: Code
  main_img?: string
  title?: string
  goods_count?: Figure
  pay_type: PayType
  pay_price: Figure
  poundage: Figure
  /** 1: its takings are split. */
  is_split_order: Code
  settle_amount: Figure
  pay_time: string
}

/** Either end of a courier's way. */
export interface DeliveryPlace {
  name: string
  mobile: string
  lng?: Figure
  lat?: Figure
  province: string
  city: string
  area: string
  address: string
}

/** What a courier platform asks. */
export interface CourierQuote {
  channel_name: string
  freight: Figure
  /** 100: it can take the errand. */
  resultCode: Figure
  kdnPreOrderCode: string
  intraCode: string
}

/** Where the courier is, on his way from the shop to the door. */
export interface CourierTrack {
  latitude: Figure
  longitude: Figure
  /** The whole way, from the shop on. */
  points: { latitude: Figure, longitude: Figure }[]
  headIcon?: string
  courierName?: string
  courierMobile?: string
  estimateDeliveryTime?: string
}

/** What the shop's application to the couriers is made of; `shop_address` is a region, "浙江省-杭州市-滨江区". */
export type CourierApplication = Record<
  | 'goods_type' | 'merchant_name' | 'contact_name' | 'mobile' | 'door_picture' | 'shop_address' | 'shop_address_info' | 'open_time' | 'business_license'
  | 'business_license_code' | 'id_card_front' | 'id_card_back' | 'hand_pic' | 'id_card_name' | 'id_card' | 'kdn_brand_code'
  | 'food_pic' | 'medical_eq_pic'
  | 'sec_medical_eq_pic' | 'tabacoo_pic' | 'medical_pic', string
> & { medical_ins_pic?: string }

export interface CourierApplicationState {
  /** 0 none, 1 with the couriers, 2 accepted, 3 refused. */
  status: Code
  msg?: string
  /** What the shop's own record says; without it nobody can apply. `merchant_type` 1, a person, can't. */
  info?: Partial<CourierApplication> & { merchant_type: Code }
  /** The kinds of shop to choose from, by key. */
  goods_type?: Record<string, string>
}

/** A store on Douyin. */
interface DouyinStore {
  poi_name: string
  poi_id: string
}

export interface DouyinOrder {
  title: string
  /** Redeemed, taken back, or given back. */
  step: 'verify' | 'verify_cancel' | 'refund_success'
  order_id: string
  certificate_id: string
  original_amount: Figure
  pay_amount: Figure
  vreify_at: string
}

/** The desk of a local shop's merchant: takings, vouchers, couriers. */
export const shopDeskEndpoints = {
  // The shop
  postOt_AdminIndex: endpoint<DeskSummary>('/qn-o2o/api/merchant/admin-index'),
  postOt_AdminRate: endpoint('/qn-o2o/api/merchant/apply-service-rate'),
  getOt_AdminRateLogs: endpoint<{ lists: RateApplication[] }>('/qn-o2o/api/merchant/get-apply-logs'),
  postOt_editDeviceNo: endpoint('/qn-o2o/api/merchant/edit-device-no'),
  getOt_getQrcodes: endpoint<{ ali_auth_code?: string, wechat_auth_code?: string }>('POST /qn-o2o/api/merchant/get-qrcodes'),
  getOt_incomingChannels: endpoint<SplitChannel>('/user/incoming/get-split-channels'),

  // Takings
  getOt_AdminAmount: endpoint<Takings>('/qn-o2o/api/admin/merchant-amount'),
  /** `bank_name` is the account's holder; only `bank_branch` may be missing. */
  getOt_AdminSettlementDetail: endpoint<{ card_number?: string, bank_name?: string, bank_fulcrum?: string, bank_branch?: string }>(
    '/qn-o2o/api/admin/settlement-detail',
  ),
  /** `valve` 0: closed. `withdraw_type` as in `TakingsWithdrawal`, 3 where there is none. `detail`: the rules. */
  getOt_AdminWithdrawSet: endpoint<{ valve: Figure, withdraw_type?: Code, detail?: string }>('POST|GET /qn-o2o/api/admin/get-withdraw-set'),
  getOt_AdminWithdrawLog: endpoint<{ list: TakingsWithdrawal[] }>('/qn-o2o/api/admin/withdraw-log'),
  getOt_AdminBalanceLog: endpoint<{ list: TakingsChange[] }>('/qn-o2o/api/admin/balance-log'),
  getOt_AdminPoundage: endpoint<{ poundage: Figure }>('POST /qn-o2o/api/admin/poundage'),
  postOt_AdminApplyWithdraw: endpoint('/qn-o2o/api/admin/apply-for-withdraw'),

  // Orders
  postOt_Verify: endpoint('/qn-o2o/api/admin/verify'),
  getOt_tdVerifyList: endpoint<{ list: MerchantOrder[] }>('/qn-o2o/api/admin/visit-list'),
  getOt_tdSettleList: endpoint<{ list: SettledOrder[] }>('/qn-o2o/api/admin/settle-list'),
  getOt_tdVerifyListDetail: endpoint<MerchantOrder>('/qn-o2o/api/admin/visit-detail'),
  postOt_onlineList: endpoint('/qn-o2o/api/admin/online-list'),
  postOt_offlineList: endpoint<{ list: CodePayment[] }>('/qn-o2o/api/admin/offline-list'),

  // Couriers
  getOt_addressInfos: endpoint<{ mechant: DeliveryPlace, user: DeliveryPlace }>('/qn-o2o/api/admin/get-address-infos'),
  getOt_goodsType: endpoint<{ list: Record<string, string>, service_agreement?: string }>('POST /qn-o2o/api/admin/goods-type'),
  postOt_preCreate: endpoint<CourierQuote[]>('/qn-o2o/api/admin/pre-create'),
  postOt_orderCreate: endpoint<{ order_code: string }>('/qn-o2o/api/admin/create'),
  postOt_orderPay: endpoint<PayAnswer>('/qn-o2o/api/admin/pay'),
  /** Refused, its `msg` says why the shop can't book a courier. */
  getOt_checkOrder: endpoint('/qn-o2o/api/admin/check-order'),
  getOt_deliveryList: endpoint<{ list: DeliveryOrder[] }>('/qn-o2o/api/admin/delivery-list'),
  getOt_deliveryDetail: endpoint<DeliveryOrder>('/qn-o2o/api/admin/delivery-detail'),
  getOt_OrderDeliveryDetail: endpoint<DeliveryOrder>('/qn-o2o/api/order/delivery-detail'),
  postOt_cancel: endpoint('/qn-o2o/api/admin/cancel'),
  postOt_refund: endpoint('/qn-o2o/api/admin/refund'),
  getOt_track: endpoint<CourierTrack>('/qn-o2o/api/admin/track'),
  getOt_getKdApply: endpoint<CourierApplicationState>('/qn-o2o/api/kd-niao/get-kd-apply'),
  postOt_kdApply: endpoint('/qn-o2o/api/kd-niao/kd-apply'),

  // Douyin coupons
  postTt_getAuthLink: endpoint<{ link: string }>('/qn-third-group/api/auth-life/get-auth-link'),
  getTt_authInfo: endpoint<{ info?: DouyinStore & { created_at: string } | '' | null, solution?: Record<string, string> }>(
    '/qn-third-group/api/auth-life/auth-info',
  ),
  getTt_getPoi: endpoint<DouyinStore>('POST /qn-third-group/api/auth-life/get-poi'),
  postTt_getVerify: endpoint('/qn-third-group/api/coupon-verify/verify'),
  postTt_getQr: endpoint('/qn-third-group/api/coupon-verify/get-qr'),
  postTt_douyinOrder: endpoint<{ list: DouyinOrder[] }>('/qn-third-group/api/order/douyin-order'),
}
