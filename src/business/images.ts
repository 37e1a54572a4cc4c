import { $config } from '@/common/config'

/** Above the words for what the user's level doesn't open. */
export const Bu_No_bg = `${$config.img_url_service}20240402/school-locked.png`
