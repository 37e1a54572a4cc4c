import { showToast } from './feedback'
import { jumpTo } from './navigate'
import { scanCode } from './platform/scanner'
import { readQrText } from './qrText'
import { route } from './route'
import { send } from './send'
import { getQueryStringUrl } from './text'

function openOfflinePayment(text: string) {
  const pmid = getQueryStringUrl(text, 'pmid')
  const smid = getQueryStringUrl(text, 'smid')
  if (pmid && smid) jumpTo(route('/o2o/onpay/offline', { pmid, smid }))
  else showToast('商户ID获取失败,线下二维码不符合要求')
}

function openShop(id: string | undefined) {
  if (id) jumpTo(route('/o2o/shop/index', { id }))
  else showToast('商户ID获取失败,进店二维码不符合要求')
}

async function redeemVoucher(verify_url: string | undefined) {
  if (!verify_url) {
    showToast('验劵获取失败,二维码不符合要求')
    return
  }
  await send('postOt_Verify', { verify_url })
}

/** Lets the user scan one of the app's own codes and goes where it leads. */
export async function scan() {
  const text = await scanCode('扫一扫取消或失败')
  if (text === undefined) return
  if (text.includes('O2OOffline')) openOfflinePayment(text)
  else if (text.includes('O2OShop')) openShop(readQrText(text, 'O2OShop'))
  else if (text.includes('O2OVouchers')) await redeemVoucher(readQrText(text, 'O2OVouchers'))
  else showToast('二维码或条形码非本平台生成')
}
