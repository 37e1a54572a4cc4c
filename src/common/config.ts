import { name, versionName } from '../manifest.json'

/** The build configuration. What an operator sets stands in `.env`; see the README. */
const env = import.meta.env
const images = env.VITE_IMAGE_HOST ?? '/demo/img-service/'

export const $config = {
  /** The demo operator answers, and a browser plays what only a phone has. Not in a version that is built to be served. */
  isDemo: env.MODE !== 'production',
  /** Base address of the API server; empty: the address that the app itself came from. */
  host: env.VITE_HOST ?? '',
  backuphost: env.VITE_BACKUP_HOST ?? '',
  /** Base address of the operator's image service, with a slash at its end. */
  img_url_service: images,
  /** The app's display name, where the operator's own settings give none. */
  name: env.VITE_APP_NAME || name,
  /** The operator's tenant id. */
  pmid: env.VITE_TENANT_ID ?? '1',
  platform: 'App',
  version: versionName,
  homeUrl: '/pages/index/index',
  myUrl: '/pages/mine/mine',
  /** Address of the map tiles in a browser, with {z}, {x} and {y}; empty: a plain ground. */
  mapTiles: env.VITE_MAP_TILES ?? '',
  /** Ids of the native plugins that a phone build carries: Taobao's and the one for short dramas; empty: it has none. */
  baichuanPlugin: env.VITE_BAICHUAN_PLUGIN ?? '',
  dramaPlugin: env.VITE_DRAMA_PLUGIN ?? '',
  /** The WeChat mini program in which the takeout platform's shops are, by its original id ("gh_…"). */
  takeoutMiniProgram: env.VITE_TAKEOUT_MINI_PROGRAM ?? '',
  /** The film that shows how likes and follows are done; empty: there is none. */
  likesFilm: env.VITE_LIKES_FILM ?? '',
  /** Pictures of the lucky wheel: the page's head, and the heading of a win. */
  wheelBanner: env.VITE_WHEEL_BANNER ?? `${images}wheel/wheel_banner.png`,
  wheelWinTitle: env.VITE_WHEEL_WIN_TITLE ?? `${images}wheel/wheel_win.png`,
  /** The device id sent to the feed of recommended affiliate goods: 16 hexadecimal digits. */
  feedDevice: env.VITE_FEED_DEVICE ?? '0000000000000000',
} as const
