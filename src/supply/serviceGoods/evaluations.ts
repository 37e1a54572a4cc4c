import type { ServiceEvaluation } from '@/common/endpoints/homeService'
import { store } from '@/common/store'

/** Who says it, for all to see: of somebody who wants to stay unknown neither face nor name. */
export const writerOf = ({ anonymous, avatar, nickname }: ServiceEvaluation) =>
  Number(anonymous) === 1 ? { avatar: store.get('platformDefaultConfig')?.avatar, nickname: '匿名' } : { avatar, nickname }
