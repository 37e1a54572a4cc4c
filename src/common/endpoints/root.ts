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

/** Endpoints without a feature code. */
export const rootEndpoints = {
  postPlatformGetVersion: endpoint('/platform/platform/get-version'),
  postPlatformVersion: endpoint<AppVersion>('OWN /platform/platform/version'),
  postSmsCode: endpoint('/api/send-sms-code'),
  getShowOfficial: endpoint('/platform/platform/show-official'),
  postMiniPay: endpoint('/platform/pay/hwc-wx-pay'),
  postWxJsdkConfig: endpoint('/platform/platform/get-js-config'),
  postPlatformBindAddress: endpoint('OWN /user/user/bind-address'),
  posGetH5Param: endpoint<Record<string, Figure>>('/platform/design/get-h5-param'),
  posGetH5IP: endpoint('/api/get-coordinate-by-ip'),
  /** What a document says, by the names of its kind. */
  postOcr: endpoint<Record<string, string | undefined>>('/platform/site/ocr'),
}
