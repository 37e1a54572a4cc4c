import { endpoints } from '@/common/endpoints'
import type { App } from './support/app'
import { expect, test } from './support/app'

/** The field that shows the hint while it is empty. */
const field = ({ screen }: App, hint: string) => screen.locator('uni-input', { hasText: hint }).locator('input')

/** Opens a page as a guest who has used the app before. */
async function openAsGuest(app: App, route: string) {
  await app.open('/')
  await expect.poll(() => app.read('platformDefaultConfig')).toBeTruthy()
  await app.open(route)
}

/** From the login page to the phone form, filled in and agreed to. */
async function fillInPhone(app: App) {
  await app.screen.getByText('手机号登录').tap()
  await field(app, '请输入手机号').fill('13800000000')
  await app.screen.getByRole('checkbox').tap()
}

test.describe('a guest', () => {
  test.use({ guest: true })

  test('is asked to log in by a page and comes back to it', { tag: '@phone' }, async ({ app }) => {
    await openAsGuest(app, '/pages/set/setPwd?type=3')
    await app.isAt('/pages/login/login')
    await fillInPhone(app)

    await field(app, '请输入登录密码').fill('wrong')
    await app.screen.getByText('立即登录').tap()
    await expect(app.toast).toContainText('手机号或密码不正确')

    await field(app, '请输入登录密码').fill('demo123456')
    await app.screen.getByText('立即登录').tap()
    await app.isAt('/pages/set/setPwd')
    await expect(app.screen).toContainText('登录密码')
    await expect(app.screen).toContainText('13800000000')
  })

  test('gets back from the login each time', { tag: '@phone' }, async ({ app }) => {
    await openAsGuest(app, '/pages/mine/mine')
    // The second has several parts that don't come: the page closes once.
    for (const entry of ['收货地址', '余额', '余额']) {
      await app.screen.getByText(entry, { exact: true }).tap()
      await expect(app.screen.getByText('手机号登录')).toBeVisible()
      await app.goBack()
      await app.isAt('/pages/mine/mine')
    }
  })

  test('is led to the login that he has left by any tap that wants it', { tag: '@phone' }, async ({ app }) => {
    await openAsGuest(app, '/')
    await app.fail({ mode: 'refuse', code: 401, only: ['postRec_region'] })
    await app.open('/recharge/electricity/index')
    const login = app.screen.getByText('手机号登录')
    await expect(login).toBeVisible()
    await app.goBack()
    await app.isAt('/recharge/electricity/index')
    // A phone takes the login's page away a moment later.
    await expect(async () => {
      await app.screen.getByText('请选择城市').tap()
      await expect(login).toBeVisible({ timeout: 2000 })
    }).toPass()
  })

  test('logs in with an SMS code, which is sent once', async ({ app, page }) => {
    await openAsGuest(app, '/pages/login/login')
    await fillInPhone(app)
    await app.screen.getByText('使用验证码登录').tap()

    const codes: string[] = []
    page.on('request', request => request.url().includes('send-sms-code') && codes.push(request.url()))
    await app.screen.getByText('获取验证码').dblclick()
    await expect(app.toast).toContainText('验证码已发送')
    await app.screen.getByText(/\d+S后重新获取/).tap()
    expect(codes).toHaveLength(1)

    await field(app, '请输入验证码').fill('123456')
    await app.screen.getByText('立即登录').tap()
    await app.isAt('/pages/index/index')
    expect(await app.read('userInfo')).toMatchObject({ mobile: '13800000000' })
  })

  test('gives the phone number, the inviter and the region that the server asks for', async ({ app }) => {
    await openAsGuest(app, '/pages/login/login')
    await app.screen.getByText('微信授权登录').waitFor()
    await app.demo({ hold: 'phone,inviter,region' })
    await app.screen.getByRole('checkbox').tap()
    await app.screen.getByText('微信授权登录').tap()
    await app.page.getByRole('button', { name: '允许' }).tap()

    await app.isAt('/pages/login/bindTel')
    await field(app, '请输入手机号').fill('13800000000')
    await field(app, '请输入验证码').fill('123456')
    await app.screen.getByText('立即登录').tap()

    await app.isAt('/pages/login/bindInvite')
    await field(app, '请输入邀请码').fill('A1B2')
    await app.screen.getByText('一键绑定').tap()
    await expect(app.screen.getByRole('dialog')).toContainText('周舟')
    await app.screen.getByText('立即绑定').tap()

    await app.isAt('/pages/login/bindAddress')
    await app.screen.getByText('请选择或定位省市县/区').tap()
    for (const name of ['浙江省', '杭州市', '西湖区']) await app.screen.getByRole('dialog').getByText(name, { exact: true }).last().tap()
    await expect(app.screen).toContainText('浙江省杭州市西湖区')
    await app.screen.getByText('确定绑定').tap()
    await app.isAt('/pages/index/index')
    expect(await app.read('userInfo')).toMatchObject({ area: '330106' })
  })

  test('logs in with the password that was set anew', async ({ app }) => {
    await openAsGuest(app, '/pages/login/login')
    await fillInPhone(app)
    await app.screen.getByText('设置/忘记密码').tap()
    await app.isAt('/pages/login/forget')
    await field(app, '请输入手机号').fill('13800000000')
    await field(app, '请输入验证码').fill('123456')
    await field(app, '请输入6-18位登录密码').fill('brand-new')
    await app.screen.getByText('确定').tap()

    await app.isAt('/pages/login/mobile')
    await field(app, '请输入登录密码').fill('brand-new')
    await app.screen.getByText('立即登录').tap()
    await app.isAt('/pages/index/index')
  })

  test('keeps the way to log in that the user has begun with, though another is preferred', async ({ app, page }) => {
    await openAsGuest(app, '/pages/about/about')
    let answer = () => {}
    const isTyped = new Promise<void>(resolve => answer = resolve)
    await page.route(`**${endpoints.postCo_Restrict}`, async (route) => {
      await isTyped
      await route.fulfill({ json: { code: 200, msg: '', data: { login_priority: 2 } } })
    })
    await app.open('/pages/login/mobile')
    await field(app, '请输入登录密码').fill('demo123456')
    const answered = page.waitForResponse(`**${endpoints.postCo_Restrict}`)
    answer()
    await answered
    await expect(app.screen).toContainText('使用验证码登录')

    await app.open('/pages/login/mobile')
    await expect(app.screen).toContainText('使用密码登录')
  })

  test('tries again when the ways to log in have not come', async ({ app }) => {
    await openAsGuest(app, '/pages/about/about')
    await app.fail({ mode: 'refuse', only: ['postCo_Restrict'], times: 1 })
    await app.open('/pages/login/login')
    await app.screen.getByText('重新加载').tap()
    await expect(app.screen).toContainText('手机号登录')
  })

  test('takes the calling code from the list', async ({ app }) => {
    await openAsGuest(app, '/pages/login/forget')
    await app.screen.getByText('+86').tap()
    await app.isAt('/hetero/country/country')
    await app.screen.getByText('K', { exact: true }).last().tap()
    await app.screen.getByText('肯尼亚').tap()
    await app.isAt('/pages/login/forget')
    await expect(app.screen).toContainText('+254')
  })
})

