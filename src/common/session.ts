import { $config } from './config'
import { renameCredits } from './credits'
import { events } from './events'
import { acceptLogin, declineLogin, mayAskForLogin } from './guest'
import type { Refused } from './http'
import { $http, forgetRequests, keepSession, wantedFor } from './http'
import { currentPath, goLogin } from './navigate'
import { endSession, forgetUser, forgetTab, store } from './store'
import { isLogin, userNo } from './user'
import { wait } from './wait'

/** Settings of the operator that no page of this app reads. */
const unread = [
  'screen', 'goods_style', 'no_login_prompt', 'page_not_found', 'personalization', 'pull_refresh', 'pull_up_loading',
  'server_error', 'network_failed',
]

/** Resolves with the first configuration of this start. */
export let $isResolve: () => void
export const $onLaunched = new Promise<void>(resolve => $isResolve = resolve)

/** What follows each new configuration. */
const followers: (() => void)[] = []
export const onConfiguration = (follow: () => void) => void followers.push(follow)

/** Those who wait for a session id. */
const waiting: (() => void)[] = []

/** Milliseconds after which nobody waits for a session any more. */
const patience = 8000

/** Also a question that hangs is given up after that: the next try asks anew. */
async function getSid(warning: boolean) {
  const answer = await Promise.race([$http.get('getCo_Sid', {}, { warning, gohome: false }), wait(patience)])
  if (answer?.code !== 200) return false
  store.set('uSid', answer.data.sid)
  waiting.splice(0).forEach(go => go())
  return true
}

async function getDefaultConfig(warning: boolean) {
  const sid = store.get('uSid')
  const answer = await $http.get('getCo_DefaultConfig', {}, { warning, gohome: false })
  if (answer?.code !== 200) {
    // A failing server is no reason to give a session up, nor is a late word on one that has ended by now.
    if (answer && wantedFor(answer) && sid === store.get('uSid')) endSession()
    return false
  }
  const config = { ...answer.data }
  unread.forEach(key => delete config[key])
  store.set('platformDefaultConfig', config)
  renameCredits(config)
  $isResolve()
  followers.forEach(follow => follow())
  return true
}

/** What `open` waits for ends at once. */
let hurry = () => {}
const hurried = () => new Promise<'hurried'>(resolve => hurry = () => resolve('hurried'))

/** Tries until there are a session and its configuration, at growing intervals. */
async function open() {
  const forget = events.on('online', () => hurry())
  for (let ms = 1000, isFirst = true; ; ms = Math.min(ms * 2, 30_000), isFirst = false) {
    const isOpen = store.get('uSid') || await getSid(isFirst)
    // Meanwhile the session may end, and somebody need the next one.
    const outcome = isOpen ? await Promise.race([getDefaultConfig(isFirst), hurried()]) : false
    if (outcome === true && store.get('uSid')) return forget()
    if (!outcome) await Promise.race([wait(ms), hurried()])
  }
}

let opening: Promise<void> | undefined

/** Resolves once there is a session id. The configuration follows; both are asked for however long it takes. */
export function openSession() {
  const isOpen = Boolean(store.get('uSid'))
  if (!isOpen) hurry()
  opening ??= open().finally(() => opening = undefined)
  return isOpen ? Promise.resolve() : new Promise<void>(resolve => waiting.push(resolve))
}

const isLoginPage = ({ route }: { route?: string }) => route?.startsWith('pages/login/') ?? false

function isLoginOpen() {
  // #ifdef H5
  // Its file may still be on its way.
  if (location.hash.startsWith('#/pages/login/')) return true
  // #endif
  return getCurrentPages().some(isLoginPage)
}

/** Who waits for the end of the login that is open, or about to be. */
const waitingForLogin: ((isLoggedIn: boolean) => void)[] = []

async function openLogin({ sid, isQuestion, page }: Refused) {
  if (sid === store.get('uSid')) endSession()
  await openSession()
  // There he goes on in the new session.
  if (isLoginOpen()) return
  if (mayAskForLogin(page, isQuestion)) goLogin()
  // The page has gone meanwhile. The others ask for themselves.
  else waitingForLogin.splice(0).forEach(go => go(true))
}

let opensLogin: Promise<void> | undefined

keepSession({
  // A page that opens while the server is hard to reach gets its answers a little later; its user is told in the end.
  open: () => Promise.race([openSession(), wait(patience)]),
  toLogin(refused) {
    const { sid, isQuestion, page } = refused
    if (!mayAskForLogin(page, isQuestion)) return Promise.resolve(false)
    if (!opensLogin && !isLoginOpen()) {
      // An answer to a session that has ended meanwhile says nothing about the present one.
      if (sid !== store.get('uSid') && (isQuestion || isLogin())) return Promise.resolve(true)
      opensLogin = openLogin(refused).finally(() => opensLogin = undefined)
    }
    return new Promise(resolve => waitingForLogin.push(resolve))
  },
})

function forgetQuestions() {
  waitingForLogin.length = 0
  forgetRequests()
}

function endLogin(isLoggedIn = isLogin()) {
  if (isLoggedIn) acceptLogin()
  else declineLogin()
  waitingForLogin.splice(0).forEach(go => go(isLoggedIn))
}
// #ifdef APP-NVUE
// A natively drawn page has a copy of this file, and questions of its own.
events.on('userLeft', forgetQuestions)
events.on('loginLeft', endLogin)
// #endif

/** Nothing of the user before stays, nor of what he was at. */
function forgetFormer(forget: () => void) {
  forget()
  forgetQuestions()
  events.emit('userLeft')
}

/** The login page says that the user has left it, with a login or without. */
export function leaveLogin() {
  endLogin()
  events.emit('loginLeft')
}

/**
 * After a login: back to the page that asked for it. It and those under it stand there as they were left. Another user than
 * the one before begins at the home, and finds nothing of him.
 */
export function loginRedirect() {
  const former = store.get('formerUser')
  const isOther = former !== undefined && String(former) !== userNo()
  if (isOther) forgetFormer(forgetUser)
  const url = store.get('loginRedirect') ?? $config.homeUrl
  store.remove('loginRedirect')
  const pages = getCurrentPages()
  const under = isOther ? pages.length - 1 : pages.reverse().findIndex(page => !isLoginPage(page))
  if (!isOther && under === 0) {
    // He had left the login before its answer came, and stays where he is by now.
    leaveLogin()
    return
  }
  const isThere = !isOther && currentPath(under) === url
  const arrive = () => isThere || uni.reLaunch({ url })
  if (under < 1) {
    arrive()
    return
  }
  // #ifdef APP-PLUS
  uni.navigateBack({ delta: under, success: arrive })
  // #endif
  // #ifdef H5
  // The login's pages are left first, or the browser's Back would lead to them.
  addEventListener('popstate', arrive, { once: true })
  uni.navigateBack({ delta: under })
  // #endif
}

// #ifdef H5
// In another tab the user has logged out, or another one has logged in: his number goes with him.
addEventListener('storage', ({ key, newValue }) => {
  if (key !== 'formerUser' || newValue !== null) return
  forgetFormer(forgetTab)
  uni.reLaunch({ url: $config.homeUrl })
})
// #endif
