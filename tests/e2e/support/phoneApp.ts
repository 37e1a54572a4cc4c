import { expect } from '@playwright/test'
import type { Phone, Settings } from '../../phone/phone'
import { frontOf, switchOn } from '../../phone/phone'
import { App } from './browserApp'

/** The built phone app, on a phone of its own. */
export class PhoneApp extends App {
  private phone?: Phone

  constructor(private readonly settings: Settings & { storage: Map<string, string> }) {
    super(settings.page)
  }

  async open(route = '') {
    this.phone = await switchOn({ ...this.settings, link: route })
    await expect.poll(() => this.phone?.isShown()).toBe(true)
  }

  async restart() {
    await this.open(await this.address())
  }

  async goBack() {
    // What was typed before has to reach the app first.
    await this.page.evaluate(() => {})
    this.phone?.backKey()
  }

  async comeBack() {
    this.phone?.fire('pause')
    this.phone?.fire('resume')
  }

  /** A phone knows by itself what is installed: nothing. */
  async declineApp() {}

  get screen() {
    return frontOf(this.page)
  }

  async isAt(route: string) {
    await expect.poll(() => this.phone?.route).toBe(route.replace(/^\//, ''))
    await expect.poll(() => this.phone?.isShown()).toBe(true)
  }

  async address() {
    return this.phone?.address ?? ''
  }

  /** Phones have no keys: the app shows a pad. */
  async typePassword(password: string) {
    for (const digit of password) await this.screen.getByRole('button', { name: digit, exact: true }).tap()
  }

  protected async disc() {
    return this.settings.storage
  }

  async put(key: string, text: string) {
    this.settings.storage.set(key, text)
  }

  end() {
    this.phone?.end()
  }
}
