import { isMobile } from '@/common/checks'
import type { Figure } from '@/common/records'

interface Rules {
  /** So many digits at most. With eleven it is a phone number, which may bring the country's code. */
  most?: number
  /** Only an ID's number ends with an X. */
  isId?: boolean
  /** The calling code that stands before it. A pasted number may bring it along. */
  areaCode?: Figure
  /** What stood there. A digit more than fits is left out, wherever it was typed. */
  former?: string
}

/** A phone, card or ID number as it was meant: pasted, it may bring blanks, hyphens and the country's code. */
export function cleanNumber(text: string, { most = Infinity, isId = false, areaCode = 86, former = '' }: Rules = {}) {
  const isTyped = former.length === most && [...text].some((_, at) => text.slice(0, at) + text.slice(at + 1) === former)
  if (isTyped) return former
  const own = Number(areaCode) === 86 ? text : text.replace(new RegExp(`^\\s*(\\+|00)\\s*${areaCode}`), '')
  const number = own.replace(isId ? /[^\dX]/gi : /\D/g, '')
  const isPhone = most === 11 || text.trim().startsWith('+')
  return (isPhone ? number.replace(/^(00)?86(?=1[3-9]\d{9}$)/, '') : number).slice(0, most)
}

/** A phone number behind its calling code. How long it is elsewhere than in mainland China, each country decides. */
export const isPhoneOf = (areaCode: Figure, number: string) => Number(areaCode) === 86 ? isMobile(number) : /^\d{4,14}$/.test(number)
