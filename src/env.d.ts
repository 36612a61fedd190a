/// <reference types="vite/client" />

/** Read them one by one: the object as a whole would carry every key into each file that names it. */
interface ImportMetaEnv {
  readonly [key: `VITE_${string}`]: string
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
