import type { EndpointName } from '@/common/endpoints'
import type { State } from './state'

/** A way to fail, switched on with `/demo/mode`. */
export interface Fault {
  /** `drop` never reaches the operator; with `lose` he acts, and his answer is lost. `well` takes back all others. */
  mode: 'refuse' | 'empty' | 'late' | 'drop' | 'lose' | 'well'
  /** Endpoint names; without them everything fails but the opening of the session. */
  only?: string[]
  /** For so many requests; without it until further notice. */
  times?: number
  /** How late; 3000 without it. */
  ms?: number
  /** How it refuses; a plain 400 without them. */
  code?: number
  errCode?: string
  msg?: string
}

const opening: EndpointName[] = ['getCo_Sid', 'getCo_DefaultConfig']

export function setFault(state: State, fault: Fault) {
  if (fault.mode === 'well') state.faults = []
  else state.faults.unshift(fault)
}

/** The newest fault that is meant for this endpoint. */
export function takeFault(state: State, name: string) {
  const fault = state.faults.find(({ only }) => only ? only.includes(name) : !opening.some(first => first === name))
  if (fault?.times !== undefined && --fault.times <= 0) state.faults.splice(state.faults.indexOf(fault), 1)
  return fault
}

/** The same answer with nothing in it: lists empty, figures and texts absent. */
export function hollow(data: unknown): unknown {
  if (Array.isArray(data)) return []
  if (typeof data !== 'object' || data === null) return null
  const nested = Object.entries(data).filter(([, value]) => typeof value === 'object' && value !== null)
  return Object.fromEntries(nested.map(([key, value]) => [key, hollow(value)]))
}
