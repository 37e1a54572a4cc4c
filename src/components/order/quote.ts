import type { Quote } from '@/common/endpoints/mallOrder'
import type { Address, Figure } from '@/common/records'
import { known } from '@/common/text'

/**
 * Why a shop or one of its goods can't be bought now; the last one that says so counts. Some shops only note something
 * beside their fee.
 */
export function promptOf({ every_biz_money }: Partial<Quote>, shopsOnlyNote = false) {
  const shops = every_biz_money ?? []
  const lines = shops.flatMap(({ sku_list }) => sku_list)
  return [...lines, ...shopsOnlyNote ? [] : shops].findLast(({ prompt }) => prompt)?.prompt
}

/** The figure of a type in a quote: 3 the money in all, 5 the points. */
export const figureOf = (quote: Partial<Quote> | undefined, type: number) => quote?.date_list?.find(figure => figure.type === type)?.value

/** A quote without its shops or figures can't be ordered. */
export const isWhole = ({ date_list, every_biz_money }: Quote) => date_list.length > 0 && every_biz_money.length > 0

/** What every order is placed with: the quote's number, the buyer's notes by shop, and the quote's figures as they came. */
export function placeFields({ payId, date_list, every_biz_money }: Quote, notes: Record<Figure, string>) {
  return {
    pay_unionId: payId,
    spid_list: every_biz_money.map(({ spid }) => ({ remarks: notes[spid] ?? '', spid })),
    ...Object.fromEntries(date_list.map(({ field, value }) => [field, value])),
  }
}

/** What the mall's own orders have besides: nothing is taken off, unless the page says otherwise. */
export const plainTerms = ({ preferential_type }: Quote, address: Address | undefined) =>
  ({ address_id: address?.id, is_deduce: 0, preferential_type, coupons_id: '', deduce_type: '' })

/** "¥12.50", and "-¥12.50" for what is taken off. */
export const money = (value?: Figure | null) =>
  String(value).startsWith('-') ? `-¥${String(value).slice(1)}` : known`¥${value}` ?? '--'
