/*
 * Takes applications to open a shop, around the corner or in the mall, through to approval, and
 * then runs the mall shop's desk. Both kinds share one path: `checkOpen` guards against changes,
 * `hand` submits and settles the application later, and `withdraw` takes it back. In `apply_type`,
 * 0 is not submitted, 1 waiting, 2 open, 3 refused and 5 approved with the bond still unpaid,
 * which only the mall uses. Closing a mall shop and its settlement account follow the same pattern
 * with a `status` of their own.
 */
import dayjs from 'dayjs'
import type { ApplicationState, ReviewedRecord, ShopApplication } from '@/common/endpoints/shopOpening'
import type { MallAccount } from '@/common/endpoints/mallMerchant'
import { soon } from '../later'
import { mallShops } from '../mallShops'
import { blank } from '../newAccounts'
import type { UserCall } from '../operator'
import { handlers, none, nothing, refuse, reply, slice, userHandlers } from '../operator'
import { goodsPicture, icon, shopFront } from '../pictures'
import { shopCategories } from '../shops'
import type { State } from '../state'
import { pay } from '../wallet'

// Who wants to open a shop, in the mall or around the corner.

const service_tel = '0571-88660000'

/**
 * The steps are numbered by their place, so the order of the rows is the order shown.
 */
const guide = (rows: [title: string, content: string, picture: string][]) =>
  rows.map(([title, content, picture], at) => ({ title, content, img: goodsPicture(picture), icon: icon(`keycap-${at + 1}`) }))

const agreement = (what: string) => ({
  agreement: `<p><b>一、入驻条件</b></p><p>申请人应如实提交${what}所需资料，并保证其真实、有效。</p><p><b>二、经营规范</b></p><p>商家应按承诺发货或提供服务，妥善处理售后；不得销售法律禁止的商品。</p><p><b>三、结算</b></p><p>交易完成后按约定周期结算到商家账户。</p>`,
})

/** The application lies with the operator, who answers a moment later; one that was withdrawn meanwhile stays so. */
function hand(state: State, application: ApplicationState, approved: number) {
  application.apply_type = 1
  // Acts only if the application is still waiting. `approved` is 2 for a local shop, which opens
  // directly, and 5 for the mall, where the bond comes first.
  soon(state, 8, agreed => application.apply_type === 1 && (application.apply_type = agreed ? approved : 3))
}

/**
 * Leaves 0 and 3 open, so a refused application can be corrected and handed in again.
 */
function checkOpen({ apply_type }: ApplicationState) {
  if ([1, 2, 5].includes(apply_type)) throw refuse('申请审核中或已通过，暂不能修改')
}

function withdraw(application: ApplicationState) {
  if (application.apply_type !== 1) throw refuse('申请已经审核，不能撤销')
  application.apply_type = 0
  return reply('已撤销')
}

// Around the corner

const localShop = slice('localApplication', () => ({ apply_type: 0 } as ApplicationState & Partial<ShopApplication>))

/** What the user has opened himself, and nobody knows yet. */
export function openedShop(state: State) {
  // Gives undefined unless the application is approved, and the shop's desk uses that to choose
  // between this shop and the prepared one. An empty door picture falls back to a drawn front.
  const { apply_type, merchant_name = '', merchant_type, door_picture } = localShop(state)
  return apply_type === 2 ? { merchant_name, merchant_type, logo: door_picture || shopFront('shopping-bags') } : undefined
}

/**
 * Serves both local form requests. Each call merges its fields into what was saved before, so the
 * form can be filled in piece by piece, and only step 3 submits it.
 */
function keepLocal({ state, params, number }: UserCall) {
  const application = localShop(state)
  checkOpen(application)
  // `step` steers the call and isn't part of the application, so it is left out of what is stored.
  const { step, ...fields } = params
  Object.assign(application, fields)
  if (number('step') !== 3) return reply('保存成功', { step })
  hand(state, application, 2)
  return reply('申请成功')
}

