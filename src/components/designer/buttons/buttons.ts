import { frameLook, noLink } from '../settings'

/** The settings of the blocks that show buttons with a picture and a word. Lengths are in px. */
export const buttonsShape = {
  content: {
    title_text: '',
    more_text: '',
    /** Where the words at the right of the title lead. */
    link: noLink,
    content_arr: [{ image: { url: '' }, title_text: '', link: noLink }],
  },
  content_style: { ...frameLook, title_color: '', title_size: 12, image_size: 28, image_radius: 0 },
  element_style: {
    columns: 5,
    /** More buttons than so many rows hold go on further pages. */
    rows: 2,
    /** 1: the server counts what waits behind each button. */
    badge: 0,
  },
}

export type Button = (typeof buttonsShape)['content']['content_arr'][number]
