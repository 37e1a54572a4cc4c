import type { DesignerLink, Figure } from '../records'
import { chosen } from './endpoint'
import type { Code } from '../tidy'

/** One element of a designed page. `key` names the block that draws it, `data` holds the block's settings as JSON text. */
export interface DesignerElement {
  /** The keys stand in `components/designer/registry.ts`. */
  key: string
  data: string
  id: Figure
}

export interface PageTemplate {
  /** The page's own settings, as JSON text. */
  global: { data: string }
  elements: DesignerElement[]
}

/** A goods card's row in the mall, the points mall and the travel mall. */
export interface GoodsRow {
  id: Figure
  /** 2 the points mall, 6 the travel mall, 14 and 15 the group zone, others the mall. */
  goods_type: Code
  title: string
  main_img: string
  /** A wide picture, for cards over the full width. */
  piiic?: string
  min_price: Figure
  min_points?: Figure
  min_line_price?: Figure
  /** The amount that points can cover. */
  min_deduce_price?: Figure
  /** The buyer's rebate in commission and in points. */
  zg_commission_money?: Figure
  zg_commission_point?: Figure
  sale_num?: Figure
  virtual_sale_num?: Figure
}

/** What the operator designs: pages, the tab bar, and the goods and buttons of their blocks. */
export const designEndpoints = {
  getMpTemplate: chosen<PageTemplate>('/platform/design/mp-template'),
  /** "{}" where there is no bar: the two tabs show the app's own. */
  getMpTabBar: chosen<{ global: { data: string } }>('/platform/design/mp-tab-bar'),
  /** The places of the illustrated home; only the first link of each counts. */
  getQButton: chosen<{ key: string, link: DesignerLink[] }[]>('/platform/design/q-button'),
  getGoodsGroupData: chosen<{ list: GoodsRow[] }>('/platform/design/goods-group-data'),
  getDataButtonGroupData: chosen<{ list: (Figure | null)[] }>('/platform/design/data-button-group-data'),
}
