/*
 * Supplies the data and the form parts for a merchant's application, both working on one flat
 * record. `emptyRecord` makes that record, `takeOver` lays stored values over it, and `pick` cuts
 * the named portions out of it for sending. `paperFields` closes over the same record and builds
 * fields whose conditions read it anew whenever they are called. The record therefore has to be
 * changed in place; conditions built on a replaced one would go on reading the old object. A field
 * name belongs in `recordNames` as well as in a part, because the empty record gets its keys from
 * there.
 */
import type { IncomingRecord } from '@/common/endpoints/shopOpening'
import { shopRegions } from '@/components/form/shopRegions'
import type { FormField, FormPart, PlainField } from '@/composables/useStepForm'

type Field = PlainField<IncomingRecord>
type Part = FormPart<IncomingRecord>

/** A reviewed form goes out in three portions; which fields are asked for makes no difference. */
export const recordNames = {
  shop: [
    'merchant_type', 'merchant_name', 'shop_mobile', 'shop_type', 'door_picture', 'internal_picture', 'cashier_desk_picture',
    'shop_address',
    'shop_address_info', 'email', 'ent_type', 'reg_capital', 'admin_name',
  ],
  papers: [
    'business_license', 'business_license_name', 'business_license_code', 'business_license_date', 'business_license_validity',
    'business_license_domicile',
    'business_license_domicile_detail', 'business_province', 'business_city', 'business_area', 'id_card_front', 'id_card_back', 'name',
    'legal_person_id_card_number', 'legal_person_id_card_date', 'legal_person_id_card_validity', 'legal_mobile', 'legal_addr',
  ],
  settlement: [
    'settle_type', 'card_number', 'bank_name', 'bank_open_card', 'bank_card_front', 'bank_fulcrum', 'bank_phone', 'bank_address',
    'bank_branch',
    'branch_code', 'bank_province', 'bank_city', 'auth_enturst_pic', 'cert_begin_date', 'cert_end_date', 'settle_cert_back_pic',
    'settle_cert_front_pic',
    'bank_id_no',
  ],
} satisfies Record<string, (keyof IncomingRecord)[]>

/**
 * The order matters: every name first gets an empty text, then the three choices overwrite theirs
 * with numbers. The keys made here also decide what `takeOver` accepts, so a name that is absent
 * from `recordNames` is dropped from stored data. Each call gives a new object, so two forms don't
 * share one.
 */
export const emptyRecord = () => ({
  ...Object.fromEntries(Object.values(recordNames).flat().map(name => [name, ''])),
  merchant_type: 2, ent_type: 3, settle_type: 1,
}) as IncomingRecord

/** What is sent of a record. Dates without an end go out as texts, a capital that nobody has typed as 0. */
export const pick = <Fields extends object>(record: Fields, names: (keyof Fields & string)[]) => Object.fromEntries(names.map((name) => {
  // The pattern isn't anchored: it hits `business_license_validity`,
  // `legal_person_id_card_validity` and `cert_end_date`, but not `cert_begin_date` or
  // `business_license_date`. A new name that contains one of the two words is turned into text
  // too. An undefined value there would become the text "undefined", which is one reason to start
  // from `emptyRecord`.
  const value = record[name]
  if (name === 'reg_capital') return [name, value || 0]
  return [name, /validity|end_date/.test(name) ? String(value) : value]
}))

/** Takes over what the server has stored, but nothing that the form doesn't have. */
export function takeOver(record: IncomingRecord, stored: object) {
  // Null and undefined are left out so that the defaults of the record survive them. Empty texts
  // and 0 do get through, which is why the choices and the capital are looked at again afterwards.
  const fields = Object.entries(stored).filter(([name, value]) => name in record && value !== null && value !== undefined)
  Object.assign(record, Object.fromEntries(fields))
  // Of what was saved in part the choices that are still to come are 0.
  if (!Number(record.settle_type)) record.settle_type = 1
  // Both are set together because they depend on each other: a stored `ent_type` of 5 is replaced
  // as well when `merchant_type` is 0. A stored person, `merchant_type` 1 with `ent_type` 0, stays
  // as it is.
  if (!Number(record.merchant_type)) Object.assign(record, { merchant_type: 2, ent_type: 3 })
  // What is typed would stand behind the 0.
  if (!Number(record.reg_capital)) record.reg_capital = ''
}

