import { expect, test } from './support/app'

// A phone lays a player over everything: none may stand in a page that scrolls or swipes.
const pages = { 'a goods': '/pages/goods/goodsDetail?goodsId=301', 'a post': '/map/circle/details?id=102' }

for (const [name, route] of Object.entries(pages)) {
  test(`the video of ${name} stands in its page as a picture, and plays over it`, async ({ app }) => {
    await app.open(route)
    const players = app.screen.locator('uni-video')
    await expect(app.screen.getByLabel('播放视频')).toBeVisible()
    await expect(players).toHaveCount(0)
    await app.screen.getByLabel('播放视频').tap()
    await expect(app.screen.getByRole('dialog', { name: '视频' }).locator('uni-video')).toBeVisible()
    await app.screen.getByLabel('关闭').tap()
    await expect(players).toHaveCount(0)
  })
}
