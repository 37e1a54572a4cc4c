import type { TeamBuyGoods, TeamBuySku } from '@/common/endpoints/teamBuy'

/**
 * What can be chosen of a goods. Its SKUs stand in the order of the specification's values: one that is gone leaves a gap,
 * and its value sold out.
 */
export function kindsOf({ specs, sku_list }: Pick<TeamBuyGoods, 'specs' | 'sku_list'>): TeamBuySku[] {
  const [spec] = specs ?? []
  if (!spec?.spec_values?.length) return sku_list.flatMap(sku => sku ?? [])
  return spec.spec_values.flatMap((spec_value, at) => spec_value === null ? [] : {
    ...sku_list[at] ?? { id: '', price: '--', stock: 0 }, spec_values: [{ spec_name: spec.spec_name, spec_value }],
  })
}
