/**
 * Types the browser search for TypeScript callers: `undefined` means none was found.
 */
export function findChromium(withWindow?: boolean): string | undefined
