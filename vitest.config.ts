import { readdirSync, readFileSync } from 'node:fs'
import { defineConfig, mergeConfig } from 'vitest/config'
import vite from './vite.config.ts'

// Where it is "production", Vite takes Node.js's own modules away from the tests.
process.env.NODE_ENV = 'test'

const files = ['src', 'backend', 'scripts'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.test.ts'))
    .map((file) => `${folder}/${file}`),
)
/** They replace modules, or want them anew. */
const selfish = files.filter((file) => /vi\.(mock|resetModules)\(/.test(readFileSync(file, 'utf8')))

export default mergeConfig(
  vite,
  defineConfig({
    test: {
      environment: 'jsdom',
      pool: 'threads',
      testTimeout: 30_000,
      hookTimeout: 30_000,
      // The kit imports its styles, which Node.js cannot read.
      server: { deps: { inline: ['vant'] } },
      projects: [
        { extends: true, test: { name: 'alone', include: selfish } },
        // The others share a document and all modules, which take longer to make than most tests.
        {
          extends: true,
          test: {
            name: 'together',
            include: files.filter((file) => !selfish.includes(file)),
            isolate: false,
            setupFiles: 'tests/tidy.ts',
          },
        },
      ],
    },
  }),
)
