import { installPackages, runTool } from './prepare.mjs'

installPackages()
runTool('vite', ['--host', ...process.argv.slice(2)])
