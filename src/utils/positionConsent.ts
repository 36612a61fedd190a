import { showModal } from '@/platform/dialog'
import { storage } from '@/platform/storage'
import { platform } from '@/platform/system'

const PERMISSION = 'getLocation_permission'

/** The app explains itself once before the phone asks for the position; answers whether it may. */
export async function consentsToPosition() {
  if (platform === 'ios' || storage.get(PERMISSION) === 'authorized') return true
  const agreed = await showModal({
    title: '权限申请',
    content: '打开定位权限，帮您自动查询周边景区、门票、酒店、餐饮等商家',
    confirmText: '允许使用',
    anywhere: true,
  })
  storage.set(PERMISSION, 'authorized')
  return agreed
}
