import { defineConfig } from 'vite'
import { setClock } from './clock'
import { demoOperator } from './plugin'

setClock(Number(process.env.CLOCK_AHEAD ?? 0))

/** Serves a built app together with the demo operator: `vite preview --config demo/built.config.mts --port 4173`. */
export default defineConfig({
  plugins: [demoOperator()],
  build: { outDir: 'dist/build/h5' },
})
