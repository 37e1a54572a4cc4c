import { readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, posix } from 'node:path'

/** The built phone app. PHONE_APP names another than that of `npm test`. */
export const built = process.env.PHONE_APP ?? 'dist/build/app'

export const builtFile = async (name: string) => readFile(`${built}/${name}`, 'utf8')

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.gif': 'image/gif',
  '.ttf': 'font/ttf',
}

interface File {
  type: string
  body: string | Buffer
}

async function bodyOf(message: IncomingMessage) {
  const parts: Buffer[] = []
  for await (const part of message) parts.push(part as Buffer)
  return Buffer.concat(parts)
}

/**
 * A phone's pages read its files by `file://`, which a browser grants to nobody. Here they lie on a server of their own:
 * the app under `/_www/`, what it saves under `/_doc/`, and the screen that the pages are shown on at the root.
 */
export class Disc {
  private readonly saved = new Map<string, File>()
  private readonly server = createServer((message, response) => void this.answer(message, response))
  origin = ''

  /** `operator`: who has the pictures that the app names without a host. */
  constructor(private readonly operator: string) {}

  async open() {
    // Under the operator's name, or his cookies would be a stranger's.
    await new Promise<void>(done => this.server.listen(0, new URL(this.operator).hostname, done))
    this.origin = `http://${new URL(this.operator).hostname}:${(this.server.address() as AddressInfo).port}`
    return this
  }

  /** The framework's code, reading from here. */
  withFiles(code: string) {
    return code.replace(/(["'])file:\/\/\1/g, `"${this.origin}"`)
  }

  private async find(path: string): Promise<File | undefined> {
    const type = types[extname(path)] ?? 'application/octet-stream'
    if (path.startsWith('/_doc/')) return this.saved.get(path)
    if (!path.startsWith('/_www/')) return { type, body: await readFile(`tests/phone/glass${path}`) }
    const body = await readFile(`${built}/${path.slice('/_www/'.length)}`)
    if (path.endsWith('/__uniappview.html')) return { type, body: String(body).replace('<head>', '<head><script src="/view.js"></script>') }
    return { type, body: path.endsWith('.js') ? this.withFiles(String(body)) : body }
  }

  private async answer(message: IncomingMessage, response: ServerResponse) {
    const path = posix.normalize(decodeURIComponent(new URL(message.url ?? '/', this.origin).pathname))
    if (message.method === 'PUT') {
      this.saved.set(path, { type: message.headers['content-type'] ?? '', body: await bodyOf(message) })
      response.end()
      return
    }
    if (/^(\/_www)?\/demo\//.test(path)) {
      response.writeHead(302, { 'location': this.operator + message.url?.replace(/^\/_www/, ''), 'cache-control': 'max-age=3600' }).end()
      return
    }
    const file = await this.find(path === '/' ? '/screen.html' : path).catch(() => undefined)
    if (file) response.writeHead(200, { 'content-type': file.type, 'cache-control': 'max-age=3600' }).end(file.body)
    else response.writeHead(404).end()
  }
}
