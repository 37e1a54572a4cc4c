import { onHide, onUnload } from '@dcloudio/uni-app'
import type { Ref } from 'vue'
import { onMounted, onUnmounted } from 'vue'
import { currentPath } from '@/common/navigate'
import { visit } from '@/common/platform/visit'
import { store } from '@/common/store'

interface Draft {
  /** Whose it is; a guest's becomes the one's who logs in. */
  owner?: number | string
  values: Record<string, unknown>
}

/**
 * Keeps what is typed and chosen on a page over a login and a reload, until the user leaves the page: `useDraft({ name, region })`.
 * Plain data, nothing secret; once for each page. It is there when the page is mounted.
 */
export function useDraft(fields: Record<string, Ref>) {
  let path = ''
  let owner: Draft['owner']
  const key = () => `draft of ${path}`

  function save() {
    owner = store.get('userInfo')?.no ?? owner
    const values = Object.fromEntries(Object.entries(fields).map(([name, { value }]) => [name, value as unknown]))
    visit.set(key(), JSON.stringify({ owner, values } satisfies Draft))
  }

  onMounted(() => {
    path = currentPath()
    const text = visit.get(key())
    if (!text) return
    visit.remove(key())
    const draft = JSON.parse(text) as Draft
    if (draft.owner && draft.owner !== store.get('userInfo')?.no) return
    for (const [name, value] of Object.entries(draft.values)) if (name in fields) fields[name].value = value
  })
  onHide(save)
  onUnload(() => {
    // A login leads back here.
    if (store.get('loginRedirect') !== path) visit.remove(key())
  })
  // #ifdef H5
  addEventListener('pagehide', save)
  onUnmounted(() => removeEventListener('pagehide', save))
  // #endif
}
