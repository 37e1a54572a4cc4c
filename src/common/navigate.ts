import { $config } from './config'
import { showToast } from './feedback'
import { forgetTap, pageInFront } from './guest'
import type { Query } from './route'
import { readQuery, route } from './route'
import { store } from './store'
import { isLogin } from './user'

/**
 * How a route opens: on top of the page in front, as a tab, as the only page, in place of the one in front, as a web
 * address inside the app.
 */
export type JumpMode = 'push' | 'tab' | 'relaunch' | 'replace' | 'web'

const tabPages: string[] = [$config.homeUrl, $config.myUrl]

export const isTabPage = (url: string) => tabPages.includes(url.split('?')[0])

/** How often a page was opened or left by these functions. */
export let moves = 0

let latest = { move: '', time: 0 }

/** The phone's clock may have been set back since: hence `abs`. */
const isJustNow = () => Math.abs(Date.now() - latest.time) < 500

/** The second tap of a double tap, which would open a page twice or leave two. */
export function isRepeated(move: string) {
  const isSame = latest.move === move && isJustNow()
  latest = { move, time: Date.now() }
  return isSame
}

export function jumpTo(url: string, mode: JumpMode = 'push', success?: () => void) {
  forgetTap()
  if (isRepeated(`${mode} ${url}`)) return
  moves += 1
  // A route that isn't there opens nothing; without `fail` the platform would throw.
  const options = { url, success, fail: () => {} }
  switch (mode) {
    case 'push': return void uni.navigateTo(options)
    case 'tab': return void uni.switchTab(options)
    case 'relaunch': return void uni.reLaunch(options)
    case 'replace': return void uni.redirectTo(options)
    case 'web': return void uni.navigateTo({ ...options, url: route('/pages/webview/webview', { url }) })
  }
}

export const isAtLogin = () => currentPath().startsWith('/pages/login/')

/** Opens the login, which leads back to the page in front. */
export function goLogin() {
  // The second tap of a double tap finds the login in front.
  if (!isAtLogin()) store.set('loginRedirect', currentPath())
  jumpTo('/pages/login/login')
}

/** Whether this wants a login: `if (needsLogin()) return`. A guest is told so, and led there. */
export function needsLogin() {
  if (isLogin()) return false
  showToast('你还未登录')
  const page = currentPath()
  setTimeout(() => {
    // An earlier tap may have opened it, or the user may have left.
    if (currentPath() === page) goLogin()
  }, 1000)
  return true
}

/** `jumpTo` for users who are logged in; others are sent to the login page. */
export function jumpLoginTo(url: string, mode: JumpMode = 'push', success?: () => void) {
  if (!needsLogin()) jumpTo(url, mode, success)
}

/** Opens a route as what it is: a tab, or a page on top of this one. */
export function jumpLink(url: string) {
  jumpTo(url, isTabPage(url) ? 'tab' : 'push')
}

/**
 * Goes back to the previous page, or to the home where there is none. Called twice for the same page, it goes back once. With a `tap`,
 * as by `@tap="goBack"`, a double tap goes back once, though its second tap meets the page underneath.
 */
export function goBack(tap?: unknown) {
  const move = `back from ${pageInFront()}`
  if (isJustNow() && (tap ? latest.move.startsWith('back ') : latest.move === move)) return
  latest = { move, time: Date.now() }
  moves += 1
  if (getCurrentPages().length < 2) jumpTo($config.homeUrl, 'tab')
  // A page may refuse; without `fail` the platform would throw.
  else uni.navigateBack({ delta: 1, fail: () => {} })
}

/**
 * The route with its query by which the page in front can be opened again, or the page that lies `under` so many others. Empty where
 * there is none.
 */
export function currentPath(under = 0) {
  // Also read by the natively drawn pages, where older phones have no `at()`.
  const pages = getCurrentPages() as { $page?: { route: string, options?: Query } }[]
  const page = pages[pages.length - 1 - under] as typeof pages[number] | undefined
  return page?.$page ? route(`/${page.$page.route}`, readQuery(page.$page.options)) : ''
}
