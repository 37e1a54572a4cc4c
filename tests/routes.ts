import pages from '@/pages.json'
import filled from './queries.json'

/** Every route of the app. */
export const routes = [
  ...pages.pages.map(({ path }) => path),
  ...pages.subPackages.flatMap(({ root, pages }) => pages.map(({ path }) => `${root}/${path}`)),
]

/** With these queries the demo operator fills a page with its real content; all others need none. */
export const queries: Record<string, string> = filled
