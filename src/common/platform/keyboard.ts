/** Passes on the keys that are pressed on a computer's keyboard, until the function that it gives is called. */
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
