import { $config } from '../config'
import { showModal } from '../feedback'
// #ifdef APP-PLUS
import { showReason } from './permissionReason'
// #endif
import { readStored } from './storage'

/** 1 granted, 0 refused, -1 refused for good. */
export type PermissionAnswer = 1 | 0 | -1

const camera = 'android.permission.CAMERA'

// #ifdef APP-PLUS
/** Permissions that a Huawei phone has refused. It refuses them again without asking, so the reason would only flash up. */
const refusedOnHuawei = new Set<string>()

async function noteOnHuawei(name: string, answer: PermissionAnswer) {
  if (uni.getSystemInfoSync().deviceBrand?.toLowerCase() !== 'huawei') return
  if (answer === 1) {
    refusedOnHuawei.delete(name)
    return
  }
  refusedOnHuawei.add(name)
  // For the camera `allowCamera` offers that on all phones.
  if (name !== camera && await showModal({ title: '', content: '权限已经被拒绝，请前往设置中开启', confirmText: '去开启' })) openAppSettings()
}

/** Android 12 and later give the exact place only to those who ask for the rough one too. The user may grant just that. */
const places = ['android.permission.ACCESS_FINE_LOCATION', 'android.permission.ACCESS_COARSE_LOCATION']
const askedWith = (name: string) => places.includes(name) ? places : [name]

const isGranted = (name: string) =>
  askedWith(name).some(name => plus.android.invoke(plus.android.runtimeMainActivity(), 'checkSelfPermission', name) === 0)

/** Android 13 and later refuse the storage for good without asking. The album is open to apps there. */
const isNeedless = (name: string) => name.endsWith('_EXTERNAL_STORAGE') && Number.parseInt(plus.os.version ?? '') >= 13

async function askAndroid(name: string, silent: boolean) {
  if (plus.os.name === 'iOS' || isNeedless(name) || isGranted(name)) return 1
  if (silent) return 0
  const hideReason = refusedOnHuawei.has(name) ? undefined : showReason(name)
  const answer = await new Promise<PermissionAnswer>((resolve) => {
    plus.android.requestPermissions(
      askedWith(name),
      ({ granted, deniedAlways }) => resolve(granted.length ? 1 : deniedAlways.length ? -1 : 0),
      () => resolve(0),
    )
  })
  hideReason?.()
  void noteOnHuawei(name, answer)
  return answer
}
// #endif

/**
 * Asks for one Android permission by its name; with `silent` it only tells whether it is granted. iOS asks by itself when a
 * service is used; there the answer is 1.
 */
export async function requestPermission(name: string, silent = false): Promise<PermissionAnswer> {
  // #ifdef APP-PLUS
  return askAndroid(name, silent)
  // #endif
  // #ifdef H5
  // The user isn't asked. A browser that can't tell whether it may know the place counts as refusing.
  if (silent && name.endsWith('_LOCATION') && !$config.isDemo) {
    const status = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined)
    return status?.state === 'granted' ? 1 : 0
  }
  // "phone:permissions" in the browser's storage refuses them all: 0, or -1 for good.
  return Number(readStored('phone:permissions') ?? 1) as PermissionAnswer
  // #endif
}

/** The user has once chosen what is offered in place of the camera. */
let isGivenUp = false

/**
 * Asks for the camera, and answers whether it can be used. Where it is refused the phone's settings are offered; `undefined`: the user
 * has gone there. `instead`: what he can choose in place of the camera, like the album. Who has chosen that once isn't asked again.
 */
export async function allowCamera(instead?: string): Promise<boolean | undefined> {
  const answer = await requestPermission(camera)
  if (answer === 1) return true
  if (instead && isGivenUp) return false
  const content = answer === 0 ? '请打开相机权限' : '相机权限权限已被拒绝'
  if (await showModal({ title: '', content, confirmText: '去开启', cancelText: instead })) {
    void openAppSettings()
    return undefined
  }
  if (instead) isGivenUp = true
  return false
}

/** The phone's page on which the user gives this app its permissions. */
export async function openAppSettings() {
  // #ifdef APP-PLUS
  uni.openAppAuthorizeSetting({})
  // #endif
  // #ifdef H5
  const { ask } = await import('./standIn')
  const choice = await ask({
    title: '应用权限',
    text: '位置、相机、存储和电话',
    actions: [{ name: '全部允许', value: '1' }, { name: '全部拒绝', value: '-1' }],
  })
  if (choice) uni.setStorageSync('phone:permissions', choice)
  // #endif
}
