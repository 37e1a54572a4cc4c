/*
 * Puts together the goods page from the catalogue entry, its shop, its skus and the coupons that
 * count for it. `detailOf` begins with the entry itself, works out stock, pictures, status and the
 * like, and lays the exceptions for single goods over that. Goods with a `seller` get no
 * parameters and no store display. The forms and exceptions are keyed by goods id, the parameters
 * by category.
 */
import type { GoodsDetail } from '@/common/endpoints/mall'
import type { GoodsFormField } from '@/common/endpoints/mallOrder'
import type { Goods } from './catalogue'
import { retired } from './catalogue'
import { counts, offers, shortText } from './coupons'
import { shopOf } from './mallShops'
import { goodsFilm } from './goodsFilm'
import { goodsPicture, icon } from './pictures'
import { skusOf } from './skus'

/** What the buyer has to tell with an order. */
const forms: Record<number, GoodsFormField[] | undefined> = {
  603: [{ id: 1, param_name: '贺卡留言', prompts: '请填写贺卡留言', require_type: 1 }],
  307: [{ id: 2, param_name: '刻字', prompts: '', require_type: 1 }, { id: 3, param_name: '收礼人', prompts: '写在礼盒上', require_type: 0 }],
}

/** What sets single goods apart. */
const special: Record<number, Partial<GoodsDetail> | undefined> = {
  101: { secend_title: '坏果包赔，冷链次日达', consume_point: 10 },
  203: { is_by_limit: 1, once_min_by_count: 2, once_max_by_count: 4 },
  207: { is_by_limit: 1, once_min_by_count: 2, once_max_by_count: 6 },
  301: { video_url: goodsFilm, video_img_url: goodsPicture('headphone'), secend_title: '沉浸降噪，充电 10 分钟听 5 小时', tag: [{ tag_position: 'left', tag_img: icon('fire'), tag_name: '热卖榜第 1' }] },
  602: { is_by_limit: 1, once_min_by_count: 1, once_max_by_count: 5, total_by_count: 10 },
  603: { secend_title: '手写贺卡随礼盒寄出' },
}

/**
 * Keyed by `category_id`. `detailOf` maps over the row without a fallback, so each category with
 * goods that have no `seller` needs one here.
 */
const parameters: Record<number, [title: string, content: string][]> = {
  1: [['产地', '见商品标题'], ['储存方式', '0-4℃ 冷藏'], ['保质期', '7 天']],
  2: [['保质期', '12 个月'], ['储存方式', '阴凉干燥处'], ['包装方式', '密封包装']],
  3: [['质保期', '1 年'], ['电源', 'USB Type-C'], ['包装清单', '主机、数据线、说明书']],
  4: [['适合肤质', '所有肤质'], ['保质期', '3 年'], ['净含量', '见包装']],
  5: [['材质', '棉 95% 氨纶 5%'], ['洗涤说明', '30℃ 以下机洗'], ['季节', '四季']],
  6: [['材质', '环保材料'], ['风格', '简约'], ['是否需要安装', '否']],
  7: [['适用年龄', '3 岁以上'], ['安全认证', 'CCC'], ['材质', '食品级材料']],
  8: [['适用场景', '户外、健身'], ['适用人群', '通用'], ['质保期', '6 个月']],
}

/**
 * The title goes into the HTML as it is.
 */
const describe = ({ title, picture }: Goods) => `
<p style="font-size:16px;font-weight:600">${title}</p>
<p>产地直发，48 小时内出库；支持 7 天无理由退货，运费由我们承担。</p>
<img src="${goodsPicture(picture, 2)}"><img src="${goodsPicture(picture, 1)}"><img src="${goodsPicture(picture, 3)}">
<p style="color:#6B6F77">图片仅供参考，请以收到的实物为准。</p>`

/** What the goods page shows, but for what depends on the user. */
export function detailOf(goods: Goods): Omit<GoodsDetail, 'evaluate' | 'is_collect'> {
  // The order of the spreads below decides who wins: computed fields replace those of the entry,
  // `special` replaces them, and `goods.more` has the last word. So the tag of 301 takes the place
  // of the empty list. There must be at least one sku, as the first is read unasked. `sku_list`
  // keeps only the first sku for each picture, while stock and `is_multi_spec` go by all: three
  // skus with two pictures give a list of two, the stock of three and a 1.
  const shop = shopOf(goods)
  const skus = skusOf(goods.id)
  const texts = offers.filter(offer => counts(offer, goods)).map(shortText)
  const deduction = goods.min_deduce_price
  return {
    ...goods,
    tag: [],
    spid: shop.spid,
    status: retired.includes(goods) ? 0 : 1,
    banner_img: [0, 1, 2, 3].map(variant => goodsPicture(goods.picture, variant)),
    open_level_buy: skus[0].open_level_buy,
    is_multi_spec: skus.length > 1 ? 1 : 0,
    sku_list: skus.filter((sku, at) => skus.findIndex(({ spec_img }) => spec_img === sku.spec_img) === at),
    stock_num: skus.reduce((sum, { stock }) => sum + stock, 0),
    is_open_deduce: deduction ? 1 : 0,
    goods_tags: ['7 天无理由退货', '极速退款'],
    coupons: { coupons_list: texts.map(txt => ({ txt })) },
    ship_address: shop.address,
    express_value: '包邮',
    is_param: goods.seller ? 0 : 1,
    param_value: (goods.seller ? [] : parameters[goods.category_id]).map(([title, content]) => ({ title, content })),
    param_form: forms[goods.id] ?? [],
    detail: describe(goods),
    service_display: 1,
    merchant_mobile: shop.mobile,
    store_display: goods.seller ? 0 : 1,
    is_open_split: 0,
    ...special[goods.id],
    ...goods.more,
  }
}
