/*
 * Runs the app in a browser and checks pages that are built from a template, a list of blocks
 * whose settings are JSON strings. A test first prepares the answers and then opens a page,
 * because a route catches just the requests made after it was set. redesign fetches the server's
 * template and edits it on its way to the page, while moveTo answers the location lookup itself
 * and then picks a place. The area in a template request ties the two together: a change can
 * depend on it, so the page shows which region it was drawn for.
 */
import type { DesignerElement, PageTemplate } from '@/common/endpoints/design'
import type { App } from './support/app'
import { expect, test } from './support/app'

/**
 * Scroll views nest several elements of this class. The last one is the element whose scrollTop is
 * read to tell how far the user has scrolled.
 */
const body = ({ screen }: App) => screen.locator('.scroll .uni-scroll-view').last()
const goods = ({ screen }: App) => screen.locator('.goods')

/** Changes what the operator answers for the home's template. */
async function redesign({ page }: App, change: (template: PageTemplate, url: URL) => void) {
  // Playwright asks the newest matching route first, so a second redesign during a test takes the
  // place of the earlier one for later requests.
  await page.route('**/platform/design/mp-template?*', async (route) => {
    const response = await route.fetch()
    const answer = await response.json() as { data: PageTemplate | null }
    // An answer without a template passes through unchanged. The change works on the object in
    // place and its return value is ignored, which is why callers can hand over a bare splice or
    // assignment.
    if (answer.data) change(answer.data, new URL(route.request().url()))
    await route.fulfill({ response, json: answer })
  })
}

/**
 * The id follows from the key, so element('GoodsGroup', …) becomes test-GoodsGroup. The route for
 * that group's goods matches on this id and leaves the groups of the real template alone.
 */
const element = (key: string, data: string): DesignerElement => ({ key, data, id: `test-${key}` })

/** The user picks a place in another region. */
async function moveTo({ page, screen }: App, adcode: string) {
  // The adcode is repeated in the district's name, as in 新区440305, so a test can see that the new
  // place has arrived even when the template doesn't change. A later call overrides the route of
  // an earlier one.
  await page.route('**/get-region-by-location?*', route => route.fulfill({
    json: { code: 200, msg: '', data: { status: 1, info: 'OK', regeocode: { formatted_address: '', addressComponent: { adcode, district: `新区${adcode}` } } } },
  }))
  await screen.getByRole('button', { name: '选择位置' }).tap()
  await page.getByText('人民广场').last().tap()
}

