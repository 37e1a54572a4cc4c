import { $config } from '@/common/config'

/** The fuel page's banner on the operator's image service. See demo/vehiclePictures.ts for what it shows. */
export const fuelBanner = `${$config.img_url_service}20240402/fuel_banner.png`
