import type { RegionNode } from '@/common/records'
import { ask } from '@/common/send'

interface Level { val: string, items: Record<string, Level | string> }

const nodes = (items: Level['items']): RegionNode[] => Object.entries(items).map(([name, level]) =>
  typeof level === 'string'
    ? { name, code: level, children: [{ name, code: level }] }
    : { name, code: level.val, children: nodes(level.items) })

async function fetchRegions() {
  const regions = await ask('getOtAd_Json', {}, { warning: false })
  try {
    return regions ? nodes(JSON.parse(regions) as Level['items']) : []
  }
  catch {
    return []
  }
}

let known: RegionNode[] = []

/** The regions as the local shops' payment service counts them: `regions: shopRegions` in a form's field. */
export async function shopRegions() {
  if (!known.length) known = await fetchRegions()
  return known
}
