import { onUnmounted } from 'vue'

/** The writes behind buttons that haven't ended yet, also on pages that the user has left. */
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
 * For a page that loads again when its user comes back to it: a write from another page may still be on its way then.
 * `const afterWrites = useLateWrites()`, then `afterWrites(load)`, which loads once more at the end of each such write.
 */
export function useLateWrites() {
  let isGone = false
  onUnmounted(() => isGone = true)
  return (then: () => void) => {
    const follow = () => {
      if (!isGone) then()
    }
    for (const write of writes) void write.then(follow, follow)
  }
}
