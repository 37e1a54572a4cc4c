import type { BankAccount } from './endpoints/address'
import type { UnionArea } from './endpoints/errand'
import type { CarrierQuote } from './endpoints/express'
import type { ReceiveConditions } from './endpoints/map'
import type { Contributor } from './endpoints/memberScheme'
import type { MovieOrder, Seat, ShowingPick } from './endpoints/movie'
import type { Carport, CarFeeOrder, Estate, House, Notice } from './endpoints/property'
import type { TableCartLine } from './endpoints/tableOrder'
import type { PickupPerson, PickupPoint, TeamBuyLine, TeamBuyOrderGoods } from './endpoints/teamBuy'
import type { Address, CountryEntry, Figure, OrderLine } from './records'

/** Every record that one page gives another, on the way there or back, in place of a parameter in its route; see `useHandOver`. */
export interface HandOvers {
  /** The calling code that the user has chosen. */
  chooseCountry: CountryEntry
  /** The bank account that the user has picked. */
  chooseBank: BankAccount
  /** The path of the picture that the user has cropped. */
  uAvatarCropper: string
  /** The address that an order goes to. It lies in the store under this name, for all pages that ask for one. */
  checkAddress: Address
  /** The house that something is broken in. */
  chooseRepairsHouse: House & { id: number, pic_url: string }
  /** The estate whose houses are looked through, then the house that the user belongs to; `plot_id` is the house's. */
  houseParam: Omit<Estate, 'id'>
  chooseHouse: Omit<Estate, 'id'> & { plot_id: Figure, plot_estate: string }
  /** The estate that was searched for. */
  okCommunity: { plot_id: Figure, plot_name: string, plot_address: string }
  /** The area that an errand, or who does errands, belongs to. */
  chooseUTHouse: UnionArea
  /** The estate whose parking spaces are looked through, then the space. */
  carParam: { plot_name: string }
  chooseCar: { plot_id: Figure, plot_name: string, carport_id: Figure, carport_num: string }
  /** A user's parking space: to change what was refused, and to pay for. */
  carPrams: Carport
  carOrderPrams: Carport
  carOrderDePrams: CarFeeOrder
  /** The months that are paid for, of one year. */
  houseFee: { feeID: Figure, feeIDgroup: string[], owner_id: Figure }
  carFee: {
    id: number,
    plot_name: string,
    carport_name: string,
    car_num: string,
    year: Figure,
    fee_ids: Figure[],
    month: Figure[],
    money: number
  }
  pNoticeDe: Notice
  /** Out of the express address book: who sends something, who gets it, where an errand leads. */
  sendData: Address
  putData: Address
  addressData: Address
  /** A parcel, as the carriers are asked for their prices; then the chosen one, and the weight that its price is for. */
  sendCompany: {
    number: number,
    express_type: number,
    package_name: string,
    package_type: string,
    addressSend: Address,
    addressPut: Address
  }
  expressData: { number: number, epInfo: CarrierQuote }
  /** What is ordered: out of a mall or its cart, in a group (empty `group_id`: a new one, of `num` people), before it is there. */
  orderArr: OrderLine[]
  groupOrder: Omit<OrderLine, 'cart_id'> & { pid: string, group_id: Figure, num?: Figure }
  presaleOrder: { advance_sale_goods_id: Figure, goods_sku_id: Figure, number: number }
  /** What is bought together; without a pick-up point the confirm page has one chosen. */
  CgoodsList: { goodsList: TeamBuyLine[], pickupInfo?: PickupPoint }
  /** The pick-up point that is chosen already, then the one that is chosen instead. */
  choosePicInfo: PickupPoint | undefined
  choosePicList: PickupPoint
  /** The showing whose seats are chosen, then what was chosen there, with the price of one seat by the way the tickets are issued. */
  sendPrams: ShowingPick
  chosenSeats: { fatherFilm: ShowingPick, seat: Seat[], tehuiPrice: Figure, miaoPrice: Figure }
  /** A set that was put together out of a table's menu. */
  chooseScanGoods: TableCartLine
  /** The order whose pick-up codes are shown. */
  getTicketInfo: MovieOrder
  /** When a home service is to come, where the time that was chosen first has passed. */
  serviceTime: string
  /** Who takes part in a trip: the travellers' ids. Their papers stay with the server. */
  personnelArr: number[]
  /** The person who picks a team-buy order up; `del`: that one is gone. */
  chooseCsiInfo: PickupPerson | { del: 1 }
  /** The person who is changed, then what he was saved as. */
  choosePickEditInfo: PickupPerson
  pickList: PickupPerson
  /** The order line whose refund is asked for or looked at. */
  sendPramsPickup: TeamBuyOrderGoods
  /** The address of a goods at Suning or Douyin, for the page that shares it. */
  snLink: { goods_link: string }
  dyLink: { goods_link: string }
  /** Who may open a red envelope. */
  updateData: ReceiveConditions
  /** What an earlier envelope told: `type` 1 pictures, their addresses joined by commas; 2 a video. */
  updateInfo: { title: string, type: number, imgs: string }
  /** Who stands on somebody's contribution positions. */
  contributors: Contributor[]
  /** What a supplier sells: the category, and a kind in it. */
  okCate: { id: number, cid: number, title: string }
}

type Name = keyof HandOvers

/** A record on its way to a page, whose address carries the key. */
export interface HandedOver { key: number, name: Name, given: unknown }

/**
 * By name: the page that waits for another one to give this record back. `by` is its number, `depth` how many pages were open.
 * `answer`: the record, where a reload has closed that page meanwhile; it gets it when it is opened again.
 */
export type Asked = Partial<Record<Name, { by: number, path: string, depth: number, answer?: unknown }>>
