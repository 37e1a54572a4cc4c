import { authorise, authoriseTaobao } from './authorisation'
import { events } from './events'
import { showLoad, showToast } from './feedback'
import { $http, reasonOf } from './http'
import { jumpPage, openBrowser } from './link'
import { jumpTo } from './navigate'
import * as openers from './openers'
import { isPartner, partners } from './partners'
import type { DesignerLink } from './records'
import { ask } from './send'

// Designer links to outside partners: the server is asked for the user's own link first.

/** Following these costs points, of which the user is told first. */
const costlyPartners = ['myxq_recharge', 'didi', 'jutuike']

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
  const { code, data } = answer
  if (code !== 200) showToast(reasonOf(answer))
  else if (partner === 'duomai' && !data?.url?.includes('http')) showToast(data?.url ?? '')
  else if (data?.params) await jumpPage(data, partner)
}

/** Opens a web address with parameters that the server has signed: 1 in the system's browser, 2 inside the app. */
export async function openSignedH5(address: string, params: Record<string, unknown>, mode: 1 | 2) {
  const wanted = String(params.parameter ?? '')
  showLoad()
  const signed = await ask('posGetH5Param', {
    encry_type: params.e_t,
    no_st: wanted.includes('no_st') ? 1 : 0,
    mb_st: wanted.includes('mb_st') ? 1 : 0,
  })
  if (!signed) return
  // The server gives the values as the partner expects them.
  const query = Object.entries(signed).map(([name, value]) => `${name}=${value}`).join('&')
  const url = `${address}${address.includes('?') ? '&' : '?'}${query}`
  if (mode === 1) await openBrowser(url)
  else jumpTo(url, 'web')
}

/** Opens an outside shop's activity with the user's commission link, after the authorisation that the shop may ask for. */
export async function openCpsActivity(link: DesignerLink) {
  showLoad()
  const answer = await $http.post('postTk_getActivityLink', { id: link.params?.id })
  if (!answer) return
  const { code, data } = answer
  if (code !== 200) {
    const isKnown = await authorise(answer, async () => {
      const bound = await authoriseTaobao()
      if (bound && bound.code !== 200) showToast(reasonOf(bound))
      return bound?.code === 200
    })
    if (isKnown) await jumpPage(link)
    return
  }
  const partner = data.link?.open_app
  if (!data.url) showToast('链接为空')
  else if (isPartner(partner)) await openers[partners[partner].opener](data.url)
}
