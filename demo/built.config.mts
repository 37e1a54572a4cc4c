import { defineConfig } from 'vite'
import { demoOperator } from './plugin'

/** Serves a built app together with the demo operator: `vite preview --config demo/built.config.mts --port 4173`. */
export default defineConfig({
  plugins: [demoOperator()],
  build: { outDir: 'dist/build/h5' },
})
