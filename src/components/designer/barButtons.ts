import { onShow } from '@dcloudio/uni-app'
import { computed, ref } from 'vue'
import { addressOf, jumpPage } from '@/common/link'
import { currentPath, isTabPage, jumpLink, jumpTo } from '@/common/navigate'
import type { DesignerLink } from '@/common/records'
import { readRecord } from '@/common/route'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
import { fontIcon } from './fontIcon'
import { noLink, readSettings } from './settings'

const image = { url: '' }
const barShape = {
  content: {
    content_arr: [{
      link: noLink,
      btn_text: '',
      /** 2: the button rises above the bar. */
      extrude: 0,
      btn_type: { key: 0, icon: fontIcon, checked_color: '', default_color: '', active_image: image, default_image: image },
    }],
  },
  content_style: { bg_color: '', line_color: '', text: { text_default_color: '', text_checked_color: '' } },
}

type Buttons = (typeof barShape)['content']['content_arr']

/** The button that leads to a page of the app; -1: none does. */
function buttonOf(address: string, buttons: Buttons) {
  const [path] = address.split('?')
  const given = readRecord(/[?&]params=([^&]*)/.exec(address)?.[1])
  /** Buttons may lead to one page that shows something else for each of them. */
  const isMeant = ({ params }: DesignerLink) =>
    Object.entries(params ?? {}).every(([name, value]) => !(name in given) || String(given[name]) === String(value))
  return buttons.findIndex(({ link }) => path && link.url?.includes(path) && isMeant(link))
}

/** The page in front was opened by the tab bar, or as the first one. */
export function isTab() {
  const { content: { content_arr: buttons } } = readSettings(store.get('platformBar'), barShape)
  return [currentPath(), currentPath(1)].every(address => !address || buttonOf(address, buttons) >= 0)
}

/** The operator's own tab bar: its buttons, which of them the page in front belongs to (-1: none), and where they lead. */
export function useBarButtons() {
  const design = store.get('platformBar')
  const { content, content_style: look } = readSettings(design, barShape)
  const buttons = content.content_arr

  const route = ref(currentPath())
  // A bar that comes late may find another page in front of its own.
  onShow(() => route.value = currentPath())
  const current = computed(() => buttonOf(route.value, buttons))

  function goPage(index: number) {
    const { link } = buttons[index]
    const url = link.url?.trim() ?? ''
    const isOnTab = current.value >= 0 && !isTabPage(currentPath())
    // A tab may want a login. The guest who leaves that is back on the one before.
    const isKept = !isLogin() && (!currentPath(1) || isTabPage(currentPath(1)))
    if (isTabPage(url)) jumpLink(url)
    else if (index === current.value) return
    // A tab takes the place of the one before. Only the platform's own stay under it.
    else if (isOnTab && !isKept && String(link.type) === '0') jumpTo(addressOf(link), 'replace')
    else void jumpPage(link)
  }

  return { isDesigned: typeof design === 'object', look, buttons, current, goPage }
}
