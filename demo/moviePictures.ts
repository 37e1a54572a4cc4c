/*
 * Draws the cinema's pictures as SVG text and enters them in `servicePictures`, where
 * `drawPicture` looks them up by bare file name. The icons, the curtain and the texts are put
 * together once, while the module loads; what is entered are functions that only wrap the finished
 * string. Importing the module is enough, but it has to happen before a picture is asked for:
 * until then `drawService` answers with a neutral one.
 */
import { createRequire } from 'node:module'
import { movieImages } from '@/movie/images'
import { servicePictures } from './pictures'

// What the operator would have uploaded for the cinema's pages.

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as { icons: Record<string, { body: string }> }

/**
 * `name` must be a key of `icons` itself: aliases aren't followed here, and an unknown name throws
 * while the module loads.
 */
const put = (name: string, x: number, y: number, size: number) => `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${icons[name].body}</svg>`

const svg = (width: number, height: number, inside: string) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${inside}</svg>`

/** A red curtain that hangs in folds, with light on its middle. */
const curtain = (width: number, height: number, light = 0.5) => `<defs>
<linearGradient id="fold" gradientUnits="userSpaceOnUse" x2="64" spreadMethod="repeat"><stop stop-color="#5A0F2C"/><stop offset=".27" stop-color="#8A1740"/><stop offset=".42" stop-color="#A11E4C"/><stop offset=".64" stop-color="#74123A"/><stop offset=".9" stop-color="#430A20"/><stop offset="1" stop-color="#5A0F2C"/></linearGradient>
<linearGradient id="dark" x2="0" y2="1"><stop stop-color="#240C18" stop-opacity=".86"/><stop offset=".32" stop-color="#240C18" stop-opacity=".7"/><stop offset=".6" stop-color="#240C18" stop-opacity=".12"/></linearGradient>
<radialGradient id="light" cy=".7" r=".6"><stop stop-color="#FF6E7D" stop-opacity="${light}"/><stop offset="1" stop-color="#FF6E7D" stop-opacity="0"/></radialGradient></defs>
<rect width="${width}" height="${height}" fill="url(#fold)"/><rect width="${width}" height="${height}" fill="url(#dark)"/><rect width="${width}" height="${height}" fill="url(#light)"/>`

const font = 'font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif" fill="#fff"'
/**
 * `y` is the baseline of the title; the second text stands 54 lower, so 150 puts it at 204.
 */
const words = (title: string, sub: string, y: number) => `<text x="48" y="${y}" font-size="52" font-weight="700" ${font}>${title}</text><text x="48" y="${y + 54}" font-size="28" opacity=".85" ${font}>${sub}</text>`

const emoji = (name: string) => svg(32, 32, icons[name].body)

/**
 * Keyed by `movieImages`, so an image added there without a drawing here is a type error.
 */
const pictures: Record<keyof typeof movieImages, () => string> = {
  cd_banner: svg(750, 320, curtain(750, 320) + words('好电影，就近看', '在线选座 · 特惠出票', 150) + put('popcorn', 540, 90, 170) + put('admission-tickets', 440, 180, 110)),
  cd_banner_two: svg(750, 240, curtain(750, 240) + words('附近影院', '座位现选，到场取票', 112) + put('clapper-board', 560, 50, 140)),
  cd_bg: svg(780, 580, curtain(780, 580)),
  cd_cinema: emoji('clapper-board'),
  cd_order: emoji('admission-tickets'),
  cd_invite: emoji('love-letter'),
}

for (const [name, draw] of Object.entries(pictures)) {
  // Both the folders and the ending go, because `drawPicture` looks up the name in that form:
  // `a/b/c.png` becomes `c`.
  servicePictures[movieImages[name as keyof typeof movieImages].replace(/^.*\/|\.\w+$/g, '')] = draw
}
