import { resolve } from 'node:path'
import uni from '@dcloudio/vite-plugin-uni'
import type { Plugin } from 'vite'
import { defineConfig } from 'vite'
import { demoOperator } from './demo/plugin'

/** The platform's own alias drops the query of `icon.svg?raw`, by which an icon is imported as text. */
const rawIcons: Plugin = {
  name: 'raw-icons',
  config: () => ({
    resolve: { alias: [{ find: /^@\/(icons\/.+\?raw)$/, replacement: `${resolve('src')}/$1` }] },
  }),
}

/** The phone app is one script: what a browser loads later is part of it. */
const oneScript: Plugin = {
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

/** A browser gets the home with its first script: what opens first needn't be asked for in forty small ones. */
const homeFirst: Plugin = {
  name: 'home-first',
  configResolved({ build }) {
    if (process.env.UNI_PLATFORM !== 'h5') return
    for (const output of [build.rollupOptions.output ?? []].flat()) {
      output.manualChunks = id => /\/src\/(main\.ts|pages\/index\/index\.vue)$/.test(id) ? 'index' : undefined
    }
  },
}

export default defineConfig({
  plugins: [uni(), rawIcons, oneScript, homeFirst, demoOperator()],
  // All packages are found at the start, so that none makes an open page load anew.
  optimizeDeps: { entries: ['src/**/*.{ts,vue,nvue}'] },
  css: { preprocessorOptions: { scss: { silenceDeprecations: ['legacy-js-api', 'import'] } } },
})
