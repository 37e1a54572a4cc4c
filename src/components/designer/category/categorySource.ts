/** Markers in a category's `link_id`, in the order in which `CustomCate` counts the sources of goods. */
const markers = ['_tb_', '_jd_', '_pdd_', '_wph_', '_mall_', '_o2o_', undefined, '_supply_', '_appointment_', '_teambuy_']

/**
 * Where the goods of a category come from: 1 Taobao, 2 JD, 3 Pinduoduo, 4 Vipshop, 5 mall, 6 local shops, 7 points mall or
 * travel mall, 8 supply chain, 9 home services, 10 team buy; 0 when the id names none. Where it names several, the last one counts.
 */
export function sourceOf(linkId: string, goodsType: number | string) {
  const source = markers.reduce((found, marker, index) => marker && linkId.includes(marker) ? index + 1 : found, 0)
  return source === 5 && [2, 3].includes(Number(goodsType)) ? 7 : source
}
