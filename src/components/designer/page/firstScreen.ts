import { $config } from '@/common/config'
import type { DesignerElement } from '@/common/endpoints/design'
import type { Figure } from '@/common/records'

/** What the home's template is asked for with; `code` is the user's region, or empty. */
export const homeQuery = (code: string) => ({
  is_audit: 0,
  template_id: '',
  page_type: 16 as const,
  version: $config.version,
  province: code.slice(0, 2),
  city: code.slice(0, 4),
  area: code.slice(0, 6),
})

/** The groups of goods that the first screen shows, and what a group's goods are asked for with. */
export const firstGroups = (elements: DesignerElement[]) =>
  // Before the app's script is there, they come as the server has written them: maybe as a record.
  Object.values(elements).slice(0, 6).filter(element => element?.key === 'GoodsGroup')
export const groupQuery = (id: Figure | undefined) => ({ id, page: 1, pageSize: 20 })
