import { frameLook, noLink } from './settings'

/** The settings of both sliders. */
export const sliderShape = {
  content: { content_arr: [{ image: { url: '' }, link: noLink }] },
  content_style: { ...frameLook, image_radius: 0, dot_color: '' },
  /** In px and in milliseconds. */
  element_style: { height: 140, interval: 4000 },
}
