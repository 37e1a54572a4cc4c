import { showToast } from '@/common/feedback'
import { onLoad } from '@/common/page'
import type { Query } from '@/common/route'
import { useGoBackSoon } from '@/composables/useGoBackSoon'

/** `read` takes from the address which goods is promoted; it and its SKUs are asked for then. An address that names none leads back. */
export function onGoods(read: (query: Query) => string, load: () => unknown, { loadSkus }: { loadSkus: () => unknown }) {
  const goBackSoon = useGoBackSoon()
  onLoad((query) => {
    if (read(query)) {
      void load()
      void loadSkus()
      return
    }
    showToast('商品出现异常')
    void goBackSoon(1000)
  })
}
