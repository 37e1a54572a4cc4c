/** Goes on once the user can see what is drawn by now. A phone's script isn't told of that and waits a moment. */
export function afterFrame(act: () => void) {
  if (typeof requestAnimationFrame === 'function') requestAnimationFrame(() => setTimeout(act))
  else setTimeout(act, 50)
}
