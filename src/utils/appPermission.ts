import { showModal } from '@/platform/dialog'
import { type ChooseOptions, chooseFiles } from '@/platform/files'
import { askPermission, type Permission, permissionState } from '@/platform/permissions'
import { forPresent } from '@/platform/presence'
import { type ScanOptions, scanCode } from '@/platform/scan'
import { platform } from '@/platform/system'
import { open } from './open'

const explanations: Record<Permission, string> = {
  camera:
    '当您使用APP时，会在设置头像、扫码支付、投诉建议、景点打卡、意见反馈、发布视频、发布攻略、添加联系人、申请Mirevo号、商品退款、酒店评价、商品评价、商家入驻、扫码支付时访问相机（摄像头）权限；不授权上述权限，不影响APP其他功能使用。',
  storage:
    '当您使用APP时，会在设置头像、投诉建议、景点打卡、意见反馈、商品退款、发布视频、发布攻略、添加联系人、申请Mirevo号、商品退款、商品评价、酒店评价、商家入驻时访问储存权限；不授权上述权限，不影响APP其他功能使用。',
  location: '打开定位权限，帮您自动查询周边景区、美食、门票、酒店、餐饮商家等',
}

async function isSettled(permission: Permission) {
  const state = await permissionState(permission)
  if (state === 'granted' || state === 'unknown') return true
  const agreed = await showModal({
    title: '权限申请',
    content: explanations[permission],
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
  if (wantsSettings) await open('/pages/myPKG/openSetting/main', { permission })
  return false
}

/**
 * On Android a permission is explained in the app's own words before the phone asks for it. The
 * operation runs once that is settled, and not at all after a refusal. Elsewhere it runs at once.
 * It is a function of the caller's, or the options of the phone's own operation.
 */
function guarded<Options extends object, Result>(
  permission: Permission,
  ofThePhone: (options: Options) => Promise<Result>,
) {
  function run<T>(operation: () => T): Promise<Awaited<T> | undefined>
  function run(options?: Options): Promise<Result | undefined>
  async function run(operation: (() => unknown) | Options = {} as Options) {
    if (platform === 'android' && !(await isSettled(permission))) return undefined
    return typeof operation === 'function' ? operation() : ofThePhone(operation)
  }
  return run
}

/** Before a picture is chosen. */
export const getChooseImage = guarded('storage', (options: ChooseOptions) => chooseFiles(options))

/** Before the camera is used: to scan a code or to take a picture. */
export const getScanCode = guarded('camera', (options: ScanOptions) =>
  options.onlyFromCamera === false ? getChooseImage(() => scanCode(options)) : scanCode(options),
)

/** The picker of an upload, behind both its permissions; no files after a refusal. */
export const pickPictures = async (options?: ChooseOptions): Promise<File[]> =>
  (await forPresent(getChooseImage(() => getScanCode(() => chooseFiles(options)))).catch(
    () => undefined,
  )) ?? []
