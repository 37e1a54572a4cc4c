import type { EndpointName } from '@/common/endpoints'
import { endpoints, listsOf, requestOf } from '@/common/endpoints'
import type { Shape } from '@/common/tidy'
import type { State } from './state'

/** A way to fail, switched on with `/demo/mode`. */
export interface Fault {
  /**
   * `drop` never reaches the operator; with `lose` he acts, and his answer is lost; with `garble` it comes in pieces.
   * With `cut` he is late, and a proxy before him gives up after a second. With `scatter` lists are written as by servers that have
   * left something out. With `stretch` names are as long and sums as high as they get. `plain` is no fault, but another manner, in which
   * all that is asked is answered, also beside faults (plain.ts). `well` takes back all others.
   */
  mode: 'refuse' | 'empty' | 'late' | 'drop' | 'lose' | 'cut' | 'garble' | 'scatter' | 'stretch' | 'plain' | 'well'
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
  /** With `garble`: another number breaks other things. */
  seed?: number
}

const opening: EndpointName[] = ['getCo_Sid', 'getCo_DefaultConfig']

export function setFault(state: State, fault: Fault) {
  if (fault.mode === 'well') state.faults = []
  else state.faults.unshift(fault)
}

export const isPlain = ({ faults }: State) => faults.some(({ mode }) => mode === 'plain')

/** The newest fault that is meant for this endpoint. */
export function takeFault(state: State, name: string, path: string) {
  // Several names may stand for the path.
  const isMeant = (wanted: string) => wanted === name || (wanted in endpoints && requestOf(wanted as EndpointName).path === path)
  const fault = state.faults.find(({ mode, only }) => mode !== 'plain' && (only ? only.some(isMeant) : !opening.some(first => first === name)))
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

const isName = /name|title|nick|address|contact|intro|desc|label|spec/i
const isSum = /price|money|amount|fee|balance|commission|total|cost|profit|income|credit/i

/** The same answer with long names and sums of 99999.99. */
export function stretch(value: unknown, key = ''): unknown {
  if (Array.isArray(value)) return value.map(part => stretch(part, key))
  if (typeof value === 'object' && value !== null) return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, stretch(part, key)]))
  if (isSum.test(key) && /^\d+\.\d\d$/.test(String(value))) return typeof value === 'number' ? 99999.99 : '99999.99'
  if (typeof value !== 'string' || !isName.test(key) || !/[\u4E00-\u9FFF]/.test(value)) return value
  return value.repeat(Math.max(2, Math.ceil(24 / value.length)))
}

/** A number from 0 to 99 that is always the same for the text. */
export function throwDice(text: string) {
  let hash = 2166136261
  for (const letter of text) hash = Math.imul(hash ^ letter.charCodeAt(0), 16777619)
  return ((hash ^ hash >>> 15) >>> 0) % 100
}

/** A careless server's answer: null for anything, numbers as texts and texts as numbers, lists as objects or with holes. */
export function garble(value: unknown, place: string): unknown {
  const dice = throwDice(place)
  if (dice < 12) return null
  if (typeof value === 'number') return dice < 60 ? String(value) : value
  // An address, or none, never comes as a number.
  if (typeof value === 'string' && /^($|\/|https?:|data:)/.test(value)) return value
  if (typeof value === 'string') return dice < 60 && value && !Number.isNaN(Number(value)) ? Number(value) : dice < 20 ? dice : value
  if (typeof value !== 'object' || value === null) return value
  const parts = Object.entries(value).map(([key, part]) => [key, garble(part, `${place}.${key}`)] as const)
  return Array.isArray(value) && dice > 30 ? parts.map(([, part]) => part) : Object.fromEntries(parts)
}

/** A list in one of the ways in which servers write it: those left out keep their numbers, like 2 or "02", and an empty one is anything but a list. */
function scatterList(rows: unknown[], [row, ...more]: (Shape | null)[], place: string) {
  if (!rows.length) return [{}, null, '', undefined][throwDice(place) % 4]
  const placeCounts = row === null || more.includes(null)
  const digits = placeCounts || throwDice(place) % 2 ? 1 : 2
  // The second one is gone.
  return Object.fromEntries(rows.map((one, at) => [String(placeCounts || !at ? at : at + 1).padStart(digits, '0'), scatterPart(one, row ?? {}, `${place}.${at}`)]))
}

function scatterPart(value: unknown, shape: Shape, place: string): unknown {
  if (Array.isArray(value)) return Array.isArray(shape) ? scatterList(value, shape, place) : value
  if (typeof value !== 'object' || value === null || Array.isArray(shape)) return value
  // A map whose numbers begin with 0, or that is empty, comes as a list.
  if ('*' in shape && Object.keys(value).every((key, at) => key === String(at))) {
    return Object.values(value).map((part, at) => scatterPart(part, shape['*'], `${place}.${at}`))
  }
  const partOf = (key: string) => shape[key] ?? shape[`${key}?`] ?? shape['*'] ?? {}
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, scatterPart(part, partOf(key), `${place}.${key}`)]))
}

/** The same answer with its lists as objects, and empty ones as `{}`, `null`, `''` or not there at all. */
export const scatter = (data: unknown, name: string) =>
  (scatterPart({ data }, name in endpoints ? listsOf(name as EndpointName) : {}, name) as { data: unknown }).data

/** Now and then there is an error page in place of an answer. */
export const isErrorPage = (place: string) => throwDice(`${place}!`) < 8

export const errorPage = (status = 502, reason = 'Bad Gateway') =>
  new Response(`<html><body><h1>${status} ${reason}</h1></body></html>`, { status, headers: { 'content-type': 'text/html' } })
