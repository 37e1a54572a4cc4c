import { mergeConfig } from 'vite'
import config from '../vite.config'

/** The framework's plugins switch hot reload on again: this has the last word. */
const still = { name: 'no-hot-reload', enforce: 'post' as const, config: () => ({ server: { hmr: false } }) }

export default mergeConfig(config, { plugins: [still] })
