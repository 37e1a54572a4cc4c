import { showToast } from '@/common/feedback'
import { onLoad } from '@/common/page'
import type { Query } from '@/common/route'
import { useGoBackSoon } from '@/composables/useGoBackSoon'

/** `read` takes from the address which goods it is. One that names none leads back; for any other, `load` asks. */
export function openGoods(read: (query: Query) => string, load: () => void) {
  const goBackSoon = useGoBackSoon()
  onLoad((query) => {
    if (read(query)) return load()
    showToast('商品出现异常')
    void goBackSoon(1000)
  })
}
