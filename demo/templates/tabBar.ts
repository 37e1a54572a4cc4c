/*
 * Describes the app's bar of four tabs, each with a grey and a red icon in the same colours as its
 * text.
 */
import { lineIcon, link } from './parts'

/**
 * Needs two files in the icons folder, such as `home` and `home-on`; a missing one throws on
 * import.
 */
const button = (btn_text: string, name: string, url: string) => ({
  btn_text,
  extrude: 1,
  link: link(url),
  btn_type: { key: 2, default_image: { url: lineIcon(name, '#6B6F77') }, active_image: { url: lineIcon(`${name}-on`, '#FC004C') } },
})

export const tabBar = {
  content: {
    content_arr: [
      button('首页', 'home', '/pages/index/index'),
      button('分类', 'grid', '/pages/goods/ifylist'),
      button('购物车', 'cart', '/pages/cart/cart'),
      button('我的', 'user', '/pages/mine/mine'),
    ],
  },
  content_style: { bg_color: '#FFFFFF', line_color: '#EEF0F3', text: { text_default_color: '#6B6F77', text_checked_color: '#FC004C' } },
}
