import { $config } from '@/common/config'
import { hideLoad, showLoad, showToast } from '@/common/feedback'
import type { Envelope } from '@/common/http'
import { $http, reasonOf } from '@/common/http'
import { isLogin } from '@/common/user'
import { findOut } from '@/payment/once'

const sample = (name: string) => `${$config.img_url_service}20240402/${name}.png`

/** Screenshots as they should be: what was paid out, what cards have brought, who has deleted the user. */
export const [wc_sl1, wc_sl2, wc_sl3] = ['wc_sl1', 'wc_sl2', 'wc_sl3'].map(sample)

/**
 * A write that carries the picture of a QR code. Answers only when it was done; what went wrong is told. `look`: whether it shows on
 * the server, for what must not be done twice.
 */
export async function sendCode(
  path: string,
  file: string,
  form: Record<string, unknown>,
  look?: () => Promise<boolean | undefined>,
): Promise<Envelope | undefined> {
  showLoad()
  const answer = await $http.upload<unknown>(file, 'qr_image', 'image', { form, path })
  hideLoad()
  if (answer?.code === 200) return answer
  // He is on his way to the login.
  if (!answer && !isLogin()) return undefined
  if (!answer && look && await findOut(look)) return { code: 200, msg: '提交成功', data: null }
  showToast(answer ? reasonOf(answer) : '网络状态不好~')
  return undefined
}

export const preview = (urls: string[]) => uni.previewImage({ urls, current: 0 })
