import { computed, shallowRef, watch } from 'vue'
import type { BillCompany, BillOffer, BillOfferGroup } from '@/common/endpoints/recharge'
import { useAnswer } from '@/composables/useAnswer'
import { electricityLogo, gasLogo, logoOf, telLogo } from './catalogue'
import { useTopUp } from './useTopUp'

const kinds = {
  phone: { type: 1, logos: telLogo },
  electricity: { type: 2, logos: electricityLogo },
  gas: { type: 3, logos: gasLogo },
}

export interface BillOptions {
  kind: keyof typeof kinds
  /** What the page adds to the order, beside company and offer. */
  fields: () => Record<string, unknown>
  /** The user has turned to another company: what was entered for the one before goes. */
  changed?: () => void
}

/** A bill: whom it is paid to, and what he offers. Draw it with `BillPage`. */
export function useBill({ kind, fields, changed }: BillOptions) {
  const { type, logos } = kinds[kind]
  const isPhone = kind === 'phone'

  const { data: page, failed: pageFailed, load: loadPage } = useAnswer(
    'getRec_pages',
    { method: isPhone ? 'GET' : 'POST', params: () => ({ type: type + 1 }) },
  )

  const { data: list, failed: companiesFailed, load: loadCompanies } = useAnswer(
    'getRec_ispList',
    { params: () => ({ type }) },
  )
  const companies = computed(() => list.value?.map(one => ({ ...one, src: logoOf(one.isp_name, logos) })))
  const company = shallowRef<BillCompany>()

  const { data: offers, failed: offersFailed, load: loadOffers } = useAnswer('getRec_products', {
    params: () => ({ isp: company.value?.isp, group: isPhone ? 1 : 2 }),
  })
  /** Phones have offers by speed; all others one group. */
  const groups = computed(() => {
    if (!offers.value) return undefined
    const all = isPhone ? offers.value as BillOfferGroup[] : [{ fast_flag: '', products: offers.value as BillOffer[] }]
    return all.filter(group => group?.products?.length)
  })

  const topUp = useTopUp({
    family: 'bill',
    rate: () => page.value?.cross_credit2_rate,
    fields: () => ({ isp: company.value?.isp, ...fields() }),
    renew: async () => {
      await loadOffers()
      return groups.value?.flatMap(({ products }) => products)
    },
  })

  function take(next: BillCompany) {
    company.value = next
    offers.value = undefined
    topUp.drop()
    void loadOffers()
  }

  /** Paid last. */
  let wanted: number | undefined
  watch(companies, (all) => {
    const first = all?.find(one => Number(one.isp) === Number(wanted)) ?? all?.[0]
    if (first) take(first)
  })

  return {
    ...topUp,
    page,
    pageFailed,
    loadPage,
    companies,
    company,
    groups,
    /** With this company in front. */
    open: (isp?: number) => {
      wanted = isp
      void loadCompanies()
    },
    failed: computed(() => companiesFailed.value || offersFailed.value),
    again: () => company.value ? loadOffers() : loadCompanies(),
    change: (next: BillCompany) => {
      if (next.isp === company.value?.isp) return
      changed?.()
      take(next)
    },
  }
}

/** What `BillPage` draws: bills, and whatever is sold like them. */
export type Bill = Pick<
  ReturnType<typeof useBill>,
  'page' | 'pageFailed' | 'companies' | 'company' | 'groups' | 'failed' | 'again' | 'change' | keyof ReturnType<typeof useTopUp>
>
