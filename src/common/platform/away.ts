/** Another app has been asked for something: a payment, a login. */
let isAsked = false

/** Notes that the user is on his way there. */
export const leaveFor = () => void (isAsked = true)

/** Whether he comes from there; tells it once. */
export function comesBack() {
  const was = isAsked
  isAsked = false
  return was
}

/** Milliseconds in which another app answers once the user is back from it. */
export const patience = 3000

/** What another app answers, or nothing: by the phone's own way back the user leaves some of them without an answer. */
export function answerOf<Answer>(asked: Promise<Answer>) {
  leaveFor()
  // #ifdef APP-PLUS
  let stop = () => {}
  const back = new Promise<undefined>((resolve) => {
    const isBack = () => void setTimeout(resolve, patience, undefined)
    uni.onAppShow(isBack)
    stop = () => uni.offAppShow(isBack)
  })
  return Promise.race([asked, back]).finally(() => stop())
  // #endif
  // #ifdef H5
  return asked
  // #endif
}
