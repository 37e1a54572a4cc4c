// What a phone gives to the script of a natively drawn page.
export * from 'vue'
export { initApp } from '@dcloudio/uni-app-plus/dist/uni.vue.js'
