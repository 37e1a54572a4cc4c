import { expect, test } from 'vitest'
import { electricityLogo, gasLogo, logoOf } from '../../src/recharge/catalogue'
import { payeeName } from '../../src/recharge/gas/payee'

test.each([
  ['101-杭州城东燃气|0571', '杭州城东燃气'],
  ['a-b|c-d|e', 'd'],
  ['a-b|c', 'b'],
  ['杭州城东燃气', '杭州城东燃气'],
])('the payee in %s is %s', (text, name) => expect(payeeName(text)).toBe(name))

test.each([
  ['中国南方电网', electricityLogo, '南'],
  ['中国燃气', gasLogo, '中国'],
  ['本地燃气', gasLogo, undefined],
])('%s has the logo of the later of the names it holds', (company, logos, name) => {
  expect(logoOf(company, logos)).toBe(logos.find(logo => logo.name === name)?.src)
})
