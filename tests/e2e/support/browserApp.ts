import type { Page } from '@playwright/test'
import { expect } from '@playwright/test'
import type { EndpointName } from '@/common/endpoints'
import type { StoreKeys } from '@/common/store'
import type { Fault } from '../../../demo/faults'
import { stored } from './login'

/** The app in a browser of its own, with data of its own. */
export class App {
  /** `isPlain`: the operator answers as an ordinary backend does. */
  constructor(readonly page: Page, private readonly isPlain = false) {}

  /** Opens a route as a link from outside does: the app starts anew. Without one it starts where it always does. */
  async open(route = '') {
    await this.page.goto('about:blank')
    await this.page.goto(`/#${route}`)
  }

  /** The app ends in the middle of what it does, and is opened again on the same page. */
  async restart() {
    await this.page.reload()
  }

  /** The phone's key, or the browser's button. */
  async goBack() {
    await this.page.goBack()
  }

  /** The user comes back from another app. */
  async comeBack() {
    await this.page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')))
  }

  /** Another app is asked for, which isn't installed. */
  async declineApp() {
    await this.page.getByRole('dialog', { name: '打开其他应用' }).getByRole('button', { name: '取消' }).click()
  }

  /** The page in front. */
  get screen() {
    return this.page.locator('uni-page').last()
  }

  /** The toast, the loading mask among them. */
  get toast() {
    return this.page.locator('uni-toast')
  }

  /** Logs in by the login page in front: the demo user by his password, any other by an SMS code. */
  async logIn(mobile = '13800000000') {
    const type = (hint: string, text: string) => this.screen.locator('uni-input', { hasText: hint }).locator('input').fill(text)
    await this.screen.getByText('手机号登录').tap()
    await this.isAt('/pages/login/mobile')
    await type('请输入手机号', mobile)
    await this.screen.getByRole('checkbox').tap()
    if (mobile === '13800000000') {
      await type('请输入登录密码', 'demo123456')
    }
    else {
      await this.screen.getByText('使用验证码登录').tap()
      await type('请输入验证码', '123456')
    }
    await this.screen.getByText('立即登录').tap()
  }

  /** Waits until the page of the route is in front. */
  async isAt(route: string) {
    await expect(this.screen).toHaveAttribute('data-page', route.replace(/^\//, ''))
  }

  /** Route and query of the page in front. */
  async address() {
    return this.page.url().replace(/^.*#/, '')
  }

  /** Types a trading password. */
  async typePassword(password: string) {
    await this.page.keyboard.type(password)
  }

  /** Makes the demo operator fail: `fail({ mode: 'refuse', only: ['getAd_List'], times: 1 })`. `{ mode: 'well' }` mends it. */
  async fail(fault: Omit<Fault, 'only'> & { only?: EndpointName[] }) {
    await this.page.request.post('/demo/mode', { data: fault })
    if (this.isPlain && fault.mode === 'well') await this.fail({ mode: 'plain' })
  }

  /** Brings a situation about in the demo's data: `demo({ maintenance: 1 })`. */
  async demo(switches: Record<string, string | number>) {
    await this.page.request.post('/demo/set', { data: switches })
  }

  /** All that the app has stored, by its key: in the browser, and in its tab. */
  protected async disc() {
    return new Map(await this.page.evaluate(() => [...Object.entries(localStorage), ...Object.entries(sessionStorage).map(([key, text]) => [key, `{"data":${text}}`])] as [string, string][]))
  }

  /** Stores a text. `phone:position` and `phone:permissions` tell the phone's stand-ins what they answer. */
  async put(key: string, text: string) {
    await this.page.evaluate(([key, text]) => localStorage.setItem(key, text), [key, text])
  }

  /** All that lies on the phone, as one text. */
  async readAll() {
    return JSON.stringify([...await this.disc()])
  }

  /** What the app has stored under the key. */
  async read<Key extends keyof StoreKeys>(key: Key): Promise<StoreKeys[Key] | undefined> {
    const text = (await this.disc()).get(key)
    if (text === undefined) return undefined
    try {
      return (JSON.parse(text) as { data: never }).data ?? text
    }
    catch {
      return text as never
    }
  }

  /** Stores a value as the app would. */
  async write<Key extends keyof StoreKeys>(key: Key, value: StoreKeys[Key]) {
    await this.put(key, stored(value))
  }
}
