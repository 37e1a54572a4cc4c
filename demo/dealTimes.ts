/** A morning some days from now, in seconds: until then a promotion runs. The same all day long. */
export const later = (days: number) => Math.floor((new Date().setHours(8, 0, 0, 0) + days * 86_400_000) / 1000)
