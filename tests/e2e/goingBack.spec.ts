/*
 * Goes back at moments when something is unfinished: while the next page's scripts are held, with
 * a form half filled, from a login that a tab asked for, with a dialog or sheet open, and inside a
 * form of steps. openSecond puts a page on top of another in a browser, so that Back has somewhere
 * to go; holdScripts stops a page in mid-load and hands back the function that lets it arrive.
 * After Back the tests look at the address and often at what the page shows, because an address
 * alone doesn't tell whether the page was kept.
 */
import type { Page } from '@playwright/test'
import type { App } from './support/app'
import { expect, test } from './support/app'

/** Not as the first page: in a browser Back leaves the app there, whatever lies open. */
async function openSecond(app: App, route: string, onPhone: boolean) {
  await app.open(onPhone ? route : '/pages/mine/mine')
  // Changing only the hash adds a history entry without loading the document anew. The route is
  // handed over as an argument because the function runs in the browser, where the variables of
  // the test don't exist.
  if (!onPhone) await app.page.evaluate(route => location.assign(`#${route}`), route)
}

/** Pages load no further, until what it gives is called. */
async function holdScripts(page: Page) {
  // The promise calls its executor at once, so this empty function is already replaced by the real
  // resolve when it is returned.
  let arrive = () => {}
  const onItsWay = new Promise<void>(resolve => arrive = resolve)
  await page.route(/\.(js|vue)(\?|$)/, async (route) => {
    // Held requests wait for one and the same promise. Once it is resolved, later ones pass
    // straight through, though the route stays in place.
    await onItsWay
    await route.continue()
  })
  return arrive
}

test('who goes back while a page is still loading is where he was, and goes on from there', async ({ page, app, onPhone }) => {
  test.skip(onPhone, 'a phone has the scripts of all pages')
  await app.open('/pages/mine/mine')
  await app.screen.getByLabel('设置').tap()
  const about = app.screen.getByText('关于我们')
  await expect(about).toBeVisible()

  // Set only when the settings are in sight, or their own scripts would be held as well.
  const arrive = await holdScripts(page)
  await about.tap()
  await app.isAt('/pages/about/about')
  await app.goBack()
  // Released after Back, so that the scripts of the page he has left come late. If that page still
  // took over, the address would no longer be that of the settings.
  arrive()
  await app.isAt('/pages/set/set')

  // One page forward and two Backs show that the abandoned page left no entry behind: the way must
  // lead over the settings to the page before them.
  await app.screen.getByText('问题反馈').tap()
  await app.isAt('/pages/set/feedback')
  await app.goBack()
  await app.isAt('/pages/set/set')
  await app.goBack()
  await app.isAt('/pages/mine/mine')
  await expect(app.screen.getByLabel('设置')).toBeVisible()
})

test('a form with something in it is still there after Back from a page that was loading', async ({ page, app, onPhone }) => {
  test.skip(onPhone, 'a phone has the scripts of all pages')
  await app.demo({ newcomer: 1 })
  await app.open('/task/unionMine/temporary')
  const address = app.screen.locator('.row', { hasText: '居住地址' }).locator('input')
  await address.fill('江南大道 1088 号')
  const arrive = await holdScripts(page)
  await app.screen.getByText('请选择关联小区').tap()
  await app.isAt('/task/unionTask/community')
  await app.goBack()
  arrive()
  await app.isAt('/task/unionMine/temporary')
  // A form built anew would have the same address but an empty field, so the text is what counts.
  await expect(address).toHaveValue('江南大道 1088 号')
})

test.describe('a guest', () => {
  test.use({ guest: true })

  test('who leaves the login that a tab wants is back on the tab before', async ({ app }) => {
    // On a busy machine the tab before may still ask for something, which passes for the cart's own question: then the cart stays.
    await expect(async () => {
      await app.open('/pages/index/index')
      await app.screen.getByText('分类', { exact: true }).last().click()
      await app.isAt('/pages/goods/ifylist')
      await app.page.waitForLoadState('networkidle')
      await app.screen.getByText('购物车', { exact: true }).last().click()
      await app.isAt('/pages/login/login')
      await app.screen.getByLabel('返回').click()
      // Gives up after 3 seconds, so that toPass can start over from the home while the test still
      // has time.
      await expect.poll(() => app.address(), { timeout: 3000 }).toContain('/pages/goods/ifylist')
    }).toPass()
  })
})

test('Back leaves what lies over the page, not the page', { tag: '@phone' }, async ({ app, onPhone }) => {
  for (const [route, opener] of [
    ['/pages/goods/goodsDetail?goodsId=101', 'text=加入购物车'],
    ['/map/release/index', 'text=选择红包个数'],
    ['/map/index/index', '.leaflet-marker-icon, .marker'],
  ]) {
    await openSecond(app, route, onPhone)
    await app.screen.locator(opener).first().tap()
    await expect(app.screen.getByRole('dialog')).toBeVisible()
    await app.goBack()
    await expect(app.screen.getByRole('dialog')).toBeHidden()
    // The query is cut off, as '/pages/goods/goodsDetail?goodsId=101' becomes
    // '/pages/goods/goodsDetail'. The address shows that Back was used up by the dialog.
    await app.isAt(route.replace(/\?.*/, ''))
  }
})

