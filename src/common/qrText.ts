import md5 from 'blueimp-md5'

/**
 * What the app's own QR codes say: a digest of 32 characters, the content, and a word that marks the kind. The digest is
 * that of the other two together.
 */
export type CodeKind = 'O2OVouchers' | 'O2OShop'

const digestLength = 32

export const qrText = (content: string, kind: CodeKind) => md5(content + kind) + content + kind

/** The content of such a text; nothing when it is none of this kind. The digest says nothing of who has printed it. */
export function readQrText(text: string, kind: CodeKind) {
  const [content, rest] = text.slice(digestLength).split(kind)
  return rest === undefined ? undefined : content || undefined
}
