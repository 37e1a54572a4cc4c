import { computed, ref } from 'vue'
import { showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { requestPermission } from '@/common/platform/permission'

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
  source?: ('album' | 'camera')[]
}

/** Pictures of a form. `<q-pictures :pictures="pictures" />` shows and edits them. */
export interface Pictures {
  list: Picture[]
  readonly max: number
  readonly uploading: boolean
  /** Of all pictures together, from 0 to 1. */
  readonly progress: number
  /** Opens the album or the camera. */
  pick: () => Promise<void>
  remove: (index: number) => void
  preview: (index: number) => void
  /**
   * Uploads what isn't on the server yet. Gives the addresses in the order of the pictures, or `undefined` when one of
   * them failed, after a toast; the next try sends only what is missing.
   */
  upload: () => Promise<string[] | undefined>
}

export function usePictures({ max = 9, urls = [], source = ['album', 'camera'] }: PicturesOptions = {}): Pictures {
  const list = ref<Picture[]>(urls.map(url => ({ src: url, url })))
  const uploading = ref(false)
  const progress = computed(() => list.value.length ? list.value.filter(({ url }) => url).length / list.value.length : 0)

  async function pick() {
    const permission = await requestPermission('android.permission.CAMERA')
    if (permission !== 1) {
      showToast(permission === 0 ? '请打开相机权限' : '相机权限已被拒绝')
      return
    }
    await new Promise<void>(resolve => uni.chooseImage({
      count: max - list.value.length,
      sizeType: ['compressed'],
      sourceType: source,
      success: ({ tempFilePaths }) => {
        const paths = [tempFilePaths].flat()
        list.value.push(...paths.slice(0, max - list.value.length).map(src => ({ src })))
      },
      complete: () => resolve(),
    }))
  }

  async function send(picture: Picture) {
    if (picture.url) return true
    const answer = await $http.upload(picture.src, 'file', 'image')
    if (answer?.code === 200) picture.url = answer.data?.url
    return Boolean(picture.url)
  }

  async function upload() {
    if (uploading.value) return undefined
    uploading.value = true
    const pictures = [...list.value]
    const sent = await Promise.all(pictures.map(send))
    uploading.value = false
    if (sent.every(Boolean)) return pictures.map(({ url }) => url ?? '')
    showToast('图片上传失败')
    return undefined
  }

  return {
    get list() { return list.value },
    set list(pictures) { list.value = pictures },
    max,
    get uploading() { return uploading.value },
    get progress() { return progress.value },
    pick,
    remove: index => void list.value.splice(index, 1),
    preview: index => uni.previewImage({ urls: list.value.map(({ src }) => src), current: index }),
    upload,
  }
}
