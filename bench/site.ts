import { resolve } from 'node:path'
import { build, preview } from 'vite'

/** Builds a site and serves it with the sample backend; answers its address. */
export async function serve(root: string, port: number) {
  const outDir = resolve('node_modules/.cache/bench', root || 'app')
  const options = {
    configFile: 'vite.config.ts',
    mode: 'sample',
    logLevel: 'warn',
    ...(root && { root }),
  } as const
  await build({ ...options, build: { outDir, emptyOutDir: true } })
  await preview({ ...options, build: { outDir }, preview: { port, strictPort: true } })
  return `http://localhost:${port}`
}
