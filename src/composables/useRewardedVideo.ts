import { agree } from '@/common/consent'
import { hideLoad, showLoad, showModal } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { loadRewardedVideo } from '@/common/platform/ads'
import { store } from '@/common/store'
import { wait } from '@/common/wait'
import { useInFront } from './useInFront'

export interface VideoRequest {
  /** The ad unit. */
  adpid: string
  /** What the video is for, as the server knows it: 1 short dramas, 2 the group of red envelopes, 3 the page of videos. */
  type: 1 | 2 | 3
  /** In the group: 1 for the treasure box, '' for an envelope. */
  box?: 1 | ''
  /** The last five digits of its number lie between these. */
  numbers?: [from: number, to: number]
  /** Milliseconds between loading and showing. */
  pause?: number
}

export interface VideoRun {
  /** By this number the server knows the video. */
  order_no: string
  /** `gone`: the user has left the page, and with it the video. */
  end: 'watched' | 'left' | 'failed' | 'gone'
  error?: unknown
}

/**
 * Shows a rewarded video and tells how it ended: `const watch = useRewardedVideo()`, then
 * `const { end, order_no } = await watch({ adpid, type: 1 })`. Paid is only what the server has confirmed: see `claim`.
 */
export function useRewardedVideo() {
  const inFront = useInFront()

  return async ({ adpid, type, box, numbers: [from, to] = [10000, 99999], pause = 500 }: VideoRequest): Promise<VideoRun> => {
    const order_no = `${Date.now()}${from + Math.floor(Math.random() * (to - from + 1))}`
    if (!await agree(true)) return { order_no, end: 'left' }
    showLoad('加载中...')
    const { video, error } = await loadRewardedVideo(adpid, {
      userId: store.get('userInfo')?.uid ?? '',
      extra: JSON.stringify({ type, no: order_no, box }),
    })
    hideLoad()
    if (!video) return { order_no, end: 'failed', error }
    await wait(pause)
    if (!await inFront()) return { order_no, end: 'gone' }
    const isWatched = await video.play()
    if (isWatched) return { order_no, end: 'watched' }
    if (!await inFront()) return { order_no, end: 'gone' }
    return isWatched === undefined ? { order_no, end: 'failed', error: { errMsg: '视频播放中断' } } : { order_no, end: 'left' }
  }
}

/**
 * Tells the server that a video was watched: `await claim(() => $http.post('…', { order_no }, { warning: false }))`. The
 * video's number makes it count once. So it waits for a login like a question, and when its answer is lost the user can ask again
 * instead of watching anew.
 */
export async function claim<Data>(tell: () => Promise<Envelope<Data> | undefined>): Promise<Envelope<Data> | undefined> {
  const answer = await tell()
  if (answer) return answer
  const isAgain = await showModal({ content: '视频已看完，但网络不好，奖励还没有确认', confirmText: '重试', cancelText: '放弃' })
  return isAgain ? claim(tell) : undefined
}
