import { $config } from '@/common/config'

/** Behind the head of a level's gift bags. */
export const vip_lb_bg = `${$config.img_url_service}20240402/vip_gift_head.png`
