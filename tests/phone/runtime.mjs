// What a phone's runtime gives to the app's script: the platform's own framework, with Vue.
import framework from '@dcloudio/uni-app-plus/dist/uni.runtime.esm.js'
import { initApp } from '@dcloudio/uni-app-plus/dist/uni.vue.js'
import * as vue from 'vue'

const { __registerApp, ...given } = framework

function createVueApp(...args) {
  const app = vue.createVueApp(...args)
  initApp(app)
  const { mount } = app
  app.mount = root => __registerApp(mount(root))
  return app
}

Object.assign(globalThis, given, { Vue: { ...vue, createVueApp } })
