import { $config } from './common/config'
import { keepEarly } from './common/early'
import { designEndpoints } from './common/endpoints/design'
import type { Endpoint } from './common/endpoints/endpoint'
import { siteEndpoints } from './common/endpoints/site'
import { signedHeaders } from './common/sign'
import { store } from './common/store'
import { firstGroups, groupQuery, homeQuery } from './components/designer/firstScreen'

// Stands in the head of the web app's page and runs before its script has come: it loads the first page beside that,
// and asks for the session and for what the home begins with. The app's client finds the answers there.

/** The files of the pages that people open the app with; the build writes them in. */
declare const firstPages: Record<string, string[]>

const page = location.hash.replace(/^#\/?|\?.*$/g, '') || 'pages/index/index'

for (const href of firstPages[page] ?? []) {
  const link = document.createElement('link')
  Object.assign(link, href.endsWith('.css') ? { rel: 'preload', as: 'style' } : { rel: 'modulepreload' }, { href, crossOrigin: '' })
  document.head.append(link)
}

function stored(key: string): unknown {
  const text = localStorage.getItem(key) ?? ''
  try {
    return (JSON.parse(text) as { data?: unknown }).data ?? text
  }
  catch {
    return text
  }
}

/** In this script `uni` means this: the little of the platform that it needs. */
Object.assign(globalThis, {
  earlyUni: {
    getStorageSync: stored,
    getAppBaseInfo: () => ({ appVersion: $config.version }),
  },
})

function ask<Data>(path: Endpoint<Data>, params: object, sid?: string): Promise<{ data?: Data }> {
  const query = new URLSearchParams(Object.entries(params).map(([name, value]) => [name, String(value)]))
  const answer = fetch(`${$config.host}${path}?${query}`, { headers: signedHeaders(sid) }).then(response => response.json())
  answer.catch(() => {})
  keepEarly(path, params, answer)
  return answer
}

async function open() {
  const sid = store.get('uSid') ?? (await ask(siteEndpoints.getCo_Sid, {})).data?.sid
  if (!sid) return
  void ask(siteEndpoints.getCo_DefaultConfig, {}, sid)
  if (page !== 'pages/index/index') return
  const template = await ask(designEndpoints.getMpTemplate, homeQuery(store.get('cityTowncode') ?? ''), sid)
  firstGroups(template.data?.elements ?? []).forEach(({ id }) => void ask(designEndpoints.getGoodsGroupData, groupQuery(id), sid))
}

open().catch(() => {})
