import type { DesignerElement } from '@/common/endpoints/design'
import { entryOf } from '../registry'

type Pick = (elements: DesignerElement[]) => DesignerElement | undefined

const isList = ({ key }: DesignerElement) => Boolean(entryOf(key)?.grows)
const isSlides = ({ key }: DesignerElement) => key === 'SlideCategoryMenu'
const isLoose = ({ key }: DesignerElement) => key === 'SuspendButton' || key === 'AdWindow'
const last: Pick = elements => elements.slice(-1).find(element => isList(element) || isSlides(element))

/** The element that goes on when the user has reached the foot of a page: one at most, and each kind of page has its own. */
export const growing = {
  /** The home: tabs of lists, wherever they stand, else the first list. */
  home: elements => elements.find(isSlides) ?? elements.find(isList),
  /** A custom page: the first list, else tabs of lists that end the page. */
  custom: elements => elements.find(isList) ?? elements.slice(-1).find(isSlides),
  /** The home under a category menu: what it ends with, but for things that float. */
  menuHome: elements => last(elements.filter(element => !isLoose(element))),
  /** A further tab of that menu: what it ends with. */
  menuTab: last,
} satisfies Record<string, Pick>
