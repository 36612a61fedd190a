import { build, type Plugin, type ResolvedConfig, type Rolldown } from 'vite'
import { chunksOf } from './chunks.ts'

/** Where most visits lead, the likeliest first: the tabs, and the way from a sight or a hotel to buying. */
const ROUTES = [
  '/pages/shop/main',
  '/pages/my/main',
  '/pages/place/main',
  '/pages/scenicPKG/detail/main',
  '/pages/find/main',
  '/pages/shopPKG/shopDetail/main',
  '/pages/myPKG/order/order-pay',
  '/pages/hotelPKG/hotelDetail/main',
]

const LIKELY = [
  // What they need for their first requests.
  'node_modules/gcoord/',
  'src/utils/decrypt.ts',
  ...ROUTES.map((route) => `src${route}.vue`),
]

/** Has the browser compile a script whole as it arrives, and not each function at its first call. */
const COMPILE_HINT = '//# allFunctionsCalledOnLoad\n'

/** The scripts of the likely pages and their styles, each style behind those that it refines. */
function likelyFiles(bundle: Rolldown.OutputBundle) {
  const chunks = chunksOf(bundle)
  const withImports = (file: string): string[] => [
    ...chunks[file].imports.flatMap(withImports),
    file,
    ...chunks[file].styles,
  ]
  const [start] = Object.keys(chunks).filter((file) => chunks[file].page?.endsWith('.html'))
  const likely = LIKELY.flatMap((path) =>
    Object.keys(chunks).filter((file) => chunks[file].page?.includes(path)),
  )
  const known = withImports(start)
  return [...new Set(likely.flatMap(withImports))].filter((file) => !known.includes(file))
}

/** src/headStart.ts as a script that needs no other. */
async function headStart({ mode, resolve, build: { target } }: ResolvedConfig) {
  const { output } = (await build({
    configFile: false,
    logLevel: 'warn',
    mode,
    resolve: { alias: resolve.alias },
    build: {
      target,
      write: false,
      modulePreload: false,
      rolldownOptions: {
        input: 'src/headStart.ts',
        output: { format: 'iife' },
        treeshake: { manualPureFunctions: ['reading', 'changing'] },
      },
    },
  })) as Rolldown.RolldownOutput
  return output[0].code
}

/** Not a site with another root, such as the bench's empty page. */
const isApp: Plugin['apply'] = ({ root }, { command }) => command === 'build' && !root

/** Writes into the app's document what is fetched ahead: by its own script, and by the app. */
export function ahead(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'ahead',
    apply: isApp,
    configResolved(resolved) {
      config = resolved
    },
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const likely = likelyFiles(bundle)
        for (const file of Object.values(bundle))
          if (file.type === 'chunk' && (file.isEntry || likely.includes(file.fileName)))
            file.code = COMPILE_HINT + file.code
      },
    },
    transformIndexHtml: {
      order: 'post',
      async handler(html, { bundle = {} }) {
        const script = `<script>${await headStart(config)}</script>\n`
        return {
          // A script behind a style sheet would wait for it.
          html: html.replace('<script type="module"', (app) => script + app),
          tags: [
            {
              tag: 'script',
              attrs: { id: 'likely', type: 'application/json' },
              children: JSON.stringify({ paths: likelyFiles(bundle), routes: ROUTES }),
              injectTo: 'body',
            },
          ],
        }
      },
    },
  }
}

/** Has src/platform/imports.ts fetch what an `import()` needs, in place of the bundler's own helper. */
export function imports(): Plugin {
  let isReplaced = false
  return {
    name: 'imports',
    enforce: 'pre',
    apply: isApp,
    load: {
      filter: { id: /vite\/preload-helper/ },
      handler() {
        isReplaced = true
        return "export { __vitePreload } from '/src/platform/imports.ts'"
      },
    },
    buildEnd() {
      // The name is internal to the bundler, and may change with it.
      if (!isReplaced) this.error('found no preload helper to replace by src/platform/imports.ts')
    },
  }
}
