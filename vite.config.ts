import { existsSync, readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import unocss from '@unocss/vite'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import pxToViewport from 'postcss-px-to-viewport-8-plugin'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vite'
import { sampleBackend } from './backend/vitePlugin.ts'
import { ahead, imports } from './scripts/ahead.ts'
import { bundling, keepApart } from './scripts/chunks.ts'
import { headers } from './scripts/headers.ts'
import { icons } from './scripts/icons.ts'
import { pages } from './scripts/pages.ts'
import { settings } from './scripts/settings.ts'
import { classes } from './src/styles/classes.ts'

const kit = 'node_modules/vant/es'
const kitStyles = readdirSync(kit)
  .filter((name) => existsSync(`${kit}/${name}/style/index.mjs`))
  .map((name) => `vant/es/${name}/style/index`)

/** The kit's icons come with its styles. A second copy, on a host of somebody else's, is not for us. */
const ownIcons = {
  postcssPlugin: 'own-icons',
  Declaration: {
    src(rule: { value: string }) {
      rule.value = rule.value.replace(/,\s*url\(\/\/.*/s, '')
    },
  },
}

export default defineConfig({
  plugins: [
    settings(),
    unocss({ ...classes, configFile: false, inspector: false }),
    vue(),
    icons(),
    pages(),
    components({ dirs: [], dts: false, resolvers: [VantResolver()] }),
    ahead(),
    imports(),
    keepApart(),
    headers(),
    sampleBackend(),
  ],
  resolve: {
    alias: [
      { find: '@', replacement: fileURLToPath(new URL('./src', import.meta.url)) },
      // As a module, the map library starts faster and leaves out what is not used.
      { find: /^leaflet$/, replacement: 'leaflet/dist/leaflet-src.esm.js' },
    ],
  },
  css: {
    postcss: {
      plugins: [
        pxToViewport({ viewportWidth: 375, unitPrecision: 3, exclude: [/phoneFrame/] }),
        ownIcons,
      ],
    },
  },
  // Found before the first page opens, so that no page is reloaded under the visitor's hands.
  optimizeDeps: {
    entries: ['index.html', 'src/**/*.vue'],
    include: ['vant', 'vant/es', ...kitStyles],
  },
  build: {
    target: ['es2020', 'chrome87', 'ios14.5'],
    license: { fileName: 'licenses.md' },
    rolldownOptions: bundling,
  },
  server: { host: true, port: 5173 },
  // It would answer `Vary: Origin`, with which iPhones fetch each script twice.
  preview: { host: true, port: Number(process.env.PORT) || 4173, cors: false },
})
