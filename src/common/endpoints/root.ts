import type { Figure } from '../records'
import { endpoint } from './endpoint'

/** The newest version of the app. */
export interface AppVersion {
  version: string
  /** Where it is to be had. */
  url: string
  /** 1: the user can't refuse it. */
  is_update: number
  title: string
  content: string
  /** The notice's look: `update` for those that can't be refused, `force_update` for all others. */
  tips: Partial<Record<'update' | 'force_update', { image: string, color: string }>>
}

/** What the picture of a document says, by its `type`. Dates stand as they are printed: "2019年05月20日", "2015.03.08". */
interface DocumentTexts {
  /** "BusinessLicense" */
  companyName: string
  creditCode: string
  businessAddress: string
  RegistrationDate: string
  /** Also of an ID card: "2015.03.08-2035.03.08" or "2015.03.08-长期". */
  validPeriod: string
  /** "IdCard" */
  name: string
  idNumber: string
  address: string
  sex: string
  /** "BankAccountPermit" */
  bankAccount: string
  legalRepresentative: string
  depositaryBank: string
  /** "BankCard" */
  bankName: string
  cardNumber: string
}

/** Endpoints without a feature code. */
export const rootEndpoints = {
  postPlatformGetVersion: endpoint('/platform/platform/get-version'),
  postPlatformVersion: endpoint<AppVersion>('OWN /platform/platform/version'),
  /** `type`, what the code is for: "login", "password", "trading" or "alipay". */
  postSmsCode: endpoint('/api/send-sms-code'),
  getShowOfficial: endpoint('/platform/platform/show-official'),
  postMiniPay: endpoint('/platform/pay/hwc-wx-pay'),
  postWxJsdkConfig: endpoint('/platform/platform/get-js-config'),
  postPlatformBindAddress: endpoint('OWN /user/user/bind-address'),
  /** What a partner's web address gets appended, by its names there. */
  posGetH5Param: endpoint<Record<string, Figure>>('/platform/design/get-h5-param'),
  posGetH5IP: endpoint('/api/get-coordinate-by-ip'),
  postOcr: endpoint<Partial<DocumentTexts>>('/platform/site/ocr'),
}
