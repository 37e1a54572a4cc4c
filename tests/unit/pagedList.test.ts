import { beforeEach, describe, expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { $http } from '@/common/http'
import { usePagedList } from '@/composables/usePagedList'
import { openPage } from './support/page'
import { phone } from './support/phone'

interface Row { id: number }

const rows = (from: number, count: number) => Array.from({ length: count }, (_, i) => ({ id: from + i }))
const settled = () => vi.advanceTimersByTimeAsync(0)

async function answer(index: number, list: Row[]) {
  phone.requests[index].succeed({ list })
  await settled()
}

const pageOf = (index: number) => (phone.requests[index].options.data as { page: number }).page

/** Answers what is asked now, and what follows from that, out of all that the server has. */
async function serve(all: Row[]) {
  for (let at = phone.requests.length - 1; at < phone.requests.length; at++) await answer(at, all.slice((pageOf(at) - 1) * 10, pageOf(at) * 10))
}

beforeEach(() => {
  vi.useFakeTimers()
})

function open(options = {}, name: 'getFa_fansList' | 'getAd_List' | 'getBu_articleList' = 'getFa_fansList') {
  return openPage(() => usePagedList<typeof name, Row>(name, options)).result
}

describe('usePagedList', () => {
  it('asks for one page at a time, however often the bottom is reached', async () => {
    const list = open()
    list.loadingData()
    await answer(0, rows(1, 10))
    list.loadingData()
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    expect(phone.requests).toHaveLength(2)
    await answer(1, rows(11, 3))
    expect([list.list.value.length, list.loadStatus.value]).toEqual([13, 'nomore'])
  })

  it('has all its rows again when it is shown again, and loses none to an answer that is lost', async () => {
    const list = open()
    await answer(0, rows(1, 10))
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    await answer(1, rows(11, 4))

    void list.refresh()
    await answer(2, rows(2, 10))
    expect(list.list.value).toHaveLength(14)
    await answer(3, rows(12, 3))
    expect([list.list.value.map(({ id }) => id).join(), list.loadStatus.value]).toEqual(['2,3,4,5,6,7,8,9,10,11,12,13,14', 'nomore'])

    void list.refresh()
    await answer(4, rows(2, 10))
    phone.requests[5].fail()
    await settled()
    expect(list.list.value).toHaveLength(13)

    list.remove(list.list.value[0])
    void list.refresh()
    await answer(6, rows(3, 10))
    await answer(7, rows(13, 2))
    expect(list.list.value).toHaveLength(12)
  })

  it('goes on where a row has left and another one has come before the rest', async () => {
    const list = open({ id: ({ id }: Row) => id })
    await answer(0, rows(1, 10))
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    await answer(1, rows(11, 10))
    list.remove(list.list.value[3])
    const all = [{ id: 99 }, ...rows(1, 25).filter(({ id }) => id !== 4)]
    while (list.loadStatus.value !== 'nomore') {
      list.loadingData()
      await vi.advanceTimersByTimeAsync(200)
      await serve(all)
    }
    expect(list.list.value).toHaveLength(24)
  })

  it('asks for a page that failed again', async () => {
    const list = open()
    await answer(0, rows(1, 10))
    for (const fail of [true, false]) {
      list.loadingData()
      await vi.advanceTimersByTimeAsync(200)
      expect(pageOf(phone.requests.length - 1)).toBe(2)
      if (fail) phone.requests.at(-1)?.fail()
      await settled()
    }
    await answer(2, rows(11, 10))
    expect(list.list.value.map(({ id }) => id)).toEqual(rows(1, 20).map(({ id }) => id))
  })

  it('ends when the server answers with nothing at all', async () => {
    const list = open({ rows: ({ list }: { list: Row[] }) => list.map(row => row) })
    phone.requests[0].succeed(null)
    await settled()
    expect([list.list.value, list.loadStatus.value]).toEqual([[], 'nomore'])
  })

  it('drops the answer to a filter that is no more', async () => {
    const filter = ref('old')
    const list = open({ params: () => ({ filter: filter.value }) })
    filter.value = 'new'
    void list.reload()
    await answer(1, rows(1, 2))
    await answer(0, rows(100, 10))
    expect(list.list.value).toEqual(rows(1, 2))
    expect(list.loadStatus.value).toBe('nomore')
  })

  it('keeps old rows after a lost answer only where they are what was asked for', async () => {
    const filter = ref('one')
    const list = open({ params: () => ({ filter: filter.value }) })
    await answer(0, rows(1, 2))
    for (const [at, { wanted, kept }] of [{ wanted: 'one', kept: 2 }, { wanted: 'other', kept: 0 }].entries()) {
      filter.value = wanted
      void list.reload()
      expect(list.list.value).toHaveLength(2)
      phone.requests[at + 1].fail()
      await settled()
      expect([list.list.value.length, list.loadStatus.value]).toEqual([kept, kept ? 'nomore' : 'loadmore'])
    }
  })

  it('keeps a list for each tab and gives an answer to the tab that asked', async () => {
    const tab = ref('a')
    const list = open({ tab: () => tab.value, params: () => ({ type: tab.value }) })
    tab.value = 'b'
    await settled()
    await answer(1, rows(50, 1))
    await answer(0, rows(1, 5))
    expect(list.list.value).toEqual(rows(50, 1))
    tab.value = 'a'
    await settled()
    expect(phone.requests).toHaveLength(2)
    expect(list.list.value).toEqual(rows(1, 5))
  })

  it('skips no row after one was removed', async () => {
    const list = open({ id: (row: Row) => row.id })
    await answer(0, rows(1, 10))
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    await answer(1, rows(11, 10))
    list.remove(list.list.value[0])
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    expect(pageOf(2)).toBe(2)
    await answer(2, rows(12, 10))
    expect(list.list.value.map(({ id }) => id)).toEqual(rows(2, 20).map(({ id }) => id))
  })

  it('goes on behind the rows that are left, however many were removed, and looks whether others have come', async () => {
    const list = open({ id: (row: Row) => row.id })
    await answer(0, rows(1, 10))
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    await answer(1, rows(11, 10))
    const [first] = list.list.value
    for (const row of list.list.value.slice(0, 12)) list.remove(row)
    expect(list.loadStatus.value).toBe('loadmore')
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    expect(pageOf(2)).toBe(1)
    await answer(2, rows(13, 9))
    expect(list.list.value.map(({ id }) => id)).toEqual(rows(13, 9).map(({ id }) => id))
    expect(list.first.value).toEqual({ list: expect.arrayContaining([first]) as Row[] })

    for (const row of list.list.value.slice(0, 7)) list.remove(row)
    await vi.advanceTimersByTimeAsync(200)
    await answer(3, rows(20, 4))
    expect(list.list.value).toEqual(rows(20, 4))
  })

  it('loses no row that the server gives no id', async () => {
    const list = open({ id: (row: Partial<Row>) => row.id })
    phone.requests[0].succeed({ list: Array(10).fill({ name: 'one' }) })
    await settled()
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    phone.requests[1].succeed({ list: [{ name: 'other' }] })
    await settled()
    await vi.advanceTimersByTimeAsync(50)
    expect(list.list.value).toHaveLength(11)
  })

  it('asks for the next page of the tab whose end was reached, whatever tab is in front by then', async () => {
    const tab = ref('a')
    const list = open({ tab: () => tab.value, params: () => ({ type: tab.value }) })
    await answer(0, rows(1, 10))
    list.loadingData()
    tab.value = 'b'
    await vi.advanceTimersByTimeAsync(200)
    const asked = phone.requests.map(({ options }) => options.data as { type: string, page: number })
    expect(asked.map(({ type, page }) => type + page).sort()).toEqual(['a1', 'a2', 'b1'])
  })

  it.each([
    ['an object in place of a list', 'getFa_fansList', { list: { 0: { id: 1 } } }],
    ['an object in place of it all', 'getAd_List', { 0: { id: 1 } }],
  ] as const)('reads an answer with %s', async (_, name, data) => {
    const list = open({}, name)
    phone.requests[0].succeed(data)
    await settled()
    expect([list.list.value, list.loadStatus.value]).toEqual([[{ id: 1 }], 'nomore'])
  })

  it.each([
    ['a gap', rows(1, 10).map(row => row.id === 2 ? null : row)],
    ['a row left out', Object.fromEntries(Object.entries(rows(1, 10)).filter(([at]) => at !== '1'))],
  ])('goes on after a page with %s', async (_, first) => {
    const list = open()
    phone.requests[0].succeed({ list: first })
    await settled()
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    await answer(1, rows(11, 5))
    expect([list.list.value.length, list.loadStatus.value]).toEqual([14, 'nomore'])
  })

  it('asks on after a page that lacks only its last row', async () => {
    const list = open()
    await answer(0, rows(1, 9))
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    await answer(1, rows(11, 5))
    expect([list.list.value.length, list.loadStatus.value]).toEqual([14, 'nomore'])
  })

  it('has rows once that have moved on since others were added', async () => {
    const list = open({ id: (row: Row) => row.id })
    await answer(0, rows(1, 10))
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    await serve(rows(-2, 17))
    expect([list.list.value, list.loadStatus.value]).toEqual([rows(1, 14), 'nomore'])
  })

  it('goes on where all rows of a page have moved there from before', async () => {
    const list = open({ id: (row: Row) => row.id })
    await answer(0, rows(1, 10))
    for (const [at, more] of [rows(11, 10), rows(6, 10), rows(16, 8), []].entries()) {
      list.loadingData()
      await vi.advanceTimersByTimeAsync(200)
      await answer(at + 1, more)
    }
    expect([list.list.value, list.loadStatus.value]).toEqual([rows(1, 23), 'nomore'])
  })

  it.each([
    ['the same page for ever', rows(1, 10)],
    ['all that it has', rows(1, 25)],
    ['nine rows', rows(1, 9)],
  ])('ends where the server knows no pages and gives %s', async (_, all) => {
    const list = open()
    await answer(0, all)
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    await answer(1, all)
    expect([list.list.value, list.loadStatus.value]).toEqual([all, 'nomore'])
  })

  const all = rows(1, 65)

  it.each<[habit: string, options: object, page: (page: number) => Row[]]>([
    ['gives 20 at a time where 50 are asked for', { pageSize: 50 }, page => all.slice(page * 20 - 20, page * 20)],
    ['gives 20 at a time where 10 are asked for', {}, page => all.slice(page * 20 - 20, page * 20)],
    ['leaves out a goods on each page', { pageSize: 20 }, page => all.slice(page * 20 - 20, page * 20 - 1)],
    ['gets new ones meanwhile', {}, page => all.slice(page * 8 - 8, page * 8 + 2)],
    ['gives all of them each time, in another order', { id: ({ id }: Row) => id }, page => [...all.slice(page % 7), ...all.slice(0, page % 7)]],
  ])('has each row once of a server that %s', async (_, options, page) => {
    const list = open(options)
    for (let at = 0; phone.requests[at]; at++) {
      await answer(at, page(pageOf(at)))
      // Some are there and not drawn yet.
      while (list.list.value.length < list.all.value.length) {
        list.loadingData()
        await vi.advanceTimersByTimeAsync(100)
      }
      list.loadingData()
      await vi.advanceTimersByTimeAsync(200)
    }
    const given = new Set(rows(1, 9).flatMap(({ id }) => page(id)).map(({ id }) => id))
    expect([list.all.value.map(({ id }) => id), list.loadStatus.value]).toEqual([[...given], 'nomore'])
  })

  it('loses none of the rows that say the same', async () => {
    const list = open()
    const page = [...'ababababab'].map(name => ({ name })) as unknown as Row[]
    for (const [at, more] of [page, page, page.slice(0, 5)].entries()) {
      await answer(at, more)
      list.loadingData()
      await vi.advanceTimersByTimeAsync(200)
    }
    expect([list.list.value.length, list.loadStatus.value]).toEqual([25, 'nomore'])
  })

  it('asks for the page that an answer names', async () => {
    const list = open()
    for (const [at, next_page] of [3, 7, 0].entries()) {
      phone.requests[at].succeed({ list: rows(at * 10, 10), next_page })
      await settled()
      list.loadingData()
      await vi.advanceTimersByTimeAsync(200)
    }
    expect([phone.requests.map((_, at) => pageOf(at)), list.loadStatus.value]).toEqual([[1, 3, 7], 'nomore'])
  })

  it.each([
    ['all its rows are gone', 'getFa_fansList', { list: [null] }],
    ['only a category beside them is', 'getBu_articleList', { list: [], category: { 0: { id: 1 }, 2: { id: 3 } } }],
  ] as const)('is empty where %s', async (_, name, data) => {
    const list = open({}, name)
    phone.requests[0].succeed(data)
    await settled()
    expect([list.list.value, list.loadStatus.value]).toEqual([[], 'nomore'])
  })

  it('tells why the server refuses it, until it has come', async () => {
    const list = open()
    phone.requests[0].answer({ code: 400, msg: '您还没有店铺', data: null })
    await settled()
    expect([phone.toasts, list.loadStatus.value]).toEqual([['您还没有店铺'], { refused: '您还没有店铺' }])
    void list.reload()
    await answer(1, [])
    expect(list.loadStatus.value).toBe('nomore')

    void list.reload()
    phone.requests[2].answer({ code: 400, msg: '您还没有店铺', data: null })
    await settled()
    list.end()
    expect(list.loadStatus.value).toBe('nomore')
  })

  it('shows the row once that is left of a list without pages', async () => {
    const list = open()
    const left = { 1: { name: 'a' } } as unknown as Row[]
    await answer(0, left)
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    for (let at = 1; at < phone.requests.length; at++) await answer(at, left)
    expect([list.list.value, list.loadStatus.value]).toEqual([[{ name: 'a' }], 'nomore'])
  })

  it('renews one of two rows that have the same number, and loses neither', async () => {
    const list = open({ id: (row: Row) => row.id })
    const [one, other] = ['tea', 'cup'].map(goods => ({ id: 2, goods, status: 1 }))
    await answer(0, [{ id: 1 }, one, other, { id: 3 }])
    for (const now of [[one, other], [{ ...one, status: 5 }, other], [other]]) {
      void list.renew(list.list.value[1])
      await serve([{ id: 1 }, ...now, { id: 3 }])
      expect(list.list.value.slice(1, -1)).toEqual(now)
    }
  })

  it('takes a row that is gone out of the tab that it was opened from', async () => {
    const tab = ref('a')
    const list = open({ tab: () => tab.value, params: () => ({ type: tab.value }), id: (row: Row) => row.id })
    await answer(0, rows(1, 5))
    void list.renew(list.list.value[1])
    tab.value = 'b'
    await settled()
    await answer(2, rows(1, 5))
    await answer(1, [{ id: 1 }, ...rows(3, 3)])
    expect(list.list.value).toHaveLength(5)
    tab.value = 'a'
    expect(list.list.value.map(({ id }) => id)).toEqual([1, 3, 4, 5])
  })

  it('stays with the new filter when the user is back from a row of the old one', async () => {
    const filter = ref('old')
    const list = open({ params: () => ({ filter: filter.value }), id: (row: Row) => row.id })
    await answer(0, rows(1, 3))
    filter.value = 'new'
    void list.reload()
    void list.renew(list.list.value[0])
    await answer(2, rows(3, 2))
    expect(phone.requests.map(({ options }) => (options.data as { filter: string }).filter)).toEqual(['old', 'new', 'old', 'new'])
    await answer(3, rows(50, 3))
    expect(list.list.value).toEqual(rows(50, 3))
  })

  it('asks again where something was done while the answer was on its way', async () => {
    const list = open({ id: (row: Row) => row.id })
    await answer(0, rows(1, 3))
    void list.renew(list.list.value[0])
    void $http.post('postAd_del')
    phone.requests[2].succeed(null)
    Object.assign(list.list.value[0], { status: 5 })
    await answer(1, [{ id: 1, status: 4 } as Row, ...rows(2, 2)])
    expect(list.list.value[0]).toEqual({ id: 1, status: 5 })
    await answer(3, [{ id: 1, status: 5, left: 0 } as Row, ...rows(2, 2)])
    expect(list.list.value[0]).toEqual({ id: 1, status: 5, left: 0 })
  })

  it('draws a thousand rows of one answer step by step, a screenful first, without asking again', async () => {
    const list = open({ sizeKey: '' })
    await answer(0, rows(1, 1000))
    expect(list.list.value).toHaveLength(6)
    await vi.advanceTimersByTimeAsync(60)
    expect(list.list.value).toHaveLength(50)
    list.loadingData()
    expect(list.list.value).toHaveLength(100)
    await vi.advanceTimersByTimeAsync(200)
    expect(phone.requests).toHaveLength(1)
  })

  it('renews the page of a row in place, and lets go of a row that has left the list', async () => {
    const list = open({ id: (row: Row) => row.id })
    await answer(0, rows(1, 10))
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    await answer(1, rows(11, 10))
    const [, , , visited] = list.list.value
    void list.renew(visited)
    expect(pageOf(2)).toBe(1)
    await answer(2, rows(1, 10).map(row => ({ ...row, name: 'new' })))
    expect(list.list.value).toHaveLength(20)
    expect(visited).toEqual({ id: 4, name: 'new' })

    void list.renew(visited)
    const left = rows(1, 30).filter(({ id }) => id !== 4)
    await serve(left)
    expect(list.list.value).toEqual(left.slice(0, 19))

    // What was done on its page may be answered only now.
    void list.renew(visited)
    await settled()
    expect(phone.requests).toHaveLength(4)

    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    await serve(left)
    expect(list.list.value).toEqual(left.slice(0, 20))
  })

  it.each([
    ['others have come before it', rows(-2, 40)],
    ['others have gone before it', rows(11, 20)],
    ['it is gone, and another one has come', [{ id: 99 }, ...rows(1, 30).filter(({ id }) => id !== 15)]],
    ['nothing is left', []],
  ])('has its rows as the server has them when the user is back from one, and %s', async (_, server) => {
    const list = open({ id: (row: Row) => row.id })
    await answer(0, rows(1, 10))
    list.loadingData()
    await vi.advanceTimersByTimeAsync(200)
    await answer(1, rows(11, 10))
    void list.renew(list.list.value[14])
    await serve(server)
    expect(list.list.value).toEqual(server.slice(0, 20))
  })
})
