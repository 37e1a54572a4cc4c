/*
 * Takes one user through a login that stops for want of an inviter and then one that succeeds. The
 * action given to whenAgreed waits through the first and runs once with the second, when
 * needsConsent turns false.
 */
import { expect, it, vi } from 'vitest'
import { whenAgreed } from '@/common/consent'
import { needsConsent } from '@/common/firstPage'
import type { DeviceInfo, UserInfo } from '@/common/records'
import { store } from '@/common/store'
import { followLogin } from '@/pages/login/loginSteps'

it('is given by a login, also on an iPhone whose user has refused it before', () => {
  const act = vi.fn()
  store.set('dispose', { osName: 'ios' } as DeviceInfo)
  whenAgreed(act)
  followLogin({ code: 500, msg: '请先绑定邀请人', data: { errCode: 'CR100202' } as never })
  expect([needsConsent(), act.mock.calls.length]).toEqual([true, 0])
  followLogin({ code: 200, msg: '', data: { userInfo: { no: '8001' } as UserInfo } })
  expect([needsConsent(), act.mock.calls.length]).toEqual([false, 1])
})
