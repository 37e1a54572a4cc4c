/** Fetches a file for the user: a phone shows it, a browser saves it. Answers the server's HTTP status; nothing when it wasn't reached. */
export async function downloadFile(url: string, name: string) {
  const answer = await new Promise<UniApp.DownloadSuccessData | undefined>((resolve) => {
    uni.downloadFile({ url, success: resolve, fail: () => resolve(undefined) })
  })
  if (answer?.statusCode !== 200) return answer?.statusCode
  // #ifdef APP-PLUS
  uni.openDocument({ filePath: answer.tempFilePath, showMenu: true, fail: () => {} })
  // #endif
  // #ifdef H5
  const link = document.createElement('a')
  link.href = answer.tempFilePath
  link.download = name
  link.click()
  // #endif
  return answer.statusCode
}
