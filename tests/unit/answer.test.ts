import { expect, test } from 'vitest'
import { ref } from 'vue'
import { useAnswer } from '@/composables/useAnswer'
import { openPage } from './support/page'
import { phone } from './support/phone'

const settled = () => new Promise(resolve => setTimeout(resolve))

test('an old answer outlasts a lost one, but not as that to another question', async () => {
  const id = ref(1)
  const { result: { data, failed, load, restart } } = openPage(() => useAnswer('getAd_Info', { params: () => ({ id: id.value }) }))
  const ask = async (again: () => Promise<void>, isLost: boolean) => {
    void again()
    const before = data.value !== undefined
    if (isLost) phone.requests.at(-1)?.fail()
    else phone.requests.at(-1)?.succeed({ info: {} })
    await settled()
    return [before, data.value !== undefined, failed.value]
  }
  expect(await ask(load, false)).toEqual([false, true, false])
  expect(await ask(load, true)).toEqual([true, true, false])
  id.value = 2
  expect(await ask(load, true)).toEqual([true, false, true])
  expect(await ask(load, false)).toEqual([false, true, false])
  expect(await ask(restart, false)).toEqual([false, true, false])
})

test('an answer without a record has failed, but where that tells that there is none', async () => {
  const none = { check_status: -1 }
  const { result } = openPage(() => [useAnswer('getSanTf_applyXuan'), useAnswer('getSanTf_applyXuan', { none })])
  for (const [at, { data, failed, load }] of result.entries()) {
    void load()
    phone.requests.at(-1)?.succeed(null)
    await settled()
    expect([data.value, failed.value]).toEqual(at ? [none, false] : [undefined, true])
  }
})
