import { serviceImages } from '@/common/serviceImages'

/** Pictures of the promotions on the operator's image service. See demo/promotionPictures.ts for what they show. */
export const promotionImages = serviceImages({
  pt_tx: '20240402/promotion_seat.png',
  la_banner: '20240402/promotion_invite.png',
  la_banner_two: '20240402/promotion_invite_two.png',
  la_banner_side: '20240402/promotion_invite_side.png',
})
