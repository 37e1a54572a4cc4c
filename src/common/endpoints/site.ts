import type { PlatformDefaultConfig } from '../records'
import { chosen } from './endpoint'

/** How the operator lets people in. The lists name systems, "ios" and "android". */
export interface LoginSwitches {
  wx_login_port: string[]
  apple_login_port: string[]
  mobile_login_port: string[]
  /** The phone login begins with 1 the password, 2 an SMS code. */
  login_priority?: number
  /** 2: the inviter may be skipped. */
  invite_control?: number
  /** Users without a bound WeChat account are urged to bind one: 1 always, 2 with the choice of later. */
  force_wechat_auth?: number
  /** Not 0: users without a region are urged to choose one. */
  address_control?: number
}

export interface Agreement {
  title?: string
  content?: string
  platform_introduce?: string
  shop_refund_protocol?: string
}

/** The guest session, the operator's settings and texts, and feedback. */
export const siteEndpoints = {
  getCo_Sid: chosen<{ sid: string }>('/api/get-sid'),
  getCo_DefaultConfig: chosen<PlatformDefaultConfig>('/platform/platform/default-config'),
  postCo_Restrict: chosen<LoginSwitches>('/platform/platform/login-restrict'),
  getCo_Agreement: chosen<Agreement>('/platform/platform/agreement'),
  postCo_Feedback: chosen('/platform/platform/feedback'),
}
