import type { TeamBuyEvaluation } from '@/common/endpoints/teamBuy'

const words = ['', '好评', '中评', '差评']

/** "好评" */
export const wordOf = ({ type }: Pick<TeamBuyEvaluation, 'type'>) => words[type] ?? ''
