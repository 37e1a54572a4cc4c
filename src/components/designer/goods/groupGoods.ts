import type { DesignerElement, GoodsRow } from '@/common/endpoints/design'
import { $http } from '@/common/http'
import { firstGroups, groupQuery } from '../page/firstScreen'

/** The goods of a group, by its element's id; nothing when the server gives none. */
export async function askGoods(id: number | string | undefined) {
  const answer = await $http.get('getGoodsGroupData', groupQuery(id))
  return answer?.code === 200 ? answer.data.list : undefined
}

const early = new Map<number | string | undefined, GoodsRow[]>()

/**
 * Asks for the goods of the groups on the first screen before that is drawn. They are worth a moment's wait: the screen
 * then comes at one stroke, and is complete sooner than if the goods had to find their place on it.
 */
export function askEarly(elements: DesignerElement[]) {
  const asked = firstGroups(elements).map(async ({ id }) => {
    const goods = await askGoods(id)
    if (goods) early.set(id, goods)
  })
  return Promise.race([Promise.all(asked), new Promise(resolve => setTimeout(resolve, 200))])
}

/** Goods that are there before their group. */
export function takeEarly(id: number | string | undefined) {
  const goods = early.get(id)
  early.delete(id)
  return goods
}
