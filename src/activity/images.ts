import { $config } from '@/common/config'

/** Pictures of the promotions on the operator's image service. See demo/promotionPictures.ts for what they show. */
const files = {
  pt_tx: '20240402/promotion_seat.png',
  la_banner: '20240402/promotion_invite.png',
  la_banner_two: '20240402/promotion_invite_two.png',
  la_banner_side: '20240402/promotion_invite_side.png',
}

export const promotionImages = Object.fromEntries(
  Object.entries(files).map(([name, file]) => [name, $config.img_url_service + file]),
) as Record<keyof typeof files, string>
