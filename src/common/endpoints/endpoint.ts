declare const answer: unique symbol

/** A server path that remembers the type of the `data` it answers with. */
export type Endpoint<Data = unknown> = string & { readonly [answer]: Data }

export function endpoint<Data = unknown>(path: string) {
  return path as Endpoint<Data>
}
