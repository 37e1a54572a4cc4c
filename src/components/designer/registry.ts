import type { LineName } from './goods/lines'

interface Entry {
  /** Its file in `blocks/`, where that has another name. */
  block?: string
  /** Whose goods it shows, where one block serves several lines of business. */
  line?: LineName
  /** It goes on when the user has reached the foot of the page. */
  grows?: true
}

/** What a template's elements may be, by their key. Elements of other keys are not drawn. */
const entries = new Map(Object.entries<Entry>({
  // What the operator has written, drawn and linked.
  Blank: {},
  TitleBar: {},
  RichText: {},
  Notice: {},
  ImageSlider: {},
  ImageSlider3D: {},
  Rubik: {},
  AdWindow: {},
  ListNav: {},
  ButtonGroup: {},
  CategoryButtonGroup: {},
  SuspendButton: {},
  CustomerButton: {},

  // What the server counts for the element, or knows of the user.
  DataButtonMpGroup: {},
  PersonalCenterHead: {},

  // Goods that were picked for the element.
  GoodsGroup: {},
  GoodsGroupSupplyChain: { block: 'LineGroup', line: 'supplyChain' },
  GoodsGroupAppointment: { block: 'LineGroup', line: 'homeServices' },
  GoodsGroupTeamBuy: { block: 'LineGroup', line: 'teamBuy' },
  GoodsList: { grows: true },
  GoodsListSupplyChain: { block: 'LineList', line: 'supplyChain', grows: true },
  GoodsListAppointment: { block: 'LineList', line: 'homeServices', grows: true },
  GoodsListTeamBuy: { block: 'LineList', line: 'teamBuy', grows: true },
  // The same on the page of a shop in the mall.
  GoodsGroupShop: { block: 'GoodsGroup' },
  GoodsListShop: { block: 'GoodsList', grows: true },

  // Goods of an outside platform, by category or as they are recommended.
  TBKGoodsGroup: {},
  TBKGoodsList: { grows: true },

  // What there is near the user.
  O2OShopList: { grows: true },
  ProbeShopList: { grows: true },
  MeiTuanList: { grows: true },
  WikeyunList: { grows: true },
  MovieList: {},

  // What pays the user.
  MobileCardList: { grows: true },
  TaskSandBoxList: { grows: true },
  TaskCreditCardList: { grows: true },

  // Tabs: of categories, each with its goods, and of ready-made lists.
  ClassifyMenu: { grows: true },
  SlideCategoryMenu: {},
}))

export const entryOf = (key: string) => entries.get(key)
