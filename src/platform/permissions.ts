import { getPosition } from './location'

export type Permission = 'camera' | 'location' | 'storage'

const browserNames = { camera: 'camera', location: 'geolocation' } as const

/** What the visitor has decided; 'unknown' where the phone does not tell. */
export async function permissionState(
  permission: Permission,
): Promise<PermissionState | 'unknown'> {
  // A browser asks nothing for a picked file, and plain http addresses are denied unasked.
  if (permission === 'storage' || !isSecureContext) return 'unknown'
  try {
    return (await navigator.permissions.query({ name: browserNames[permission] })).state
  } catch {
    return 'unknown'
  }
}

const firstUses: Record<Permission, () => Promise<unknown>> = {
  camera: async () => {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true })
    for (const track of stream.getTracks()) track.stop()
  },
  location: getPosition,
  storage: async () => {},
}

/** Lets the phone ask by a first use of the permission; answers whether that use worked. */
export const askPermission = (permission: Permission) =>
  firstUses[permission]().then(
    () => true,
    () => false,
  )
