/**
 * Lets `Date` run ahead by so many milliseconds. The journeys' operator, tests and browsers all go by such a clock: each run begins
 * at the same moment (playwright.config.mts), whatever is open, sold or over at the hour of the machine. Sent to browsers as it stands.
 */
export function setClock(ahead: number) {
  const { now } = Date
  Date.now = () => now() + ahead
  globalThis.Date = new Proxy(Date, { construct: (real, given, made) => Reflect.construct(real, given.length ? given : [real.now()], made) as Date })
}
