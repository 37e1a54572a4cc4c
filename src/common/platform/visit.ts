/** Texts that live as long as a visit: on a phone until the app ends, in a browser over reloads of its tab. */
// #ifdef APP-PLUS
const kept = new Map<string, string>()

export const visit = {
  get: (key: string) => kept.get(key),
  set: (key: string, text: string) => void kept.set(key, text),
  remove: (key: string) => void kept.delete(key),
  clear: () => kept.clear(),
}
// #endif
// #ifdef H5
const name = (key: string) => `visit ${key}`

export const visit = {
  get: (key: string) => sessionStorage.getItem(name(key)) ?? undefined,
  set: (key: string, text: string) => sessionStorage.setItem(name(key), text),
  remove: (key: string) => sessionStorage.removeItem(name(key)),
  clear: () => Object.keys(sessionStorage).filter(key => key.startsWith(name(''))).forEach(key => sessionStorage.removeItem(key)),
}
// #endif
