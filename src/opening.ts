import '../scripts/olderPhones'
import { $config } from './common/config'
import { keepEarly } from './common/early'
import { designEndpoints } from './common/endpoints/design'
import type { Endpoint } from './common/endpoints/endpoint'
import { mallEndpoints } from './common/endpoints/mall'
import { siteEndpoints } from './common/endpoints/site'
import { signedHeaders } from './common/sign'
import { store } from './common/store'
import { firstGroups, groupQuery, homeQuery } from './components/designer/page/firstScreen'
import { goods, guide, home } from './firstPages'

// Stands in the head of the web app's page and runs before its script has come: it adds what older phones lack, loads the
// first page, and asks for the session and for what the home or a goods page begins with. The app's client finds the
// answers there.

// The build writes these in: the files of the pages that people open the app with, and where those of all others are told.
declare const filesOfFirst: Record<string, string[]>
declare const listOfFiles: string

declare global {
  var loadPage: (path: string) => void
}

const nameOf = (path: string) => path.replace(/^#?\/?|\?.*$/g, '') || guide
const page = nameOf(location.hash)
/** The app begins with its guide, which mostly has nothing to show: the home follows at once. */
const opened = page === guide ? [guide, home] : [page]

const known = new Set<string>()

function load(files: string[]) {
  for (const href of files) {
    if (known.has(href)) continue
    known.add(href)
    const link = document.createElement('link')
    // The app's script is needed first.
    Object.assign(
      link,
      href.endsWith('.css') ? { rel: 'preload', as: 'style' } : { rel: 'modulepreload' },
      { href, crossOrigin: '', fetchPriority: 'low' },
    )
    document.head.append(link)
  }
}

let list: Promise<{ files: string[], pages: Record<string, number[] | undefined> }> | undefined

async function filesOf(page: string) {
  list ??= fetch(listOfFiles).then(response => response.json())
  try {
    const { files, pages } = await list
    return pages[page]?.map(number => files[number]) ?? []
  }
  catch {
    // A page then gets its scripts one after the other.
    list = undefined
    return []
  }
}

/** The router calls this for each page that it opens. Styles it finds by itself. */
globalThis.loadPage = (path) => {
  if (!opened.includes(nameOf(path))) void filesOf(nameOf(path)).then(files => load(files.filter(file => file.endsWith('.js'))))
}

/** In this script `uni` means this: the little of the platform that it needs. */
Object.assign(globalThis, {
  earlyUni: {
    getStorageSync: (key: string) => (JSON.parse(localStorage.getItem(key) ?? '{}') as { data?: unknown }).data,
    getAppBaseInfo: () => ({ appVersion: $config.version }),
  },
})

/** The app's client waits for the answer, and asks again where none has come by then. */
const patience = 8000

function keep<Data>(path: Endpoint<Data>, params: object, response: Promise<Response>): Promise<{ data?: Data }> {
  const answer = Promise.race([
    response.then(response => response.json()),
    new Promise<never>((_, giveUp) => setTimeout(giveUp, patience)),
  ])
  answer.catch(() => {})
  keepEarly(path, params, answer)
  return answer
}

function ask<Data>(path: Endpoint<Data>, params: object, sid?: string) {
  const query = new URLSearchParams(Object.entries(params).map(([name, value]) => [name, String(value)]))
  return keep(path, params, fetch(`${$config.host}${path}?${query}`, { headers: signedHeaders(sid) }))
}

function askGoods(sid: string) {
  const good_id = new URLSearchParams(location.hash.split('?')[1]).get('goodsId')
  if (!good_id) return
  const headers = { ...signedHeaders(sid), 'Content-type': 'application/json' }
  const path = mallEndpoints.postSh_shopDetail
  void keep(path, { good_id }, fetch($config.host + path, { method: 'POST', headers, body: JSON.stringify({ good_id }) }))
  void ask(mallEndpoints.getSh_goodsSku, { good_id }, sid)
}

async function open() {
  const sid = store.get('uSid') ?? (await ask(siteEndpoints.getCo_Sid, {})).data?.sid
  if (!sid) return
  void ask(siteEndpoints.getCo_DefaultConfig, {}, sid)
  if (page === goods) askGoods(sid)
  if (!opened.includes(home)) return
  const template = await ask(designEndpoints.getMpTemplate, homeQuery(store.get('cityTowncode') ?? ''), sid)
  firstGroups(template.data?.elements ?? []).forEach(({ id }) => void ask(designEndpoints.getGoodsGroupData, groupQuery(id), sid))
  void ask(designEndpoints.getMpTabBar, { device_type: 4 }, sid)
}

/** Some browsers keep nothing for a page that they don't trust, and the app can't begin without a session. */
function canStore() {
  try {
    localStorage.setItem('canStore', '')
    localStorage.removeItem('canStore')
    return true
  }
  catch {
    return false
  }
}

// Before the files: all other answers wait for the session, and a browser may load only six things at once.
if (canStore()) open().catch(() => {})
else addEventListener('load', () => document.body.innerHTML = '<p style="margin:40vh 32px 0;text-align:center;font-size:16px;line-height:1.6">请在浏览器的设置中允许本网站保存数据（Cookie），然后重新打开。</p>')

if (filesOfFirst[page]) {
  load(opened.flatMap(page => filesOfFirst[page]))
  addEventListener('load', () => setTimeout(() => void filesOf(page), 2000))
}
else {
  void filesOf(page).then(load)
}