export const localOpening = userHandlers({
  getOt_getType: ({ state }) => localShop(state).apply_type ? { apply_type: localShop(state).apply_type } : nothing,
  // Null until a shop name has been saved, even if other fields were filled in.
  getOt_applyInfo: ({ state }) => localShop(state).merchant_name ? localShop(state) : null,
  postOt_applyMallOne: keepLocal,
  postOt_applyMallTwo: keepLocal,
  getOt_cancelApply: ({ state }) => withdraw(localShop(state)),
  getOt_applyWait: () => ({ toast: '预计 1 个工作日内完成审核，请保持电话畅通。', service_tel }),
  getOt_refuseInfo: () => ({ refuse_info: '<p>营业执照照片不清晰，请重新拍摄后上传。</p>', service_tel }),
  getOt_mallInfo: ({ state }) => {
    // Spreading undefined adds nothing, so the blank values in front remain until a shop is open.
    return { logo: '', merchant_name: '', merchant_type: 2, ...openedShop(state), status: 1, p_status: 1, shop_url: 'https://shop.velmora.example/login', toast: '请先完成商户入网，再上架商品' }
  },
})

export const localGuide = handlers({
  getOt_agreement: () => agreement('本地商家入驻'),
  getOt_applyType: () => guide([
    ['准备资料', '营业执照、法人身份证、结算账户，以及门头、内景和前台的照片', 'card-index-dividers'],
    ['填写申请', '六步填完，证件拍照自动识别，中途可以保存', 'memo'],
    ['平台审核', '1-3 个工作日，结果在这里查看', 'magnifying-glass-tilted-left'],
    ['开门迎客', '上架团购商品，到店核销，随时提现', 'convenience-store'],
  ]),
  // Not every category is divided.
  postOt_storeCategory: () => ({ list: [...shopCategories, { id: 90, title: '其他', subs: null as never }] }),
  postOt_showInviteCode: () => ({ show: 1, tuofan_show: 1, p_name: '让利' }),
})

// In the mall

interface MallApplication extends ApplicationState {
  shop_name?: string
  shop_type?: number
}

const mallShop = slice('mallApplication', (): MallApplication => ({ apply_type: 0 }))
/**
 * Shown with the approval and charged on payment, so both amounts agree.
 */
const bond = 500

export const mallOpening = userHandlers({
  getMer_getType: ({ state }) => {
    const { apply_type, order_no } = mallShop(state)
    // Only an approval waiting for its bond carries the order number and the amount, which the
    // payment needs. Type 0 counts as no application.
    return apply_type === 5 ? { apply_type, order_no, bond_money: bond } : apply_type ? { apply_type } : nothing
  },
  postMer_checkName: ({ text }) => {
    // Names are compared exactly apart from surrounding spaces, so 0 other differences are
    // forgiven. Null in reply means the name is free.
    if (mallShops.some(({ name }) => name === text('shop_name').trim())) throw refuse('店铺名称已被使用')
    return null
  },
  postMer_applyMall: ({ state, text, number }) => {
    const application = mallShop(state)
    checkOpen(application)
    // Each submission gets a new order number, and the bond has to be paid under the latest one.
    Object.assign(application, { shop_name: text('shop_name'), shop_type: number('shop_type'), order_no: `BZ${Date.now()}` })
    hand(state, application, 5)
    return reply('提交成功')
  },
  getMer_cancelApply: ({ state }) => withdraw(mallShop(state)),
  getMer_applyWait: () => ({ toast: '资料已提交，预计 1-3 个工作日内完成审核。', service_tel }),
  getMer_refuseInfo: () => ({ refuse_info: '<p>身份证照片边角缺失，请重新上传。</p>', service_tel }),
  postMer_payBondMoney: (call) => {
    const application = mallShop(call.state)
    // Both conditions are needed: the bond must be due, and the number must be the one from this
    // application. The shop opens in the `paid` callback, not when the request comes in.
    if (application.apply_type !== 5 || call.text('order_no') !== application.order_no) throw refuse('没有待缴纳的保证金')
    return pay(call, { amount: bond, what: '商城保证金', paid: () => { application.apply_type = 2 } })
  },
  getMer_mallInfo: ({ state }) => {
    const { shop_name = '', shop_type = 1 } = mallShop(state)
    // `closing` is declared further down, which works because this runs only when a request comes
    // in, after the module has loaded. An agreed closure turns `p_status` to 0.
    return { shop_avatar: shopFront('wrapped-gift'), shop_name, shop_type, status: 1, p_status: closing(state).status === 2 ? 0 : 1, shop_url: 'https://mall.velmora.example/login', toast: '请在电脑上登录后台发布商品' }
  },
})

