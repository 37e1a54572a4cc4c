import { ref } from 'vue'
import { onLoad } from '@/common/page'
import { readRecord } from '@/common/route'
import { decodeText } from '@/common/text'

/** The words that the search page, or a copied text, has opened this page with. `begin` is called once they are known. */
export function useSearchWords(begin: () => void) {
  const words = ref('')
  onLoad(({ params }) => {
    words.value = decodeText(String(readRecord(params).title_name ?? ''))
    begin()
  })
  return words
}
