import type { CartGroup, CartLine } from '@/common/endpoints/mall'
import type { OrderLine } from '@/common/records'
import { useCart } from '@/composables/useCart'
import { handOver } from '@/composables/useHandOver'

/** What one piece costs this user. */
export const unitPrice = ({ open_level_buy, level_buy_price, price }: CartLine) => Number(open_level_buy) === 1 ? level_buy_price : price

const orderLine = ({ id, goods_id, sku_id, price, level_buy_price, spid, number }: CartLine): OrderLine =>
  ({ goods_id, goods_sku_id: sku_id, price, level_buy_price, weight: 0, spid, number, cart_id: id })

/** The mall's cart, shop by shop. */
export const useMallCart = () => useCart<'postCa_index', CartLine, CartGroup>({
  list: 'postCa_index',
  select: 'postCa_select',
  edit: 'postCa_edit',
  remove: 'postCa_delete',
  shop: group => group,
  paging: { sizeKey: '' },
  price: unitPrice,
  noneToOrder: '请选择商品结算',
  noneToDelete: '请选择要删除的商品',
  order: lines => handOver('/pages/order/confirmOrder', 'orderArr', [...lines].sort((one, other) => one.id - other.id).map(orderLine)),
})
