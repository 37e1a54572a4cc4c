import { handlers } from '../operator'
import { link } from '../templates/parts'
import '../townPictures'

/** Where the houses of the illustrated home lead. */
export const houses: Record<string, string> = {
  chongzhi: '/recharge/index/index',
  linli: '/map/circle/index',
  shengxian: '/community/ifylist/ifylist',
  shequcanyin: '/o2o/classify/index',
  chongwu: '/supply/serviceGoods/search',
  jiazheng: '/supply/serviceGoods/goods',
  kuaidi: '/express/index/index',
  shequshangchang: '/supply/ifylist/ifylist',
  yanglaozhongxin: '/property/butler/index',
  xiuxianshenghuo: '/tourism/index/index',
  fuwuzhongxin: '/property/property/index',
  duihuan: '/integral/index/index',
  zhuanqian: '/task/earn/index',
  ruzhu: '/merchant/merchant/merchant',
}

export const quickEntry = handlers({
  getQButton: () => [
    ...Object.entries(houses).map(([key, url]) => ({ key, link: [link(url)] })),
    { key: 'kefu', link: [{ type: 6, url: 'alert', params: { msg: '客服热线 400-800-8000，每天 9 点到 21 点' } }] },
  ],
})
