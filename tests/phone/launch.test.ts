/*
 * Starts the app on the runtime's phone under Vitest and checks its first requests, then opens the
 * routes that aren't drawn natively and collects what goes wrong. Logins are answered by the
 * demo's own handler, called directly.
 */
import { expect, test, vi } from 'vitest'
import { endpoints } from '@/common/endpoints'
import { answer } from '../../demo'
import { routes } from '../routes'
import { sign } from '../sign'
import { switchOn } from './runtime'

/** The session and the user that a phone remembers of a login. */
async function logIn() {
  // Signs a request and hands it to the demo without a network; giving `login` makes it a POST.
  const ask = async (path: string, sid = '', login?: object) => {
    const headers = sign({ 'u-pmid': '1', 'u-sid': sid, 'u-t': '1700000000' })
    const request = new Request(`http://phone.test${path}`, { method: login ? 'POST' : 'GET', headers, body: login && JSON.stringify(login) })
    return (await (await answer(request)).json() as { data: { sid: string, userInfo: object } }).data
  }
  // The first call has no session yet; the login is then made within the one it answers.
  const { sid } = await ask(endpoints.getCo_Sid)
  const { userInfo } = await ask(endpoints.postLo_Login, sid, { mobile: '13800000000', type: 'password', password: 'demo123456' })
  return { uSid: sid, userInfo }
}

test('the app starts on a phone, and its home asks for what it shows', async () => {
  const phone = await switchOn()
  await vi.waitFor(() => expect(phone.requests).toContain(endpoints.getGoodsGroupData), 10_000)
  expect(phone.route).toBe('pages/index/index')
  expect(phone.requests[0]).toBe(endpoints.getCo_Sid)
  expect(phone.problems).toEqual([])
})

/** What a phone draws natively has a script of its own. */
const native = Object.keys(import.meta.glob('@/**/*.nvue')).map(file => file.replace(/^.*\/src\/|\.nvue$/g, ''))

test('every page opens on a phone', async () => {
  const queue = routes.filter(route => !native.includes(route))
  const problems: string[] = []
  // Eight phones work off one queue. `shift` takes a route before anything is awaited, so no two
  // phones open the same one.
  await Promise.all(Array.from({ length: 8 }, async () => {
    const phone = await switchOn(await logIn())
    await vi.waitFor(() => expect(phone.route).toBe('pages/index/index'), 10_000)
    await phone.settle()
    for (let route = queue.shift(); route; route = queue.shift()) {
      await phone.open(route)
      // `splice(0)` empties the phone's list, so a problem isn't told again under the next route.
      problems.push(...phone.problems.splice(0).map(problem => `${route}: ${problem}`))
    }
  }))
  expect(problems).toEqual([])
}, 300_000)