test.describe('the home', () => {
  test.use({ guest: true })

  test('grows at its foot, and stands where the user left it', async ({ app }) => {
    await app.open('/pages/index/index')
    await expect(app.screen.getByText('猜你喜欢')).toBeVisible()
    const goods = app.screen.locator('.two .goods')
    // New goods push the foot further down, so each round scrolls to whatever is last by then and
    // counts again, until there are more than ten.
    await expect.poll(async () => {
      await goods.last().scrollIntoViewIfNeeded()
      return goods.count()
    }).toBeGreaterThan(10)

    await goods.nth(8).scrollIntoViewIfNeeded()
    // Read before the tap, because the detail page covers the list afterwards. A place beyond 1000
    // pixels makes sure that a list thrown back to its top can't pass.
    const place = await body(app).evaluate(element => element.scrollTop)
    expect(place).toBeGreaterThan(1000)
    await goods.nth(8).tap()
    await app.isAt('/pages/goods/goodsDetail')
    await app.goBack()
    await app.isAt('/pages/index/index')
    // A precision of -1 allows a difference of less than 5 pixels: from 1200, a return to 1203
    // passes and one to 1210 fails.
    expect(await body(app).evaluate(element => element.scrollTop)).toBeCloseTo(place, -1)
  })

  test('draws the rest when blocks are unknown, broken or without their pictures', async ({ app }) => {
    const problems: string[] = []
    // Has to listen before the page opens, or errors thrown during the first drawing would be
    // missed.
    app.page.on('pageerror', error => problems.push(error.message))
    await app.page.route('**/demo/img/**', route => route.abort())
    await app.page.route('**/goods-group-data?id=test-GoodsGroup*', route => route.fulfill({ json: { code: 200, msg: '', data: { list: [null] } } }))
    // Six bad entries go in behind the first block: no block at all, an unknown key, a goods group
    // without settings whose list holds a null, JSON that is cut off, settings that parse to null,
    // and a string where an array belongs.
    await redesign(app, ({ elements }) => elements.splice(1, 0,
      null as never, element('SomethingNew', '{}'), element('GoodsGroup', '{}'), element('TitleBar', '{"content":'), element('Rubik', 'null'), element('CategoryButtonGroup', '{"content":{"content_arr":"5"}}')))
    await app.open('/pages/index/index')
    await expect(app.screen.getByText('今日特价')).toBeVisible()
    await expect(app.screen.getByText('美食外卖')).toBeVisible()
    await expect(goods(app).first()).toContainText('¥')
    // Compared after the good blocks have appeared, when the bad ones among them have had their
    // turn to throw.
    expect(problems).toEqual([])
  })

  test('stays at the tabs of its lists while another list is on its way', async ({ app }) => {
    const tabs = [{ show_type: { title: '任务', key: 3 } }]
    // A splice at -1 swaps the last block for the menu, so its list is the foot of the page. When
    // the list empties, the page gets shorter and the tabs could slip out of sight.
    await redesign(app, ({ elements }) => elements.splice(-1, 1, element('SlideCategoryMenu', JSON.stringify({ first_config: { show_type: { title: '号卡', key: 1 } }, append_config: { append_config_arr: tabs } }))))
    // A minute outlasts the steps below, so the second list stays on its way while the tabs are
    // checked.
    await app.fail({ mode: 'late', ms: 60_000, only: ['getTa_sqTaskGetTasks'] })
    await app.open('/pages/index/index')
    const card = app.screen.getByText(/^广电福兔卡/)
    await card.scrollIntoViewIfNeeded()
    const tab = app.screen.getByRole('tab', { name: '任务' })
    await tab.tap()
    // The old list has to be gone first. The position of the tab means something just while
    // neither list holds the page open.
    await expect(card).toHaveCount(0)
    await expect(tab).toBeInViewport()
  })

  test('follows the region that the user picks, and keeps what it shows when that fails', async ({ app }) => {
    // The heading spells out the area of the request that brought it: area=330108 gives 地区330108.
    // An old template that stays on show is thereby told from a new one.
    await redesign(app, ({ elements }, { searchParams }) => elements.splice(1, 0, element('TitleBar', JSON.stringify({ content: { title_text: `地区${searchParams.get('area')}` } }))))
    await app.open('/pages/index/index')
    await expect(app.screen.getByText('地区330108')).toBeVisible()

    await moveTo(app, '310101')
    await expect(app.screen.getByText('地区310101')).toBeVisible()

    await app.fail({ mode: 'refuse', only: ['getMpTemplate'] })
    // Matches a request whose area is empty, the one for the common template that follows the
    // refused regional one. The wait starts before the move, since the answer could otherwise be
    // over before anybody listens.
    const common = app.page.waitForResponse(/mp-template\?.*area=(&|$)/)
    await moveTo(app, '440305')
    // Both attempts have to be over before the checks below. A hidden toast and the old heading
    // would also be found while the requests were still running.
    await common
    await expect(app.screen.getByText('新区440305')).toBeVisible()
    await expect(app.toast).toBeHidden()
    await expect(app.screen.getByText('地区310101')).toBeVisible()
  })

  test('is the common one where a region has none', async ({ app, page }) => {
    // A region can lack a home in two ways: the request is refused with code 500, or it succeeds
    // with a template that has no elements. Both have to end at the common home.
    const none = { refused: { code: 500, msg: '没有这个页面' }, empty: { code: 200, msg: '', data: { global: {}, elements: [] } } }
    let answer: object = none.refused
    await page.route('**/platform/design/mp-template?*area=330108*', route => route.fulfill({ json: answer }))
    await app.open('/pages/about/about')
    // The loop assigns the outer variable, which the route reads at the moment of each request.
    // One route therefore serves both cases, first the refusal and then the empty template.
    for (answer of Object.values(none)) {
      await app.write('cityTowncode', '330108')
      await app.open('/pages/index/index')
      await expect(app.screen.getByText('今日特价')).toBeVisible()
      await expect(app.screen.getByRole('button', { name: '选择位置' })).toHaveText('江南春晓')
      // The stored region is dropped along the way, perhaps after the blocks are drawn, hence the
      // polling. The next round has to write it anew.
      await expect.poll(() => app.read('cityTowncode')).toBeUndefined()
    }
  })

  test('leads out of a region whose own home has no place to choose', async ({ app }) => {
    const asked: (string | null)[] = []
    // Notes the area of each template that arrives. The common one has an empty area and stays as
    // it is; a regional one loses its first block to a head and a heading with the region's
    // number.
    await redesign(app, ({ elements }, { searchParams }) => {
      const area = searchParams.get('area')
      asked.push(area)
      if (area) elements.splice(0, 1, element('FrontHeadA', '{}'), element('TitleBar', JSON.stringify({ content: { title_text: `地区${area}` } })))
    })
    await app.open('/pages/index/index')
    await expect(app.screen.getByText('地区330108')).toBeVisible()
    await moveTo(app, '310101')
    await expect(app.screen.getByText('地区310101')).toBeVisible()
    // The order counts as much as the areas: the common home, then the region's own, then the
    // picked one. An extra request for the common template after the move would make the list
    // longer and fail here.
    expect(asked).toEqual(['', '330108', '310101'])
  })

  test('is reloaded by pulling it down, and keeps its blocks until the new ones are there', async ({ app }) => {
    await app.open('/pages/index/index')
    await expect(goods(app).first()).toBeVisible()
    // Holds for a single request, so the first pull fails and the second gets an answer.
    await app.fail({ mode: 'drop', only: ['getMpTemplate'], times: 1 })
    const pull = async () => {
      const client = await app.page.context().newCDPSession(app.page)
      // Touches go through the browser's debugging protocol, as a pull needs separate start, move
      // and end events. At the end no finger is left, so the list of points has to be empty.
      const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y: number) =>
        client.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x: 200, y }] })
      await touch('touchStart', 300)
      // Twelve moves of one finger, from 300 to 520 in steps of 20, pull the page down by 220
      // pixels.
      for (let y = 300; y <= 520; y += 20) await touch('touchMove', y)
      // Letting go is what starts the reload, so the wait is set up just before it. pull returns
      // when the request has left, not when it is answered.
      const asked = app.page.waitForRequest('**/platform/design/mp-template?*')
      await touch('touchEnd', 520)
      await asked
    }
    await pull()
    // It has failed. While it stands there, nobody can pull once more.
    await expect(app.screen.locator('.uni-scroll-view-refresher').first()).toHaveCSS('height', '0px')
    await expect(goods(app).first()).toBeVisible()
    // Set after the failed pull, so the new heading can come from the second one alone.
    await redesign(app, ({ elements }) => elements.splice(1, 0, element('TitleBar', '{"content":{"title_text":"全新首页"}}')))
    await pull()
    await expect(app.screen.getByText('全新首页')).toBeVisible()
  })

  test('with a category menu, loads a tab when it is first seen, and again when that fails', async ({ app }) => {
    await app.demo({ categoryMenu: 1 })
    await app.open('/pages/index/index')
    await expect(app.screen.getByText('今日特价')).toBeVisible()
    await app.fail({ mode: 'refuse', msg: '附近的店正在装修', only: ['getMpTemplate'] })
    await app.screen.getByRole('tab', { name: '附近' }).tap()
    await expect(app.screen.getByText('附近的店正在装修')).toBeVisible()
    // Takes over from the refusal, so the retry will succeed, but three seconds late. That leaves
    // time to change tabs while it runs.
    await app.fail({ mode: 'late', ms: 3000, only: ['getMpTemplate'] })
    await app.screen.getByText('重新加载').tap()
    // Nobody has to wait for it.
    await expect(app.toast).toBeHidden()
    // The user goes elsewhere during the load. The first tab has to show its blocks at once, and
    // the other has to be filled on the return without another tap on 重新加载.
    await app.screen.getByRole('tab', { name: '推荐' }).tap()
    await expect(app.screen.getByText('今日特价')).toBeInViewport()
    await app.screen.getByRole('tab', { name: '附近' }).tap()
    await expect(app.screen.getByText('老方记手工面馆').first()).toBeVisible()
    await app.screen.getByRole('button', { name: '全部分类' }).tap()
    // The name also stands on the tab itself, so the search is limited to the panel that has just
    // been opened.
    await app.screen.locator('.panel').getByText('推荐').tap()
    await expect(app.screen.getByText('今日特价')).toBeInViewport()
  })
})

