import type { Quote } from '@/common/endpoints/mallOrder'

/** Why one of the shops can't sell now; the last one that says so counts. */
export const promptOf = ({ every_biz_money }: Pick<Quote, 'every_biz_money'>) => every_biz_money.findLast(({ prompt }) => prompt)?.prompt

/** What every order is placed with: the quote's number, the buyer's notes by shop, and the quote's figures as they came. */
export function placeFields({ payId, date_list, every_biz_money }: Quote, notes: Record<string | number, string>) {
  return {
    pay_unionId: payId,
    spid_list: every_biz_money.map(({ spid }) => ({ remarks: notes[spid] ?? '', spid })),
    ...Object.fromEntries(date_list.map(({ field, value }) => [field, value])),
  }
}

/** "¥12.50", and "-¥12.50" for what is taken off. */
export const money = (value: number | string) => String(value).startsWith('-') ? `-¥${String(value).slice(1)}` : `¥${value}`
