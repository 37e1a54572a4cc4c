import { fileURLToPath } from 'node:url'
import { initPreContext, preJs } from '@dcloudio/uni-cli-shared'
import type { Plugin } from 'vite'
import { defineConfig } from 'vitest/config'

/** Cuts the code of the other platform out, as the builds do: `#ifdef APP-PLUS` for the phone, `#ifdef H5` for the browser. */
function conditionalCode(platform: 'app' | 'h5'): Plugin {
  return {
    name: 'conditional-code',
    enforce: 'pre',
    transform(code, id) {
      if (!code.includes('#if') || id.includes('/node_modules/')) return
      initPreContext(platform)
      return { code: preJs(code, id), map: null }
    },
  }
}

const project = (name: string, platform: 'app' | 'h5', files: { include: string[], exclude?: string[] }) => ({
  extends: true as const,
  plugins: [conditionalCode(platform)],
  test: { name, ...files },
})

export default defineConfig({
  resolve: {
    alias: {
      '@': fileURLToPath(new URL('src', import.meta.url)),
      // The framework's own Vue has the hooks that its page life-cycle stands on.
      'vue': '@dcloudio/uni-h5-vue/dist/vue.runtime.esm.js',
      '@dcloudio/uni-app': '@dcloudio/uni-app/dist/uni-app.es.js',
    },
  },
  define: { __VUE_OPTIONS_API__: true, __VUE_PROD_DEVTOOLS__: false, __VUE_PROD_HYDRATION_MISMATCH_DETAILS__: false },
  test: {
    setupFiles: 'tests/unit/support/setup.ts',
    server: { deps: { inline: [/@dcloudio/] } },
    projects: [
      project('browser', 'h5', { include: ['tests/unit/**/*.test.ts'], exclude: ['tests/unit/phone/**'] }),
      project('phone', 'app', { include: ['tests/unit/phone/**/*.test.ts'] }),
    ],
  },
})
