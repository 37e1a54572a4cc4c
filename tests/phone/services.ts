import type { Phone } from './phone'
import type { Question } from './screen'

// A phone's services, as far as the app and its framework ask for them. What shows a page of its own on a phone
// is asked on the screen in the words of the browser's stand-ins, so that a journey finds it in both.

/** What isn't told here can be called, and does nothing. */
export function service<Known extends object>(known: Known = {} as Known): Known {
  return new Proxy(function () {}, {
    construct: () => service(),
    apply: () => service(),
    get: (_, key): unknown => key in known || typeof key === 'symbol' ? Reflect.get(known, key) : key === 'then' || key === 'toJSON' ? undefined : service(),
    set: (_, key, value) => Reflect.set(known, key, value),
  }) as object as Known
}

type Done<Answer = object> = (answer: Answer) => void
type Listener = (event: object) => void
interface Button {
  title: string
}

const places = [
  { name: '江南春晓', address: '浙江省杭州市滨江区长河街道江南大道588号', latitude: 30.2084, longitude: 120.212 },
  { name: '西湖', address: '浙江省杭州市西湖区龙井路1号', latitude: 30.2421, longitude: 120.1488 },
  { name: '人民广场', address: '上海市黄浦区人民大道185号', latitude: 31.2303, longitude: 121.4737 },
]

