// The tags that pages use without an import.
export {}

declare module 'vue' {
  interface GlobalComponents {
    QAddress: typeof import('./q-address.vue')['default']
    QAgree: typeof import('./q-agree.vue')['default']
    QCity: typeof import('./q-city.vue')['default']
    QCoupon: typeof import('./q-coupon.vue')['default']
    QDialog: typeof import('./q-dialog.vue')['default']
    QEmpty: typeof import('./q-empty.vue')['default']
    QGoods: typeof import('./q-goods.vue')['default']
    QIcon: typeof import('./q-icon.vue')['default']
    QMap: typeof import('./q-map.vue')['default']
    QMore: typeof import('./q-more.vue')['default']
    QNavbar: typeof import('./q-navbar.vue')['default']
    QNumber: typeof import('./q-number.vue')['default']
    QOrderCard: typeof import('./q-order-card.vue')['default']
    QPassword: typeof import('./q-password.vue')['default']
    QPay: typeof import('./q-pay.vue')['default']
    QPaytype: typeof import('./q-paytype.vue')['default']
    QPictures: typeof import('./q-pictures.vue')['default']
    QPoints: typeof import('./q-points.vue')['default']
    QPop: typeof import('./q-pop.vue')['default']
    QPopup: typeof import('./q-popup.vue')['default']
    QPrice: typeof import('./q-price.vue')['default']
    QRich: typeof import('./q-rich.vue')['default']
    QSearch: typeof import('./q-search.vue')['default']
    QShare: typeof import('./q-share.vue')['default']
    QSku: typeof import('./q-sku.vue')['default']
    QStars: typeof import('./q-stars.vue')['default']
    QSwiper: typeof import('./q-swiper.vue')['default']
    QTabLists: typeof import('./q-tab-lists.vue')['default']
    QTabs: typeof import('./q-tabs.vue')['default']
    QTitleTabs: typeof import('./q-title-tabs.vue')['default']
    QWheels: typeof import('./q-wheels.vue')['default']
    URangePicker: typeof import('./u-range-picker.vue')['default']
  }
}
