import { randomUUID } from 'node:crypto'
import type { Fault } from './faults'

/** What belongs to one visitor: a browser, or a session id that comes without the browser's cookie. */
export interface State {
  id: string
  /** Single situations that handlers look at, set with `/demo/set`. */
  switches: Record<string, string | undefined>
  faults: Fault[]
  slices: Record<string, unknown>
  /** The accounts that aren't logged in here now, by their phone numbers. */
  others: Record<string, Account | undefined>
}

export type Account = Pick<State, 'slices' | 'switches'>

export interface Session {
  sid: string
  state: State
  loggedIn: boolean
  /** The user is known, but the login waits for a binding. */
  pending?: boolean
}

export interface Upload {
  type: string
  bytes: ArrayBuffer
}

interface Memory {
  states: Map<string, State>
  sessions: Map<string, Session>
  uploads: Map<string, Upload>
}

// Outlives a reload of the source, so that an edit doesn't log anybody out.
const shared = globalThis as typeof globalThis & { demoMemory?: Memory }
export const memory = shared.demoMemory ??= { states: new Map(), sessions: new Map(), uploads: new Map() }

/** Keeps a value that is used now; those that nobody has used for the longest time make room. */
export function keep<Value>(map: Map<string, Value>, key: string, value: Value) {
  map.delete(key)
  map.set(key, value)
  if (map.size > 1000) map.delete(map.keys().next().value ?? key)
  return value
}

/** Takes out of a list what the test fits. */
export function drop<Row>(rows: Row[], fits: (row: Row) => boolean) {
  rows.splice(0, Infinity, ...rows.filter(row => !fits(row)))
}

export function openState(id: string = randomUUID()) {
  return keep(memory.states, id, memory.states.get(id) ?? { id, switches: {}, faults: [], slices: {}, others: {} })
}

export function openSession(state: State, sid = randomUUID().replaceAll('-', ''), loggedIn = false) {
  return keep(memory.sessions, sid, { sid, state, loggedIn })
}

/**
 * What others have done, or the operator: whoever has just registered sees it, too. What stands there of the demo user's own is told
 * by `pastOf`. All other lists are the user's, and empty.
 */
const ofOthers = ['circleMine', 'circlePosts', 'circleTalk', 'creatorMembership', 'errands', 'groups', 'mapEnvelopes', 'mapTasks', 'notices', 'passListings', 'pointTasks', 'receivedCoupons', 'serviceEvaluations', 'storageOffers', 'teamEvaluations']

const taken = new Set<string>()
/** All files are loaded by then: a name that comes once more is that of an edited file. */
let isServing = false

/**
 * A part of every visitor's state: `const orders = slice('orders', () => [...])`, then `orders(state)`.
 * The seed is an object or a list; change it in place. No two parts have the same name.
 */
export function slice<Value extends object>(name: string, seed: (state: State) => Value) {
  if (taken.has(name) && !isServing) throw new Error(`"${name}" is the name of another part of the state`)
  taken.add(name)
  function begin(state: State) {
    if (!state.switches.registered || ofOthers.includes(name)) return seed(state)
    // Seeds build on each other: this one begins as the demo user's.
    const value = seed({ ...state, slices: {}, switches: { ...state.switches, registered: undefined } })
    for (const part of [value, ...Object.values(value)]) if (Array.isArray(part)) part.length = 0
    return value
  }
  return (state: State) => {
    isServing = true
    return (state.slices[name] ??= begin(state)) as Value
  }
}

/** Likewise for what begins anew each day: how often the user may still draw, whether he has signed in. */
export function daily<Value extends object>(name: string, seed: (state: State) => Value) {
  const today = () => new Date().toDateString()
  const kept = slice(name, state => ({ day: today(), value: seed(state) }))
  return (state: State) => {
    const part = kept(state)
    if (part.day !== today()) Object.assign(part, { day: today(), value: seed(state) })
    return part.value
  }
}