test('a tab of the category menu shows what it means in the region', async ({ app }) => {
  await app.demo({ categoryMenu: 1 })
  await redesign(app, ({ elements }, { searchParams }) => {
    const menu = elements.find(({ key }) => key === 'CategoryMenu')
    // Makes the same tab point to template 1802 in this one region. There it leads to 没有这个页面,
    // which shows that an open tab is loaded afresh after the move and doesn't keep the shop of
    // the old region.
    if (menu && searchParams.get('area') === '310101') menu.data = menu.data.replace('1801', '1802')
  })
  await app.open('/pages/index/index')
  await app.screen.getByRole('tab', { name: '附近' }).tap()
  const shop = app.screen.getByText('老方记手工面馆').first()
  await expect(shop).toBeInViewport()
  await moveTo(app, '310101')
  await expect(app.screen.getByText('没有这个页面')).toBeInViewport()
})

test('a page that is a poster is as high as its pictures', async ({ app }) => {
  // The id makes the two addresses differ, while both pictures are 390 wide and 900 high.
  const picture = (id: string) => `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" id="${id}" width="390" height="900"/>`
  await redesign(app, (template) => {
    template.global = { data: JSON.stringify({ content_style: { bg_image: { key: 1, bg_image_arr: ['one', 'two'].map(id => ({ bg_image: { url: picture(id) } })) } } }) }
    // The one block is merely 100 high against 1800 for two pictures, so a page measured by its
    // blocks would cut the poster off.
    template.elements = [element('Blank', '{"content_style":{"height":100}}')]
  })
  for (const page of ['/pages/index/index', '/pages/custom/custom?params=%7B%22template_id%22%3A801%7D', '/pages/mine/mine']) {
    await app.open(page)
    const last = app.screen.locator('.pictures .image').last()
    await expect(last).toHaveCSS('height', '900px')
    const bar = await app.screen.getByRole('tablist').boundingBox()
    // All of it can be scrolled above the tab bar.
    await expect.poll(async () => {
      await app.page.mouse.move(200, 400)
      await app.page.mouse.wheel(0, 3000)
      const { y = 0, height = 0 } = await last.boundingBox() ?? {}
      return y + height
    }, page).toBeLessThanOrEqual((bar?.y ?? 0) + 1)
  }
})

