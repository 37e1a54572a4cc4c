/*
 * Plays the sale of cinema tickets, from films, cinemas and showings to seats, orders and payment.
 * The schedule hands out a showing's `no`, with which the app asks for seats and locks them; the
 * lock is a booking with status 0 that submitting raises to 1, paying to 2 and issuing to 3 or 4.
 * All of these steps work on one array of bookings in the state, which is changed in place. Most
 * handlers reach it through `bookings`, which first clears up locks that have run out, so no timer
 * is needed for them.
 */
import dayjs from 'dayjs'
import type { MovieOrder, Seat, TicketMode } from '@/common/endpoints/movie'
import { cinemas, films, hash, isClosed, showingOf, showingsOf } from '../films'
import { soon } from '../later'
import { cents } from '../numbers'
import type { Call } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { people } from '../people'
import type { State } from '../state'
import { pay, spend, timeText } from '../wallet'

/** Seconds that seats stay locked for who doesn't pay; the switch `seatLock` says otherwise. */
const lockTime = 600

/**
 * One record serves as lock, unpaid order and finished order; `status` and `until` tell which it
 * is.
 */
interface Booking extends Omit<MovieOrder, 'id'> {
  id: number
  /** The showing, and the seats there. */
  no: string
  seats: string[]
  /**
   * Selects the price in `prices`: 2 is the market price, 1 costs 3 more per seat.
   */
  mode: TicketMode
  /** For all seats. */
  price: number
  /** The seats are free again, in milliseconds. 0: they are paid. */
  until: number
}

/**
 * One code per seat, joined with ",". Each ends in the order's id and the seat's position: for
 * order 7001 with two seats, in 70011 and 70012.
 */
const codes = (id: number, number: number) => Array.from({ length: number }, (_, at) => `${String(hash(`${id}-${at}`)).padStart(4, '0')}${id}${at + 1}`).join(',')

/**
 * `film` is an index into `films`, not a film's id.
 */
type ToldOrder = [status: number, film: number, seats: string[], hoursAgo: number, points?: number, cross?: number]

const told: ToldOrder[] = [
  [3, 1, ['5排6座', '5排7座'], 3],
  [2, 2, ['7排4座'], 1, 300],
  [4, 5, ['2排2座'], 70],
  [5, 6, ['8排1座', '8排2座', '8排3座'], 96],
  [6, 7, ['4排4座'], 120, 0, 10],
  [7, 8, ['9排5座', '9排6座'], 190],
  [8, 10, ['1排3座'], 260],
]

/** Everybody's bookings are the demo user's. Status 0: the seats are only locked. */
const booked = slice('movieOrders', () => told.map(([status, film, seats, hoursAgo, points = 0, cross = 0], at): Booking => {
  const { film_name, cover, film_id } = films[film]
  // Two seats cost 71.80. Points count 100 to the yuan, so the second order pays 35.90 - 300 / 100
  // = 32.90, and the fifth, with 10 paid from the balance, 25.90.
  const price = cents(35.9 * seats.length)
  return {
    id: 7001 + at,
    no: `${301 + at}-${film_id}-${dayjs().subtract(hoursAgo, 'hour').format('YYYYMMDD')}-5`,
    seats,
    mode: 2,
    price,
    until: 0,
    order_no: `DY${dayjs().subtract(hoursAgo, 'hour').format('YYYYMMDDHHmmss')}${at + 10}`,
    status,
    film_cover: cover,
    film_name,
    num: seats.length,
    cinema_name: cinemas[at].cinema_name,
    hall_name: '2号厅',
    copy_type: '2D',
    seat_piece_name: seats.join(','),
    rebate_price: at % 2 ? 0 : cents(price * 0.03),
    rebate_point: at % 3 ? 0 : 36,
    start_time: dayjs().add(30 - hoursAgo, 'hour').format('YYYY-MM-DD 19:40'),
    created_at: timeText(hoursAgo),
    return_at: status === 7 ? timeText(hoursAgo - 20) : '',
    pay_price: cents(price - points / 100 - cross),
    point_price: points,
    cross_pay_credit2: cross,
    ticket_info: status === 3 ? codes(7001 + at, seats.length) : '',
  }
}))

/** Locks that have run out give their seats back: an order that wasn't paid is closed, one that wasn't submitted is gone. */
function bookings(state: State) {
  // This is the stored array itself. Changes must be made inside it, because a new array would not
  // reach the state.
  const all = booked(state)
  const isOver = ({ until }: Booking) => until > 0 && until < Date.now()
  for (const order of all) {
    if (order.status === 1 && isOver(order)) order.status = 5
  }
  // The filter runs before `splice` empties the array, so what is kept goes back in its old order.
  // Orders closed just above have status 5 and therefore stay in the list.
  all.splice(0, Infinity, ...all.filter(order => order.status !== 0 || !isOver(order)))
  return all
}

