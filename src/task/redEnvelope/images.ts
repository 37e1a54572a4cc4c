import { $config } from '@/common/config'

/** The ground of the group, on the operator's image service. */
export const syceebackground = `${$config.img_url_service}20240402/sycee_background.png`
