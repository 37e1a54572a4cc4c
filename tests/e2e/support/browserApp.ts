import type { Page } from '@playwright/test'
import { expect } from '@playwright/test'
import type { EndpointName } from '@/common/endpoints'
import type { StoreKeys } from '@/common/store'
import type { Fault } from '../../../demo/faults'
import { stored } from './login'

/** The app in a browser of its own, with data of its own. */
export class App {
  constructor(readonly page: Page) {}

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
  }

  /** Brings a situation about in the demo's data: `demo({ maintenance: 1 })`. */
  async demo(switches: Record<string, string | number>) {
    await this.page.request.post('/demo/set', { data: switches })
  }

  /** All that the app has stored, by its key. */
  protected async disc() {
    return new Map(await this.page.evaluate(() => Object.entries({ ...localStorage }) as [string, string][]))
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
