import { installPackages, runTool } from './prepare.mjs'

installPackages()
runTool('vite', process.argv.slice(2))
