import { beforeEach, expect, test } from 'vitest'
import { store } from '@/common/store'
import { handBack, handOver, useHandBack, useHandOver } from '@/composables/useHandOver'
import { openPage } from './support/page'
import { phone } from './support/phone'

const country = { zh: '日本', en: 'Japan', code: 81 } as never
const house = { owner_id: 7 } as never

const queryOf = (path: string) => Object.fromEntries(new URLSearchParams(path.split('?')[1]))
const front = () => phone.pages.at(-1) ?? ''

beforeEach(() => {
  phone.pages.splice(0, Infinity, 'property/repair/index')
})

test('a record is found by the page that it was given to, also after a reload, and by no other', () => {
  handOver('/property/car/bind', 'chooseRepairsHouse', house)
  const query = queryOf(front())
  const open = () => openPage(() => useHandOver('chooseRepairsHouse'), query).result.value
  expect([open(), open()]).toEqual([house, house])

  expect(openPage(() => useHandOver('chooseRepairsHouse')).result.value).toBeUndefined()
  expect(openPage(() => useHandOver('chooseCountry'), query).result.value).toBeUndefined()
})

test('an answer goes to the page that has asked, not to the one beneath that can ask as well', () => {
  const taken: string[] = []
  const beneath = openPage(() => useHandBack('chooseCountry', () => taken.push('beneath')))
  beneath.result('/hetero/country/country')
  phone.pages.pop()

  phone.pages.push('pages/login/bindTel')
  const above = openPage(() => useHandBack('chooseCountry', () => taken.push('above')))
  above.result('/hetero/country/country')
  // The way to the answer led over another page.
  phone.pages.push('hetero/country/more')
  handBack('chooseCountry', country)
  expect(taken).toEqual(['above'])
  expect(front()).toBe('pages/login/bindTel')

  // Whoever comes back without an answer asks no longer.
  above.result('/hetero/country/country')
  phone.pages.pop()
  void above.tell('onShow')
  phone.pages.push('hetero/country/country')
  handBack('chooseCountry', country)
  expect(taken).toEqual(['above'])
})

test('a page that was closed while its answer was chosen is opened again, and has it', () => {
  const asking = openPage(() => useHandBack('chooseRepairsHouse', () => {}))
  asking.result('/property/estate/index?type=2')
  asking.close()
  phone.pages.splice(0, Infinity, 'property/estate/index?type=2')

  handBack('chooseRepairsHouse', house)
  expect(front()).toBe('property/repair/index')
  const taken: unknown[] = []
  openPage(() => useHandBack('chooseRepairsHouse', given => taken.push(given)))
  openPage(() => useHandBack('chooseRepairsHouse', given => taken.push(given)))
  expect(taken).toEqual([house])
  expect(store.get('asked')?.chooseRepairsHouse).toBeUndefined()
})
