// The tags that pages use without an import.
export {}

declare module 'vue' {
  interface GlobalComponents {
    QIcon: typeof import('./q-icon.vue')['default']
    QMore: typeof import('./q-more.vue')['default']
    QNavbar: typeof import('./q-navbar.vue')['default']
    QPrice: typeof import('./q-price.vue')['default']
    QTabs: typeof import('./q-tabs.vue')['default']
  }
}
