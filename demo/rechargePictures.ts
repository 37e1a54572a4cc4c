import { rechargeImages } from '@/recharge/images'
import { servicePictures } from './pictures'

/** Signs of the companies that bills are paid to, each in white on its colour. */
const line = 'fill="none" stroke="#fff" stroke-linecap="round" stroke-linejoin="round"'
const flame = '<path fill="#fff" d="M7 1.8c2.7 2.4 4 4.2 4 6.3a4 4 0 0 1-8 0c0-1.300.6-2.3 1.5-3.200.3 1 .8 1.5 1.4 1.6C5.7 4.7 6.1 3.2 7 1.8z"/>'
const bolt = '<path fill="#fff" d="M7.8 1.5L3.5 7.8h2.8l-.7 4.7 4.9-6.5H7.3z"/>'

const signs: Record<keyof typeof rechargeImages, [colour: string, sign: string]> = {
  yidong_img: ['#1283D8', `<path ${line} stroke-width="1.6" d="M2 9.5a5 5 0 0 1 10 0M4.6 10a2.4 2.4 0 0 1 4.8 0"/>`],
  dianxin_img: ['#1FA38C', `<path ${line} stroke-width="1.8" d="M3 11V8.5M7 11V6M11 11V3"/>`],
  liantong_img: ['#E8662E', `<g ${line} stroke-width="1.6"><circle cx="5" cy="7" r="2.8"/><circle cx="9" cy="7" r="2.8"/></g>`],
  guojia_img: ['#0F8F7A', bolt],
  nanfang_img: ['#2B62C9', bolt],
  hr_img: ['#F2902B', flame],
  bj_img: ['#2F7FD6', flame],
  zr_img: ['#D9403A', flame],
  kl_img: ['#C98A1B', flame],
  xa_img: ['#2E9E5B', flame],
  gh_img: ['#5B6BD6', flame],
  dy_img: ['#1B1B22', `<path ${line} stroke-width="1.7" d="M8 2.5v6.3a2.2 2.2 0 1 1-2.2-2.2M8 2.5c.2 1.7 1.3 2.7 3 2.8"/>`],
  ks_img: ['#FF6A1A', `<g ${line} stroke-width="1.5"><rect x="2" y="6.3" width="7" height="5" rx="1.5"/><path d="M9 8l3-1.5V11L9 9.6"/><circle cx="4" cy="3.8" r="1.3"/><circle cx="7.6" cy="3.6" r="1.6"/></g>`],
}

for (const [name, [colour, sign]] of Object.entries(signs)) {
  const file = rechargeImages[name as keyof typeof signs].replace(/^.*\/|\.\w+$/g, '')
  servicePictures[file] = () => `<svg xmlns="http://www.w3.org/2000/svg" width="132" height="132" viewBox="-4 -4 22 22"><path fill="${colour}" d="M-4-4h22v22H-4z"/>${sign}</svg>`
}
