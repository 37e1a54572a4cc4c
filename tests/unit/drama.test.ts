import { beforeEach, expect, it, vi } from 'vitest'
import { isDrama } from '@/common/drama'
import { loadRewardedVideo } from '@/common/platform/ads'
import { askDramaPlugin, hasDramaPlugin } from '@/common/platform/dramaPlugin'
import type { DeviceInfo, UserInfo } from '@/common/records'
import { globalData } from '@/common/shared'
import { store } from '@/common/store'
import { phone } from './support/phone'

vi.mock('@/common/platform/ads', () => ({ loadRewardedVideo: vi.fn() }))
vi.mock('@/common/platform/dramaPlugin', () => ({ askDramaPlugin: vi.fn(), hasDramaPlugin: vi.fn() }))

const configuration = { adpid: 'ad', appid: 'app', json_file: 'https://a.example/files/my%20dramas.json' }

beforeEach(() => {
  vi.useFakeTimers()
  store.set('uSid', 's')
  store.set('userInfo', { no: '1' } as UserInfo)
  store.set('dispose', { osName: 'android' } as DeviceInfo)
})

it.each([
  { what: 'prepared', state: 7 },
  { what: 'a guest', guest: true, state: 0 },
  { what: 'no plugin', plugin: false, state: 1 },
  { what: 'no configuration', answer: { code: 400 }, state: 2 },
  { what: 'no ad unit', answer: { data: { ...configuration, adpid: '' } }, state: 2 },
  { what: 'no video', video: false, state: 3 },
  { what: 'no file', answer: { data: { ...configuration, json_file: 'https://a.example/' } }, state: 4 },
  { what: 'the plugin doesn\'t start', refused: 'initSDK', state: 4 },
  { what: 'the plugin has no ads', refused: 'checkAdInit', state: 6 },
])('$what: $state', async ({ guest, plugin = true, answer, video = true, refused, state }) => {
  if (guest) store.remove('userInfo')
  vi.mocked(hasDramaPlugin).mockReturnValue(plugin)
  vi.mocked(loadRewardedVideo).mockResolvedValue(video ? { video: { play: async () => true } } : { error: {} })
  vi.mocked(askDramaPlugin).mockImplementation(async name => ({ code: name === refused ? 1 : 0 }))
  const done = isDrama()
  phone.requests[0]?.answer({ code: 200, msg: '', data: configuration, ...answer })
  await vi.runAllTimersAsync()
  await done
  expect(globalData.dramaVal).toBe(state)
  expect(phone.requests).toHaveLength(guest || !plugin ? 0 : 1)
  if (state === 7) expect(askDramaPlugin).toHaveBeenLastCalledWith('initSDK', { jsonName: 'my dramas.json', isNewUser: true })
})
