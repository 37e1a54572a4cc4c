import { showLoad, showToast } from '@/common/feedback'
import { $http, reasonOf } from '@/common/http'

export type DocumentKind = 'BusinessLicense' | 'IdCard' | 'BankAccountPermit' | 'BankCard'

/** What stands on a document; '' for what wasn't found. Which of them a kind has, the server decides. */
const texts = {
  companyName: '', creditCode: '', businessAddress: '',
  name: '', idNumber: '', address: '', sex: '',
  bankAccount: '', legalRepresentative: '', depositaryBank: '',
  bankName: '', cardNumber: '',
}

export type DocumentTexts = typeof texts & {
  /** Since when it is valid; nothing when the picture doesn't tell. */
  from?: string
  /** Until when; -1 for one without an end. */
  to?: string | -1
}

/** "2020年3月5日" → "2020-3-5", "2020.03.05" → "2020-03-05" */
const dateOf = (text: string) => text.replace(/[年月.]/g, '-').replace('日', '')

/** Has the picture of a document read, by its address on the server. Toasts why that failed. */
export async function readDocument(url: string, type: DocumentKind): Promise<DocumentTexts | undefined> {
  // The rest can be typed meanwhile.
  showLoad('识别中...', false)
  const answer = await $http.post('postOcr', { url, type }, { warning: 'network' })
  if (!answer) return undefined
  if (answer.code !== 200) {
    showToast(reasonOf(answer))
    return undefined
  }
  const found = answer.data ?? {}
  const [start, end = ''] = (found.validPeriod ?? '').split('-')
  // A licence may also tell how long it is valid, in words of its own.
  const from = dateOf(type === 'BusinessLicense' ? found.RegistrationDate ?? '' : start)
  const to = end.includes('.') ? dateOf(end) : end.includes('长期') ? -1 : undefined
  const known = Object.keys(texts).map(name => [name, String(found[name as keyof typeof texts] ?? '')])
  return { ...Object.fromEntries(known) as typeof texts, ...from && { from }, ...to && { to } }
}
