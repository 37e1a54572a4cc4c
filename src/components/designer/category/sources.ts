import type { PartnerWord } from '@/common/partners'
import { partners, partnerWords } from '@/common/partners'
import type { Figure } from '@/common/records'

interface Line {
  /** Its mark in a category's `link_id`: "_mall_". */
  mark?: string
  /** Who answers its goods by category. */
  list?: 'postSh_goodsList' | 'postIn_pointGoodsList' | 'postTo_travelGoodsList'
  /** Or the block that lists them, and loads itself. */
  block?: string
}

const table = {
  mall: { mark: 'mall', list: 'postSh_goodsList' },
  pointsMall: { list: 'postIn_pointGoodsList' },
  travelMall: { list: 'postTo_travelGoodsList' },
  localShops: { mark: 'o2o', block: 'O2OShopList' },
  supplyChain: { mark: 'supply', block: 'GoodsListSupplyChain' },
  homeServices: { mark: 'appointment', block: 'GoodsListAppointment' },
  teamBuy: { mark: 'teambuy', block: 'GoodsListTeamBuy' },
} satisfies Record<string, Line>

type OwnLine = keyof typeof table

/** Where the goods of a category or a search come from: a partner, or a line of the operator's own. A new one is a line in this table. */
export type Source = PartnerWord | OwnLine

const lines: Record<OwnLine, Line> = table
const isOwn = (source: Source): source is OwnLine => source in lines

export const asPartner = (source?: Source) => source && !isOwn(source) ? source : undefined

/** Who answers the goods of a source; nobody where it has a block of its own. */
export const listOf = (source?: Source) => source && (isOwn(source) ? lines[source].list : partners[source].list)

export const blockOf = (source?: Source) => source && isOwn(source) ? lines[source].block : undefined

/** The mall has three departments, by the server's `goods_type`. */
const mallOf = (goodsType: unknown) => ({ 2: 'pointsMall', 3: 'travelMall' } as const)[Number(goodsType)] ?? 'mall'

const marks = [
  ...partnerWords.filter(word => partners[word].list).map((word): [string | undefined, Source] => [partners[word].books, word]),
  ...(Object.keys(table) as OwnLine[]).map((word): [string | undefined, Source] => [lines[word].mark, word]),
]

/** What a category's `link_id` names; where it names several, the last one counts. */
export function sourceOf(linkId: string, goodsType: Figure): Source | undefined {
  const source = marks.findLast(([mark]) => mark && linkId.includes(`_${mark}_`))?.[1]
  return source === 'mall' ? mallOf(goodsType) : source
}
