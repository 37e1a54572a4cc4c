import type { PointTask } from '@/common/endpoints/signIn'
import { mallGoodsPage } from '@/common/goodsPages'
import { jumpTo } from '@/common/navigate'
import type { DesignerLink } from '@/common/records'
import { route } from '@/common/route'
import { store } from '@/common/store'

const videoPage = '/hetero/incentive/incentive'

/** Where a task is done. For a task that consists in browsing, the page there counts down the stored seconds. */
export async function openTask({ task_key, jump_link, value }: PointTask) {
  const link: DesignerLink = typeof jump_link === 'object' && jump_link ? jump_link : {}
  if (task_key === 'goods_detail_browse') {
    const { goods_type, goods_id } = link.params ?? {}
    store.set('countdown', Number(value))
    jumpTo(route(mallGoodsPage(goods_type), { goodsId: goods_id as string }))
  }
  else if (link.url === videoPage) {
    jumpTo(route(videoPage, { type: 4 }))
  }
  else if (/^\d+$/.test(String(jump_link))) {
    store.set('countdown', Number(value))
    jumpTo(route('/pages/custom/custom', { params: { template_id: String(jump_link) } }))
  }
  else {
    const { jumpPage } = await import('@/common/link')
    jumpPage(link)
  }
}
