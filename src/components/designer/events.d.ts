import '@/common/events'

declare module '@/common/events' {
  interface AppEvents {
    /** The home's head has found the region: codes of 2, 4 and 6 digits. */
    frontHeadMap: { province: string, city: string, area: string }
  }
}
