import { expect, test } from 'vitest'
import { addressLine, readChoice, readParsed, readPosition } from '@/common/addressParts'

const inHangzhou = {
  province: '浙江省',
  city: '杭州市',
  district: '滨江区',
  township: '长河街道',
  towncode: '330108002000',
  adcode: '330108',
}
const hangzhou = { provinceName: '浙江省', cityName: '杭州市', areaName: '滨江区', streetName: '长河街道' }

test.each([
  ['the street is not written twice', inHangzhou, '浙江省杭州市滨江区长河街道江南大道588号', hangzhou, ['33', '3301', '330108', '330108002000', '江南大道588号']],
  ['a text that names another place gives no detail', inHangzhou, '江南大道588号', hangzhou, ['33', '3301', '330108', '330108002000', '']],
  [
    'empty parts come as lists',
    { province: '上海市', city: [], district: '黄浦区', township: [], towncode: [], adcode: '310101' },
    '上海市黄浦区人民大道185号',
    { provinceName: '上海市', cityName: '', areaName: '黄浦区', streetName: '' },
    ['31', '3101', '310101', '', '人民大道185号'],
  ],
  [
    'a city without districts stands for one',
    { province: '广东省', city: '东莞市', district: [], township: '东城街道', towncode: '441900003000', adcode: '441900' },
    '广东省东莞市东城街道鸿福东路1号',
    { provinceName: '广东省', cityName: '东莞市', areaName: '东莞市', streetName: '东城街道' },
    ['44', '4419', '441900', '441900003000', '鸿福东路1号'],
  ],
])('a position: %s', (_, component, formatted_address, names, [province, city, area, street, address]) => {
  const addressComponent = component as typeof inHangzhou
  expect(readPosition({ addressComponent, formatted_address })).toEqual({ names, fields: { province, city, area, street, address } })
})

test('abroad there is no region, and nothing that could take the place of what was typed', () => {
  const addressComponent = { province: [], city: [], district: [], township: [], towncode: [], adcode: [] }
  expect(readPosition({ addressComponent, formatted_address: [] } as unknown as Parameters<typeof readPosition>[0])).toBeUndefined()
})

// Else a parcel gets a street of another town.
test('a street goes with its region', () => {
  const chosen = readChoice({ province: { label: '上海市', value: '31' }, city: { label: '市辖区', value: '3101' }, area: { label: '黄浦区', value: '310101' } })
  const pasted = readParsed({ xzq: { province: '上海市', city: '上海市', district: '黄浦区', code: 310101 } })
  for (const { names, fields } of [chosen, pasted]) {
    expect([names?.streetName, fields.street, fields.province, fields.city, fields.area]).toEqual(['', '', '31', '3101', '310101'])
  }
})

test('what a pasted text lacks leaves the form as it is', () => {
  expect(readParsed({ xzq: { province: '海南省', city: '儋州市', district: '', code: 460400 } }).names?.areaName).toBe('儋州市')
  expect(readParsed({ name: '', mobile: [], address: '世纪大道100号' })).toEqual({ fields: { address: '世纪大道100号' } })
})

test('an address in one line names each of its regions once', () => {
  const named = (name: string) => ({ name })
  expect(addressLine({ province: named('广东省'), city: named('东莞市'), area: named('东莞市'), street: null, address: '鸿福东路1号' })).toBe('广东省东莞市鸿福东路1号')
})