test('a logout leaves nothing of the user behind, nor in another tab', async ({ app, onPhone }) => {
  const other = onPhone ? undefined : await app.page.context().newPage()
  await other?.goto('/#/express/address/index')
  await other?.getByText('周舟').first().waitFor()
  await app.open('/pages/set/set')
  await expect(app.screen).toContainText('林小满')
  const session = await app.read('uSid')
  // Who wants to leave needs no yes from the server.
  await app.fail({ mode: 'refuse', only: ['getLo_logout'] })
  await app.screen.getByText('退出账号').tap()
  await app.page.getByText('确定', { exact: true }).tap()
  await app.isAt('/pages/index/index')
  expect(await app.read('userInfo')).toBeUndefined()
  expect(await app.read('uSid')).not.toBe(session)
  if (other) await expect(other).toHaveURL(/pages\/index\/index/)

  await app.open('/pages/mine/account')
  await app.isAt('/pages/login/login')
})

test('a changed name stands in the settings', async ({ app }) => {
  await app.open('/pages/set/set')
  await app.screen.getByText('真实姓名').tap()
  await field(app, '请输入您的真实姓名').fill('林 小满')
  await app.screen.getByText('确认修改').tap()
  await expect(app.toast).toContainText('请确认真实姓名是否符合规范')
  await field(app, '请输入您的真实姓名').fill('林大满')
  await app.screen.getByText('确认修改').tap()
  await app.isAt('/pages/set/set')
  await expect(app.screen).toContainText('林大满')
})
