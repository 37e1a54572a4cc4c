import { hideLoad, showLoad, showToast } from '@/common/feedback'
import { saveToAlbum } from '@/common/platform/album'
import { wait } from '@/common/wait'

/** Saves pictures to the album, one after the other, up to the first that fails. */
export async function savePictures(pictures: string[] | undefined, none = '暂无图片') {
  if (!pictures?.length) {
    showToast(none)
    return
  }
  for (const [at, picture] of pictures.entries()) {
    // Albums and browsers drop pictures that come all at once.
    if (at) await wait(800)
    showLoad(`数量:${at + 1}/${pictures.length}`)
    const isSaved = await saveToAlbum(picture)
    if (isSaved) continue
    hideLoad()
    if (isSaved === false) showToast('图片保存失败')
    return
  }
  hideLoad()
  showToast('保存成功')
}
