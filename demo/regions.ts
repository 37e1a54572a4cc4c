import { createRequire } from 'node:module'
import type { RegionNode } from '@/common/records'

type Names = Record<string, string>
const data = createRequire(import.meta.url)('china-area-data') as Record<string, Names | undefined>

const node = (code: string, name: string, children?: RegionNode[]): RegionNode => ({ code, name, children })

/** The areas of a city. Some have none. */
function areasOf(code: string) {
  const areas = Object.entries(data[code] ?? {}).filter(([area]) => area.length === 6)
  const real = areas.length > 1 ? areas.filter(([, area]) => area !== '市辖区') : areas
  return real.length ? real.map(([area, label]) => node(area, label)) : undefined
}

function citiesOf(code: string, name: string) {
  const cities = Object.entries(data[code] ?? {})
  // Hong Kong and Macao have areas only.
  if (cities.every(([city]) => !city.endsWith('00'))) return [node(code.slice(0, 4), name, areasOf(code))]
  return cities.map(([city, label]) => node(city.slice(0, 4), label, areasOf(city)))
}

/** Provinces, cities and areas with codes of 2, 4 and 6 digits. */
export const regions = Object.entries(data['86'] ?? {}).map(([code, name]) => node(code.slice(0, 2), name, citiesOf(code, name)))

/** The name of a region by its code: '33', '3301' or '330108'. */
export function regionName(code: string) {
  let level: RegionNode[] | undefined = regions
  let found: RegionNode | undefined
  for (let digits = 2; digits <= code.length; digits += 2) {
    // A city without areas stands for one itself.
    if (!level) break
    found = level.find(region => region.code === code.slice(0, digits))
    level = found?.children
  }
  return found?.name ?? ''
}
