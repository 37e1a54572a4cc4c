import type { LocalGoodsDetail, LocalShop } from '@/common/endpoints/localShop'
import type { Call, UserCall } from '../operator'
import { handlers, refuse, reply, slice, userHandlers } from '../operator'
import { goodsPicture, icon } from '../pictures'
import type { Shop, ShopGoods } from '../shops'
import { distanceText, distanceTo, findShop, findShopGoods, goodsCategories, shopCategories, shops } from '../shops'

/** By their ids, the latest first. */
const followed = slice('followedLocalShops', () => [4, 2, 5, 12])
const seen = slice('seenLocalGoods', () => [401, 201, 702, 1501, 503])

function shopOf({ number }: Call, name = 'id') {
  const shop = findShop(number(name))
  if (!shop) throw refuse('店铺不存在')
  return shop
}

function distanceFrom({ number }: Call, shop: Shop) {
  return number('lat') && number('lng') ? distanceText(distanceTo(shop, { lat: number('lat'), lng: number('lng') })) : ''
}

const story = ({ merchant_name, goods }: Shop) => `<h3>${merchant_name}的故事</h3><p>店是一家人一起开起来的。每天早上五点备料，汤底现熬，卖完就收摊。</p>`
  + `<p><img src="${goods[0].main_img}" style="width:100%"></p><p>街坊说，这里的味道十几年没变过。我们想一直这样做下去。</p>`

const isFood = ({ branch_id }: Shop) => branch_id === 1

/** Where a time is kept for the guest. */
export const isBooked = ({ branch_id }: Shop) => [2, 5, 6, 7].includes(branch_id)

const shopRecord = (call: Call, shop: Shop): LocalShop => ({
  id: shop.id,
  pmid: 1,
  merchant_name: shop.merchant_name,
  logo: shop.logo,
  bg_image: shop.bg_image,
  p_status: shop.isOpen ? 1 : 0,
  open_time: shop.open_time,
  cycle: '周一至周日',
  consumption: shop.consumption,
  shop_address_info: shop.shop_address_info,
  distance: distanceFrom(call, shop),
  lat: shop.lat,
  lng: shop.lng,
  mobile: shop.mobile,
  is_follow: call.user && followed(call.state).includes(shop.id) ? 1 : 0,
  shop_facility: [
    { image: icon('antenna-bars'), name: '免费 Wi-Fi', desc: '全店覆盖，密码见桌牌' },
    { image: icon('p-button'), name: '停车方便', desc: '门前有车位，消费满 50 元免 2 小时' },
    { name: '宝宝椅', desc: '请向店员领取' },
  ],
  shop_dec: `${merchantWord(shop)}，开在${shop.shop_address_info}。食材每天现送，师傅在店里做了十几年，来的多是街坊。常有人从城西坐地铁过来，只为坐下来好好待一个钟头。`,
  business_license: isFood(shop) ? goodsPicture('scroll') : '',
  shop_story: story(shop),
})

const merchantWord = (shop: Shop) => `${shopCategories.find(({ id }) => id === shop.branch_id)?.title ?? ''}小店`

function contentOf(shop: Shop, { title, line_price, isVoucher }: ShopGoods): LocalGoodsDetail['content'] {
  const whole = { name: title, num: '1份', price: line_price }
  if (isVoucher || !isFood(shop)) return { normal: [whole] }
  const isForTwo = /双人|两/.test(title)
  return {
    category: [
      { name: '主食', list: [{ name: title.replace(/[双单]人餐?/, '').split(' +')[0], num: isForTwo ? '2份' : '1份', price: line_price - 12 }] },
      { name: '小菜', list: [{ name: '时令凉菜', num: '1份', price: 8 }] },
    ],
    normal: [{ name: '现泡大麦茶', num: '1壶', price: 4 }],
  }
}

export const termsOf = (shop: Shop) => ({
  valid_value: '购买后 30 天内有效，周末、节假日通用',
  rule: isBooked(shop) ? '请按预约时间到店，迟到 15 分钟以上可能需要等位' : '无需预约，到店出示券码；不与店内其他优惠同享；过期自动退款',
})

