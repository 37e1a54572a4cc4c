/*
 * Registers an SVG drawing for each image of the scheme, so that `servicePictures` has something
 * under the name of every file in `schemeImages`. The helpers return functions instead of markup:
 * loading this module only fills the table, and a picture is drawn when its entry is called. Run
 * it for that side effect, since it exports nothing.
 */
import { createRequire } from 'node:module'
import { schemeImages } from '@/sansan/schemeImages'
import { drawBanner, servicePictures } from './pictures'

// What the operator would have uploaded for the group zone, the store affairs and the city agents.

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as { icons: Record<string, { body: string }> }

/**
 * The name must exist in the icon set: an unknown one goes unnoticed on loading and throws only
 * when the picture is drawn.
 */
const sign = (name: string) => () => `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="320" viewBox="0 0 32 32">${icons[name].body}</svg>`

const banner = (texts: Record<'title' | 'sub' | 'icons' | 'colours' | 'ink', string>) => () => drawBanner(new URLSearchParams({ ratio: '2.5', ...texts }))

/** Lies behind a title and figures. */
const backdrop = (from: string, to: string, light: string) => () => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 400"><defs><linearGradient id="dusk" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><rect width="750" height="400" fill="url(#dusk)"/><circle cx="640" cy="60" r="150" fill="${light}" opacity=".3"/><circle cx="90" cy="330" r="190" fill="${light}" opacity=".12"/></svg>`

/**
 * The key type demands one drawing per scheme image, so a new image there fails the type check
 * until it gets a picture here.
 */
const pictures: Record<keyof typeof schemeImages, () => string> = {
  tg_banner: banner({ title: '团购专区', sub: '买套餐，得绿色通行证', icons: 'shopping-bags,herb', colours: '#d9f7e0,#9fe3b4', ink: '#0b5d33' }),
  tg_banner_one: backdrop('#3D3E42', '#232427', '#FFC870'),
  tg_banner_two: backdrop('#8A1538', '#4A0D22', '#FF9DB5'),
  swyj_bg: backdrop('#3D3E42', '#232427', '#FFC870'),
  xpg_banner: banner({ title: '好物由你来选', sub: '粉丝购物，你得商城积分', icons: 'wrapped-gift,coin', colours: '#ffe9c7,#ffc98a', ink: '#7a3d06' }),
  pl_banner: banner({ title: '代理专区', sub: '购物即得代理积分', icons: 'office-building,coin', colours: '#ffe9c7,#ffc98a', ink: '#7a3d06' }),
  pl_sj: sign('factory'),
  pl_dn: sign('balance-scale'),
  pl_rw: sign('office-building'),
  pl_jf: sign('shopping-cart'),
  // The nested `svg` scales the 32-unit icon to 200 and centres it at x 275 + 100 = 375, in line
  // with both circles.
  qnsx: () => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 420"><defs><linearGradient id="green" x2="1" y2="1"><stop stop-color="#3cc486"/><stop offset="1" stop-color="#0c7f5a"/></linearGradient></defs><rect width="750" height="420" fill="url(#green)"/><circle cx="375" cy="270" r="190" fill="#fff" opacity=".12"/><circle cx="375" cy="270" r="130" fill="#fff" opacity=".14"/><svg x="275" y="165" width="200" height="200" viewBox="0 0 32 32">${icons['heart-hands'].body}</svg></svg>`,
  Bu_No_bg: sign('locked'),
}

for (const [name, draw] of Object.entries(pictures)) {
  // The pattern strips all up to the last slash as well as the extension: `a/b/tg_banner.png`
  // becomes `tg_banner`. Two images with the same file name in different folders would share one
  // entry, and the later would win.
  servicePictures[schemeImages[name as keyof typeof schemeImages].replace(/^.*\/|\.\w+$/g, '')] = draw
}
