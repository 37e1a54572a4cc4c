import { endpoint } from './endpoint'

/** Logging in and out, the inviter and closing the account. */
export const loginEndpoints = {
  postLo_Login: endpoint('/api/login'),
  postLo_Code: endpoint('/api/bind-invite-code'),
  postLo_bingAddress: endpoint('/api/bind-address'),
  postLo_CodeInfo: endpoint('/api/invite-code-info'),
  postLo_wxCode: endpoint('/user/user/bind-official'),
  getLo_logout: endpoint('/api/logout'),
  getLo_writtenOff: endpoint('/user/user/written-off'),
  getLo_writtenAgreement: endpoint('/platform/platform/written-agreement'),
}
