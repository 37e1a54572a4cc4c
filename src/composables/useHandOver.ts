import { onShow } from '@dcloudio/uni-app'
import type { Ref } from 'vue'
import { onMounted, onUnmounted, shallowRef } from 'vue'
import type { HandOvers } from '@/common/handOvers'
import type { JumpMode } from '@/common/navigate'
import { currentPath, goBack, isRepeated, isTabPage, jumpTo } from '@/common/navigate'
import { onLoad } from '@/common/page'
import { readRecord, route } from '@/common/route'
import { store } from '@/common/store'

/**
 * What pages give each other beside the address; the names stand in `common/handOvers.ts`.
 *
 * On the way there:  `handOver('/movie/seat/index', 'sendPrams', showing)`, and over there `useHandOver('sendPrams', showing => …)`.
 * On the way back:   `const pickHouse = useHandBack('chooseHouse', house => …)`, opened by `pickHouse('/property/estate/index')`,
 *                    and over there `handBack('chooseHouse', house)`.
 *
 * The records are kept on the phone, so that both ways outlast a reload. Give nothing secret.
 */
type Name = keyof HandOvers

/** So many records are kept; a page further back in the browser's history finds its own gone. */
const most = 30

/**
 * The address with a mark under which the page finds its record. A double tap gives the same mark, and opens one page; who
 * comes back later with the same record begins anew.
 */
function mark<Given extends Name>(url: string, name: Given, given: HandOvers[Given]) {
  const kept = store.get('handedOver') ?? []
  const text = JSON.stringify(given)
  const known = kept.find(entry => entry.name === name && Date.now() - entry.key < 500 && JSON.stringify(entry.given) === text)
  const entry = known ?? { key: Math.max(Date.now(), (kept[0]?.key ?? 0) + 1), name, given }
  store.set('handedOver', [entry, ...kept.filter(other => other !== known)].sort((one, other) => other.key - one.key).slice(0, most))
  return route(url, { handed: entry.key })
}

/** Opens a page and gives it a record. */
export function handOver<Given extends Name>(url: string, name: Given, given: HandOvers[Given], mode?: JumpMode) {
  jumpTo(given === undefined ? url : mark(url, name, given), mode)
}

/**
 * Takes what the page before has given, when the page is loaded. Empty when it was opened without. Links from outside write
 * it into the address, where the page has a name for it there: `from`.
 */
export function useHandOver<Given extends Name>(name: Given, take?: (given: NonNullable<HandOvers[Given]>) => void, from?: string) {
  const given = shallowRef<HandOvers[Given]>()
  onLoad((query) => {
    const entry = store.get('handedOver')?.find(({ key, name: its }) => String(key) === query.handed && its === name)
    if (entry) given.value = entry.given as HandOvers[Given]
    else if (from && query[from]) given.value = readRecord(query[from]) as HandOvers[Given]
    if (given.value) take?.(given.value)
  })
  return given as Readonly<Ref<HandOvers[Given] | undefined>>
}

/** The pages that can be answered, by a number. It grows with the clock: after a reload no page gets the number of an earlier one. */
const askers = new Map<number, (answer: never) => void>()
let latest = 0

const forget = (name: Name) => store.set('asked', { ...store.get('asked'), [name]: undefined })

/**
 * Has a record chosen on another page: call what this gives with that page's address, and with a record for it where it
 * wants one. The answer comes to whoever has asked last, and to nobody else.
 */
export function useHandBack<Answer extends Name>(name: Answer, take: (answer: HandOvers[Answer]) => void) {
  const by = latest = Math.max(Date.now(), latest + 1)
  askers.set(by, take)
  onUnmounted(() => askers.delete(by))

  // A reload has closed this page while its answer was being chosen. `handBack` has kept that, and opened the page anew.
  onMounted(() => {
    const asked = store.get('asked')?.[name]
    if (asked?.path !== currentPath()) return
    forget(name)
    if ('answer' in asked) take(asked.answer as HandOvers[Answer])
  })
  // The user is back without an answer: the next one isn't for this page.
  onShow(() => {
    if (store.get('asked')?.[name]?.by === by) forget(name)
  })

  return <Given extends Name>(url: string, ...record: [name: Given, given: HandOvers[Given]] | []) => {
    store.set('asked', { ...store.get('asked'), [name]: { by, path: currentPath(), depth: getCurrentPages().length } })
    if (record.length) handOver(url, ...record)
    else jumpTo(url)
  }
}

/**
 * Answers the page that has asked, and leads back to it, over all pages that were opened since. With `stay` it only
 * tells: what was chosen earlier has been changed or deleted.
 */
export function handBack<Answer extends Name>(name: Answer, answer: HandOvers[Answer], { stay = false } = {}) {
  if (!stay && isRepeated(`back with ${name}`)) return
  const asked = store.get('asked')?.[name]
  const take = asked && askers.get(asked.by) as ((answer: HandOvers[Answer]) => void) | undefined
  take?.(answer)
  if (asked && !take) store.set('asked', { ...store.get('asked'), [name]: { ...asked, answer } })
  if (stay) return
  if (!asked) {
    goBack()
  }
  else if (take) {
    forget(name)
    uni.navigateBack({ delta: Math.max(getCurrentPages().length - asked.depth, 1), fail: () => {} })
  }
  else {
    jumpTo(asked.path, isTabPage(asked.path) ? 'tab' : 'replace')
  }
}
