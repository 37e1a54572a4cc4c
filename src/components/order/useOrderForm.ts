import { computed, reactive } from 'vue'
import type { OrderQuote } from '@/common/endpoints/mallOrder'

/** What a goods wants to be told by its buyer: the game account, and the server on which he plays. */
export function useOrderForm(quote: () => OrderQuote | undefined) {
  /** By the field's id. */
  const answers = reactive<Record<number, string>>({})

  const fields = computed(() => (quote()?.every_biz_money ?? [])
    .flatMap(({ sku_list }) => sku_list)
    .flatMap(({ goods_id, param_form }) =>
      (param_form ?? []).map(field => ({ ...field, prompts: field.prompts || `请输入${field.param_name ?? ''}`, goods_id }))))

  return {
    fields,
    answers,
    /** Why the order can't be placed yet. */
    check: () => fields.value.find(({ id, require_type }) => Number(require_type) === 1 && !answers[id]?.trim())?.prompts,
    /** As the order takes it. */
    formList: () => fields.value.length
      ? fields.value.flatMap(({ id, param_name, goods_id }) => answers[id] ? [{ param_name, param_value: answers[id], id, goods_id }] : [])
      : undefined,
  }
}
