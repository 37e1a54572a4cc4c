import { readSettings } from '../settings'

const tab = { title: '', key: 0 }

const slideShape = {
  first_config: { show_type: tab, pop_text: '' },
  append_config: { append_config_arr: [{ show_type: tab }] },
}

/** The tabs of a "SlideCategoryMenu" element. `key` names the list that a tab shows. */
export function readSlideTabs(data: string) {
  const { first_config: first, append_config: more } = readSettings(data, slideShape)
  return [
    { name: first.show_type.title || first.pop_text || '列表', key: first.show_type.key },
    ...more.append_config_arr.map(({ show_type: { title, key } }) => ({ name: title || '列表', key })),
  ]
}
