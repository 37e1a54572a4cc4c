import { getCurrentInstance } from 'vue'

/** What one page gives the next on the way, by the name of the event. */
export interface HandOvers {
  CgoodsList: { goodsList: import('@/common/endpoints/teamBuy').TeamBuyLine[], pickupInfo?: import('@/common/endpoints/teamBuy').PickupPoint }
  choosePicInfo: import('@/common/endpoints/teamBuy').PickupPoint | undefined
}

interface Channel { once: (name: string, take: (given: never) => void) => void }

/** Opens a page and gives it a record that has no place in its address. */
export function handOver<Name extends keyof HandOvers>(url: string, name: Name, given: HandOvers[Name]) {
  uni.navigateTo({ url, success: ({ eventChannel }) => eventChannel.emit(name, given), fail: () => {} })
}

/** Takes what the page before has handed over. */
export function useHandOver<Name extends keyof HandOvers>(name: Name, take: (given: HandOvers[Name]) => void) {
  const page = getCurrentInstance()?.proxy as unknown as { getOpenerEventChannel?: () => Channel } | null
  page?.getOpenerEventChannel?.().once(name, take)
}
