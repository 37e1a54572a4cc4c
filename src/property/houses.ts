import type { HousePlace } from '@/common/endpoints/property'
import type { Figure } from '@/common/records'

/** Who the user is in a house. */
export const roles = [{ name: '业主', value: '1' }, { name: '家属', value: '2' }, { name: '租户', value: '3' }, { name: '访客', value: '4' }]
export const roleText = (role: Figure) => roles.find(({ value }) => value === String(role))?.name

export const placeText = ({ building_num, building_unit, floor, room_num }: HousePlace) =>
  [building_num && `${building_num}栋`, building_unit && `${building_unit}单元`, floor && `${floor}层`, room_num].filter(Boolean).join('')
