/*
 * Checks the region tree: how it is loaded, stored in two parts, searched for names and converted
 * for the payment service. Each test starts with a freshly loaded module, because the module
 * remembers the tree in memory and a leftover would hide whether storage or a request supplied it.
 * The stored data lives in the simulated phone and outlasts a restart within a test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { phone } from './support/phone'

type Regions = typeof import('../../src/common/regions')
let regions: Regions

/** The app as it starts: what it keeps in memory is gone, what it has stored is still there. */
async function restart() {
  vi.resetModules()
  regions = await import('../../src/common/regions')
}

beforeEach(restart)

const province = (code: number) => ({
  code: String(code),
  name: `省${code}`,
  children: [{ code: `${code}01`, name: `市${code}`, children: [{ code: `${code}0101`, name: `区${code}` }] }],
})
/**
 * Codes 11 to 44, each with one city and one district, such as 12, 1201 and 120101.
 */
const provinces = Array.from({ length: 34 }, (_, at) => province(11 + at))

async function loadTree() {
  const loading = regions.regionTree()
  phone.requests[0].answer(provinces)
  return loading
}

test('the tree is fetched once for each installation and kept in two halves', async () => {
  expect((await loadTree()).length).toBe(34)
  // The 34 provinces are split 15 and 19, and each part is valid JSON by itself.
  expect(['cityJson', 'cityJsonTwo'].map(key => JSON.parse(phone.storage.get(key) ?? '').length)).toEqual([15, 19])

  await restart()
  expect(await regions.regionTree()).toEqual(provinces)
  // The count still includes the first load, so the restarted app read the tree from storage
  // alone.
  expect(phone.requests.length).toBe(1)
})

test.each([
  ['an error', { code: 500, msg: '系统繁忙', data: null }],
  ['an empty list', []],
])('%s is not kept in place of the tree', async (_, answer) => {
  const failing = regions.regionTree()
  phone.requests[0].answer(answer)
  expect(await failing).toEqual([])
  expect(phone.storage.size).toBe(0)

  // The failure was remembered neither in storage nor in memory, so the same module asks a second
  // time.
  const again = regions.regionTree()
  phone.requests[1].answer(provinces)
  expect((await again).length).toBe(34)
})

// Codes may be numbers or text. The search goes down level by level: 120101 exists, but below the
// unknown 9999 it isn't found, and everything from the first miss on is empty.
test.each([
  [[12, '1201', 120101], ['省12', '市12', '区12']],
  [['44', '4401'], ['省44', '市44', '']],
  [['12', '9999', '120101'], ['省12', '', '']],
  [['99', '1201'], ['', '', '']],
])('names of the codes %j', async (codes, [name, city, area]) => {
  await loadTree()
  expect(await regions.regionNames(codes)).toEqual({ province: name, city, area })
})

test.each([['a text', JSON.stringify], ['a record', (regions: object) => regions]])('those of the payment service come as %s', async (_, write) => {
  const { shopRegions } = await import('../../src/components/form/shopRegions')
  const loading = shopRegions()
  await vi.waitFor(() => expect(phone.requests.length).toBe(1))
  phone.requests[0].answer({ code: 200, msg: '', data: write({ 浙江省: { val: '33', items: { 杭州市: { val: '3301', items: { 西湖区: '330106' } } } } }) })
  const county = { name: '西湖区', code: '330106' }
  // The county appears again as its own only child, which gives this tree a fourth level that the
  // source doesn't have.
  expect(await loading).toEqual([{ name: '浙江省', code: '33', children: [{ name: '杭州市', code: '3301', children: [{ ...county, children: [county] }] }] }])
})
