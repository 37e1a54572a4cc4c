/*
 * Opens templates by their number and checks the lists on them: SIM cards, free meals, credit
 * cards, goods and categories. The lists are reached through tabs, so a test picks a tab, waits
 * for what that list shows and then acts on an entry. Where an answer has to be odd, late or
 * missing, a route or app.fail is set right before the step that asks for it, so what came earlier
 * loads as usual.
 */
import type { PageTemplate } from '@/common/endpoints/design'
import type { App } from './support/app'
import { expect, test } from './support/app'

/**
 * The page takes its parameters as one encoded JSON object: 810 becomes
 * params=%7B%22template_id%22%3A810%7D.
 */
const openTemplate = (app: App, id: number) => app.open(`/pages/custom/custom?params=${encodeURIComponent(JSON.stringify({ template_id: id }))}`)

/**
 * Names match by part unless exact is set, so a short name could otherwise also hit a longer tab
 * that contains it.
 */
const tab = (app: App, name: string) => app.screen.getByRole('tab', { name, exact: true })

test('SIM cards are sorted out by carrier and tell what they pay', async ({ app }) => {
  await openTemplate(app, 810)
  await tab(app, '广电').tap()
  await expect(app.screen.getByText(/^广电福兔卡/)).toBeVisible()
  // Asked after a card of the chosen carrier is visible, or an empty list that is still loading
  // would pass as well.
  await expect(app.screen.getByText(/^联通沃派卡/)).toHaveCount(0)

  await app.screen.getByText('结算规则').first().tap()
  await expect(app.screen.getByText('激活首充后返佣30天后结算')).toBeVisible()
  await app.screen.getByRole('button', { name: '关闭' }).tap()

  await app.screen.getByText('赚高佣').first().tap()
  await expect(app.screen.getByRole('dialog')).toContainText('您当前等级：金卡会员')
  await app.screen.getByText('立即升级').tap()
  await app.isAt('/member/index/index')
})

test('the free meal that the user taps goes along to its page', async ({ app }) => {
  await openTemplate(app, 810)
  await expect(app.screen.getByText('最高返').first()).toBeAttached()
  await tab(app, '饿了么').tap()
  await app.screen.getByText('拾光烘焙', { exact: true }).tap()
  await app.isAt('/task/wikeyun/detail')
  // The tapped shop travels through storage, not through the address. Two of its fields are
  // compared, and others may be there.
  expect(await app.read('bwcInfo')).toMatchObject({ shop_name: '拾光烘焙', platform: 1 })
})

test('a credit card without rewards by level says so', async ({ app }) => {
  await openTemplate(app, 811)
  await tab(app, '信用卡').tap()
  // The request succeeds but lists no commission at all, which has to end in a message instead of
  // an empty dialog.
  await app.page.route('**/get-commission', route => route.fulfill({ json: { code: 200, msg: '', data: { commission: [], user_level: '' } } }))
  await app.screen.getByText('赚高佣').first().tap()
  await expect(app.toast).toContainText('暂未配置分佣')
})

test('goods open on the page of their own platform, also while those of another one are on their way', async ({ app }) => {
  await openTemplate(app, 811)
  await tab(app, '淘宝').tap()
  const goods = app.screen.locator('.goods')
  await expect(goods.first()).toContainText('旗舰店')
  await tab(app, '数码').tap()
  // Waits for the category to take effect, so the next platform is chosen while a category other
  // than the first is active.
  await expect(goods).toHaveCount(7)

  // Keeps the next list away for four seconds. The tabs have to go back to 精选 without waiting for
  // it.
  await app.fail({ mode: 'late', ms: 4000, only: ['postTk_jdList'] })
  await tab(app, '京东').tap()
  await expect(tab(app, '精选')).toHaveClass(/on/)
  await goods.first().tap()
  await app.isAt('/taoke/goods/index')
  // Whichever goods the tap meets, they have to open as goods of the tab that is chosen by now.
  expect(await app.address()).toContain('type=1')
})

test('categories of any source follow one another, each with an end of its own', async ({ app }) => {
  await openTemplate(app, 812)
  await expect(app.screen.getByText('阳山水蜜桃 当季现摘 8 枚礼盒装')).toBeVisible()
  await tab(app, '唯品会服饰').tap()
  await expect(app.screen.locator('.goods').first()).toContainText('折')
  // This list has come to its end. The category chosen next must still load its own goods and not
  // take over that end.
  await expect(app.screen.getByText('没有更多了')).toBeAttached()
  await tab(app, '零食饮品').tap()
  await expect(app.screen.getByText('手作黄油曲奇 6 罐分享装')).toBeVisible()
})

test('lists with broken settings, without pictures or without answers leave the rest of the page alone', async ({ app }) => {
  const problems: string[] = []
  app.page.on('pageerror', error => problems.push(error.message))
  await app.page.route('**/demo/img/**', route => route.abort())
  await app.fail({ mode: 'drop', only: ['postDi_getConfig', 'postTa_CardProduct'] })
  await app.page.route('**/platform/design/mp-template?*', async (route) => {
    const response = await route.fetch()
    const answer = await response.json() as { data: PageTemplate }
    // Three kinds of damage: JSON that is cut off, settings that are null, and values of the wrong
    // type with a null among the categories.
    const broken = ['{', 'null', '{"content_style":[],"goods":7,"category_data":{"category_ori":[null]}}']
    const lists = answer.data.elements.filter(({ key }) => /List$|^TBK/.test(key))
    // Deals the damage out in turn: lists 0, 1 and 2 get one kind each, and list 3 starts again
    // with the first.
    lists.forEach((element, index) => element.data = broken[index % broken.length])
    // The heading goes in behind all the lists, so seeing it means that the page was drawn to its
    // foot.
    answer.data.elements.push({ key: 'ClassifyMenu', id: 'broken', data: broken[2] }, { key: 'TitleBar', id: 'last', data: '{"content":{"title_text":"到底了"}}' })
    await route.fulfill({ response, json: answer })
  })
  await openTemplate(app, 810)
  await expect(app.screen.getByText('到底了')).toBeAttached()
  await expect(app.screen.getByText(/^联通沃派卡/)).toBeVisible()
  await expect(app.screen.getByText('江南银行 App 新用户注册并绑卡')).toBeAttached()
  expect(problems).toEqual([])
})