/** `plus`, which the app's script finds on a phone. */
export function servicesOf(phone: Phone) {
  const { screen, storage, os, statusBar } = phone
  const insets = { top: statusBar, right: 0, bottom: 0, left: 0, deviceBottom: 0 }
  const { width, height } = screen.page.viewportSize() ?? { width: 390, height: 844 }
  const size = { resolutionWidth: width, resolutionHeight: height }

  const request = (url: string, given: object) => screen.ask<{ ok: boolean, status: number, data: string }>('request', new URL(url, phone.operator).href, given)

  /** Another app comes in front, and the user is back when what he did there is done. */
  const askAway = async <Answer>(question: Question, act: (choice: string | number | undefined) => Answer | Promise<Answer>) => {
    phone.fire('pause')
    const answer = await act(await screen.question(question))
    phone.fire('resume')
    return answer
  }

  const pay = async ({ id }: { id: string }, order: unknown, done: Done = () => {}, fail: Done = () => {}) => {
    const isPaid = await askAway({ title: id === 'alipay' ? '支付宝' : '微信支付', actions: [{ name: '支付', value: 'pay' }] }, async (choice) => {
      if (choice !== 'pay') return false
      const { data } = await request('/demo/pay', { method: 'POST', body: JSON.stringify({ order }) })
      return (JSON.parse(data) as { paid?: boolean }).paid
    })
    // Without a word it never answers.
    if (isPaid) done({})
    else if (isPaid === false) fail({ code: -100, message: '用户取消' })
  }

  // A browser's stand-ins are told the same by the same keys.
  const position = () => {
    // An iPhone asks by itself.
    if (os === 'iOS' && permission() !== 1) return undefined
    const [latitude, longitude] = (storage.get('phone:position') ?? '30.2084,120.2120').split(',').map(Number)
    return longitude === undefined ? undefined : { latitude, longitude }
  }
  const permission = () => Number(storage.get('phone:permissions') ?? 1)
  const hasWeChat = () => storage.get('phone:weChat') !== 'off'

  const upload = (url: string, _: object, done: (task: object, status: number) => void) => {
    const headers: Record<string, string> = {}
    const fields: Record<string, string> = {}
    const files: object[] = []
    const task = service({
      responseText: '',
      setRequestHeader: (name: string, value: string) => {
        // The form names its own, with the border between its parts.
        if (!/^content-type$/i.test(name)) headers[name] = value
      },
      addData: (name: string, value: string) => fields[name] = value,
      addFile: (path: string, { key }: { key: string }) => files.push({ key, path }),
      start: async () => {
        const { status, data } = await request(url, { method: 'POST', headers, fields, files }).catch(() => ({ status: 0, data: '' }))
        task.responseText = data
        done(task, status)
      },
    })
    return task
  }

  const download = (url: string, _: object, done: (task: object, status: number) => void) => {
    const task = service({
      filename: '',
      start: async () => {
        const { file, status } = await screen.ask<{ file: string, status: number }>('download', new URL(url, phone.operator).href).catch(() => ({ file: '', status: 0 }))
        task.filename = file
        done(task, status)
      },
    })
    return task
  }

  const plus = service({
    os: { name: os, version: '10', language: 'zh-CN', vendor: 'demo' },
    device: service({ vendor: 'demo', model: 'demo', uuid: 'demo' }),
    screen: service({ scale: 2, ...size, getCurrentSize: () => size }),
    navigator: service({
      isImmersedStatusbar: () => true, getStatusbarHeight: () => statusBar, getSafeAreaInsets: () => insets,
      getStatusBarStyle: () => phone.clock, setStatusBarStyle: (style: string) => phone.clock = style, getUIStyle: () => 'light', getOrientation: () => 0,
    }),
    networkinfo: { getCurrentType: () => 3, CONNECTION_NONE: 1 },
    runtime: service({
      arguments: '', version: '1.0.9', appid: 'demo',
      openURL: async (address: string, fail?: Done) => {
        // No other app is installed than Alipay.
        const [, code] = /^alipays?:.*[?&]qrcode=(.+)/.exec(address) ?? []
        if (!code) return setTimeout(() => fail?.({ code: -1, message: '未安装' }))
        return pay({ id: 'alipay' }, code)
      },
    }),
    webview: service({
      create: phone.openView, getWebviewById: phone.viewOf, getLaunchWebview: () => phone.viewOf('1'), currentWebview: () => phone.viewOf('1'), all: phone.allViews,
      getTopWebview: () => phone.allViews().at(-1),
    }),
    storage: service({
      getItem: (key: string) => storage.get(key) ?? null,
      setItem: (key: string, value: string) => storage.set(key, value),
      removeItem: (key: string) => storage.delete(key),
      getItemAsync: (key: string, done: Done, fail: Done) => setTimeout(() => storage.has(key) ? done({ data: storage.get(key) }) : fail({ code: -10 })),
      setItemAsync: (key: string, value: string, done: Done) => setTimeout(done, 0, storage.set(key, value)),
      removeItemAsync: (key: string, done: Done) => setTimeout(done, 0, storage.delete(key)),
      clear: () => storage.clear(),
      clearAsync: (done: Done) => setTimeout(done, 0, storage.clear()),
      getLength: () => storage.size,
      key: (at: number) => [...storage.keys()][at],
    }),
    io: service({
      convertLocalFileSystemURL: (path: string) => path.replace(/^\/?/, '/'),
      convertAbsoluteFileSystem: (path: string) => path,
      getFileInfo: ({ success }: { success: Done }) => setTimeout(() => success({ size: 1000 })),
      getImageInfo: async ({ src, success, fail }: { src: string, success: Done, fail: Done }) => {
        try {
          const path = /^https?:/.test(src) ? (await screen.ask<{ file: string }>('download', src)).file : src
          const { width, height } = await screen.ask<{ width: number, height: number }>('sizeOf', path)
          success({ width, height, path, type: 'png', orientation: 'up' })
        }
        catch (problem) {
          fail({ code: -1, message: String(problem) })
        }
      },
    }),
    downloader: service({ createDownload: download }),
    uploader: service({ createUpload: upload }),
    payment: service({
      getChannels: (done: Done) => setTimeout(() => done([{ id: 'alipay', serviceReady: true }, { id: 'wxpay', serviceReady: true }])),
      request: pay,
    }),
    share: service({
      getServices: (done: Done) => setTimeout(() => done([service({
        id: 'weixin',
        authenticated: true,
        nativeClient: hasWeChat(),
        send: (_: object, done: Done, fail: Done) => setTimeout(() => hasWeChat() ? done({}) : fail({ code: -8, message: '客户端未安装' })),
        launchMiniProgram: ({ id, path }: { id: string, path: string }) => void askAway({ title: '微信小程序', text: `${id}\n${path}`, actions: [{ name: '知道了' }] }, () => {}),
      })])),
    }),
    oauth: service({
      getServices: (done: Done) => setTimeout(() => done([service({
        id: 'weixin',
        logout: (done: Done) => done({}),
        authorize: async (done: Done, fail: Done) => {
          const choice = await askAway({ title: '微信', actions: [{ name: '允许', value: 'yes' }] }, choice => choice)
          if (storage.get('phone:weChat') === 'silent') return
          if (choice) done({ code: 'browser' })
          else fail({ code: -2, message: '用户取消' })
        },
      })])),
    }),
    geolocation: service({
      getCurrentPosition: (done: Done, fail: Done, { coordsType }: { coordsType?: string } = {}) => setTimeout(() => {
        const coords = position()
        if (coords) done({ coords, coordsType })
        else fail({ code: 2, message: '定位失败' })
      }),
    }),
    gallery: service({ save: (file: string, done: Done) => void screen.ask('saveToAlbum', file).then(() => done({})) }),
    android: service({
      invoke: (_: object, name: string) => name === 'checkSelfPermission' ? permission() === 1 ? 0 : -1 : undefined,
      requestPermissions: (names: string[], done: Done) => setTimeout(() => {
        phone.permissions.push(...names)
        const [granted, deniedPresent, deniedAlways] = [1, 0, -1].map(answer => permission() === answer ? names : [])
        done({ granted, deniedPresent, deniedAlways })
      }),
    }),
    nativeUI: service({
      toast: (text: string) => screen.say(text, 1500),
      closeToast: () => screen.say(''),
      showWaiting: (text = '') => {
        screen.say(`… ${text}`)
        return service({ close: () => screen.say('') })
      },
      closeWaiting: () => screen.say(''),
      alert: (text: string) => void screen.question({ text, cancel: '确定' }),
      confirm: async (text: string, done: Done, title: string, buttons: string[]) => {
        const index = await screen.question({ kind: 'uni-modal', title, text, cancel: '', actions: buttons.map((name, value) => ({ name, value })) })
        if (typeof index === 'number') done({ index })
      },
      actionSheet: async ({ title, buttons, cancel }: { title?: string, buttons: Button[], cancel?: string }, done: Done) => {
        done({ index: await screen.question({ title, cancel, actions: buttons.map(({ title }, at) => ({ name: title, value: at + 1 })) }) ?? 0 })
      },
    }),
    key: service({ addEventListener: (_: string, listener: () => void) => phone.backKey = listener }),
    globalEvent: service({ addEventListener: (event: string, listener: Listener) => phone.listenTo(event, listener) }),
  })

  const bar: { text?: string, icon?: string }[] = [{}, {}]
  let hasBar = true
  const drawBar = () => screen.order('bar', hasBar ? bar : [])
  const tabs = service({
    append: (_: object, done: Done) => {
      drawBar()
      done({ code: 0 })
    },
    onClick: (listener: (tab: { index: number }) => void) => phone.tapTab = index => listener({ index }),
    hideTabBar: () => {
      hasBar = false
      drawBar()
    },
    showTabBar: () => {
      hasBar = true
      drawBar()
    },
    setTabBarItem: ({ index, text, iconPath }: { index: number, text?: string, iconPath?: string }) => {
      bar[index] = { text, icon: iconPath?.replace(/^.*(?=\/_www\/)/, '') }
      drawBar()
    },
  })

  const modules: Record<string, object | undefined> = {
    'plus': service({
      getLanguage: () => 'zh-Hans',
      getRedirectInfo: () => phone.link,
      getAppState: () => 0,
      getAppAuthorizeSetting: () => ({ locationAuthorized: permission() === 1 ? 'authorized' : 'denied' }),
      getSystemInfoSync: () => ({ osName: os.toLowerCase(), osVersion: '10', deviceBrand: 'demo', deviceModel: 'demo', appVersion: '1.0.9' }),
    }),
    'uni-tabview': tabs,
    'stream': service({
      fetch: ({ url, method, headers, body }: { url: string, method: string, headers: object, body?: string }, done: Done) => {
        phone.requests.push(url.split('?')[0])
        phone.waiting++
        void request(url, { method, headers, body: method === 'GET' ? undefined : body })
          .catch((problem: Error) => ({ ok: false, status: -1, statusText: problem.message }))
          .then((answer) => {
            phone.waiting--
            done(answer)
          })
      },
    }),
    'clipboard': service({
      getString: (done: Done) => void screen.ask('pasted').then(data => done({ result: 'success', data })),
      setString: (text: string | { data: string }) => void screen.ask('copy', typeof text === 'string' ? text : text.data),
    }),
  }
  return { plus, requireModule: (name: string) => modules[name] ?? service() }
}

