import { servicePictures } from './pictures'

// What the operator would have uploaded for the invitation page. The app lays the QR code into the white field.

const font = 'font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif"'
const text = (x: number, y: number, size: number, words: string, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" text-anchor="middle" ${more}>${words}</text>`

const gift = (box: string, ribbon: string) =>
  '<g transform="translate(375 600)"><ellipse cy="196" rx="230" ry="26" fill="#000" opacity=".08"/>'
  + `<path d="M-150-20h300v190a20 20 0 0 1-20 20h-260a20 20 0 0 1-20-20z" fill="${box}"/><rect x="-176" y="-76" width="352" height="76" rx="16" fill="${box}"/>`
  + `<path d="M-176-8h352v12h-352z" opacity=".1"/><path d="M-28-76h56v266h-56z" fill="${ribbon}"/>`
  + `<path d="M0-76c-40-90-150-120-150-56 0 50 90 56 150 56zm0 0c40-90 150-120 150-56 0 50-90 56-150 56z" fill="none" stroke="${ribbon}" stroke-width="24" stroke-linejoin="round"/></g>`

const confetti = Array.from({ length: 26 }, (_, at) =>
  `<rect x="${(at * 137) % 730}" y="${300 + (at * 211) % 560}" width="14" height="26" rx="5" transform="rotate(${at * 47} ${(at * 137) % 730} ${300 + (at * 211) % 560})" fill="${['#fff', '#ffe08a', '#ffd0dc'][at % 3]}" opacity=".75"/>`).join('')

function poster(title: string, sub: string, [from, to]: [string, string], box: string, ribbon: string) {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="1334" viewBox="0 0 750 1334" ${font}>`
    + `<defs><linearGradient id="ground" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`
    + `<rect width="750" height="1334" fill="url(#ground)"/><circle cx="375" cy="600" r="290" fill="#fff" opacity=".16"/>${confetti}`
    + text(375, 190, 76, title, 'fill="#fff" font-weight="700"') + text(375, 262, 36, sub, 'fill="#fff"')
    + gift(box, ribbon)
    + `<rect x="215" y="900" width="320" height="372" rx="28" fill="#fff"/>${text(375, 958, 32, '扫码领新人礼', 'fill="#303133" font-weight="600"')}</svg>`
}

const steps = ['分享海报', '好友注册', '双方得奖']

Object.assign(servicePictures, {
  'invite-poster-1': () => poster('一起买，更划算', '新人首单立减 20 元', ['#ff4d7d', '#fc004c'], '#ffd25e', '#fff'),
  'invite-poster-2': () => poster('请你喝下午茶', '注册就送奶茶券', ['#ffb347', '#ff7a1a'], '#fff', '#fc004c'),
  'invite-poster-3': () => poster('好店就在身边', '吃喝玩乐，一码搞定', ['#5aa9ff', '#3569e8'], '#ffd25e', '#fc004c'),
  'invite-steps': () =>
    `<svg xmlns="http://www.w3.org/2000/svg" width="1404" height="340" viewBox="0 0 1404 340" ${font}><rect width="1404" height="340" fill="#fff"/>`
    + '<path d="M330 130h250M824 130h250" stroke="#ffd0dc" stroke-width="6" stroke-dasharray="4 18" stroke-linecap="round"/>'
    + steps.map((step, at) => {
      const x = 208 + at * 494
      return `<circle cx="${x}" cy="130" r="66" fill="#fff0f4"/>${text(x, 152, 62, String(at + 1), 'fill="#fc004c" font-weight="700"')}${text(x, 272, 48, step, 'fill="#303133"')}`
    }).join('') + '</svg>',
})

const file = (name: string) => `/demo/img-service/invite/${name}.svg`

export const invitePictures = {
  poster: [1, 2, 3].map(at => file(`invite-poster-${at}`)),
  step: file('invite-steps'),
}
