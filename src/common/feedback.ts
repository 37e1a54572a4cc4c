/** Toasts, the loading indicator and modals. */

export function showToast(title: string, duration = 2000) {
  uni.showToast({ title, icon: 'none', duration })
}

/** For what isn't there yet. */
export const handWish = () => showToast('功能紧急开发中,敬请期待...')

export function showLoad(title = '加载中', mask = true) {
  uni.showLoading({ title, mask })
}

export function hideLoad() {
  uni.hideLoading()
}

export interface ModalOptions {
  title?: string
  content: string
  /** A cancel button. On unless told otherwise. */
  cancel?: boolean
  confirmText?: string
  cancelText?: string
}

/** Answers whether the user confirmed. */
export function showModal({ title = '提示', content, cancel = true, confirmText = '确定', cancelText = '取消' }: ModalOptions) {
  return new Promise<boolean>((resolve) => {
    uni.showModal({
      title,
      content,
      showCancel: cancel,
      confirmText,
      cancelText,
      confirmColor: '#FC004C',
      cancelColor: '#888888',
      success: ({ confirm }) => resolve(confirm),
      fail: () => resolve(false),
    })
  })
}
