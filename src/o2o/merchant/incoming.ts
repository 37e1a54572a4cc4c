import type { IncomingRecord } from '@/common/endpoints/shopOpening'

type Names = (keyof IncomingRecord)[]

/** What is sent with each part of the record. */
export const parts: Record<1 | 2 | 3, Names> = {
  1: [
    'merchant_type', 'merchant_name', 'shop_mobile', 'shop_type', 'door_picture', 'internal_picture', 'cashier_desk_picture', 'shop_address',
    'shop_address_info', 'email', 'ent_type', 'reg_capital', 'admin_name',
  ],
  2: [
    'business_license', 'business_license_name', 'business_license_code', 'business_license_date', 'business_license_validity', 'business_license_domicile',
    'business_license_domicile_detail', 'business_province', 'business_city', 'business_area', 'id_card_front', 'id_card_back', 'name',
    'legal_person_id_card_number', 'legal_person_id_card_date', 'legal_person_id_card_validity', 'legal_mobile', 'legal_addr',
  ],
  3: [
    'settle_type', 'card_number', 'bank_name', 'bank_open_card', 'bank_card_front', 'bank_fulcrum', 'bank_phone', 'bank_address', 'bank_branch',
    'branch_code', 'bank_province', 'bank_city', 'auth_enturst_pic', 'cert_begin_date', 'cert_end_date', 'settle_cert_back_pic', 'settle_cert_front_pic',
    'bank_id_no',
  ],
}

export const emptyIncoming = () => ({
  ...Object.fromEntries(Object.values(parts).flat().map(name => [name, ''])),
  merchant_type: 2, ent_type: 3, reg_capital: 0, settle_type: 1,
}) as IncomingRecord

export const industries = [
  '其他一般单品-H5999BL', '纺织品及针织品零售-5949', '箱包、皮具店-5948', '家具及家居生活用品-5712', '家用电器商店-5722', '女性饰品商店-5631',
  '女装商店-5621', '婴儿、儿童服装店-5641', '宠物商店、宠物食品及用品-5995', '其他专门零售店-5999', '折扣商店-5310', '百货商店-5311',
  '各类杂货店、便利店-5331', '空调、制冷设备维修-7623', '其他服饰商店-5699', '干洗店-7216', '家政服务-7295', '五金批发-5072',
].map(name => ({ name, value: name }))
