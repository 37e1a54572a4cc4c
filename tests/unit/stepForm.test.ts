import { reactive } from 'vue'
import { expect, test } from 'vitest'
import { useStepForm } from '@/composables/useStepForm'
import { emptyRecord, pick, takeOver } from '@/o2o/merchant/papers'
import { phone } from './support/phone'

const settled = () => new Promise(resolve => setTimeout(resolve))

test('a new picture brings its own data; what the user has typed for the same paper stays', async () => {
  const record = reactive({ card: '', name: '', number: '', until: '' as string | number })
  const form = useStepForm(record, [{
    parts: [{
      fields: [{
        name: 'card', label: '', kind: 'picture', document: 'IdCard',
        into: ({ name, idNumber, to }) => ({ name, number: idNumber, until: to }),
      }],
    }],
  }])
  const [card] = form.steps[0].parts[0].fields

  async function read(url: string, found: object, meanwhile = () => {}) {
    form.write({ card: url })
    const reading = form.read(url, card)
    meanwhile()
    phone.requests.at(-1)?.succeed(found)
    await reading
    await settled()
  }

  form.write({ name: '方建' })
  await read('first', { name: '方建国', idNumber: '33' })
  expect(record).toMatchObject({ name: '方建', number: '33' })

  const second = { name: '林小满', idNumber: '34', validPeriod: '2015.03.08-长期' }
  await read('second', second, () => form.write({ name: '林小滿' }))
  expect(record).toMatchObject({ name: '林小滿', number: '34', until: -1 })

  // The same paper once more, then somebody else's.
  form.write({ number: '35' })
  await read('third', second)
  expect(record).toMatchObject({ name: '林小滿', number: '35' })
  await read('fourth', { idNumber: '36' })
  expect(record).toMatchObject({ name: '', number: '36' })

  await read('fifth', { name: '王一' }, () => form.write({ card: 'sixth' }))
  expect(record.name).toBe('')
})

test('a step is checked in the order of its ranks, and left only once it is saved', async () => {
  const record = reactive({ name: '', phone: '', licence: '' })
  let isSaved = false
  const form = useStepForm(record, [
    {
      parts: [{
        fields: [
          { name: 'phone', label: '', missing: '请填写手机号', rank: 2 },
          { name: 'name', label: '', missing: '请填写姓名', rank: 1 },
          { name: 'licence', label: '', missing: '请上传营业执照', optional: () => true },
        ],
      }],
      save: () => isSaved,
    },
    { parts: [] },
  ])
  await form.next()
  record.name = '林小满'
  await form.next()
  record.phone = '13800000000'
  expect(phone.toasts).toEqual(['请填写姓名', '请填写手机号'])

  await form.next()
  expect(form.at).toBe(0)
  isSaved = true
  await form.next()
  expect(form.at).toBe(1)
})

test('nobody types a capital behind a 0, and none is sent as 0', () => {
  const record = emptyRecord()
  takeOver(record, { reg_capital: 0, settle_type: 0 })
  expect(record).toMatchObject({ reg_capital: '', settle_type: 1 })
  expect(pick(record, ['reg_capital'])).toEqual({ reg_capital: 0 })
})
