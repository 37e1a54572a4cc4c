import uni from '@dcloudio/vite-plugin-uni'
import { defineConfig } from 'vite'
import { demoOperator } from './demo/plugin'
import { browserChunks, firstPoint, freshScroll, lateRoutes, lateSensor, lateSize, lightView, nativeStyles, oneScript, openingScript, ownFrame, ownListeners, ownQuery, phoneStyles, quietBuild, rawIcons, secondTry, settings, shortRoutes, wayBack, wholeText } from './scripts/buildPlugins'
import { phoneWidth } from './scripts/phoneWidth'

export default defineConfig({
  plugins: [settings, uni({ vueOptions: { template: { compilerOptions: { nodeTransforms: [lightView] } } } }), quietBuild, rawIcons, ownQuery, wayBack, firstPoint, wholeText, ownFrame, freshScroll, lateRoutes, lateSensor, lateSize, ownListeners, secondTry, oneScript, phoneStyles, nativeStyles, phoneWidth, shortRoutes, browserChunks, openingScript, demoOperator()],
  // All packages are found at the start, so that none makes an open page load anew.
  optimizeDeps: { entries: ['src/**/*.{ts,vue,nvue}'] },
  css: { preprocessorOptions: { scss: { silenceDeprecations: ['legacy-js-api', 'import'] } } },
})
