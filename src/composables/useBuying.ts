import { ref, shallowRef } from 'vue'
import { showLoad } from '@/common/feedback'
import { currentPath, needsLogin } from '@/common/navigate'
import type { SkuOptions } from './useSku'
import { useSku } from './useSku'
import { useSubmit } from './useSubmit'

/** 1 into the cart, 2 buying at once. */
export type BuyingWay = 1 | 2

export interface BuyingOptions<Sku extends object> extends SkuOptions<Sku> {
  /** The goods' SKUs: those that came with the goods, or asked for. Without an answer whoever needs them asks again. */
  skus: () => Sku[] | undefined | Promise<Sku[] | undefined>
  /** The goods comes in several forms: the buyer chooses one first. */
  several: () => boolean
  /** What becomes of the chosen SKU. How many of it: `choice.quantity`. */
  buy: (sku: Sku, way: BuyingWay) => unknown
  /** Guests may look at the choice; they log in to buy. */
  forGuests?: boolean
}

export type Buying<Sku extends object> = ReturnType<typeof useBuying<Sku>>

/**
 * The way from a goods page into the cart or to the confirm page: login, SKU, quantity, stock. `<GoodsPage :buying="buying">`
 * shows the choice; its buttons call `order`.
 */
export function useBuying<Sku extends object>({ skus: ask, several, buy, forGuests, ...options }: BuyingOptions<Sku>) {
  const skus = shallowRef<Sku[]>()
  let asking: Promise<void> | undefined

  /** Asks for the SKUs, once; a page that calls it early has them before the buyer taps. `again`: their stock may have changed. */
  function loadSkus(again = false) {
    if (asking || (skus.value && !again)) return asking
    const given = ask()
    if (!(given instanceof Promise)) {
      skus.value = given
      return undefined
    }
    asking = given.then((list) => {
      skus.value = list ?? skus.value
      asking = undefined
    })
    return asking
  }

  const choice = useSku(skus, options)
  const shopCarBox = ref(false)
  /** What the choice of SKU is for. */
  const chooseGoodType = ref<BuyingWay>(2)

  const { submit: confimChooseGood } = useSubmit(async (sku: Sku) => {
    if (!needsLogin()) await buy(sku, chooseGoodType.value)
  })

  /** Waits for the SKUs. Answers whether the buyer is still on the page. */
  async function isHere() {
    const coming = loadSkus()
    if (!coming) return true
    const page = currentPath()
    showLoad()
    await coming
    return currentPath() === page
  }

  const { submit: order } = useSubmit(async (way: BuyingWay = 2) => {
    if (needsLogin() || !await isHere()) return
    chooseGoodType.value = way
    if (skus.value && several()) {
      shopCarBox.value = true
      return
    }
    // The cart takes what is out of stock, too: that counts when it is ordered.
    const sku = (way === 1 && choice.chosen) || choice.take()
    if (sku) await confimChooseGood(sku)
  })

  /** For the line that tells of the specifications. */
  async function choose() {
    if (!forGuests) await order()
    else if (await isHere()) shopCarBox.value = skus.value !== undefined
  }

  return { choice, loadSkus, choose, shopCarBox, chooseGoodType, order, confimChooseGood }
}
