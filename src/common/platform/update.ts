import { openApp } from './apps'

// #ifdef APP-PLUS
/** Answers the path of the file. Its name ends with ".apk", whatever the server calls it: the installer wants that. */
function download(url: string, tell: (percentage: number) => void) {
  return new Promise<string | undefined>((resolve) => {
    const task = plus.downloader.createDownload(url, { filename: '_doc/update/app.apk', timeout: 60 }, ({ filename }, status) => {
      resolve(status === 200 ? filename : undefined)
    })
    task.addEventListener('statechanged', ({ downloadedSize = 0, totalSize = 0 }) => {
      if (totalSize) tell(Math.floor(downloadedSize / totalSize * 100))
    })
    task.start()
  })
}
// #endif

/** Only over https nobody can exchange the update on its way. */
export const isSafeUpdate = (url: unknown) => typeof url === 'string' && /^https:\/\//i.test(url)

/**
 * Hands a new version of the app to the phone's own installer, which checks its signature; an iPhone opens its store.
 * Answers whether it got that far.
 */
export async function installUpdate(url: string, tell: (percentage: number) => void): Promise<boolean> {
  if (!isSafeUpdate(url)) return false
  // #ifdef APP-PLUS
  if (plus.os.name === 'iOS') return openApp(url)
  const file = await download(url, tell)
  if (!file) return false
  // The installer says nothing when its user gives up.
  tell(100)
  return new Promise(resolve => plus.runtime.install(file, {}, () => resolve(true), () => resolve(false)))
  // #endif
  // #ifdef H5
  tell(100)
  return openApp(url)
  // #endif
}
