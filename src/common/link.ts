import { events } from './events'
import { showModal, showToast } from './feedback'
import { mallGoodsPage } from './goodsPages'
import { goBack, jumpLink, jumpTo } from './navigate'
import type { DesignerLink } from './records'
import { route } from './route'
import { store } from './store'

// Every designed page needs this file. What only few links lead to is therefore imported when such a link is followed.

interface Target {
  link: DesignerLink
  url: string
  params: Record<string, unknown>
}

/** Of the app: "/pages/order/list". Some operators write it without its slash, or call it a web address. */
const isPage = (url: string) => /^\/?[\w-]+(\/[\w-]+)+(\?|$)/.test(url)

function targetOf(link: DesignerLink): Target {
  const url = link.url?.trim() ?? ''
  return { link, url: isPage(url) && !url.startsWith('/') ? `/${url}` : url, params: link.params ?? {} }
}

/** These stand for the page of a goods, whichever mall it belongs to: `goods_type` says that. */
const goodsAddresses = ['/mp/chang/goods_detail', '/mall/goods_detail']

/** Where a link to a page of the app leads. */
export function addressOf(link: DesignerLink) {
  const { url, params } = targetOf(link)
  const isTab = Number(params.wechart) === 2 || Number(params.h5) === 2
  if (!link.params || isTab) return url
  const handed = { ...params }
  delete handed.category_image
  const page = goodsAddresses.includes(url) ? mallGoodsPage(params.goods_type) : url
  return route(page, { params: handed })
}

/** Opens a web address in the system's browser or, where that fails, inside the app. */
export async function openBrowser(url: string) {
  const { openApp } = await import('./platform/apps')
  if (!await openApp(url)) jumpTo(url, 'web')
}

async function openAddress({ link, url, params }: Target) {
  if (link.user_cps_link?.addon) {
    const { openCpsActivity } = await import('./partnerLinks')
    await openCpsActivity(link)
    return
  }
  if (Number(link.point_switch) === 1) {
    events.emit('showPop', { link })
    return
  }
  const inBrowser = params.open_uni_app === 'browser'
  if (isPage(url)) {
    jumpLink(addressOf(link))
  }
  else if (Number(params.carry) === 1) {
    const { openSignedH5 } = await import('./partnerLinks')
    await openSignedH5(url, params, inBrowser ? 1 : 2)
  }
  else if (inBrowser) {
    await openBrowser(url)
  }
  else {
    jumpTo(url, 'web')
  }
}

async function openMiniProgram({ params }: Target) {
  const { AppOpenWxOthers } = await import('./openers')
  AppOpenWxOthers({ id: String(params.appid ?? ''), path: String(params.page ?? '') })
}

async function openOutsideApp(target: Target, partner: string | undefined) {
  if (partner === 'elem') {
    await openMiniProgram(target)
  }
  else if (partner === 'meituan' || partner === 'meituanlife') {
    const { openMt } = await import('./openers')
    await openMt(target.link)
  }
  else if (isPage(target.url)) {
    jumpLink(addressOf(target.link))
  }
  else {
    await openBrowser(target.url)
  }
}

async function act({ url, params }: Target) {
  const msg = String(params.msg ?? '')
  switch (url) {
    case 'toast': return showToast(msg)
    case 'alert': return void showModal({ content: msg })
    case 'goback': return goBack()
    case 'scan': return (await import('./scan')).scan()
    case 'systemSet': return (await import('./platform/permission')).openAppSettings()
  }
}

function openPlugin({ link, url }: Target) {
  const href = link.uid ? route(url, { userId: store.get('userInfo')?.uid }) : url
  if (url.includes('ticketPlugin')) jumpTo(route('/among/index/index', { href }))
  else if (url.includes('collectionPlugin')) jumpTo(route('/amongtwo/index/index', { href }))
}

/** Follows a link of the page designer wherever it leads. `partner`: the one that has answered with this link, if any. */
export async function jumpPage(link?: DesignerLink | null, partner?: string): Promise<void> {
  if (!link) return
  const target = targetOf(link)
  // Without a type it leads to a page of the app, or nowhere.
  const type = String(link.type ?? '') || (isPage(target.url) ? 0 : -1)
  switch (Number(type)) {
    case -1: case 3: case 5: return
    case 0: return jumpLink(addressOf(link))
    case 1: return openAddress(target)
    case 2: return openOutsideApp(target, partner)
    case 4: return openMiniProgram(target)
    case 6: return act(target)
    case 7: return (await import('./partnerLinks')).openPartnerActivity(link)
    case 8: return openPlugin(target)
    default: showToast('参数错误')
  }
}
