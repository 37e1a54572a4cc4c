/*
 * Checks picking and uploading pictures by answering the phone's chooser and each upload by hand.
 * Uploads are read from the recorded calls in the order they were started, so a test can finish
 * them in another order or fail just one.
 */
import { expect, test } from 'vitest'
import { takePicture, usePictures } from '@/composables/usePictures'
import { phone } from './support/phone'

/**
 * Real timers are in use here: a timeout runs only after the promise callbacks already queued.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))

/** The uploads on their way, by the picture's path. */
function uploads() {
  return phone.calls.filter(({ name }) => name === 'uploadFile').map(({ args }) => args[0] as Required<UniApp.UploadFileOption>)
}

function answer({ filePath, success }: ReturnType<typeof uploads>[number], code = 200) {
  // The body is JSON text with a code of its own. Only that code varies; the HTTP status stays 200
  // even for a refusal.
  success({ data: JSON.stringify({ code, msg: '', data: { url: `https://${filePath}` } }), statusCode: 200, errMsg: '' })
}

async function picked(...paths: string[]) {
  const pictures = usePictures({ max: 3 })
  void pictures.pick()
  await settled()
  phone.asked('chooseImage').success({ tempFilePaths: paths, tempFiles: [], errMsg: '' } as never)
  await settled()
  return pictures
}

test('addresses come in the picked order, whichever upload ends first; more than fit are left out', async () => {
  const pictures = await picked('a', 'b', 'c', 'd')
  const urls = pictures.upload()
  // The answers arrive as c, b, a. The picture d exceeds the maximum of 3 and is never uploaded.
  uploads().reverse().forEach(upload => answer(upload))

  expect(await urls).toEqual(['https://a', 'https://b', 'https://c'])
})

test('one failure gives nothing; the next try sends only what is missing', async () => {
  const pictures = await picked('a', 'b')
  const first = pictures.upload()
  answer(uploads()[0])
  answer(uploads()[1], 500)
  expect(await first).toBeUndefined()
  expect(phone.toasts).toEqual(['图片上传失败'])

  const second = pictures.upload()
  // The first two calls belong to the failed try. The address of a was kept from it, so only b
  // goes out again.
  expect(uploads().slice(2).map(({ filePath }) => filePath)).toEqual(['b'])
  answer(uploads()[2])
  expect(await second).toEqual(['https://a', 'https://b'])
})

// A bare failure and a cancellation in either language stay silent; only a failure with a real
// reason brings a toast.
test.each([
  ['chooseImage:fail', []],
  ['chooseImage:fail User cancelled', []],
  ['chooseImage:fail 用户取消', []],
  ['chooseImage:fail 文件不存在', ['选择图片失败']],
])('%s: the user is told only what went wrong', async (errMsg, toasts) => {
  const url = takePicture()
  await settled()
  phone.asked('chooseImage').fail({ errMsg })
  expect(await url).toBeUndefined()
  expect(phone.toasts).toEqual(toasts)
})

test('a refused upload gives no address, even when the answer is no answer at all', async () => {
  const url = takePicture()
  await settled()
  phone.asked('chooseImage').success({ tempFilePaths: ['a'], tempFiles: [], errMsg: '' } as never)
  await settled()
  // The body is HTML and can't be parsed as JSON. That has to end as a failed upload, not as an
  // exception for the caller.
  uploads()[0].success({ data: '<html>502</html>', statusCode: 502, errMsg: '' })

  expect(await url).toBeUndefined()
  expect(phone.toasts).toEqual(['图片上传失败'])
})
