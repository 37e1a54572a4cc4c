import type { DataOf } from '@/common/endpoints'
import type { DesignerElement } from '@/common/endpoints/design'
import { ask } from '@/common/send'
import { wait } from '@/common/wait'
import { firstGroups, groupQuery } from '../page/firstScreen'

type Id = DesignerElement['id'] | undefined
type Goods = DataOf<'getGoodsGroupData'>

interface Asked {
  answer: Promise<Goods | undefined>
  /** What has come of it by now. */
  goods?: Goods
}

const early = new Map<Id, Asked>()

/**
 * Asks for the goods of the groups on the first screen before that is drawn. They are worth a moment's wait: the screen
 * then comes at one stroke, and is complete sooner than if the goods had to find their place on it.
 */
export function askEarly(elements: DesignerElement[]) {
  const asked = firstGroups(elements).map(async ({ id }) => {
    const one: Asked = { answer: ask('getGoodsGroupData', groupQuery(id)) }
    early.set(id, one)
    one.goods = await one.answer
  })
  return Promise.race([Promise.all(asked), wait(200)])
}

/** What a group has been asked for before it was drawn. */
export function takeEarlyGoods(id: Id) {
  const asked = early.get(id)
  early.delete(id)
  return asked
}
