import type { Figure } from '@/common/records'

/**
 * A number in the groups that it is read out in: 88300300568 → 8830 0300 568, 196595 → 196 595. Only for the eye: what is
 * copied stays as it came. A code that has gaps of its own keeps them.
 */
export function inGroups(code: Figure) {
  const text = String(code)
  if (text.length < 6 || !/^[\da-z]+$/i.test(text)) return [text]
  const lastOf = (size: number) => text.length % size || size
  const size = lastOf(3) > lastOf(4) ? 3 : 4
  return text.match(new RegExp(`.{1,${size}}`, 'g')) ?? [text]
}
