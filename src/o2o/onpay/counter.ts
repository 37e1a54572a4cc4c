import type { CounterPayment } from '@/common/endpoints/localShop'
import { osName } from '@/common/device'
import { jumpTo } from '@/common/navigate'
import { computeNum, shareOf } from '@/common/numbers'
import { openApp } from '@/common/platform/apps'
import type { Figure } from '@/common/records'
import { filled } from '@/common/rows'

const times = (amount?: Figure, factor?: Figure) => computeNum('mul', amount || 0, factor || 0) ?? 0

/** What the balance can do: pay all of an amount, a part of it, or nothing. */
export function balanceFor(amount?: Figure, credit?: Figure, openCrossPay?: Figure): { pays: 'all' | 'part' | 'nothing', part: number } {
  const balance = Number(credit) || 0
  const price = Number(amount) || 0
  if (!(balance > 0 && price > 0)) return { pays: 'nothing', part: 0 }
  if (balance >= price) return { pays: 'all', part: 0 }
  return Number(openCrossPay) > 0 ? { pays: 'part', part: Math.min(shareOf(price, openCrossPay), balance) } : { pays: 'nothing', part: 0 }
}

/** What a red envelope takes off: half of its percentage, of which whole per cents count. */
export const envelopeFor = (amount?: Figure, rate?: Figure) => times(times(amount, computeNum('div', rate || 0, 100)), 0.5)

/** What is left to pay; never less than a cent where more is taken off than there is. */
export function leftToPay(amount: Figure | undefined, ...off: number[]) {
  const left = off.reduce<number>((sum, one) => computeNum('subtr', sum, one) ?? 0, Number(amount) || 0)
  return left < 0 ? 0.01 : computeNum('add', left, 0) ?? 0
}

export const rebateFor = (amount?: Figure, factor?: Figure) => Number(factor) > 0 ? times(amount, factor) : 0

/** How a shop collects what the balance doesn't pay: 1 a web cashier, 2 a code for Alipay's scanner, 3 and 4 a link into Alipay. */
const addresses = { 1: 'qrcode', 2: 'qrData', 3: 'url', 4: 'url' } as const
type Channel = keyof typeof addresses

export const isChannel = (type?: number): type is Channel => Number(type) in addresses

/** Where a payment goes on, if the server has told. */
export function cashierOf(channel: Channel, payment: CounterPayment) {
  const places = typeof payment === 'object' ? filled(payment) : undefined
  const target = places?.[addresses[channel]]
  return target ? { channel, target, url: places?.url || target } : undefined
}

/** Leads on to where the shop collects. */
export async function openCashier({ channel, target, url }: NonNullable<ReturnType<typeof cashierOf>>) {
  if (channel === 1) {
    jumpTo(target, 'web')
    return
  }
  const inScanner = `alipays://platformapi/startapp?saId=10000007&qrcode=${encodeURIComponent(target)}?_s=web-other`
  const isOpened = osName() === 'android'
    ? await openApp(inScanner, { android: 'com.eg.android.AlipayGphone' })
    : osName() === 'ios' && await openApp(target)
  if (!isOpened) jumpTo(osName() === 'android' ? url : target, 'web')
}
