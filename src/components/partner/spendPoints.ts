import { showToast } from '@/common/feedback'
import { $http, reasonOf } from '@/common/http'
import { computeNum } from '@/common/numbers'
import { store } from '@/common/store'
import type { PartnerGoods } from './partners'
import { wordOf } from './partners'

/** Goods for which points were spent, and whose link hasn't come yet. */
const spent = new Set<string>()
/** What the user had before an exchange whose answer was lost: the next try sees by it whether that went through. */
const unclear = new Map<string, number>()

const keyOf = ({ partner, goodsid }: PartnerGoods) => [store.get('userInfo')?.uid, partner, goodsid].join()

export const hasSpent = (goods: PartnerGoods) => spent.has(keyOf(goods))

/** The link has come: buying once more costs points once more. */
export const forgetSpent = (goods: PartnerGoods) => void spent.delete(keyOf(goods))

/** Spends points on a goods' coupon, once until its link has come. 'short': the user has too few. */
export async function spendPoints(goods: PartnerGoods, amount: number): Promise<'spent' | 'short' | 'failed'> {
  const key = keyOf(goods)
  if (spent.has(key)) return 'spent'
  const balance = await $http.get('postUs_UserCreditTwo')
  if (balance?.code !== 200) return 'failed'
  const owned = Number(balance.data.credit1)

  const before = unclear.get(key)
  unclear.delete(key)
  if (before === undefined || owned > Number(computeNum('subtr', before, amount))) {
    if (amount > owned) return 'short'
    const answer = await $http.post('postTk_desCpsPoint', { trace_id: goods.goodsid, amount, type: wordOf(goods.partner) }, { warning: 'network' })
    if (answer?.code !== 200) {
      if (answer) showToast(reasonOf(answer))
      else unclear.set(key, owned)
      return 'failed'
    }
  }
  spent.add(key)
  return 'spent'
}
