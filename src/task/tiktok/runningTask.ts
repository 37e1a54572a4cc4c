import { now } from '@/common/clock'
import type { LikeReward } from '@/common/endpoints/likes'
import type { Figure } from '@/common/records'

/** A task that the user was given, as it is kept while he is in the other app. */
export interface RunningTask {
  taskId: Figure
  /** Opens the video in its app, and in a browser. */
  deepLink: string
  downUrl: string
  commission: LikeReward
  /** 1 like, 2 follow. */
  type: 1 | 2
  /** When it was given, in milliseconds. */
  time: number
}

/** It can be done for five minutes. */
const lifetime = 300_000

/** What was kept, as long as it can still be done. */
export function stillRunning(text: string | undefined, moment = now()): RunningTask | undefined {
  try {
    const task = JSON.parse(text ?? 'null') as RunningTask | null
    return task && moment - task.time < lifetime ? task : undefined
  }
  catch {
    return undefined
  }
}
