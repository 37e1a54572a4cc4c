import { beforeEach, expect, test } from 'vitest'
import { installUpdate } from '@/common/platform/update'
import { phone } from '../support/phone'

const address = 'https://shop.example/app/1.1.0'
let status = 200

beforeEach(() => {
  phone.services['plus.os.name'] = 'Android'
  phone.services['plus.downloader.createDownload'] = (_: string, { filename }: { filename: string }, done: (task: object, status: number) => void) => ({
    addEventListener: (_: string, listener: (task: object) => void) => listener({ downloadedSize: 30, totalSize: 40 }),
    start: () => done({ filename }, status),
  })
  phone.services['plus.runtime.install'] = (_: string, __: object, done: () => void) => done()
})

const calls = () => phone.calls.map(({ name }) => name)

test('a new version goes to the installer as an app package, whatever its address calls it', async () => {
  status = 200
  const told: number[] = []
  expect(await installUpdate(`${address}.wgt`, percentage => told.push(percentage))).toBe(true)
  expect(told).toEqual([75, 100])
  expect(phone.argsOf('plus.runtime.install')[0]).toMatch(/\.apk$/)
})

test.each([
  ['comes over an open connection', 'http://shop.example/app.apk', 200],
  ['could not be loaded', address, 404],
])('nothing is installed that %s', async (_, url, answer) => {
  status = answer
  expect(await installUpdate(url, () => {})).toBe(false)
  expect(calls()).not.toContain('plus.runtime.install')
})
