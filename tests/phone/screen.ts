import type { Page } from '@playwright/test'

type Order = [name: string, ...given: unknown[]]

export interface Question {
  /** The element that it stands in, where a journey looks for one. */
  kind?: string
  title?: string
  text?: string
  /** A field with this hint. */
  input?: string
  actions?: { name: string, value?: string | number }[]
  /** Empty: it has to be answered. */
  cancel?: string
}

/** The functions of glass/screen.js. */
type Functions = Record<string, (...given: unknown[]) => unknown>

/** What the phone shows, in a browser's page. */
export class Screen {
  private orders: Order[] = []
  private isOff = false
  private last = Promise.resolve()

  constructor(readonly page: Page) {}

  /** Orders go over together, in their order. */
  order(...order: Order) {
    if (this.isOff) return
    this.orders.push(order)
    if (this.orders.length > 1) return
    this.last = this.last.then(async () => {
      await this.ask('obey', this.orders.splice(0))
    })
  }

  /** All that was ordered so far is done. */
  async isDrawn() {
    await this.last
  }

  /** Calls a function of the screen. A phone that was switched off gets no answer any more. */
  async ask<Answer = unknown>(name: string, ...given: unknown[]): Promise<Answer> {
    const silence = new Promise<never>(() => {})
    if (this.isOff) return silence
    try {
      const answer = await this.page.evaluate(([name, given]) => (window as unknown as Functions)[name](...given), [name, given] as const)
      return this.isOff ? silence : answer as Answer
    }
    catch (problem) {
      // The browser's own Back and Reload take the screen away.
      if (/context was destroyed/.test(String(problem))) this.end()
      if (this.isOff || this.page.isClosed()) return silence
      throw problem
    }
  }

  question(question: Question) {
    return this.ask<string | number | undefined>('ask', question)
  }

  say(text: string, ms = 0) {
    this.order('say', text)
    if (ms) setTimeout(() => this.order('say', ''), ms)
  }

  end() {
    this.isOff = true
  }
}
