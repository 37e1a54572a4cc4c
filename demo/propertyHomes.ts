import type { Carport, Estate, HouseApplication, Room } from '@/common/endpoints/property'
import { goodsPicture } from './pictures'
import { slice } from './state'

/** The estates with their houses and parking spaces, for everybody who answers for them. */
const estate = (id: number, plot_name: string, plot_address: string, picture: string): Estate => ({ id, plot_name, plot_address, pic_url: goodsPicture(picture) })

export const estates = [
  estate(1, '江南春晓', '滨江区江南大道88号', 'house-with-garden'),
  estate(2, '幸福里', '上城区凯旋路126号', 'houses'),
  estate(3, '云栖府', '西湖区转塘街道9号', 'house'),
  estate(4, '滨江一号', '滨江区闻涛路301号', 'office-building'),
  ...['东湖花园', '金色年华', '水岸新城', '翠苑公寓', '城市之星', '望江名邸', '香樟园', '白鹭郡'].map((name, at) => estate(5 + at, name, `拱墅区湖墅南路${12 + at * 31}号`, at % 2 ? 'houses' : 'house')),
]
export const estateOf = (id: unknown) => estates.find(one => String(one.id) === String(id)) ?? estates[0]

const upTo = (last: number) => Array.from({ length: last }, (_, at) => at + 1)

/** A house's number tells where it lies: estate, building, unit, floor, door. */
export const roomsOf = (estate: unknown): Room[] => upTo(4).flatMap(building => upTo(2).flatMap(unit => upTo(12).flatMap(floor => upTo(2).map(door => ({
  id: Number(`${String(estate)}${building}${unit}${String(floor).padStart(2, '0')}${door}`),
  building_num: building, building_unit: unit, floor, room_num: `${floor}0${door}`,
})))))

/** The house with the number, and its estate. */
export function houseOf(owner: unknown) {
  const number = String(owner)
  const estate = estateOf(number.slice(0, -5))
  const place = roomsOf(estate.id).find(({ id }) => String(id) === number) ?? roomsOf(estate.id)[0]
  const { id: owner_id, ...where } = place
  return { owner_id, plot_name: estate.plot_name, plot_address: estate.plot_address, ...where }
}

const application = (id: number, owner: number, role: number, status: number): HouseApplication => ({
  ...houseOf(owner), id, role, status, pic_url: estateOf(String(owner).slice(0, -5)).pic_url, steward_name: id === 3 ? '' : '陈管家', steward_mobile: id === 3 ? '' : '13700001234',
})
export const applicationFor = (id: number, owner: number, role: number) => application(id, owner, role, 1)

export const houses = slice('estateHouses', () => [application(1, 132121, 1, 2), application(2, 211062, 2, 1), application(3, 341031, 3, 3)])

const carport = (id: number, space: number, car_num: string, status: number, refuse_reason = ''): Carport => ({
  id, plot_id: 1, plot_name: estates[0].plot_name, carport_id: 1000 + space, carport_name: spaceName(space), car_num, status, refuse_reason,
})
export const spaceName = (space: number) => `B1-${String(space).padStart(3, '0')}`

export const carports = slice('carports', () => [
  carport(1, 18, '浙A·6K218', 1), carport(2, 36, '浙A·D90517', 0), carport(3, 52, '浙B·28M66', 2, '车牌与登记业主不符'),
])
