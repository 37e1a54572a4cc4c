/** A date or time as the platform's `picker` knows it: "2019-5-7" → "2019-05-07", "9:00" → "09:00". For another it opens at the present. */
export const pickerValue = (text = '') => text.replace(/\b\d\b/g, '0$&')
