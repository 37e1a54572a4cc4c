import { createRequire } from 'node:module'
import { $config } from '@/common/config'
import { fuelBanner } from '@/task/xiaoju/images'
import { servicePictures } from './pictures'

// What the operators of charging and fuel stations would have uploaded.

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as { icons: Record<string, { body: string }> }

const put = (name: string, x: number, y: number, size: number) => `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${icons[name].body}</svg>`

const svg = (width: number, height: number, inside: string) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width * 2}" height="${height * 2}" viewBox="0 0 ${width} ${height}">${inside}</svg>`

/** The town at dusk, with the lane in front of it. */
const town = `<defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="#0C2440"/><stop offset=".38" stop-color="#235C80"/><stop offset=".62" stop-color="#E0967F"/><stop offset=".76" stop-color="#FFC48A"/></linearGradient>
<radialGradient id="free"><stop stop-color="#20E07C" stop-opacity=".5"/><stop offset="1" stop-color="#20E07C" stop-opacity="0"/></radialGradient><radialGradient id="busy"><stop stop-color="#FFE0A8" stop-opacity=".5"/><stop offset="1" stop-color="#FFE0A8" stop-opacity="0"/></radialGradient></defs>
<rect width="390" height="180" fill="url(#s)"/>
<path d="M0 134V92h20V74h26v30h30V86h20v26h32V64h22v38h26v-18h30v24h34V78h24v22h24V58h26v40h28V82h22v24h26v28z" fill="#2A5877" opacity=".5"/>
<path d="M0 134v-22h36v-8h28v14h46v-10h34v12h60v-16h30v12h52v-8h34v14h40v-10h30v22z" fill="#17405C" opacity=".7"/>
<rect y="132" width="390" height="48" fill="#20344A"/>`

const pile = (x: number, isFree: boolean) => `<g transform="translate(${x} 62)"><circle cx="12" cy="12" r="34" fill="url(#${isFree ? 'free' : 'busy'})"/><rect width="24" height="72" rx="6" fill="#F4F8FC"/>
<path d="M18 0a6 6 0 0 1 6 6v60a6 6 0 0 1-6 6z" fill="#C6D6E5"/><rect x="3.5" y="6" width="13" height="12" rx="2.5" fill="${isFree ? '#20E07C' : '#FFB347'}"/>
<path d="M11.5 25l-6.5 12h4.8l-1 9 7.5-12.500h-4.800z" fill="#12405F"/><rect x="-4" y="69" width="32" height="5" rx="2.5" fill="#7F97AE"/></g>`

const car = (name: string, x: number) => `<path d="M${x - 14} 92c17 2 6 28 21 24" stroke="#5FF0C0" stroke-width="3" fill="none" stroke-linecap="round"/>
<ellipse cx="${x + 45}" cy="138" rx="44" ry="4" fill="#0A1B2B" opacity=".5"/>${put(name, x, 54, 90)}`

const scenes = [
  pile(24, false) + pile(164, false) + pile(302, true) + car('sport-utility-vehicle', 62) + car('automobile', 202),
  pile(24, true) + pile(164, true) + pile(302, true),
  pile(24, false) + pile(164, true) + pile(302, true) + car('taxi', 62),
  pile(24, false) + pile(164, false) + pile(302, true) + car('automobile', 62) + car('minibus', 202),
]

/** A charging station as its operator shows it, one of four pictures. */
export const chargingScene = (at: number) => `${$config.img_url_service}20240402/charging_scene_${at}.png`

scenes.forEach((scene, at) => servicePictures[`charging_scene_${at}`] = svg(390, 180, town + scene))

servicePictures[fuelBanner.replace(/^.*\/|\.\w+$/g, '')] = svg(342, 120, `<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="#FF7A1A"/><stop offset="1" stop-color="#FFB347"/></linearGradient></defs>
<rect width="342" height="120" fill="url(#g)"/><circle cx="290" cy="20" r="90" fill="#fff" opacity=".12"/>
<g font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif" fill="#fff"><text x="20" y="56" font-size="24" font-weight="700">加油更省钱</text><text x="20" y="82" font-size="13" opacity=".9">附近油站，每升都便宜</text></g>
${put('fuel-pump', 190, 22, 76)}${put('automobile', 254, 40, 76)}`)
