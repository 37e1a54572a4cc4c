/** A glyph of an icon font that lies on the operator's server. */
export const fontIcon = { font_file: '', font_class: '', font_size: 20 }
