/*
 * Keeps the demo user's address book and takes pasted address text apart. Stored entries hold bare
 * region codes, which become names only when the list is shown; the info call hands back the
 * codes. Changes work on the stored array and its objects in place, and choosing a default clears
 * the flag on all others. The parser stands apart from the book: it reads the region tree and
 * stores nothing.
 */
import type { AddressFields, ParsedAddress } from '@/common/endpoints/address'
import type { Address, RegionNode } from '@/common/records'
import type { UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { regionName, regions } from '../regions'

type Kept = AddressFields & { id: number }

const addresses = slice('addresses', (): Kept[] => [
  {
    id: 1, name: '林小满', mobile: '13800000000', province: '33', city: '3301', area: '330108', street: '330108002000',
    address: '江南大道88号3幢1201', is_default: 1, tag: '家',
  },
  {
    id: 2, name: '周舟', mobile: '13900000001', province: '31', city: '3101', area: '310115', street: '',
    address: '世纪大道100号28层前台', is_default: 0, tag: '公司',
  },
  {
    id: 3, name: '林妈妈', mobile: '13900000013', province: '11', city: '1101', area: '110108', street: '',
    address: '中关村大街59号5号楼2单元602', is_default: 0, tag: '',
  },
])

/** The towns that the demo's map knows. */
const towns: Record<string, string | undefined> = { 330108002000: '长河街道' }

/** Cities that are a province of their own have one city without a name. */
const place = (code: string) => ({ id: code, name: regionName(code).replace('市辖区', '') })

/** An address as lists and orders show it. */
function shown({ province, city, area, street, ...rest }: Kept): Address {
  return { ...rest, province: place(province), city: place(city), area: place(area), street: { id: street, name: towns[street] ?? '' } }
}

/** The demo user's address book, the default address first. */
export const addressBook = (state: UserCall['state']) =>
  [...addresses(state)].sort((one, other) => other.is_default - one.is_default).map(shown)

function find({ state, number }: UserCall) {
  const address = addresses(state).find(({ id }) => id === number('address_id'))
  if (!address) throw refuse('地址不存在')
  return address
}

function makeDefault({ state }: UserCall, chosen: Kept) {
  // The chosen entry is told by identity, so callers must pass the stored object itself, not a
  // copy with the same id.
  addresses(state).forEach(address => address.is_default = address === chosen ? 1 : 0)
}

function read(call: UserCall): AddressFields {
  const { text, number } = call
  // An area code without a region name is refused here, before add or edit has changed anything.
  if (!regionName(text('area'))) throw refuse('请选择所在地区')
  return {
    name: text('name'),
    mobile: text('mobile'),
    province: text('province'),
    city: text('city'),
    area: text('area'),
    street: text('street'),
    address: text('address'),
    is_default: number('is_default'),
    tag: text('tag'),
  }
}

export const book = userHandlers({
  getAd_List: ({ state }) => addressBook(state),
  getAd_Info: call => ({ info: find(call) }),
  postAd_add: (call) => {
    const list = addresses(call.state)
    // One above the highest id: 1, 2 and 3 give 4. The 0 lets an empty book start at 1, where
    // Math.max of nothing would be -Infinity.
    const address = { id: Math.max(0, ...list.map(({ id }) => id)) + 1, ...read(call) }
    list.push(address)
    if (address.is_default) makeDefault(call, address)
    return reply('添加成功')
  },
  postAd_edit: (call) => {
    // Writes into the stored object, which keeps its id because read returns none, so makeDefault
    // can recognise it in the list.
    const address = Object.assign(find(call), read(call))
    if (address.is_default) makeDefault(call, address)
    return reply('修改成功')
  },
  postAd_setDefault: (call) => {
    makeDefault(call, find(call))
    return reply('设置成功')
  },
  postAd_del: (call) => {
    const list = addresses(call.state)
    // find throws for an unknown id, so indexOf can't give -1 here, which would cut off the last
    // entry.
    list.splice(list.indexOf(find(call)), 1)
    return reply('删除成功')
  },
})

/** Walks down the regions as long as the text names them, "省" and "市" included. */
function findRegion(text: string) {
  const names: string[] = []
  let level: RegionNode[] | undefined = regions
  let rest = text
  let code = ''
  while (level) {
    // A region without siblings is taken even if the text leaves it out, so the walk can go on to
    // the level below. Otherwise a missing name ends it, with the code of the last region found.
    const found: RegionNode | undefined = level.find(({ name }) => rest.startsWith(name)) ?? (level.length === 1 ? level[0] : undefined)
    if (!found) break
    if (rest.startsWith(found.name)) rest = rest.slice(found.name.length)
    names.push(found.name)
    code = found.code
    level = found.children
  }
  return { names, code, rest }
}

/** "林小满浙江省杭州市滨江区江南大道88号13800000000": a name, the regions, the rest and a number. */
function parse(pasted: string): ParsedAddress[] {
  const text = pasted.replace(/[\s,，;；]+/g, '')
  // Taken out before the regions are sought, so the number may stand before, between or after the
  // other parts.
  const mobile = /1[3-9]\d{9}/.exec(text)?.[0]
  const plain = text.replace(mobile ?? '', '')
  // Whatever stands before the earliest province is the person's name: in the example the province
  // begins at 3, after 林小满. With no province, Math.min of nothing is Infinity and the answer is an
  // empty list.
  const start = Math.min(...regions.map(({ name }) => plain.indexOf(name)).filter(at => at >= 0))
  if (!Number.isFinite(start)) return []
  const { names: [province, city, district], code, rest } = findRegion(plain.slice(start))
  return [{ name: plain.slice(0, start), mobile: mobile ? [mobile] : [], address: rest, xzq: { province, city, district: district === city ? '' : district, code } }]
}

export const parser = handlers({
  postAd_geoResolution: () => ({ open: true }),
  postAd_geoCode: ({ text }) => parse(text('keyword')),
})
