import type { IncomingRecord, ReviewedRecord } from '@/common/endpoints/shopOpening'
import type { RegionNode } from '@/common/records'
import { soon } from '../later'
import { bare, handlers, slice, userHandlers } from '../operator'
import { regions } from '../regions'

const account = slice('shopAccount', (): Partial<IncomingRecord & ReviewedRecord> => ({}))

const items = (nodes: RegionNode[]): object => Object.fromEntries(nodes.map(({ name, code, children }) => [name, children ? { val: code, items: items(children) } : code]))

const documents: Record<string, Record<string, string>> = {
  BusinessLicense: { companyName: '杭州老方餐饮有限公司', creditCode: '91330108MA2H0000X1', businessAddress: '浙江省杭州市滨江区江南大道1088号', RegistrationDate: '2019年05月20日', validPeriod: '2019年05月20日至2039年05月19日' },
  IdCard: { name: '方建国', sex: '男', idNumber: '330108197001010011', address: '浙江省杭州市滨江区', validPeriod: '2015.03.08-长期' },
  BankAccountPermit: { bankAccount: '6222000011112222', legalRepresentative: '方建国', depositaryBank: '滨江支行' },
  BankCard: { bankName: '中国工商银行', cardNumber: '6222000011112222' },
}

export const recognition = handlers({
  postOcr: ({ text }) => documents[text('type')] ?? {},
  getOtAd_Json: () => JSON.stringify(items(regions)),
  getOt_getSet: () => bare({ code: 200, msg: '', data: { rules: '不得含有联系方式、他人商标和夸大宣传的词语', length: '2-20 个字' }, allow_xiaowei_in: 1 }) as never,
})

export const shopAccounts = userHandlers({
  getOt_incomingNewInfo: ({ state }) => Object.keys(account(state)).length ? account(state) : null,
  postOt_incomingNewSubmit: ({ state, params, number }) => {
    const { step, smid, ...fields } = params
    const record = account(state)
    Object.assign(record, fields, { status: 0 })
    if (number('step') === 3) {
      Object.assign(record, { status: 1, status_name: '审核中', refuse_reason: '' })
      soon(state, 8, agreed => Object.assign(record, agreed
        ? { status: 2, status_name: '审核通过' }
        : { status: 3, status_name: '审核驳回', refuse_reason: '营业执照照片不清晰，请重新上传' }))
    }
    return { step, smid }
  },
})
