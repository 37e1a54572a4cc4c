import { endpoints, requestOf } from '@/common/endpoints'
import type { Page } from '@playwright/test'
import { expect, test } from '@playwright/test'
import { logIn, storageStateOf } from '../e2e/support/login'
import type { Phone, Settings } from './phone'
import { frontOf, switchOn } from './phone'

// What only a phone asks its user for, or hasn't got.

const home = 'pages/index/index'
const button = (page: Page, name: string) => frontOf(page).getByRole('button', { name })
const isAt = (phone: Phone, route: string) => expect.poll(async () => await phone.isShown() && phone.route).toBe(route)

async function logInAndOpen(settings: Settings, storage: Record<string, string> = {}) {
  const login = await logIn(settings.operator)
  await settings.page.context().addCookies(storageStateOf(login, settings.operator).cookies)
  return switchOn({ ...settings, storage: new Map([...login.storage, ...Object.entries(storage)]) })
}

test('an iPhone\'s user who hasn\'t agreed is neither located nor read, and asked again when he wants what needs it', { tag: '@phone' }, async ({ page, baseURL }) => {
  const phone = await switchOn({ page, operator: baseURL ?? '', os: 'iOS' })
  await frontOf(page).getByText('暂不使用').tap()
  await isAt(phone, home)
  await expect.poll(() => phone.requests).toContain(endpoints.getGoodsGroupData)
  await phone.screen.ask('copy', '【淘宝】https://a.example 水蜜桃')
  phone.fire('pause')
  phone.fire('resume')
  await expect.poll(() => phone.waiting).toBe(0)
  const told: string[] = [endpoints.getAd_RegionByLocation, requestOf('postTk_newClipboard').path]
  expect(phone.requests.filter(path => told.includes(path))).toEqual([])

  for (const answer of ['暂不使用', '同意']) {
    await button(page, '选择位置').tap()
    await frontOf(page).getByText(answer, { exact: true }).tap()
    await isAt(phone, home)
  }
  await page.getByRole('dialog', { name: '在地图上选择位置' }).getByRole('button', { name: '西湖' }).click()
  await expect.poll(() => phone.requests).toContain(endpoints.getAd_RegionByLocation)
})

test('who has refused his position is asked again when he taps the place, not at the next start', { tag: '@phone' }, async ({ page, baseURL }) => {
  const storage = new Map([['phone:permissions', '0']])
  const start = async () => {
    const phone = await switchOn({ page, operator: baseURL ?? '', storage })
    await isAt(phone, home)
    await expect.poll(() => phone.requests).toContain(endpoints.getGoodsGroupData)
    return phone
  }
  expect((await start()).permissions).toContain('android.permission.ACCESS_FINE_LOCATION')

  const phone = await start()
  expect(phone.permissions).toEqual([])
  await button(page, '选择位置').tap()
  await expect.poll(() => phone.permissions).toContain('android.permission.ACCESS_FINE_LOCATION')
})

test('without the camera no scanner opens, but the album', { tag: '@phone' }, async ({ page, baseURL }) => {
  await logInAndOpen({ page, operator: baseURL ?? '', link: 'o2o/merchant/index' }, { 'phone:permissions': '0' })
  await button(page, '验券/核销').tap()
  await expect(page.getByText('请打开相机权限')).toBeVisible()
  await page.getByText('取消', { exact: true }).tap()
  await expect(page.getByRole('dialog', { name: '扫一扫' })).toHaveCount(0)

  await logInAndOpen({ page, operator: baseURL ?? '', link: 'pages/set/feedback' }, { 'phone:permissions': '0' })
  await button(page, '添加图片').tap()
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('打开相册').tap()
  await (await chooser).setFiles('src/static/tabs/home.png')
  await expect(button(page, '删除图片')).toHaveCount(1)
})

test('an iPhone\'s refused position is told once, and not at every start', { tag: '@phone' }, async ({ page, baseURL }) => {
  const storage = new Map([['phone:permissions', '0']])
  const toast = page.locator('uni-toast')
  for (const isTold of [true, false]) {
    const phone = await switchOn({ page, operator: baseURL ?? '', os: 'iOS', storage })
    if (isTold) await frontOf(page).getByText('同意', { exact: true }).tap()
    await isAt(phone, home)
    if (isTold) await expect(toast).toContainText('地理定位获取失败')
    else await expect.poll(() => phone.requests).toContain(endpoints.getGoodsGroupData)
    await expect.poll(() => phone.waiting).toBe(0)
    if (!isTold) await expect(toast).toHaveCount(0)
  }
})

test('a tab that is opened from a tab takes its place', { tag: '@phone' }, async ({ page, baseURL }) => {
  const phone = await logInAndOpen({ page, operator: baseURL ?? '' })
  await isAt(phone, home)
  for (const [name, route] of [['分类', 'pages/goods/ifylist'], ['购物车', 'pages/cart/cart'], ['分类', 'pages/goods/ifylist'], ['购物车', 'pages/cart/cart']]) {
    await frontOf(page).getByText(name, { exact: true }).last().tap()
    await isAt(phone, route)
  }
  expect(phone.pages).toEqual([home, 'pages/cart/cart'])
  phone.backKey()
  await isAt(phone, home)
})

test('who shares without WeChat is told that it can\'t be done; clock and battery are light on a dark page', { tag: '@phone' }, async ({ page, baseURL }) => {
  const phone = await logInAndOpen({ page, operator: baseURL ?? '', link: 'business/article/videoDetail?articleId=2' }, { 'phone:weChat': 'off' })
  await expect.poll(() => phone.clock).toBe('light')
  await button(page, '分享').tap()
  await button(page, '微信好友').tap()
  await expect(page.getByRole('dialog')).toContainText('当前环境不支持微信操作!')
})
