import { expect, it } from 'vitest'
import { readAddress } from '@/pages/webview/address'

it.each([
  { what: 'whole', query: { url: 'https://a.example/?to=https%3A%2F%2Fb.example%2F%3Fc%3D1%26d%3D2' }, address: 'https://a.example/?to=https%3A%2F%2Fb.example%2F%3Fc%3D1%26d%3D2' },
  { what: 'encoded once more', query: { url: 'https%3A%2F%2Fa.example%2F%3Fb%3D1' }, address: 'https://a.example/?b=1' },
  { what: 'split', query: { url: 'https://a.example/?b=1', c: '2&3', d: '店' }, address: 'https://a.example/?b=1&c=2%263&d=%E5%BA%97' },
  { what: 'with a key beside it', query: { url: 'https://a.example/', seq: '5' }, address: 'https://a.example/?seq=5' },
  { what: 'missing', query: {}, address: '' },
])('reads an address that came $what', ({ query, address }) => {
  expect(readAddress(query)).toBe(address)
})
