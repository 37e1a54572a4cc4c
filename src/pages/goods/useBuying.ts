import type { Ref } from 'vue'
import { computed, ref, shallowRef } from 'vue'
import type { GoodsDetail, GoodsSku } from '@/common/endpoints/mall'
import { showLoad, showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { currentPath, jumpLoginTo, jumpTo } from '@/common/navigate'
import { store } from '@/common/store'
import { isLogin } from '@/common/user'
import { wait } from '@/common/wait'
import { useSku } from '@/composables/useSku'
import { useSubmit } from '@/composables/useSubmit'

/** A guest is told to log in, and sent there. */
export function isGuest() {
  if (!isLogin()) jumpLoginTo('/pages/login/login')
  return !isLogin()
}

/** The way from a goods of the mall into the cart or to the confirm page. */
export function useBuying(goodsId: Ref<string>, detail: Ref<GoodsDetail | undefined>) {
  const skus = shallowRef<GoodsSku[]>()
  let asked: Promise<void> | undefined

  async function askForSkus() {
    const answer = await $http.get('getSh_goodsSku', { good_id: goodsId.value })
    if (answer?.code === 200) skus.value = answer.data?.list ?? []
    else asked = undefined
  }

  /** The SKUs are asked for once; after a failure, whoever needs them asks again. */
  const loadSkus = () => asked ??= askForSkus()

  const limits = computed(() => Number(detail.value?.is_by_limit) === 1 ? detail.value : undefined)

  const choice = useSku(skus, {
    min: () => limits.value?.once_min_by_count,
    max: () => limits.value?.once_max_by_count,
  })

  const shopCarBox = ref(false)
  /** What the choice of SKU is for: 1 the cart, 2 buying at once. */
  const chooseGoodType = ref<1 | 2>(1)

  /** Nothing is chosen or bought before the SKUs are there: the buyer waits for them, unless he leaves. */
  async function areSkusHere() {
    if (skus.value) return true
    const page = currentPath()
    showLoad()
    await loadSkus()
    return skus.value !== undefined && currentPath() === page
  }

  async function getQnShopMpUserCartAdd(sku: GoodsSku) {
    if (!detail.value) return
    if (detail.value.param_form?.length) {
      showToast('此商品有必填参数无法添加购物车')
      return
    }
    const { spid } = detail.value
    showLoad()
    const answer = await $http.post('postCa_add', { spid, sku_id: sku.id, number: choice.quantity })
    if (!answer) return
    showToast(answer.msg)
    if (answer.code !== 200) return
    shopCarBox.value = false
    choice.reset()
    // A double tap is meant as one.
    await wait(500)
  }

  function buy({ id, price, weight, line_price, level_buy_price }: GoodsSku) {
    if (!detail.value) return
    const { spid, goods_type } = detail.value
    store.set('orderArr', [{ goods_id: goodsId.value, goods_sku_id: id, price, weight, line_price, level_buy_price, spid, number: choice.quantity, cart_id: '' }])
    shopCarBox.value = false
    jumpTo(Number(goods_type) === 12 ? '/sansan/green/confirmOrder' : '/pages/order/confirmOrder')
  }

  const { submit: confimChooseGood } = useSubmit(async (sku: GoodsSku) => {
    if (chooseGoodType.value === 1) await getQnShopMpUserCartAdd(sku)
    else buy(sku)
  })

  /** A goods in several forms lets the buyer choose first. */
  const { submit: order } = useSubmit(async (type: 1 | 2) => {
    if (isGuest() || !await areSkusHere()) return
    chooseGoodType.value = type
    if (Number(detail.value?.is_multi_spec) === 1) {
      shopCarBox.value = true
      return
    }
    // The cart takes it whatever the stock: that counts when it is ordered.
    const sku = (type === 1 && choice.chosen) || choice.take()
    if (sku) await confimChooseGood(sku)
  })

  return { choice, loadSkus, shopCarBox, chooseGoodType, order, confimChooseGood }
}
