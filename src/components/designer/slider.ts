import { frameLook, noLink } from './settings'

/** The settings of both sliders. */
export const sliderShape = {
  content: { content_arr: [{ image: { url: '' }, link: noLink }] },
  content_style: { ...frameLook, image_radius: 0, dot_color: '' },
  /** The height is drawn at twice in rpx, so that it keeps to the width of the screen; the interval is in milliseconds. */
  element_style: { height: 140, interval: 4000 },
}
