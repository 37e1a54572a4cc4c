import type { RegionCode } from '@/common/regions'

/** Codes of a province, a city and an area. */
export type RegionCodes = Record<'province' | 'city' | 'area', RegionCode>

export const noRegion: RegionCodes = { province: '', city: '', area: '' }
