import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { parseManifestJsonOnce } from '@dcloudio/uni-cli-shared'
import type { NodeTransform } from '@vue/compiler-core'
import { ElementTypes, NodeTypes } from '@vue/compiler-core'
import type { Plugin, ResolvedConfig, Rollup } from 'vite'
import { build, loadEnv } from 'vite'
import { firstPages } from '../src/firstPages'
import { isPage, routes, sortModules, sure } from './pageFiles'

// What the platform's build needs help with.

let appName = ''

/** What an operator has set in `.env`. A mistake in an address is told here: the app would only stay empty. His name for the app takes the place of the manifest's. */
export const settings: Plugin = {
  name: 'settings',
  enforce: 'pre',
  config({ root = process.cwd() }, { command, mode }) {
    const env = loadEnv(mode, root)
    const tell = (name: string, wanted: string) => {
      throw new Error(`${name} in .env: ${wanted}`)
    }
    for (const name of ['VITE_HOST', 'VITE_BACKUP_HOST']) {
      if (env[name] && !/^https?:\/\/\S*[^\s/]$/.test(env[name])) tell(name, 'an address begins with https:// or http:// and has no slash at its end')
    }
    if (env.VITE_IMAGE_HOST && !env.VITE_IMAGE_HOST.endsWith('/')) tell('VITE_IMAGE_HOST', 'this address has a slash at its end')
    const isPackage = command === 'build' && mode === 'production' && process.env.UNI_PLATFORM !== 'h5'
    if (isPackage && !env.VITE_HOST) tell('VITE_HOST', 'the phone app needs the address of its API server')

    const manifest = parseManifestJsonOnce(resolve('src')) as { name: string }
    appName = manifest.name = env.VITE_APP_NAME || manifest.name
  },
  // The platform reads the file once more for the package.
  transform: (code, id) => id.endsWith('manifest-json-js')
    ? { code: code.replace(/(?<="name"\s*:\s*)"[^"]*"/, () => JSON.stringify(appName)), map: null }
    : undefined,
}

/** Keeps back what the builds say that nobody can act on, and the platform's advertisement. */
export const quietBuild: Plugin = {
  name: 'quiet-build',
  // What is played for a browser may come with the page that plays it.
  onLog: (_, { code, message }) => code !== 'OPTIMIZE_CHUNK_STATUS' && !message.includes('StandIn.ts is dynamically imported'),
  configResolved({ plugins, logger }) {
    delete plugins.find(({ name }) => name === 'uni:cloud')?.closeBundle
    const { warnOnce } = logger
    logger.warnOnce = (text, options) => {
      // These files are copied as they are.
      if (!text.includes('/static/')) warnOnce(text, options)
    }
  },
}

/** Puts another text into the platform's code for browsers. Where the old one has gone the build ends: what it cures would be back unseen. */
function mend(name: string, { file, old, by }: { file: string, old: string, by: string }): Plugin {
  let isFound = false
  return {
    name,
    transform(code, id) {
      if (process.env.UNI_PLATFORM !== 'h5' || !id.includes(file)) return
      if (code.split(old).length !== 2) this.error(`The platform writes "${old}" in another way now`)
      isFound = true
      return { code: code.replace(old, () => by), map: null }
    },
    generateBundle() {
      if (process.env.UNI_PLATFORM === 'h5' && !isFound) this.error(`The platform has no ${file} any more`)
    },
  }
}

/**
 * A page reads its address by `onLoad`. The platform also hands all that an address says to the page's outermost element,
 * so that a link could change what the page is made of, and run scripts as `onclick`. On a phone it keeps that back itself.
 */
export const ownQuery = mend('own-query', { file: 'pages-json-js', old: 'extend({},props,{ref: "page"})', by: '{ref: "page"}' })

/** The platform's own alias drops the query of `icon.svg?raw`, by which an icon is imported as text. */
export const rawIcons: Plugin = {
  name: 'raw-icons',
  config: () => ({
    resolve: { alias: [{ find: /^@\/(icons\/.+\?raw)$/, replacement: `${resolve('src')}/$1` }] },
  }),
}

/**
 * Going back, the platform takes as many pages off its stack as steps were made. One that is still loading isn't there
 * yet: in its place went the page that the user comes back to, and the app stood still. Now those above that page go.
 * And a tab that was left for another one stayed out of the stack, though the user was back on it.
 */
export const wayBack = mend('way-back', {
  file: 'uni-h5.es.js',
  old: 'const end = start - delta;',
  by: `const shown = [...currentPagesMap.values()].find((page) => getPage$BasePage(page).id === getStateId());
  if (shown) shown.$.__isActive = true;
  const back = keys.indexOf(shown);
  const end = back < 0 ? Math.max(start - delta, -1) : back;`,
})

/** A point that is typed first is on the way to a figure, as a minus is. The platform took it away: ".5" became 5. */
export const firstPoint = mend('first-point', {
  file: 'uni-h5.es.js',
  old: '(!cache.value || !input.value) && event.data === "-"',
  by: '(!cache.value || !input.value) && event.data === "-" || !cache.value && event.data === "."',
})

/** Fields told ten times a second what is typed: a quick tap on a button took the text before the last letter. */
export const wholeText = mend('whole-text', {
  file: 'uni-h5.es.js',
  old: 'trigger("input", event, detail);\n  }, 100);',
  by: 'trigger("input", event, detail);\n  }, 0);',
})

/**
 * Each picture asked how large it is as soon as it was there, though it needs that only once its file has come: the browser
 * laid the whole page out in the middle of drawing it, and once more after.
 */
export const lateSize = mend('late-size', {
  file: 'uni-h5.es.js',
  old: `const rootEl = rootRef.value;
    state2.origWidth = rootEl.clientWidth || 0;
    state2.origHeight = rootEl.clientHeight || 0;`,
  by: '',
})

/** Likewise what watches the width of a picture that takes its height from it. */
export const lateSensor = mend('late-sensor', {
  file: 'uni-h5.es.js',
  old: `if (rootEl.offsetParent !== rootEl.parentElement) {
      rootEl.parentElement.style.position = "relative";
    }`,
  by: `requestAnimationFrame(() => {
      if (rootEl.isConnected && rootEl.offsetParent !== rootEl.parentElement) rootEl.parentElement.style.position = "relative";
    });`,
})

/**
 * What is turned by a finger, like the lists behind tabs, also listens to the mouse. All of them noted their listeners in the same
 * two places, so that only the last one's were taken away, and a page with two such lists stayed in memory each time.
 */
export const ownListeners = mend('own-listeners', {
  file: 'uni-h5.es.js',
  old: `let __mouseMoveEventListener;
let __mouseUpEventListener;
function useTouchtrack(element, method, useCancel) {`,
  by: `function useTouchtrack(element, method, useCancel) {
  let __mouseMoveEventListener;
  let __mouseUpEventListener;`,
})

/**
 * A web page that the app shows may lead it on to another of its pages. The platform obeyed whoever wrote to its window: frames
 * within that page, other windows.
 */
export const ownFrame = mend('own-frame', {
  file: 'uni-h5.es.js',
  old: 'if (isPlainObject(evt.data) && evt.data.type === WEB_INVOKE_APPSERVICE) {',
  by: `const frame = [...document.querySelectorAll("uni-web-view iframe")].pop();
  if (frame && evt.source === frame.contentWindow && isPlainObject(evt.data) && evt.data.type === WEB_INVOKE_APPSERVICE && evt.data.data) {`,
})

/** The router keeps where a page was scrolled to when it was left. For one that is opened anew that says nothing. */
export const freshScroll = mend('fresh-scroll', {
  file: 'vue-router/dist/vue-router.mjs',
  old: 'const { scrollBehavior } = options;',
  by: 'const { scrollBehavior } = options; if (isPush) getSavedScrollPosition(getScrollKey(to.fullPath, 0));',
})

/** A part of the app that gets lost on its way is asked for once more. */
export const secondTry = mend('second-try', {
  file: 'vite/preload-helper',
  old: 'return baseModule().catch(handlePreloadError);',
  by: 'return baseModule().catch(() => new Promise((again) => setTimeout(again, 1000)).then(baseModule)).catch(handlePreloadError);',
})

/**
 * The router takes the addresses of all 507 pages apart before it opens the first: a twentieth of what a phone does until that
 * stands. Now it begins with the one that is asked for, and goes on to the others where none is written like that.
 */
export const lateRoutes = mend('late-routes', {
  file: 'vue-router/dist/vue-router.mjs',
  old: 'routes.forEach(route => addRoute(route));',
  by: `const [first, ...others] = routes;
    addRoute(first);
    const waiting = new Map(others.map(route => [route.path, route]));
    const resolveKnown = resolve;
    resolve = (to, from) => {
        const found = resolveKnown(to, from);
        if (found.matched.length || !waiting.size) return found;
        for (const path of waiting.has(to.path) ? [to.path] : [...waiting.keys()]) {
            addRoute(waiting.get(path));
            waiting.delete(path);
        }
        return resolveKnown(to, from);
    };`,
})

/** What only the platform's component can do for a `<view>`. */
const ofComponent = /^(ref|animation|hover-?.+)$/i

/**
 * Pages consist of hundreds of `<view>`s. In a browser each would be a component that draws one element; now it is that element,
 * unless it has something that takes the component.
 */
export const lightView: NodeTransform = (node) => {
  if (process.env.UNI_PLATFORM !== 'h5' || node.type !== NodeTypes.ELEMENT || node.tag !== 'view') return
  const isHeavy = node.props.some((prop) => {
    if (prop.type === NodeTypes.ATTRIBUTE) return ofComponent.test(prop.name)
    // Without a name it may be anything.
    return prop.name === 'bind' && !(prop.arg?.type === NodeTypes.SIMPLE_EXPRESSION && prop.arg.isStatic && !ofComponent.test(prop.arg.content))
  })
  if (isHeavy) return
  node.tag = 'uni-view'
  node.tagType = ElementTypes.ELEMENT
}

/** The platform writes 400 bytes for each page into the first script. With one function for all pages 100 do. */
export const shortRoutes: Plugin = {
  name: 'short-routes',
  apply: 'build',
  transform(code, id) {
    if (process.env.UNI_PLATFORM !== 'h5' || !id.endsWith('pages-json-js')) return
    const imports = new Map<string, string>()
    const withoutLoaders = code.replace(/const (\w+)Loader = \(\)=>(import\('[^']+'\)).*\nconst \1 = .*\n/g, (_, name: string, imported: string) => {
      imports.set(name, imported)
      return ''
    })
    const short = withoutLoaders.replace(/component:\{setup\(\)\{.*renderPage\((\w+),query\)\}\},\s*loader: \w+,/g, (_, name: string) => `...openPage(() => ${imports.get(name)}),`)
    if (imports.size !== routes.length || short.includes('Loader')) this.error('The platform writes its table of pages in another way now')
    return {
      code: `${short}
function openPage(load) {
  const loader = () => load().then(page => setupPage(page.default || page))
  let component
  return { loader, component: { setup: () => {
    if (!component) {
      loadPage(getApp()?.$route?.path ?? '')
      component = defineAsyncComponent({ loader, ...AsyncComponentOptions })
    }
    return () => renderPage(component)
  } } }
}`,
      map: null,
    }
  },
}

/** The phone app is one script: what a browser loads later is part of it, and so is what older phones lack. */
export const oneScript: Plugin = {
  name: 'one-script',
  configResolved({ build }) {
    if (!process.env.UNI_PLATFORM?.startsWith('app')) return
    for (const output of [build.rollupOptions.output ?? []].flat()) {
      if (output.format !== 'iife') continue
      output.inlineDynamicImports = true
      output.intro = readFileSync(resolve('scripts/olderPhones.js'), 'utf8')
      delete output.manualChunks
    }
  },
  /** Pages name the framework's functions some 40,000 times. As variables they shrink to a letter or two. */
  renderChunk(code, _, { format }) {
    const start = '(function (vue) {\n'
    if (!process.env.UNI_PLATFORM?.startsWith('app') || format !== 'iife') return
    if (!code.includes(start)) this.error('The platform begins its script in another way now')
    const names = new Set<string>()
    const short = code.replace(/(?<![.\w$'"`])vue\.(\w+)/g, (_, name: string) => {
      names.add(name)
      return `vue_${name}`
    })
    const variables = [...names].map(name => `vue_${name} = vue.${name}`)
    return { code: short.replace(start, `${start}const ${variables.join(', ')};\n`), map: null }
  },
}

/** On a phone only what is imported statically has its styles: components, and files that hand one on. */
export const phoneStyles: Plugin = {
  name: 'phone-styles',
  enforce: 'post',
  async transform(code, id) {
    if (!process.env.UNI_PLATFORM?.startsWith('app')) return undefined
    const later = [...code.matchAll(/\bimport\((['"])([^'"]+)\1\)/g)].map(([, , file]) => file)
    const drawn = await Promise.all(later.map(async (file) => {
      const name = (await this.resolve(file, id))?.id ?? ''
      return name.endsWith('.vue') || (name.endsWith('.ts') && /^export .* from '.*\.vue'$/m.test(readFileSync(name, 'utf8')))
    }))
    const files = later.filter((_, at) => drawn[at]).map(file => `import '${file}'\n`)
    return files.length ? { code: files.join('') + code, map: null } : undefined
  },
}

/** What the native engine doesn't know of a style it leaves out: pages of ours that ask for it aren't finished. */
export const nativeStyles: Plugin = {
  name: 'native-styles',
  configResolved({ logger }) {
    const { warn } = logger
    logger.warn = (text, options) => {
      if (text.includes('[plugin:vite:nvue-css]')) throw new Error(text)
      warn(text, options)
    }
  },
}

const pageScripts = new Set<string>()

export const browserChunks: Plugin = {
  name: 'browser-chunks',
  // What pages consist of is told in a list of its own: it would be a tenth of the first script.
  config: () => ({ build: { modulePreload: { resolveDependencies: (file, needed) => pageScripts.has(file) ? [] : needed } } }),
  configResolved({ build }) {
    if (process.env.UNI_PLATFORM !== 'h5') return
    for (const output of [build.rollupOptions.output ?? []].flat()) {
      output.experimentalMinChunkSize = 3_000
      // The first script names the files of every page: short names keep it 8 KB smaller.
      output.chunkFileNames = output.entryFileNames = 'assets/[hash:7].js'
      output.assetFileNames = 'assets/[hash:7][extname]'
      let files: Map<string, string> | undefined
      output.manualChunks = (id, meta) => (files ??= sortModules(meta)).get(id)
    }
  },
}

/** The files of a page that the first script doesn't bring, its own first. */
function filesOf(page: string, bundle: Rollup.OutputBundle) {
  const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
  const files = new Set<string>()
  const add = (chunk: Rollup.OutputChunk) => {
    if (files.has(chunk.fileName) || chunk.moduleIds.some(id => id.endsWith('/src/main.ts'))) return
    files.add(chunk.fileName)
    chunk.viteMetadata?.importedCss.forEach(css => files.add(css))
    chunk.imports.forEach(name => add(sure(chunks.find(({ fileName }) => fileName === name), name)))
  }
  add(sure(chunks.find(({ moduleIds }) => moduleIds.some(isPage(page))), page))
  return [...files]
}

const listOfFiles = 'assets/pages.json'

let config: ResolvedConfig

/** Puts `src/opening.ts` into the head of the web app's page, and beside it a list of the files that each page needs. */
export const openingScript: Plugin = {
  name: 'opening-script',
  apply: 'build',
  configResolved: resolved => void (config = resolved),
  generateBundle: {
    order: 'pre',
    handler(_, bundle) {
      if (process.env.UNI_PLATFORM !== 'h5') return
      const files: string[] = []
      const numberOf = (file: string) => files.includes(file) ? files.indexOf(file) : files.push(file) - 1
      const pages = Object.fromEntries(routes.map(route => [route, filesOf(route, bundle).map(numberOf)]))
      Object.values(pages).forEach(([own]) => pageScripts.add(files[own]))
      this.emitFile({ type: 'asset', fileName: listOfFiles, source: JSON.stringify({ files, pages }) })
    },
  },
  transformIndexHtml: {
    // In front of the style sheets, which scripts wait for.
    order: 'post',
    handler: async (_, { bundle = {}, chunk }) => {
      const files = Object.fromEntries(firstPages.map(page => [page, filesOf(page, bundle)]))
      const [{ output }] = await build({
        configFile: false,
        logLevel: 'warn',
        mode: config.mode,
        define: {
          uni: 'earlyUni',
          filesOfFirst: JSON.stringify(files),
          // Another name for each version, or a browser goes on with the list that it knows.
          listOfFiles: JSON.stringify(`${listOfFiles}?${chunk?.fileName.replace(/.*\/|\.js$/g, '')}`),
        },
        resolve: { alias: { '@': resolve('src') } },
        build: { write: false, minify: 'esbuild', lib: { entry: resolve('src/opening.ts'), formats: ['iife'], name: 'opening' } },
      }) as Rollup.RollupOutput[]
      return [{ tag: 'script', children: output[0].code, injectTo: 'head-prepend' }]
    },
  },
}
