/** How wide a text is, about, in widths of a Chinese letter: times its size in rpx it tells whether it fits. */
export const widthOf = (text: unknown) =>
  [...String(text ?? '')].reduce((sum, letter) => sum + (letter > '\u2E7F' ? 1 : /[\w+~]/.test(letter) ? 0.58 : 0.33), 0)
