import { $http } from './http'
import type { Figure, RegionNode } from './records'
import { toRows } from './rows'
import { store } from './store'

/** Provinces, their cities and the cities' areas. The server is asked once for each installation. */

/** So many provinces stand in the first half of the stored tree. */
const firstHalf = 15

export type RegionCode = Figure

/** A region that was picked, level by level. */
export type RegionChoice = { province: PickedRegion } & Partial<Record<'city' | 'area', PickedRegion>>
interface PickedRegion { label: string, value: RegionCode }

function parse(text: string | undefined): RegionNode[] {
  try {
    const nodes: unknown = JSON.parse(text ?? '[]')
    return Array.isArray(nodes) ? nodes as RegionNode[] : []
  }
  catch {
    return []
  }
}

const withoutGaps = (nodes: unknown): RegionNode[] =>
  (toRows(nodes) as RegionNode[]).map(node => node.children ? { ...node, children: withoutGaps(node.children) } : node)

async function fetchTree() {
  // The server answers with a bare list. An envelope is an error, and gives no rows.
  const tree = withoutGaps(await $http.get('getAd_Json', {}, { warning: false }))
  if (!tree.length) return []
  // The first half is stored last: where it is there, the second one is, too.
  store.set('cityJsonTwo', JSON.stringify(tree.slice(firstHalf)))
  store.set('cityJson', JSON.stringify(tree.slice(0, firstHalf)))
  return tree
}

let tree: RegionNode[] = []
let coming: Promise<RegionNode[]> | undefined

/** The whole tree; empty when it can't be had, and then the next call tries again. */
export async function regionTree() {
  if (!tree.length) {
    const stored = parse(store.get('cityJson'))
    tree = stored.length
      ? [...stored, ...parse(store.get('cityJsonTwo'))]
      : await (coming ??= fetchTree().finally(() => coming = undefined))
  }
  return tree
}

/** The codes of the province, the city and the area that a code of six digits names. */
export const regionCodes = (code: Figure) => ({
  province: String(code).slice(0, 2),
  city: String(code).slice(0, 4),
  area: String(code).slice(0, 6),
})

/** The names of a province, a city and an area by their codes; '' for what isn't given or isn't known. */
export async function regionNames([province, city, area]: readonly RegionCode[]) {
  const find = (nodes: RegionNode[] | undefined, code: RegionCode | undefined) =>
    nodes?.find(node => String(node.code) === String(code))
  const found = find(await regionTree(), province)
  const foundCity = find(found?.children, city)
  return {
    province: found?.name ?? '',
    city: foundCity?.name ?? '',
    area: find(foundCity?.children, area)?.name ?? '',
  }
}