export const shopPages = handlers({
  postOt_ApplyIndex: () => ({ list: shopCategories }),
  postOt_MerchantIndex: call => shopRecord(call, shopOf(call)),
  postOt_ShortInfo: call => shopRecord(call, shopOf(call, 'smid')),
  postOt_MerchantCates: call => ({ list: goodsCategories(shopOf(call, 'smid')) }),
  postOt_MerchantGoods: (call) => {
    const category = call.number('goods_cate_id')
    const goods = shopOf(call, 'smid').goods.filter(({ shelves }) => !category || shelves.includes(category))
    return { list: call.page(goods), custom_credit: call.state.switches.rebateChoice ? 1 : 0 }
  },
  postOt_GoodsDetail: ({ state, user, number }) => {
    const found = findShopGoods(number('goods_id'))
    if (!found) throw refuse('商品已下架')
    const { shop, goods } = found
    if (user) {
      const others = seen(state).filter(id => id !== goods.id)
      seen(state).splice(0, Infinity, goods.id, ...others)
    }
    const picture = goods.main_img
    return {
      ...goods,
      smid: shop.id,
      banner_img: [picture, `${picture}?variant=1`, `${picture}?variant=2`].join(),
      green_pass: number('activity_id') ? 2 : 0,
      custom_credit: state.switches.rebateChoice ? 1 : 0,
      consume_point: goods.price > 100 ? 20 : 0,
      product_point: 0,
      daili_point: 0,
      content: contentOf(shop, goods),
      ...termsOf(shop),
      detail: `<p>${goods.title}，${goods.secend_title}。图片仅供参考，以到店实物为准。</p><p><img src="${picture}?variant=3" style="width:100%"></p>`,
      appointment: isBooked(shop) ? 1 : 0,
    }
  },
  postOt_GoodsCate: (call) => {
    const found = findShopGoods(call.number('goods_id'))
    const from = { lat: call.number('lat'), lng: call.number('lng') }
    const others = shops.filter(shop => shop.branch_id === found?.shop.branch_id && shop !== found.shop)
    return { list: call.page(others.sort((one, other) => distanceTo(one, from) - distanceTo(other, from)).map(({ goods }) => goods[0])) }
  },
  getOt_catGoods: ({ number, page }) => ({
    lists: page(shops.filter(({ branch_id, category_id }) => [branch_id, category_id].includes(number('cat_id'))).flatMap(({ goods }) => goods))
      .map(goods => ({ ...goods, sale_num: goods.total_sale_count, virtual_sale_num: 100 })),
  }),
})

function follow(call: UserCall) {
  const { id } = shopOf(call)
  const isWanted = call.number('status') === 1
  const others = followed(call.state).filter(other => other !== id)
  followed(call.state).splice(0, Infinity, ...isWanted ? [id] : [], ...others)
  return reply(isWanted ? '关注成功' : '已取消关注')
}

export const shopFriends = userHandlers({
  postOt_MerchantFollow: follow,
  postOt_FollowList: call => ({
    list: call.page(followed(call.state).flatMap(id => findShop(id) ?? []).filter(({ merchant_name }) => merchant_name.includes(call.text('key_word'))))
      .map(shop => ({ ...shop, distance: distanceFrom(call, shop) })),
  }),
  getOt_goodsFoot: ({ state, page }) => ({
    lists: page(seen(state)).flatMap((goods_id, at) => {
      const found = findShopGoods(goods_id)
      return found
        ? {
          id: at + 1, goods_id, goods_image: found.goods.main_img, goods_name: found.goods.title, merchant_name: found.shop.merchant_name, price: found.goods.price,
          point_price: found.goods.point_price, line_price: found.goods.line_price, sale_num: found.goods.total_sale_count,
          commission_money: found.goods.zg_commission_money, commission_point: found.goods.zg_commission_point,
        }
        : []
    }),
    custom_credit: state.switches.rebateChoice ? 1 : 0,
  }),
})
