/** What the user reads while Android asks for a permission: a heading, and why the app wants it. */
const reasons: Record<string, [heading: string, reason: string] | undefined> = {
  'android.permission.ACCESS_FINE_LOCATION': ['位置权限说明', '便于您快速获取城市位置，展示不同的信息，为您提供更好的服务'],
  'android.permission.CAMERA': ['摄像头/相机权限说明', '便于您使用该功能拍摄照片、视频、素材处理与客服沟通等，为您提供更好的服务'],
  'android.permission.READ_EXTERNAL_STORAGE': ['存储/相册读取权限说明', '便于您使用该功能上传您的照片/图片/视频及用于素材处理、与客服沟通等场景中读取相册和文件内容'],
  'android.permission.WRITE_EXTERNAL_STORAGE': ['存储/相册写入权限说明', '便于您使用该功能保存海报/下载素材/视频及素材处理等场景中写入相册和文件内容'],
  'android.permission.CALL_PHONE': ['拨打电话权限说明', '便于您快速联系客服或者用户，为用户提供更好的服务'],
  'android.permission.READ_PHONE_STATE': ['网络状态/电话权限说明', '获取唯一设备识别码IMEI，以提供统计分析服务，为您提供更好的服务'],
  'android.permission.READ_CALL_LOG': ['通话记录权限说明', '便于您快速联系客服或者用户，为用户提供更好的服务'],
}

const textStyles = { align: 'left', verticalAlign: 'top', whiteSpace: 'normal' } as const

/** Draws the reason at the top of the screen, above everything. Answers how to take it away again. */
export function showReason(permission: string) {
  const reason = reasons[permission]
  const { View } = plus.nativeObj
  if (!reason || !View) return () => {}
  const top = (uni.getSystemInfoSync().statusBarHeight ?? 0) + 12
  const view = new View('permission-reason', { top: `${top}px`, left: '4%', width: '92%', height: '120px' })
  view.drawRect({ color: '#FFFFFF', radius: '12px' }, { top: '0px', left: '0px', width: '100%', height: '100%' })
  view.drawText(reason[0], { top: '14px', left: '5%', width: '90%', height: '24px' }, { ...textStyles, size: '16px', color: '#303133' })
  view.drawText(reason[1], { top: '42px', left: '5%', width: '90%', height: '70px' }, { ...textStyles, size: '14px', color: '#FD0051' })
  view.show()
  return () => view.close()
}