/**
 * Locked, unpaid, paid and issued orders (0 to 3) hold their seats; from 4 on the seats can be
 * sold again.
 */
const takes = (order: Booking, no: string) => order.no === no && order.status < 4

/** The seats of a showing. The better ones go first. */
function seatsOf(state: State, no: string): Seat[] {
  const showing = showingOf(no)
  if (!showing) throw refuse('该场次已停止售票')
  const taken = new Set(bookings(state).filter(order => takes(order, no)).flatMap(({ seats }) => seats))
  // Each character of a row in the plan is a place: "." is a gap, "L" and "R" are the halves of a
  // sofa, "s" is weighted by its distance from the middle. Seat numbers skip the gaps while `x`
  // counts them, so the two can differ.
  return showing.plan.flatMap((row, y) => {
    let number = 0
    return [...row].flatMap((kind, x) => {
      if (kind === '.') return []
      number += 1
      const seat_no = `${y + 1}排${number}座`
      // Close to 1 in the middle of the row and close to 0 at its ends: with ten places, 0.1 for
      // the first and 0.9 for the fifth.
      const middle = 1 - Math.abs((x + 0.5) / row.length - 0.5) * 2
      // Both halves of a sofa have one fate.
      const luck = hash(`${no}${y}${kind === 'R' ? x - 1 : x}`) % 100
      // From the fourth row on the base is 55, in the first three it is 8. An "s" place with
      // `middle` 0.9 in a back row is sold when its luck is below 49.5, a sofa there when it is
      // below 33. Both halves use the fixed 0.6, since their `middle` differs and could part them.
      const isGone = luck < (y > 2 ? 55 : 8) * (kind === 's' ? middle : 0.6)
      return [{ seat_no, seat_piece_name: seat_no, row_name: String(y + 1), x, y, is_sold: isGone || taken.has(seat_no) ? 1 : 0, couple: ' LR'.indexOf(kind) > 0 ? ' LR'.indexOf(kind) : 0 }]
    })
  })
}

/**
 * An unknown showing counts as price 0 here; `seatsOf` is what refuses it.
 */
const prices = (no: string) => {
  const { marketPrice = 0 } = showingOf(no) ?? {}
  return { 2: cents(marketPrice), 1: cents(marketPrice + 3) }
}

export const filmLists = handlers({
  getMo_mvFilmList: ({ page }) => ({ list: page(films) }),
  postMo_mvStation: ({ page, number }) => {
    const [lat, lng] = [number('latitude', 30.2084), number('longitude', 120.212)]
    // Kilometres per degree on a flat map. A degree of longitude shrinks with the latitude, and
    // 96.2 fits about 30 degrees north, so distances are good only around there. A cinema 0.01
    // degrees to the north is 1.113 km away.
    const far = cinemas.map(cinema => ({ cinema, km: Math.hypot((cinema.latitude - lat) * 111.3, (cinema.longitude - lng) * 96.2) }))
    return page(far.sort((one, other) => one.km - other.km))
      .map(({ cinema: { cinema_id, cinema_name, address }, km }) => ({ cinema_id, cinema_name, address, distance: `${km.toFixed(4)}km` }))
  },
  postMo_mvFilms: ({ number }) => {
    const cinema = cinemas.find(({ cinema_id }) => cinema_id === number('cinema_id'))
    if (!cinema) throw refuse('影院不存在')
    // A closed cinema still answers, but without films. Films whose `publishDate` lies ahead are
    // left out.
    return { cinema, films: isClosed(cinema) ? [] : films.filter(({ publishDate }) => Number(publishDate) < Date.now()) }
  },
  postMo_mvScheduling: ({ number }) => {
    // One film has left the cinemas, but not yet their lists.
    const days = number('film_no') === films[7].film_id ? [] : showingsOf(number('cinema_id'), number('film_no'))
    // `planes` has the dates of `dates` as its keys. `featureAppNo` is the showing's `no`, which
    // the seat and lock requests send back.
    return {
      dates: days.map(({ date }) => date),
      planes: Object.fromEntries(days.map(({ date, showings }) => [date, showings.map(({ no, film, hallName, start, end, marketPrice, ticketPrice }) => ({
        startTime: start.format('HH:mm'),
        endTime: end.format('HH:mm'),
        copyType: hallName.startsWith('1') ? '3D' : '2D',
        copyLanguage: hallName.startsWith('1') ? '原声' : '国语',
        hallName,
        marketPrice,
        ticketPrice,
        filmName: film.film_name,
        filmNo: film.film_id,
        featureAppNo: no,
      }))])),
    }
  },
})

