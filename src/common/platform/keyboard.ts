/** Passes on the keys of a keyboard, until the answer is called. Phones without one have none. */
export function onKey(press: (key: string) => void): () => void {
  // #ifdef H5
  const listen = ({ key, ctrlKey, metaKey, altKey }: KeyboardEvent) => {
    if (!ctrlKey && !metaKey && !altKey) press(key)
  }
  document.addEventListener('keydown', listen)
  return () => document.removeEventListener('keydown', listen)
  // #endif
  // #ifdef APP-PLUS
  return () => {}
  // #endif
}
