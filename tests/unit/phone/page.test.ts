import { expect, it } from 'vitest'
import { onLoad } from '@/common/page'
import type { Query } from '@/common/route'
import { route } from '@/common/route'
import { openPage } from '../support/page'

it('hands a page what the route was written with, though the phone leaves it encoded', () => {
  const name = '面 & 饭 #1 100%'
  let got: Query = {}
  const encoded = route('/a/b/c', { name }).split('name=')[1]
  openPage(() => onLoad(query => got = query), { name: encoded })
  expect(got).toEqual({ name })
})
