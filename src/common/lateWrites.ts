import { onUnmounted } from 'vue'

/** What buttons have set off and what hasn't ended yet, also on pages that their user has left. */
const writes = new Set<Promise<unknown>>()

export async function underWay<Result>(write: Promise<Result>) {
  writes.add(write)
  try {
    return await write
  }
  finally {
    writes.delete(write)
  }
}

/**
 * For what a page asks for when its user is back: he may have gone before the server had done what he wanted there.
 * `afterWrites(load)` asks again at the end of each write that is on its way now.
 */
export function useLateWrites() {
  let isGone = false
  onUnmounted(() => isGone = true)
  return (then: () => void) => {
    const look = () => isGone || then()
    for (const write of writes) void write.then(look, look)
  }
}
