import { store } from '@/common/store'

const most = 20

/** The words that dramas were searched for, the latest first. */
export function searchWords(): string[] {
  try {
    const words: unknown = JSON.parse(store.get('historyLog') ?? '[]')
    return Array.isArray(words) ? words.map(String).slice(0, most) : []
  }
  catch {
    return []
  }
}

/** Each word stands once, and the oldest make room. */
export function addSearchWord(word: string) {
  const words = [word, ...searchWords().filter(other => other !== word)].slice(0, most)
  store.set('historyLog', JSON.stringify(words))
  return words
}

export function clearSearchWords() {
  store.set('historyLog', '')
  return []
}
