/// <reference types="vite/client" />

/** A setting that is not named below does not compile. */
interface ViteTypeOptions {
  strictImportMetaEnv: unknown
}

/** Read them one by one: the object as a whole would carry every key into each file that names it. */
interface ImportMetaEnv {
  readonly VITE_HOST: string
  readonly VITE_VISIT_HOST: string
  readonly VITE_CENTER_HOST: string
  readonly VITE_TEST_HOST: string
  readonly VITE_DEVELOPMENT_HOST: string
  readonly VITE_SOURCE: string
  readonly VITE_APPID: string
  readonly VITE_MINI_PROGRAM_ID: string
  readonly VITE_LEGACY_MINI_PROGRAM_ID: string
  readonly VITE_WECHAT_CASHIER: string
  readonly VITE_PACKAGE_NAME: string
  readonly VITE_APPLE_APPID: string
  readonly VITE_PROVINCE: string
  readonly VITE_PROVINCE_CODE: string
  readonly VITE_CULTURE_PLATFORM: string
  readonly VITE_SETTLE_SLOGAN: string
  readonly VITE_GRAB_KEY: string
  readonly VITE_HOTLINE: string
  readonly VITE_MEMBER_KEY: string
  readonly VITE_MAP_TILES: string
  readonly VITE_GUIDE_MAP_DEVELOPMENT: string
  readonly VITE_TRAVEL_MAP_DEVELOPMENT: string
  readonly VITE_GUIDE_PLUGIN_ID: string
  readonly VITE_GUIDE_PLUGIN_SPOTS: string
  readonly VITE_TRUSTED_HOSTS: string
  readonly VITE_HOTEL_IMAGE_HOST: string
  readonly VITE_TRAVEL_IMAGE_HOST: string
  readonly VITE_CLOUD_IMAGE_HOST: string
}

declare module 'hls.js/light' {
  export { default } from 'hls.js'
}

declare module '~icons/ph/*' {
  const icon: import('vue').Component
  export default icon
}

declare module 'virtual:pages' {
  const pages: Record<string, () => Promise<{ default: import('vue').Component }>>
  export default pages
}
