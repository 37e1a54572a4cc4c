import { beforeEach, describe, expect, it, vi } from 'vitest'
import { bindSSXAddress, getLocationFun, isPositionPicked, openLocationFun } from '@/common/place'
import type { DeviceInfo, UserInfo } from '@/common/records'
import { store } from '@/common/store'
import { usePlace } from '@/composables/usePlace'
import { openPage } from '../support/page'
import { phone } from '../support/phone'

function hold(osName: 'ios' | 'android') {
  store.set('dispose', { osName } as DeviceInfo)
  store.set('has_read_privacy', true)
  phone.services['plus.os.name'] = osName === 'ios' ? 'iOS' : 'Android'
}

beforeEach(() => {
  phone.services['plus.nativeObj'] = {}
})

describe('the position', () => {
  const here = { latitude: 30.2, longitude: 120.2 }
  const name = 'android.permission.ACCESS_FINE_LOCATION'
  const granted = { granted: [name], deniedAlways: [] }

  it.each<{ os: 'android' | 'ios', permission?: object, found?: boolean, code: number, msg: string }>([
    { os: 'android', permission: granted, found: true, code: 0, msg: '定位成功' },
    { os: 'android', permission: granted, found: false, code: 3, msg: '地理定位获取失败,请开启定位' },
    { os: 'android', permission: { granted: [], deniedAlways: [] }, code: 2, msg: '定位权限已被拒绝' },
    { os: 'android', permission: { granted: [], deniedAlways: [name] }, code: 2, msg: '定位权限已被永久拒绝' },
    { os: 'ios', found: true, code: 0, msg: '地理定位成功' },
    { os: 'ios', found: false, code: 3, msg: '地理定位获取失败,请查看权限或定位是否开启' },
  ])('$os: $msg', async ({ os, permission, found, code, msg }) => {
    hold(os)
    const told = vi.fn()
    const done = getLocationFun(told)
    if (permission) {
      const [names, answer] = await vi.waitFor(() => phone.argsOf('plus.android.requestPermissions')) as [string[], (result: object) => void]
      expect(names).toContain(name)
      answer(permission)
    }
    if (found !== undefined) {
      await vi.waitFor(() => phone.asked('getLocation'))
      const { type, success, fail } = phone.asked('getLocation')
      expect(type).toBe('gcj02')
      if (found) success({ ...here, speed: 0 } as unknown as UniApp.GetLocationSuccess)
      else fail({})
    }
    expect(await done).toEqual({ code, msg, data: code === 0 ? here : '' })
    expect(told).toHaveBeenCalledOnce()
  })
})

it('the map gets numbers', async () => {
  openLocationFun('30.2', '120.2')
  await Promise.resolve()
  expect(phone.asked('openLocation')).toEqual({ latitude: 30.2, longitude: 120.2 })
})

it.each([
  { user: { no: '1', province: '' }, requests: 1 },
  { user: { no: '1', province: '33' }, requests: 0 },
  { user: { province: '' }, requests: 0 },
])('the server is told the position of $user: $requests', ({ user, requests }) => {
  store.set('uSid', 's')
  store.set('userInfo', user as UserInfo)
  bindSSXAddress({ lat: 30.2, lng: 120.2 })
  expect(phone.requests.map(({ options }) => options.data)).toEqual(Array(requests).fill({ lng: 120.2, lat: 30.2 }))
})

describe('a place that the user picks', () => {
  async function pick(passing: boolean) {
    const { result: place } = openPage(() => usePlace({ passing }))
    const picking = place.choose()
    await vi.waitFor(() => phone.asked('chooseLocation'))
    phone.asked('chooseLocation').success({ name: '西湖', address: '龙井路1号', latitude: 30.24, longitude: 120.14, errMsg: '' } as never)
    await picking
    return place
  }

  it('is kept for all pages, and lists of what is near go by it until the phone is asked again', async () => {
    hold('ios')
    const place = await pick(false)
    expect(store.get('lat')).toBe(30.24)
    expect(isPositionPicked()).toBe(true)

    const locating = place.locate(true)
    await vi.waitFor(() => phone.asked('getLocation'))
    phone.asked('getLocation').success({ latitude: 31, longitude: 121 } as never)
    await locating
    expect([store.get('lat'), isPositionPicked()]).toEqual([31, false])
  })

  it('leaves the kept one alone where it counts for one page', async () => {
    hold('ios')
    const place = await pick(true)
    expect(place.position.value).toEqual({ lat: 30.24, lng: 120.14 })
    expect(store.get('lat')).toBeUndefined()
  })
})
