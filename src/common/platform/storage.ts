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

/** What belongs to one visit. A browser keeps it in the tab: two tabs don't take each other's choices. A phone keeps it with all else. */
export const visit = {
  get(key: string): unknown {
    // #ifdef H5
    const text = sessionStorage.getItem(key)
    return text ? JSON.parse(text) as unknown : undefined
    // #endif
    // #ifndef H5
    return readStored(key)
    // #endif
  },
  set(key: string, value: unknown) {
    // #ifdef H5
    sessionStorage.setItem(key, JSON.stringify(value))
    // #endif
    // #ifndef H5
    uni.setStorageSync(key, value)
    // #endif
  },
  remove(key: string) {
    // #ifdef H5
    sessionStorage.removeItem(key)
    // #endif
    // #ifndef H5
    uni.removeStorageSync(key)
    // #endif
  },
  keys() {
    // #ifdef H5
    return Object.keys(sessionStorage)
    // #endif
    // #ifndef H5
    return uni.getStorageInfoSync().keys
    // #endif
  },
}
