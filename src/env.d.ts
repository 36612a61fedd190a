/// <reference types="vite/client" />

interface ImportMetaEnv {
  readonly [key: `VITE_${string}`]: string
}

declare module 'hls.js/light' {
  export { default } from 'hls.js'
}