/**
 * Goes through `bookings`, so a lock that ran out a moment ago is already gone or closed here.
 * Steps before payment pass 1 for `most`, which also keeps them from touching paid or closed
 * orders; the default lets through all statuses used here.
 */
function find({ state, number }: Pick<Call, 'state' | 'number'>, most = 8) {
  const order = bookings(state).find(({ id, status }) => id === number('order_id') && status <= most)
  if (!order) throw refuse('座位锁定已超时，请重新选座')
  return order
}

/** What a booking can be lowered by. */
const deductions = ({ price, num }: Booking) => ({ points: 300 * num, off: 3 * num, cross: cents(price * 0.2) })

export const movieOrders = userHandlers({
  postMo_mvSeats: ({ state, text }) => {
    const price = prices(text('feature_app_no'))
    return { max_num: 4, tehui_price: price[2], miao_price: price[1], seats: seatsOf(state, text('feature_app_no')) }
  },
  postMo_mvLockSeats: ({ state, text, number }) => {
    const no = text('feature_app_no')
    const wanted = text('seats').split(',')
    const all = bookings(state)
    // Who chooses again gives up what he had chosen before.
    all.splice(0, Infinity, ...all.filter(({ status }) => status !== 0))
    // Comes before the general check, which would call these seats taken by somebody; here the
    // user learns that he holds them himself.
    if (all.some(order => order.status === 1 && order.no === no && order.seats.some(seat => wanted.includes(seat)))) throw refuse('这些座位在您的待支付订单里，请到“我的订单”付款')
    // The user's former lock had to go first, or his own seats would count as sold when he changes
    // his choice.
    const free = seatsOf(state, no).filter(({ is_sold }) => !is_sold)
    const gone = wanted.find(name => !free.some(({ seat_no }) => seat_no === name))
    if (gone) throw refuse(`${gone}刚刚被选走，请重新选座`)
    const showing = showingOf(no)
    // `seatsOf` has already refused an unknown showing; this tells the compiler so.
    if (!showing) throw refuse('该场次已停止售票')
    // One above the highest id given so far, and at least 7100. The told orders, from 7001 on,
    // give negative numbers and don't count: the first booking gets 7100, the next 7101.
    const id = 7100 + Math.max(0, ...all.map(order => order.id - 7099))
    const mode = number('submit_order_type') === 1 ? 1 : 2
    const price = cents(prices(no)[mode] * wanted.length)
    // Put in front because the order list shows the newest first. `until` is in milliseconds,
    // 600,000 from now by default; a switch that is missing, 0 or not a number falls back to
    // `lockTime`.
    all.unshift({
      id, no, seats: wanted, mode, price,
      until: Date.now() + (Number(state.switches.seatLock) || lockTime) * 1000,
      order_no: `DY${dayjs().format('YYYYMMDDHHmmss')}${id % 100}`,
      status: 0,
      film_cover: showing.film.cover,
      film_name: showing.film.film_name,
      num: wanted.length,
      cinema_name: showing.cinema.cinema_name,
      hall_name: showing.hallName,
      copy_type: showing.hallName.startsWith('1') ? '3D' : '2D',
      seat_piece_name: wanted.join(','),
      rebate_price: 0,
      rebate_point: 0,
      start_time: showing.start.format('YYYY-MM-DD HH:mm'),
      created_at: timeText(),
      pay_price: price,
      point_price: 0,
      cross_pay_credit2: 0,
      ticket_info: '',
    })
    return { id }
  },
  postMo_mvUnlockSeats: ({ state, number }) => {
    const all = booked(state)
    // Only a lock or an unpaid order is removed; paid, issued and closed ones stay even if their
    // id is sent. An id that isn't found is no error, as the lock may have run out already.
    all.splice(0, Infinity, ...all.filter(({ id, status }) => status > 1 || id !== number('order_id')))
    return reply('座位已释放')
  },
  postMo_mvSubInfo: (call) => {
    const order = find(call, 1)
    const { film_cover, film_name, cinema_name, num, price, seats, mode, no, until } = order
    // The showing may no longer be found while its seats are locked, hence the empty texts and the
    // 0 below.
    const showing = showingOf(no)
    const { points, off } = deductions(order)
    // Rebates are given for the full price and for the price less the points' discount: two seats
    // for 80 yuan give 2.40 and 2.22 yuan, or 120 and 111 points. The remaining seconds are
    // rounded up and never negative.
    return {
      film_cover, film_name, cinema_name, num, price, seats: seats.join(','), submit_order_type: mode,
      cinema_address: showing?.cinema.address ?? '',
      date: showing?.start.format('YYYY-MM-DD HH:mm') ?? '',
      end_date: showing?.end.format('HH:mm') ?? '',
      you_price: cents((showing?.ticketPrice ?? 0) * num - price),
      point_price: points,
      coupon_price: off,
      cross_credit2_rate: 20,
      custom_credit: 1,
      zg_money: cents(price * 0.03),
      zg_dk_money: cents((price - off) * 0.03),
      zg_point: Math.round(price * 1.5),
      zg_dk_point: Math.round((price - off) * 1.5),
      lock_seconds: Math.max(0, Math.ceil((until - Date.now()) / 1000)),
    }
  },
  postMo_mvSubOrder: (call) => {
    const order = find(call, 1)
    // Two seats for 80 yuan allow 600 points worth 6 yuan, and 16 yuan from the balance; with
    // both, 58 remain to be paid.
    const { points, off, cross } = deductions(order)
    const usesPoints = call.number('use_coupon') === 1
    order.point_price = usesPoints ? points : 0
    order.cross_pay_credit2 = call.number('is_cross_pay') === 1 ? cross : 0
    // Always worked out from `price`, never from an earlier `pay_price`, so submitting an order
    // again doesn't deduct twice.
    order.pay_price = cents(order.price - (usesPoints ? off : 0) - order.cross_pay_credit2)
    // The amount the user saw must be the one computed here; otherwise the order isn't submitted
    // and its status stays as it was.
    if (order.pay_price !== call.number('pay_price')) throw refuse('订单金额已变化，请重新确认')
    // 3 gives the rebate in money, 1 in points, anything else none. For 58 yuan paid that is 1.74
    // yuan or 87 points.
    const rebate = call.number('credit')
    order.rebate_price = rebate === 3 ? cents(order.pay_price * 0.03) : 0
    order.rebate_point = rebate === 1 ? Math.round(order.pay_price * 1.5) : 0
    // `until` isn't prolonged: the time to pay goes on running from when the seats were locked.
    order.status = 1
    return { id: order.id }
  },
  postMo_mvOrderPay: (call) => {
    const order = find(call)
    // `find` is called without a limit so that a closed order gets this message of its own.
    if (order.status !== 1) throw refuse(order.status === 5 ? '订单已关闭，座位已释放' : '订单已支付')
    return pay(call, {
      amount: order.pay_price,
      points: order.point_price,
      what: '电影票',
      // Runs as the callback of `pay`. The share from the balance is spent only here, so an order
      // that is never paid leaves the balance alone.
      paid: () => {
        if (Number(order.cross_pay_credit2)) spend(call.state, 'credit2', order.cross_pay_credit2, '电影票余额抵扣')
        order.status = 2
        // Without this, the order would keep a deadline although its seats are paid.
        order.until = 0
        // The order is changed in place, so the list shows the result at its next request. A
        // failed issue gives status 4, and with it `takes` frees the seats.
        soon(call.state, 5, (isIssued) => {
          order.status = isIssued ? 3 : 4
          order.ticket_info = isIssued ? codes(order.id, order.num) : ''
        })
      },
    })
  },
  // Mere locks are never listed. A missing `order_status`, or 0, means all the others.
  postMo_mvOrderList: ({ state, number, page }) =>
    page(bookings(state).filter(({ status }) => status > 0 && (!number('order_status') || status === number('order_status')))),
  postMo_mvTeamOrderList: ({ page }) => ({
    list: page(people.slice(0, 6).map(({ nickname }, at) => ({
      order_no: `DY2024050418${3000 + at}`,
      status: at % 3 ? 2 : 1,
      nickname,
      pay_price: cents(35.9 * (at % 3 + 1)),
      credittype: at % 2 ? 'credit1' : 'credit3',
      settlement_price: at % 2 ? 18 : cents(0.72 * (at % 3 + 1)),
      second_type_name: at % 2 ? '间推' : '直推',
      settlement_time: at % 3 ? timeText(30 + at * 20) : '',
    }))),
  }),
  // Cancelling removes the order altogether instead of closing it, which frees its seats too.
  postMo_mvDelOrder: (call) => {
    const order = find(call)
    if (order.status !== 1) throw refuse('只能取消未支付的订单')
    // `find` returned an object out of this same array, so `indexOf` finds it by identity.
    booked(call.state).splice(booked(call.state).indexOf(order), 1)
    return reply('订单已取消')
  },
})
