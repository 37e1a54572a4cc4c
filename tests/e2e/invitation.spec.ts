/*
 * Saves the invitation poster as a download and reads its code back in the browser with jsQR, to
 * learn the size of the picture, the text of the code and where it lies.
 */
import type jsQR from 'jsqr'
import { expect, test } from './support/app'

// A phone has more than one pixel for each of the page's.
test.use({ deviceScaleFactor: 2 })

test('a scanner reads the saved poster', { tag: '@phone' }, async ({ app, page }) => {
  await app.open('/pages/mine/share')
  await app.screen.getByText('生成海报').tap()
  const save = app.screen.getByText('保存到相册')
  // Saving is possible only once the poster is drawn; until then the button has the class off.
  await expect(save).not.toHaveClass(/off/)
  const saving = page.waitForEvent('download')
  await save.tap()
  await expect(app.toast).toContainText('保存成功')

  await page.addScriptTag({ path: 'node_modules/jsqr/dist/jsQR.js' })
  const code = await page.evaluate(async (address) => {
    const picture = new Image()
    picture.src = address
    await picture.decode()
    const { naturalWidth: width, naturalHeight: height } = picture
    const context = new OffscreenCanvas(width, height).getContext('2d')
    context?.drawImage(picture, 0, 0)
    const pixels = context?.getImageData(0, 0, width, height).data
    const scan = (window as unknown as { jsQR: typeof jsQR }).jsQR
    const found = pixels && scan(pixels, width, height)
    return { width, height, text: found?.data, left: found?.location.topLeftCorner.x, right: found?.location.topRightCorner.x }
  }, (await saving).url())

  // The picture keeps its size in pixels although the device has two for each of the page's.
  expect([code.width, code.height]).toEqual([750, 1334])
  expect(code.text).toMatch(/incode=8K2P$/)
  // In the middle, 250 wide with its light border.
  expect((Number(code.left) + Number(code.right)) / 2).toBeCloseTo(375, -1)
  // Corners at 265 and 483, for example, have their middle at 374, within the 5 that a precision
  // of -1 allows, and are 218 apart.
  expect(Number(code.right) - Number(code.left)).toBeGreaterThan(200)
})
