import { $config } from '@/common/config'

/** The catalogue's banner on the operator's image service. See demo/handlers/privilegeCards.ts for what it shows. */
export const tqk_banner = `${$config.img_url_service}20240402/privilege_banner.png`
