/**
 * When a guest is led to the login. Who has left it without logging in isn't led there again by what his open pages ask by
 * themselves, but as soon as he taps something that needs a login.
 */

/** The numbers of the open pages, the one in front last. */
const openPages = () => (getCurrentPages() as { $page?: { id: number } }[]).map(page => page.$page?.id)
export const pageInFront = () => openPages().pop()

/** Pages that have got an answer, and so have something to show. */
const answered = new Set<number | undefined>()
/** Pages that were open when the guest left the login. */
let declined: (number | undefined)[] = []

/** The page on which the user has tapped last, until he opens another one: what it asks now may come from his tap. */
let tapped: number | undefined

export const noteAnswer = (page: number | undefined) => void answered.add(page)
export const noteTap = () => void (tapped = pageInFront())
export const forgetTap = () => void (tapped = undefined)

export function declineLogin() {
  declined = openPages()
  forgetTap()
}
export const acceptLogin = () => void (declined = [])

const isDeclined = (page: number | undefined) => declined.includes(page) && page !== tapped

/** Whether a request of this page may open the login. A question may not once its page is closed. */
export const mayAskForLogin = (page: number | undefined, isQuestion: boolean) =>
  !isDeclined(page) && (!isQuestion || page === undefined || openPages().includes(page))

/** The guest has left the login, and the page in front has nothing to show without one. */
export const isPageInVain = () => isDeclined(pageInFront()) && !answered.has(pageInFront())
