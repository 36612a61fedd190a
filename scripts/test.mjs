import { installPackages, run, runTool } from './prepare.mjs'

installPackages()
runTool('biome', ['ci', '--error-on-warnings', '.'])
runTool('vue-tsc', ['--noEmit'])
runTool('vitest', ['run'])
run(process.execPath, ['scripts/journeys.mjs'])
