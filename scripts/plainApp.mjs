// The yardstick of the benchmark: an app with the same routes and the same parts of the platform as ours, and nothing
// else. Its first page asks the server once and draws the goods as plain views.
import { cpSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'

/**
 * Goes into a regular expression as it stands. Short names may come before longer ones: in
 * `<picker-view>` the lookahead in partsPage refuses `picker` because of the hyphen, and the
 * search goes on to `picker-view`.
 */
const tags = 'canvas|checkbox|form|input|label|map|movable-area|movable-view|navigator|picker|picker-view|picker-view-column|progress|radio|rich-text|scroll-view|slider|swiper|swiper-item|switch|textarea|video|web-view'

const goodsPage = `<script setup lang="ts">
import { ref } from 'vue'

const goods = ref<{ id: number, title: string, picture: string, price: string }[]>([])
uni.request({ url: 'static/goods.json', success: ({ data }) => goods.value = data as typeof goods.value })
</script>

<template>
  <view class="list">
    <view v-for="item in goods" :key="item.id" class="goods">
      <image class="picture" :src="item.picture" mode="aspectFill" />
      <view class="title">{{ item.title }}</view>
      <view class="price">¥{{ item.price }}</view>
    </view>
  </view>
</template>

<style>
.list { display: flex; flex-wrap: wrap; gap: 20rpx; padding: 24rpx; }
.goods { width: 341rpx; background: #fff; border-radius: 24rpx; overflow: hidden; }
.picture { width: 100%; height: 344rpx; }
.title { padding: 16rpx; font-size: 28rpx; }
.price { padding: 0 16rpx 16rpx; color: #fc004c; font-size: 36rpx; }
</style>
`

/**
 * Prices run from 19.90 to 38.90, and each of the four pictures comes five times. The pictures
 * aren't written with the app: whatever serves it has to answer under `/demo/img/goods`.
 */
const goods = Array.from({ length: 20 }, (_, index) => ({
  id: index,
  title: `第 ${index + 1} 件商品 当季新品 产地直发 五斤装`,
  picture: `/demo/img/goods/${['peach', 'watermelon', 'red-apple', 'cherries'][index % 4]}.svg`,
  price: (19.9 + index).toFixed(2),
}))

/** Every part of the platform that the app's source names, named once more. */
function partsPage(source) {
  const sources = readdirSync(source, { recursive: true })
    .filter(file => /\.(n?vue|ts)$/.test(file))
    .map(file => readFileSync(join(source, file), 'utf8'))
    .join('\n')
  // Takes the first group of each match, so a pattern needs one. A name used in many files comes
  // once, and sorting makes the result independent of the order in which the files are read.
  const found = pattern => [...new Set([...sources.matchAll(pattern)].map(match => match[1]))].sort()
  // The parts are only named, never called. The template shows `parts.length`, so the list is in
  // use and a build can't drop it as dead code.
  return `<script setup lang="ts">
const parts = [${found(/\buni\.([a-z]\w+)/g).map(name => `uni.${name}`).join(', ')}]
</script>

<template>
  <view>{{ parts.length }}${found(new RegExp(`<(${tags})(?![\\w-])`, 'g')).map(tag => `<${tag} />`).join('')}</view>
</template>
`
}

/** Writes the plain app's source for the app in `source` into the folder. */
export function writePlainApp(folder, source) {
  const write = (file, text) => {
    mkdirSync(dirname(join(folder, file)), { recursive: true })
    writeFileSync(join(folder, file), text)
  }
  // Pages of an earlier run would otherwise stay. `force` lets the folder be missing.
  rmSync(folder, { recursive: true, force: true })
  const { pages, subPackages, globalStyle } = JSON.parse(readFileSync(join(source, 'pages.json'), 'utf8'))
  const first = pages.findIndex(({ path }) => path === 'pages/index/index')
  // The platform opens the first entry at the start. `splice` takes the page out before `unshift`
  // puts it in front: a, index, b becomes index, a, b. This changes `pages` itself, so the routes
  // and the pages.json written below both have the new order.
  pages.unshift(...pages.splice(first, 1))
  const routes = [...pages.map(({ path }) => path), ...subPackages.flatMap(({ root, pages }) => pages.map(({ path }) => `${root}/${path}`))]

  for (const route of routes) write(`src/${route}.vue`, `<template>\n  <view>${route}</view>\n</template>\n`)
  // These two replace placeholders that the loop has just written, so they have to come after it.
  // The parts get a page other than the first, whose own code stays small.
  write(`src/${routes[0]}.vue`, goodsPage)
  write(`src/${routes[1]}.vue`, partsPage(source))
  write('src/pages.json', JSON.stringify({ pages, subPackages, globalStyle }))
  write('src/static/goods.json', JSON.stringify(goods))
  write('src/App.vue', '<script lang="ts">\nexport default {}\n</script>\n')
  write('src/main.ts', "import { createSSRApp } from 'vue'\nimport App from './App.vue'\n\nexport const createApp = () => ({ app: createSSRApp(App) })\n")
  write('vite.config.ts', "import uni from '@dcloudio/vite-plugin-uni'\n\nexport default { plugins: [uni()] }\n")
  cpSync(join(source, 'manifest.json'), join(folder, 'src/manifest.json'))
  // `source` is the app's source folder: index.html lies one level above it, and goes to the top
  // of the plain app.
  cpSync(join(source, '../index.html'), join(folder, 'index.html'))
}
