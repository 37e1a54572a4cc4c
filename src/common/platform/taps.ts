// #ifdef APP-PLUS
/** What a page tells the app's script: of each event its kind, the element and the event itself. */
declare const UniServiceJSBridge: {
  subscribe: (message: 'vdSync', listener: (events: [kind: number, element: number, event?: { type?: string }][]) => void) => void
}
// #endif

/** Tells of every tap on something that can be tapped; those on natively drawn pages aren't heard here. */
export function onTap(act: () => void) {
  // #ifdef H5
  addEventListener('click', act, true)
  // #endif
  // #ifdef APP-PLUS
  // Where the framework hasn't got it, only the taps on buttons are heard, by `useSubmit`.
  if (typeof UniServiceJSBridge !== 'object') return
  UniServiceJSBridge.subscribe('vdSync', (events) => {
    if (events.some(([,, event]) => event?.type === 'onClick')) act()
  })
  // #endif
}
