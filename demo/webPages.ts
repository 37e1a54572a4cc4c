import { randomUUID } from 'node:crypto'
import type { Call } from './operator'
import { keep } from './state'

// Pages of others that the app leads to. Each says whose it is, and what has happened there.

const bought = '您已在这里下单。返利订单稍后出现在应用里。'
const allowed = '您已同意授权。返回应用，就能获取专属链接。'

const pages: Record<string, [owner: string, told: string] | undefined> = {
  's.taobao.example': ['淘宝', bought],
  'u.jd.example': ['京东', bought],
  'p.pinduoduo.example': ['拼多多', bought],
  't.vip.example': ['唯品会', bought],
  's.suning.example': ['苏宁易购', bought],
  'v.kuaishou.example': ['快手', bought],
  'v.douyin.example': ['抖音', bought],
  'oauth.taobao.example': ['淘宝授权', allowed],
  'mms.pinduoduo.example': ['拼多多授权', allowed],
  'life.douyin.example': ['抖音授权', '您已同意授权。返回应用，就能核销抖音团购券。'],
  'cashier.velmora.example': ['收银台', '您已付款。返回应用，稍后就能看到订单。'],
  'deals.velmora.example': ['美团', bought],
  'act.velmora.example': ['合作平台活动', '您已参加活动。'],
  'coupons.velmora.example': ['品牌优惠', '优惠券已放入您的账户。'],
  'fuel.velmora.example': ['加油站', '您已加油并付款。订单稍后出现在“加油订单”。'],
  'charging.velmora.example': ['充电站', '充电已完成。订单稍后出现在应用里。'],
}

/** What is done when a link is opened, by its mark. */
const visits = new Map<string, () => void>()

/**
 * An address outside, as the demo can show it: `webPage(call, 'https://u.jd.example/2205')`. What `opened` does is done once,
 * when somebody goes there.
 */
export function webPage({ origin }: Call, address: string, opened?: () => void) {
  const link = `${origin}/demo/web/${address}`
  if (!opened) return link
  const mark = randomUUID().slice(0, 8)
  keep(visits, mark, opened)
  return `${link}${address.includes('?') ? '&' : '?'}visit-${mark}`
}

/** Shows the page of such an address. Another app's address may hold it, encoded: the mark reads the same there. */
export function showWebPage(path: string) {
  const mark = /visit-(\w{8})/.exec(path)?.[1] ?? ''
  visits.get(mark)?.()
  visits.delete(mark)
  const [owner, told] = pages[/https:\/+([\w.-]+)/.exec(path)?.[1] ?? ''] ?? ['外部网站', '这个网站不属于演示。']
  const page = `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${owner}</title>
<style>body { margin: 0; padding: 30vh 32px 0; font: 15px/1.7 system-ui, sans-serif; color: #606266; text-align: center; background: #fff } h1 { margin: 0 0 8px; font-size: 20px; color: #303133 } small { color: #6B6F77 }</style>
<h1>${owner}</h1><p>${told}</p><small>演示页面，不是真实网站</small></html>`
  return new Response(page, { headers: { 'content-type': 'text/html; charset=utf-8' } })
}
