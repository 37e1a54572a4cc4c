import { toText } from '../mallOrders'
import { refuse, userHandlers } from '../operator'
import { goodsPicture, shopFront } from '../pictures'
import { offer } from '../quotes'

const seller = { spid: 31, name: '积分兑换中心', logo: shopFront('wrapped-gift'), mobile: '05718888000' }
const goods = [
  { id: 6101, title: '真空保温杯 500ml 兑换专享', picture: 'hot-beverage', price: 0, points: 120 },
  { id: 6102, title: '旅行收纳六件套', picture: 'luggage', price: 9.9, points: 600 },
  { id: 6103, title: '物业费抵扣券 100 元', picture: 'ticket', price: 20, points: 800, isEstate: true },
]
const estates = ['滨江花园', '江南名府', '钱塘春晓', '白塔嘉苑', '湘湖壹号']

export const pointsOrders = userHandlers({
  getIn_wuyeList: ({ text, page }) => page(estates.filter(name => name.includes(text('name'))).map(name => ({ name }))),
  postIn_pointsPay: ({ state, params }) => {
    const [line] = params.goods_list as { goods_id: number, number: number }[]
    const found = goods.find(({ id }) => id === Number(line.goods_id))
    if (!found) throw refuse('商品不存在')
    if (line.number > 5) throw refuse('每次最多兑换 5 件')
    const ware = { goods_id: found.id, goods_sku_id: found.id * 10 + 1, title: found.title, main_img: goodsPicture(found.picture), price: found.price, pay_points: found.points, spec_param: [], number: line.number, seller }
    const price = toText(Math.round(found.price * 100) * line.number)
    const points = found.points * line.number
    const payId = offer(state, { goods: [ware], order_type: 6 })
    return {
      payId,
      is_wuye_goods: found.isEstate ? 1 : 0,
      date_list: [{ type: 1, alias: '商品金额', value: price, field: 'goods_money' }, { type: 5, alias: '所需积分', value: points, field: 'total_points' }, { type: 3, alias: '合计', value: price, field: 'total_money' }],
      every_biz_money: [{
        spid: seller.spid, merchant_logo: seller.logo, merchant_name: seller.name, express_price: 0, prompt: '', count_number: line.number, total_price: price, total_points: points,
        sku_list: [{ goods_id: found.id, spec_img: ware.main_img, title: found.title, sku_name: '', price: found.price, points: found.points, number: line.number, is_virtual: found.isEstate ? 1 : 0, prompt: '' }],
      }],
    }
  },
})
