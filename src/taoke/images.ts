import { serviceImages } from '@/common/serviceImages'

/** Pictures of the partners' pages on the operator's image service. */
export const partnerImages = serviceImages({
  free_banner: '20240402/partner-free.png',
  transfer_bannerone: '20240402/partner-copy.png',
  transfer_bannertwo: '20240402/partner-paste.png',
  transfer_bannerthree: '20240402/partner-convert.png',
  transfer_bannerfour: '20240402/partner-send.png',
  rank_bg: '20240402/partner-rank.png',
  /** Of a partner that is no more. */
  kaola: '20240402/partner-kaola.png',
})
