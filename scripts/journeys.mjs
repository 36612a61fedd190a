import { findBrowser, installPackages, runTool } from './prepare.mjs'

// The built app in a real browser. Arguments go to Playwright: npm run journeys -- login
installPackages()
const browser = findBrowser()
runTool('vite', ['build', '--logLevel', 'warn'])
runTool('playwright', ['test', ...process.argv.slice(2)], browser && { CHROMIUM_PATH: browser })