test('Back leaves a sheet of the platform\'s, too', async ({ app, page, onPhone }) => {
  test.skip(onPhone, 'a phone sees to it by itself')
  // Takes a text of the page and one of the sheet's actions. The action must be in sight first, or
  // its absence after Back would prove nothing; the text then shows that the page underneath is
  // still there.
  const goesFirst = async (text: string, action: string) => {
    await expect(page.getByText(action, { exact: true }).locator('visible=true')).toBeInViewport()
    await app.goBack()
    await expect(page.getByText(action, { exact: true }).locator('visible=true')).not.toBeInViewport()
    await expect(app.screen).toContainText(text)
  }
  await openSecond(app, '/hetero/collect/collect', onPhone)
  await app.screen.getByLabel('更多').first().tap()
  await goesFirst('我的收藏', '取消收藏')
  await openSecond(app, '/tourism/personnel/edit', onPhone)
  await app.screen.getByText('请选择出生日期').tap()
  await goesFirst('新增人员信息', '完成')
})

test('Back answers a dialog as its cancel button does, and closes the topmost of two', { tag: '@phone' }, async ({ app, onPhone }) => {
  await openSecond(app, '/recharge/telephone/index', onPhone)
  await app.screen.locator('.account input').fill('13900000001')
  await app.screen.getByRole('radio', { name: '100元' }).first().click()
  await app.screen.getByText('立即充值').click()
  await expect(app.screen.getByRole('dialog', { name: '下单须知' })).toBeVisible()
  await app.goBack()
  await expect(app.screen.getByRole('dialog')).toBeHidden()
  await expect(app.screen.locator('.account input')).toHaveValue('13900000001')

  await openSecond(app, '/pages/withdrawal/withdrawal?type=credit2', onPhone)
  await app.screen.getByRole('radio', { name: '支付宝' }).click()
  await app.screen.locator('input').first().fill('100')
  await app.screen.getByRole('button', { name: '提现', exact: true }).click()
  await app.screen.getByRole('button', { name: '继续提现' }).click()
  await expect(app.screen.getByRole('dialog', { name: '请输入支付密码' })).toBeVisible()
  await app.goBack()
  // Asked for by name because the other dialog is still open. One Back may close only the
  // password, the second closes the amount, and the page remains.
  await expect(app.screen.getByRole('dialog', { name: '请输入支付密码' })).toBeHidden()
  await expect(app.screen.getByRole('dialog', { name: '提现到账金额' })).toBeVisible()
  await app.goBack()
  await expect(app.screen.getByRole('dialog')).toBeHidden()
  await app.isAt('/pages/withdrawal/withdrawal')
})

test('back in a form of steps is a step back, and nobody loses what he has entered unasked', { tag: '@phone' }, async ({ app, page }) => {
  // Locators look up their element at each use, so these stay good while the steps of the form
  // come and go.
  const name = app.screen.locator('.row', { hasText: '店铺名称' }).locator('input')
  const goOn = app.screen.getByRole('button', { name: '下一步', exact: true })
  const answer = (text: string) => page.getByText(text, { exact: true }).last().click()
  const choose = async (field: string, choice: string) => {
    await app.screen.getByText(field).click()
    await app.screen.getByRole('radio', { name: choice }).click()
  }
  await app.demo({ others: 'wait' })
  await app.open('/o2o/merchant/merchant')
  await app.screen.getByRole('checkbox').click()
  await app.screen.getByRole('button', { name: '我要入驻' }).click()
  await choose('请选择店铺所属分类', '美食')
  await choose('请选择店铺所属子分类', '面馆小吃')
  await goOn.click()
  await name.fill('小满面馆')

  // From the second step Back leads to the first, with its choice kept. From the first step there
  // is no step back, so the next Back brings up the question whether to leave.
  await app.goBack()
  await expect(app.screen.getByText('面馆小吃')).toBeVisible()
  await app.goBack()
  await answer('继续填写')
  await goOn.click()
  await expect(name).toHaveValue('小满面馆')
  // The page's own back button asks at once, even in the second step, where the Back before went
  // one step back. Staying leaves the name in its field.
  await app.screen.getByLabel('返回').click()
  await answer('继续填写')
  await expect(name).toHaveValue('小满面馆')

  await app.screen.getByLabel('返回').click()
  await answer('离开')
  await app.isAt('/o2o/merchant/merchant')
  // The form lies at the address it was started from, so only this button tells that he is out of
  // it.
  await expect(app.screen.getByRole('button', { name: '我要入驻' })).toBeVisible()
})
