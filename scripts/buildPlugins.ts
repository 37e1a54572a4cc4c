import { resolve } from 'node:path'
import type { Plugin } from 'vite'

// What the platform's build needs help with.

/** The platform's own alias drops the query of `icon.svg?raw`, by which an icon is imported as text. */
export const rawIcons: Plugin = {
  name: 'raw-icons',
  config: () => ({
    resolve: { alias: [{ find: /^@\/(icons\/.+\?raw)$/, replacement: `${resolve('src')}/$1` }] },
  }),
}

/** The phone app is one script: what a browser loads later is part of it. */
export const oneScript: Plugin = {
  name: 'one-script',
  configResolved({ build }) {
    if (!process.env.UNI_PLATFORM?.startsWith('app')) return
    for (const output of [build.rollupOptions.output ?? []].flat()) {
      if (output.format !== 'iife') continue
      output.inlineDynamicImports = true
      delete output.manualChunks
    }
  },
}

/** On a phone only what is imported statically has its styles. */
export const phoneStyles: Plugin = {
  name: 'phone-styles',
  enforce: 'post',
  transform(code) {
    if (!process.env.UNI_PLATFORM?.startsWith('app')) return
    const files = [...code.matchAll(/\bimport\((['"])([^'"]+\.vue)\1\)/g)].map(([, , file]) => `import '${file}'\n`)
    if (files.length) return { code: files.join('') + code, map: null }
  },
}

/** A browser gets the home with its first script: what opens first needn't be asked for in forty small ones. */
export const homeFirst: Plugin = {
  name: 'home-first',
  configResolved({ build }) {
    if (process.env.UNI_PLATFORM !== 'h5') return
    for (const output of [build.rollupOptions.output ?? []].flat()) {
      output.experimentalMinChunkSize = 20_000
      output.manualChunks = id => /\/src\/(main\.ts|pages\/index\/index\.vue)$/.test(id) ? 'index' : undefined
    }
  },
}
