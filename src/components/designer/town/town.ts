import type { CommonImage } from '@/common/images'

/** Something in the picture of the illustrated home. `x` and `y`: where it stands, in hundredths of the picture. */
interface Placed {
  picture: CommonImage
  x: number
  y: number
}

/** What can be tapped; the operator gives each `key` a link. */
export interface Place extends Placed {
  key: string
  name: string
}

export const places: Place[] = [
  { key: 'linli', picture: 'qllzz', name: '邻里', x: 14, y: 31 },
  { key: 'yanglaozhongxin', picture: 'qylzz', name: '养老中心', x: 38, y: 31 },
  { key: 'fuwuzhongxin', picture: 'qfwzz', name: '服务中心', x: 62, y: 31 },
  { key: 'xiuxianshenghuo', picture: 'qxxsh', name: '休闲生活', x: 86, y: 31 },
  { key: 'shequcanyin', picture: 'qsqcy', name: '社区餐饮', x: 16, y: 46.5 },
  { key: 'shequshangchang', picture: 'qsqfw', name: '社区商城', x: 46, y: 46.5 },
  { key: 'shengxian', picture: 'qsxd', name: '生鲜', x: 76, y: 46.5 },
  { key: 'chongwu', picture: 'qcwfw', name: '宠物', x: 25, y: 62 },
  { key: 'jiazheng', picture: 'qjzfw', name: '家政', x: 55, y: 62 },
  { key: 'kuaidi', picture: 'qkdyz', name: '快递', x: 85, y: 62 },
  { key: 'chongzhi', picture: 'qczzz', name: '充值', x: 16, y: 78 },
  { key: 'duihuan', picture: 'qdh', name: '兑换', x: 46, y: 78 },
  { key: 'zhuanqian', picture: 'qzq', name: '赚钱', x: 76, y: 78 },
  { key: 'ruzhu', picture: 'qrz', name: '入驻', x: 16, y: 94 },
]

/** Who and what is about in the streets. */
export const passers: Placed[] = [
  { picture: 'tg', x: 95, y: 46 },
  { picture: 'qfwy', x: 4, y: 61.5 },
  { picture: 'qpz', x: 95, y: 77.5 },
  { picture: 'xqc', x: 50, y: 34 },
  { picture: 'rwskd', x: 12, y: 49.5 },
  { picture: 'lgrw', x: 60, y: 49.5 },
  { picture: 'qlgrw', x: 12, y: 65 },
  { picture: 'renwu2', x: 40, y: 65 },
  { picture: 'kdyxr', x: 68, y: 65 },
  { picture: 'xqcqx', x: 32, y: 81 },
  { picture: 'rw3', x: 62, y: 81 },
  { picture: 'mzj', x: 28, y: 97 },
]

interface Regeocode {
  formatted_address: string
  addressComponent: { township?: unknown, streetNumber?: { number?: unknown } }
}

/** The end of an address, where the user is: what follows the house number, else what follows the township, else all of it. */
export function nearName({ formatted_address: address, addressComponent: { streetNumber, township } }: Regeocode) {
  // Parts that aren't known come as empty lists.
  const marks = [streetNumber?.number, township].filter(mark => typeof mark === 'string' && mark) as string[]
  return marks.map(mark => address.split(mark)[1]).find(Boolean) ?? address
}
