import { computed, ref } from 'vue'
import { isFine } from '@/common/checks'
import type { DataOf, EndpointName } from '@/common/endpoints'
import { showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { reasonOf } from '@/common/http'
import { useSubmit } from '@/composables/useSubmit'
import type { Account, CreditKey } from '@/payment/outcome'
import { moveCredit } from '@/payment/outcome'

interface Conversion<Data> {
  /** What the amount is taken from. */
  from: CreditKey | Account
  /** What is wrong with the amount, the first thing first. */
  problems: (amount: string) => (string | false)[]
  params: (amount: string) => Record<string, unknown>
  /** It has been turned. */
  done: () => unknown
  /** The server has refused, and its word was shown. */
  refused?: (answer: Envelope<Data>) => unknown
}

/** The amount of a `<ConvertPage>` and its way to the server, once however often the button is tapped. */
export function useConversion<Name extends EndpointName>(name: Name, { from, problems, params, done, refused }: Conversion<DataOf<Name>>) {
  const amount = ref('')
  const check = () => isFine(...problems(amount.value))

  const { busy, submit: convert } = useSubmit(async (password?: string) => {
    if (!check()) return
    const answer = await moveCredit(name, { ...params(amount.value), ...password && { password } }, { credit: from, amount: amount.value })
    if (!answer) return
    showToast(answer === 'done' ? '操作成功' : reasonOf(answer))
    if (answer !== 'done' && answer.code !== 200) return refused?.(answer)
    // It has gone: the next tap doesn't send it once more.
    amount.value = ''
    return done()
  })

  const off = computed(() => busy.value || !(Number(amount.value) > 0) || problems(amount.value).some(Boolean))

  return { amount, busy, off, check, convert }
}
