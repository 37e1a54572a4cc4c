/** The app has sent the user to another one, for a payment or a login. */
let isAway = false

/** Notes that it sends him there. */
export const leaveFor = () => void (isAway = true)

/** Whether he comes back from there. Only the first call after his return says so. */
export function comesBack() {
  const wasAway = isAway
  isAway = false
  return wasAway
}

/** Milliseconds in which another app answers once the user is back from it. */
export const patience = 3000

/**
 * What another app answers. Some never do when the user leaves them by the phone's own way back: then it is nothing, soon after his
 * return.
 */
export function answerOf<Answer>(asked: Promise<Answer>) {
  leaveFor()
  // #ifdef APP-PLUS
  let stop = () => {}
  const back = new Promise<undefined>((resolve) => {
    const giveUpSoon = () => void setTimeout(resolve, patience, undefined)
    uni.onAppShow(giveUpSoon)
    stop = () => uni.offAppShow(giveUpSoon)
  })
  return Promise.race([asked, back]).finally(() => stop())
  // #endif
  // #ifdef H5
  return asked
  // #endif
}
