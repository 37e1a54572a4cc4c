import { computed, ref } from 'vue'
import { isFine } from '@/common/checks'
import type { EndpointName } from '@/common/endpoints'
import type { Envelope } from '@/common/http'
import { useSubmit } from '@/composables/useSubmit'
import type { Account, CreditKey } from '@/payment/credits'
import { moveCredit } from '@/payment/credits'

interface Conversion {
  /** What the amount is taken from. */
  from: CreditKey | Account
  /** What is wrong with the amount, the first thing first. */
  problems: (amount: string) => (string | false)[]
  params: (amount: string) => Record<string, unknown>
  /** It has been turned. */
  done: () => unknown
  /** Tells a refusal, in place of the server's reason in a toast. */
  refused?: (answer: Envelope) => unknown
}

/** The amount of a `<ConvertPage>` and its way to the server, once however often the button is tapped. */
export function useConversion(name: EndpointName, { from, problems, params, done, refused }: Conversion) {
  const amount = ref('')
  const check = () => isFine(...problems(amount.value))

  const { busy, submit: convert } = useSubmit(async (password?: string) => {
    if (!check()) return
    const form = { ...params(amount.value), ...password && { password } }
    if (!await moveCredit(name, form, { credit: from, amount: amount.value, refused })) return
    // It has gone: the next tap doesn't send it once more.
    amount.value = ''
    return done()
  })

  const off = computed(() => busy.value || !(Number(amount.value) > 0) || problems(amount.value).some(Boolean))

  return { amount, busy, off, check, convert }
}
