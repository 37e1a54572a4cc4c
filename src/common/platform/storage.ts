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
