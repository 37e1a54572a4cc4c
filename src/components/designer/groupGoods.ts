import type { DesignerElement } from '@/common/endpoints/design'
import { $http } from '@/common/http'

const ask = (id: number | string | undefined) => $http.get('getGoodsGroupData', { id, page: 1, pageSize: 20 }, { settle: true })

const early = new Map<number | string | undefined, ReturnType<typeof ask>>()

/** Asks for the goods of the groups on the first screen, while that is still to be drawn. */
export function askEarly(elements: DesignerElement[]) {
  elements.slice(0, 6).filter(({ key }) => key === 'GoodsGroup').forEach(({ id }) => early.set(id, ask(id)))
}

/** The goods of a group, by its element's id. */
export function askGoods(id: number | string | undefined) {
  const answer = early.get(id) ?? ask(id)
  early.delete(id)
  return answer
}
