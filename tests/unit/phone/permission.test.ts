import { expect, it } from 'vitest'
import { requestPermission } from '@/common/platform/permission'
import { phone } from '../support/phone'

const camera = 'android.permission.CAMERA'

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
    const answer = requestPermission(camera)
    const [, tell] = phone.argsOf('plus.android.requestPermissions') as [string[], (result: object) => void]
    tell({ granted, deniedAlways: [] })
    return answer
  }

  expect(await ask([])).toBe(0)
  expect(drawn[0]).toBe('摄像头/相机权限说明')
  const modal = phone.asked('showModal')
  expect(modal).toMatchObject({ content: '权限已经被拒绝，请前往设置中开启', confirmText: '去开启' })
  modal.success({ confirm: true, cancel: false })
  await Promise.resolve()
  expect(phone.asked('openAppAuthorizeSetting')).toBeDefined()

  drawn.length = 0
  expect(await ask([camera])).toBe(1)
  expect(drawn).toEqual([])
  await ask([camera])
  expect(drawn).toHaveLength(2)
})
