import { pageTable } from './src/pageTable.ts'

/** Finds the files, exports and packages that nothing uses. These are loaded without an import. */
export default {
  entry: [
    ...pageTable.map(({ path }) => `src${path}.vue`),
    'src/headStart.ts',
    'src/platform/imports.ts',
    'src/subjects/*/*.walk.ts',
    'backend/services/*.ts',
    'backend/images/media/make.mjs',
    'bench/main.ts',
    'bench/empty/main.ts',
    'tests/posterEntry.ts',
  ],
  ignoreUnresolved: [/^~icons\//],
  // Read as a file by scripts/icons.ts.
  ignoreDependencies: ['@iconify-json/ph'],
  ignoreBinaries: ['ffmpeg', 'apt-get', 'taskset'],
}