test('a heading counts whole days, and a long one leaves the way on in sight', async ({ app }) => {
  // The link takes the first two characters of the title, so 秒杀 gets 秒杀更多 and the long title gets
  // 盛夏更多.
  const heading = (title_text: string, more = {}) => element('TitleBar', JSON.stringify({ content: { title_text, more_text: `${title_text.slice(0, 2)}更多`, ...more } }))
  // 45 days, two hours and a minute from now, in seconds. The spare minute is used up while the
  // page loads: the clock starts at 02:01 and may have fallen to 02:00, and the pattern below
  // takes both.
  const end_time = Math.floor(Date.now() / 1000) + 45 * 86400 + 7200 + 60
  await redesign(app, template => template.elements = [heading('秒杀', { end_time }), heading('盛夏鲜果节'.repeat(8))])
  await app.open('/pages/custom/custom?params=%7B%22template_id%22%3A801%7D')
  await expect(app.screen).toContainText(/45天\s*02:0[01]/)
  // A ratio of 1 asks for the whole link to be in view. The second title has 40 characters and
  // would push it out if it weren't shortened or wrapped.
  for (const more of ['秒杀更多', '盛夏更多']) await expect(app.screen.getByText(more, { exact: true })).toBeInViewport({ ratio: 1 })
})

test('of several strips of tabs the tapped one comes to the top, and none covers the way back', async ({ app }) => {
  const tab = (name: string, category_id: number) => ({ name, link_id: `cate_mall_${category_id}`, goods_type: 1, params: { category_id, goods_type: 1 } })
  const menu = (names: string[]) => element('ClassifyMenu', JSON.stringify({ category_data: { category_ori: names.map((name, at) => tab(name, at + 1)) } }))
  await redesign(app, template => template.elements = [menu(['水果', '零食']), menu(['数码', '美妆'])])
  await app.open('/pages/custom/custom?params=%7B%22template_id%22%3A801%7D')
  const first = app.screen.getByRole('tab', { name: '水果' })
  await first.tap()
  await app.isAt('/pages/custom/custom')

  const second = app.screen.getByRole('tab', { name: '美妆' })
  // Tapped after a tab of the first strip, so that one strip has already been at the top when the
  // other has to take its place.
  await second.tap()
  // A phone's own bar lies above the page's; another strip would be higher than that.
  await expect.poll(async () => (await second.boundingBox())?.y).toBeLessThan(80)
})

