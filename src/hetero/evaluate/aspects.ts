import type { EvaluationAspect } from '@/common/endpoints/mallOrder'
import type { Figure } from '@/common/records'

/** An aspect with the stars that the buyer gave and what he says was wrong. */
export interface RatedAspect extends EvaluationAspect {
  value: Figure
  tag: string[]
}

/** Only few stars want a reason. */
export const canTell = ({ value, end }: RatedAspect) => Number(value) > 0 && Number(value) <= Number(end)

export function toggleTag(aspect: RatedAspect, tag: string) {
  aspect.tag = aspect.tag.includes(tag) ? aspect.tag.filter(other => other !== tag) : [...aspect.tag, tag]
}

/** Aspects without stars stay unsaid. */
export const aspectsToSend = (aspects: RatedAspect[]) => aspects.filter(({ value }) => Number(value) > 0).map(aspect => ({
  evaluation: aspect.evaluation,
  label: canTell(aspect) ? aspect.tag : [],
  isSelect: true,
  level: Number(aspect.value),
}))
