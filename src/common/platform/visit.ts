// #ifdef APP-PLUS
const texts = new Map<string, string>()
// #endif

const nameOf = (key: string) => `visit ${key}`

/** Texts that live as long as a visit: on a phone until the app ends, in a browser over reloads of its tab. */
export const visit = {
  get(key: string) {
    // #ifdef APP-PLUS
    return texts.get(key)
    // #endif
    // #ifdef H5
    return sessionStorage.getItem(nameOf(key)) ?? undefined
    // #endif
  },
  set(key: string, text: string) {
    // #ifdef APP-PLUS
    texts.set(key, text)
    // #endif
    // #ifdef H5
    sessionStorage.setItem(nameOf(key), text)
    // #endif
  },
  remove(key: string) {
    // #ifdef APP-PLUS
    texts.delete(key)
    // #endif
    // #ifdef H5
    sessionStorage.removeItem(nameOf(key))
    // #endif
  },
  clear() {
    // #ifdef APP-PLUS
    texts.clear()
    // #endif
    // #ifdef H5
    Object.keys(sessionStorage).filter(key => key.startsWith(nameOf(''))).forEach(key => sessionStorage.removeItem(key))
    // #endif
  },
}
