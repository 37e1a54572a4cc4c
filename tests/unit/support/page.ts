import type { ComponentInternalInstance } from 'vue'
import { createRenderer, getCurrentInstance } from 'vue'

type Hook = 'onLoad' | 'onShow' | 'onReady' | 'onHide' | 'onUnload' | 'onReachBottom' | 'onPullDownRefresh' | 'onPageScroll' | 'onBackPress'

/** Draws nothing. */
const { createApp } = createRenderer<object, object>({
  createElement: () => ({}),
  createText: () => ({}),
  createComment: () => ({}),
  insert: () => {},
  remove: () => {},
  setText: () => {},
  setElementText: () => {},
  patchProp: () => {},
  parentNode: () => null,
  nextSibling: () => null,
})

/**
 * Runs a composable as the set-up of a page that draws nothing, loaded with the query.
 * `tell` passes on what happens to the page, and gives what it answers: `await tell('onReachBottom')`.
 */
export function openPage<Result>(setup: () => Result, query: Record<string, string> = {}) {
  let instance: ComponentInternalInstance | null = null
  let result: Result | undefined
  const app = createApp({
    setup() {
      instance = getCurrentInstance()
      result = setup()
      return () => null
    },
  })
  app.mount({})

  const tell = (hook: Hook, payload?: unknown) => {
    const hooks = (instance as unknown as Record<Hook, ((payload: unknown) => unknown)[] | undefined>)[hook]
    return Promise.all((hooks ?? []).map(run => run(payload)))
  }
  void tell('onLoad', query)
  void tell('onShow')
  return {
    result: result as Result,
    tell,
    close: () => {
      void tell('onUnload')
      app.unmount()
    },
  }
}
