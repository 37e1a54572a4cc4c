import { showToast } from '@/common/feedback'
import { store } from '@/common/store'
import serviceIcon from '@/icons/service.svg?raw'

/** A small button at the left of a goods page's bar. */
export interface GoodsTool {
  name: string
  icon: string
  on?: boolean
  run: () => unknown
}

/** Calls the seller, or the platform where the seller has no number. */
export const callTool = (mobile?: string | null, none = '商家未设置客服电话'): GoodsTool => ({
  name: '客服',
  icon: serviceIcon,
  run: async () => {
    const number = mobile || store.get('platformDefaultConfig')?.platform_tel
    if (!number) {
      showToast(none)
      return
    }
    const { makeTel } = await import('@/common/device')
    await makeTel(number)
  },
})

/** Whoever waits for money, goods or work, or can't agree with the other side, has the operator to ask. */
export const callService = { name: '联系客服', run: () => callTool(undefined, '暂无客服').run() }
