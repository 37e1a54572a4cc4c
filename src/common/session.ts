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

const followers: (() => void)[] = []
/** Runs something after each new configuration. */
export const onConfiguration = (follow: () => void) => void followers.push(follow)

/** Those who wait for a session id. */
const waiting: (() => void)[] = []

/** Milliseconds that a request waits for a session. */
const patience = 8000

/** What hangs is given up, to be asked anew. Each try has longer than the one before: a slow server must get to answer. */
const tryToGet = <Name extends 'getCo_Sid' | 'getCo_DefaultConfig'>(name: Name, tries: number) =>
  Promise.race([$http.get(name, {}, { warning: tries === 1, gohome: false }), wait(patience * tries)])

async function getSid(tries: number) {
  const answer = await tryToGet('getCo_Sid', tries)
  if (answer?.code !== 200) return false
  store.set('uSid', answer.data.sid)
  waiting.splice(0).forEach(go => go())
  return true
}

async function getDefaultConfig(tries: number) {
  const sid = store.get('uSid')
  const answer = await tryToGet('getCo_DefaultConfig', tries)
  if (answer?.code !== 200) {
    // Only where the server doesn't know the present session: one that merely fails still knows it.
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

/** Makes `open` try again at once, whatever it is waiting for. */
let hurry = () => {}
const hurried = () => new Promise<'hurried'>(resolve => hurry = () => resolve('hurried'))

/** Tries until there are a session and its configuration, at growing intervals. Only the first failure is told to the user. */
async function open() {
  const forget = events.on('online', () => hurry())
  for (let tries = 1; ; tries++) {
    const hasSession = store.get('uSid') || await getSid(tries)
    // While the configuration is on its way the session may end, and `openSession` be called for the next one.
    const outcome = hasSession && await Promise.race([getDefaultConfig(tries), hurried()])
    if (outcome === true && store.get('uSid')) break
    if (!outcome) await Promise.race([wait(Math.min(1000 * 2 ** (tries - 1), 30_000)), hurried()])
  }
  forget()
}

let opening: Promise<void> | undefined

/** Resolves once there is a session id, however long that takes. The configuration is asked for after that. */
export function openSession() {
  const hasSession = Boolean(store.get('uSid'))
  if (!hasSession) hurry()
  opening ??= open().finally(() => opening = undefined)
  return hasSession ? Promise.resolve() : new Promise<void>(resolve => waiting.push(resolve))
}

const isLoginPage = ({ route }: { route?: string }) => route?.startsWith('pages/login/') ?? false

function isLoginOpen() {
  // #ifdef H5
  // A page counts as open only when its script has loaded.
  if (location.hash.startsWith('#/pages/login/')) return true
  // #endif
  return getCurrentPages().some(isLoginPage)
}

/** Requests that wait until the user leaves the login; they are told whether they can be sent again. */
const waitingForLogin: ((canSendAgain: boolean) => void)[] = []

async function openLogin({ sid, isQuestion, page }: Refused) {
  if (sid === store.get('uSid')) endSession()
  await openSession()
  // The user has opened it himself meanwhile.
  if (isLoginOpen()) return
  if (!isLogin() && mayAskForLogin(page, isQuestion)) goLogin()
  // He has logged in, or has closed the page that wanted it. Requests of other pages are sent again, and may open the login then.
  else waitingForLogin.splice(0).forEach(go => go(true))
}

let opensLogin: Promise<void> | undefined

keepSession({
  open: () => Promise.race([openSession(), wait(patience)]),
  toLogin(refused) {
    if (!mayAskForLogin(refused.page, refused.isQuestion)) return Promise.resolve(false)
    if (!isLoginOpen()) opensLogin ??= openLogin(refused).finally(() => opensLogin = undefined)
    return new Promise(resolve => waitingForLogin.push(resolve))
  },
})

function forgetQuestions() {
  waitingForLogin.length = 0
  forgetRequests()
}

function endLogin() {
  const isLoggedIn = isLogin()
  if (isLoggedIn) acceptLogin()
  else declineLogin()
  waitingForLogin.splice(0).forEach(go => go(isLoggedIn))
}
// #ifdef APP-NVUE
// A natively drawn page is a script of its own, with a copy of this file: its requests wait there.
events.on('userLeft', forgetQuestions)
events.on('loginLeft', endLogin)
// #endif

/** Removes what the former user has stored, and the requests that he has made. */
function forgetFormer(forgetStored: () => void) {
  forgetStored()
  forgetQuestions()
  events.emit('userLeft')
}

/** The login page says that the user has left it, with a login or without. */
export function leaveLogin() {
  endLogin()
  events.emit('loginLeft')
}

/**
 * After a login: leads back to the page that asked for it, where everything stands as it was left. Another user than the one before
 * begins at the home, and finds nothing of him.
 */
export function loginRedirect() {
  const former = store.get('formerUser')
  const isOther = former !== undefined && String(former) !== userNo()
  if (isOther) forgetFormer(forgetUser)
  const url = store.get('loginRedirect') ?? $config.homeUrl
  store.remove('loginRedirect')
  const pages = getCurrentPages()
  /** How many pages to go back; -1: there are none but the login's. */
  const steps = isOther ? pages.length - 1 : pages.reverse().findIndex(page => !isLoginPage(page))
  if (!isOther && steps === 0) {
    // The user had left the login before its answer came: he stays where he is.
    leaveLogin()
    return
  }
  const isThere = !isOther && currentPath(steps) === url
  const arrive = () => {
    if (!isThere) uni.reLaunch({ url })
  }
  if (steps < 1) {
    arrive()
    return
  }
  // #ifdef APP-PLUS
  uni.navigateBack({ delta: steps, success: arrive })
  // #endif
  // #ifdef H5
  // The login's pages are left first, or the browser's Back would lead to them.
  addEventListener('popstate', arrive, { once: true })
  uni.navigateBack({ delta: steps })
  // #endif
}

// #ifdef H5
// Another tab has removed the former user's number: there he has logged out, or another one has logged in.
addEventListener('storage', ({ key, newValue }) => {
  if (key !== 'formerUser' || newValue !== null) return
  forgetFormer(forgetTab)
  uni.reLaunch({ url: $config.homeUrl })
})
// #endif
