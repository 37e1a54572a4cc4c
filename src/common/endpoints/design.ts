import { endpoint } from './endpoint'

/** What the operator designs: pages, the tab bar, and the goods and buttons of their blocks. */
export const designEndpoints = {
  getMpTemplate: endpoint('/platform/design/mp-template'),
  getMpTabBar: endpoint('/platform/design/mp-tab-bar'),
  getQButton: endpoint('/platform/design/q-button'),
  getGoodsGroupData: endpoint('/platform/design/goods-group-data'),
  getDataButtonGroupData: endpoint('/platform/design/data-button-group-data'),
}
