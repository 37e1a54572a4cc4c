/** The package's component comes without types; these are of the parts that are used. */
declare module 'mp-html/dist/uni-app/components/mp-html/mp-html.vue' {
  import type { DefineComponent } from 'vue'

  interface Props {
    content: string
    copyLink?: boolean
    setTitle?: boolean
    lazyLoad?: boolean
    scrollTable?: boolean
    onLinktap?: (link: { href?: string }) => void
    onReady?: () => void
  }

  const component: DefineComponent<Props>
  export default component
}
