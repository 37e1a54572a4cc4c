import type { Component } from 'vue'
import type { DesignerElement } from '@/common/endpoints/design'
import { wait } from '@/common/wait'
import { entryOf } from './registry'

/** What stands on nearly every home comes along with it; each of the others is a file of its own, loaded when a template asks for it. */
const basic = import.meta.glob<Component>('./blocks/basic/*.vue', { eager: true, import: 'default' })
const others = import.meta.glob<Component>('./blocks/*.vue', { import: 'default' })

const loaded = new Map<string, Component>()
const fileOf = (name: string) => entryOf(name)?.block ?? name

/** The block of this name, unless it is still to be loaded. */
export const readyBlock = (name: string) => basic[`./blocks/basic/${fileOf(name)}.vue`] ?? loaded.get(fileOf(name))

export async function loadBlock(name: string) {
  const file = fileOf(name)
  const block = await others[`./blocks/${file}.vue`]?.()
  if (!block) throw new Error('There is no block of this name.')
  loaded.set(file, block)
  return block
}

/** Has what a page begins with ready before it is drawn: blocks that come one by one push each other down. Nobody waits long for one. */
export async function loadFirstBlocks(elements: DesignerElement[]) {
  const missing = elements.slice(0, 6).filter(({ key }) => entryOf(key) && !readyBlock(key))
  if (missing.length) await Promise.race([Promise.allSettled(missing.map(({ key }) => loadBlock(key))), wait(1000)])
}
