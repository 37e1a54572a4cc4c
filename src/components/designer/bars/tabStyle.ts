import { readSettings } from '../settings'

/** The settings that the designer's tab strips share. */
const stripShape = {
  content_style: { text_color: '', active_text_color: '', bg_color: '' },
  element_style: { active_text_weight_style: 0, active_text_size_style: 0, active_line_style: 0 },
}

/** How a strip of tabs looks. */
export interface TabStyle {
  activeColor: string
  inactiveColor: string
  tabBgColor: string
  fontBold: boolean
  /** The current tab is written larger. */
  large: boolean
  showBar: boolean
}

/** The look of the strip that an element's settings describe. */
export function readTabStyle(data: string): TabStyle {
  const { content_style: colours, element_style: style } = readSettings(data, stripShape)
  return {
    activeColor: colours.active_text_color,
    inactiveColor: colours.text_color,
    // Without one they have the page's, which scrolls under them.
    tabBgColor: colours.bg_color || 'var(--page, #F5F6F8)',
    fontBold: style.active_text_weight_style === 1,
    large: style.active_text_size_style === 1,
    showBar: style.active_line_style === 1,
  }
}
