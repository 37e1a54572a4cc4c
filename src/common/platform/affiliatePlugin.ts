import { $config } from '../config'

/** What the plugin answers; code 0 is success. */
export interface BaichuanAnswer {
  code: number
  topAccessToken?: string
  [field: string]: unknown
}

type Done = (answer: BaichuanAnswer) => void

/** Taobao's own plugin. It opens goods in the Taobao app and logs the user in there. */
export interface BaichuanPlugin {
  initSDK: (done: Done) => void
  login: (done: Done) => void
  logout: (done: Done) => void
  getUserInfo: (done: Done) => void
  topAuth: (options: object, done: Done) => void
  openByUrl: (options: object, done: Done) => void
  openByCode: (options: object, done: Done) => void
  setIsvVersion: (options: object, done: Done) => void
  setChannel: (options: object, done: Done) => void
  getUtdid: () => string
}

/** Missing in a browser, and in phone builds without the plugin. */
export let Baichuan: BaichuanPlugin | undefined

/** The plugin is there and ready. Read it when it matters: it turns true some time after the start. */
export let BaichuanFlag = false

export function startBaichuan() {
  // #ifdef APP-PLUS
  Baichuan = $config.baichuanPlugin ? uni.requireNativePlugin($config.baichuanPlugin) : undefined
  Baichuan?.initSDK(({ code }) => BaichuanFlag = code === 0)
  // #endif
}

/** Opens a link in the Taobao app. */
export function openInTaobao(url: string) {
  Baichuan?.openByUrl({ url, showParams: { setOpenType: 'native', setBackUrl: 'alisdk://', setClientType: 'taobao' } }, () => {})
}

/** Logs the user in to Taobao and answers the access token; nothing when that was given up. */
export function loginToTaobao() {
  return new Promise<string | undefined>((resolve) => {
    if (Baichuan) Baichuan.login(({ code, topAccessToken }) => resolve(code === 0 ? topAccessToken : undefined))
    else resolve(undefined)
  })
}
