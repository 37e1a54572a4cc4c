/** 1 granted, 0 refused, -1 refused for good. */
export type PermissionAnswer = 1 | 0 | -1

/** Asks for one Android permission by its name. */
export function requestPermission(name: string): Promise<PermissionAnswer> {
  // #ifdef APP-PLUS
  return new Promise((resolve) => {
    plus.android.requestPermissions(
      [name],
      ({ granted, deniedAlways }) => resolve(granted.length ? 1 : deniedAlways.length ? -1 : 0),
      () => resolve(0),
    )
  })
  // #endif
  // #ifdef H5
  return Promise.resolve(1)
  // #endif
}
