import type { DesignerLink } from '@/common/records'
import type { Source } from './sources'
import { sourceOf } from './sources'
import { fontIcon } from '../fontIcon'
import { noLink, readSettings } from '../settings'

const picture = { url: '' }

const menuShape = {
  first_config: { show_type: { title: '' }, pop_text: '', pop_image: picture },
  append_config: {
    append_config_arr: [{
      show_type: { title: '', pop_text: '', pop_image: picture, link: { params: { template_id: '' } } },
    }],
  },
  category_data: {
    category_ori: [{ link_id: '', params: { title_name: '', category_image: '', category_id: '', goods_type: '' } }],
    /** `key` 1: a control after the tabs; `event` 1: it shows all tabs at once. */
    more_type: { key: 0, event: 0, link: noLink, icon: fontIcon, icon_color: '' },
  },
}

/** A tab of the home's category menu. */
export interface MenuTab {
  name: string
  icon: string
  /** Its page: the template of this id; the home's own for -1; none when it is empty. */
  template?: string | -1
  /** Or its goods: those of a category. */
  category?: { source?: Source, cid: string }
}

export interface CategoryMenu {
  tabs: MenuTab[]
  more?: { event: number, link: DesignerLink, icon: typeof fontIcon, icon_color: string }
}

/** What a "CategoryMenu" element holds. */
export function readCategoryMenu(data: string): CategoryMenu {
  const { first_config: first, append_config, category_data: { category_ori, more_type } } = readSettings(data, menuShape)
  return {
    tabs: [
      { name: first.show_type.title || first.pop_text, icon: first.pop_image.url, template: -1 },
      ...append_config.append_config_arr.map(({ show_type: tab }): MenuTab => ({
        name: tab.title || tab.pop_text,
        icon: tab.pop_image.url,
        template: tab.link.params.template_id,
      })),
      ...category_ori.map(({ link_id, params }): MenuTab => ({
        name: params.title_name,
        icon: params.category_image,
        category: { source: sourceOf(link_id, params.goods_type), cid: params.category_id },
      })),
    ],
    more: more_type.key === 1 ? more_type : undefined,
  }
}
