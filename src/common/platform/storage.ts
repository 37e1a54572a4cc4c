/** What lies on the phone under this key; `undefined` when nothing does. */
export function readStored(key: string): unknown {
  // #ifdef H5
  // The platform throws inside for a missing key and for plain text, and the first error of a start makes a browser parse
  // the whole script again.
  const text = localStorage.getItem(key)
  if (!text?.startsWith('{')) return text || undefined
  // #endif
  const value: unknown = uni.getStorageSync(key)
  return value === '' || value === null ? undefined : value
}

export const stored = {
  get: readStored,
  set: (key: string, value: unknown) => uni.setStorageSync(key, value),
  remove: (key: string) => uni.removeStorageSync(key),
  keys: () => uni.getStorageInfoSync().keys,
}

/** What belongs to one tab of a browser, so that two tabs don't mix. A phone has no tabs: there it is the same as `stored`. */
export const inTab = {
  ...stored,
  // #ifdef H5
  get: (key: string): unknown => {
    // What others have written here may be no JSON.
    try {
      return JSON.parse(sessionStorage.getItem(key) ?? 'null') ?? undefined
    }
    catch {
      return undefined
    }
  },
  set: (key: string, value: unknown) => sessionStorage.setItem(key, JSON.stringify(value)),
  remove: (key: string) => sessionStorage.removeItem(key),
  keys: () => Object.keys(sessionStorage),
  // #endif
}
