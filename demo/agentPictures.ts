import { createRequire } from 'node:module'
import { agentImages } from '@/hetero/agent/images'
import map from './agentMap.svg?raw'
import { servicePictures } from './pictures'

// What the operator would have uploaded for the regional agents.

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as { icons: Record<string, { body: string }> }
const put = (name: string, x: number, y: number, size: number) => `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${icons[name].body}</svg>`

const svg = (width: number, height: number, inside: string) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif">${inside}</svg>`

const gold = '<defs><linearGradient id="gold" x2="1" y2=".3"><stop stop-color="#FFEFD2"/><stop offset=".55" stop-color="#FFDFA6"/><stop offset="1" stop-color="#FFC870"/></linearGradient></defs><rect width="100%" height="100%" fill="url(#gold)"/>'

const offers: [icon: string, name: string, text: string][] = [
  ['money-bag', '区域内每一单都有补贴', '余额、佣金、积分三种补贴，每天结算'],
  ['chart-increasing', '收入看得见', '按月查清单，每笔补贴都能查到订单'],
  ['handshake', '平台一起做', '活动、培训和物料由平台提供'],
]
const offer = offers.map(([icon, name, text], at) => `<g transform="translate(40 ${600 + at * 176})"><rect width="670" height="152" rx="24" fill="#fff"/>${put(icon, 32, 32, 88)}`
  + `<text x="152" y="70" font-size="32" font-weight="700" fill="#303133">${name}</text><text x="152" y="112" font-size="24" fill="#6B6F77">${text}</text></g>`).join('')

const paper = (inside: string) => svg(320, 200, `<rect width="320" height="200" fill="#FFF7EA"/><rect x="28" y="24" width="264" height="152" rx="12" fill="#fff" stroke="#F0CE97" stroke-width="3"/>${inside}`)
const lines = (x: number, ...widths: number[]) => widths.map((width, at) => `<path d="M${x} ${72 + at * 28}h${width}" stroke="#EBD9BB" stroke-width="10" stroke-linecap="round"/>`).join('')

const pictures: Record<keyof typeof agentImages, () => string> = {
  agent_bg: svg(750, 1150, `<rect width="750" height="1150" fill="#F5F6F8"/><rect width="750" height="580" fill="#303133"/><svg y="110" width="750" height="454" viewBox="0 0 390 236">${map.replace(/^<svg[^>]*>|<\/svg>\s*$/g, '')}</svg>`
    + `<text x="48" y="104" font-size="60" font-weight="700" fill="#FFE9BF">做自己城市的代理</text><text x="48" y="160" font-size="30" fill="#fff" opacity=".8">省、市、区县，都可以申请</text>${offer}`),
  agent_bg_one: () => map,
  agent_bg_two: svg(730, 276, gold),
  agent_bg_three: svg(700, 200, `${gold}${put('world-map', 540, 40, 120)}`),
  img_one_bg: paper(`${lines(60, 200, 200, 130)}<circle cx="248" cy="140" r="22" fill="none" stroke="#FF8FAE" stroke-width="6"/>`),
  img_two_bg: paper(`<circle cx="78" cy="72" r="24" fill="#FF8FAE"/>${lines(126, 130, 130, 90)}`),
  img_three_bg: paper(`${lines(60, 110, 110, 80)}<circle cx="236" cy="80" r="22" fill="#F0CE97"/><path d="M196 148a40 34 0 0 1 80 0z" fill="#F0CE97"/>`),
}

for (const [name, draw] of Object.entries(pictures)) {
  servicePictures[agentImages[name as keyof typeof agentImages].replace(/^.*\/|\.\w+$/g, '')] = draw
}
