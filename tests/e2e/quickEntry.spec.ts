/*
 * Checks the illustrated home page for a user and for a guest. The hook switches the demo to that
 * page before each test, which has to happen before the page is opened.
 */
import { expect, test } from './support/app'

test.beforeEach(({ app }) => app.demo({ quickEntry: 1 }))

test('the illustrated home shows the user and leads where the operator wants', async ({ app }) => {
  await app.page.route('**/platform/design/q-button?*', async (route) => {
    const response = await route.fetch()
    const { data, ...answer } = await response.json() as { data: { key: string, link: object[] }[] }
    // Bends two of the real answer's buttons: linli disappears from the list and kefu keeps its
    // place without a link. The two taps below thus get different messages, one for no link and
    // one for no matching entry.
    const buttons = data.filter(({ key }) => key !== 'linli').map(button => button.key === 'kefu' ? { ...button, link: [] } : button)
    await route.fulfill({ response, json: { ...answer, data: buttons } })
  })
  await app.open('/pages/index/index')
  await expect(app.screen.getByText('林小满商城')).toBeVisible()
  await expect(app.screen.getByText('江南大道588号')).toBeVisible()
  await app.screen.getByText('点我呦').tap()
  await expect(app.toast).toContainText('未配置跳转链接')
  await app.screen.getByRole('link', { name: '邻里' }).tap()
  await expect(app.toast).toContainText('未找到对应的跳转链接')
  await app.screen.getByRole('link', { name: '快递', exact: true }).tap()
  await app.isAt('/express/index/index')
})

test.describe('a guest', () => {
  test.use({ guest: true })

  test('is asked to log in', async ({ app }) => {
    const asked: string[] = []
    // Listening starts before the page opens, so that its very first requests are recorded too.
    app.page.on('request', request => asked.push(request.url()))
    await app.open('/pages/index/index')
    await app.screen.getByText('注册/登录').tap()
    await app.isAt('/pages/login/login')
    expect(asked.filter(url => url.includes('/api/user-info'))).toEqual([])
  })
})
