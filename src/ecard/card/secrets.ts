import type { Fact } from '@/components/order/FactRows.vue'

/** What a card is activated with: people read it out, or type it elsewhere. */
export const secretsOf = ({ card_no, card_password }: { card_no: string, card_password: string }): Fact[] => [
  { name: '卡号：', text: card_no, code: true },
  { name: '卡密：', text: card_password, code: true },
]
