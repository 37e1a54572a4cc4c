import type { Component } from 'vue'
import { entryOf } from './registry'

/** What stands on nearly every home comes along with it; each of the others is a file of its own, loaded when it is asked for. */
const basic = import.meta.glob<Component>('./blocks/basic/*.vue', { eager: true, import: 'default' })
const others = import.meta.glob<Component>('./blocks/*.vue', { import: 'default' })

/** What pages ask for by name, though no template can. */
const parts = new Map(Object.entries<() => Promise<{ default: Component }>>({
  qindex: () => import('./town/qindex.vue'),
  cPopup: () => import('../partner/ClipboardPopup.vue'),
  CustomCate: () => import('./category/CustomCate.vue'),

  // The lists behind a slide menu's tabs.
  MobileCardListTwo: () => import('./earning/SimCards.vue'),
  TaskCreditCardListTwo: () => import('./earning/CreditCards.vue'),
  TaskSandBoxListTwo: () => import('./earning/BountyTasks.vue'),
  TBKGoodsListTwo: () => import('./goods/TBKGoodsListTwo.vue'),
}))

export const isPart = (name: string) => parts.has(name)

const loaded = new Map<string, Component>()
const fileOf = (name: string) => entryOf(name)?.block ?? name

/** The block of this name, unless it is still to be loaded. */
export const readyBlock = (name: string) => basic[`./blocks/basic/${fileOf(name)}.vue`] ?? loaded.get(fileOf(name))

export async function loadBlock(name: string) {
  const file = fileOf(name)
  const block = parts.has(file) ? (await parts.get(file)?.())?.default : await others[`./blocks/${file}.vue`]?.()
  if (!block) throw new Error('There is no block of this name.')
  loaded.set(file, block)
  return block
}
