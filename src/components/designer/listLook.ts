import { frameLook } from './settings'

/** The style fields of lists that round their own cards. */
export const listLook = {
  ...frameLook,
  /** Between the cards. */
  padding: 0,
  /** 1: with tabs or filters above the list. */
  screen_type: 0,
}

/** A card of such a list. */
export const cardStyle = ({ padding, border_radio_top: top, border_radio_bottom: bottom }: typeof listLook) =>
  ({ marginBottom: `${padding}px`, borderRadius: `${top}px ${top}px ${bottom}px ${bottom}px` })
