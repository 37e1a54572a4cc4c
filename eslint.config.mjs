import { readdirSync } from 'node:fs'
import stylistic from '@stylistic/eslint-plugin'
import vue from 'eslint-plugin-vue'
import tseslint from 'typescript-eslint'
import { knownFiguresRule } from './scripts/knownFigures.mjs'
import { ownClassesRule } from './scripts/ownClasses.mjs'

const components = ['**/*.vue', '**/*.nvue']
const app = { rules: { 'known-figures': knownFiguresRule, 'own-classes': ownClassesRule } }

const pageLoad = { name: '@dcloudio/uni-app', importNames: ['onLoad'], message: "Take onLoad from '@/common/page': it has the query in the same form on every platform." }

/** A tap on an element without a role; components bring theirs. */
const untold = 'VElement[rawName=/^(?![qu]-)[a-z-]+$/] > VStartTag:not(:has([key.name=role], [key.argument.name=role], [value.value=mask])) > [key.argument.name=tap][value]'

const phoneClock = "A phone's clock may be wrong, and its calendar another country's: ask '@/common/clock'."
/** They measure how long something takes on the phone itself, or tell things apart by the time. */
const stopwatches = [
  'common/{clock,feedback,navigate,text}.ts', 'common/platform/dramaStandIn.ts', 'composables/{useHandOver,useRewardedVideo,useSmsCode,useStepForm,useSubmit}.ts',
  'privilege/index/index.vue', 'main.ts',
].map(file => `src/${file}`)

/** Each may import those before it, and `payment` and `composables` each other. The route folders stand on all of them, and on no other route folder. */
const layers = ['common', 'payment', 'composables', 'components']
const folders = readdirSync(new URL('src', import.meta.url), { withFileTypes: true }).filter(entry => entry.isDirectory()).map(({ name }) => name)
const routeFolders = folders.filter(name => !['icons', 'static', 'styles', ...layers].includes(name))

const imports = [...layers, ...routeFolders].map((folder) => {
  const above = layers.slice(layers.includes(folder) ? layers.indexOf(folder) + 1 : layers.length).filter(name => folder !== 'payment' || name !== 'composables')
  const closed = [...above, ...routeFolders].filter(name => name !== folder)
  const group = closed.flatMap(name => [`@/${name}/**`, `../../${name}/**`])
  return {
    files: [`src/${folder}/**`],
    rules: { 'no-restricted-imports': ['error', { paths: [pageLoad], patterns: [{ group, message: 'What two folders share lies in components/, composables/ or common/.' }] }] },
  }
})

/** What can't be broken, or would be told otherwise by a break, stays whole. */
const lineLength = { code: 140, ignoreStrings: true, ignoreTemplateLiterals: true, ignoreRegExpLiterals: true, ignoreUrls: true }

export default tseslint.config(
  { ignores: ['dist', 'test-results', 'playwright-report'] },
  tseslint.configs.base,
  vue.configs['flat/essential'].map(config => config.files ? { ...config, files: components } : config),
  { files: components, languageOptions: { parserOptions: { parser: tseslint.parser } } },
  {
    files: ['**/*.{ts,mjs}', ...components],
    plugins: { '@stylistic': stylistic },
    rules: {
      '@typescript-eslint/ban-ts-comment': 'error',
      '@typescript-eslint/consistent-type-imports': ['error', { disallowTypeAnnotations: false }],
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-unused-vars': 'error',
      'eqeqeq': ['error', 'always', { null: 'ignore' }],
      'no-restricted-imports': ['error', { paths: [pageLoad] }],
      'no-var': 'error',
      'prefer-const': 'error',
      '@stylistic/comma-dangle': ['error', 'always-multiline'],
      '@stylistic/eol-last': 'error',
      '@stylistic/indent': ['error', 2, { SwitchCase: 1, ignoredNodes: ['ConditionalExpression'] }],
      '@stylistic/no-trailing-spaces': 'error',
      '@stylistic/quotes': ['error', 'single', { avoidEscape: true }],
      '@stylistic/semi': ['error', 'never'],
    },
  },
  {
    files: ['src/**/*.ts', ...components],
    ignores: ['src/common/**'],
    plugins: { app },
    rules: { 'app/known-figures': 'error' },
  },
  { files: ['src/**/*.ts'], rules: { '@stylistic/max-len': ['error', lineLength] } },
  {
    files: components,
    plugins: { app },
    rules: {
      'app/own-classes': 'error',
      'vue/block-lang': ['error', { script: { lang: 'ts' }, style: { lang: 'scss' } }],
      'vue/block-order': ['error', { order: ['script', 'template', 'style'] }],
      'vue/html-indent': 'error',
      'vue/max-len': ['error', { ...lineLength, template: 140, ignoreHTMLTextContents: true, ignorePattern: 'gradient\\(' }],
      // A page is named after its route.
      'vue/multi-word-component-names': 'off',
    },
  },
  {
    files: components,
    // What stands for the drama plugin is drawn in browsers only.
    ignores: ['**/standIn/**'],
    rules: {
      'vue/no-restricted-syntax': [
        'error',
        { selector: 'VElement[name=svg]', message: 'A phone makes no SVG elements out of a template: use v-html, as q-icon does.' },
        { selector: 'VExpressionContainer Identifier[name=Date]', message: phoneClock },
        { selector: untold, message: 'Give what can be tapped its role: by it the app answers to the finger. What only catches taps beside a sheet has the class "mask".' },
      ],
    },
  },
  { files: ['src/**'], ignores: stopwatches, rules: { 'no-restricted-globals': ['error', { name: 'Date', message: phoneClock }] } },
  imports,
  { files: ['src/common/page.ts'], rules: { 'no-restricted-imports': 'off' } },
)