interface Options {
  success?: Done
  fail?: Done
  complete?: Done
}

/** Replaces functions of `uni` whose pages a phone draws with its own means. */
export function takeOver(uni: Record<string, unknown>, { screen }: Phone) {
  const answer = <Given>(name: string, act: (given: Given) => Promise<object | undefined>) => {
    uni[name] = async (options: Given & Options) => {
      const result = await act(options)
      if (result) options.success?.({ errMsg: `${name}:ok`, ...result })
      else options.fail?.({ errMsg: `${name}:fail cancel` })
      options.complete?.({})
    }
  }
  answer('scanCode', async () => {
    const result = await screen.question({ title: '扫一扫', input: '二维码的内容', actions: [{ name: '确定' }] })
    return result ? { result } : undefined
  })
  answer('chooseLocation', async () => {
    const name = await screen.question({ title: '在地图上选择位置', actions: places.map(({ name }) => ({ name, value: name })) })
    return places.find(place => place.name === name)
  })
  answer('openLocation', async ({ latitude, longitude }: { latitude: number, longitude: number }) => {
    await screen.question({ title: '地图', text: `纬度 ${latitude}，经度 ${longitude}` })
    return {}
  })
  answer('chooseImage', async ({ count = 9 }: { count?: number }) => {
    const files = (await screen.ask<string[]>('choose', count > 1)).slice(0, count)
    return files.length ? { tempFilePaths: files, tempFiles: files.map(path => ({ path, size: 1000 })) } : undefined
  })
  answer('chooseVideo', async () => {
    const [tempFilePath] = await screen.ask<string[]>('choose', false)
    return tempFilePath ? { tempFilePath, duration: 5, size: 1000, width: 320, height: 240 } : undefined
  })
  uni.createRewardedVideoAd = () => {
    let close: Done = () => {}
    return service({
      onLoad: (done: () => void) => setTimeout(done),
      onClose: (done: Done) => close = done,
      load: async () => {},
      show: async () => {
        close({ isEnded: await screen.ask('playAd') })
      },
    })
  }
}
