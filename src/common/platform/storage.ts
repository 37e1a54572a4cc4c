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

interface Store {
  get: (key: string) => unknown
  set: (key: string, value: unknown) => void
  remove: (key: string) => void
  keys: () => string[]
}

/** What a full store doesn't take is kept in memory, as long as the app runs: nobody who notes something has to care. */
function neverFull({ get, set, remove, keys }: Store): Store {
  const rest = new Map<string, unknown>()
  return {
    get: key => rest.get(key) ?? get(key),
    set: (key, value) => {
      rest.delete(key)
      try {
        set(key, value)
      }
      catch {
        remove(key)
        rest.set(key, value)
      }
    },
    remove: (key) => {
      rest.delete(key)
      remove(key)
    },
    keys: () => [...keys(), ...rest.keys()],
  }
}

const onPhone: Store = {
  get: readStored,
  set: (key, value) => uni.setStorageSync(key, value),
  remove: key => uni.removeStorageSync(key),
  keys: () => uni.getStorageInfoSync().keys,
}
export const stored = neverFull(onPhone)

/** What belongs to one tab of a browser, so that two tabs don't mix. A phone has no tabs: there it is the same as `stored`. */
export const inTab = neverFull({
  ...onPhone,
  // #ifdef H5
  get: (key) => {
    // What others have written here may be no JSON.
    try {
      return JSON.parse(sessionStorage.getItem(key) ?? 'null') ?? undefined
    }
    catch {
      return undefined
    }
  },
  set: (key, value) => sessionStorage.setItem(key, JSON.stringify(value)),
  remove: key => sessionStorage.removeItem(key),
  keys: () => Object.keys(sessionStorage),
  // #endif
})
