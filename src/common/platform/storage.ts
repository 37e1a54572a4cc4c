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

/** What belongs to one tab. A browser keeps it there: two tabs don't take each other's choices. A phone keeps it with all else. */
export const inTab = {
  ...stored,
  // #ifdef H5
  get: (key: string): unknown => {
    // Others may write in the tab, too.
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
