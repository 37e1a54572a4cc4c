import { ref } from 'vue'
import { $balance, $commission, $points } from '@/common/credits'
import type { ExchangeFigures, ExchangeRecord } from '@/common/endpoints/memberScheme'
import { onLoad } from '@/common/page'
import type { Query } from '@/common/route'
import type { CreditAction, CreditCard, Records } from '@/components/records/useCredit'
import { records, useCredit } from '@/components/records/useCredit'

/** An account of the exchange scheme. Who opens its page may give the figures along: `given` stands until fresh ones have come. */
export function useExchangeAccount({ card, ...settings }: {
  card: (figures: Partial<ExchangeFigures>, given: Query) => CreditCard
  records: Records
  actions?: () => CreditAction[]
}) {
  const given = ref<Query>({})
  onLoad(query => given.value = query)
  return useCredit({
    ...settings,
    card: figures => card(figures, given.value),
    figures: 'getSan_userInfo',
    paging: { sizeKey: 'pageSize', pageSize: 20 },
  })
}

/** What a movement of V points was. */
function vPointsLabel(type: string) {
  const labels: Record<string, string | undefined> = {
    rel_add: '释放获得',
    to_yue: `转出到${$balance.name}`,
    to_yj: `转出到${$commission.name}`,
    to_jf: `转出到${$points.name}`,
    back_add: '平台增加',
    back_dec: '平台扣减',
  }
  return labels[type] ?? '--'
}

export const vPointsRecords = records('getSan_vxfLog', {
  params: () => ({ type: '' }),
  line: ({ type, created_at, price }: ExchangeRecord) => ({ title: vPointsLabel(type), time: created_at, amount: price }),
})
