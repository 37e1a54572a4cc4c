import { serviceImages } from '@/common/serviceImages'

/** Pictures of the cinema's pages on the operator's image service. See demo/moviePictures.ts for what they show. */
export const movieImages = serviceImages({
  cd_banner: '20240402/movie_banner.png',
  cd_banner_two: '20240402/movie_banner_two.png',
  cd_bg: '20240402/movie_bg.png',
  cd_cinema: '20240402/movie_cinema.png',
  cd_order: '20240402/movie_order.png',
  cd_invite: '20240402/movie_invite.png',
})
