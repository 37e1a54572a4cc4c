import { events } from './events'
import { showLoad, showToast } from './feedback'
import { $http } from './http'
import { jumpPage, openBrowser } from './link'
import { jumpTo } from './navigate'
import { openJD, openPDD, openTB, openVPH } from './openers'
import type { DesignerLink } from './records'
import { authoriseTaobao } from './taobao'

// Designer links to outside partners: the server is asked for the user's own link first.

/** Following these costs points, of which the user is told first. */
const costlyPartners = ['myxq_recharge', 'didi', 'jutuike']

/** The shops' openers, by the server's words for them. */
const shops: Record<string, ((link: string) => Promise<void>) | undefined> = { taobao: openTB, jd: openJD, pdd: openPDD, wph: openVPH }

/** Asks the server where a partner's activity is for this user, and goes there. */
export async function openPartnerActivity(link: DesignerLink) {
  const params = link.params ?? {}
  const partner = String(params.type ?? '')
  if (Number(link.point_switch) === 1 && costlyPartners.includes(partner)) {
    events.emit('showPop', { link })
    return
  }
  showLoad()
  const answer = await $http.post('postTk_thirdActivityLink', params, { warning: false })
  if (!answer) return
  const { code, msg, data } = answer
  if (code !== 200) showToast(msg || (data as { errMsg?: string } | null)?.errMsg || '')
  else if (partner === 'duomai' && !data?.url?.includes('http')) showToast(data?.url ?? '')
  else if (data?.params) await jumpPage(data, partner)
}

/** Opens a web address with parameters that the server has signed: 1 in the system's browser, 2 inside the app. */
export async function openSignedH5(address: string, params: Record<string, unknown>, mode: 1 | 2) {
  const wanted = String(params.parameter ?? '')
  showLoad()
  const answer = await $http.post('posGetH5Param', {
    encry_type: params.e_t,
    no_st: wanted.includes('no_st') ? 1 : 0,
    mb_st: wanted.includes('mb_st') ? 1 : 0,
  })
  if (answer?.code !== 200) return
  // The server gives the values as the partner expects them.
  const query = Object.entries(answer.data).map(([name, value]) => `${name}=${value}`).join('&')
  const url = `${address}${address.includes('?') ? '&' : '?'}${query}`
  if (mode === 1) await openBrowser(url)
  else jumpTo(url, 5)
}

/** Opens an outside shop's activity with the user's commission link, after the authorisation that the shop may ask for. */
export async function openCpsActivity(link: DesignerLink) {
  showLoad()
  const answer = await $http.post('postTk_getActivityLink', { id: link.params?.id })
  if (!answer) return
  const { code, data } = answer
  const { errCode } = (data ?? {}) as { errCode?: string }
  if (errCode === 'TBK10007') {
    const bound = await authoriseTaobao()
    if (bound?.code === 200) await jumpPage(link)
    else if (bound) showToast(bound.msg)
  }
  else if (errCode === 'TBK30007') {
    const oauth = await $http.post('postTk_getActivityisOuth')
    if (oauth?.code === 200) jumpTo(oauth.data.oauthurl, 5)
  }
  else if (code === 200) {
    if (data.url) await shops[data.link?.open_app ?? '']?.(data.url)
    else showToast('链接为空')
  }
}
