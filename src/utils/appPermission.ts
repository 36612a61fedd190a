import { showModal } from '@/platform/dialog'
import { push } from '@/platform/pageStack'
import { askPermission, type Permission, permissionState } from '@/platform/permissions'
import { pageUrl } from '@/platform/query'
import { platform } from '@/platform/system'

/**
 * On Android a permission is explained in the app's own words before the phone asks for it. The
 * operation runs once that is settled, and not at all after a refusal. Elsewhere it runs at once.
 */
const guarded =
  (permission: Permission, explanation: string) =>
  async (operation: () => unknown): Promise<void> => {
    if (platform === 'android' && !(await isSettled(permission, explanation))) return
    await operation()
  }

async function isSettled(permission: Permission, explanation: string) {
  const state = await permissionState(permission)
  if (state === 'granted' || state === 'unknown') return true
  const agreed = await showModal({
    title: '权限申请',
    content: explanation,
    confirmText: '同意',
    cancelText: '拒绝',
  })
  if (!agreed) return false
  if ((await askPermission(permission)) || (await permissionState(permission)) !== 'denied')
    return true
  const wantsSettings = await showModal({
    title: '提示',
    content: '该权限已被设置为禁用，请手动设置开启',
    confirmText: '去设置',
  })
  if (wantsSettings) await push(pageUrl('/pages/myPKG/openSetting/main', { permission }))
  return false
}

/** Before the camera is used: to scan a code or to take a picture. */
export const getScanCode = guarded(
  'camera',
  '当您使用APP时，会在设置头像、扫码支付、投诉建议、景点打卡、意见反馈、发布视频、发布攻略、添加联系人、申请Mirevo号、商品退款、酒店评价、商品评价、商家入驻、扫码支付时访问相机（摄像头）权限；不授权上述权限，不影响APP其他功能使用。',
)

/** Before a picture is chosen. */
export const getChooseImage = guarded(
  'storage',
  '当您使用APP时，会在设置头像、投诉建议、景点打卡、意见反馈、商品退款、发布视频、发布攻略、添加联系人、申请Mirevo号、商品退款、商品评价、酒店评价、商家入驻时访问储存权限；不授权上述权限，不影响APP其他功能使用。',
)

/** Before the position is read other than by `$getLocation`, which asks by itself. */
export const getLocation = guarded(
  'location',
  '打开定位权限，帮您自动查询周边景区、美食、门票、酒店、餐饮商家等',
)
