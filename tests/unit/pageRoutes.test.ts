import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { routes } from '../routes'

const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter(file => /\.(ts|n?vue)$/.test(file) && !/common.endpoints/.test(file))

// The platform opens nothing for it, and says nothing.
test('every address of a page that stands in the code has its page', () => {
  const folders = [...new Set(routes.map(route => route.split('/')[0]))].join('|')
  const address = new RegExp(`['"\`]/((?:${folders})/[\\w/]*\\w)(?=['"\`?])`, 'g')
  const found = files.flatMap(file => [...readFileSync(`src/${file}`, 'utf8').matchAll(address)].map(([, route]) => ({ file, route })))
  expect(found.length).toBeGreaterThan(500)
  expect(found.filter(({ route }) => !routes.includes(route))).toEqual([])
})
