import type { DramaConfig } from '../shared'
import { endpoint } from './endpoint'

/** Short dramas, and the group in which videos earn red envelopes. */
export const rewardedVideoEndpoints = {
  // Short dramas
  postMv_finishAd: endpoint('/qn-mini-video/api/user-ad/finish-ad'),
  getMv_adList: endpoint('/qn-mini-video/api/user-ad/ad-list'),
  getMv_getConfig: endpoint<DramaConfig>('/qn-mini-video/api/config/get-config'),
  postRed_listofad: endpoint('/qn-mini-video/api/user-ad/ad-list'),

  // Red-envelope group and treasure box
  getRed_envelope: endpoint('/qn-group-red/api/user-ad/check-ad'),
  postRad_adIsOver: endpoint('/qn-group-red/api/user-ad/finish-ad'),
  postRed_chat: endpoint('/qn-group-red/api/user-ad/get-msg'),
  getGroupConfig: endpoint('/qn-group-red/api/config/get-config'),
  getTreasureBoxUpdate: endpoint('/qn-group-red/api/user-ad/check-box'),
  postBoxfinish: endpoint('/qn-group-red/api/user-ad/box-finish-ad'),
}
