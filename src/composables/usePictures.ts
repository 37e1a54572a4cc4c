import { ref } from 'vue'
import { hideLoad, showLoad, showToast } from '@/common/feedback'
import type { UploadOptions } from '@/common/http'
import { $http } from '@/common/http'
import { allowCamera } from '@/common/platform/permission'

type Source = ('album' | 'camera')[]

/** The platform also calls it a failure when the user chooses nothing. Without a reason he has closed the sheet. */
const isCancelled = ({ errMsg = '' }: { errMsg?: string }) => /:fail\s*$|cancel|取消/i.test(errMsg)

// #ifdef H5
/**
 * Older browsers don't tell when their album is closed without a choice. Who taps the page again, and has no picture two seconds later,
 * has made none. While the album is open it has the focus.
 */
function whenBack(act: () => void) {
  const watch = () =>
    addEventListener('pointerdown', () => setTimeout(() => document.hasFocus() ? act() : watch(), 2000), { once: true })
  setTimeout(watch, 1000)
}
// #endif

/** Lets the user take or choose pictures; gives their places on the phone, none when it was cancelled or isn't allowed. */
export async function pickPictures(count = 1, source: Source = ['album', 'camera']) {
  const hasCamera = source.includes('camera') && await allowCamera('打开相册')
  // He has gone to the phone's settings to allow it.
  if (hasCamera === undefined) return []
  const sourceType = source.filter(one => one === 'album' || hasCamera)
  return new Promise<string[]>((resolve) => {
    uni.chooseImage({
      count,
      sizeType: ['compressed'],
      sourceType,
      // Some phones hand over more than was asked for.
      success: ({ tempFilePaths }) => resolve([tempFilePaths].flat().slice(0, count)),
      fail: (problem) => {
        if (!isCancelled(problem)) showToast('选择图片失败')
        resolve([])
      },
    })
    // #ifdef H5
    whenBack(() => resolve([]))
    // #endif
  })
}

async function uploadPicture(path: string, options?: UploadOptions) {
  const answer = await $http.upload(path, 'file', 'image', options)
  return answer?.code === 200 && answer.data?.url || undefined
}

/** One picture for a field of its own: picked, uploaded, and given as its address; `undefined` when there is none. */
export async function takePicture(options?: UploadOptions, source?: Source) {
  const [path] = await pickPictures(1, source)
  if (!path) return undefined
  showLoad('图片上传..')
  const answer = await $http.upload(path, 'file', 'image', options)
  hideLoad()
  if (answer?.code === 200 && answer.data?.url) return answer.data.url
  showToast(answer?.code !== 200 && answer?.msg || '图片上传失败')
  return undefined
}

export interface Picture {
  /** Where it is shown from: the phone, or the server for one that was uploaded earlier. */
  src: string
  /** Its address on the server, once it is there. */
  url?: string
}

export interface PicturesOptions {
  /** How many there may be. */
  max?: number
  /** Pictures that are on the server already, for a form that is filled in again. */
  urls?: string[]
  source?: Source
  /** Upload as soon as they are picked; those that fail don't enter the list. Else `upload` sends them with the form. */
  atOnce?: boolean
  /** How they are sent. */
  options?: UploadOptions
  /** A page's own words: an upload runs, none of a pick could be uploaded, a picture can't be shown. */
  texts?: { uploading?: string, failed?: string, unseen?: string }
}

/** Pictures of a form. `<q-pictures :pictures="pictures" />` shows and edits them. */
export interface Pictures {
  list: Picture[]
  readonly max: number
  readonly uploading: boolean
  /** Opens the album or the camera. */
  pick: () => Promise<void>
  remove: (index: number) => void
  preview: (index: number) => void
  /**
   * Uploads what isn't on the server yet. Gives all addresses in the order of the pictures, or `undefined` when one of
   * them failed, after a toast; the next try sends only what is missing.
   */
  upload: () => Promise<string[] | undefined>
}

export function usePictures({ max = 9, urls = [], source, atOnce = false, options, texts = {} }: PicturesOptions = {}): Pictures {
  const list = ref<Picture[]>(urls.map(url => ({ src: url, url })))
  const uploading = ref(false)

  /** Answers how many failed. */
  async function send(pictures: Picture[]) {
    const missing = pictures.filter(({ url }) => !url)
    if (!missing.length) return 0
    uploading.value = true
    showLoad(texts.uploading ?? '图片上传..')
    await Promise.all(missing.map(async picture => picture.url = await uploadPicture(picture.src, options)))
    hideLoad()
    uploading.value = false
    return missing.filter(({ url }) => !url).length
  }

  async function pick() {
    const picked = (await pickPictures(max - list.value.length, source)).map((src): Picture => ({ src }))
    if (atOnce) {
      const failed = await send(picked)
      if (failed) showToast(failed === picked.length && texts.failed || `${failed}张上传失败`)
    }
    // Another pick may have filled the list meanwhile.
    list.value.push(...picked.filter(({ url }) => url || !atOnce).slice(0, max - list.value.length))
  }

  async function upload() {
    if (uploading.value) return undefined
    const pictures = [...list.value]
    if (!await send(pictures)) return pictures.map(({ url }) => url ?? '')
    showToast('图片上传失败')
    return undefined
  }

  return {
    get list() { return list.value },
    set list(pictures) { list.value = pictures },
    max,
    get uploading() { return uploading.value },
    pick,
    remove: index => void list.value.splice(index, 1),
    preview: index =>
      uni.previewImage({ urls: list.value.map(({ src }) => src), current: index, fail: () => texts.unseen && showToast(texts.unseen) }),
    upload,
  }
}
