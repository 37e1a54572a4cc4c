import type { Rollup } from 'vite'

/** The platform's framework as one script; `vue` is the build of Vue that it stands on. */
async function bundle(entry: string, vue: string) {
  const { build } = await import('vite')
  const [{ output }] = await build({
    configFile: false,
    logLevel: 'warn',
    define: { 'process.env.NODE_ENV': '"production"' },
    resolve: { alias: { vue: `@dcloudio/uni-app-vue/dist/${vue}.runtime.esm.prod.js` } },
    build: { write: false, minify: false, lib: { entry: `tests/phone/${entry}`, formats: ['iife'], name: 'framework' } },
  }) as Rollup.RollupOutput[]
  return output[0].code
}

const bundled = new Map<string, Promise<string>>()

const once = (entry: string, vue: string) => {
  const known = bundled.get(entry) ?? bundle(entry, vue)
  bundled.set(entry, known)
  return known
}

/** For the app's script. */
export const framework = () => once('runtime.mjs', 'vue')

/** For pages that are drawn natively. */
export const nativeFramework = () => once('nativeRuntime.mjs', 'nvue')
