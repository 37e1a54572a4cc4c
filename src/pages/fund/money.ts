import { typeFiltering } from '@/common/credits'
import type { WalletFigures } from '@/common/endpoints/user'
import { jumpTo } from '@/common/navigate'
import { route } from '@/common/route'
import { known } from '@/common/text'
import type { Choice, CreditAction, Fact } from '@/components/records/useCredit'
import { records, useCredit } from '@/components/records/useCredit'

/** The wallets of the two credits that are money. */
export function useMoney(credit: 'credit2' | 'credit3', settings: {
  facts: (figures: Partial<WalletFigures>) => Fact[]
  actions: () => CreditAction[]
  types: readonly Choice[]
}) {
  const isCommission = credit === 'credit3'
  return useCredit({
    ...settings,
    figures: 'postUs_UserCreditTwo',
    card: figures => ({ label: `我的${typeFiltering(credit)}（元）`, value: figures[credit], facts: settings.facts(figures) }),
    dates: 'month',
    changed: 'changeSum',
    paging: { sizeKey: 'pageSize', pageSize: 20 },
    records: records('postReco_surplusDetail', {
      params: ({ type, month }) => ({ type: isCommission ? credit : undefined, detailed_type: type || undefined, date: month }),
      rows: ({ list }) => list.flatMap(({ child }) => child),
      line: ({ detailed_type_name, remarks, created_at, amount, amount_prefix, now_balance }) => ({
        title: detailed_type_name || remarks,
        time: created_at,
        amount,
        note: known`${amount_prefix}:${now_balance}`,
      }),
      open: ({ id }) => jumpTo(route('/pages/fund/recordLog', { type: isCommission ? 2 : 1, id })),
    }),
  })
}
