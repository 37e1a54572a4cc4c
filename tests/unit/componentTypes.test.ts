import { expect, test } from 'vitest'

const files = Object.keys(import.meta.glob('../../src/components/quillon/*.vue')).map(path => path.split('/').at(-1) ?? '')
const tagOf = (file: string) => file.replace('.vue', '').replace(/(^|-)(\w)/g, (_, __, letter: string) => letter.toUpperCase())

// Pages use these tags without an import: one that isn't listed has no types there. `npx vitest run -u` writes the list.
test('the list of the shared tags is complete', async () => {
  const lines = files.sort().map(file => `    ${tagOf(file)}: typeof import('./${file}')['default']`)

  await expect(`// The tags that pages use without an import.
export {}

declare module 'vue' {
  interface GlobalComponents {
${lines.join('\n')}
  }
}
`).toMatchFileSnapshot('../../src/components/quillon/types.d.ts')
})
