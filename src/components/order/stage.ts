/**
 * What a word about an order or a record means for whoever reads it: he has something to do, it is under way, it has come to
 * a good end, it is over, it has failed. What has been paid back is over. Each has its look in `styles/app.scss`:
 * `:class="stageClass(stage)"`, on a `tag`, too.
 */
export type Stage = 'todo' | 'way' | 'done' | 'over' | 'failed'

/**
 * What an order's sum is called, in some lines with another word for paying: some are cancelled before they are paid, and
 * nothing is due for them any more.
 */
export const sumName = (isDue: boolean, isPaid: unknown, pay = '付:') => isDue ? `需${pay}` : isPaid ? `实${pay}` : '订单金额:'

export const stageClass = (stage?: Stage) => stage && `stage-${stage}`
