/**
 * What a word about an order or a record means for whoever reads it: he has something to do, it is under way, it has come to
 * a good end, it is over, it has failed. Each has its look in `styles/app.scss`: `:class="stageClass(stage)"`, on a `tag`, too.
 */
export type Stage = 'todo' | 'way' | 'done' | 'over' | 'failed'

export const stageClass = (stage?: Stage) => stage && `stage-${stage}`
