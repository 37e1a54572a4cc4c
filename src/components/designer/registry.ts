import type { Component } from 'vue'

/** Blocks that grow: a page asks one of them for more when the user has reached its foot. */
const lists = [
  'GoodsList', 'TBKGoodsList', 'MobileCardList', 'O2OShopList', 'MeiTuanList', 'WikeyunList', 'TaskSandBoxList',
  'TaskCreditCardList', 'ProbeShopList', 'GoodsListSupplyChain', 'GoodsListAppointment', 'GoodsListTeamBuy', 'ClassifyMenu',
]

const single = [
  'ImageSlider3D', 'ImageSlider', 'TitleBar', 'Notice', 'RichText', 'Blank', 'ListNav', 'CategoryButtonGroup', 'ButtonGroup',
  'DataButtonMpGroup', 'Rubik', 'AdWindow', 'GoodsGroup', 'GoodsGroupSupplyChain', 'GoodsGroupAppointment', 'GoodsGroupTeamBuy',
  'TBKGoodsGroup', 'MovieList', 'SlideCategoryMenu', 'SuspendButton', 'CustomerButton', 'PersonalCenterHead',
]

const keys = new Set([...lists, ...single])

/** Whether a template may ask for it. Elements of other keys are not drawn. */
export const isBlock = (key: string) => keys.has(key)

export const isListBlock = (key: string) => lists.includes(key)

/** What stands on nearly every home comes along with it; each of the others is a file of its own, loaded when it is asked for. */
const basic = import.meta.glob<Component>('./blocks/basic/*.vue', { eager: true, import: 'default' })
const others = import.meta.glob<Component>('./blocks/*.vue', { import: 'default' })

const loaded = new Map<string, Component>()

/** The block of this name, unless it is still to be loaded. */
export const readyBlock = (name: string) => basic[`./blocks/basic/${name}.vue`] ?? loaded.get(name)

/** Loads the block of this name; nothing when there is none. */
export async function loadBlock(name: string) {
  const block = await others[`./blocks/${name}.vue`]?.()
  if (block) loaded.set(name, block)
  return block
}
