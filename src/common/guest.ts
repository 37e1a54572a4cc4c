/**
 * Guests and the login: who has left it without one isn't led there again by what his pages do by themselves, but as soon
 * as he taps something that wants it.
 */

/** The numbers of the open pages, the one in front last. */
const open = () => (getCurrentPages() as { $page?: { id: number } }[]).map(page => page.$page?.id)
export const pageInFront = () => open().pop()

/** Those whose questions have been answered. */
const answered = new Set<number | undefined>()
/** Those that lay open when the login was left. */
let declined: (number | undefined)[] = []

/** Where the user has tapped something since: what is done there now is his wish, until he goes on to another page. */
let tapped: number | undefined

export const noteAnswer = (page: number | undefined) => void answered.add(page)
export const noteTap = () => void (tapped = pageInFront())
export const forgetTap = () => void (tapped = undefined)

export function declineLogin() {
  declined = open()
  forgetTap()
}
/** He has logged in. Should that end, his pages may ask again. */
export const acceptLogin = () => void (declined = [])

const isDeclined = (page: number | undefined) => declined.includes(page) && page !== tapped

/**
 * Whether what a page has wanted may lead to the login: not what it does by itself where that was left, nor a question once the page is
 * gone.
 */
export const mayAskForLogin = (page: number | undefined, isQuestion: boolean) =>
  !isDeclined(page) && (!isQuestion || page === undefined || open().includes(page))

/** The guest is back on a page that has nothing for him. */
export const isPageInVain = () => isDeclined(pageInFront()) && !answered.has(pageInFront())
