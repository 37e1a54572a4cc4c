import { showLoad, showToast } from '@/common/feedback'
import { $http } from '@/common/http'

export type DocumentKind = 'BusinessLicense' | 'IdCard' | 'BankAccountPermit' | 'BankCard'

/** "2020年3月5日" and "2020.03.05" → "2020-3-5", "2020-03-05" */
const dateOf = (text: string) => text.replace(/[年月.]/g, '-').replace('日', '')

/** What stands on a picture of a document; `from` and `to` of its validity are dates, `to` -1 when it has no end. */
export async function readDocument(url: string, type: DocumentKind) {
  showLoad('识别中...')
  const answer = await $http.post('postOcr', { url, type }, { warning: 'network' })
  if (!answer) return undefined
  if (answer.code !== 200) {
    showToast(answer.msg)
    return undefined
  }
  const { validPeriod = '', RegistrationDate = '', ...texts } = answer.data ?? {}
  const [start, end = ''] = validPeriod.split('-')
  const from = dateOf(start || RegistrationDate)
  const to = end.includes('.') ? dateOf(end) : end.includes('长期') ? -1 : ''
  return { ...texts, from, to }
}

/** Takes over what was read: what the picture didn't tell stays as it was typed. */
export function fillIn<Fields extends object>(record: Fields, found: Partial<Fields>) {
  Object.assign(record, Object.fromEntries(Object.entries(found).filter(([, value]) => value !== undefined && value !== '')))
}
