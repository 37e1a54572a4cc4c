import type { DesignerLink, Figure } from '@/common/records'
import { toRows } from '@/common/rows'

/** What every block is given. */
export interface BlockProps {
  /** The element's settings as JSON text. */
  data: string
  /** The element's id, for blocks that load something. */
  tid?: Figure
}

/** In a shape: any link, or the path of a page alone. */
export const noLink: DesignerLink = {}

/** In a shape: a colour and whether the thing is shown at all (1). */
export const coloured = { key: 0, color: '', text: '' }

/** The style fields of every block's frame. Lengths are in px. */
export const frameLook = {
  bg_color: '',
  margin_top: 0,
  margin_left_and_right: 0,
  margin_bottom: 0,
  padding_top: 0,
  padding_left_and_right: 0,
  padding_bottom: 0,
  border_radio_top: 0,
  border_radio_bottom: 0,
}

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

/** The settings of both sliders. */
export const sliderShape = {
  content: { content_arr: [{ image: { url: '' }, link: noLink }] },
  content_style: { ...frameLook, image_radius: 0, dot_color: '' },
  /** The height is drawn at twice in rpx, so that it keeps to the width of the screen; the interval is in milliseconds. */
  element_style: { height: 140, interval: 4000 },
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

function fit(shape: unknown, given: unknown): unknown {
  if (typeof shape === 'number') return given === '' || given === null || Number.isNaN(Number(given)) ? shape : Number(given)
  if (typeof shape === 'string') return typeof given === 'string' || typeof given === 'number' ? String(given) : shape
  if (Array.isArray(shape)) return (Array.isArray(given) ? given : toRows(given)).map(row => fit(shape[0], row))
  if (shape === noLink && typeof given === 'string') return { url: given }
  const fields = Object.entries(shape as object)
  const record = isRecord(given) ? given : {}
  return fields.length ? Object.fromEntries(fields.map(([name, value]) => [name, fit(value, record[name])])) : record
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  }
  catch {
    return undefined
  }
}

/**
 * Settings that can be relied on, whatever the operator's server has stored. `shape` holds each field with its default;
 * a list holds one sample of its rows and is empty by default, an empty record takes any record.
 */
export function readSettings<Shape extends object>(data: unknown, shape: Shape) {
  return fit(shape, typeof data === 'string' ? parse(data) : data) as Shape
}

/** A block's settings, read once: another text makes another block. */
export function useBlockSettings<Shape extends object>(props: BlockProps, shape: Shape) {
  return readSettings(props.data, shape)
}
