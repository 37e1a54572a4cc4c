import { $http } from '@/common/http'
import type { RegionNode } from '@/common/records'

interface Level { val: string, items: Record<string, Level | string> }

const nodes = (items: Level['items']): RegionNode[] => Object.entries(items).map(([name, level]) =>
  typeof level === 'string' ? { name, code: level, children: [{ name, code: level }] } : { name, code: level.val, children: nodes(level.items) })

async function fetchRegions() {
  const answer = await $http.get('getOtAd_Json', {}, { warning: false })
  try {
    return answer?.code === 200 ? nodes(JSON.parse(answer.data) as Level['items']) : []
  }
  catch {
    return []
  }
}

let coming: Promise<RegionNode[]> | undefined

/** The regions as the local shops' payment service counts them: `regions: shopRegions` in a form's field. */
export async function shopRegions() {
  const regions = await (coming ??= fetchRegions())
  // The next one asks again.
  if (!regions.length) coming = undefined
  return regions
}
