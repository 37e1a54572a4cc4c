import type { GoodsReview } from '@/common/endpoints/mall'
import type { Goods } from './catalogue'
import { findGoods } from './catalogue'
import { shopOf } from './mallShops'
import { people } from './people'
import { goodsPicture } from './pictures'
import type { State } from './state'
import { slice } from './state'
import { timeText } from './wallet'

/** What buyers write, by category. */
const praise: Record<number, string[]> = {
  1: ['又大又甜，包装很用心，一个都没有坏。', '冷链送来还是冰的，孩子一口气吃了两个。', '比楼下水果店新鲜，第三次回购了。', '甜度很高，送长辈很有面子。'],
  2: ['一打开就停不下来，全家都爱吃。', '独立小包装，放办公室刚刚好。', '日期很新鲜，味道和店里买的一样。', '甜而不腻，配茶正好。'],
  3: ['做工扎实，连上就能用，续航比想象中久。', '用了两周才来评价，没有出过任何问题。', '送货很快，客服教得很耐心。', '这个价位没有对手。'],
  4: ['用着很温和，没有刺激的味道。', '颜色很正，和图片一样。', '包装精致，送给女朋友她很喜欢。', '已经用完一支了，继续囤。'],
  5: ['面料舒服，版型很好，按平时的尺码买就对了。', '洗了两次没有变形，也不掉色。', '同事都问我在哪里买的。', '上身很显精神，会再买一件别的颜色。'],
  6: ['质量很好，家里一下子温馨了不少。', '比超市划算，量也足。', '安装简单，十分钟就弄好了。', '用料厚实，没有异味。'],
  7: ['宝宝抱着不肯撒手，没有异味。', '边角都打磨过，很放心。', '孩子玩了一下午都没喊无聊。', '做工细致，值得推荐。'],
  8: ['周末带出去试了，很好用。', '分量轻，手感比旧的好太多。', '送的配件都用得上。', '新手也能很快上手。'],
}
/** About what no shelf of the mall holds. */
const plainPraise = ['和图片一样，很满意。', '比预想的好，会再买。', '活动价很划算，朋友也买了。', '送来得很快，包装严实。']
const middling = ['东西还可以，就是快递慢了两天。', '和描述差不多，没有惊喜。', '质量一般，对得起这个价格。']
const blame = ['收到时外盒压坏了，希望加强包装。', '和想象的有差距，已经联系客服。']

/** About trips, tickets and hotels: four or five stars, three, and fewer. */
const ofTrips = [
  ['安排得很周到，孩子玩得很开心。', '风景比照片还好看，下次带爸妈来。', '到了出示订单就行，很方便。', '环境干净，服务热情，值这个价。'],
  ['景色不错，周末人有点多。', '中规中矩，停车不太方便。'],
  ['等了快一个小时，希望能多安排人手。'],
]

const stars = [5, 5, 4, 5, 5, 3, 5, 4, 5, 5, 5, 2]

/** 0 to 24 of them, always the same for a goods. */
function makeReviews(goods: Goods): GoodsReview[] {
  const shop = shopOf(goods)
  return Array.from({ length: goods.id === 101 ? 23 : goods.id * 7 % 25 }, (_, at) => {
    const { avatar, nickname } = people[(goods.id + at * 5) % people.length]
    const star_level = stars[at % stars.length]
    const [good, fair, bad] = goods.goods_type === 6 ? ofTrips : [praise[goods.category_id] ?? plainPraise, middling, blame]
    const texts = star_level > 3 ? good : star_level === 3 ? fair : bad
    return {
      avatar,
      nickname,
      time: timeText(20 + at * 31).slice(0, 10),
      star_level,
      content: texts[(goods.id + at) % texts.length],
      img_url: at % 4 === 0 ? [1, 2, 3].slice(0, 1 + at % 3).map(variant => goodsPicture(goods.picture, variant)) : [],
      reply: star_level < 4 ? [{ logo: shop.logo, name: shop.name, reply_content: '非常抱歉给您带来不好的体验，客服会尽快联系您处理。' }] : [],
    }
  })
}

const reviews = slice('reviews', (): Record<number, GoodsReview[] | undefined> => ({}))

/** What has been written about the goods, the newest first. A new review goes to the front. */
export function reviewsOf(state: State, goodsId: number | string) {
  const goods = findGoods(goodsId)
  return goods ? reviews(state)[goods.id] ??= makeReviews(goods) : []
}

/** 1 good, 2 medium, 3 bad. */
export const classOf = ({ star_level }: GoodsReview) => star_level > 3 ? 1 : star_level === 3 ? 2 : 3
