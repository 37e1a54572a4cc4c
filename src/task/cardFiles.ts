import { $config } from '@/common/config'
import { hideLoad, showLoad, showToast } from '@/common/feedback'
import { $http } from '@/common/http'
import { tellResult } from '@/common/send'
import { isLogin } from '@/common/user'
import { findOut } from '@/payment/once'

const sample = (name: string) => `${$config.img_url_service}20240402/${name}.png`

/** Screenshots as they should be: what was paid out, what cards have brought, who has deleted the user. */
export const [wc_sl1, wc_sl2, wc_sl3] = ['wc_sl1', 'wc_sl2', 'wc_sl3'].map(sample)

/**
 * A write that carries the picture of a QR code. Tells what has become of it, and answers whether it is done. `look`: whether it shows
 * on the server, for what must not be done twice.
 */
export async function sendCode(
  path: string,
  file: string,
  form: Record<string, unknown>,
  look?: () => Promise<boolean | undefined>,
) {
  showLoad()
  const answer = await $http.upload<unknown>(file, 'qr_image', 'image', { form, path })
  hideLoad()
  if (answer) return tellResult(answer, '提交成功')
  // He is on his way to the login.
  if (!isLogin()) return false
  const isDone = look !== undefined && await findOut(look) === true
  showToast(isDone ? '提交成功' : '网络状态不好~')
  return isDone
}

export const preview = (urls: string[]) => uni.previewImage({ urls, current: 0 })
