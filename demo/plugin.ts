import type { IncomingMessage, ServerResponse } from 'node:http'
import { fileURLToPath } from 'node:url'
import { gzipSync } from 'node:zlib'
import type { Connect, Plugin, ViteDevServer } from 'vite'
import { createServer } from 'vite'
import type * as Demo from './index'

const root = fileURLToPath(new URL('..', import.meta.url))

/** A small server beside the app's own: it loads the demo's source, and loads it again when a file has changed. */
async function createLoader() {
  const loader: ViteDevServer = await createServer({
    root: `${root}demo`,
    configFile: false,
    appType: 'custom',
    resolve: { alias: { '@': `${root}src` } },
    optimizeDeps: { noDiscovery: true },
    server: { middlewareMode: true, hmr: false, ws: false },
  })
  // A new file of handlers counts at once, too.
  const forget = (file: string) => void (/[\\/]handlers[\\/]/.test(file) && loader.moduleGraph.invalidateAll())
  loader.watcher.on('add', forget).on('unlink', forget)
  return loader
}

async function toRequest(message: IncomingMessage) {
  const parts: Buffer[] = []
  for await (const part of message) parts.push(part as Buffer)
  return new Request(`http://${message.headers.host}${message.url}`, {
    method: message.method,
    headers: Object.fromEntries(Object.entries(message.headers).map(([name, value]) => [name, String(value)])),
    body: parts.length ? Buffer.concat(parts) : undefined,
  })
}

async function send(answer: Response, response: ServerResponse, zipped: boolean) {
  if (answer.type === 'error') {
    // Broken off in the middle: a request without any answer is sent once more by browsers.
    response.writeHead(200, { 'content-length': 100 })
    response.write(' ', () => response.destroy())
    return
  }
  const body = Buffer.from(await answer.arrayBuffer())
  const zip = zipped && body.length > 1000 && /json|svg/.test(answer.headers.get('content-type') ?? '')
  if (zip) response.setHeader('content-encoding', 'gzip')
  response.writeHead(answer.status, Object.fromEntries(answer.headers))
  response.end(zip ? gzipSync(body) : body)
}

/** China's day, counted since 1970. */
const today = () => Math.floor((Date.now() + 8 * 3_600_000) / 86_400_000)

const source = /^\/(@|src\/|node_modules\/|static\/|$)/

/** The demo operator under the app's own address, in development and in `vite preview`; not where `.env` names another one. */
export function demoOperator(): Plugin {
  const install = (middlewares: Connect.Server) => {
    const loader = createLoader()
    let day = today()
    middlewares.use(async (message, response, next) => {
      const path = (message.originalUrl ?? '/').split('?')[0]
      if (source.test(path)) return next()
      try {
        // What the files reckon when they are loaded, like the day on which a coupon ends, is reckoned anew each day.
        if (day !== today()) {
          day = today()
          ;(await loader).moduleGraph.invalidateAll()
        }
        const demo = await (await loader).ssrLoadModule('/index.ts') as typeof Demo
        if (!demo.isForDemo(path, 'u-sign' in message.headers)) return next()
        await send(await demo.answer(await toRequest(message)), response, /gzip/.test(String(message.headers['accept-encoding'])))
      }
      catch (problem) {
        // Whoever left in the middle of a request (a reload) wants to read no error.
        if (!message.socket.destroyed) next(problem)
      }
    })
    return loader
  }
  return {
    name: 'demo-operator',
    configureServer({ config, middlewares, httpServer }) {
      if (config.mode === 'production') return
      const loader = install(middlewares)
      httpServer?.once('close', async () => (await loader).close())
    },
    configurePreviewServer({ middlewares, httpServer }) {
      middlewares.use((message, response, next) => {
        if (message.url?.startsWith('/assets/')) response.setHeader('cache-control', 'max-age=31536000, immutable')
        next()
      })
      const loader = install(middlewares)
      httpServer.once('close', async () => (await loader).close())
    },
  }
}
