import { serviceImages } from '@/common/serviceImages'

/** Pictures of the cards' pages on the operator's image service. See demo/ecardPictures.ts for what they show. */
export const ecardImages = serviceImages({
  top_bg: '20240402/ecard_top.png',
  card_bg1: '20240402/ecard_electronic.png',
  card_bg2: '20240402/ecard_physical.png',
  jh_img: '20240402/ecard_activation.png',
  banner_bg_one: '20240402/ecard_banner_one.png',
  banner_bg_two: '20240402/ecard_banner_two.png',
  list_bg1: '20240402/ecard_list1.png',
  list_bg2: '20240402/ecard_list2.png',
  list_bg3: '20240402/ecard_list3.png',
  list_bg4: '20240402/ecard_list4.png',
  list_bg5: '20240402/ecard_list5.png',
  list_bg6: '20240402/ecard_list6.png',
})
