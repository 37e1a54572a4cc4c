/** A phone, card or ID number as it was meant: pasted, it may bring blanks, hyphens and the country's code. Only an ID's ends with an X. */
export const cleanNumber = (text: string, most: number, isId = false) =>
  text.replace(isId ? /[^\dX]/gi : /\D/g, '').replace(/^(00)?86(?=1[3-9]\d{9}$)/, '').slice(0, most)
