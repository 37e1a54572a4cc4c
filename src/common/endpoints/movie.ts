import type { Figure, TeamSettlement, Time } from '../records'
import type { PayAnswer } from './endpoint'
import { chosen } from './endpoint'

/** A film as lists show it. */
export interface FilmRow {
  cover: string
  film_name: string
  /** When it comes to the cinemas. */
  publishDate: Time
}

export interface Film extends FilmRow {
  film_id: Figure
  /** Out of ten; 0 while nobody has seen it. */
  score: Figure
  /** In minutes. */
  duration: Figure
  type: string
  cast: string
  director: string
  introduction: string
}

export interface Cinema {
  cinema_id: Figure
  cinema_name: string
  /** "1.234km" */
  distance: string
  address: string
}

export interface CinemaHead {
  cinema_name: string
  address: string
  latitude: Figure
  longitude: Figure
}

export interface Showing {
  /** "14:30" */
  startTime: string
  endTime: string
  copyType: string
  copyLanguage: string
  hallName: string
  /** What the shop asks, and what the cinema asks at its counter. */
  marketPrice: Figure
  ticketPrice: Figure
  filmName: string
  filmNo: Figure
  featureAppNo: Figure
}

/** A showing on its way to the seats. */
export interface ShowingPick extends Pick<
  Showing,
  'hallName' | 'copyType' | 'startTime' | 'endTime' | 'filmName' | 'copyLanguage' | 'filmNo' | 'featureAppNo'
> {
  /** Its day: "2024-05-04". */
  time: string
  cover: string
  address: string
  cinemaName: string
  cinemaId: string
}

export interface Seat {
  seat_no: string
  /** "6排5座" */
  seat_piece_name: string
  row_name: string
  /** Its place in the hall, counted from 0; seats leave gaps for the aisles. */
  x: number
  y: number
  /** 1: somebody has it. */
  is_sold: number
  /** Half of a sofa: 1 the left one, 2 the right one. They are sold together. */
  couple: number
}

export interface SeatPlan {
  /** So many can be bought at once. */
  max_num: number
  /** For one seat: 特惠出票, 快速出票. */
  tehui_price: Figure
  miao_price: Figure
  seats: Seat[]
}

/** 1 快速出票, 2 特惠出票 */
export type TicketMode = 1 | 2

/** An order whose seats are locked, before it is confirmed. */
export interface TicketOrder {
  film_cover: string
  film_name: string
  cinema_name: string
  cinema_address: string
  num: number
  date: string
  end_date: string
  /** Joined by ",". */
  seats: string
  submit_order_type: TicketMode
  price: Figure
  you_price: Figure
  point_price: Figure
  coupon_price: Figure
  cross_credit2_rate?: Figure
  /** The user may choose in which credit the rebate comes. */
  custom_credit?: number
  /** The rebate in commission and in points; `dk` where points are used. */
  zg_money: Figure
  zg_dk_money: Figure
  zg_point: Figure
  zg_dk_point: Figure
  /** How long the seats stay locked, where the operator tells. */
  lock_seconds?: number
}

export interface MovieOrder {
  id: Figure
  order_no: string
  /** 1 unpaid, 2 the tickets are being issued, 3 issued, 4 failed, 5 closed, 6 to be given back, 7 given back, 8 that has failed. */
  status: number
  film_cover: string
  film_name: string
  num: number
  cinema_name: string
  hall_name: string
  copy_type: string
  seat_piece_name: string
  rebate_price: Figure
  rebate_point: Figure
  start_time: Time
  created_at: Time
  return_at?: Time
  pay_price: Figure
  cross_pay_credit2: Figure
  point_price: Figure
  /** Pick-up codes, joined by ",". */
  ticket_info: string
}

export interface MovieTeamOrder extends TeamSettlement {
  order_no: string
  /** 2: settled. */
  status: number
  pay_price: Figure
}

/** Cinema tickets. */
export const movieEndpoints = {
  // Cinemas and films
  postMo_mvStation: chosen<Cinema[]>('/qn-movie/api/cinema/list'),
  postMo_mvFilms: chosen<{ cinema: CinemaHead, films: Film[] }>('/qn-movie/api/cinema/films'),
  /** `dates`: the days, in seconds since 1970; `planes` holds each day's showings under that number. */
  postMo_mvScheduling: chosen<{ dates: number[], planes: Record<string, Showing[]> }>('/qn-movie/api/cinema/scheduling'),
  getMo_mvFilmList: chosen<{ list: FilmRow[] }>('/qn-movie/api/film/list'),

  // Seats
  postMo_mvSeats: chosen<SeatPlan>('/qn-movie/api/seat/list'),
  /** Holds seats for a while, under the id of the order that may come of them. */
  postMo_mvLockSeats: chosen<{ id: Figure }>('/qn-movie/api/seat/lock'),
  /** Gives them up. An order that was submitted keeps its seats. */
  postMo_mvUnlockSeats: chosen('OWN /qn-movie/api/seat/unlock'),

  // Orders
  postMo_mvSubInfo: chosen<TicketOrder>('/qn-movie/api/order/submit-info'),
  postMo_mvSubOrder: chosen<{ id: Figure }>('/qn-movie/api/order/submit-order'),
  postMo_mvOrderPay: chosen<PayAnswer>('/qn-movie/api/order/pay'),
  postMo_mvOrderList: chosen<MovieOrder[]>('/qn-movie/api/order/order-list'),
  postMo_mvTeamOrderList: chosen<{ list: MovieTeamOrder[] }>('/qn-movie/api/order/team-order-list'),
  postMo_mvDelOrder: chosen('/qn-movie/api/order/del-order'),
}
