import type { Address, Figure } from '../records'
import { endpoint } from './endpoint'
import type { Code } from '../tidy'

/** An address of the address book as it is edited: with the codes of its region. */
export interface AddressFields {
  name: string
  mobile: string
  /** Two digits. */
  province: string
  /** Four digits. */
  city: string
  /** Six digits. */
  area: string
  /** The town's code; may be empty. */
  street: string
  /** Street and house number, as the user writes them. */
  address: string
  is_default: number
  tag?: string
}

/** What the server reads out of a pasted address. What it doesn't find may be missing. */
export interface ParsedAddress {
  name?: string
  mobile?: string[]
  address?: string
  xzq?: { province?: string, city?: string, district?: string, code?: Figure }
}

/** A bank account to which withdrawals can be paid. */
export interface BankAccount {
  id: Figure
  /** Of the account's holder. */
  name: string
  card_no: string
  bank_code: string
  bank_name: string
  bank_branch: string
  is_default?: number
}

/** What lies at a position. Texts may be missing or empty. */
export interface Geocoding {
  /** 1 and "OK": the rest can be relied on. */
  status: Code
  info: string
  regeocode: {
    formatted_address: string
    addressComponent: {
      province?: string
      city?: string
      district?: string
      township?: string
      towncode?: string
      /** Six digits: two for the province, four for the city. */
      adcode: string
      neighborhood?: { name?: string }
      streetNumber?: { street?: string, number?: string }
    }
  }
}

/** The address book, regions and positions, and bank cards. */
export const addressEndpoints = {
  getAd_CJson: endpoint('/js/area_phone_code.json'),
  getAd_Json: endpoint('/js/pcas-code.json'),
  getAd_AreaList: endpoint('/address/site/area-list'),
  getAd_List: endpoint<Address[]>('/address/site/list'),
  postAd_setDefault: endpoint('/address/site/set-default'),
  postAd_add: endpoint('/address/site/add'),
  postAd_edit: endpoint('/address/site/edit'),
  postAd_del: endpoint('/address/site/del'),
  getAd_Info: endpoint<{ info: AddressFields & { id: number } }>('/address/site/info'),
  /** Whether pasted addresses can be read. */
  postAd_geoResolution: endpoint<{ open: boolean | number }>('/address/site/address-resolution'),
  postAd_geoCode: endpoint<ParsedAddress[]>('/address/site/new-geo-code'),
  getAd_RegionByRegion: endpoint<{ lat?: Figure, lng?: Figure }>('/address/site/get-location-by-region'),
  getAd_RegionByLocation: endpoint<Geocoding>('/address/site/get-region-by-location'),
  getAd_RegionByLocationList: endpoint<Geocoding>('/address/site/get-region-by-location'),
  getAd_getMapKey: endpoint('/address/site/get-map-key'),
  /** Names by code. */
  getAd_bankCompany: endpoint<Record<string, string>>('/user/user-bank/bank-company-list'),
  postAd_bankAdd: endpoint('/user/user-bank/bank-add'),
  postAd_bankEdit: endpoint('/user/user-bank/bank-edit'),
  getAd_bankList: endpoint<{ bankList: BankAccount[] }>('/user/user-bank/bank-list'),
  postAd_bankDel: endpoint('/user/user-bank/bank-delete'),
}
