import { cents } from './numbers'

/** What each member level earns, as a part of the usual reward. */
const levels: [name: string, part: number][] = [['普通会员', 0.6], ['银卡会员', 0.8], ['金卡会员', 1], ['黑金会员', 1.3]]

/** What users of each level earn with something: by themselves, by those they bring, and by their team. */
export const levelRewards = (reward: number) => levels.map(([name, part]) => ({
  name,
  self_rate: cents(reward * part),
  up_rate_1: cents(reward * part * 0.3),
  up_rate_2: cents(reward * part * 0.1),
  team_rate: cents(reward * part * 0.08),
  team_rate_eq: cents(reward * part * 0.05),
  team_award: cents(reward * part * 0.02),
}))
