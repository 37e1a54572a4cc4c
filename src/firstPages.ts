/** Where the app begins. Mostly it goes on to the home at once. */
export const guide = 'pages/index/guide'
export const home = 'pages/index/index'
export const goods = 'pages/goods/goodsDetail'

/** Pages that people open the app with: in a browser they load beside the first script. */
export const firstPages = [guide, home, goods]
