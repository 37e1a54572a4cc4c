import { computed } from 'vue'
import { isFine } from '@/common/checks'
import { useSubmit } from './useSubmit'

/**
 * The main button of a form, pale until that can be sent, and while it is: `const { submit, off } = useForm(() => [!name.value &&
 * '请输入姓名'], async () => …)` and `<view :class="['button', { off }]" role="button" @tap="submit">`. A tap says what is missing.
 */
export function useForm<Result>(problems: () => (string | false)[], work: () => Promise<Result>) {
  const { submit, busy } = useSubmit(async () => isFine(...problems()) ? work() : undefined)
  return { submit, busy, off: computed(() => busy.value || problems().some(Boolean)) }
}
