import { computed, ref } from 'vue'
import type { OrderQuote } from '@/common/endpoints/mallOrder'

/** What a goods wants to be told by its buyer. There is room for one answer to one goods. */
export function useOrderForm(quote: () => OrderQuote | undefined) {
  const formValue = ref('')

  const asking = computed(() => {
    const [goods, ...others] = (quote()?.every_biz_money ?? []).flatMap(({ sku_list }) => sku_list)
    const fields = goods?.param_form ?? []
    return others.length || fields.length !== 1 ? undefined : { ...fields[0], goods_id: goods.goods_id }
  })

  return {
    formValue,
    formField: asking,
    /** Why the order can't be placed yet. */
    check: () => asking.value?.require_type === 1 && !formValue.value && asking.value?.prompts,
    /** As the order takes it. */
    formList() {
      if (!asking.value) return undefined
      const { param_name, id, goods_id } = asking.value
      return formValue.value ? [{ param_name, param_value: formValue.value, id, goods_id }] : []
    },
  }
}
