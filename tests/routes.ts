import pages from '@/pages.json'

/** Every route of the app. */
export const routes = [
  ...pages.pages.map(({ path }) => path),
  ...pages.subPackages.flatMap(({ root, pages }) => pages.map(({ path }) => `${root}/${path}`)),
]
