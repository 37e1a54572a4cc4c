import { readFileSync } from 'node:fs'

/** An icon font that the operator has uploaded; its glyphs (from uView Pro, MIT) are named by their codes. */
export const iconFont = '/demo/icons.woff2'

// The demo's loader, the tests and the built preview all run at the project's root.
const file = () => readFileSync('demo/icons/glyphs.woff2')

export const showIconFont = () => new Response(file(), { headers: { 'content-type': 'font/woff2', 'cache-control': 'max-age=3600' } })
