// #ifdef APP-PLUS
import { findWeChat } from './weChat'
// #endif

/** A card that leads to `href`; without it, a picture; without that, the text in `summary`. */
export interface Shared {
  title?: string
  summary?: string
  imageUrl?: string
  href?: string
}

/** Shares to a WeChat chat or to the user's moments. Answers whether it was sent. Who has no WeChat is told so. */
export async function shareToWeChat(shared: Shared, to: 'chat' | 'moments'): Promise<boolean> {
  // #ifdef APP-PLUS
  if (!await findWeChat()) return false
  return new Promise((resolve) => {
    uni.share({
      provider: 'weixin',
      scene: to === 'chat' ? 'WXSceneSession' : 'WXSceneTimeline',
      type: shared.href ? 0 : shared.imageUrl ? 2 : 1,
      ...shared,
      success: () => resolve(true),
      fail: () => resolve(false),
    })
  })
  // #endif
  // #ifdef H5
  const { ask } = await import('./standIn')
  // A poster comes as a data address, thousands of letters long.
  const picture = shared.imageUrl?.startsWith('data:') ? '[图片]' : shared.imageUrl
  const text = [shared.title, shared.summary, shared.href ?? picture].filter(Boolean).join('\n')
  return await ask({ title: to === 'chat' ? '分享给微信好友' : '分享到朋友圈', text, actions: [{ name: '发送', value: 'sent' }] }) === 'sent'
  // #endif
}
