import type { Service } from '../src/utils/endpoint'

/** The gateway prefix of the production environment. */
export const PREFIX = '/tarn-manage/'

/** Where each service lies behind the gateway. */
export const folders: Record<Service, string> = {
  BASE_URL: 'velmo-app',
  MEMBERS: 'member-center',
  KVT_API: 'kvt',
  ADMIN_API: 'bex-admin-api',
  SCENIC_API: 'scenic-api',
  COUPON_API: 'cardcoupon-app-api',
  HOTEL_API: 'hotel-front-api',
  SYS_API: 'sys-api',
  LUCKY: 'lucky-draw-app-api',
  BURY: 'velmo-burypoint',
  UPLOAD: 'upload-api',
}
