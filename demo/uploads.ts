import { randomUUID } from 'node:crypto'
import { keep, memory } from './state'

const shown = /^(image\/(png|jpeg|gif|webp|bmp)|video\/[\w-]+)$/

/** Keeps a sent file and gives the address that shows it. */
export async function keepUpload(file: File) {
  const id = randomUUID()
  keep(memory.uploads, id, { type: shown.test(file.type) ? file.type : 'application/octet-stream', bytes: await file.arrayBuffer() })
  return `/demo/upload/${id}`
}

export function showUpload(id: string) {
  const file = memory.uploads.get(id)
  if (!file) return new Response(null, { status: 404 })
  return new Response(file.bytes, { headers: { 'content-type': file.type, 'x-content-type-options': 'nosniff', 'cache-control': 'max-age=86400' } })
}
