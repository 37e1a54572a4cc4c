import type { Figure } from '../records'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** The short dramas' settings as the operator's server gives them. */
export interface DramaConfig {
  /** The episodes before a video is asked for. */
  free_ep: number
  /** 1: `js_price` tells what a video pays at most. */
  type: number
  /** "credit1" points, else commission. */
  pay_type: string
  js_price: string
  /** The videos' ad unit. */
  adpid: string
  /** Logs the user in to the plugin. */
  sign: string
  /** The address of the plugin's settings file. */
  json_file: string
  /** The ad network's id of the app. */
  appid?: string
  /** "white" or "black"; without one the user chooses. */
  style?: unknown
}

/** A rewarded video that the user has watched. */
export interface WatchedVideo {
  created_at: string
  /** 1: the ad network has not confirmed it yet; 2: done. */
  status: Code
  order_no: string
  /** The ad network's own number. */
  trans_id?: string
  price: Figure
  /** The credit in which it pays: "credit1", "credit2" or "credit3". */
  pay_type: string
  /** "android" or "wechat"; another is shown as it comes. */
  platform: string
}

export interface GroupMessage {
  /** 0 a line, 1 a red envelope. */
  type: Code
  avatar: string
  nickname: string
  msg: string
}

/** Videos counted today, and how many there may be; 0: any number. */
export interface VideoCount {
  count: Figure
  conf_count: Figure
}

/** Short dramas, and the group in which videos earn red envelopes. */
export const rewardedVideoEndpoints = {
  // Short dramas
  postMv_finishAd: endpoint('ASK /qn-mini-video/api/user-ad/finish-ad'),
  getMv_adList: endpoint<{ list: WatchedVideo[] }>('POST /qn-mini-video/api/user-ad/ad-list'),
  getMv_getConfig: endpoint<DramaConfig>('/qn-mini-video/api/config/get-config'),
  postRed_listofad: endpoint<{ list: WatchedVideo[] }>('GET /qn-mini-video/api/user-ad/ad-list'),

  // Red-envelope group and treasure box
  getRed_envelope: endpoint<VideoCount>('/qn-group-red/api/user-ad/check-ad'),
  postRad_adIsOver: endpoint('ASK /qn-group-red/api/user-ad/finish-ad'),
  postRed_chat: endpoint<GroupMessage[]>('ASK /qn-group-red/api/user-ad/get-msg'),
  getGroupConfig: endpoint<{
    adpid: string
    /** The credit that the group pays in. */
    pay_type: string
    /** Below 0: there is no treasure box. */
    box_count: Figure
    /** Seconds after which an envelope is stale. */
    close_time: Figure
  }>('/qn-group-red/api/config/get-config'),
  /** `time`: seconds until the box opens. */
  getTreasureBoxUpdate: endpoint<VideoCount & { time: Figure }>('/qn-group-red/api/user-ad/check-box'),
  postBoxfinish: endpoint('ASK /qn-group-red/api/user-ad/box-finish-ad'),
}
