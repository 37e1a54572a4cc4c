import { describe, expect, it } from 'vitest'
import { nearName, places } from '@/components/designer/town/town'
import { houses } from '../../demo/handlers/quickEntry'
import { routes } from '../routes'

describe('the place on the sign', () => {
  const road = '浙江省杭州市长河街道江南大道588号春晓苑'
  it.each([
    ['after the house number', road, '588号', '长河街道', '春晓苑'],
    ['between two house numbers', `${road}588号2幢`, '588号', '', '春晓苑'],
    ['after the township, without a number', road, [], '长河街道', '江南大道588号春晓苑'],
    ['after the township, when the number ends the address', '长河街道江南大道588号', '588号', '长河街道', '江南大道588号'],
    ['the whole address', road, '9号', [], road],
  ])('is what stands %s', (_, formatted_address, number, township, name) => {
    expect(nearName({ formatted_address, addressComponent: { township, streetNumber: { number } } })).toBe(name)
  })
})

it('every house of the demo leads to a page', () => {
  expect(places.map(({ key }) => houses[key]?.slice(1)).filter(page => !routes.includes(page))).toEqual([])
})