/**
 * Name and value are the same text, so `shop_type` holds the whole entry including what follows
 * the hyphen. Rewording an entry changes what is sent.
 */
const industries = [
  '其他一般单品-H5999BL', '纺织品及针织品零售-5949', '箱包、皮具店-5948', '家具及家居生活用品-5712', '家用电器商店-5722', '女性饰品商店-5631',
  '女装商店-5621', '婴儿、儿童服装店-5641', '宠物商店、宠物食品及用品-5995', '其他专门零售店-5999', '折扣商店-5310', '百货商店-5311',
  '各类杂货店、便利店-5331', '空调、制冷设备维修-7623', '其他服饰商店-5699', '干洗店-7216', '家政服务-7295', '五金批发-5072',
].map(name => ({ name, value: name }))

/**
 * `rest` is spread last, so it can add a condition, a rank or the reading of a document, and would
 * also win over the values set here.
 */
const picture = (name: Field['name'], label: string, placeholder: string, missing: string, rest: Partial<Field> = {}): Field =>
  ({ name, label, kind: 'picture', placeholder, missing, ...rest })

/** What the application of a local shop and that of its payment account both ask for. */
export function paperFields(record: IncomingRecord, { allowsPersons, accounts, hidesLicence }: {
  /** Persons without a licence may apply. */
  allowsPersons: () => boolean
  /** They don't see the rows of the licence; else they may leave them empty. */
  hidesLicence?: boolean
  /** What the three kinds of account are called. */
  accounts: [company: string, legalPerson: string, other: string]
}) {
  // A function and not a value, since the choice can change while the form is open. The comparison
  // is strict: only the number 2 counts, not the text "2".
  const isCompany = () => record.merchant_type === 2
  // Gives back a condition to be called later. With `settle_type` 3 or "3", `settles(2, 3)` yields
  // true and `settles(1)` false, as the value is made a number first.
  const settles = (...types: number[]) => () => types.includes(Number(record.settle_type))
  // Spread into the picture of the licence and the four fields that come from it. For a person,
  // `hidesLicence` makes `when` false; without it the rows show but are optional. A company gets
  // them in both cases, and has to fill them in.
  const licence = { when: () => !hidesLicence || isCompany(), optional: () => !isCompany() }

  const kind: Part[] = [
    {
      fields: [{
        name: 'merchant_type', label: '申请类型', kind: 'choice',
        // Evaluated at each call, so an answer of `allowsPersons` that changes later is still
        // followed. While it is false, the company is the only option.
        options: () => [
          { name: '企业（个体商户/公司）', value: 2, hint: '*并通线上收款需提供营业执照、个人/法人身份信息、收款银行账户' },
          ...allowsPersons() ? [{ name: '小微（个人）', value: 1, hint: '*并通线上收款需提供个人/法人身份信息、收款银行账户' }] : [],
        ],
        // `isCompany` reads the record, so this has to run after the new `merchant_type` is in it.
        // Choosing 1 gives `ent_type` 0, choosing 2 gives 3. The capital is emptied either way,
        // and `pick` sends an empty one as 0.
        then: () => Object.assign(record, { ent_type: isCompany() ? 3 : 0, reg_capital: '' }),
      }],
    },
    {
      title: '公司', when: isCompany, fields: [
        { name: 'ent_type', label: '公司类型', kind: 'choice', options: () => [{ name: '私营企业', value: 3 }, { name: '个体工商户', value: 5 }] },
        { name: 'reg_capital', label: '注册资本', kind: 'amount', unit: '元', placeholder: '请输入注册资本', when: () => record.ent_type === 3 },
      ],
    },
  ]

  // Keyed by name so that each form can take single fields and arrange them itself. The ranks
  // don't follow the written order: the industry stands second but has 4. The check of the account
  // gives false for "shop_01" and the message for "shop-01"; an empty text fails the pattern too.
  const shop = {
    name: { name: 'merchant_name', label: '店铺名称', placeholder: '请输入店铺名称', missing: '请填写店铺名称', rank: 1 },
    industry: {
      name: 'shop_type',
      label: '所属行业',
      kind: 'list',
      // Hands out the one shared array, so a caller that sorted or changed it would alter the list
      // for every other form.
      options: () => industries,
      placeholder: '请选择所属行业',
      missing: '请选择所属行业',
      rank: 4,
    },
    mobile: { name: 'shop_mobile', label: '负责人手机号', kind: 'number', placeholder: '请输入店铺负责人手机号', missing: '请填写负责人手机号', rank: 2 },
    email: { name: 'email', label: '负责人邮箱', placeholder: '请输入店铺负责人邮箱', missing: '请填写负责人邮箱', rank: 3 },
    account: {
      name: 'admin_name', label: '支付管理员账号', maxlength: 32, placeholder: '请输入支付管理员账号', missing: '请输入支付管理员账号', rank: 5,
      help: '规则限制:支持英文、数字、下划线，区分大小写;最长不超过32个字符', check: () => !/^\w+$/.test(record.admin_name) && '支付管理员账号格式不正确',
    },
  } satisfies Record<string, FormField<IncomingRecord>>

  // Bare fields, not a part: the form that uses them supplies the part around them.
  const photos: Field[] = [
    picture('door_picture', '店铺门头照', '请上传店铺门头照', '请上传门头照', { rank: 9 }),
    picture('internal_picture', '店铺内景照', '请上传店铺内景照', '请上传内景照', { rank: 10 }),
    picture('cashier_desk_picture', '店铺前台照', '请上传店铺前台照', '请上传前台照', { rank: 11 }),
  ]

  // The picture fills in four of the fields below it; the end of the validity isn't among them and
  // has to be chosen. Region and address go without `licence`, so persons are asked for them even
  // where the licence is hidden. The region also names three more fields of the record for its
  // codes.
  const company: Part = {
    title: '上传企业信息', note: 'PS:小微/个体若没有营业执照注册地区和地址，请选择填写店铺所在省市区区和详情地址即可。',
    fields: [
      picture('business_license', '营业执照', '请上传营业执照', '请上传营业执照', {
        ...licence, document: 'BusinessLicense', into: ({ companyName, creditCode, businessAddress, from }) => ({
          business_license_name: companyName, business_license_code: creditCode,
          business_license_domicile_detail: businessAddress, business_license_date: from,
        }),
      }),
      { name: 'business_license_name', label: '企业名称', placeholder: '请输入营业执照名称', missing: '请填写企业名称', ...licence },
      { name: 'business_license_code', label: '证件代码', placeholder: '请输入证件代码', missing: '请填写企业证件代码', ...licence },
      { name: 'business_license_date', label: '执照起始日期', kind: 'date', placeholder: '请选择执照起始日期', missing: '请选择企业起始日期', ...licence },
      {
        name: 'business_license_validity',
        label: '执照有效期',
        kind: 'date',
        endless: true,
        placeholder: '请输入执照有效期',
        missing: '请选择企业有效日期',
        ...licence,
      },
      {
        name: 'business_license_domicile',
        label: '注册地区',
        kind: 'region',
        regions: shopRegions,
        codes: ['business_province', 'business_city', 'business_area'],
        placeholder: '请选择注册地区',
        missing: '请选择企业注册地址',
      },
      { name: 'business_license_domicile_detail', label: '注册详细地址', kind: 'area', placeholder: '请输入注册详细地址', missing: '请输入企业详细地址' },
    ],
  }

  // The two sides of the card fill different fields: the front gives name, number and address, the
  // back both dates. The mobile number comes from neither and is always typed. No part here has a
  // condition, so persons and companies are asked alike.
  const legalPerson: Part[] = [
    {
      title: '法人信息', fields: [
        picture('id_card_front', '法人人像面', '请上传法人人像面', '请上传法人人像面', {
          document: 'IdCard', into: ({ name, idNumber, address }) => ({ name, legal_person_id_card_number: idNumber, legal_addr: address }),
        }),
        picture('id_card_back', '法人国徽面', '请上传法人国徽面', '请上传身份证国徽面', {
          document: 'IdCard', into: ({ from, to }) => ({ legal_person_id_card_date: from, legal_person_id_card_validity: to }),
        }),
      ],
    },
    {
      fields: [
        { name: 'name', label: '法人姓名', placeholder: '请输入姓名', missing: '请填写法人姓名' },
        { name: 'legal_person_id_card_number', label: '身份证号', placeholder: '请输入身份证号', missing: '请填写法人身份证号' },
        { name: 'legal_mobile', label: '法人手机号', placeholder: '请输入法人手机号', missing: '请填写法人手机号' },
        { name: 'legal_person_id_card_date', label: '身份证起始日期', kind: 'date', placeholder: '请选择身份证起始日期', missing: '请选择法人身份证起始日期' },
        {
          name: 'legal_person_id_card_validity',
          label: '身份证有效期',
          kind: 'date',
          endless: true,
          placeholder: '请选择身份证有效期',
          missing: '请选择法人身份证有效期',
        },
        { name: 'legal_addr', label: '法人身份证地址', kind: 'area', placeholder: '请输入法人身份证地址' },
      ],
    },
  ]

  // The position in `accounts` decides the value: the first is 1, the third 3. The conditions
  // below rely on these numbers, so the order of the three names must not change.
  const settlement: Part[] = [
    {
      title: '结算信息', fields: [
        { name: 'settle_type', label: '结算类型', kind: 'choice', options: () => accounts.map((name, at) => ({ name, value: at + 1 })) },
        picture('bank_open_card', '开户许可证', '请上传对公账户证明照片', '请上传对公账户许可证', {
          when: settles(1),
          document: 'BankAccountPermit',
          // `card_number` is written here and from the bank card alike, so the picture read last
          // decides it. The bank found on the permit goes into `bank_branch`, and `bank_fulcrum`
          // is left to be typed.
          into: ({ bankAccount, legalRepresentative, depositaryBank }) => ({
            card_number: bankAccount,
            bank_name: legalRepresentative,
            bank_branch: depositaryBank,
          }),
        }),
        picture('bank_card_front', '银行卡照片', '请上传银行卡正面照', '请上传银行卡照', {
          when: settles(2, 3), document: 'BankCard',
          // The card tells no holder. For type 3 `bank_name` comes from the holder's identity
          // card, for type 2 it is typed.
          into: ({ bankName, cardNumber }) => ({ bank_fulcrum: bankName, card_number: cardNumber }),
        }),
        picture('auth_enturst_pic', '授权委托书', '请上传授权给持卡人的委托书', '请上传委托书', { when: settles(3) }),
        picture('settle_cert_front_pic', '持卡人人像照', '请上传持卡人人像照', '请上传持卡人人像面', {
          when: settles(3), document: 'IdCard', into: ({ name, idNumber }) => ({ bank_name: name, bank_id_no: idNumber }),
        }),
        picture('settle_cert_back_pic', '持卡人国徽照', '请上传持卡人国徽照', '请上传持卡人国徽面', {
          when: settles(3), document: 'IdCard', into: ({ from, to }) => ({ cert_begin_date: from, cert_end_date: to }),
        }),
      ],
    },
    {
      when: settles(3), fields: [
        { name: 'bank_id_no', label: '持卡人身份证号', placeholder: '请输入持卡人身份证号', missing: '请填写持卡人身份证号' },
        { name: 'cert_begin_date', label: '持卡人身份证起始日期', kind: 'date', placeholder: '请选择身份证起始日期', missing: '请选择持卡人身份开始日期' },
        { name: 'cert_end_date', label: '持卡人身份证有效期', kind: 'date', endless: true, placeholder: '请选择身份证有效期', missing: '请选择持卡人身份截止日期' },
      ],
    },
    {
      fields: [
        { name: 'bank_name', label: '开户姓名', placeholder: '请输入开户名', missing: '请填写开户姓名', rank: 1 },
        { name: 'bank_fulcrum', label: '开户银行', placeholder: '请输入开户银行', missing: '请填写开户银行', rank: 1 },
        { name: 'card_number', label: '银行账号', kind: 'number', placeholder: '请输入银行卡号', missing: '请填写银行卡号', rank: 1 },
        { name: 'bank_phone', label: '预留手机号', kind: 'number', placeholder: '请输入银行预留手机号', missing: '请填写预留手机号', rank: 1 },
        {
          name: 'bank_address',
          label: '开户地区',
          kind: 'region',
          levels: 2,
          regions: shopRegions,
          codes: ['bank_province', 'bank_city'],
          placeholder: '请选择开户地区',
          missing: '请选择银行地区',
          rank: 1,
        },
        { name: 'bank_branch', label: '开户支行', placeholder: '请输入开户支行', missing: '请填写开户行', rank: 1 },
        { name: 'branch_code', label: '联行号', placeholder: '请输入支行联行号', missing: '请输入支行联行号', when: settles(1) },
      ],
    },
  ]

  // `isCompany` goes along so that a form can decide its own parts by the same test as these.
  return { kind, shop, photos, company, legalPerson, settlement, isCompany }
}
