import { expect, test } from './support/app'

test('two wheels that are turned one right after the other can be confirmed', async ({ app }) => {
  const client = await app.page.context().newCDPSession(app.page)
  /** A finger pushes a wheel up: so far, at each drawing of the screen. */
  async function push(x: number, y: number, far: number, steps: number) {
    for (let step = 0; step <= steps; step++) {
      await client.send('Input.dispatchTouchEvent', { type: step ? 'touchMove' : 'touchStart', touchPoints: [{ x, y: y - far * step / steps }] })
      await app.page.evaluate(() => new Promise(requestAnimationFrame))
    }
    await client.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }

  await app.open('/recharge/electricity/index')
  await app.screen.getByText('请选择城市').tap()
  const confirm = app.screen.getByRole('dialog').getByText('确定')
  // The sheet has come up.
  await confirm.tap({ trial: true })
  const columns = await app.screen.locator('uni-picker-view-column').all()
  const [[x, y], [besideX]] = await Promise.all(columns.map(async (column) => {
    const box = await column.boundingBox()
    return [box!.x + box!.width / 2, box!.y + box!.height / 2]
  }))
  await push(x, y + 40, 100, 6)
  // The other province takes the cities away under the finger.
  await push(besideX, y + 40, 40, 40)

  await expect(confirm).not.toHaveClass(/off/)
  await confirm.tap()
  await expect(app.screen.getByText('请选择城市')).toBeHidden()
})
