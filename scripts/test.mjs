import { installPackages, run, runTool } from './prepare.mjs'

installPackages()
runTool('biome', ['ci', '--error-on-warnings', '.'])
runTool('vue-tsc', ['--noEmit'])
runTool('knip', ['--no-progress'], { KNIP_DISABLE_RAW_TRANSFER: '1' })
runTool('vitest', ['run'])
run(process.execPath, ['scripts/journeys.mjs'])
