// Serves the app for development, answered by the demo operator: npm start
//
//   PORT=5180   another port than 5173
//   HMR=off     no hot reload: pages change when they are reloaded
//   DEMO=off    no demo operator: the settings in .env count, as in a built version
//
// npm start -- --host lets phones in the same network open it, too.
import { spawn } from 'node:child_process'
import { command, installPackages, root } from './install.mjs'

installPackages()

const { PORT = '5173', HMR, DEMO } = process.env
const line = `uni --port ${PORT} --mode ${DEMO === 'off' ? 'production' : 'test'}${HMR === 'off' ? ' --config scripts/no-hot-reload.config.ts' : ''}`

const server = spawn(process.execPath, [...command(line), ...process.argv.slice(2)], { cwd: root, stdio: 'inherit' })
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal))
server.on('exit', (code) => process.exit(code ?? 0))
