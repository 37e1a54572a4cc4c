import type { UserInfo } from '../records'
import { endpoint } from './endpoint'

export interface LoginAnswer {
  userInfo: UserInfo
  /**
   * With a refusal, `"code": 500`: what comes first. CR100203 a phone number, CR100202 an inviter, CR100208 a region; the app asks for it.
   */
  errCode?: string
}

/** Logging in and out, the inviter and closing the account. */
export const loginEndpoints = {
  /** `type` "password", "sms", or "third" for WeChat and Apple. */
  postLo_Login: endpoint<LoginAnswer>('/api/login'),
  postLo_Code: endpoint<LoginAnswer>('/api/bind-invite-code'),
  postLo_bingAddress: endpoint<LoginAnswer>('/api/bind-address'),
  postLo_CodeInfo: endpoint<{ info: { avatar: string, nickname: string } }>('GET /api/invite-code-info'),
  postLo_wxCode: endpoint('/user/user/bind-official'),
  getLo_logout: endpoint('/api/logout'),
  getLo_writtenOff: endpoint('/user/user/written-off'),
  getLo_writtenAgreement: endpoint<{ content: string }>('/platform/platform/written-agreement'),
}