test('a tab bar leads from one custom page to another', async ({ app }) => {
  await app.page.route('**/platform/design/mp-tab-bar*', async (route) => {
    const response = await route.fetch()
    const answer = await response.json() as { data: { global: { data: string } } }
    // The settings are a JSON string inside the JSON answer, so they are parsed, changed and
    // written back as a string.
    const bar = JSON.parse(answer.data.global.data) as { content: { content_arr: { link: object }[] } }
    const custom = (template_id: number) => ({ type: 0, url: '/pages/custom/custom', params: { template_id } })
    Object.assign(bar.content.content_arr[1], { btn_text: '鲜果', link: custom(801) })
    // Both tabs share one path and differ in template_id alone. A bar that compared paths would
    // take the second for the page that is already open.
    Object.assign(bar.content.content_arr[2], { btn_text: '数码', link: custom(802) })
    answer.data.global.data = JSON.stringify(bar)
    await route.fulfill({ response, json: answer })
  })
  await app.open('/pages/custom/custom?params=%7B%22template_id%22%3A801%7D')
  await app.screen.getByRole('tab', { name: '数码' }).tap()
  await expect(app.screen.getByText('机械键盘 87 键 热插拔 静音轴').first()).toBeVisible()
})

test('the home tells of a closed platform, or else of parcels to be paid for', async ({ app }) => {
  await app.demo({ overweight: 2 })
  await app.open('/pages/index/index')
  await expect(app.screen.getByText('您有2单快递超重需要补差')).toBeVisible()
  await app.screen.getByText('稍后补差').tap()
  await expect(app.screen.getByText('您有2单快递超重需要补差')).toBeHidden()

  await app.demo({ maintenance: 1 })
  await app.open('/pages/index/index')
  await expect(app.screen.getByText('系统升级中，预计一小时后恢复')).toBeVisible()
})

test('what the home asks by itself fails without a word', async ({ app }) => {
  await app.fail({ mode: 'refuse', msg: '没有安装快递插件', only: ['postEx_checkOrder'] })
  // The wait is created before the page opens, and finished() then holds the test until the body
  // of the refusal has arrived as well.
  const refused = app.page.waitForResponse('**/check-order*')
  await app.open('/pages/index/index')
  await (await refused).finished()
  // A toast would stand there for two seconds.
  const isTold = app.toast.getByText('没有安装快递插件').waitFor({ timeout: 500 }).then(() => true, () => false)
  expect(await isTold).toBe(false)
})

test.describe('a network that comes late', () => {
  test.use({ guest: true })

  test('brings the tab bar, too', async ({ app }) => {
    let isThere = false
    // Has to come before the page opens, so that the app's timers run on the clock that the test
    // moves forward.
    await app.page.clock.install()
    // The flag is read at each request. Session requests are broken off until it turns true, and
    // from then on they go to the next handler.
    await app.page.route('**/get-sid*', route => isThere ? route.fallback() : route.abort())
    await app.open('/pages/index/index')
    // Nobody waits longer for a session.
    await app.page.waitForEvent('requestfailed')
    await app.page.clock.fastForward(9000)
    await expect(app.screen.getByText('没有加载出来')).toBeVisible()

    isThere = true
    // Half a minute passes at a stroke and nobody taps anything, so the app has to try again by
    // itself.
    await app.page.clock.fastForward(30_000)
    await expect(app.screen.getByRole('tab', { name: '购物车' })).toBeVisible()
  })
})

test('a browse task is counted down and reported once', async ({ app }) => {
  await app.open('/pages/about/about')
  // Stored from another page, so the countdown is already there when the custom page opens.
  await app.write('countdown', 2)
  const report = app.page.waitForRequest(request => request.url().includes('goods_browse'))
  await app.open('/pages/custom/custom?params=%7B%22template_id%22%3A801%7D')
  await expect(app.screen.getByText('盛夏鲜果节')).toBeVisible()
  await report
  await expect(app.screen.getByText(/^\dS$/)).toHaveCount(0)
})

test('the personal centre shows the user with fresh figures', async ({ app }) => {
  await app.open('/pages/mine/mine')
  await expect(app.screen.getByText('林小满')).toBeVisible()
  await expect(app.screen.getByText('1286.50')).toBeVisible()
  await app.screen.getByText('收货地址').tap()
  await app.isAt('/pages/address/list')
})
