import { handCopy, osName } from './device'
import type { AppLink } from './endpoints/deals'
import { showToast } from './feedback'
import { jumpTo } from './navigate'
import { BaichuanFlag, openInTaobao } from './platform/affiliatePlugin'
import { openApp } from './platform/apps'
import { openMiniProgram } from './platform/miniProgram'
import { store } from './store'

/** An app by its package on Android and its scheme on iOS. */
interface Seller {
  android: string
  ios: string
}

const isPhone = () => osName() === 'android' || osName() === 'ios'

/** "https://s.example/1" → "taobao://s.example/1" */
const inScheme = (scheme: string, link: string) => scheme + link.replace(/^[^/]*\/\//, '')

/** Opens a link in the seller's app, else inside this one. Answers whether the app took it. */
async function openSeller(link: string, { android, ios }: Seller) {
  const address = osName() === 'ios' ? inScheme(ios, link) : link
  const opened = isPhone() && await openApp(address, { android, ios })
  if (!opened) jumpTo(link, 'web')
  return opened
}

export async function openTB(link: string) {
  if (BaichuanFlag) openInTaobao(link)
  else await openSeller(link, { android: 'com.taobao.taobao', ios: 'taobao://' })
}

/**
 * The shop's web page opens its app by itself. `vphopen` tells our web view to close then, so that the user comes back to the goods.
 */
export async function openVPH(link: string) {
  store.set('vphopen', 1)
  if (await openSeller(link, { android: 'com.achievo.vipshop', ios: 'vipshop://' })) store.remove('vphopen')
}

export async function openSJ(link: string) {
  await openSeller(link, { android: 'com.suning.mobile.ebuy', ios: 'suning://' })
}

export async function openPDD(link: string) {
  const opened = osName() === 'ios'
    ? await openApp(`pinduoduo://com.xunmeng.pinduoduo/${link}`)
    : isPhone() && await openApp(link, { android: 'com.xunmeng.pinduoduo' })
  if (!opened) jumpTo(link, 'web')
}

export async function openJD(link: string) {
  const order = encodeURIComponent(JSON.stringify({ des: 'm', url: link, category: 'jump' }))
  const target = 'com.jingdong.app.mall'
  if (!await openApp(`openApp.jdMobile://virtual?params=${order}`, { android: target })) jumpTo(link, 'web')
}

export async function openKL(link: string) {
  if (!await openApp(link)) jumpTo(link, 'web')
}

/** Opens a link in a video app, else copies the password that the app understands. */
async function openVideoApp(link: string, android: string, password: string | undefined, hint: string) {
  // On iOS these apps take no links, only what was copied.
  const opened = osName() === 'android' && await openApp(link, { android })
  if (!opened) handCopy(password, hint)
}

export const openDY = (link: string, password?: string) =>
  openVideoApp(link, 'com.ss.android.ugc.aweme', password, '已复制口令，请打开抖音购买或查看')

export const openKS = (link: string, password?: string) =>
  openVideoApp(link, 'com.smile.gifmaker', password, '已复制口令，请打开快手购买')

/** Opens a deep link in its app. Where that fails the web address is copied; where there are no apps it opens inside this one. */
async function openDeepLink(deepLink: string | undefined, url: string | undefined, app: Seller, hint: string) {
  if (deepLink && isPhone()) {
    if (!await openApp(deepLink, app)) handCopy(url, hint)
  }
  else if (!url) {
    showToast('未获取到正确的跳转链接!')
  }
  else if (isPhone()) {
    handCopy(url, hint)
  }
  else {
    jumpTo(url, 'web')
  }
}

export function openMt(link: AppLink | string) {
  const { deep_link, url } = typeof link === 'string' ? { deep_link: link, url: link } : link
  return openDeepLink(deep_link || url, url, { android: 'com.sankuai.meituan', ios: 'imeituan://' }, '打开美团失败~,链接已复制')
}

export const openElem = ({ deep_link, url }: AppLink) =>
  openDeepLink(deep_link, url, { android: 'me.ele', ios: 'eleme://' }, '打开失败~,链接已复制')

/** Opens any WeChat mini program. */
export function AppOpenWxOthers({ id, path }: { id: string, path: string }) {
  void openMiniProgram(id, path)
}
