import type { AccountRegion } from '@/common/endpoints/shopOpening'
import type { RegionNode } from '@/common/records'
import { ask } from '@/common/send'

const nodes = (regions: AccountRegion['items']): RegionNode[] => Object.entries(regions).map(([name, region]) =>
  typeof region === 'object'
    ? { name, code: String(region.val), children: nodes(region.items) }
    : { name, code: region, children: [{ name, code: region }] })

async function fetchRegions() {
  const regions = await ask('getOtAd_Json', {}, { warning: false })
  try {
    return nodes(typeof regions === 'string' ? JSON.parse(regions) as AccountRegion['items'] : regions ?? {})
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
