import type { Drama, DramaAnswer, DramaOrders } from './dramaPlugin'

const titles = ['归来的她', '外卖员的逆袭', '老街深处', '重逢在雨季', '掌柜请留步', '云上的灯塔', '隔壁的算命先生', '最后一班渡轮', '千金的早餐铺', '十年之约', '雪夜来客', '山里的信号']
const types = ['都市', '逆袭', '古装', '悬疑']

function cover(title: string, index: number) {
  const hue = index * 47 % 360
  return `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 180 240"><rect width="180" height="240" fill="hsl(${hue} 45% 38%)"/>`
    + `<circle cx="90" cy="96" r="44" fill="hsl(${hue} 60% 66%)"/><text x="90" y="204" fill="#fff" font-size="20" text-anchor="middle">${title}</text></svg>`,
  )}`
}

const dramas: Drama[] = titles.map((title, index) => ({
  id: index + 1,
  index: 1,
  groupId: String(index + 1),
  coverImage: cover(title, index),
  title,
  type: types[index % types.length],
  total: 60 + index * 3,
}))

/** A small catalogue in place of the plugin's. Whatever else it is asked for succeeds. */
export function answerInBrowser(order: DramaOrders[keyof DramaOrders]): DramaAnswer {
  if (!('page' in order)) return { code: 0 }
  const { page, count } = order
  const query = 'query' in order ? order.query : ''
  return { code: 0, list: dramas.filter(({ title }) => title.includes(query)).slice((page - 1) * count, page * count) }
}
