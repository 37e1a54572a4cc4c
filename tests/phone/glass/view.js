// Runs in a page's web view before the framework: the part of a phone's services that pages use without the app's script.
{
  const { id, os, statusBar, style } = JSON.parse(window.name)
  const { ask, download, keep, layOver, service, tellApp } = top

  const insets = { top: statusBar, right: 0, bottom: 0, left: 0, deviceBottom: 0 }
  const current = service({
    id: String(id),
    getStyle: () => ({ width: innerWidth, locale: 'zh-CN', ...style }),
    // The app draws the heads of its pages itself.
    getTitleNView: () => undefined,
    append: laid => laid.put(),
    remove: laid => laid.close(),
  })

  const bytesOf = base64 => Uint8Array.from(atob(base64), letter => letter.charCodeAt(0))
  const folder = path => ({
    getDirectory: (name, _, done) => done(folder(`${path}/${name}`)),
    getFile: (name, _, done) => done({
      createWriter: done => done(service({
        async writeAsBinary(base64) {
          await keep(new Blob([bytesOf(base64)], { type: 'image/png' }), `${path}/${name}`)
          this.onwrite()
        },
      })),
    }),
  })

  /** Both wheels answer with what they were opened at. */
  const pick = async (done, fail, { title = '', time, date } = {}) => {
    const answer = await ask({ title, actions: [{ name: '完成', value: 'now' }] })
    if (answer) done({ date: time ?? date ?? new Date() })
    else fail({})
  }

  window.plus = service({
    os: { name: os, version: '10', language: 'zh-CN' },
    screen: service({ scale: 2, getCurrentSize: () => ({ resolutionWidth: innerWidth, resolutionHeight: innerHeight }) }),
    navigator: service({ isImmersedStatusbar: () => true, getStatusbarHeight: () => statusBar, getSafeAreaInsets: () => insets, getUIStyle: () => 'light', getOrientation: () => 0 }),
    io: service({ convertLocalFileSystemURL: path => path.replace(/^\/?/, '/'), resolveLocalFileSystemURL: (path, done) => done(folder(path.replace(/^\//, ''))) }),
    downloader: service({
      createDownload: (url, _, done) => ({ start: () => download(url).then(({ file, status }) => done({ filename: file }, status)) }),
    }),
    nativeUI: service({ pickTime: pick, pickDate: pick }),
    maps: service({
      create: (_, style) => layOver(id, 'map', style),
      Point: function (longitude, latitude) { Object.assign(this, { longitude, latitude }) },
    }),
    video: service({ createVideoPlayer: (_, style) => layOver(id, 'video', style) }),
    webview: service({
      currentWebview: () => current,
      create: (url, _, style) => {
        // It stays empty, but the operator learns that his page was opened.
        if (url.includes('/demo/web/')) void fetch(url)
        return layOver(id, url, style)
      },
      postMessageToUniNView: data => tellApp({ data }),
    }),
  })

  // In a frame the margins of an observer count only if it watches from the document.
  window.IntersectionObserver = class extends IntersectionObserver {
    constructor(act, options = {}) {
      super(act, { ...options, root: options.root ?? document })
    }
  }

  window.hear = (code) => {
    try {
      (0, eval)(code)
    }
    catch (problem) {
      tellApp({ view: String(id), problem: problem.stack })
    }
  }
}
