/*
 * Checks the chain that prepares the dramas and enters them: login, plugin, configuration, video,
 * then the plugin's own start. Each step that fails leaves its own number in globalData.dramaVal.
 * The ads and the plugin are mocked, requests are answered by hand, and time is faked, so waits
 * and retries pass at once.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { dramaStates, enterDramas, isDrama } from '@/common/drama'
import { loadRewardedVideo } from '@/common/platform/ads'
import { askDramaPlugin, hasDramaPlugin } from '@/common/platform/dramaPlugin'
import type { DeviceInfo, UserInfo } from '@/common/records'
import { globalData } from '@/common/shared'
import { store } from '@/common/store'
import { phone } from './support/phone'

vi.mock('@/common/platform/ads', () => ({ loadRewardedVideo: vi.fn() }))
vi.mock('@/common/platform/dramaPlugin', () => ({ askDramaPlugin: vi.fn(), hasDramaPlugin: vi.fn() }))

/**
 * The plugin wants only the file's name, decoded: my%20dramas.json becomes 'my dramas.json'. An
 * address that ends in a slash has none and leads to state 4.
 */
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
  // Code 0 is success; only the call named in `refused` gets 1.
  vi.mocked(askDramaPlugin).mockImplementation(async name => ({ code: name === refused ? 1 : 0 }))
  const done = isDrama()
  // A guest or a phone without the plugin sends no request, hence the optional access. A case's
  // own answer replaces whole fields: with code 400 the good configuration is still there, so the
  // code alone has to stop the chain.
  phone.requests[0]?.answer({ code: 200, msg: '', data: configuration, ...answer })
  // The timers must run before `done` is awaited, as nothing else moves the faked clock and the
  // wait could last forever.
  await vi.runAllTimersAsync()
  await done
  expect(globalData.dramaVal).toBe(state)
  expect(phone.requests).toHaveLength(guest || !plugin ? 0 : 1)
  if (state === 7) expect(askDramaPlugin).toHaveBeenLastCalledWith('initSDK', { jsonName: 'my dramas.json', isNewUser: true })
})

// Where it starts decides what is done again. From 7 only loginUser is left; at -2 nothing is, as
// long as dramaUser is the user logged in, '1', while '2' starts the whole chain over. From -1 a
// refused initSDK is tried a second time before state 4. From 8 it waits for another start to
// finish and gives up with 9.
it.each([
  { what: 'goes on from the start', from: 7, orders: ['loginUser'], state: -2 },
  { what: 'is there already', from: -2, user: '1', orders: [], state: -2 },
  { what: 'begins anew for another user', from: -2, user: '2', orders: ['checkAdInit', 'initSDK', 'loginUser'], state: -2 },
  { what: 'begins anew after a failure', from: 3, orders: ['checkAdInit', 'initSDK', 'loginUser'], state: -2 },
  { what: 'starts the plugin twice', from: -1, refused: 'initSDK', orders: ['checkAdInit', 'initSDK', 'initSDK'], state: 4 },
  { what: 'is refused', from: 7, refused: 'loginUser', orders: ['loginUser'], state: 5 },
  { what: 'waits for a start that never ends', from: 8, orders: [], state: 9 },
])('entering the dramas $what', async ({ from, user = '', refused, orders, state }) => {
  Object.assign(globalData, { dramaVal: from, dramaUser: user })
  vi.mocked(hasDramaPlugin).mockReturnValue(true)
  vi.mocked(loadRewardedVideo).mockResolvedValue({ video: { play: async () => true } })
  // The reset also forgets the calls of earlier cases, since the order of calls is compared in
  // full below.
  vi.mocked(askDramaPlugin).mockReset().mockImplementation(async name => ({ code: name === refused ? 1 : 0 }))
  const entered = enterDramas()
  // Requests go out at different moments in each case, so whatever is open gets its answer every
  // 50 ms of faked time. One answer serves all of them, with both the configuration and the sign.
  const answering = setInterval(() => phone.requests.forEach(request => request.answer({ code: 200, msg: '', data: { ...configuration, sign: 's' } })), 50)
  // Eight seconds cover the retry as well as the wait that is given up.
  await vi.advanceTimersByTimeAsync(8000)
  clearInterval(answering)
  expect(await entered).toBe(state)
  expect(globalData.dramaVal).toBe(state)
  expect(vi.mocked(askDramaPlugin).mock.calls.map(([name]) => name)).toEqual(orders)
  if (state === dramaStates.entered) expect(globalData.dramaUser).toBe('1')
})
