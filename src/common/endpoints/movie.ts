import { endpoint } from './endpoint'

/** A film as lists show it. */
export interface FilmRow {
  cover: string
  film_name: string
  /** When it comes to the cinemas. */
  publishDate: number | string
}

/** Cinema tickets. */
export const movieEndpoints = {
  // Cinemas and films
  postMo_mvStation: endpoint('/qn-movie/api/cinema/list'),
  postMo_mvFilms: endpoint('/qn-movie/api/cinema/films'),
  postMo_mvScheduling: endpoint('/qn-movie/api/cinema/scheduling'),
  getMo_mvFilmList: endpoint<{ list: FilmRow[] }>('/qn-movie/api/film/list'),

  // Orders
  postMo_mvSubInfo: endpoint('/qn-movie/api/order/submit-info'),
  postMo_mvSubOrder: endpoint('/qn-movie/api/order/submit-order'),
  postMo_mvOrderPay: endpoint('/qn-movie/api/order/pay'),
  postMo_mvOrderList: endpoint('/qn-movie/api/order/order-list'),
  postMo_mvTeamOrderList: endpoint('/qn-movie/api/order/team-order-list'),
  postMo_mvDelOrder: endpoint('/qn-movie/api/order/del-order'),
}
