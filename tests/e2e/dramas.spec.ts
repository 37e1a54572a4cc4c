/*
 * Follows rewards that are earned by watching a video, in the short dramas and in the group's red
 * envelopes. The same button closes a video early or after its end, so watchVideo waits for the
 * end and leaveVideo doesn't; tests use the pair to tell a reward from a refusal. Points and
 * unlocked episodes are then checked on the pages that show them, some of them opened anew.
 */
import type { App } from './support/app'
import { expect, test } from './support/app'

const leaveVideo = (app: App) => app.page.getByRole('button', { name: '关闭视频' }).click()

async function watchVideo(app: App) {
  // The text has to be there before the video is closed. Closing it sooner counts as giving up,
  // and nothing is unlocked or paid.
  await expect(app.page.getByRole('dialog', { name: '激励视频' })).toContainText('已看完')
  await leaveVideo(app)
}

const withoutPlugin = 'A phone shows dramas by a plugin, which the tests\' build hasn\'t'

test('a drama is found, three episodes are free, and the fourth is unlocked by a video that was watched to its end', async ({ app, onPhone }) => {
  test.skip(onPhone, withoutPlugin)
  await app.open('/task/shortPlay/index')
  await expect(app.screen).toContainText('可领50多积分')
  await app.screen.getByRole('button', { name: '搜索短剧' }).click()
  await app.isAt('/task/shortPlay/dramaSearchDark')
  await app.screen.locator('input').fill('没有这部')
  await app.screen.getByText('搜索', { exact: true }).click()
  await expect(app.screen).toContainText('关键词"没有这部"没有找到相关数据~')
  await app.screen.locator('input').fill('山狐')
  await app.screen.getByText('搜索', { exact: true }).click()
  await app.screen.getByRole('button', { name: '云渡山狐' }).click()
  await app.isAt('/task/shortPlay/detailsDramas')
  // The stored value is a JSON string with the latest search first, although 没有这部 was looked for
  // before 山狐.
  expect(await app.read('historyLog')).toBe('["山狐","没有这部"]')

  const choose = async (episode: number) => {
    await app.screen.getByText('选集').click()
    await app.screen.getByRole('button', { name: `第${episode}集` }).click()
  }
  // With the first episode, these make up the three free ones, so the lock must not show before
  // the fourth.
  for (const episode of [2, 3]) {
    await choose(episode)
    await expect(app.screen).not.toContainText('本集需要解锁')
  }
  await choose(4)
  const unlock = app.screen.getByText('看视频解锁第4集')
  await unlock.click()
  // Closed without waiting for the end: the toast says that unlocking failed, and the offer stays
  // for a second try.
  await leaveVideo(app)
  await expect(app.toast).toContainText('中途退出,解锁失败')
  await expect(unlock).toBeVisible()

  // The episode opens whatever becomes of the report; a lost one is sent again for the reward, without another video.
  await app.fail({ mode: 'lose', only: ['postMv_finishAd'], times: 1 })
  await unlock.click()
  await watchVideo(app)
  await expect(unlock).toBeHidden()
  // Sends the lost report again. No video is watched after this, so the reward seen further down
  // rests on the retry.
  await app.page.getByText('重试').click()

  await app.open('/task/shortPlay/index')
  await expect(app.screen).toContainText('继续看')
  await app.screen.getByText('更多').click()
  await expect(app.screen).toContainText('看到第4集')
  await app.open('/task/shortPlay/record')
  await expect(app.screen.locator('.card').first()).toContainText('奖励：50积分')
  // Two videos were begun above, one left early and one watched. The record keeps both outcomes
  // apart, the paid one on the first card and one still waiting on the second.
  await expect(app.screen.locator('.card').nth(1)).toContainText('待回调')
})

test('what keeps the dramas closed is told, and can be tried again', async ({ app, onPhone }) => {
  test.skip(onPhone, withoutPlugin)
  await app.fail({ mode: 'refuse', only: ['getMv_getConfig'] })
  await app.open('/task/shortPlay/index')
  await expect(app.screen.getByRole('dialog')).toContainText('短剧配置加载失败')
  // Lifts the refusal, without which the retry would run into the same error.
  await app.fail({ mode: 'well' })
  await app.screen.getByText('重试').click()
  await expect(app.screen).toContainText('长灯照归人')
})

test.describe('a guest', () => {
  test.use({ guest: true })

  test('sees the dramas as soon as he has logged in for them', async ({ app, onPhone }) => {
    test.skip(onPhone, withoutPlugin)
    await app.open('/task/shortPlay/index')
    await app.screen.getByText('我已登录').click()
    await app.isAt('/pages/login/login')
    await app.logIn()
    // The login has to lead back to the page that asked for it, not to the home.
    await app.isAt('/task/shortPlay/index')
    await expect(app.screen).toContainText('长灯照归人')
  })
})

test('an envelope of the group pays for a video, once, and the treasure box for another', async ({ app }) => {
  await app.demo({ boxWait: 1 })
  await app.open('/task/redEnvelope/index')
  const figure = app.screen.locator('.figure')
  // The starting figure is awaited first, because the sums below build on it: 3260 and 8 make
  // 3268, and the box later adds 20 to reach 3288.
  await expect(figure).toHaveText('3260')
  await app.screen.getByRole('button', { name: '视频红包' }).click({ timeout: 20000 })
  await watchVideo(app)
  await expect(app.toast).toContainText('恭喜获得8积分')
  await expect(figure).toHaveText('3268')
  await app.screen.getByRole('button', { name: '过期红包' }).first().click()
  await expect(app.toast).toContainText('该红包已过期~')

  await app.screen.getByText('领取百宝箱').click()
  // Giving up pays nothing. If it did, the figure after the second try would be higher than 3288.
  await leaveVideo(app)
  await expect(app.toast).toContainText('中途退出，领取失败')
  await app.screen.getByText('领取百宝箱').click()
  await watchVideo(app)
  await expect(figure).toHaveText('3288')
  // The wait runs while the test does, so a clock that starts at 03:00 may already show 02:59.
  await expect(app.screen).toContainText(/0[23]:\d\d后领取/)
})
