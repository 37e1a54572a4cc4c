import { endpoint } from './endpoint'

/** Endpoints without a feature code. */
export const rootEndpoints = {
  postPlatformGetVersion: endpoint('/platform/platform/get-version'),
  postPlatformVersion: endpoint('/platform/platform/version'),
  postSmsCode: endpoint('/api/send-sms-code'),
  getShowOfficial: endpoint('/platform/platform/show-official'),
  postMiniPay: endpoint('/platform/pay/hwc-wx-pay'),
  postWxJsdkConfig: endpoint('/platform/platform/get-js-config'),
  postPlatformBindAddress: endpoint('/user/user/bind-address'),
  posGetH5Param: endpoint('/platform/design/get-h5-param'),
  posGetH5IP: endpoint('/api/get-coordinate-by-ip'),
  postOcr: endpoint('/platform/site/ocr'),
}
