/** A partner's sign as a picture: one letter on his colour. */
export const drawSign = (sign: string, colour: string) => `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><rect width="32" height="32" rx="8" fill="${colour}"/><text x="16" y="23" font-size="20" font-weight="700" fill="#fff" text-anchor="middle" font-family="PingFang SC, Noto Sans CJK SC, sans-serif">${sign}</text></svg>`,
)}`