export const mallGuide = handlers({
  getMer_agreement: () => agreement('商城入驻'),
  getMer_applyType: () => guide([
    ['选择类型', '个人凭身份证开店，个体商户和企业还需营业执照', 'identification-card'],
    ['提交资料', '店铺名称、证件照片和联系方式，一页填完', 'memo'],
    ['平台审核', '1-3 个工作日，审核通过后缴纳保证金', 'magnifying-glass-tilted-left'],
    ['开始经营', '登录商家后台发布商品，订单在手机上查看', 'department-store'],
  ]),
  getMer_emailType: () => ({ list: ['@qq.com', '@163.com', '@126.com', '@sina.com', '@outlook.com'].map(suffix => ({ suffix })) }),
  getMer_getSet: () => ({ rules: '不得含有他人商标、联系方式和夸大宣传的词语', length: '2-20 个字' }),
  getMer_showInviteCode: () => ({ show: 1, tuofan_show: 1 }),
})

/**
 * Status 0 means not asked for, 1 waiting, 2 agreed and 3 refused.
 */
const closing = slice('shopClosing', (): { status: number, refund_image?: string } => ({ status: 0 }))
/**
 * A missing `status` means nothing has been saved yet, which is different from a draft's 0.
 */
const mallAccount = slice('mallAccount', (): Partial<MallAccount & ReviewedRecord> & { reason?: string | null } => ({}))

export const mallDesk = userHandlers({
  getMer_shopInfo: ({ state }) => {
    const { shop_name, shop_type = 1 } = mallShop(state)
    // The name is stored when the application is submitted, so from then on the user's own shop is
    // shown with blank figures.
    if (!shop_name && state.switches.registered) throw refuse('您还没有店铺')
    // The first four counts add up to `total_num`: 2 + 5 + 8 + 126 = 141.
    const sales = {
      wait_pay_num: 2, send_num: 5, receive_num: 8, complete_num: 126,
      today_num: 7, today_amount: '486.30', yesterday_num: 11, yesterday_amount: '902.80', total_num: 141, total_amount: '12680.50', refund_num: 0, total_refund_num: 4,
    }
    return {
      merchant_info: { id: 31, logo: shopFront('wrapped-gift'), name: shop_name ?? '小满的杂货铺', shop_type, p_status: closing(state).status === 2 ? 0 : 1, status: 1 },
      // Nobody has bought anything in a new one yet.
      ...shop_name ? blank(sales) as typeof sales : sales,
    }
  },
  getMer_applyCloseDetails: ({ state }) => closing(state).status ? closing(state) : none,
  postMer_applyClose: ({ state }) => {
    const record = closing(state)
    // After a refusal the closure can be asked for again.
    if ([1, 2].includes(record.status)) throw refuse('关店申请已提交')
    record.status = 1
    soon(state, 8, agreed => Object.assign(record, agreed ? { status: 2, refund_image: goodsPicture('money-with-wings') } : { status: 3 }))
    return null
  },

  // The defaults come first, so saved values replace them.
  getMer_incomingInfo: ({ state }) => mallAccount(state).status === undefined ? none : { settle_type: 0, is_legal_person: 0, legal_person_id_card_validity: 0, ...mallAccount(state) },
  postMer_incomingSubmit: ({ state, params, number }) => {
    const record = mallAccount(state)
    if ([1, 2].includes(Number(record.status))) throw refuse('审核中或已通过，暂不能修改')
    const { submit_type, ...fields } = params
    // Saving keeps the status as it was, so a draft made after a refusal still shows as refused
    // until it is submitted.
    Object.assign(record, fields, { status: record.status ?? 0 })
    // Only type 2 submits; anything else ends here as a saved draft.
    if (number('submit_type') !== 2) return { submit_type }
    // Clears the reason of an earlier refusal, which would otherwise stay beside the new status.
    Object.assign(record, { status: 1, status_name: '审核中', reason: '' })
    soon(state, 8, agreed => Object.assign(record, agreed
      ? { status: 2, status_name: `审核通过 ${dayjs().format('MM-DD')}` }
      : { status: 3, status_name: '审核驳回', reason: '银行卡照片反光，请重新上传' }))
    return null
  },
})
