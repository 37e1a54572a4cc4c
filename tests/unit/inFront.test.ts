import { expect, test } from 'vitest'
import { useInFront } from '@/composables/useInFront'
import { openPage } from './support/page'

test('what belongs to a page waits while another covers it, and ends with it', async () => {
  const { result: inFront, tell, close } = openPage(useInFront)
  expect(await inFront()).toBe(true)

  await tell('onHide')
  const steps: boolean[] = []
  const step = inFront().then(isInFront => steps.push(isInFront))
  await Promise.resolve()
  expect(steps).toEqual([])
  await tell('onShow')
  await step
  expect(steps).toEqual([true])

  await tell('onHide')
  const late = inFront()
  close()
  expect([await late, await inFront()]).toEqual([false, false])
})
