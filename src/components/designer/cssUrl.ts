/** An address as a style takes it, whatever signs it holds. */
export const cssUrl = (address: string) => `url("${address.replace(/["\\\n]/g, encodeURIComponent)}")`
