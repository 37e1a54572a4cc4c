import { expect, test } from 'vitest'
import { readChoice, readParsed, readPosition } from '@/common/addressParts'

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
])('a position: %s', (_, component, formatted_address, names, [province, city, area, street, address]) => {
  const addressComponent = component as typeof inHangzhou
  expect(readPosition({ addressComponent, formatted_address })).toEqual({ names, fields: { province, city, area, street, address } })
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
  expect(readParsed({ name: '', mobile: [], address: '世纪大道100号' })).toEqual({ fields: { address: '世纪大道100号' } })
})
