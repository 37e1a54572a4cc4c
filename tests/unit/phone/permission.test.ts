import { expect, it } from 'vitest'
import { requestPermission } from '@/common/platform/permission'
import { pickPictures } from '@/composables/usePictures'
import { phone } from '../support/phone'

const calls = 'android.permission.CALL_PHONE'

it('on a Huawei phone the reason of a refused permission is not shown again, and the settings are offered', async () => {
  const drawn: string[] = []
  class View {
    drawRect() {}
    drawText(text: string) { drawn.push(text) }
    show() {}
    close() {}
  }
  phone.services['plus.nativeObj'] = { View }
  phone.services.getSystemInfoSync = () => ({ deviceBrand: 'HUAWEI' })

  async function ask(granted: string[]) {
    const answer = requestPermission(calls)
    const [, tell] = phone.argsOf('plus.android.requestPermissions') as [string[], (result: object) => void]
    tell({ granted, deniedAlways: [] })
    return answer
  }

  expect(await ask([])).toBe(0)
  expect(drawn[0]).toBe('拨打电话权限说明')
  const modal = phone.asked('showModal')
  expect(modal).toMatchObject({ content: '权限已经被拒绝，请前往设置中开启', confirmText: '去开启' })
  modal.success({ confirm: true, cancel: false })
  await Promise.resolve()
  expect(phone.asked('openAppAuthorizeSetting')).toBeDefined()

  drawn.length = 0
  expect(await ask([calls])).toBe(1)
  expect(drawn).toEqual([])
  await ask([calls])
  expect(drawn).toHaveLength(2)
})

it('the exact place is asked for with the rough one, which is enough', async () => {
  const answer = requestPermission('android.permission.ACCESS_FINE_LOCATION')
  const [names, tell] = phone.argsOf('plus.android.requestPermissions') as [string[], (result: object) => void]
  expect(names).toEqual(['android.permission.ACCESS_FINE_LOCATION', 'android.permission.ACCESS_COARSE_LOCATION'])
  tell({ granted: names.slice(1), deniedAlways: [] })
  expect(await answer).toBe(1)
})

it('newer phones, which would refuse the storage for good, are not asked for it', async () => {
  phone.services['plus.os'] = { name: 'Android', version: '13' }
  expect(await requestPermission('android.permission.WRITE_EXTERNAL_STORAGE')).toBe(1)
  expect(phone.calls.map(({ name }) => name)).not.toContain('plus.android.requestPermissions')
})

it('who has refused the camera gets his photos all the same, and the way to the settings', async () => {
  phone.services['plus.os.name'] = 'Android'
  phone.services['plus.android.invoke'] = () => -1
  phone.services['plus.android.requestPermissions'] = (_: string[], tell: (result: object) => void) => tell({ granted: [], deniedAlways: ['camera'] })
  const settled = () => new Promise(resolve => setTimeout(resolve))
  const pick = async (confirm: boolean) => {
    void pickPictures()
    await settled()
    const { content, cancelText, success } = phone.asked('showModal')
    success({ confirm, cancel: !confirm })
    await settled()
    return [content, cancelText]
  }
  expect(await pick(true)).toEqual(['相机权限权限已被拒绝', '打开相册'])
  expect(phone.calls.some(({ name }) => name === 'chooseImage')).toBe(false)
  await pick(false)
  expect(phone.asked('chooseImage').sourceType).toEqual(['album'])

  // Once is enough.
  const asked = phone.calls.length
  void pickPictures()
  await settled()
  expect(phone.calls.slice(asked).map(({ name }) => name)).not.toContain('showModal')
  expect(phone.calls.slice(asked).map(({ name }) => name)).toContain('chooseImage')
})
