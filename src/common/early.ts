/** Answers to requests that a browser sent while the app's script was still on its way; see `src/opening.ts`. */
declare global {
  var earlyAnswers: Map<string, Promise<unknown>> | undefined
}

const keyOf = (path: string, params: object) => `${path}?${JSON.stringify(params)}`

export function keepEarly(path: string, params: object, answer: Promise<unknown>) {
  globalThis.earlyAnswers ??= new Map()
  globalThis.earlyAnswers.set(keyOf(path, params), answer)
}

/** The answer to exactly this request; only the first caller gets it. */
export function takeEarly(path: string, params: object) {
  const key = keyOf(path, params)
  const answer = globalThis.earlyAnswers?.get(key)
  globalThis.earlyAnswers?.delete(key)
  return answer
}
