/** What can be set in `.env`. common/config.ts tells what each is for. */
interface ImportMetaEnv {
  readonly VITE_HOST?: string
  readonly VITE_BACKUP_HOST?: string
  readonly VITE_IMAGE_HOST?: string
  readonly VITE_APP_NAME?: string
  readonly VITE_TENANT_ID?: string
  readonly VITE_MAP_TILES?: string
  readonly VITE_BAICHUAN_PLUGIN?: string
  readonly VITE_DRAMA_PLUGIN?: string
  readonly VITE_TAKEOUT_MINI_PROGRAM?: string
  readonly VITE_LIKES_FILM?: string
  readonly VITE_WHEEL_BANNER?: string
  readonly VITE_WHEEL_WIN_TITLE?: string
  readonly VITE_FEED_DEVICE?: string
}
