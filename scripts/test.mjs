import { installPackages, runJourneys, runTools } from './prepare.mjs'

installPackages()
process.env.KNIP_DISABLE_RAW_TRANSFER = '1'
await runTools([
  ['biome', 'ci', '--error-on-warnings', '.'],
  ['vue-tsc', '--noEmit'],
  ['knip', '--no-progress'],
  ['vitest', 'run'],
  ['vite', 'build', '--mode', 'sample', '--logLevel', 'warn'],
])
runJourneys()
