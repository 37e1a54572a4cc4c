/** In a browser a sheet with buttons stands in for the phone's own services. Import this file only when it is needed. */
import pin from '@/icons/place.svg?raw'
import { $config } from '../config'
import { showToast } from '../feedback'
import './standIn.scss'

export interface Question {
  title: string
  text?: string
  /** A field to type into. */
  input?: { placeholder: string, value?: string }
  /** Draws something above the buttons. Gives a function that removes it. */
  draw?: (ground: HTMLElement) => () => void
  /**
   * The buttons above "取消". One answers its `value` or, where it has none, what was typed. With an `address` it is a row for a place,
   * and answers its name.
   */
  actions: { name: string, value?: string, address?: string }[]
}

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, name: string, text = '') {
  const made = document.createElement(tag)
  made.className = `stand-in-${name}`
  made.textContent = text
  return made
}

/** Services are played for the demo operator only. With another one the user is told that he needs the phone app. */
function isPlayed() {
  if (!$config.isDemo) showToast('请在手机应用中使用此功能')
  return $config.isDemo
}

/**
 * Answers with the chosen action; `undefined` after "取消", the escape key or a tap beside the sheet. When its page is left it never
 * answers, so that the next page doesn't show a failure; `left` is called then.
 */
export function openSheet({ title, text, input, draw, actions }: Question, left?: () => void): Promise<string | undefined> {
  return new Promise((resolve) => {
    const mask = element('div', 'mask')
    const sheet = element('div', 'sheet')
    const field = element('input', 'input')
    const ground = element('div', 'ground')
    let clear = () => {}

    function close() {
      removeEventListener('popstate', leave)
      clear()
      mask.remove()
    }
    function leave() {
      close()
      left?.()
    }
    function finish(answer?: string) {
      close()
      resolve(answer)
    }
    function button(name: string, kind: 'action' | 'cancel' | 'place', answer: () => string | undefined) {
      const made = element('button', kind, name)
      made.type = 'button'
      made.onclick = () => finish(answer())
      return made
    }
    function placeRow(name: string, address: string) {
      const made = button('', 'place', () => name)
      const sign = element('span', 'pin')
      sign.innerHTML = pin
      const words = element('span', 'words')
      words.append(element('div', 'name', name), element('div', 'address', address))
      made.append(sign, words)
      return made
    }

    sheet.setAttribute('role', 'dialog')
    sheet.setAttribute('aria-modal', 'true')
    sheet.setAttribute('aria-label', title)
    sheet.tabIndex = -1
    sheet.append(element('div', 'title', title))
    if (text) sheet.append(element('div', 'text', text))
    if (input) {
      field.placeholder = input.placeholder
      field.setAttribute('aria-label', input.placeholder)
      field.value = input.value ?? ''
      sheet.append(field)
    }
    if (draw) sheet.append(ground)
    sheet.append(
      ...actions.map(({ name, value, address }) => address ? placeRow(name, address) : button(name, 'action', () => value ?? field.value)),
      button('取消', 'cancel', () => undefined),
    )

    mask.onclick = ({ target }) => {
      if (target === mask) finish()
    }
    mask.onkeydown = ({ key }) => {
      if (key === 'Escape') finish()
    }
    mask.append(sheet)
    document.body.append(mask)
    if (draw) clear = draw(ground)
    addEventListener('popstate', leave)
    ;(input ? field : sheet).focus()
  })
}

/** Plays a service of the phone by such a sheet, where that may be played. */
export const ask = async (question: Question) => isPlayed() ? openSheet(question) : undefined

/**
 * The same for another app. Until the sheet is closed and `act` has ended, this app is told that it is in the background, as on a phone.
 */
export async function askAway(question: Question, act?: (answer?: string) => Promise<unknown>) {
  if (!isPlayed()) return undefined
  const tell = (visibilityState: DocumentVisibilityState) => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: visibilityState })
    document.dispatchEvent(new Event('visibilitychange'))
  }
  tell('hidden')
  const answer = await new Promise<string | undefined>(resolve => void openSheet(question, () => resolve(undefined)).then(resolve))
  await act?.(answer)
  tell('visible')
  return answer
}
