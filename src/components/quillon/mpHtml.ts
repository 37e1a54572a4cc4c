// A file of ours, since a package that is loaded later gets a name in the built app which browsers can't resolve.
export { default } from 'mp-html/dist/uni-app/components/mp-html/mp-html.vue'
