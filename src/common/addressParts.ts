import type { AddressFields, Geocoding, ParsedAddress } from './endpoints/address'
import type { Address } from './records'
import type { RegionChoice } from './regions'
import { regionCodes } from './regions'
import { mapText } from './text'

/** The names of an address's region, as the user sees them. */
export interface RegionNames {
  provinceName: string
  cityName: string
  areaName: string
  streetName: string
}

/** An address in one line. A city without districts, which stands for one as well, is named once. */
export function addressLine({ province, city, area, street, address }: Pick<Address, 'province' | 'address'> & Partial<Address>, gap = '') {
  return [...new Set([province?.name, city?.name, area?.name, street?.name, address])].filter(Boolean).join(gap)
}

/** What a choice, a map or a pasted text fills into the form. */
export interface Finding {
  /** A region fills in all its names and codes, also empty ones: no street of another town stays. */
  names?: RegionNames
  fields: Partial<AddressFields>
}

/** What the region picker answers. */
export function readChoice({ province, city, area }: RegionChoice): Finding {
  return {
    names: { provinceName: province.label, cityName: city?.label ?? '', areaName: area?.label ?? '', streetName: '' },
    fields: { province: mapText(province.value), city: mapText(city?.value), area: mapText(area?.value), street: '' },
  }
}

/** What follows `part` in a text; '' where it doesn't stand there. */
function after(whole: string, part: string) {
  const at = whole.indexOf(part)
  return at < 0 ? '' : whole.slice(at + part.length)
}

/** Some cities have no districts: their own name stands for one. */
function namesOf(province: unknown, city: unknown, district: unknown, township?: unknown): RegionNames {
  const cityName = mapText(city)
  return { provinceName: mapText(province), cityName, areaName: mapText(district) || cityName, streetName: mapText(township) }
}

/** Nothing, where the map knows no region: abroad. */
export function readPosition({ addressComponent, formatted_address }: Geocoding['regeocode']): Finding | undefined {
  const { province, city, district, township, towncode, adcode } = addressComponent
  const names = namesOf(province, city, district, township)
  if (!names.provinceName) return undefined
  const rest = after(mapText(formatted_address), names.provinceName + names.cityName + mapText(district))
  // The street has its own place in the address: it is not written twice.
  const address = rest.startsWith(names.streetName) ? rest.slice(names.streetName.length) : rest
  return { names, fields: { ...regionCodes(mapText(adcode)), street: mapText(towncode), address } }
}

/** What the server found in a pasted text; what it didn't find leaves the form as it is. */
export function readParsed({ name, mobile, address, xzq }: ParsedAddress): Finding {
  const found = Object.entries({ name, mobile: mobile?.[0], address }).filter(([, value]) => value)
  const fields: Partial<AddressFields> = Object.fromEntries(found)
  if (!xzq?.code) return { fields }
  return {
    names: namesOf(xzq.province, xzq.city, xzq.district),
    fields: { ...fields, ...regionCodes(mapText(xzq.code)), street: '' },
  }
}
