import type { Rollup } from 'vite'
import { firstPages } from '../src/firstPages'
import { pages, subPackages } from '../src/pages.json'

// How a browser gets the code of 507 pages. One file for each module would be dozens for a page, and one file for all of
// them far too much. So modules that the same pages need go together, and so do those of nearly the same pages, as long as
// a file less is worth more than the code that some of them load in vain.

export const routes = [...pages.map(({ path }) => path), ...subPackages.flatMap(({ root, pages }) => pages.map(({ path }) => `${root}/${path}`))]

/** What nearly every page is made of comes with the first script; forty small ones would have to wait for one another. */
const everywhere = [
  '/index.html',
  'vite/modulepreload-polyfill.js',
  'src/main.ts',
  ...['icon', 'navbar', 'price', 'empty', 'more'].map(name => `src/components/quillon/q-${name}.vue`),
  'src/components/WaitingCard.vue',
  'src/components/designer/page/SoftBoxes.vue',
  'src/components/designer/goods/goods.ts',
  'src/composables/usePagedList.ts',
  ...['link', 'page', 'rebate', 'screen', 'text'].map(name => `src/common/${name}.ts`),
  'src/icons/forward.svg?raw',
]

/** A file more delays a page as much as so many letters of source that it doesn't need. */
const fileCost = 20_000

/** A first page counts as much as so many others. */
const firstPageWeight = 200

/** Modules in one file. */
interface Pack {
  ids: string[]
  size: number
  /** The pages that need it. */
  pages: Set<string>
  /** The packs that have to run before it. */
  needs: Set<Pack>
}

const weigh = (pages: Iterable<string>) => [...pages].reduce((sum, page) => sum + (firstPages.includes(page) ? firstPageWeight : 1), 0)

/** What has to run before a pack, however far. */
function allNeeds({ needs }: Pack) {
  const found = new Set(needs)
  for (const pack of found) pack.needs.forEach(next => found.add(next))
  return found
}

/** What these pages would load in vain with a pack: the files that it needs in turn. */
const costOfNeeds = (pack: Pack, pages: string[]) => [...allNeeds(pack)].reduce((sum, { size, pages: known }) =>
  sum + (size + fileCost) * weigh(pages.filter(page => !known.has(page))), 0)

/** What all pages together win when these two become one file. */
function gainOf(one: Pack, other: Pack) {
  const both = weigh([...one.pages].filter(page => other.pages.has(page)))
  const gain = both * fileCost - one.size * (weigh(other.pages) - both) - other.size * (weigh(one.pages) - both)
  if (gain <= 0) return gain
  return gain
    - costOfNeeds(one, [...other.pages].filter(page => !one.pages.has(page)))
    - costOfNeeds(other, [...one.pages].filter(page => !other.pages.has(page)))
}

/** Whether another pack has to run between these two: as one file they would need each other in a circle. */
function hasBetween(first: Pack, last: Pack) {
  const found = new Set([...first.needs].filter(pack => pack !== last))
  for (const pack of found) pack.needs.forEach(next => found.add(next))
  return found.has(last)
}

function join(packs: Set<Pack>, one: Pack, other: Pack) {
  one.ids.push(...other.ids)
  one.size += other.size
  other.pages.forEach(page => one.pages.add(page))
  other.needs.forEach(pack => one.needs.add(pack))
  packs.delete(other)
  for (const pack of packs) if (pack.needs.delete(other)) pack.needs.add(one)
  one.needs.delete(one)
  for (const pack of allNeeds(one)) one.pages.forEach(page => pack.pages.add(page))
}

/** One for each set of pages. */
function packByPages(pagesOf: Map<string, string[]>, { getModuleInfo }: Rollup.ManualChunkMeta) {
  const packs = new Map<string, Pack>()
  const packOf = new Map<string, Pack>()
  for (const [id, pages] of pagesOf) {
    const pack = packs.get(pages.join()) ?? { ids: [], size: 0, pages: new Set(pages), needs: new Set() }
    pack.ids.push(id)
    pack.size += getModuleInfo(id)?.code?.length ?? 0
    packs.set(pages.join(), pack)
    packOf.set(id, pack)
  }
  for (const [id, pack] of packOf) {
    for (const imported of getModuleInfo(id)?.importedIds ?? []) {
      const needed = packOf.get(imported)
      if (needed && needed !== pack) pack.needs.add(needed)
    }
  }
  return new Set(packs.values())
}

export const isPage = (route: string) => (id: string) => id.endsWith(`/src/${route}.vue`) || id.endsWith(`/src/${route}.nvue`)

/** What the build is told by name has to be there. */
export function sure<Found>(found: Found | undefined, name: string) {
  if (!found) throw new Error(`The build doesn't find ${name}`)
  return found
}

/** Tells the file that a module comes with, where the builder shouldn't decide it. */
export function sortModules(meta: Rollup.ManualChunkMeta) {
  const ids = [...meta.getModuleIds()]
  const files = new Map<string, string>()
  const needsOf = (start: string) => {
    const found = new Set([start])
    for (const id of found) meta.getModuleInfo(id)?.importedIds.forEach(next => found.add(next))
    return [...found].filter(id => !files.has(id))
  }
  everywhere.map(name => sure(ids.find(id => id.endsWith(name)), name)).flatMap(needsOf).forEach(id => files.set(id, 'index'))

  const pagesOf = new Map<string, string[]>()
  for (const route of routes) {
    needsOf(sure(ids.find(isPage(route)), route)).forEach(id => pagesOf.set(id, [...pagesOf.get(id) ?? [], route]))
  }
  const packs = packByPages(pagesOf, meta)
  const shared = [...packs].filter(({ pages }) => pages.size > 1).sort((one, other) => other.size * other.pages.size - one.size * one.pages.size)
  const kept: Pack[] = []
  for (const pack of shared) {
    const [best] = kept
      .map(other => ({ other, gain: gainOf(other, pack) }))
      .filter(({ other, gain }) => gain > 0 && !hasBetween(other, pack) && !hasBetween(pack, other))
      .sort((one, other) => other.gain - one.gain)
    if (best) join(packs, best.other, pack)
    else kept.push(pack)
  }
  kept.forEach(({ ids }, number) => ids.forEach(id => files.set(id, `shared${number}`)))
  return files
}
