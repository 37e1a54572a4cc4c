// Serves the app for development, answered by the demo operator: npm start
//
//   PORT=5180   another port than 5173
//   HMR=off     no hot reload: pages change when they are reloaded
import { spawn } from 'node:child_process'
import { installPackages, root } from './install.mjs'

installPackages()

const { PORT = '5173', HMR } = process.env
const args = ['--port', PORT]
if (HMR === 'off') args.push('--config', 'scripts/no-hot-reload.config.ts')

const server = spawn(process.execPath, ['node_modules/@dcloudio/vite-plugin-uni/bin/uni.js', ...args], { cwd: root, stdio: 'inherit' })
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal))
server.on('exit', (code) => process.exit(code ?? 0))
